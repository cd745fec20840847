/*
 * Checks the week strip through its rendered page: the month, day and slots it opens on, the move
 * to the next week, and what a click on a slot emits. The helper builds the component around the
 * given sessions and hands back functions that read the page.
 */
import { TestBed } from '@angular/core/testing';
import type { SessionsByDay } from '../exam-center';
import { CalendarCodeExamReservationComponent } from './calendar-code-exam-reservation-component';

function strip(sessions: SessionsByDay) {
  const fixture = TestBed.createComponent(CalendarCodeExamReservationComponent);
  fixture.componentRef.setInput('compOptions', { sessions });
  const find = (selector: string) => {
    // Rendering anew before each lookup makes the effect of an earlier click visible.
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(selector)!;
  };
  const shows = () => ['h1', '.selected-day', '.slots'].map((it) => find(it).textContent.trim());
  return { find, shows, component: fixture.componentInstance };
}

describe('the week strip', () => {
  afterEach(() => vi.useRealTimers());

  it('opens on tomorrow in Paris when there is no slot', () => {
    // In Paris it is already 00:30 on 31 January, so tomorrow is Thursday 1 February. Its week
    // starts on Monday 29 January, hence the two months.
    vi.setSystemTime('2024-01-30T23:30:00Z');
    expect(strip({}).shows()).toEqual([
      'Janvier - Février',
      'jeu 1',
      'Aucun créneau disponible ce jour',
    ]);
  });

  it('opens on the first key, a Sunday, and goes on to a Monday over the change of clock', () => {
    // The keys are out of order on purpose: the first one decides, not the earliest. Paris goes to
    // summer time on 31 March, so 06:05 UTC the next day reads 08:05.
    const { find, shows, component } = strip({
      '2024-03-31': [],
      '2024-03-01': [],
      '2024-04-01': [{ id: 's1', starts_at: '2024-04-01T06:05:00Z' }],
    });
    expect(shows()).toEqual(['Mars', 'dim 31', '']);
    find('[aria-label="Semaine suivante"]').click();
    expect(shows()).toEqual(['Avril', 'lun 1', '08:05']);

    const chosen = vi.fn();
    component.selectSession.subscribe(chosen);
    find('.slots button').click();
    expect(chosen).toHaveBeenCalledWith(
      expect.objectContaining({ id: 's1', formattedDate: 'Lundi 01 avril' }),
    );
  });
});
