/** How many lessons the student has still to rate, for those below the driving lessons. */
export abstract class LessonsToRate {
  /** Null while nobody knows. */
  abstract readonly count: number | null;
  /** Finds it out, once for each student. */
  abstract load(): Promise<void>;
}
