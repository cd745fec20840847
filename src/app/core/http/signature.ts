import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { environment } from '../../../environments/environment';

/** Path and query as they are sent, signed with the key that the servers know. */
export function signatureHeaders(url: URL, now = Date.now()): Record<string, string> {
  const issuedAt = String(now);
  const text = [issuedAt, environment.qrnSecretWord, url.pathname + url.search].join(',');
  const signature = hmac(sha256, utf8ToBytes(environment.qrnSecretApi), utf8ToBytes(text));
  return { QRN_AUTH_TOKEN: bytesToHex(signature), QRN_AUTH_ISSUED_AT: issuedAt };
}
