import { Service } from '@angular/core';

/** How many lessons the student has still to rate. Whoever loads the lessons says so. */
@Service()
export class LessonsToRate {
  count = 0;
}
