/*
 * Runs the calendar against a faked clock and reads the result from the page it renders. `open`
 * fixes the date, passes the streak days in and hands back helpers that read texts and press
 * buttons by their label. The second test also follows what `changeMonth` emits.
 */
import { TestBed } from '@angular/core/testing';
import { DailyStreakCalendarComponent } from './daily-streak-calendar-component';

async function open(now: string, dailyStreakDates: string[] = []) {
  // Faking `Date` alone leaves the real timers running, so `whenStable` can still settle.
  vi.useFakeTimers({ now: new Date(now), toFake: ['Date'] });
  const fixture = TestBed.createComponent(DailyStreakCalendarComponent);
  fixture.componentRef.setInput('compOptions', { dailyStreakDates });
  const changed = vi.fn();
  fixture.componentInstance.changeMonth.subscribe(changed);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const text = (selector: string) =>
    [...page.querySelectorAll(selector)].map((it) => it.textContent!.trim().split(/\s/)[0]).join();
  const press = async (name: string) => {
    const button = page.querySelector<HTMLElement>(`[aria-label="${name}"]`);
    button?.click();
    await fixture.whenStable();
    return button !== null;
  };
  return { page, text, press, changed, fixture };
}
afterEach(() => vi.useRealTimers());

test('it opens on the month that it is in Paris, with today and the streak', async () => {
  // 23:30 UTC on 28 February is 00:30 on 1 March in Paris, so March has to open. '2026-3-05' lacks
  // the zero of its month and matches no day, which leaves 1 as the sole streak day.
  const { page, text } = await open('2026-02-28T23:30:00Z', ['2026-03-01', '2026-3-05']);
  expect(page.querySelector('caption')?.textContent).toContain('\u00a0Mars\u00a0');
  expect(text('.streak')).toBe('1');
  expect(text('[aria-current]')).toBe('1');
  const rows = [...page.querySelectorAll('tbody tr')];
  // 1 March 2026 is a Sunday: it stands alone in the first row, and the other 30 days need five
  // more.
  expect(rows).toHaveLength(6);
  expect(rows[0]!.querySelectorAll('.day')).toHaveLength(1);
});

test('it goes back over the turn of the year, and forward no further than now', async () => {
  const { text, press, changed, fixture } = await open('2026-01-15T12:00:00Z');
  expect(await press('Mois suivant')).toBe(false);
  fixture.componentRef.setInput('compOptions', { dailyStreakDates: ['2025-12-24', '2026-01-02'] });
  await fixture.whenStable();
  await press('Mois précédent');
  expect([text('caption'), text('.streak'), text('[aria-current]')]).toEqual([
    'Décembre',
    '24',
    '',
  ]);
  await press('Mois suivant');
  expect([text('caption'), text('.streak')]).toEqual(['Janvier', '2']);
  expect(await press('Mois suivant')).toBe(false);
  expect(changed.mock.calls.flat()).toEqual(['previous', 'next']);
});
