/*
 * Tests the button on a fake clock that starts at 0, so the moment of each press is exact. `shown`
 * renders it and returns helpers that set inputs, move the clock, press and read the waiting
 * state.
 */
import { TestBed } from '@angular/core/testing';
import { ActButton } from './act-button';

/**
 * The fake clock runs animation frames at multiples of 16 ms, so the first wait ends at 16 + 800 =
 * 816.
 */
const FRAME = 16;

beforeEach(() => vi.useFakeTimers({ now: 0 }));
afterEach(() => vi.useRealTimers());

function shown() {
  const fixture = TestBed.createComponent(ActButton);
  const set = (name: string, value: unknown) => {
    fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
  };
  set('label', 'Annuler la leçon');
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  const sent = vi.fn();
  fixture.componentInstance.act.subscribe(sent);
  // Takes a point in time, not a duration: `until(2000)` at 1316 advances by 684.
  const until = (time: number) => {
    vi.advanceTimersByTime(time - performance.now());
    fixture.detectChanges();
  };
  /** How many acts a press has sent; on a busy page it is heard later than it was made. */
  const press = (made = performance.now()) => {
    sent.mockClear();
    const click = new MouseEvent('click', { bubbles: true, cancelable: true });
    // `timeStamp` is read-only on events, so an own property is laid over it.
    button.dispatchEvent(Object.defineProperty(click, 'timeStamp', { value: made }));
    fixture.detectChanges();
    return sent.mock.calls.length;
  };
  const waits = () => button.getAttribute('aria-disabled') === 'true';
  return { set, until, press, waits };
}

test('an act is sent once it could be read, and a double tap sends one', () => {
  const { until, press, waits } = shown();
  until(FRAME + 700);
  expect([waits(), press()]).toEqual([true, 0]);
  until(FRAME + 900);
  // The first press was made at 716 but is heard at 916, when the wait is over: it is judged by
  // when it was made.
  expect([waits(), press(FRAME + 700), press()]).toEqual([false, 0, 1]);
  expect(press()).toBe(0);
  until(FRAME + 1300);
  expect([waits(), press()]).toEqual([true, 0]);
  until(2000);
  expect([waits(), press()]).toEqual([false, 1]);
});

test('one that says something else is read again; one on its way sends nothing', () => {
  const { set, until, press, waits } = shown();
  until(1000);
  set('label', 'Annuler la leçon hors délai');
  expect([waits(), press()]).toEqual([true, 0]);
  until(1900);
  set('busy', true);
  expect(press()).toBe(0);
  // Being busy doesn't restart the wait, so the act can be sent at once.
  set('busy', false);
  expect(press()).toBe(1);
});
