/*
 * Checks the month grid on its own, then the marks that the rendered calendar puts on days. The
 * second test keeps one fixture throughout, so its steps build on each other: a day selected
 * earlier stays selected when later options bring no date.
 */
import { TestBed } from '@angular/core/testing';
import { CalendarComponent, type CalendarOptions } from './calendar-component';
import { monthGrid } from './month-grid';

test('a month fills whole weeks from Monday on', () => {
  // Year, month from 1, leading blanks, cells. March 2024 starts on a Friday: 4 blanks and 31 days
  // make 35 cells.
  const cases: [number, number, number, number][] = [
    [2024, 3, 4, 35],
    [2021, 2, 0, 28],
    [2023, 10, 6, 42],
  ];
  for (const [year, month, blanks, cells] of cases) {
    const grid = monthGrid(new Date(year, month - 1, 20));
    expect([grid.findIndex((day) => day), grid.length], `${month}/${year}`).toEqual([
      blanks,
      cells,
    ]);
  }
});

test('marks today, the selected day and others', async () => {
  // Must come before the component is created, which reads today's date once. Only `Date` is
  // faked, so real timers still run.
  vi.useFakeTimers({ now: new Date(2024, 2, 15, 12), toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const fixture = TestBed.createComponent(CalendarComponent);
  const host = fixture.nativeElement as HTMLElement;
  const marks = async (options: Partial<CalendarOptions>) => {
    fixture.componentRef.setInput('compOptions', { size: 300, ...options });
    await fixture.whenStable();
    const marked = [...host.querySelectorAll('.day')].filter((day) =>
      day.querySelector('[class]:not([class=""])'),
    );
    return marked.map(
      (day) => `${day.textContent?.trim()} ${day.getAttribute('aria-description')}`,
    );
  };
  expect(await marks({})).toEqual(["15 Aujourd'hui"]);
  expect(await marks({ date: '03-15-2024' })).toEqual(['15 Date sélectionnée']);
  // An editable calendar does not mark today, and of type 'date' it has no tooltips: the missing
  // attribute reads as "null".
  expect(await marks({ date: '03-14-2024', editable: true })).toEqual(['14 null']);
  fixture.componentInstance.marks.set([
    { date: new Date(2024, 2, 14, 9), look: 'pastConfirmedLesson', text: 'Matin' },
    { date: new Date(2024, 2, 14, 15), look: 'pastWaitingLesson', text: 'Après-midi' },
  ]);
  // The 14th is still selected, but its marks replace that look and the last one gives the
  // tooltip.
  expect(await marks({ editable: false })).toEqual(['14 Après-midi', "15 Aujourd'hui"]);
  expect(host.querySelector('.pastConfirmedLesson.pastWaitingLesson')).not.toBeNull();
});
