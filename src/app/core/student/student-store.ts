import { inject, Service, signal } from '@angular/core';
import { EasyDebugLogger } from '../debug/easy-debug-logger';
import { SharedSession } from '../http/shared-session';
import { isAccountCopy } from '../records/account-copies';
import { AccountRecords } from '../records/account-record';
import { StorageService } from '../store/storage-service';
import type { CreditStocks } from './credit-stock';
import { GUEST_ID, Student, studentFromProfile, type ProfileRecord } from './student';

const KEY = 'Student';

/** Keeps the student, in memory and on the device. Who only reads takes `CurrentStudent`. */
@Service()
export class StudentStore {
  readonly #storage = inject(StorageService);
  readonly #session = inject(SharedSession);
  readonly #records = inject(AccountRecords);
  readonly #student = signal<Student | null>(null);

  readonly student = this.#student.asReadonly();
  /** Whom the record for the support is about. */
  #recorded: string | null = null;

  /** Start-up has taken a student since the lasting notices were last reset. */
  studentInitLaunched = false;

  /** The student as stored; an empty one when none is. */
  async getProfil(): Promise<Student> {
    return Student.fromStore(await this.#storage.get(KEY));
  }

  /** The student who is signed in on this device shows here; null when nobody is. */
  recall(isOffline: boolean): Promise<Student | null> {
    return this.#storage.alone(async () => {
      const [stored, token] = await Promise.all([this.getProfil(), this.#session.stored()]);
      const isSignedIn = isKnown(stored) && (isOffline || token !== null);
      if (isSignedIn) this.#become(stored, token);
      return isSignedIn ? stored : null;
    });
  }

  /** Somebody signs in, with this token. Without `stocks` the same student keeps theirs. */
  enter(
    profile: ProfileRecord,
    remoteId: string,
    token: string | null,
    stocks?: CreditStocks,
  ): Promise<Student> {
    return this.#storage.alone(async () => {
      const stored = await this.getProfil();
      const before = stored.remoteId === remoteId ? stored : Student.fromStore(null);
      const student = studentFromProfile(profile, remoteId, before, stocks ?? before.creditStocks);
      await this.#session.begin(student.toStore(), token);
      this.#become(student);
      if (before !== stored) void this.forgetAccounts();
      return student;
    });
  }

  /** Takes a newer profile of the student who is signed in; another one's changes nothing. */
  fillAccount(profile: ProfileRecord, remoteId: string): Promise<Student> {
    return this.#storage.alone(async () => {
      const stored = await this.getProfil();
      if (stored.remoteId !== remoteId) return stored;
      const student = studentFromProfile(profile, remoteId, stored, stored.creditStocks);
      await this.#storage.set(KEY, student.toStore());
      this.#become(student);
      return student;
    });
  }

  initGuest(): Promise<Student> {
    return this.#storage.alone(async () => {
      const nobody = Student.fromStore(null);
      const guest = studentFromProfile({ student_info: { status: 'guest' } }, GUEST_ID, nobody, {});
      // Another tab may have signed somebody in since this one looked.
      const isFree = !isKnown(await this.getProfil()) || !(await this.#session.stored());
      if (isFree) await this.#storage.set(KEY, guest.toStore());
      this.#become(guest);
      return guest;
    });
  }

  /** The student has left, and nobody has come yet. */
  leave(): void {
    this.#become(null);
  }

  /** The stored and the current student change together, if it still is this one. */
  change(fields: Partial<Student>, whose = this.#student()?.remoteId): Promise<Student> {
    return this.#storage.alone(async () => {
      const stored = await this.getProfil();
      if (whose && whose !== stored.remoteId) return stored;
      const student = stored.with(fields);
      await this.#storage.set(KEY, student.toStore());
      if (this.#student()?.remoteId === student.remoteId) this.#student.set(student);
      return student;
    });
  }

  /** Once the student has left, and no late answer is kept any more. */
  forgetAccounts(): Promise<void> {
    return this.#storage.removeWhere(isAccountCopy);
  }

  removeUserData(remoteId: string): Promise<void> {
    return this.#storage.removeWhere((key) => key.startsWith(`${remoteId}-`));
  }

  /** The application works for this one from now on, and shows nobody else's records. */
  #become(student: Student | null, token?: string | null): void {
    this.#session.show(student?.remoteId ?? null, token);
    this.#student.set(student);
    this.#records.follow(student?.remoteId ?? null);
    if (!student) return;
    const record = EasyDebugLogger.getInstance();
    record.about = student.remoteId;
    if (this.#recorded && this.#recorded !== student.remoteId) record.logs = [];
    this.#recorded = isKnown(student) ? student.remoteId : null;
  }
}

/** Nobody's record is one without an id. */
export const isKnown = ({ remoteId }: Student): boolean =>
  Boolean(remoteId) && remoteId !== GUEST_ID;
