import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Account } from '../school/accounts.ts';
import type { School } from '../school/school.ts';
import { accountOfToken, signInLink, signInToken } from '../school/tokens.ts';
import { siteOrigin } from './origin.ts';

const COOKIE = 'eleve';
/** In a frame too. */
const SCOPE = 'Path=/; HttpOnly; Secure; SameSite=None; Partitioned';

/** The site knows the student from now on. */
export function welcome(school: School, reply: FastifyReply, account: Account): void {
  const [, secret] = signInToken(school, account).split(' ');
  reply.header('set-cookie', `${COOKIE}=${secret}; ${SCOPE}`);
}

/** It does not any more. */
export function forget(reply: FastifyReply): void {
  reply.header('set-cookie', `${COOKIE}=; Max-Age=0; ${SCOPE}`);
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
