/*
 * Runs the driving home: it decides when the cards may show, loads what they rest on, and turns
 * the link of a tapped card into an action. Two paths feed the cards signal: finished start-up
 * steps, followed from the constructor, set #hasStudent, while load() makes sure of the purchases
 * and later sets #hasWaited. A tap goes through triggerCardAction, which marks the link as
 * opening, to #act, which chooses a page, a modal or the exam queue.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { drivingFilm } from '../../../../environments/films-and-forms';
import { ArrivalHost } from '../../arrival/arrival-host';
import { ArrivalPrompts } from '../../arrival/arrival-prompts';
import { AccountBanners } from '../../banners/account-banners';
import { ServiceError } from '../../../core/errors/service-error';
import { StatsService } from '../../../core/outlets/stats-service';
import { failure } from '../../../core/result';
import { CurrentStudent } from '../../../core/student/current-student';
import { PurchasesState } from '../../../core/student/purchases-state';
import { FIRST_ANSWER } from '../../../core/student/kept-answer';
import { atMost } from '../../../core/util/waits';
import { GamificationService } from '../../../engagement/offered/gamification-service';
import { ExamProgress } from '../../../exams/offered/exam-progress';
import { ExamQueueModal } from '../../../exams/offered/exam-queue/exam-queue-modal';
import { NephInfo } from '../../../exams/offered/neph-info/neph-info';
import { PapersWanted } from '../../../exams/offered/papers-wanted';
import { Checkouts } from '../../../shell/checkout/checkouts';
import { fetchPage } from '../../../shell/navigation/fetch-page';
import { BasePage, type Loaded } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { salesBanner } from '../../../shell/sales-banner';
import { VideoOverlay } from '../../../shell/video/video-overlay';
import { BackPressed, NoticeDialog, QrnIcon } from '../../../ui';
import { drawsAll } from '../../../ui/screen/draws-all';
import { LessonsService } from '../../../driving/lessons/offered/lessons-service';
import { FavoriteTeachers } from '../favorites/favorite-teachers';
import { HomeCard } from '../home-card/home-card';
import { EXAM_LINK } from '../home-cards';
import { HomeOutline } from '../home-outline';
import { HomeState } from '../home-state';
import { RoadCard } from '../road-card/road-card';
import { DrivingTips } from '../sales/driving-tips';
import { PackPitch } from '../sales/pack-pitch';
import { PromoCard } from '../sales/promo-card';

/**
 * One object serves both the click statistic and the modal's banner info, so the two describe the
 * same item. The location format comes after the spread and so replaces one from the banner.
 */
const PACK_CARD = {
  ...salesBanner('conduite_top', 'standard').bannerInfo,
  item_location_format: 'promo_card',
};
const ONE_HOUR = 'marketingRegularOneHourOffres';
/** A badge that takes longer does not hold its link back. */
const BADGE_PATIENCE = 1500;
/** By then the page has what it needs itself. */
const READING = 3000;

/** The hub of the driving side: the training's cards, or a sales page for who has bought no driving. */
@Component({
  selector: 'conduite-page',
  imports: [
    AccountBanners,
    ArrivalHost,
    BackPressed,
    DrivingTips,
    ExamQueueModal,
    FavoriteTeachers,
    HomeCard,
    NephInfo,
    NoticeDialog,
    PackPitch,
    PageFrame,
    PromoCard,
    QrnIcon,
    RoadCard,
  ],
  providers: [ArrivalPrompts, HomeState, VideoOverlay],
  templateUrl: './conduite-home-page.html',
  styleUrls: ['../home-group.css', './conduite-home-page.css'],
})
export class ConduiteHomePage extends BasePage {
  protected readonly home = inject(HomeState);
  protected readonly outline = inject(HomeOutline);
  protected readonly exam = inject(ExamProgress);
  protected readonly papers = inject(PapersWanted);
  protected readonly prompts = inject(ArrivalPrompts);
  readonly #current = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #unrated = inject(LessonsService).newUnratedLessonsRecord;
  readonly #badges = inject(GamificationService);
  readonly #router = inject(Router);
  readonly #stats = inject(StatsService);
  readonly #video = inject(VideoOverlay);
  /** A phone comes back here from the checkout. */
  readonly #checkouts = inject(Checkouts);
  /**
   * A required query throws when it is read without a match, and both opening and #act read it:
   * the exam queue modal has to stay rendered in the template.
   */
  private readonly queue = viewChild.required(ExamQueueModal);
  /** The cards need the student only: they show before start-up has ended. */
  readonly #hasStudent = signal(false);
  /** The first visit on a device has waited long enough for what stands above the cards. */
  readonly #hasWaited = signal(false);
  readonly #opening = signal<string | null>(null);

  /**
   * Null means that nothing may be drawn yet. Once the student is there, sales cards show at once,
   * while training cards also need the outline to be no longer open or the wait to be over. With
   * sells false, isOpen true and #hasWaited false the result is null; a change in either of the
   * last two lets the cards through.
   */
  protected readonly cards = computed(() => {
    const cards = this.#hasStudent() ? this.home.cards() : null;
    return cards?.sells || this.#hasWaited() || !this.outline.isOpen() ? cards : null;
  });
  protected readonly drawsAll = drawsAll(() => this.cards() !== null);
  /** The link of the card that waits for what it opens. */
  protected readonly opening = computed(() =>
    this.queue().opening() ? EXAM_LINK : this.#opening(),
  );
  protected readonly notice = signal<'noRating' | 'ratingError' | null>(null);

  constructor() {
    super();
    // Passes over steps below 3 and steps that have only begun. Later finished steps pass the test
    // too, so this body can run more than once; the isRecalled check skips a recall that is
    // already done.
    const steps = this.appInitService.onStepChange().subscribe(async ({ init, stepDone }) => {
      if (init < 3 || !stepDone) return;
      // Awaited before #hasStudent is set: until then cards stays null, so what is drawn does not
      // rest on an outline that is still being recalled.
      if (!this.outline.isRecalled()) await this.outline.recall();
      void this.#checkouts.look();
      this.#hasStudent.set(true);
    });
    this.follow(steps);
  }

  protected async load(): Promise<Loaded> {
    void this.prompts.run('conduite');
    void this.exam.loadIfEligible();
    if (!this.home.cards()) {
      // No cards means that the purchases are not there. A load that has already ended without
      // them is started again; one still under way is awaited, not doubled.
      const purchases = this.#purchases;
      await this.whileHere(purchases.loadEnded() ? purchases.reload() : purchases.whenLoaded());
    }
    // Returning here also leaves out all that follows, among it the timer for #hasWaited and the
    // refresh of the outline.
    if (!this.home.cards()) return failure(new ServiceError('E301', 'The purchases did not come'));
    this.after(FIRST_ANSWER, () => this.#hasWaited.set(true));
    this.home.refresh();
    void this.home.checkPromoCards();
    void this.#refreshOutline();
    if (this.home.hasHours()) this.after(READING, () => fetchPage(this.#router, 'reserver-lecon'));
  }

  /**
   * Only two links have a number of their own. The others get 0, for which HomeCard draws no
   * badge.
   */
  protected counter(link: string): number {
    if (link === 'notation') return this.home.nbLessonsToRate();
    return link === 'lecons' ? this.home.nbLessonsAwaitingUserConfirmation() : 0;
  }

  /**
   * A second tap on a card that is still opening is dropped, while a tap on another card moves the
   * mark to that one. The finally clears the mark after a failure too; without it the card would
   * stay marked and ignore further taps.
   */
  protected async triggerCardAction(link: string): Promise<void> {
    if (this.#opening() === link) return;
    this.#opening.set(link);
    await this.#act(link).finally(() => this.#opening.set(null));
  }

  /** A student without any lesson reads first what to expect. */
  protected book(link: string): Promise<void> {
    return this.openLink(this.home.isBeginner() ? 'premiere-lecon' : link);
  }

  protected showVideo(): void {
    this.#video.showVideo(drivingFilm);
  }

  /** The stored purchases may lack the newest one, which turns the sales page into the training's. */
  async #refreshOutline(): Promise<void> {
    // When driving is already known to be bought there is no wait. Otherwise the purchases are
    // awaited and the question is put again, so a student who still has none gets no outline
    // refresh.
    if (!this.home.hasBoughtDriving()) await this.whileHere(this.#purchases.whenLoaded());
    if (this.home.hasBoughtDriving()) await this.outline.refresh();
  }

  /**
   * The cases are links that need more than opening a page: a check, a parameter, a statistic or a
   * modal. A new card with a plain route needs no case, as the default hands its link on
   * unchanged.
   */
  async #act(link: string): Promise<void> {
    switch (link) {
      case EXAM_LINK:
        return this.queue().open();
      case 'reserver-lecon':
        return this.book(link);
      case 'notation':
        return this.#rate();
      case 'examenVideo':
        return this.#showExamRoutes();
      case 'livret-apprentissage':
        return this.openLink(link, { userId: this.#current.remoteId });
      case 'modalPackPermis':
        this.#stats.send({ name: 'item:clicked', payload: { item: PACK_CARD } });
        // The modal's result is dropped, not awaited, so the card is not held as opening for as
        // long as the modal stands.
        return void this.openModalPack(link, { bannerInfo: PACK_CARD });
      case 'eLearning':
        this.#stats.send({ name: 'item:elearning_card_click' });
        return this.openLink(link, { target: '_system' });
      default:
        return this.openLink(link);
    }
  }

  async #rate(): Promise<void> {
    // Lessons that are still on their way are awaited there.
    if (this.home.nbLessonsToRate() || !this.#unrated.loadEnded()) return this.openLink('notation');
    // Reached only when the load has ended with a count of 0. A failed fetch also leaves nothing
    // to count, so it is told apart here; otherwise the student would read that there is nothing
    // to rate.
    this.notice.set(this.home.fetchLessonFailed() ? 'ratingError' : 'noRating');
  }

  async #showExamRoutes(): Promise<void> {
    // Without hours the card leads to the one-hour offer instead: no badge is asked for and the
    // page of exam routes is not opened.
    if (!this.home.hasHours()) return void this.openModalPack(ONE_HOUR, salesBanner(ONE_HOUR));
    await this.whileHere(atMost(BADGE_PATIENCE, this.#badges.validateBadge('watch_videos')));
    await this.openLink('examenVideo');
  }
}
