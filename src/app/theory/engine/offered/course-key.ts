/** Where a phone keeps the course; when all series begin anew, it stays. */
export const courseKey = (remoteId: string): string => `${remoteId}-zazLessons`;
