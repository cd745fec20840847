/*
 * Turns what is recorded of a student's training into a short list of figures, or into a word
 * saying why there is none. The theory draws on a shared record and the streaks, driving on a
 * record the component provides for itself. Loading and showing are kept apart: `#follow`
 * subscribes to `due$`, which calls `load`, and `load` hands nothing back; the view is derived by
 * signals from whatever the records then hold. `launchSerie` stands beside this path and leads
 * into a training session.
 */
import {
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
  type OnChanges,
  type OnInit,
} from '@angular/core';
import type { Subscription } from 'rxjs';
import { Notices } from '../../../core/ports/notices';
import { CurrentStudent } from '../../../core/student/current-student';
import { DateService } from '../../../core/util/date-service';
import { GamificationService } from '../../../engagement/offered/gamification-service';
import { NavigationService } from '../../../shell/navigation/navigation-service';
import { keptOptions, QrnPicture } from '../../../ui';
import { QrnButton } from '../../../ui/button/qrn-button';
import { BlocErrorComponent } from '../../../ui/error/bloc-error-component';
import { CustomRadioComponent } from '../../../ui/radio/custom-radio-component';
import { addRangedSession, type Range } from '../../../theory/engine/offered/scoring';
import { SessionsService } from '../../../theory/engine/offered/sessions-service';
import { TrainingRecord } from '../training-record';
import { DrivingRecord } from './driving-record';
import { drivingTiles, encouragements, theoryFigures, type Figure } from './figures';

export interface StatsTextOptions {
  /** On the dashboard: no card, no title, two figures a row. */
  calledFrom: 'stats' | 'dashboard';
  /** The figures of driving in place of those of the theory. */
  conduite: boolean;
  isIpad: boolean;
}

/** Six figures of the student's training. It loads them by itself. */
@Component({
  selector: 'stats-text-comp',
  imports: [BlocErrorComponent, CustomRadioComponent, QrnButton, QrnPicture],
  templateUrl: './stats-text-component.html',
  styleUrls: ['../stats-block.css', './stats-text-component.css'],
  providers: [DrivingRecord],
  host: {
    '[class.card]': 'isOnPage()',
    '[class.tight]': 'options().isIpad',
    '[class.driving]': 'options().conduite',
  },
})
export class StatsTextComponent implements OnChanges, OnInit {
  readonly compOptions = input<Partial<StatsTextOptions> | null>();
  /** The student has asked again for figures that did not come. */
  readonly retried = output();

  readonly #current = inject(CurrentStudent);
  readonly #record = inject(TrainingRecord);
  readonly #driving = inject(DrivingRecord);
  readonly #gamification = inject(GamificationService);
  readonly #sessions = inject(SessionsService);
  readonly #dates = inject(DateService);
  readonly #notices = inject(Notices);
  readonly #leaving = inject(DestroyRef);
  protected readonly navigation = inject(NavigationService);

  protected readonly options = keptOptions<StatsTextOptions>(this.compOptions, {
    calledFrom: 'stats',
    conduite: false,
    isIpad: false,
  });
  protected readonly isOnPage = computed(() => this.options().calledFrom === 'stats');
  protected readonly drivingTiles = drivingTiles;
  protected readonly ranges = {
    options: [
      { value: 'Semaine', text: 'Semaine' },
      { value: 'Mois', text: 'Mois' },
      { value: 'Tout', text: 'Total' },
    ],
    isSmall: true,
  };
  /**
   * Read inside the computed values, so another range redraws the figures and the encouragement
   * from the lists already held, without a new load.
   */
  protected readonly range = signal<Range>('Semaine');
  protected readonly encouragement = computed(() => encouragements[this.range()]);
  protected readonly launching = signal(false);
  readonly #begun = signal(false);
  #following?: { conduite: boolean; loads: Subscription };

  /**
   * A string is a state and an array is an answer, which `state` and `figures` take apart. An
   * empty array still counts as 'known': there is nothing to show, which is not a failure.
   */
  readonly #shown = computed(() => {
    if (!this.#begun()) return 'loading';
    if (this.#current.isGuest()) return 'guest';
    return this.options().conduite ? this.#driving.figures() : this.#theoryFigures();
  });
  protected readonly state = computed(() => {
    const shown = this.#shown();
    return typeof shown === 'string' ? shown : 'known';
  });
  protected readonly figures = computed(() => {
    const shown = this.#shown();
    return typeof shown === 'string' ? [] : shown;
  });

  constructor() {
    this.#leaving.onDestroy(() => this.#following?.loads.unsubscribe());
  }

  /**
   * Angular calls this before `ngOnInit`, but not at all when no input is bound; both go through
   * `#follow`, which ignores the second call.
   */
  ngOnChanges(): void {
    this.#follow();
  }
  ngOnInit(): void {
    this.#follow();
  }

  protected load(): void {
    // Set ahead of the guest test, since a guest loads nothing and would otherwise stay on
    // 'loading'.
    this.#begun.set(true);
    if (this.#current.isGuest()) return;
    if (this.options().conduite) return void this.#driving.load();
    void this.#record.load();
    void this.#gamification.fetchDailyStreaks();
  }

  protected getCustomRadioSelection(value: unknown): void {
    this.range.set(value as Range);
  }

  protected async launchSerie(): Promise<void> {
    if (this.launching()) return;
    this.launching.set(true);
    const { student } = this.#current;
    const session = await this.#sessions.resumeOrCreateSession(student, { mode: 'Training' });
    this.launching.set(false);
    // The answer may come after the component has gone; it must then neither show a toast nor pull
    // the student away from where they are.
    if (this.#leaving.destroyed) return;
    if (!session.ok) {
      this.#notices.toast({ text: 'Impossible de lancer la série. Réessaie.', kind: 'failed' });
      return;
    }
    const { serieId, answersCount, id } = session.value;
    await this.navigation.open(`series/entrainements/${serieId}/buffer/${answersCount}/${id}`);
  }

  /** Loads at each end of start-up, and when it is given the other form. */
  #follow(): void {
    const { conduite } = this.options();
    // On the first call this compares undefined with false or true, so a subscription is made for
    // the theory form too.
    if (this.#following?.conduite === conduite) return;
    this.#following?.loads.unsubscribe();
    // `due$` may emit while it is being subscribed to, before the field is assigned. `load` can
    // bear that because it reads the form from the options.
    this.#following = { conduite, loads: this.#record.due$.subscribe(() => this.load()) };
  }

  /**
   * Null for the whole record means not read yet, while null for either list means failed:
   * sessions without series are not enough.
   */
  #theoryFigures(): Figure[] | 'loading' | 'failed' {
    const training = this.#record.training();
    if (!training) return 'loading';
    if (!training.series || !training.sessions) return 'failed';
    const sessions = addRangedSession(training.sessions, this.range(), this.#dates.now());
    if (!sessions.length) return [];
    const { known, error } = this.#gamification.streakRecord;
    const streak = known() ? this.#gamification.streakDays(this.range()) : undefined;
    // An error wins over a known streak and passes null; undefined stands for a streak not known
    // yet.
    return theoryFigures(sessions, training.series, error() ? null : streak);
  }
}
