/*
 * Plays presses, clicks and keys to the guard on a fake clock that starts at 0. `page` gives the
 * helpers, which share one button and one guard; `opened` adds a first tap and the screen it
 * brings. The clock and the time stamps of events are set apart, so a press can be heard later
 * than it was made. The helpers tell whether the button heard the click.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TapGuard, tapsBelongTo } from './tap-guard';

interface Press {
  /** Milliseconds, of its click too. */
  at: number;
  /** By default all fall on one spot. */
  y?: number;
  by?: 'touch' | 'mouse';
  /** As the browser counts a mouse's clicks. */
  detail?: number;
}

/**
 * Moving the clock on by this much runs the guard's requestAnimationFrame, which notes when the
 * screen was drawn.
 */
const FRAME = 16;
/**
 * `timeStamp` can't be assigned, so the event gets a property of its own that hides it.
 */
const happened = (event: Event, at: number) =>
  Object.defineProperty(event, 'timeStamp', { value: at });

beforeEach(() => vi.useFakeTimers({ now: 0 }));
afterEach(() => {
  vi.useRealTimers();
  // The page is there for other files too: no finger stays on it.
  dispatchEvent(new PointerEvent('pointerup'));
});

function page() {
  const guard = TestBed.inject(TapGuard);
  const button = document.body.appendChild(document.createElement('button'));
  const heard = vi.fn();
  button.addEventListener('click', heard);
  // The guard listens on the window while the event is on its way down, so a click that it stops
  // never reaches the button.
  const counts = (act: () => void) => {
    heard.mockClear();
    act();
    return heard.mock.calls.length === 1;
  };
  // The clock only goes forward: a time that has passed leaves it where it is.
  const until = (time: number) => vi.advanceTimersByTime(Math.max(0, time - performance.now()));
  const down = ({ at, y = 500, by: pointerType = 'touch' }: Press) => {
    const where = { clientX: 180, clientY: y, bubbles: true };
    button.dispatchEvent(happened(new PointerEvent('pointerdown', { ...where, pointerType }), at));
  };
  const up = ({ detail = 1, y: clientY = 500 }: Partial<Press> = {}) =>
    counts(() => {
      const click = { detail, clientX: 180, clientY, bubbles: true, cancelable: true };
      button.dispatchEvent(new MouseEvent('click', click));
    });
  /** As browsers ask it, after the finger has left a touch screen. */
  const takesFocus = () => {
    const press = { detail: 1, clientX: 180, clientY: 500, bubbles: true, cancelable: true };
    // False when the guard has called preventDefault, which keeps a browser from moving the focus.
    return button.dispatchEvent(new MouseEvent('mousedown', press));
  };
  /** Whether it does anything. A press that the page was too busy to hear comes later than it was made. */
  const tap = (press: Press) => {
    until(press.at);
    down(press);
    return up(press);
  };
  /** As browsers do, a key that nobody stops clicks its button. */
  const key = (name: string, at: number, repeat = false) => {
    until(at);
    const event = new KeyboardEvent('keydown', {
      key: name,
      repeat,
      bubbles: true,
      cancelable: true,
    });
    return counts(() => {
      if (button.dispatchEvent(happened(event, at))) button.click();
    });
  };
  return { guard, until, down, up, takesFocus, tap, key };
}

interface Opening {
  by?: Press['by'];
  busy?: number;
}

/** The first tap, at 1000 ms, opens a screen that is drawn `busy` ms later. */
function opened({ by = 'touch', busy = 0 }: Opening = {}) {
  const it = page();
  expect(it.tap({ at: 1000, by })).toBe(true);
  it.until(1000 + busy);
  // From here until the next frame the screen counts as not drawn, and every press is too early.
  it.guard.renew();
  it.until(1000 + busy + FRAME);
  return it;
}

// The first tap is at 1000, so 1390 falls within the 400 ms of a double tap and 1420 does not. A
// spot reaches 30 px: 20 px off is still the same, 60 px is another button. With `busy` 250 the
// screen comes after 1250, too late for a press made at 1120. For a mouse `detail` decides, not
// the time.
test.each<[string, Opening, Press, boolean]>([
  ['the second half of a double tap', {}, { at: 1150 }, false],
  ['a slow one', {}, { at: 1390 }, false],
  ['one that is a little off', {}, { at: 1250, y: 520 }, false],
  ['a tap on the same button, once it was seen', {}, { at: 1420 }, true],
  ['a quick tap on another button', {}, { at: 1100, y: 560 }, true],
  ['made before it was drawn, anywhere', { busy: 250 }, { at: 1120, y: 100 }, false],
  ['a mouse’s double click', { by: 'mouse' }, { at: 1150, by: 'mouse', detail: 2 }, false],
  ['two quick clicks of a mouse', { by: 'mouse' }, { at: 1150, by: 'mouse', detail: 1 }, true],
])('what a tap does on a screen that has just come up: %s', (_, opening, press, counts) => {
  expect(opened(opening).tap(press)).toBe(counts);
});

test('a tap between two on one spot makes them two: an answer is ticked and sent as fast as fingers can', () => {
  const { tap } = opened();
  expect(tap({ at: 1100, y: 100 })).toBe(true);
  // A press is compared only with the one just before it, here 400 px away, so it is no second
  // half although 250 ms have passed since the first on this spot.
  expect(tap({ at: 1250 })).toBe(true);
});

test('the second half of a double tap leaves the focus where the new screen has put it', () => {
  const { until, down, takesFocus } = opened();
  until(1150);
  down({ at: 1150 });
  expect(takesFocus()).toBe(false);
  until(1600);
  down({ at: 1600 });
  expect(takesFocus()).toBe(true);
});

// At 250 ms the tap at 1250 is lost as a second half. An ignored tap begins no double tap, so the
// one at 1500 counts. At 420 ms none is lost.
test.each([250, 300, 350, 420])(
  'a thumb that taps every %i ms loses one tap a screen at most',
  (rhythm) => {
    const { guard, tap, until } = page();
    let lost = 0;
    for (let at = 1000, screens = 0; screens < 9; at += rhythm) {
      if (tap({ at })) {
        guard.renew();
        until(at + FRAME);
        screens++;
        lost = 0;
      } else lost++;
      expect(lost).toBeLessThan(2);
    }
  },
);

test('a tap that came too early for a slow screen costs no second one', () => {
  const { guard, tap, until } = page();
  until(1490);
  guard.renew();
  expect(tap({ at: 1495 })).toBe(false);
  // Only 250 ms after the tap before, but that one was ignored and so can't be a first half.
  expect(tap({ at: 1745 })).toBe(true);
});

test('a finger that comes down before a window, and goes up in it, does nothing', () => {
  const { guard, until, down, up } = page();
  until(1000);
  down({ at: 1000 });
  guard.renew();
  until(1050);
  expect(up()).toBe(false);
  // A screen reader presses without a finger.
  expect(up({ detail: 0 })).toBe(true);
});

test('what a window has uncovered takes taps at once, save the second half of a double tap', () => {
  const { guard, until, tap } = page();
  until(1000);
  guard.renew();
  until(1900);
  expect(tap({ at: 1900 })).toBe(true);
  until(1950);
  // Sets the time of drawing to 1950 without waiting for a frame. The press at 1951 belongs to the
  // one at 1900 and is too old; the one at 1952 lies elsewhere and stands for itself.
  guard.uncover();
  expect(tap({ at: 1951 })).toBe(false);
  expect(tap({ at: 1952, y: 100 })).toBe(true);
});

test('the second finger may come down before the first click has been heard', () => {
  const { guard, until, down, up } = page();
  // The page hears at 1100 what was pressed at 1000 and 1060. The second press keeps 1000 as its
  // beginning, so its click is too old for the new screen.
  until(1100);
  down({ at: 1000 });
  down({ at: 1060 });
  expect(up()).toBe(true);
  guard.renew();
  until(1200);
  expect(up()).toBe(false);
});

test('an Enter made before a window does nothing there, nor while it is held; the next one counts', () => {
  const { guard, until, key } = page();
  expect(key('Enter', 1000)).toBe(true);
  until(1200);
  guard.renew();
  expect(key('Enter', 1120)).toBe(false);
  // A repeat leaves the time of the key at 1120, before the window of 1200.
  expect(key('Enter', 1900, true)).toBe(false);
  expect(key('Enter', 1910)).toBe(true);
});

test('a screen that was answered takes no tap before the next one is drawn', () => {
  const screen = signal('question');
  @Component({ template: '' })
  class Screens {
    constructor() {
      tapsBelongTo(screen);
    }
  }
  const fixture = TestBed.createComponent(Screens);
  fixture.detectChanges();
  const { tap, down, up } = page();
  expect(tap({ at: 1000 })).toBe(true);
  // Nothing renders here: the guard's own `tick` during the click runs the effect, which renews
  // the guard before the press is judged.
  screen.set('price');
  down({ at: 1000, y: 100 });
  expect(up({ y: 100 })).toBe(false);
  expect(tap({ at: 1100, y: 100 })).toBe(true);
});
