import { isRecord } from '../util/json';

/** Names under which something private travels, whatever the record; papers open to whoever has their address. */
const PRIVATE_KEY =
  /pass(word|wd|e)?$|passw|token|authorization|secret|jwt|signature_link|^assets$|(recto|verso|convocation|filled)_?url$/i;
/** Sign-in links, addresses of papers, identity papers and pictures given as text. */
const PRIVATE_TEXT =
  /[?&](token|password|created_at|user_agent|[\w-]*signature)=|^data:|^Bearer |^eyJ[\w-]+\.|^[A-Za-z0-9+/=]{2000,}$/i;
/** A request for funding opens to whoever has its id, which stands in the address of its page. */
const PRIVATE_PATH = /\b(eligibilite-cpf|cpf_subscription)\/[^/?#\s"'\\]+/g;

const HIDDEN = '***';

/** Passwords and tokens that passed through the application in this run. */
const known = new Set<string>();

export function keepSecret(value: unknown): void {
  if (typeof value === 'string' && value.length > 3) known.add(value);
}

export function isPrivate(key: string, value: unknown): boolean {
  if (key && PRIVATE_KEY.test(key) && typeof value !== 'boolean') return true;
  return typeof value === 'string' && (known.has(value) || PRIVATE_TEXT.test(value));
}

/** A finished text without any secret met in this run, also one recorded before it was known as such. */
export function withoutSecrets(text: string): string {
  let clean = text.replace(PRIVATE_PATH, `$1/${HIDDEN}`);
  for (const secret of known) {
    clean = clean
      .replaceAll(JSON.stringify(secret).slice(1, -1), HIDDEN)
      .replaceAll(secret, HIDDEN);
  }
  return clean;
}

/** A plain value without any secret in its texts; a record of a class is left as it is. */
export function cleaned<T>(value: T): T {
  const clean = (inner: unknown): unknown => {
    if (typeof inner === 'string') return isPrivate('', inner) ? HIDDEN : withoutSecrets(inner);
    if (Array.isArray(inner)) return inner.map(clean);
    if (!isRecord(inner) || Object.getPrototypeOf(inner) !== Object.prototype) return inner;
    return Object.fromEntries(Object.entries(inner).map(([key, one]) => [key, clean(one)]));
  };
  return clean(value) as T;
}

/** JSON in which an object met again is left out, and nothing private is written. */
export function safeJson(value: unknown): string {
  const met = new WeakSet<object>();
  const text = JSON.stringify(value, (key, inner: unknown) => {
    if (isPrivate(key, inner)) return HIDDEN;
    if (typeof inner !== 'object' || inner === null) return inner;
    if (met.has(inner)) return undefined;
    met.add(inner);
    return inner instanceof Node || inner instanceof Window ? `[${inner.constructor.name}]` : inner;
  });
  return text ?? 'null';
}
