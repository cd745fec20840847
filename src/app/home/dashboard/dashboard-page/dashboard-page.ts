import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, Injector, resource, signal, viewChild } from '@angular/core';
import { ArrivalHost } from '../../arrival/arrival-host';
import { ArrivalPrompts } from '../../arrival/arrival-prompts';
import { AccountBanners } from '../../banners/account-banners';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { UserErrorHandlerService } from '../../../core/errors/user-error-handler-service';
import { StorageService } from '../../../core/store/storage-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { PurchasesState } from '../../../core/student/purchases-state';
import { askForRating } from '../../../engagement/offered/ask-for-rating';
import { ExamenCodeService } from '../../../exams/offered/examen-code-service';
import { ExamProgress } from '../../../exams/offered/exam-progress';
import { ExamQueueModal } from '../../../exams/offered/exam-queue/exam-queue-modal';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { VideoOverlay } from '../../../shell/video/video-overlay';
import type { Session } from '../../../theory/engine/offered/session';
import { SessionsService } from '../../../theory/engine/offered/sessions-service';
import { SessionsSync } from '../../../theory/engine/offered/sessions-sync';
import { QrnIcon, Screen } from '../../../ui';
import { drawsOf, drawVariants, type BigCardChoice } from '../big-card-choice';
import type { CachedBigCard } from '../big-card-text';
import { BigCards } from '../big-cards/big-cards';
import { CardActions } from '../card-actions';
import { DashboardBuilder } from '../dashboard-builder';
import { getSmallCards, isDrivingMode, type DashboardCard } from '../small-card-choice';
import { SmallCards } from '../small-cards/small-cards';

/** After this wait the cards of the last visit stand in for those to come. */
const SLOW = 600;

/** The home of a student in training: where they stand, and what to do next. */
@TraceMethods('DashboardPage')
@Component({
  selector: 'dashboard-page',
  imports: [
    AccountBanners,
    ArrivalHost,
    BigCards,
    ExamQueueModal,
    NgComponentOutlet,
    PageFrame,
    QrnIcon,
    SmallCards,
  ],
  templateUrl: './dashboard-page.html',
  styleUrl: './dashboard-page.css',
  providers: [ArrivalPrompts, VideoOverlay],
})
export class DashboardPage extends BasePage {
  readonly #current = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #sessions = inject(SessionsService);
  readonly #sync = inject(SessionsSync);
  readonly #tests = inject(ExamenCodeService);
  readonly #builder = inject(DashboardBuilder);
  readonly #actions = inject(CardActions);
  readonly #storage = inject(StorageService);
  readonly #errors = inject(UserErrorHandlerService);
  readonly #injector = inject(Injector);
  protected readonly exam = inject(ExamProgress);
  protected readonly prompts = inject(ArrivalPrompts);
  protected readonly screen = inject(Screen);
  protected readonly queue = viewChild.required(ExamQueueModal);
  protected readonly wideParts = resource({
    params: () => this.screen.desktop() || undefined,
    loader: () => import('../wide-parts'),
  });

  /** Once a visit: no card changes while it is read. */
  #draws = drawVariants();
  readonly #isSlow = signal(false);
  #sentAway?: Promise<void>;
  #ratingChecked = false;

  protected readonly isDrivingMode = computed(() => isDrivingMode(this.#current.lifeCycle));
  protected readonly opening = signal<string | null>(null);
  protected readonly marketingCards = computed(
    () => this.#builder.cards() ?? (this.#isSlow() ? this.#builder.cached() : []),
  );
  protected readonly smallCards = computed(() =>
    getSmallCards({
      lifeCycle: this.#current.lifeCycle,
      eligibleForRDVP: Boolean(this.#current.student?.eligibleForRDVP),
      examStatusInfo: this.exam.status(),
      isPackPermis: this.#purchases.summary().isPackPermis(),
      hasHours: this.#purchases.summary().hasHours() || this.#purchases.incomplete(),
      tests: this.#tests.standing(),
    }),
  );

  /** No server holds the page: each block fills when its answer comes. */
  protected async load(): Promise<void> {
    if (this.#current.isGuest() || this.#current.lifeCycle.isUserRegistered) {
      return (this.#sentAway ??= this.#sendAway());
    }
    const sessions = this.#sessions.sessionsOrReport(this.#current.student);
    const prepared = this.#builder.prepare(this.#draws);
    void prepared.then(() => this.#build(sessions));
    void this.exam.loadIfEligible();
    void this.#welcome(sessions);
    this.after(SLOW, () => void this.whileHere(prepared).then(() => this.#standIn()));
    await prepared;
  }

  /** A browser does not ask twice for a script that failed: only a new start fetches it. */
  protected startAnew(): void {
    if (!this.isOffline()) location.reload();
  }

  protected triggerMarketingCardActionById({ link, card }: CachedBigCard): Promise<void> {
    return this.#follow(link, card);
  }

  protected triggerSmallCardActionById({ link, isExamCard }: DashboardCard): Promise<void> {
    return isExamCard ? this.queue().open() : this.#follow(link);
  }

  /** Those to come keep what chance had picked for the cards that are being read. */
  #standIn(): void {
    this.#isSlow.set(true);
    const cached = this.#builder.cached();
    if (this.#builder.cards() || !cached.length) return;
    this.#draws = drawsOf(
      cached.map(({ card }) => card.cardName),
      this.#draws,
    );
    this.#builder.redraw(this.#draws);
  }

  /** At once from the series that are known here, then from what other devices have played. */
  async #build(sessions: Promise<readonly Session[] | null>): Promise<void> {
    await this.#builder.buildBigCards(sessions);
    if (this.isDrivingMode()) return;
    const { student } = this.#current;
    const caughtUp = this.#sync.catchUp(student);
    await this.#builder.keepSessions(caughtUp.then(() => this.#sessions.sessionsOrReport(student)));
  }

  /** A second tap on the same card does nothing; a tap on another one takes its place. */
  async #follow(link: string, card?: BigCardChoice): Promise<void> {
    if (this.opening() === link) return;
    this.opening.set(link);
    try {
      if (card) await this.#builder.saveUserClickedOnCard(card);
      const action = await this.whileHere(this.#actions.of(link, card));
      if (this.opening() !== link) return;
      if (action.do === 'open') await this.openLink(action.link, action.options);
      else if (action.do === 'offer') this.openModalPack(action.type, action.properties);
      else this.launchToaster({ text: 'Impossible de lancer la série. Réessaie.', kind: 'failed' });
    } finally {
      if (this.opening() === link) this.opening.set(null);
    }
  }

  async #sendAway(): Promise<void> {
    if (this.#current.isGuest()) {
      await this.whileHere(this.#storage.set('redirectAfterLogIn', 'dashboard'));
      return this.openLink('login', { replace: true });
    }
    // The notice of a web page that failed leads here: the student did not ask for it.
    if (this.#errors.siteOpenerFailed) this.#errors.siteOpenerFailed = false;
    else this.launchToaster({ text: 'Oups ! Tu n’as pas accès à cette page', kind: 'failed' });
    await this.openLink('code', { replace: true });
  }

  /** The wish for a rating comes after all other prompts. */
  async #welcome(asked: Promise<readonly Session[] | null>): Promise<void> {
    const { student } = this.#current;
    const [sessions] = await Promise.all([asked, this.prompts.run('dashboard')]);
    if (!(await this.prompts.whenFree()) || this.#ratingChecked) return;
    this.#ratingChecked = true;
    await askForRating(this.#injector, student, sessions ?? []);
  }
}
