import { inject, Service } from '@angular/core';
import { ConfigUserService } from '../../core/config/config-user-service';
import { CurrentStudent } from '../../core/student/current-student';

/** Whether the student plays without sound. Read once: the next question does not wait for the store. */
@Service()
export class SoundSetting {
  readonly #config = inject(ConfigUserService);
  readonly #student = inject(CurrentStudent);
  #known: { remoteId: string | undefined; muted: boolean } | null = null;

  async muted(): Promise<boolean> {
    const { student } = this.#student;
    if (this.#known && this.#known.remoteId === student?.remoteId) return this.#known.muted;
    const config = await this.#config.getUserConfig(student);
    const muted = config?.mute ?? true;
    this.#known = { remoteId: student?.remoteId, muted };
    return muted;
  }

  async mute(muted: boolean): Promise<void> {
    const { student } = this.#student;
    this.#known = { remoteId: student?.remoteId, muted };
    await this.#config.update(student, { mute: muted });
  }
}
