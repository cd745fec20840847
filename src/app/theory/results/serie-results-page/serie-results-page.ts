/*
 * Loads one serie with its results from the ids in the address, then shows the score, the
 * corrections and the scores by theme. Loading sets the signals first; after that, corrections are
 * drawn and fetched in small batches in the background. A serie just finished is also counted,
 * which may bring a badge, and the following one is prepared; one looked at again skips both. The
 * buttons that lead to another serie share a single path that guards against double taps, opens an
 * offer if there is one, and handles failure.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NetworkService } from '../../../core/network/network-service';
import type { Result } from '../../../core/result';
import { PurchasesState } from '../../../core/student/purchases-state';
import { CurrentStudent } from '../../../core/student/current-student';
import type { Badge } from '../../../engagement/offered/badge';
import { GamificationService } from '../../../engagement/offered/gamification-service';
import { NewBadgeModal } from '../../../engagement/offered/new-badge-modal/new-badge-modal';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { salesBanner } from '../../../shell/sales-banner';
import { BlocHeaderComponent, QrnIcon, Screen } from '../../../ui';
import { CustomRadioComponent } from '../../../ui/radio/custom-radio-component';
import { ConfettisComponent } from '../../../ui/celebration/confettis-component';
import { EmojiText } from '../../../ui/text/emoji-text';
import { nameVisit } from '../../engine/offered/name-visit';
import type { Serie } from '../../engine/offered/serie';
import { themeOf } from '../../engine/offered/serie-themes';
import { theoryModes } from '../../engine/offered/theory-modes';
import { PreparingSerie } from '../../series/offered/preparing-serie/preparing-serie';
import { AfterSerie, isScoredType } from '../after-serie';
import type { Corrections } from '../corrections';
import { CountedSeries } from '../counted-series';
import { MissingPart } from '../missing-part/missing-part';
import { offerOnLeaving, type LeavingPitch } from '../offer-on-leaving';
import { QuestionReview } from '../question-review/question-review';
import { ResultsBar } from '../results-bar/results-bar';
import { ResultsFinder, type Results } from '../results-finder';
import { isPassed } from '../score';
import { ScoreCard } from '../score-card/score-card';
import { ThemeScores } from '../theme-scores/theme-scores';

/** As many corrections as a phone shows are drawn at a time, so that no tap waits for all of them. */
const DRAWN_AT_ONCE = 8;

/** How a serie went: just finished, or looked at again from its launch page. */
@Component({
  selector: 'serie-results-page',
  imports: [
    BlocHeaderComponent,
    ConfettisComponent,
    CustomRadioComponent,
    EmojiText,
    MissingPart,
    NewBadgeModal,
    PageFrame,
    PreparingSerie,
    QrnIcon,
    QuestionReview,
    ResultsBar,
    ScoreCard,
    ThemeScores,
  ],
  templateUrl: './serie-results-page.html',
  styleUrl: './serie-results-page.css',
})
export class SerieResultsPage extends BasePage {
  readonly #students = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #finder = inject(ResultsFinder);
  readonly #after = inject(AfterSerie);
  readonly #counted = inject(CountedSeries);
  readonly #badges = inject(GamificationService);
  readonly #network = inject(NetworkService);
  protected readonly desktop = inject(Screen).desktop;

  /**
   * Read once, so the type, the past flag and the ids stay fixed for the life of this component.
   */
  readonly #address = inject(ActivatedRoute).snapshot;
  readonly #asked = this.#address.paramMap.get('type');
  /**
   * An unknown type in the address becomes null: nothing is looked up then, and the ways back lead
   * to 'code'.
   */
  protected readonly type = isScoredType(this.#asked) ? this.#asked : null;
  protected readonly isThematic = this.type === 'thematiques';
  /** Looked at again. */
  protected readonly isPast = Boolean(this.#address.data['past']);
  readonly #back = this.type ? theoryModes[this.type].back : 'code';

  protected readonly serie = signal<Serie | null>(null);
  protected readonly results = signal<Results | null>(null);
  protected readonly hasExperts = computed(() => this.#purchases.summary().canZendesk());
  /**
   * False as well while there are no results, so nobody is told of a pass too early.
   */
  protected readonly isPassed = computed(() => {
    const results = this.results();
    return results !== null && isPassed(results.score);
  });

  protected readonly bones = Array.from({ length: 20 }, (_, i) => i);
  /**
   * Positions count from zero, so position 4 reads "Série 5". Without a serie, which includes the
   * time before loading ends, this is the apology.
   */
  protected readonly title = computed(() => {
    const serie = this.serie();
    if (!serie) return 'Oups\u00a0!';
    return this.isThematic ? themeOf(serie) : `Série ${Number(serie.position) + 1}`;
  });
  protected readonly header = computed(() => ({
    title: !this.serie() ? 'Retour' : this.isThematic ? 'Séries thématiques' : this.title(),
    isMobile: false,
    isBackBtn: true,
    url: this.#back,
    navigate: 'root',
    loading: !this.loaded(),
  }));

  protected readonly tab = signal<unknown>('corrections');
  /**
   * Compares with the value of the second option in tabs; the two strings must stay equal.
   */
  protected readonly showsThemes = computed(() => this.tab() === 'thematiques');
  protected readonly tabs = computed(() => ({
    options: [
      { value: 'corrections', text: 'Corrections' },
      { value: 'thematiques', text: 'Thématiques' },
    ],
    isSmall: !this.desktop(),
  }));
  /**
   * Grows by batches and may pass the number of answers, which the slice below tolerates.
   */
  readonly #drawn = signal(DRAWN_AT_ONCE);
  protected readonly answered = computed(
    () => this.results()?.corrections.answered.slice(0, this.#drawn()) ?? [],
  );

  protected readonly mediaFullscreen = signal(false);
  protected readonly badge = signal<Badge | null>(null);
  /** The next serie is on its way: a second tap waits for it too. */
  protected readonly busy = signal(false);
  /**
   * The conditions stand in the same order as in goOn, so the label tells what the tap does: a
   * thematic serie continues its theme even when it is looked at again.
   */
  protected readonly next = this.isThematic
    ? 'Continuer cette thématique'
    : this.isPast
      ? 'Recommencer la série'
      : 'Série suivante';

  /**
   * The signals are set before the background work starts, since drawing and showTab read them. A
   * missing result ends the method early, with the serie possibly known and the title still right.
   */
  protected async load(): Promise<void> {
    const { paramMap } = this.#address;
    const { serie, results } = this.type
      ? await this.whileHere(this.#finder.find(paramMap.get('serieId'), paramMap.get('sessionId')))
      : { serie: null, results: null };
    this.serie.set(serie);
    this.results.set(results);
    nameVisit(this.navigationService, serie);
    if (!results) return;
    // Nothing below is awaited, so the page counts as loaded while corrections, themes and badge
    // are still on their way.
    this.#drawOthers(results.corrections.answered.length);
    void this.#loadQuestions(results.corrections);
    // A serie looked at again must not be counted a second time.
    if (this.isPast) return;
    this.#after.lookAhead();
    void this.#celebrate(results);
  }

  protected showTab(tab: unknown): void {
    // Set first, because showsThemes is computed from it two lines further down.
    this.tab.set(tab);
    const corrections = this.results()?.corrections;
    // Opening the themes tab after a failure is the retry; while they load or once they are there,
    // no new round starts.
    if (this.showsThemes() && corrections?.themes() === 'failed') {
      void this.#loadQuestions(corrections);
    }
  }

  /** The button at the bottom. */
  protected async goOn(): Promise<void> {
    const { type } = this;
    const serie = this.serie();
    if (!type || !serie) return;
    // Comes before the test for a past serie and passes no offer, so continuing a theme never
    // opens one from here.
    if (this.isThematic) return this.#open(() => this.#after.sameTheme(serie));
    if (this.isPast) return this.retrySerie();
    // Worked out once, so that the serie is prepared with the same answer that decides whether the
    // offer opens.
    const offer = this.#offer();
    // An exam's time must not run under an offer.
    await this.#open(() => this.#after.next(type, serie, offer !== null), offer);
  }

  protected async retrySerie(): Promise<void> {
    const { type } = this;
    const serie = this.serie();
    if (type && serie) await this.#open(() => this.#after.again(type, serie), this.#offer());
  }

  protected async quitSerie(): Promise<void> {
    const offer = this.#offer();
    // Leaving needs no link to be found, so this goes around #open and its busy guard.
    if (offer) this.openModalPack(offer.modal, offer.properties);
    await this.openLink(this.#back, { forceRoot: true });
  }

  protected async askExperts(): Promise<void> {
    if (this.#students.mayAskExperts) return this.openLink('zendesk');
    this.openModalPack('marketingZendesk', salesBanner('marketingzendesk'));
  }

  /**
   * Calls itself until the count is covered: for 20 answers the limit goes 8, 16, 24 and then
   * stops. The pause between steps leaves room for taps.
   */
  #drawOthers(count: number): void {
    if (this.#drawn() >= count) return;
    this.after(30, () => {
      this.#drawn.update((drawn) => drawn + DRAWN_AT_ONCE);
      this.#drawOthers(count);
    });
  }

  /** While the student reads, so that nobody waits for a correction or for the themes. */
  async #loadQuestions({ all }: Corrections): Promise<void> {
    // Batches follow one another, so 20 questions are asked for as 8, 8 and 4 rather than all at
    // once.
    for (let first = 0; first < all.length; first += DRAWN_AT_ONCE) {
      const some = all.slice(first, first + DRAWN_AT_ONCE);
      await this.whileHere(Promise.all(some.map((one) => one.load())));
      // One failure in a batch ends the round, and later batches are not requested until showTab
      // starts again from the first question.
      if (some.some((one) => one.failed())) return;
    }
  }

  async #celebrate({ serie, session, score }: Results): Promise<void> {
    // Counting comes first because its answer decides whether a badge is asked for at all.
    const isNew = await this.whileHere(this.#counted.count(serie, session, score));
    if (isNew) this.badge.set(await this.whileHere(this.#badges.newCodeBadge()));
  }

  /**
   * Takes a function rather than a promise, so a tap that is turned away while busy starts no
   * request.
   */
  async #open(
    find: () => Promise<Result<string>>,
    offer: LeavingPitch | null = null,
  ): Promise<void> {
    if (this.busy()) return;
    this.busy.set(true);
    const link = await this.whileHere(find());
    if (link.ok) {
      // The offer opens only once there is somewhere to go; a failed search shows its own message
      // instead.
      if (offer) this.openModalPack(offer.modal, offer.properties);
      await this.openLink(link.value);
    }
    // Released before the failure is handled, so the student can try again at once.
    this.busy.set(false);
    if (link.ok) return;
    // Tested before the error code, so a lost connection is neither blamed on the account nor
    // shown as a general error.
    if (this.#network.isOffline()) return this.navigationService.saveLinkToReload();
    // For registered students only.
    if (link.error.errorCode === 'E202') return void this.openModalPack('marketingRegister');
    this.launchToaster({
      text: 'Une erreur est survenue\u00a0!',
      kind: 'failed',
      duration: 3000,
    });
  }

  #offer(): LeavingPitch | null {
    const results = this.results();
    if (!this.type || !results) return null;
    const isRegistered = this.#students.lifeCycle.isUserRegistered;
    // The page's own three values come after the spread and win over any of the same name in the
    // results.
    return offerOnLeaving({ ...results, type: this.type, isPast: this.isPast, isRegistered });
  }
}
