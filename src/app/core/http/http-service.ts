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
import { absolute, isOwnServer } from './own-servers';
import { QrnApiHeaderService } from './qrn-api-header-service';
import { SessionExpiry } from './session-expiry';
import { WRITING } from './settle';
import { SharedSession } from './shared-session';
import { signatureHeaders } from './signature';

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
  /** Gives the request up, in place of the time limit that all others have. */
  signal?: AbortSignal;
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
    const signed = withQuery(absolute(address), options.query);
    const url = withQuery(signed, options.attached);
    const own = isOwnServer(url);
    const isEntrance = Boolean(options.token) || HANDS_OUT_TOKEN.test(url.pathname);
    const { remoteId } = this.#session;
    // What is common to all serves whoever is here when it comes.
    const isTheirs = method !== 'GET' || url.pathname.split('/').includes(String(remoteId));
    // Who comes in is nobody yet; who changes the password is.
    const isSomebodys = isTheirs && (!isEntrance || method === 'PUT');
    const isLate = () => own && isSomebodys && this.#session.hasLeft(remoteId);
    const token = own ? (options.token ?? (await this.#session.token())) : null;
    if (token === undefined) return failure(STUDENT_LEFT);
    const { slowAfter = SLOW, quietly } = options;
    const isAwaited = own && !quietly;
    const tellSlow = () => isLate() || this.#health.tooSlow();
    const watchdog = isAwaited ? setTimeout(tellSlow, slowAfter) : undefined;
    const stop = () => clearTimeout(watchdog);
    const silence = new AbortController();
    const body = options.body === undefined ? undefined : JSON.stringify(options.body);
    const patience = method === 'GET' || options.reads ? READING : WRITING;
    const carrying = (body?.length ?? 0) / POOR_LINE;
    const limit = setTimeout(() => silence.abort(), patience + carrying);
    const { signal = silence.signal } = options;
    const wasOffline = this.#isOffline();
    signal.addEventListener('abort', stop, { once: true });
    try {
      const headers = {
        Accept: 'application/json, text/plain, */*',
        ...(body === undefined ? {} : { 'Content-Type': 'application/json' }),
        ...options.headers,
        ...(own ? this.#ownHeaders(signed, token) : {}),
      };
      const answer = await fetch(url, { method, headers, body, signal });
      clearTimeout(limit);
      const text = await answer.text();
      if (own) this.#health.answered();
      if (isLate()) return failure(STUDENT_LEFT);
      if (answer.status === 401 && token && !isEntrance) {
        // The password was changed meanwhile, in another tab perhaps.
        const newer = await this.#session.renewing(() => this.#session.token());
        if (isLate()) return failure(STUDENT_LEFT);
        if (newer && newer !== token) return await this.#ask(method, address, options);
      }
      const { name } = options;
      return await this.#read<T>({ method, url, own, token, answer, text, name, quietly });
    } catch (error) {
      if (own) this.#health.answered();
      if (isLate()) return failure(STUDENT_LEFT);
      if (signal.aborted) return failure(new ServiceError('E301', GIVEN_UP, error, 0));
      this.#report(method, url, 0, own);
      const offline = this.#isOffline();
      const message = `${options.name ?? 'Request'} failed`;
      // Without a network it has not left this device: nobody may have done it.
      const status = wasOffline && offline ? undefined : 0;
      return failure(new ServiceError('E301', message, error, status, undefined, offline));
    } finally {
      stop();
      clearTimeout(limit);
    }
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

  async #read<T>(asked: Answered): Promise<Result<T>> {
    const { method, url, own, answer, text, name = 'Request' } = asked;
    const body = parsed(text);
    if (answer.ok && body !== UNREADABLE) {
      if (own) {
        this.#health.working();
        await this.#keepToken(asked);
      }
      return success(body as T);
    }
    const { status } = answer;
    if (own && status === 503 && !asked.quietly) this.#health.inMaintenance();
    else if (status !== 401) this.#report(method, url, status, own);
    if (own && status === 401 && text) await this.#expiry.refused(url, asked.token);
    const words = body === UNREADABLE ? text.slice(0, 500) : body;
    const message = `${name} failed: ${status}${answer.ok ? ' with an unreadable answer' : ''}`;
    return failure(new ServiceError('E301', message, undefined, status, words));
  }

  async #keepToken({ method, url, token: before, answer }: Answered): Promise<void> {
    if (!HANDS_OUT_TOKEN.test(url.pathname)) return;
    const token = answer.headers.get('authorization');
    keepSecret(token);
    if (method !== 'PUT') this.#session.offered = token;
    else if (token) await this.#session.renew(before, token);
  }

  /** Method, path and status: a query may name a person. */
  #report(method: Method, url: URL, status: number, own: boolean): void {
    const what = `${status} : ${method} ${url.origin}${url.pathname}`;
    EasyDebugLogger.getInstance().logError('Error', what);
    const google = `${environment.cmsBase}/omniauth_callback/google`;
    if (own && url.href !== google) this.#errors.handleError(new Error(`Request failed ${what}`));
  }
}

interface Answered {
  method: Method;
  url: URL;
  own: boolean;
  token: string | null;
  answer: Response;
  text: string;
  name?: string;
  quietly?: boolean;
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

function withQuery(address: URL, query: QueryParameters = {}): URL {
  const url = new URL(address);
  const given = Object.entries(query).filter(([, value]) => value !== null && value !== undefined);
  if (given.length === 0) return url;
  const pairs = given.map(
    ([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value!)}`,
  );
  url.search = [url.search.slice(1), ...pairs].filter(Boolean).join('&');
  return url;
}
