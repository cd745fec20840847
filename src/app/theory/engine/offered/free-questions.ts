/** How many questions of a serie a guest may answer. */
export const FREE_QUESTIONS = 3;
