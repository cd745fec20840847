import { createHash, randomBytes } from 'node:crypto';
import { type Account, accountByEmail, accounts } from './accounts.ts';
import type { School } from './school.ts';
import { type Stored, table } from '../server/store.ts';

/** Kept under the hash of the token, so that the data file signs nobody in. */
interface Token extends Stored {
  account: string;
  created_at: string;
}

const signInTokens = table<Token>('sign_in_tokens');
const linkTokens = table<Token>('link_tokens');
const LIFETIME = 365 * 24 * 3600 * 1000;

const newSecret = (): string => randomBytes(24).toString('base64url');
const hashed = (secret: string): string => createHash('sha256').update(secret).digest('hex');

/** A new sign-in token, in the form of the `authorization` header. */
export function signInToken(school: School, account: Account): string {
  const token = `Bearer ${newSecret()}`;
  const created_at = school.now().toISOString();
  school.list(signInTokens).save({ id: hashed(token), account: account.id, created_at });
  return token;
}

export function accountOfToken(school: School, token: string | undefined): Account | null {
  const found = token && school.list(signInTokens).get(hashed(token));
  if (!found || school.now().getTime() > Date.parse(found.created_at) + LIFETIME) return null;
  return school.list(accounts).get(found.account) ?? null;
}

export function revokeToken(school: School, token: string): void {
  school.list(signInTokens).remove(hashed(token));
}

export function revokeAllTokens(school: School, account: Account): void {
  for (const list of [school.list(signInTokens), school.list(linkTokens)]) {
    for (const token of list.all()) if (token.account === account.id) list.remove(token.id);
  }
}

/** A token that signs in once. */
export function linkToken(school: School, account: Account): { token: string; created_at: string } {
  const token = newSecret();
  const created_at = school.now().toISOString();
  school.list(linkTokens).save({ id: hashed(token), account: account.id, created_at });
  return { token, created_at };
}

/** The account of such a token, which is used up by this. */
export function useLinkToken(school: School, token: string, created_at: string): Account | null {
  const tokens = school.list(linkTokens);
  const found = tokens.get(hashed(token));
  if (!found || found.created_at !== created_at) return null;
  tokens.remove(found.id);
  return school.list(accounts).get(found.account) ?? null;
}

/** An address of the application, from its first slash, that signs this account in once. */
export function signInLink(school: School, email: string): string {
  const account = accountByEmail(school, email);
  if (!account) throw new Error(`no account ${email}`);
  const { token, created_at } = linkToken(school, account);
  return `/?email=${account.email}&created_at=${created_at}&token=${token}`;
}
