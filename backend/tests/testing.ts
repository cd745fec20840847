import type { InjectOptions } from 'fastify';
import { createServer, type Server, type ServerOptions } from '../server/server.ts';
import { sign } from '../server/signature.ts';

/** What an answer holds is for the tests to check. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Json = any;

export interface Answer {
  status: number;
  body: Json;
  token: string | undefined;
}

/** Asks as the application does: signed, with the sign-in token when there is one. */
export class Client {
  readonly server: Server;
  token: string | undefined;

  constructor(options: ServerOptions = {}) {
    this.server = createServer({ control: true, quiet: true, ...options });
  }

  /** Unsigned parameters follow after a blank: `'GET /api/v1/offers/user_custom_offers gearbox_type=bva'`. */
  async ask(route: string, payload?: object): Promise<Answer> {
    const [method, url = '', attached] = route.split(' ');
    const issuedAt = String(Date.now());
    const response = await this.server.inject({
      method: method as InjectOptions['method'],
      url: attached ? `${url}${url.includes('?') ? '&' : '?'}${attached}` : url,
      payload,
      headers: {
        qrn_auth_token: sign(url, issuedAt),
        qrn_auth_issued_at: issuedAt,
        ...(this.token && { authorization: this.token }),
      },
    });
    const isJson = String(response.headers['content-type']).includes('json');
    return {
      status: response.statusCode,
      body: isJson ? response.json() : response.body,
      token: response.headers['authorization'] as string | undefined,
    };
  }

  /** Signs a sample account in and gives its id. */
  async signIn(email: string, password = 'permis2026'): Promise<string> {
    const { body, token } = await this.ask('POST /api/auth/sign_in', { email, password });
    this.token = token;
    return body.data.id;
  }
}
