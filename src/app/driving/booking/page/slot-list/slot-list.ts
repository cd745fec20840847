import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  viewChildren,
} from '@angular/core';
import { CreditStocksService } from '../../../../core/student/credit-stocks-service';
import { QrnIcon } from '../../../../ui';
import { QrnButton } from '../../../../ui/button/qrn-button';
import { ExpandResultsComponent } from '../../../../ui/cards/expand-results-component';
import { DateAsPipe } from '../../../../ui/pipes/french-dates';
import { BookingLayer } from '../booking-layer/booking-layer';
import { SlotChoice, type Slots } from '../slot-choice';
import { type FreeSlot, offersOnly } from '../slot-rules';
import { LengthToggle } from './length-toggle';

/** The lesson's length and its hour; what stands in the way of paying for it. */
@Component({
  selector: 'slot-list',
  imports: [BookingLayer, DateAsPipe, ExpandResultsComponent, LengthToggle, QrnButton, QrnIcon],
  templateUrl: './slot-list.html',
  styleUrl: '../steps.css',
  host: { id: 'customModalLeconAvailabilities' },
})
export class SlotList {
  readonly list = input.required<Slots>();
  readonly beneath = input(false);
  readonly chosen = output<FreeSlot>();
  /** With the link to the hours that are missing. */
  readonly shopAsked = output<string>();

  private readonly groups = viewChildren<unknown, ElementRef<HTMLElement>>('group', {
    read: ElementRef,
  });
  /** The last day on show when more were asked for. */
  #askedAfter: string | undefined;

  protected readonly slots = inject(SlotChoice);
  protected readonly stocks = inject(CreditStocksService);
  protected readonly days = computed(() =>
    (this.list().days ?? [])
      .map((day, place) => ({
        ...day,
        isFirst: place === 0,
        slots: day.slots.filter(({ hours }) => hours === this.slots.hours()),
      }))
      .filter(({ slots }) => slots.length),
  );
  protected readonly advice = computed(() => {
    const { advised, source } = this.list();
    if (!advised || !source.teacher) return '';
    const who = source.teacher.gender === 'f' ? 'cette monitrice' : 'ce moniteur';
    return `Pour ta 1ère leçon avec ${who}, nous te conseillons une séance d’une seule heure (1h). Cela permet de bien évaluer ton niveau et de personnaliser tes futures leçons`;
  });
  /** Said where all lessons have the length that is not chosen. */
  protected readonly onlyOther = computed(() => {
    const { days, source } = this.list();
    const other = this.slots.hours() === 1 ? 2 : 1;
    if (!days || !offersOnly(days, other)) return '';
    const who = source.teacher?.first_name ?? 'Ce point de rendez-vous';
    return `${who} n'a que des leçons de ${other}h disponibles en ce moment. Profites-en pour progresser à ton rythme !`;
  });

  constructor() {
    // The keyboard goes on at the first new day, which stands where the button was.
    afterRenderEffect(() => {
      const last = this.#askedAfter;
      const first = this.groups()[this.days().findIndex(({ rawDate }) => last && rawDate > last)];
      if (!first) return;
      this.#askedAfter = undefined;
      first.nativeElement.querySelector('button')?.focus({ preventScroll: true });
    });
  }

  protected showMore(): void {
    this.#askedAfter = this.list().days?.at(-1)?.rawDate;
    void this.slots.showMore();
  }
}
