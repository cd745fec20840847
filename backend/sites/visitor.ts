import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Account } from '../accounts.ts';
import type { School } from '../school.ts';
import { accountOfToken, signInLink, signInToken } from '../tokens.ts';
import { siteOrigin } from './site.ts';

const COOKIE = 'eleve';

/** The site knows the student from now on, in a frame too. */
export function welcome(school: School, reply: FastifyReply, account: Account): void {
  const [, secret] = signInToken(school, account).split(' ');
  reply.header(
    'set-cookie',
    `${COOKIE}=${secret}; Path=/; HttpOnly; Secure; SameSite=None; Partitioned`,
  );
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
