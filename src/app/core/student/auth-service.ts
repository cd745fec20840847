/*
 * Turns the calls for sign-in, registration, sign-out, password and profile into `Result` values,
 * so that pages read an outcome instead of catching errors. Requests go through `TokenService`,
 * the profile through `HttpService`, and `SharedSession` tells whether somebody is signed in.
 * Signing in here only returns the student's id; within this class just `signOut` changes the
 * session.
 */
import { inject, Service } from '@angular/core';
import { keepSecret } from '../debug/secrets';
import { ServiceError } from '../errors/service-error';
import { HttpService, type RequestOptions } from '../http/http-service';
import { accountBase, segment } from '../http/own-servers';
import { mayHaveArrived, settle } from '../http/settle';
import { SharedSession } from '../http/shared-session';
import { TokenService, type DataAnswer, type Registration } from '../http/token-service';
import { failure, success, type Result } from '../result';
import { isRecord } from '../util/json';
import { readSignInLink } from './sign-in-link';
import type { ProfileRecord } from './student';

export interface LinkSignIn {
  /** The student's remote id. */
  res: string;
  /**
   * Left out altogether, not set to undefined, when the link carries none.
   */
  debugId?: string;
}

/** Sign-in, registration and password, each with an outcome that its page can tell. */
@Service()
export class AuthService {
  readonly #tokens = inject(TokenService);
  readonly #http = inject(HttpService);
  readonly #session = inject(SharedSession);

  async signIn(email: string, password: string): Promise<Result<{ id: string }>> {
    // Comes before the request, so that the password is already registered as secret when anything
    // about the request is noted.
    keepSecret(password);
    return dataOf(await this.#tokens.signIn(email, password), 'Sign In Auth Service');
  }

  async register(account: Registration): Promise<Result<{ id: string; is_sign_up_geo?: boolean }>> {
    keepSecret(account.password);
    return dataOf(await this.#tokens.register(account), 'Register Auth Service');
  }

  /** Signed out also when the server no longer knew the session. */
  async signOut(): Promise<Result<unknown>> {
    // With no stored session nothing is sent, and signing out counts as a success.
    const answer = (await this.signedIn())
      ? await this.#session.leaving(settle(this.#tokens.revoke(), () => this.#isRevoked()))
      : success(null);
    // After a failure the session stays, so the student is still signed in and can try again.
    if (answer.ok) await this.#session.end();
    return answer;
  }

  /** Asking once more does no harm, and tells. */
  async #isRevoked(): Promise<Result<boolean>> {
    const again = await this.#tokens.revoke();
    // A 401 means that the server no longer accepts the session, which is what revoking was to
    // achieve.
    if (again.ok || again.error.status === 401) return success(true);
    // If this second request may have arrived as well, the question stays open and its error is
    // returned; otherwise the answer is a plain no.
    return mayHaveArrived(again.error) ? again : success(false);
  }

  forgotPassword(email: string): Promise<Result<unknown>> {
    return this.#tokens.resetPassword(email);
  }

  updatePassword(
    password: string,
    confirmation: string,
    oldPassword: string,
  ): Promise<Result<unknown>> {
    keepSecret(password);
    keepSecret(oldPassword);
    return this.#tokens.updatePassword(password, confirmation, oldPassword);
  }

  async autoLog(address: string): Promise<Result<LinkSignIn>> {
    const link = readSignInLink(address);
    if (!link) {
      return failure(new ServiceError('E202', 'Auto Log Auth Service No param found in url'));
    }
    keepSecret(link.token);
    const answer = await this.#tokens.autoLogUser(link);
    if (!answer.ok) return answer;
    // The id is read out of the message: "You are successfully logged in as 42" gives "42". Any
    // other wording, or no message, leaves `id` undefined and ends in E101, so this depends on the
    // server's exact text.
    const [, id] = /You are successfully logged in as (\S+)/.exec(answer.value?.msg ?? '') ?? [];
    if (!id) {
      const message = 'Auto Log Auth Service missing res or auth_data in res';
      return failure(new ServiceError('E101', message));
    }
    return success({ res: id, ...(link.debug_id ? { debugId: link.debug_id } : {}) });
  }

  /** `token`: of a sign-in that is under way. */
  async fetchProfile(
    id: string,
    options?: Pick<RequestOptions, 'quietly' | 'token'>,
  ): Promise<Result<ProfileRecord>> {
    const name = 'Fetch Profile Auth Service request';
    const answer = await this.#http.get<DataAnswer<{ attributes?: ProfileRecord }>>(
      `${accountBase()}/students/${segment(id)}`,
      { ...options, name },
    );
    const data = dataOf(answer, 'Handle Response Auth Service');
    if (!data.ok) return data;
    const { attributes } = data.value;
    // The type is only a claim about the answer; without this check, spreading missing attributes
    // would give a profile with nothing but an id.
    if (!isRecord(attributes))
      return failure(new ServiceError('E101', `${name} missing attributes`));
    // `id` comes last, so the requested id wins over one among the attributes.
    return success({ ...attributes, id });
  }

  async signedIn(): Promise<boolean> {
    return Boolean(await this.#session.stored());
  }
}

/**
 * Failures pass through unchanged. Data inside `body` goes before data at the top level, and if
 * both are missing or null the outcome is E101 with the caller's name in `who`.
 */
function dataOf<T>(answer: Result<DataAnswer<T>>, who: string): Result<T> {
  if (!answer.ok) return answer;
  const data = answer.value?.body?.data ?? answer.value?.data;
  return data ? success(data) : failure(new ServiceError('E101', `${who} missing data`));
}
