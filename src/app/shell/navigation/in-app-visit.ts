import { Observable } from 'rxjs';
import type { InAppWindow, LeftByPage } from '../../platform/in-app-browser/in-app-browser';
import { isSchoolSite, namedLink } from './link-address';

/** What becomes of a visit to a web page in the window over the application. */
export type SiteOpenerReturn =
  /** The page says that the student has finished there; `link` is where to go on. */
  | { type: 'done'; close: true; link: string | null }
  /** The page asks to be closed. */
  | { type: 'close'; path: string; link: string | null }
  | { type: 'error'; close: false; code: number }
  /** The window has gone. `done` tells that the page had said so before. */
  | { type: 'exit'; close: true; link: null; done: boolean };

const OFTEN = 100;
/** The window gave up a page for another one. */
const CANCELLED = -999;

/** Follows the window until it has gone. Only pages of the school's own sites are asked and obeyed. */
export function followVisit(shown: InAppWindow): Observable<SiteOpenerReturn> {
  return new Observable((told) => {
    let timer: ReturnType<typeof setInterval> | undefined;
    let asking = false;
    let over = false;
    let done = false;
    let link: string | null = null;

    const end = () => {
      clearInterval(timer);
      over = true;
      shown.close();
    };
    const hear = (left: LeftByPage) => {
      link = ownLink(left.url) ?? link;
      if (left.done === 'true') {
        done = true;
        told.next({ type: 'done', close: true, link });
        return end();
      }
      const [closed, path = ''] = left.close?.split('+') ?? [];
      if (closed !== 'true') return;
      told.next({ type: 'close', path, link });
      end();
    };
    const follow = (url: string) => {
      clearInterval(timer);
      if (over || !isSchoolSite(url)) return;
      const page = setInterval(() => {
        if (asking) return;
        asking = true;
        shown
          .exchange()
          // The page may have given way to another one meanwhile.
          .then((left) => left && !over && timer === page && hear(left))
          // Between two pages there is nobody to ask.
          .catch(() => undefined)
          .finally(() => (asking = false));
      }, OFTEN);
      timer = page;
    };

    const events = shown.events.subscribe((event) => {
      if (event.type === 'loadstart') return follow(event.url);
      if (event.type === 'loaderror') {
        if (event.code === CANCELLED || over) return;
        told.next({ type: 'error', close: false, code: event.code });
        return end();
      }
      clearInterval(timer);
      told.next({ type: 'exit', close: true, link: null, done });
      told.complete();
    });
    return () => {
      clearInterval(timer);
      events.unsubscribe();
    };
  });
}

/** A page of ours or a named link; an address of somebody else is neither. */
function ownLink(given: string | null): string | null {
  const link = given?.replace(/^\//, '') ?? '';
  return namedLink(link) || /^[\w-][\w\-/.=&%?+~]*$/.test(link) ? link : null;
}
