/*
 * Puts the messenger's script on the page and passes commands to the global function `zE` that it
 * brings. `load` has to succeed first: a command given earlier is dropped, not kept for later.
 */
import { scriptSites } from '../../../environments/trusted-sites';
import { part } from '../part';

/** The support's messenger over the page. It loads nothing without a key. */
export interface SupportChat {
  load(key: string): Promise<void>;
  setLocale(locale: string): void;
  setTags(tags: readonly string[]): void;
  login(token: string): void;
  logout(): void;
  open(): void;
  close(): void;
  onClose(closed: () => void): void;
}

type Command = (area: string, what: string, ...more: unknown[]) => void;

const SCRIPT = `${scriptSites.chat}/ekr/snippet.js`;
const ID = 'ze-snippet';

class PageSupportChat implements SupportChat {
  #loading: Promise<void> | null = null;

  load(key: string): Promise<void> {
    if (!key) return Promise.reject(new Error('The support chat has no key'));
    // All callers share one attempt, and after a success one script; a later call with another key
    // gets the same promise.
    return (this.#loading ??= new Promise<void>((resolve, reject) => {
      const script = document.createElement('script');
      script.id = ID;
      script.src = `${SCRIPT}?key=${encodeURIComponent(key)}`;
      script.addEventListener('load', () => resolve());
      script.addEventListener('error', () => {
        script.remove();
        // Forgetting the failed attempt, with its tag removed, lets the next `load` try again.
        this.#loading = null;
        reject(new Error('The support chat did not load'));
      });
      document.head.append(script);
    }));
  }

  setLocale = (locale: string) => this.#do('messenger:set', 'locale', locale);
  setTags = (tags: readonly string[]) => this.#do('messenger:set', 'conversationTags', tags);
  /**
   * The token isn't passed directly: the messenger calls `hand` with a function of its own, which
   * receives it. The second callback logs only when it is given an error.
   */
  login(token: string): void {
    const failed = (error: unknown) => error && console.error('Support chat', error);
    const hand = (take: (token: string) => void) => take(token);
    this.#do('messenger', 'loginUser', hand, failed);
  }
  logout = () => this.#do('messenger', 'logoutUser');
  open = () => this.#do('messenger', 'open');
  close = () => this.#do('messenger', 'close');
  onClose = (closed: () => void) => this.#do('messenger:on', 'close', closed);

  /**
   * Looks `zE` up at each call, as it appears only once the script has run.
   */
  #do(...command: Parameters<Command>): void {
    (globalThis as { zE?: Command }).zE?.(...command);
  }
}

export const SUPPORT_CHAT = part<SupportChat>('support chat', () => new PageSupportChat());
