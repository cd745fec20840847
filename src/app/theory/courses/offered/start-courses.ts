import type { Injector } from '@angular/core';

/** Start-up waits neither for the course nor for its code: who shows it asks `whenLoaded()`. */
export function startCourses(injector: Injector): void {
  void import('./zaz-lessons-service').then(({ ZazLessonsService }) =>
    injector.get(ZazLessonsService).onInit(),
  );
}
