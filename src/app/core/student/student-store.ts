import { inject, Service, signal } from '@angular/core';
import { AccountRecords } from '../records/account-record';
import { StorageService } from '../store/storage-service';
import type { CreditStocks } from './credit-stock';
import { GUEST_ID, Student, studentFromProfile, type ProfileRecord } from './student';

const KEY = 'Student';

/** Keeps the student, in memory and on the device. Who only reads takes `CurrentStudent`. */
@Service()
export class StudentStore {
  readonly #storage = inject(StorageService);
  readonly #records = inject(AccountRecords);
  readonly #student = signal<Student | null>(null);
  #changes: Promise<unknown> = Promise.resolve();

  readonly student = this.#student.asReadonly();
  /** Start-up has taken a student since the lasting notices were last reset. */
  studentInitLaunched = false;

  /** The student as stored; an empty one when none is. */
  async getProfil(): Promise<Student> {
    return Student.fromStore(await this.#storage.get(KEY));
  }

  /** The application works for this one from now on, and shows nobody else's records. */
  become(student: Student | null): void {
    this.#student.set(student);
    this.#records.follow(student?.remoteId ?? null);
  }

  /** Takes the student of a profile; without `stocks` the same student keeps theirs. */
  fillAccount(profile: ProfileRecord, remoteId: string, stocks?: CreditStocks): Promise<Student> {
    return this.#inTurn(async () => {
      const stored = await this.getProfil();
      const before = stored.remoteId === remoteId ? stored : Student.fromStore(null);
      const student = studentFromProfile(profile, remoteId, before, stocks ?? before.creditStocks);
      await this.#storage.set(KEY, student.toStore());
      this.become(student);
      return student;
    });
  }

  initGuest(): Promise<Student> {
    return this.fillAccount({ student_info: { status: 'guest' } }, GUEST_ID);
  }

  /** The stored and the current student change together; with `whose`, only if it still is that one. */
  change(fields: Partial<Student>, whose?: string): Promise<Student> {
    return this.#inTurn(async () => {
      const stored = await this.getProfil();
      if (whose && whose !== stored.remoteId) return stored;
      const student = stored.with(fields);
      await this.#storage.set(KEY, student.toStore());
      if (this.#student()?.remoteId === student.remoteId) this.#student.set(student);
      return student;
    });
  }

  async removeUserData(remoteId: string): Promise<void> {
    const keys = (await this.#storage.keys()).filter((key) => key.startsWith(`${remoteId}-`));
    await Promise.all(keys.map((key) => this.#storage.remove(key)));
  }

  #inTurn(change: () => Promise<Student>): Promise<Student> {
    const changed = this.#changes.then(change, change);
    this.#changes = changed;
    return changed;
  }
}
