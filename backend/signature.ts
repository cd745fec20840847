import { createHmac, timingSafeEqual } from 'node:crypto';
import { SIGNING_KEY, SIGNING_WORD } from './secrets.ts';

export function sign(path: string, issuedAt: string): string {
  return createHmac('sha256', SIGNING_KEY)
    .update(`${issuedAt},${SIGNING_WORD},${path}`)
    .digest('hex');
}

/**
 * Parameters that the client attaches to a request by themselves follow those written into its
 * address and are not signed: any number of the last ones may be missing from the signed text.
 */
export function isSigned(url: string, issuedAt: unknown, signature: unknown): boolean {
  if (typeof issuedAt !== 'string' || !/^\d{1,15}$/.test(issuedAt)) return false;
  if (typeof signature !== 'string' || !/^[0-9a-f]{64}$/.test(signature)) return false;
  const given = Buffer.from(signature, 'hex');
  let signed = url;
  for (let left = 20; left > 0; left--) {
    if (timingSafeEqual(given, Buffer.from(sign(signed, issuedAt), 'hex'))) return true;
    const end = Math.max(signed.lastIndexOf('&'), signed.indexOf('?'));
    if (end < 0) return false;
    signed = signed.slice(0, end);
  }
  return false;
}
