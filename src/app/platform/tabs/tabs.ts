import { filter, fromEvent, merge, type Observable } from 'rxjs';
import { part } from '../part';

/** This tab beside the others of its browser, which share its store. A phone has only one. */
export interface Tabs {
  /** Another one has told of a change, or this one is looked at again. */
  readonly looks: Observable<unknown>;
  /** `isExpired`: the session has ended by itself. */
  tellOthers(isExpired?: boolean): void;
  /** Hides the page at once, and loads the first one, or the same, as soon as somebody looks. */
  startAnew(atSamePage: boolean): void;
  /** Loads the same page again, which stays on the screen until then. */
  reload(): void;
  /** Its student's session has expired, and it has started anew before they were told; true once. */
  takeExpiry(): boolean;
}

const SIGNAL = 'session';
const EXPIRED = 'expired';

class BrowserTabs implements Tabs {
  readonly looks = merge(
    fromEvent<StorageEvent>(window, 'storage').pipe(filter(({ key }) => key === SIGNAL)),
    fromEvent(document, 'visibilitychange').pipe(filter(() => !document.hidden)),
    // The browser's Back may bring a page as it was left.
    fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(filter(({ persisted }) => persisted)),
  );

  /** A channel would tell too, but keeps pages from coming back as they were in some browsers. */
  tellOthers(isExpired = false): void {
    try {
      localStorage.setItem(SIGNAL, `${Date.now()} ${isExpired ? EXPIRED : ''}`);
      if (isExpired) sessionStorage.setItem(SIGNAL, EXPIRED);
    } catch {
      // They look by themselves when somebody looks at them.
    }
  }

  startAnew(atSamePage: boolean): void {
    document.documentElement.style.display = 'none';
    const leave = () => {
      if (document.hidden) return;
      if (atSamePage) return location.reload();
      try {
        // Somebody may have signed in again meanwhile.
        const isExpired = localStorage.getItem(SIGNAL)?.endsWith(EXPIRED);
        if (isExpired) sessionStorage.setItem(SIGNAL, EXPIRED);
      } catch {
        // Then nobody is told why.
      }
      location.replace(document.baseURI);
    };
    leave();
    document.addEventListener('visibilitychange', leave);
  }

  reload(): void {
    location.reload();
  }

  takeExpiry(): boolean {
    try {
      const isExpired = sessionStorage.getItem(SIGNAL) === EXPIRED;
      sessionStorage.removeItem(SIGNAL);
      return isExpired;
    } catch {
      return false;
    }
  }
}

export const TABS = part<Tabs>('tabs', () => new BrowserTabs());
