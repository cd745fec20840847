/*
 * Reads the student's sound setting once and answers from memory after that. A change goes to
 * memory before it goes to the store, so a question that asks while the write still runs already
 * gets the new value.
 */
import { inject, Service } from '@angular/core';
import { ConfigUserService } from '../../core/config/config-user-service';
import { CurrentStudent } from '../../core/student/current-student';
import { perStudent } from '../../core/student/per-student';

/** Whether the student plays without sound. Read once: the next question does not wait for the store. */
@Service()
export class SoundSetting {
  readonly #config = inject(ConfigUserService);
  readonly #student = inject(CurrentStudent);
  readonly #known = perStudent<boolean | null>(null);

  async muted(): Promise<boolean> {
    const known = this.#known();
    if (known !== null) return known;
    const keep = this.#known.keeper();
    const config = await this.#config.getUserConfig(this.#student.student);
    // A student without a config, or with one that lacks `mute`, plays muted; a stored false stays
    // false.
    const muted = config?.mute ?? true;
    keep(() => muted);
    return muted;
  }

  async mute(muted: boolean): Promise<void> {
    this.#known.set(muted);
    await this.#config.update(this.#student.student, { mute: muted });
  }
}
