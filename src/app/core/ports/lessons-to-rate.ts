import { Service } from '@angular/core';

/** How many lessons the student has still to rate; null while nobody knows. Whoever loads the lessons says so. */
@Service()
export class LessonsToRate {
  count: number | null = null;
}
