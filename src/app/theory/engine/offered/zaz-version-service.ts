import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { HttpService } from '../../../core/http/http-service';
import { contentBase } from '../../../core/http/own-servers';
import { settle } from '../../../core/http/settle';
import { Notices } from '../../../core/ports/notices';
import { success, type Result } from '../../../core/result';
import { StorageService } from '../../../core/store/storage-service';
import { AuthService } from '../../../core/student/auth-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { studentFromProfile } from '../../../core/student/student';
import { StudentStore } from '../../../core/student/student-store';
import { DeviceDataService } from './device-data-service';

const CLEANED = 'storageCleanedAfterMajCode2023';

/** Takes the student to the question bank as it now stands. */
@TraceMethods('ZazVersionService')
@Service()
export class ZazVersionService {
  readonly #student = inject(CurrentStudent);
  readonly #store = inject(StudentStore);
  readonly #http = inject(HttpService);
  readonly #auth = inject(AuthService);
  readonly #storage = inject(StorageService);
  readonly #device = inject(DeviceDataService);
  readonly #notices = inject(Notices);
  #running: Promise<boolean> | null = null;

  /** The student still plays an older bank: pages ask for the update, and answers are refused. */
  isMajRequired(): boolean {
    const { student } = this.#student;
    if (!student || student.isGuest()) return false;
    return (student.userZazVersion ?? null) !== (student.currentZazVersion ?? null);
  }
  get displayMajModal(): boolean {
    return this.isMajRequired();
  }

  /** False when it failed: nothing has changed then, and it can be tried again. One run at a time. */
  handleMajCode2023(): Promise<boolean> {
    this.#running ??= this.#update().finally(() => (this.#running = null));
    return this.#running;
  }

  async #update(): Promise<boolean> {
    const address = `${contentBase('3')}/zaz/user_version`;
    const request = this.#http.put(address, {}, { name: 'Update question bank' });
    const isHere = this.#student.presence();
    const accepted = await settle(request, () => this.#isAccepted(), { isHere });
    if (!accepted.ok) return false;
    // Without an id it was said of all students of the device.
    const cleaned = `${this.#student.remoteId}-${CLEANED}`;
    if (!(await this.#storage.get(cleaned)) && !(await this.#storage.get(CLEANED))) {
      if (!(await this.#device.renew()).ok) return false;
      await this.#storage.set(cleaned, true);
    }
    await this.#noteVersion();
    this.#notices.toast({
      text: 'L’application est bien à jour, tu peux poursuivre tes séries !',
      kind: 'done',
      duration: 5000,
    });
    return true;
  }

  async #isAccepted(): Promise<Result<boolean>> {
    const { remoteId, student } = this.#student;
    const profile = await this.#auth.fetchProfile(remoteId);
    if (!profile.ok) return profile;
    const held = studentFromProfile(profile.value, remoteId, student!, {});
    return success(held.userZazVersion === held.currentZazVersion);
  }

  /** The profile is not always fetched again. */
  async #noteVersion(): Promise<void> {
    const { student } = this.#student;
    if (!student || !this.isMajRequired()) return;
    await this.#store.change({ userZazVersion: student.currentZazVersion }, student.remoteId);
  }
}
