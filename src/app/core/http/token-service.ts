import { inject, Service } from '@angular/core';
import { environment } from '../../../environments/environment';
import { ServiceError } from '../errors/service-error';
import { failure, type Result } from '../result';
import type { SignInLink } from '../student/sign-in-link';
import { accountBase } from './own-servers';
import { HttpService } from './http-service';
import { SharedSession } from './shared-session';

export interface CommandToken {
  token: string;
  created_at: string;
}

/** Whatever the answer holds, `data` may stand at its top or in a `body`. */
export interface DataAnswer<T> {
  data?: T;
  body?: { data?: T };
}

export interface Registration {
  email: string;
  password: string;
  passwordConfirmation: string;
  additionalData: Record<string, unknown>;
}

/** The account's endpoints. Tokens that they hand out are kept by the request pipeline. */
@Service()
export class TokenService {
  readonly #http = inject(HttpService);
  readonly #session = inject(SharedSession);

  signIn(email: string, password: string): Promise<Result<DataAnswer<{ id: string }>>> {
    return this.#http.post(`${authBase()}/sign_in`, { email, password }, { name: 'Sign In' });
  }

  register(
    account: Registration,
  ): Promise<Result<DataAnswer<{ id: string; is_sign_up_geo?: boolean }>>> {
    const body = { ...account, confirm_success_url: pageAddress() };
    return this.#http.post(authBase(), body, { name: 'Register' });
  }

  revoke(): Promise<Result<unknown>> {
    const address = `${environment.token_auth_config.apiBase}/v3/auth/revoke_jwt`;
    return this.#http.delete(address, { name: 'Sign Out' });
  }

  updatePassword(
    password: string,
    passwordConfirmation: string,
    passwordCurrent: string,
  ): Promise<Result<unknown>> {
    const body = { password, passwordConfirmation, passwordCurrent };
    return this.#session.renewing(() =>
      this.#http.put(authBase(), body, { name: 'Update Password' }),
    );
  }

  resetPassword(email: string): Promise<Result<unknown>> {
    const body = { email, redirect_url: pageAddress() };
    return this.#http.post(`${authBase()}/password`, body, { name: 'Reset Password' });
  }

  /** Uses up the link's one-time token. */
  autoLogUser({ debug_id: _, ...link }: SignInLink): Promise<Result<{ msg?: string }>> {
    return this.#http.post(`${accountBase()}/session`, link, { name: 'Auto Log User' });
  }

  /** A one-time token with which a page of the school's sites knows the student. */
  async getTokenForSiteOpen(
    path: string,
    student: { remoteId: string },
  ): Promise<Result<CommandToken>> {
    if (!path) return failure(new ServiceError('E101', 'Get Token For Site Open missing path'));
    const body = { cmd: 'OPEN_PAGE', params: { path } };
    const headers = { client: student.remoteId };
    return this.#http.post(`${accountBase()}/token`, body, { headers, name: 'Get Token' });
  }
}

const authBase = () => `${environment.token_auth_config.apiBase}/auth`;

/** Where a mail leads back to: the page without its query, which may hold something private. */
const pageAddress = () => location.origin + location.pathname;
