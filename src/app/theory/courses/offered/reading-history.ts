import { computed, inject, Service, signal } from '@angular/core';
import { ConfigUserService } from '../../../core/config/config-user-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { perStudent } from '../../../core/student/per-student';
import { Screen } from '../../../ui/screen/screen';
import { historyFrom, toResume, withEntry, type CoursProgressionEntry } from './reading-rules';
import { ZazLessonsService } from './zaz-lessons-service';

/** The paragraphs that the student has read on a narrow screen, and where to go on. */
@Service()
export class ReadingHistory {
  readonly #configs = inject(ConfigUserService);
  readonly #current = inject(CurrentStudent);
  readonly #courses = inject(ZazLessonsService);
  readonly #desktop = inject(Screen).desktop;
  readonly #known = perStudent<readonly CoursProgressionEntry[]>([]);
  readonly #waitsForCourse = signal(false);

  /** After `load()`: the lesson begun and not finished. Null from 768 px. */
  readonly resume = computed(() => {
    if (this.#desktop()) return null;
    const lessons = this.#courses.zazLessons;
    return toResume(this.#known(), !lessons.length && this.#waitsForCourse() ? 'coming' : lessons);
  });

  /** Reads the present student's history; waits for the course only when it may be resumed. */
  async load(): Promise<void> {
    await this.#read();
    if (!this.#known().length || this.#desktop()) return;
    this.#waitsForCourse.set(true);
    await this.#courses.whenLoaded();
    this.#waitsForCourse.set(false);
  }

  /** A wide screen shows a lesson whole, so nothing is recorded there. */
  async record(entry: CoursProgressionEntry | null): Promise<void> {
    if (!entry || this.#desktop()) return;
    await this.#configs.update(this.#current.student, ({ coursProgression }) => ({
      coursProgression: withEntry(coursProgression, entry),
    }));
    await this.#read();
  }

  async #read(): Promise<void> {
    const keep = this.#known.keeper();
    const config = await this.#configs.getUserConfig(this.#current.student);
    keep(() => historyFrom(config?.coursProgression));
  }
}
