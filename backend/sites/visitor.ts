import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Account } from '../school/accounts.ts';
import type { School } from '../school/school.ts';
import { accountOfToken, signInLink, signInToken } from '../school/tokens.ts';
import { siteOrigin } from './origin.ts';

const COOKIE = 'eleve';
const SCOPE = 'Path=/; HttpOnly; Secure; SameSite=None';
/** A frame has a cookie of its own: browsers keep it apart. */
const SCOPES = { document: SCOPE, iframe: `${SCOPE}; Partitioned` };

/** The site knows the student from now on. */
export function welcome(school: School, reply: FastifyReply, account: Account): void {
  const [, secret] = signInToken(school, account).split(' ');
  const isFramed = reply.request.headers['sec-fetch-dest'] === 'iframe';
  reply.header('set-cookie', `${COOKIE}=${secret}; ${SCOPES[isFramed ? 'iframe' : 'document']}`);
}

/** It does not any more. */
export function forget(reply: FastifyReply): void {
  for (const scope of Object.values(SCOPES)) {
    reply.header('set-cookie', `${COOKIE}=; Max-Age=0; ${scope}`);
  }
}

export function visitorOf(school: School, { headers }: FastifyRequest): Account | null {
  const [, secret] = new RegExp(`(?:^|; )${COOKIE}=([^;]+)`).exec(headers.cookie ?? '') ?? [];
  return secret ? accountOfToken(school, `Bearer ${secret}`) : null;
}

/** An address of the application that signs the student in there, once. */
export function applicationLink(
  school: School,
  request: FastifyRequest,
  account: Account,
  path: string,
): string {
  return application(request, path) + signInLink(school, account.email).slice(1);
}

export function application({ protocol, host }: FastifyRequest, path = ''): string {
  return `${siteOrigin(`${protocol}://${host}`, 'application')}/${path}`;
}
