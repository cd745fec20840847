/*
 * Turns whatever was thrown into an event and posts it as an envelope to the address of the
 * target. `described` and `frame` read the error and drop queries, then `clean` goes over the
 * finished text, so it also reaches the user and the page's address.
 */
import type { CrashTarget, CrashUser } from './crash-reports';

interface Frame {
  function: string;
  filename: string;
  lineno: number;
  colno: number;
}

/**
 * Only the latest error is remembered: A, A, B, A sends A, B, A.
 */
let last = '';

/** One report of one error, with its user. The same error in a row is sent once. */
export async function sendCrash(
  { address, environment, version, clean }: CrashTarget,
  error: unknown,
  user: CrashUser,
): Promise<void> {
  const exception = described(error);
  const same = JSON.stringify(exception);
  if (same === last) return;
  // Set before sending, so a repeat is skipped even while the first is under way or after it
  // failed.
  last = same;

  const { protocol, host, pathname, username } = new URL(address);
  const project = pathname.replace(/\//g, '');
  const key = new URLSearchParams({ sentry_key: username, sentry_version: '7' });
  // 16 random bytes become 32 hex digits; the padding keeps 10 as "0a".
  const id = crypto
    .getRandomValues(new Uint8Array(16))
    .reduce((text, byte) => text + hex(byte), '');
  const event = {
    event_id: id,
    timestamp: Date.now() / 1000,
    platform: 'javascript',
    level: 'error',
    environment,
    release: version,
    user,
    request: {
      url: location.origin + (clean ? location.pathname : ''),
      headers: { 'User-Agent': navigator.userAgent },
    },
    exception: { values: [exception] },
  };
  // One JSON text per line: envelope header, item header, event. Line breaks inside values are
  // escaped, so they can't split it.
  const lines = [{ event_id: id, sent_at: new Date().toISOString() }, { type: 'event' }, event];
  const body = lines.map((line) => JSON.stringify(line)).join('\n');
  await fetch(`${protocol}//${host}/api/${project}/envelope/?${key}`, {
    method: 'POST',
    body: clean ? clean(body) : body,
    // It gets through although the student leaves.
    keepalive: true,
  });
}

const hex = (byte: number) => byte.toString(16).padStart(2, '0');

/** Queries may name a person, or hold a sign-in link. */
const withoutQueries = (text: string) => text.replace(/\?[^\s'")]*/g, '');

/**
 * Anything may be thrown: a text stays as it is, other values become JSON, and `undefined`, which
 * has none, becomes its name.
 */
function described(error: unknown) {
  if (!(error instanceof Error)) {
    const value = typeof error === 'string' ? error : (JSON.stringify(error) ?? String(error));
    return { type: 'Error', value: withoutQueries(value) };
  }
  const frames = (error.stack ?? '')
    .split('\n')
    .map(frame)
    .filter((found) => found !== null);
  return {
    type: error.name,
    value: withoutQueries(error.message),
    // The oldest call first.
    ...(frames.length ? { stacktrace: { frames: frames.reverse() } } : {}),
  };
}

/** "at name (address:1:2)" or "name@address:1:2", as browsers write it. */
function frame(line: string): Frame | null {
  // The last two numbers are row and column, so a port stays in the address. The query goes only
  // afterwards: removed earlier, it would take ":3:14" along.
  const found = /^\s*(?:at )?(.*?)[ @]?\(?(\w+:\/\/[^\s()]+):(\d+):(\d+)\)?$/.exec(line);
  if (!found) return null;
  const [, name, file = '', row, column] = found;
  return {
    function: name || '?',
    filename: withoutQueries(file),
    lineno: Number(row),
    colno: Number(column),
  };
}
