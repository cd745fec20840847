import { isRecord, parsed } from '../../core/util/json';

/** What the page asked for while it was open; most of it is for when it closes. */
export interface Wishes {
  /** Only close: whoever opened the page goes on by itself. */
  justClose: boolean;
  /** Signs the student in, once. */
  signInLink: string;
  /** Also when somebody is signed in. */
  signInAgain: boolean;
  /** Go on at the path of the sign-in link. */
  ownPath: boolean;
  /** Start-up runs again, whole. */
  restart: boolean;
  finishRegistration: boolean;
  /** An address to open outside the application. */
  outside: string;
}

export const noWishes: Wishes = {
  justClose: false,
  signInLink: '',
  signInAgain: false,
  ownPath: false,
  restart: false,
  finishRegistration: false,
  outside: '',
};

/** The page to show in place of the next one that is opened. */
export interface StoredRedirect extends Record<string, unknown> {
  route: string;
  url: string;
}

export interface Heard {
  wishes?: Partial<Wishes>;
  closes?: boolean;
  backButton?: boolean;
  /** The page's present address. */
  source?: string;
  redirect?: StoredRedirect;
}

const backButton: Record<string, Heard | undefined> = {
  show: { backButton: true },
  hide: { backButton: false },
};

/** They do nothing without a value. */
const withValue: Record<string, ((value: string) => Heard | undefined) | undefined> = {
  closeModalIframe: () => ({ wishes: { justClose: true }, closes: true }),
  backBtn: (value) => backButton[value],
  userLogged: (signInLink) => ({ wishes: { signInLink } }),
  forceUserToLog: (signInLink) => ({ wishes: { signInLink, ownPath: true }, closes: true }),
  userPpuResolved: (signInLink) => ({ wishes: { signInLink, signInAgain: true } }),
  iframeSource: (source) => ({ source }),
  siteOpener: (outside) => ({ wishes: { outside, ownPath: true }, closes: true }),
};

const alone: Record<string, Heard | undefined> = {
  updateStudent: { wishes: { restart: true } },
  typeformRedirect: { wishes: { finishRegistration: true }, closes: true },
};

/** Reads a message, a record written as JSON; null for all that is none of ours. */
export function readMessage(data: unknown): Heard | null {
  const message = typeof data === 'string' ? parsed(data) : null;
  if (!isRecord(message)) return null;
  const { action, value, route, url } = message;
  if (action === 'redirect') {
    return isText(route) && isText(url) ? { redirect: { ...message, route, url } } : null;
  }
  if (!isText(action)) return null;
  if (Object.hasOwn(alone, action)) return alone[action] ?? null;
  if (!Object.hasOwn(withValue, action) || !isText(value)) return null;
  return withValue[action]?.(value) ?? null;
}

const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';
