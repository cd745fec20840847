import { inject, Service } from '@angular/core';
import { ConfigUserService } from '../../core/config/config-user-service';
import { StudentService } from '../../core/student/student-service';

/** Whether the student plays without sound. Read once: the next question does not wait for the store. */
@Service()
export class SoundSetting {
  readonly #config = inject(ConfigUserService);
  readonly #student = inject(StudentService);
  #known: { remoteId: string | undefined; muted: boolean } | null = null;

  async muted(): Promise<boolean> {
    const { student } = this.#student;
    if (this.#known?.remoteId !== student?.remoteId || !this.#known) {
      const config = await this.#config.getUserConfig(student);
      this.#known = { remoteId: student?.remoteId, muted: config?.mute ?? true };
    }
    return this.#known.muted;
  }

  async mute(muted: boolean): Promise<void> {
    const { student } = this.#student;
    this.#known = { remoteId: student?.remoteId, muted };
    await this.#config.update(student, { mute: muted });
  }
}
