/*
 * Plays a page in the window with a fake whose answers each test sets, and collects the events
 * that followVisit emits. A `loadstart` with a school address starts its polling, which fake
 * timers drive here. Each test subscribes to a fresh window, so neither events nor remembered
 * links pass from one to the next.
 */
import { Subject } from 'rxjs';
import { environment } from '../../../environments/environment';
import type {
  InAppWindow,
  LeftByPage,
  WindowEvent,
} from '../../platform/in-app-browser/in-app-browser';
import { followVisit, type SiteOpenerReturn } from './in-app-visit';

const nothing: LeftByPage = { url: null, done: null, close: null };
const school = `${environment.legacyBase}/dossier`;

/** A window whose page leaves what the test says. */
class FakeWindow implements InAppWindow {
  readonly events = new Subject<WindowEvent>();
  left = nothing;
  asked = 0;
  exchange() {
    this.asked++;
    return Promise.resolve(this.left);
  }
  /**
   * The exit comes at once, so `end` in followVisit brings the last event before it returns.
   */
  close() {
    this.events.next({ type: 'exit' });
  }
}

describe('followVisit', () => {
  let shown: FakeWindow;
  let told: SiteOpenerReturn[];
  // The async form lets the promises of `exchange` settle between ticks; otherwise `asking` would
  // stay true after the first.
  const later = () => vi.advanceTimersByTimeAsync(1000);

  beforeEach(() => {
    vi.useFakeTimers();
    shown = new FakeWindow();
    told = [];
    followVisit(shown).subscribe((event) => told.push(event));
  });
  afterEach(() => vi.useRealTimers());

  it('tells once that the page is done, and where to go on', async () => {
    shown.events.next({ type: 'loadstart', url: school });
    shown.left = { ...nothing, url: '/dashboard' };
    await later();
    // This answer names no address: the link of the earlier one must still be remembered.
    shown.left = { ...nothing, done: 'true' };
    await later();
    expect(told).toEqual([
      { type: 'done', close: true, link: 'dashboard' },
      { type: 'exit', close: true, link: null, done: true },
    ]);
  });

  it('closes when the page asks for it', async () => {
    shown.events.next({ type: 'loadstart', url: school });
    shown.left = { ...nothing, close: 'true+/dossier' };
    await later();
    expect(told.map(({ type }) => type)).toEqual(['close', 'exit']);
    expect(told[0]).toMatchObject({ path: '/dossier' });
  });

  it('neither asks nor obeys the pages of others', async () => {
    shown.left = { url: 'signOut', done: 'true', close: 'true+/' };
    const host = new URL(environment.cmsBase).host;
    // The first begins with a school host, but its origin is another.
    for (const url of [`https://${host}.autre.test/`, 'https://autre.test/', 'about:blank']) {
      shown.events.next({ type: 'loadstart', url });
      await later();
    }
    expect([shown.asked, told]).toEqual([0, []]);
  });

  it('takes no address for a page of ours', async () => {
    shown.events.next({ type: 'loadstart', url: school });
    // The colon fails the pattern of a page, so the end counts and the link stays null.
    shown.left = { ...nothing, url: 'https://autre.test/', done: 'true' };
    await later();
    expect(told[0]).toMatchObject({ type: 'done', link: null });
  });

  it('gives up on a page that cannot load, but not on one that was left', async () => {
    shown.events.next({ type: 'loaderror', code: -999 });
    expect(told).toEqual([]);
    shown.events.next({ type: 'loaderror', code: -1009 });
    expect(told.map(({ type }) => type)).toEqual(['error', 'exit']);
  });
});
