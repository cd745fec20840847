import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { theoryTest } from '../../../../environments/exam-rules';
import { DateService } from '../../../core/util/date-service';
import { curveOf, heightOf, spotsOf, type Score } from './chart';

/** The curve through some scores. One of them tells its day: the newest, or the one pointed at. */
@Component({
  selector: 'score-plot',
  templateUrl: './score-plot.html',
  styleUrl: './score-plot.css',
  host: { '(pointerdown)': 'point($event)', '(pointermove)': 'hover($event)' },
})
export class ScorePlot {
  readonly scores = input.required<readonly Score[]>();
  /** The scores are nobody's: no scale, nothing to point at. */
  readonly sample = input(false);

  readonly #dates = inject(DateService);
  protected readonly passMark = theoryTest.passMark;
  protected readonly heightOf = heightOf;

  protected readonly points = computed(() =>
    spotsOf(this.scores()).map((spot, i) => {
      const { date, note } = this.scores()[i]!;
      return { ...spot, note, day: this.#dates.write(date, '5 mars') };
    }),
  );
  protected readonly curve = computed(() => curveOf(this.points()));
  protected readonly pointed = linkedSignal(() => this.points().length - 1);

  protected point({ target }: Event): void {
    const place = (target as Element).closest<HTMLElement>('[data-place]')?.dataset['place'];
    this.pointed.set(Number(place ?? -1));
  }

  protected hover(event: PointerEvent): void {
    if (event.pointerType === 'mouse') this.point(event);
  }
}
