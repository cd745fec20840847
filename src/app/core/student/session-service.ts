import { ErrorHandler, inject, Service } from '@angular/core';
import { filter, firstValueFrom, Subject } from 'rxjs';
import { Device } from '../../platform/device/device';
import { TraceMethods } from '../debug/trace-methods';
import { wipe } from '../debug/put-aside';
import { ServiceError } from '../errors/service-error';
import { HttpService } from '../http/http-service';
import { accountBase } from '../http/own-servers';
import { SessionExpiry } from '../http/session-expiry';
import { SharedSession } from '../http/shared-session';
import type { Registration } from '../http/token-service';
import { NetworkService } from '../network/network-service';
import { WonderPushService } from '../outlets/wonder-push-service';
import { AccountRecords } from '../records/account-record';
import { failure, success, type Result } from '../result';
import { AppInitService } from '../start-up/app-init-service';
import { StorageService } from '../store/storage-service';
import { handsOff } from '../util/hands-off';
import { isOld } from '../util/just-asked';
import { AuthService } from './auth-service';
import { CreditStocksService } from './credit-stocks-service';
import type { Student } from './student';
import { isKnown, StudentStore } from './student-store';

/** How the guest becomes a student, and a student the guest. */
@TraceMethods('SessionService')
@Service()
export class SessionService {
  readonly #storage = inject(StorageService);
  readonly #shared = inject(SharedSession);
  readonly #http = inject(HttpService);
  readonly #auth = inject(AuthService);
  readonly #network = inject(NetworkService);
  readonly #appInitService = inject(AppInitService);
  readonly #store = inject(StudentStore);
  readonly #records = inject(AccountRecords);
  readonly #stocks = inject(CreditStocksService);
  readonly #device = inject(Device);
  readonly #push = inject(WonderPushService);
  readonly #errors = inject(ErrorHandler);
  #entered = false;
  /** When the present student's profile was last asked for. */
  #askedAt = 0;
  /** A link works only once: what it gave is kept until the student's profile is here too. */
  #granted: { address: string; id: string; token: string | null } | null = null;

  /** The support report that a sign-in link named. */
  logId: string | null = null;

  /** The session has ended by itself; the guest is there already. */
  readonly expired = new Subject<void>();

  constructor() {
    inject(SessionExpiry).ended.subscribe(() => void this.#onExpiry());
    this.#network.isBack$.subscribe(() => {
      this.#records.reloadFailed();
      if (this.#stocks.progress.error()) void this.#stocks.reload();
    });
  }

  /** Takes the student, and asks again for all that belongs to the account. */
  async onInit(): Promise<void> {
    this.#store.studentInitLaunched = true;
    // Whoever has just signed in has a profile that is seconds old.
    const entered = this.#entered;
    this.#entered = false;
    if (!entered) {
      this.#records.reloadAll();
      // The stored student at once: whoever is signed in never meets the guest, however slow the line.
      await this.#store.recall(this.#network.isOffline());
      await this.isSignedInHard();
    }
    if (this.#device.isPhone) void this.#tellPush();
  }

  /** Signed in, with the profile and the credits fetched again; `quietly`: nobody waits for them. */
  async isSignedInHard(options?: { quietly: boolean }): Promise<boolean> {
    this.#askedAt = Date.now();
    if (await this.isSignedInSoft()) {
      const { remoteId } = await this.#store.getProfil();
      const [profile] = await Promise.all([
        this.#network.isOffline() ? null : this.#auth.fetchProfile(remoteId, options),
        this.#stocks.fetchStudentCreditStocks(remoteId, options),
      ]);
      if (profile?.ok) await this.#store.fillAccount(profile.value, remoteId);
      else this.#askedAt = 0;
      // A refused session has been forgotten meanwhile; any other failure leaves the stored student.
      if (await this.isSignedInSoft()) return true;
    }
    await this.#becomeGuest();
    return false;
  }

  /**
   * For who looks at it again after some minutes: a failure changes nothing, not even who is here. False
   * when there was no line.
   */
  async renew(): Promise<boolean> {
    const student = this.#store.student();
    if (!student || !isOld(this.#askedAt)) return true;
    const askedAt = (this.#askedAt = Date.now());
    const { remoteId } = student;
    const profile = await this.#auth.fetchProfile(remoteId, { quietly: true });
    // Somebody may have waited for a newer one.
    const isNewest = () => askedAt === this.#askedAt;
    if (!profile.ok && profile.error.isUnanswered) {
      if (isNewest()) this.#askedAt = 0;
      return false;
    }
    await handsOff();
    if (profile.ok && isNewest()) await this.#store.fillAccount(profile.value, remoteId);
    await this.#stocks.refresh();
    return true;
  }

  /** The same without asking the servers again. */
  async isSignedInSoft(): Promise<boolean> {
    const isSomebody = isKnown(await this.#store.getProfil());
    return isSomebody && (this.#network.isOffline() || (await this.#auth.signedIn()));
  }

  async signIn(email: string, password: string): Promise<Result<Student>> {
    const answer = await this.#auth.signIn(email, password);
    return answer.ok ? this.#enter(String(answer.value.id), this.#shared.offered) : answer;
  }

  async register(
    email: string,
    password: string,
    passwordConfirmation: string,
    additionalData: Registration['additionalData'],
  ): Promise<Result<Student>> {
    const account = { email, password, passwordConfirmation, additionalData };
    const answer = await this.#auth.register(account);
    if (!answer.ok) return answer;
    const { id, is_sign_up_geo } = answer.value;
    await this.#storage.set(`${id}-isSignUpGeo`, is_sign_up_geo ?? null);
    return this.signIn(email, password);
  }

  /** Null for a guest; a failure leaves the student signed in. */
  async signOut(): Promise<Result<unknown>> {
    if ((await this.#store.getProfil()).isGuest()) return success(null);
    const answer = await this.#auth.signOut();
    if (answer.ok) await this.leave();
    return answer;
  }

  /** Signs in by a link of the school's. One whose account did not come may be tried again. */
  async autoLog(address: string): Promise<Result<Student>> {
    if (this.#granted?.address !== address) {
      const answer = await this.#auth.autoLog(address);
      if (!answer.ok) return answer;
      this.logId = answer.value.debugId ?? this.logId;
      this.#granted = { address, id: String(answer.value.res), token: this.#shared.offered };
    }
    const entered = await this.#enter(this.#granted.id, this.#granted.token);
    if (entered.ok) this.#granted = null;
    return entered;
  }

  /** Nobody is signed in any more: start-up takes the guest. */
  async leave(): Promise<void> {
    this.#store.leave();
    void this.#store.forgetAccounts();
    void this.#push.setUser(null);
    await this.#appInitService.init2();
  }

  /** The device is as after an installation, and start-up begins anew. */
  async forgetAll(): Promise<void> {
    await this.#shared.end();
    this.#store.leave();
    await wipe(this.#storage).catch(() => undefined);
    void this.#appInitService.init0();
  }

  /** The guest at once; then start-up gives the pages a guest's data. */
  async #onExpiry(): Promise<void> {
    await this.#becomeGuest();
    void this.#store.forgetAccounts();
    this.expired.next();
    const steps = this.#appInitService.onStepChange();
    await firstValueFrom(steps.pipe(filter(({ initDone, stepDone }) => initDone && stepDone)));
    if (this.#store.student()?.isGuest()) await this.#appInitService.init2();
  }

  async #becomeGuest(): Promise<void> {
    await this.#store.initGuest();
    await this.#stocks.reload();
  }

  /** A new identity: its profile first, so that a failure leaves everything as it was. */
  async #enter(id: string, token: string | null): Promise<Result<Student>> {
    const [profile, stocks] = await Promise.all([
      this.#auth.fetchProfile(id, { token }),
      this.#stocks.fetchStudentCreditStocks(id, { token }),
    ]);
    if (!profile.ok) {
      if (!token && profile.error.status === 401) return this.#hasNoToken();
      return failure(new ServiceError('E301', 'The profile did not come', profile.error));
    }
    const isSame = this.#records.remoteId() === id;
    const credits = stocks.ok ? stocks.value : undefined;
    const student = await this.#store.enter(profile.value, id, token, credits);
    // For another student the records follow by themselves; the same one signs in to see what changed.
    if (isSame) this.#records.reloadAll();
    this.#entered = true;
    this.#askedAt = Date.now();
    await this.#appInitService.init2();
    return success(this.#store.student() ?? student);
  }

  /** The servers took the sign-in: what it lacks is no fault of the student's. */
  #hasNoToken(): Result<never> {
    const message =
      'Signed in without a readable "authorization" header: do the servers expose it?';
    this.#errors.handleError(new Error(message));
    return failure(new ServiceError('E301', message, undefined, 200));
  }

  /** A guest on a phone gets nobody's notifications, however the last student left. */
  async #tellPush(): Promise<void> {
    const student = this.#store.student();
    const remoteId = student && !student.isGuest() ? student.remoteId : null;
    await this.#push.setUser(remoteId);
    if (!remoteId) return;
    const address = `${accountBase()}/wonderpush/update_user`;
    await this.#http.post(address, {}, { name: 'Update WonderPush', quietly: true });
  }
}
