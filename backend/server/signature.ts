/*
 * Makes and checks HMAC-SHA256 signatures over a time and a path; checking means signing the same
 * text again and comparing.
 */
import { createHmac, timingSafeEqual } from 'node:crypto';
import { SIGNING_KEY, SIGNING_WORD } from './secrets.ts';

export function sign(path: string, issuedAt: string): string {
  return createHmac('sha256', SIGNING_KEY)
    .update(`${issuedAt},${SIGNING_WORD},${path}`)
    .digest('hex');
}

/** `signed`: path and query without the parameters that are attached separately. */
export function isSigned(signed: string, issuedAt: unknown, signature: unknown): boolean {
  if (typeof issuedAt !== 'string' || !/^\d{1,15}$/.test(issuedAt)) return false;
  // Exactly 64 hex digits make 32 bytes, as long as the digest: `timingSafeEqual` throws on
  // unequal lengths.
  if (typeof signature !== 'string' || !/^[0-9a-f]{64}$/.test(signature)) return false;
  return timingSafeEqual(Buffer.from(signature, 'hex'), Buffer.from(sign(signed, issuedAt), 'hex'));
}
