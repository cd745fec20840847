/*
 * Drives the panel through its options and DOM events and records each `hasClosed` report, where
 * false means that it has just opened and true that it has closed. Timers are faked, so the second
 * before the first `toggle` passes at once.
 */
import { TestBed } from '@angular/core/testing';
import { ExpandResultsComponent, type ExpandResultsOptions } from './expand-results-component';

function panel(options: Partial<ExpandResultsOptions>) {
  const fixture = TestBed.createComponent(ExpandResultsComponent);
  const host = fixture.nativeElement as HTMLElement;
  // The component listens for presses on `document`, and events bubble up to there only from an
  // attached element.
  document.body.append(host);
  const closed: boolean[] = [];
  fixture.componentInstance.hasClosed.subscribe(({ state }) => closed.push(state));
  const give = (next: Partial<ExpandResultsOptions>) => {
    fixture.componentRef.setInput('compOptions', next);
    fixture.detectChanges();
  };
  give(options);
  const press = (where: HTMLElement) => {
    // The component decides at `pointerdown` whether to close and acts on that at `click`, so both
    // are needed, in this order.
    for (const type of ['pointerdown', 'pointerup', 'click'])
      where.dispatchEvent(new MouseEvent(type, { bubbles: true }));
  };
  const header = () => host.querySelector<HTMLElement>('.header') ?? host;
  return { host, closed, give, press, header };
}

beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));
afterEach(() => void vi.useRealTimers());

test('a press outside closes it, one inside does not', () => {
  const { host, closed, press, header } = panel({ ixElt: 3 });
  press(header());
  press(host.querySelector<HTMLElement>('.content') ?? host);
  expect(closed).toEqual([false]);
  press(document.body);
  expect(closed).toEqual([false, true]);
  press(document.body);
  expect(closed).toEqual([false, true]);
});

test('opens by itself a second later, then follows later requests and stays', () => {
  const { closed, give, press } = panel({ toggle: true });
  expect(closed).toEqual([]);
  vi.advanceTimersByTime(1000);
  expect(closed).toEqual([false]);
  give({ toggle: false });
  expect(closed).toEqual([false, true]);
  give({ toggle: true });
  // The first press after creation counts as inside wherever it lands, so it takes the second to
  // show that the panel stays open.
  press(document.body);
  press(document.body);
  expect(closed).toEqual([false, true, false]);
});

// 7 of 40 is 17.5 percent, rounded up to 18; a counter of 0 shows no numbers and leaves the bar
// empty.
test.each([
  [{ counter: 7, countermax: 40, progressbar: true }, '7/40', '18%'],
  [{ counter: 20, countermax: 40, progressbar: true }, '20/40', '50%'],
  [{ counter: 0, countermax: 40, progressbar: true }, undefined, '0%'],
])('%j shows %s and fills %s', (options, counter, filled) => {
  const { host } = panel(options);
  expect(host.querySelector('.counter')?.textContent?.trim()).toBe(counter);
  expect(host.querySelector<HTMLElement>('.progress-bar')?.style.getPropertyValue('--p')).toBe(
    filled,
  );
});
