import { inject, signal } from '@angular/core';
import { Device } from '../../platform/device/device';
import { UserErrorHandlerService } from '../errors/user-error-handler-service';
import { ServiceError } from '../errors/service-error';
import { HttpService, JWT_TOKEN } from '../http/http-service';
import { accountBase, segment } from '../http/own-servers';
import type { Registration } from '../http/token-service';
import { NetworkService } from '../network/network-service';
import { WonderPushService } from '../outlets/wonder-push-service';
import { AccountRecords } from '../records/account-record';
import { failure, success, type Result } from '../result';
import { AppInitService } from '../start-up/app-init-service';
import { StorageService } from '../store/storage-service';
import { APP_CONFIG } from '../config/config-service';
import { Arrival } from './arrival';
import { AuthService, type LinkSignIn } from './auth-service';
import { buildCreditStocksFromRawData, type CreditStocks } from './credit-stock';
import { GUEST_ID, Student, studentFromProfile, type ProfileRecord } from './student';

/** Who the application works for: the signed-in student or the guest, and how one becomes the other. */
export abstract class StudentIdentity {
  protected readonly storage = inject(StorageService);
  protected readonly http = inject(HttpService);
  protected readonly auth = inject(AuthService);
  protected readonly network = inject(NetworkService);
  protected readonly appInitService = inject(AppInitService);
  protected readonly errors = inject(UserErrorHandlerService);
  readonly #records = inject(AccountRecords);
  readonly #device = inject(Device);
  readonly #push = inject(WonderPushService);
  readonly #arrival = inject(Arrival);
  readonly #student = signal<Student | null>(null);
  #stocks: { remoteId: string; stocks: CreditStocks } | null = null;
  #autologCheck = false;
  #easyDebugCheck = false;
  #entered = false;

  /** Start-up has taken a student since the lasting notices were last reset. */
  studentInitLaunched = false;
  /** The support report that a sign-in link named. */
  logId: string | null = null;
  /** A support sign-in link that waits for the next run of start-up. */
  easyDebugAutoLogUrl: string | null = null;

  /** Null until step 2 of start-up has begun, and while a sign-out is under way. */
  get student(): Student | null {
    return this.#student();
  }
  get creditStocks(): CreditStocks {
    return this.#stocks?.remoteId === this.student?.remoteId ? (this.#stocks?.stocks ?? {}) : {};
  }

  /** Takes the student and starts loading all that belongs to the account. */
  async onInit(): Promise<Student> {
    this.studentInitLaunched = true;
    // A link that worked has run this step, and those after it, already.
    if ((await this.#signInByLink()) && this.student) return this.student;
    // A new student's records load by themselves; those of the same one are asked again below.
    const before = this.#entered ? null : this.#records.remoteId();
    // The stored student at once: whoever is signed in never meets the guest, however slow the line.
    const stored = await this.getProfil();
    const known = stored.remoteId && !stored.isGuest();
    if (known && ((await this.auth.signedIn()) || this.network.isOffline())) this.#become(stored);

    // Whoever has just signed in has a profile that is seconds old.
    const signedIn = this.#entered || (await this.isSignedInHard());
    this.#entered = false;
    if (!signedIn && !this.student?.isGuest()) await this.initGuest();
    const student = this.student ?? stored;
    if (student.remoteId === before) this.#records.loadAll();
    else this.#records.follow(student.remoteId);
    if (this.#device.isPhone) void this.#tellPush(student);
    return student;
  }

  /** Signed in, with the profile and the credits fetched again. */
  async isSignedInHard(): Promise<boolean> {
    const stored = await this.getProfil();
    if (this.network.isOffline() && !stored.isGuest()) return true;
    if (!(await this.auth.signedIn())) {
      await this.auth.forgetSignIn();
      await this.initGuest();
      return false;
    }
    if (!stored.remoteId || stored.remoteId === GUEST_ID) {
      await this.initGuest();
      return false;
    }
    const [profile] = await Promise.all([
      this.auth.fetchProfile(stored.remoteId),
      this.fetchStudentCreditStocks(stored.remoteId),
    ]);
    // Somebody else may have signed in while the answer was on its way.
    const same = (await this.getProfil()).remoteId === stored.remoteId;
    if (profile.ok && same) await this.fillAccount(profile.value, stored.remoteId);
    // A refused session has been forgotten meanwhile; any other failure leaves the stored student.
    return this.auth.signedIn();
  }

  /** The same without asking the servers again. */
  async isSignedInSoft(): Promise<boolean> {
    const stored = await this.getProfil();
    const known = Boolean(stored.remoteId) && !stored.isGuest();
    return known && (this.network.isOffline() || (await this.auth.signedIn()));
  }

  /** The student as stored; an empty one when none is. */
  async getProfil(): Promise<Student> {
    return Student.fromStore(await this.storage.get('Student'));
  }

  /** Keeps the student; it is the current one too if it was already. */
  async setProfil(student: Student): Promise<Student> {
    await this.storage.set('Student', student.toStore());
    if (this.student?.remoteId === student.remoteId) this.#student.set(student);
    return student;
  }

  async fillAccount(profile: ProfileRecord, remoteId: string): Promise<Student> {
    const before = await this.getProfil();
    const same = before.remoteId === remoteId || remoteId === GUEST_ID;
    const held = this.#stocks?.remoteId === remoteId ? this.#stocks.stocks : null;
    const stocks = held ?? (before.remoteId === remoteId ? before.creditStocks : {});
    const student = studentFromProfile(profile, remoteId, same ? before : new Student(), stocks);
    await this.storage.set('Student', student.toStore());
    this.#become(student);
    return student;
  }

  initGuest(): Promise<Student> {
    return this.fillAccount({ student_info: { status: 'guest' } }, GUEST_ID);
  }

  isGuest(): boolean {
    return this.student?.isGuest() ?? true;
  }

  async signIn(email: string, password: string): Promise<Result<Student>> {
    const before = await this.storage.get(JWT_TOKEN);
    const answer = await this.auth.signIn(email, password);
    return answer.ok ? this.#enter(String(answer.value.id), before) : answer;
  }

  async register(
    email: string,
    password: string,
    passwordConfirmation: string,
    additionalData: Registration['additionalData'],
  ): Promise<Result<Student>> {
    const answer = await this.auth.register({
      email,
      password,
      passwordConfirmation,
      additionalData,
    });
    if (!answer.ok) return answer;
    const { id, is_sign_up_geo } = answer.value;
    await this.storage.set(`${id}-isSignUpGeo`, is_sign_up_geo ?? null);
    return this.signIn(email, password);
  }

  /** Null for a guest; a failure leaves the student signed in. */
  async signOut(): Promise<Result<unknown>> {
    if ((await this.getProfil()).isGuest()) return success(null);
    const answer = await this.auth.signOut();
    if (answer.ok) await this.leave();
    return answer;
  }

  /** Signs in by a link of the school's: the one that the run began with, unless another is given. */
  async autoLog(address: string = this.#arrival.address): Promise<Result<Student>> {
    const before = await this.storage.get(JWT_TOKEN);
    const answer = await this.auth.autoLog(address);
    if (!answer.ok) return answer;
    this.logId = answer.value.debugId ?? this.logId;
    return this.#enter(String((answer.value satisfies LinkSignIn).res), before, () =>
      this.storage.clearKeeping([JWT_TOKEN, APP_CONFIG]),
    );
  }
  autoLogPromise(address?: string): Promise<Result<Student>> {
    return this.autoLog(address);
  }

  async fetchStudentCreditStocks(remoteId: string): Promise<CreditStocks> {
    if (!remoteId || this.network.isOffline()) return {};
    const address = `${accountBase()}/account/${segment(remoteId)}/credit_stocks`;
    const answer = await this.http.get<{ data?: unknown }>(address, { name: 'Credit Stocks' });
    if (!answer.ok) {
      this.errors.addError({
        criticity: 1,
        service: 'student-qervice-credit-stocks',
        platform: 'both',
        data: answer.error,
        errorCode: 'gsfgbuid',
      });
      return {};
    }
    const stocks = buildCreditStocksFromRawData(answer.value?.data);
    this.#stocks = { remoteId, stocks };
    const { student } = this;
    if (student?.remoteId === remoteId)
      await this.setProfil(student.with({ creditStocks: stocks }));
    return stocks;
  }

  /** Nobody is signed in any more: start-up takes the guest. */
  protected async leave(): Promise<void> {
    this.#stocks = null;
    this.#student.set(null);
    this.#records.follow(null);
    void this.#push.setUser(null);
    await this.appInitService.init2();
  }

  /** A new identity: its profile first, so that a failure leaves everything as it was. */
  async #enter(
    id: string,
    before: unknown,
    prepare?: () => Promise<void>,
  ): Promise<Result<Student>> {
    const [profile] = await Promise.all([
      this.auth.fetchProfile(id),
      this.fetchStudentCreditStocks(id),
    ]);
    if (!profile.ok) {
      if (before) await this.storage.set(JWT_TOKEN, before);
      else await this.storage.remove(JWT_TOKEN);
      return failure(new ServiceError('E301', 'The profile did not come', profile.error));
    }
    await prepare?.();
    // For another student the records follow by themselves; the same one signs in to see what changed.
    const isSame = this.#records.remoteId() === id;
    const student = await this.fillAccount(profile.value, id);
    if (isSame) this.#records.loadAll();
    this.#entered = true;
    await this.appInitService.init2();
    return success(this.student ?? student);
  }

  /** Each link is tried once; it runs start-up again from inside this step. */
  async #signInByLink(): Promise<boolean> {
    let signedIn = false;
    const replaying = await this.storage.get('transformed');
    if (this.#arrival.address.includes('debug_id') && !replaying) {
      this.easyDebugAutoLogUrl ??= this.#arrival.address;
    }
    if (this.easyDebugAutoLogUrl && !this.#easyDebugCheck) {
      this.#easyDebugCheck = true;
      this.#autologCheck ||= this.easyDebugAutoLogUrl === this.#arrival.address;
      signedIn = (await this.autoLog(this.easyDebugAutoLogUrl)).ok;
    }
    if (!this.#autologCheck && !replaying) {
      this.#autologCheck = true;
      signedIn = (await this.autoLog()).ok || signedIn;
    }
    return signedIn;
  }

  #become(student: Student): void {
    if (this.#stocks && this.#stocks.remoteId !== student.remoteId) this.#stocks = null;
    this.#student.set(student);
    this.#records.follow(student.remoteId);
  }

  /** A guest on a phone gets nobody's notifications, however the last student left. */
  async #tellPush(student: Student): Promise<void> {
    await this.#push.setUser(student.isGuest() ? null : student.remoteId);
    if (student.isGuest()) return;
    await this.http.post(
      `${accountBase()}/wonderpush/update_user`,
      {},
      { name: 'Update WonderPush' },
    );
  }
}
