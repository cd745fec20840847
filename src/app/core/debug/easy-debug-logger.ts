import { isRecord } from '../util/json';
import { safeJson } from './secrets';

export type DebugLogEntry = { timestamp: string } & (
  | { route: string; method: string; args: string }
  | { event: string; path: string }
  | { type: string; message: string; args?: string }
);

const LONGEST = 2_000_000;

/** What the application did, for a support report. It records only while the student agreed to it. */
export class EasyDebugLogger {
  static #instance: EasyDebugLogger | null = null;
  static getInstance(): EasyDebugLogger {
    return (this.#instance ??= new EasyDebugLogger());
  }

  logs: DebugLogEntry[] = [];
  isEasyDebugActive = false;
  /** The student who is here: work for one who has left may go on, and says nothing of them. */
  about: string | null = null;

  logMethod(method: string, args: unknown[], onlyMethod: boolean): void {
    if (!this.isEasyDebugActive) return;
    const route = location.pathname.replace(/^\//, '');
    const isSecret = onlyMethod || args.some((arg) => this.#isOfAnother(arg));
    this.#add({ route, method, args: isSecret ? 'Only method logged' : written(args) });
  }

  /** `path`: the nodes of the event from its target up to the window. */
  logListener(event: string, path: EventTarget[]): void {
    if (this.isEasyDebugActive) this.#add({ event, path: path.map(nodeName).join(' | ') });
  }

  logError(type: string, value: unknown): void {
    if (this.isEasyDebugActive) this.#add({ type, message: String(value) });
  }

  /** For what should never happen: a word of our own in the report. No code needs one so far. */
  logManual(message: string, args?: unknown): void {
    if (!this.isEasyDebugActive) return;
    const given = args === undefined ? '*** NO ARGS ***' : written(args);
    this.#add({ type: '*** MANUAL ***', message, args: given });
  }

  #isOfAnother(arg: unknown): boolean {
    const remoteId = isRecord(arg) && arg['remoteId'];
    return Boolean(this.about && remoteId) && remoteId !== this.about;
  }

  #add(entry: Omit<DebugLogEntry, 'timestamp'>): void {
    this.logs.push({ timestamp: parisTime(), ...entry } as DebugLogEntry);
  }
}

/** Made when first needed: it is slow to make, and the first page waits for this file. */
let clock: Intl.DateTimeFormat | null = null;
const FORMAT: Intl.DateTimeFormatOptions = {
  timeZone: 'Europe/Paris',
  year: 'numeric',
  month: '2-digit',
  day: '2-digit',
  hour: '2-digit',
  minute: '2-digit',
  second: '2-digit',
  fractionalSecondDigits: 3,
  hour12: true,
};

/** DD/MM/YYYY hh:mm:ss:SSS, the hour from 01 to 12. */
function parisTime(): string {
  clock ??= new Intl.DateTimeFormat('en-GB', FORMAT);
  const parts = clock.formatToParts(new Date());
  const [day, month, year, hour, minute, second, thousandth] = parts
    .filter(({ type }) => type !== 'literal' && type !== 'dayPeriod')
    .map(({ value }) => value.padStart(2, '0'));
  return `${day}/${month}/${year} ${hour}:${minute}:${second}:${thousandth}`;
}

function written(args: unknown): string {
  try {
    const text = safeJson(args);
    return text.length > LONGEST ? 'Arguments too long (>2Mb)' : text;
  } catch {
    return 'Arguments cannot be written';
  }
}

function nodeName(target: EventTarget): string {
  if (target === window) return '#window';
  const { tagName, className } = target as Element;
  const classes = typeof className === 'string' ? className : '';
  return tagName && classes ? `${tagName} -> ${classes}` : (target as Node).nodeName.toLowerCase();
}
