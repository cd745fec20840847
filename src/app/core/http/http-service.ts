import { ErrorHandler, inject, Service } from '@angular/core';
import { environment } from '../../../environments/environment';
import { Device } from '../../platform/device/device';
import { EasyDebugLogger } from '../debug/easy-debug-logger';
import { keepSecret } from '../debug/secrets';
import { ServiceError, STUDENT_LEFT } from '../errors/service-error';
import { NetworkService } from '../network/network-service';
import { failure, success, type Result } from '../result';
import { pause } from '../util/waits';
import { DeviceId } from './device-id';
import { absolute, isOwnServer, withQuery } from './own-servers';
import { QrnApiHeaderService } from './qrn-api-header-service';
import { SessionExpiry } from './session-expiry';
import { WRITING } from './settle';
import { SharedSession } from './shared-session';
import { signatureHeaders } from './signature';
import { transfer, type Answer } from './transfer';

export { JWT_TOKEN } from './shared-session';

/** After this time the student is told that we are waiting. */
const SLOW = 8000;
/** A server that has not begun to answer by then holds the student no longer. */
const READING = 25_000;
/** What even a poor line carries up, in bytes a millisecond. */
const POOR_LINE = 25;
const GIVEN_UP = 'Given up';
/** A sign-in, a registration, a change of password and a sign-in link hand out a token. */
const HANDS_OUT_TOKEN = /\/auth\/sign_in$|\/auth$|\/v1\/session$/;
/** A poor line often works again after this time. */
const SHORTLY = 1000;

/** Encoded when they are sent; missing values are left out. */
export type QueryParameters = Record<string, string | number | boolean | null | undefined>;

export interface RequestOptions {
  body?: unknown;
  /** Written into the address, and signed with it. */
  query?: QueryParameters;
  /** Sent in the address too, but not signed: the servers expect some parameters so. */
  attached?: QueryParameters;
  headers?: Record<string, string>;
  /** In place of this tab's own: that of a sign-in which is under way. */
  token?: string | null;
  /** Gives it up sooner, or later, than all others, in milliseconds. */
  patience?: number;
  /** Nothing is changed by it, whatever its method. */
  reads?: boolean;
  /** Asks once more when no answer came, or the server failed: without it a page has nothing to show. */
  insist?: boolean;
  /** For an upload: the student is told that we are waiting only after so many milliseconds. */
  slowAfter?: number;
  /** Nobody waits for it: the student is told neither that it is slow nor of a maintenance. */
  quietly?: boolean;
  /** What was being done, in words for developers. */
  name?: string;
}

export type Quietly = Pick<RequestOptions, 'quietly'>;

type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/** Asks servers. What goes to our own is signed and carries the student's sign-in token. */
@Service()
export class HttpService {
  readonly #session = inject(SharedSession);
  readonly #health = inject(QrnApiHeaderService);
  readonly #expiry = inject(SessionExpiry);
  readonly #network = inject(NetworkService);
  readonly #device = inject(Device);
  readonly #deviceId = inject(DeviceId);
  readonly #errors = inject(ErrorHandler);
  #changes = 0;

  /** A change is on its way to the servers, or their answer is. */
  get isChanging(): boolean {
    return this.#changes > 0;
  }

  async get<T>(address: string, options?: RequestOptions): Promise<Result<T>> {
    const answer = await this.#ask<T>('GET', address, options);
    if (answer.ok || !options?.insist || answer.error.errorMessage === GIVEN_UP) return answer;
    const { status = 0, offline } = answer.error;
    if (offline || (status > 0 && status < 500)) return answer;
    await pause(SHORTLY);
    return this.#ask<T>('GET', address, options);
  }
  post<T>(address: string, body?: unknown, options?: RequestOptions): Promise<Result<T>> {
    return this.#ask('POST', address, { ...options, body });
  }
  put<T>(address: string, body?: unknown, options?: RequestOptions): Promise<Result<T>> {
    return this.#ask('PUT', address, { ...options, body });
  }
  delete<T>(address: string, options?: RequestOptions): Promise<Result<T>> {
    return this.#ask('DELETE', address, options);
  }

  async #ask<T>(method: Method, address: string, options: RequestOptions = {}): Promise<Result<T>> {
    const asked = this.#asked(method, address, options);
    const token = asked.own ? (options.token ?? (await this.#session.token())) : null;
    if (token === undefined) return failure(STUDENT_LEFT);
    const answer = await this.#send(asked, token);
    const hasNewToken = await this.#hasNewToken(asked, token, answer);
    if (asked.askerHasLeft()) return failure(STUDENT_LEFT);
    if (hasNewToken) return this.#ask(method, address, options);
    if (answer.ok) return this.#read(asked, token, answer.value);
    if (answer.error.errorMessage !== GIVEN_UP) this.#report(asked, 0);
    return answer;
  }

  #asked(method: Method, address: string, options: RequestOptions): Asked {
    const signed = withQuery(absolute(address), options.query);
    const url = withQuery(signed, options.attached);
    const own = isOwnServer(url);
    const { remoteId } = this.#session;
    const handsOutToken = HANDS_OUT_TOKEN.test(url.pathname);
    const changesPassword = handsOutToken && method === 'PUT';
    // Until it has ended nobody is here who could leave.
    const signsIn = Boolean(options.token) || (handsOutToken && !changesPassword);
    // A series or an offer is the same for all: whoever is here when it comes may have it.
    const isForAll = method === 'GET' && !url.pathname.split('/').includes(String(remoteId));
    const isPersonal = own && !signsIn && !isForAll;
    const askerHasLeft = () => isPersonal && this.#session.hasLeft(remoteId);
    const needsSession = own && !signsIn && !changesPassword;
    return { method, url, signed, own, options, handsOutToken, needsSession, askerHasLeft };
  }

  /** Fails when no answer came, or not all of it. */
  async #send(asked: Asked, token: string | null): Promise<Result<Answer>> {
    const { method, url, signed, own, options } = asked;
    const tellSlow = () => asked.askerHasLeft() || this.#health.tooSlow();
    const isAwaited = own && !options.quietly;
    const watchdog = isAwaited ? setTimeout(tellSlow, options.slowAfter ?? SLOW) : undefined;
    const body = options.body === undefined ? undefined : JSON.stringify(options.body);
    const isChange = method !== 'GET' && !options.reads;
    const usual = isChange ? WRITING : READING;
    const patience = options.patience ?? usual + (body?.length ?? 0) / POOR_LINE;
    if (isChange) this.#changes++;
    const wasOffline = this.#isOffline();
    try {
      const headers = {
        Accept: 'application/json, text/plain, */*',
        ...(body === undefined ? {} : { 'Content-Type': 'application/json' }),
        ...options.headers,
        ...(own ? this.#ownHeaders(signed, token) : {}),
      };
      const answer = await transfer(url, { method, headers, body }, patience);
      return answer ? success(answer) : failure(new ServiceError('E301', GIVEN_UP, undefined, 0));
    } catch (error) {
      const offline = this.#isOffline();
      const message = `${options.name ?? 'Request'} failed`;
      // Without a network it has not left this device: nobody may have done it.
      const status = wasOffline && offline ? undefined : 0;
      return failure(new ServiceError('E301', message, error, status, undefined, offline));
    } finally {
      clearTimeout(watchdog);
      if (isChange) this.#changes--;
      if (own) this.#health.answered();
    }
  }

  /** Refused with a token that a change of password has replaced meanwhile, in another tab perhaps. */
  async #hasNewToken(
    { needsSession }: Asked,
    token: string | null,
    answer: Result<Answer>,
  ): Promise<boolean> {
    if (!needsSession || !token || !answer.ok || answer.value.response.status !== 401) return false;
    const now = await this.#session.renewing(() => this.#session.token());
    return Boolean(now) && now !== token;
  }

  #isOffline(): boolean {
    return this.#network.isOffline() || !navigator.onLine;
  }

  #ownHeaders(url: URL, token: string | null): Record<string, string> {
    return {
      ...signatureHeaders(url),
      'x-app-version': environment.version,
      'X-Requested-With': 'XMLHttpRequest',
      'Cache-Control': 'no-cache',
      ...(this.#device.isPhone ? { 'x-device-id': this.#deviceId.headerValue() } : {}),
      ...(token ? { Authorization: token } : {}),
    };
  }

  async #read<T>(
    asked: Asked,
    token: string | null,
    { response, text }: Answer,
  ): Promise<Result<T>> {
    const { own, options } = asked;
    const { status, ok } = response;
    const body = parsed(text);
    if (ok && body !== UNREADABLE) {
      if (own) this.#health.working();
      if (own && asked.handsOutToken) await this.#keepToken(asked, token, response);
      return success(body as T);
    }
    if (own && status === 503 && !options.quietly) this.#health.inMaintenance();
    else if (status !== 401) this.#report(asked, status);
    if (own && status === 401 && text) await this.#expiry.refused(asked.url, token);
    const words = body === UNREADABLE ? text.slice(0, 500) : body;
    const what = `${options.name ?? 'Request'} failed: ${status}`;
    const message = ok ? `${what} with an unreadable answer` : what;
    return failure(new ServiceError('E301', message, undefined, status, words));
  }

  async #keepToken({ method }: Asked, before: string | null, { headers }: Response): Promise<void> {
    const token = headers.get('authorization');
    keepSecret(token);
    if (method !== 'PUT') this.#session.offered = token;
    else if (token) await this.#session.renew(before, token);
  }

  /** Method, path and status: a query may name a person. */
  #report({ method, url, own }: Asked, status: number): void {
    const what = `${status} : ${method} ${url.origin}${url.pathname}`;
    EasyDebugLogger.getInstance().logError('Error', what);
    const google = `${environment.cmsBase}/omniauth_callback/google`;
    if (own && url.href !== google) this.#errors.handleError(new Error(`Request failed ${what}`));
  }
}

interface Asked {
  method: Method;
  url: URL;
  /** Without the parameters that are only attached. */
  signed: URL;
  options: RequestOptions;
  /** One of the school's servers is asked. */
  own: boolean;
  handsOutToken: boolean;
  /** A refusal means that the session has ended, or has a newer token. */
  needsSession: boolean;
  /** The answer is only for the student who asked, and this tab shows them no more. */
  askerHasLeft: () => boolean;
}

const UNREADABLE = Symbol('unreadable');

function parsed(text: string): unknown {
  if (!text.trim()) return null;
  try {
    return JSON.parse(text);
  } catch {
    return UNREADABLE;
  }
}
