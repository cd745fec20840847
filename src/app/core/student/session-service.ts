import { inject, Service } from '@angular/core';
import { filter, firstValueFrom, skip, Subject } from 'rxjs';
import { Device } from '../../platform/device/device';
import { APP_CONFIG } from '../config/config-service';
import { TraceMethods } from '../debug/trace-methods';
import { ServiceError } from '../errors/service-error';
import { HttpService, JWT_TOKEN } from '../http/http-service';
import { accountBase } from '../http/own-servers';
import { SessionExpiry } from '../http/session-expiry';
import type { Registration } from '../http/token-service';
import { NetworkService } from '../network/network-service';
import { WonderPushService } from '../outlets/wonder-push-service';
import { AccountRecords } from '../records/account-record';
import { failure, success, type Result } from '../result';
import { AppInitService } from '../start-up/app-init-service';
import { StorageService } from '../store/storage-service';
import { Arrival } from './arrival';
import { AuthService } from './auth-service';
import { CreditStocksService } from './credit-stocks-service';
import { GUEST_ID, type Student } from './student';
import { StudentStore } from './student-store';

/** How long a sign-in link may hold start-up, on a poor line. */
const LINK_PATIENCE = 45_000;

/** How the guest becomes a student, and a student the guest. */
@TraceMethods('SessionService')
@Service()
export class SessionService {
  readonly #storage = inject(StorageService);
  readonly #http = inject(HttpService);
  readonly #auth = inject(AuthService);
  readonly #network = inject(NetworkService);
  readonly #appInitService = inject(AppInitService);
  readonly #store = inject(StudentStore);
  readonly #records = inject(AccountRecords);
  readonly #stocks = inject(CreditStocksService);
  readonly #device = inject(Device);
  readonly #push = inject(WonderPushService);
  readonly #arrival = inject(Arrival);
  #autologCheck = false;
  #easyDebugCheck = false;
  #entered = false;

  /** The support report that a sign-in link named. */
  logId: string | null = null;
  /** A support sign-in link that waits for the next run of start-up. */
  easyDebugAutoLogUrl: string | null = null;

  /** The session has ended by itself; the guest is there already. */
  readonly expired = new Subject<void>();

  constructor() {
    inject(SessionExpiry).ended.subscribe(() => void this.#onExpiry());
    // What could not come without a network comes with it.
    this.#network.networkStatusObs$.pipe(skip(1), filter(Boolean)).subscribe(() => {
      this.#records.reloadFailed();
      if (this.#stocks.progress.error()) void this.#stocks.reload();
    });
  }

  /** Takes the student, and asks again for all that belongs to the account. */
  async onInit(): Promise<void> {
    this.#store.studentInitLaunched = true;
    // A link that worked has run this step, and those after it, already.
    if (await this.#appInitService.patiently(this.#signInByLink(), LINK_PATIENCE)) return;
    // Whoever has just signed in has a profile that is seconds old.
    const entered = this.#entered;
    this.#entered = false;
    if (!entered) {
      this.#records.reloadAll();
      // The stored student at once: whoever is signed in never meets the guest, however slow the line.
      if (await this.isSignedInSoft()) this.#store.become(await this.#store.getProfil());
      await this.isSignedInHard();
    }
    if (this.#device.isPhone) void this.#tellPush();
  }

  /** Signed in, with the profile and the credits fetched again. */
  async isSignedInHard(): Promise<boolean> {
    const { remoteId } = await this.#store.getProfil();
    if (!(await this.isSignedInSoft())) {
      await this.#becomeGuest();
      return false;
    }
    const [profile] = await Promise.all([
      this.#network.isOffline() ? null : this.#auth.fetchProfile(remoteId),
      this.#stocks.fetchStudentCreditStocks(remoteId),
    ]);
    // Somebody else may have signed in while the answer was on its way.
    const same = (await this.#store.getProfil()).remoteId === remoteId;
    if (profile?.ok && same) await this.#store.fillAccount(profile.value, remoteId);
    // A refused session has been forgotten meanwhile; any other failure leaves the stored student.
    return this.isSignedInSoft();
  }

  /** The same without asking the servers again. */
  async isSignedInSoft(): Promise<boolean> {
    const stored = await this.#store.getProfil();
    const known = Boolean(stored.remoteId) && stored.remoteId !== GUEST_ID;
    return known && (this.#network.isOffline() || (await this.#auth.signedIn()));
  }

  async signIn(email: string, password: string): Promise<Result<Student>> {
    const before = await this.#storage.get(JWT_TOKEN);
    const answer = await this.#auth.signIn(email, password);
    return answer.ok ? this.#enter(String(answer.value.id), before) : answer;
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

  /** Signs in by a link of the school's: the one that the run began with, unless another is given. */
  async autoLog(address: string = this.#arrival.address): Promise<Result<Student>> {
    const before = await this.#storage.get(JWT_TOKEN);
    const answer = await this.#auth.autoLog(address);
    if (!answer.ok) return answer;
    this.logId = answer.value.debugId ?? this.logId;
    return this.#enter(String(answer.value.res), before, () =>
      this.#storage.clearKeeping([JWT_TOKEN, APP_CONFIG]),
    );
  }

  /** Nobody is signed in any more: start-up takes the guest. */
  async leave(): Promise<void> {
    this.#store.become(null);
    void this.#push.setUser(null);
    await this.#appInitService.init2();
  }

  /** The guest at once; then start-up gives the pages a guest's data. */
  async #onExpiry(): Promise<void> {
    await this.#becomeGuest();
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
  async #enter(
    id: string,
    before: unknown,
    prepare?: () => Promise<void>,
  ): Promise<Result<Student>> {
    const [profile, stocks] = await Promise.all([
      this.#auth.fetchProfile(id),
      this.#stocks.fetchStudentCreditStocks(id),
    ]);
    if (!profile.ok) {
      // A refusal has made a guest of whoever was here.
      if (before && (await this.isSignedInSoft())) await this.#storage.set(JWT_TOKEN, before);
      else await this.#storage.remove(JWT_TOKEN);
      return failure(new ServiceError('E301', 'The profile did not come', profile.error));
    }
    await prepare?.();
    // For another student the records follow by themselves; the same one signs in to see what changed.
    if (this.#records.remoteId() === id) this.#records.reloadAll();
    const credits = stocks.ok ? stocks.value : undefined;
    const student = await this.#store.fillAccount(profile.value, id, credits);
    this.#entered = true;
    await this.#appInitService.init2();
    return success(this.#store.student() ?? student);
  }

  /** Each link is tried once; it runs start-up again from inside this step. */
  async #signInByLink(): Promise<boolean> {
    let signedIn = false;
    const replaying = await this.#storage.get('transformed');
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

  /** A guest on a phone gets nobody's notifications, however the last student left. */
  async #tellPush(): Promise<void> {
    const student = this.#store.student();
    const remoteId = student && !student.isGuest() ? student.remoteId : null;
    await this.#push.setUser(remoteId);
    if (!remoteId) return;
    const address = `${accountBase()}/wonderpush/update_user`;
    await this.#http.post(address, {}, { name: 'Update WonderPush' });
  }
}
