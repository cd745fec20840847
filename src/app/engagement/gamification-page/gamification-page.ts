/*
 * Shows the badges as categories, as a list or one at a time, and carries out the button of the
 * badge shown. Two signals, `#list` and `#badge`, hold the position; title, category, next level
 * and the way back derive from them, and `show` is the one place that writes them. A press goes
 * through `act`, which gathers a `Situation`, lets `badgeStep` choose and hands the step to `#do`.
 * The badges stay in `GamificationService`, so those of an earlier visit can show before loading
 * ends.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ServiceError } from '../../core/errors/service-error';
import { StatsService } from '../../core/outlets/stats-service';
import { StorePage } from '../../core/outlets/store-page';
import { LessonsToRate } from '../../core/ports/lessons-to-rate';
import { failure } from '../../core/result';
import { PurchasesState } from '../../core/student/purchases-state';
import { CurrentStudent } from '../../core/student/current-student';
import { getPercent } from '../../core/util/utils';
import { Device } from '../../platform/device/device';
import { BasePage, type Loaded } from '../../shell/page/base-page';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { salesBanner } from '../../shell/sales-banner';
import { ModalComponent, QrnIcon, QrnPicture, Screen } from '../../ui';
import { LoaderBarComponent } from '../../ui/loading/loader-bar-component';
import { QrnTopNavigation } from '../../ui/top-navigation/qrn-top-navigation';
import { SeriesContext } from '../../theory/engine/offered/series-context';
import { BadgeCard } from '../badge-card/badge-card';
import { BadgeDetail } from '../badge-detail/badge-detail';
import { badgeStep, type BadgeStep, type Situation } from '../badge-link';
import { BadgePicture } from '../offered/badge-picture/badge-picture';
import { GamificationService } from '../offered/gamification-service';
import { explanations } from './explanations';

const MY_BADGES = 'mybadges';
/** After this time a page about the paperwork counts as read. */
const LOOKED_AT = 5000;

/**
 * Keyed by the `modal` of an offer step, because `#do` looks the second argument of
 * `openModalPack` up by that name; a new kind of offer needs an entry here.
 */
const offers = {
  marketingRegister: undefined,
  marketingRegular: salesBanner('marketingregular'),
};

/** All badges, in three levels: the categories; one of them or all that is obtained; one badge. */
@Component({
  selector: 'gamification-page',
  imports: [
    BadgeCard,
    BadgeDetail,
    BadgePicture,
    LoaderBarComponent,
    ModalComponent,
    PageFrame,
    QrnIcon,
    QrnPicture,
    QrnTopNavigation,
  ],
  templateUrl: './gamification-page.html',
  styleUrls: ['../badge-colours.css', './gamification-page.css'],
  host: { '(scroll)': 'scrolled.set($any($event.target).scrollTop > 100)' },
})
export class GamificationPage extends BasePage {
  protected override readonly loadsAfter = 3;

  readonly #stats = inject(StatsService);
  readonly #screen = inject(Screen);
  readonly #student = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #series = inject(SeriesContext);
  readonly #lessons = inject(LessonsToRate);
  readonly #store = inject(StorePage);
  readonly #isPhone = inject(Device).isPhone;
  protected readonly gamification = inject(GamificationService);

  /** Null at the root, "mybadges", or the `classId` of a category. */
  readonly #list = signal<string | null>(null);
  /** The name of the badge that is shown. */
  readonly #badge = signal<string | null>(null);

  protected readonly isDesktop = this.#screen.desktop;
  protected readonly scrolled = signal(false);
  protected readonly isScrolling = computed(() => this.scrolled() && this.#screen.width() < 1280);

  /** A copy from the last visit shows at once. */
  protected readonly ready = computed(() => this.loaded() || this.gamification.badges.length > 0);
  protected readonly categories = computed(() =>
    this.gamification.getAllBadgesByCategories().map((one) => ({
      ...one,
      percent: getPercent(one.totalObtainedBadges, one.totalBadges),
    })),
  );
  protected readonly obtained = computed(() => this.gamification.getSortedByLastObtainedBadges());
  protected readonly isMyBadges = computed(() => this.#list() === MY_BADGES);
  /**
   * Null at the root and also for "mybadges", which is no `classId`; `title` therefore asks
   * `isMyBadges` before it falls back on the category.
   */
  protected readonly category = computed(
    () => this.categories().find(({ category }) => category.classId === this.#list()) ?? null,
  );
  protected readonly badge = computed(() => this.gamification.getBadgeByName(this.#badge()));
  protected readonly next = computed(() => {
    const badge = this.badge();
    return badge && this.gamification.getNextBadgeInGroup(badge);
  });
  protected readonly levels = computed(
    () => this.gamification.getBadgesInGroup(this.badge()?.group_name ?? '').length,
  );
  protected readonly title = computed(() => {
    if (this.badge()) return 'Détails de la réussite';
    if (this.isMyBadges()) return 'Toutes mes réussites';
    return this.category()?.category.text ?? 'Mes réussites';
  });

  /** The button of the badge waits for the server. */
  protected readonly busy = signal(false);
  readonly #explained = signal<keyof typeof explanations | null>(null);
  /**
   * With nothing to explain the lookup goes to the key `nothing`, whose value is null, so the
   * signal can be null without a case of its own.
   */
  protected readonly explanation = computed(() => explanations[this.#explained() ?? 'nothing']);

  /** From a badge to its list, from there to the categories, and out of the page. */
  protected override readonly screens = {
    current: () => `${this.#list()} ${this.#badge()}`,
    isFirst: () => !this.#list(),
    // From a badge the list is kept and the badge cleared, as the second argument of `show`
    // defaults to null. From a list both become null, which is the root.
    back: () => this.show(this.#badge() ? this.#list() : null),
    leave: () => void this.navigationService.back('profil'),
  };

  protected async load(): Promise<Loaded> {
    // Not awaited: the number of lessons matters only when a button is pressed, so the badges
    // don't wait for it.
    void this.#lessons.load();
    // Start-up has asked for the badges of a page that came with it, also when it runs again.
    const isAsked = (this.withInit || this.loaded()) && !this.failed();
    // After a failure the badges are asked for again through `onInit`, even on a page that came
    // with start-up.
    await (isAsked ? this.gamification.badgesRecord.whenLoaded() : this.gamification.onInit());
    // The outcome is judged by the badges that are there afterwards, so a copy from an earlier
    // visit is enough to succeed.
    const { length } = this.gamification.badges;
    return length ? undefined : failure(new ServiceError('E101', 'No badges came'));
  }

  protected count(n: number): string {
    return n > 1 ? 'réussites obtenues' : 'réussite obtenue';
  }

  protected showMine(): void {
    this.show(MY_BADGES);
  }
  protected show(list: string | null, badge: string | null = null): void {
    // With nothing to show yet, the position stays as it is and no page view is sent.
    if (!this.ready()) return;
    const began = Date.now();
    this.#list.set(list);
    this.#badge.set(badge);
    // The empty first part gives the leading slash, and nulls drop out: "mybadges" with the badge
    // 'rate_app' ends in '/mybadges/rate_app', while the root adds nothing after the link.
    const page = ['', this.navigationService.lastLink, list, badge].filter((it) => it !== null);
    this.#stats.send({
      name: 'page:view',
      payload: { page: page.join('/'), loadTime: Date.now() - began, withInit: this.withInit },
    });
  }
  protected showBadge(name: string): void {
    this.show(this.#list(), name);
  }

  /** Leads to what earns the badge. */
  protected async act(): Promise<void> {
    const path = this.badge()?.cta_path;
    if (!path) return;
    this.busy.set(true);
    try {
      const situation = await this.whileHere(this.#situation(path));
      await this.#do(badgeStep(path, situation));
    } finally {
      // Runs also when gathering the situation or taking the step throws, so the button doesn't
      // stay busy.
      this.busy.set(false);
    }
  }
  protected understood(): void {
    this.#explained.set(null);
  }

  async #do(step: BadgeStep): Promise<void> {
    if (step.do === 'offer') return void this.openModalPack(step.modal, offers[step.modal]);
    if (step.do === 'explain') return this.#explained.set(step.what);
    // An immediate grant is awaited before the student is led away: `rateApp` on a phone first
    // grants 'rate_app' and then opens the store.
    if (step.grant) await this.whileHere(this.gamification.grant(step.grant));
    if (step.do === 'store') return this.#store.open();
    await this.openLink(step.link, step.options);
    // Also when the student has gone on to another page by then.
    const { later } = step;
    // The five seconds begin once `openLink` has resolved. Unlike the grant above, this one isn't
    // wrapped in `whileHere`, as the page may be gone when it is due.
    if (later) setTimeout(() => void this.gamification.grant(later), LOOKED_AT);
  }

  async #situation(path: string): Promise<Situation> {
    const { student } = this.#student;
    const isGuest = this.#student.isGuest();
    // `summary` is read below for the hours, so the purchases have to be in first. For a guest
    // `badgeStep` decides without looking at hours, so there is no wait.
    if (!isGuest) await this.#purchases.whenLoaded();
    const corrects = path.includes('erreurs') && !isGuest;
    // Asked for only when the path is about mistakes, which spares other buttons the wait. A
    // failed answer becomes null, and the page opens anyway; a good answer without a series counts
    // as 0 and leads to the explanation.
    const mistakes = corrects ? await this.#series.getErrorSerie(student, false) : null;
    return {
      isGuest,
      isPhone: this.#isPhone,
      remoteId: student?.remoteId ?? '',
      // Who may own hours that did not come is not sent to the shop.
      hasHours: this.#purchases.summary().hasHours() || this.#purchases.incomplete(),
      mistakes: mistakes?.ok ? (mistakes.value?.nbQuestions ?? 0) : null,
      unratedLessons: this.#lessons.count,
    };
  }
}
