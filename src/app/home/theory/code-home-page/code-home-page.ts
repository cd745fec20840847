/*
 * Runs the theory home page. `load` refreshes the home state, reports an offer seen by prospects
 * and starts `#welcome`, which puts in order what may pop up: questions after a registration, or
 * else the arrival prompts and then the rating. Taps on cards and on the top card go through
 * `triggerCardActionById`, where `cardAction` decides and this class carries out. `#questions`
 * joins the two ends of the registration questions: `#welcome` opens them, and
 * `hideModalPostRegistration` closes them and moves the student on.
 */
import { Component, computed, inject, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { ArrivalHost } from '../../arrival/arrival-host';
import { ArrivalPrompts } from '../../arrival/arrival-prompts';
import { AccountBanners } from '../../banners/account-banners';
import { ConfigUserService } from '../../../core/config/config-user-service';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { StatsService } from '../../../core/outlets/stats-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { perStudent } from '../../../core/student/per-student';
import { FIRST_ANSWER } from '../../../core/student/kept-answer';
import { PurchasesState } from '../../../core/student/purchases-state';
import { counted } from '../../../core/util/plural';
import { atMost } from '../../../core/util/waits';
import { askForRating } from '../../../engagement/offered/ask-for-rating';
import { NephInfo } from '../../../exams/offered/neph-info/neph-info';
import { PendingLink } from '../../../shell/navigation/pending-link';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { salesBanner } from '../../../shell/sales-banner';
import { VideoOverlay } from '../../../shell/video/video-overlay';
import { NoticeDialog, QrnIcon, QrnPicture, Screen } from '../../../ui';
import { drawsAll } from '../../../ui/screen/draws-all';
import { cardAction } from '../card-action';
import { MISTAKES } from '../cards';
import { StreakModal } from '../daily-streak/streak-modal';
import { StreakStrip, type Streak } from '../daily-streak/streak-strip';
import { HomeState } from '../home-state';
import { TrainingRecord } from '../../figures/training-record';
import { PostRegistration, type WayOn } from '../post-registration/post-registration';
import { promoItem } from '../promo-item';
import { TopCard, type Pitch } from '../top-card/top-card';

const SIGN_UP = promoItem('register', 'code_top', 'nouveaux_modes');
const PACK = promoItem('big_pack', 'code_top', 'pack_pitch');

/** Where each top card leads, and what the statistics of sales hear of the tap. */
const pitches: Record<Pitch, { link: string; item?: typeof PACK }> = {
  signUp: { link: 'modalSeriesGuest', item: SIGN_UP },
  pack: { link: 'tunnelpaiementv2' },
  default: { link: 'permis', item: PACK },
  happygift: { link: 'permis', item: PACK },
};

/** The hub of the theory: ways to train, things to read, steps towards the test. */
@TraceMethods('CodeHomePage')
@Component({
  selector: 'code-home-page',
  imports: [
    AccountBanners,
    ArrivalHost,
    NephInfo,
    NoticeDialog,
    PageFrame,
    PostRegistration,
    QrnIcon,
    QrnPicture,
    StreakModal,
    StreakStrip,
    TopCard,
  ],
  templateUrl: './code-home-page.html',
  styleUrl: './code-home-page.css',
  providers: [ArrivalPrompts, HomeState, VideoOverlay],
})
export class CodeHomePage extends BasePage {
  readonly #current = inject(CurrentStudent);
  readonly #config = inject(ConfigUserService);
  readonly #record = inject(TrainingRecord);
  readonly #prompts = inject(ArrivalPrompts);
  readonly #stats = inject(StatsService);
  readonly #screen = inject(Screen);
  readonly #injector = inject(Injector);
  readonly #purchases = inject(PurchasesState);
  readonly #pending = inject(PendingLink);
  /**
   * Must be read while the page is being built, since the router has no current navigation once it
   * has ended. Back and Forward come as 'popstate'; with no navigation at all the comparison
   * holds, and the visit counts as opened.
   */
  readonly #isOpened = inject(Router).currentNavigation()?.trigger !== 'popstate';
  protected readonly home = inject(HomeState);

  protected readonly mistakesLink = MISTAKES;
  protected readonly counted = counted;
  protected readonly isNarrow = computed(() => this.#screen.width() <= 430);
  protected readonly isWide = this.#screen.desktop;
  protected readonly drawsAll = drawsAll(this.loaded);
  protected readonly groups = computed(() =>
    this.home.groups().slice(0, this.drawsAll() ? undefined : 1),
  );
  // What is open for one student closes when the session expires.
  protected readonly notice = perStudent<'noErrors' | 'seriesFailed' | null>(null);
  protected readonly openStreak = perStudent<Streak | null>(null);
  protected readonly asksQuestions = perStudent(false);
  protected readonly isCovered = computed(
    () => this.#prompts.covers() || this.asksQuestions() || this.openStreak() !== null,
  );
  /**
   * Goes from 'unasked' to 'due' when the questions are to be put, and to 'over' when their modal
   * closes. It never goes back, so this page asks them at most once, even if the settings still
   * call for them.
   */
  #questions: 'unasked' | 'due' | 'over' = 'unasked';

  protected load(): Promise<void> | void {
    const laidOut = this.home.refresh();
    if (this.#current.isProspect) {
      const payload = this.#current.lifeCycle.isUserGuest ? SIGN_UP : PACK;
      this.#stats.send({ name: 'item:viewed', payload });
    }
    void this.#welcome();
    // With neither `withInit` nor an open home, the caller is not made to wait for the layout; the
    // refresh goes on by itself.
    if (!this.withInit && !this.home.isOpen()) return;
    // Bounded, so that a slow refresh cannot hold the caller for longer than `FIRST_ANSWER`.
    return atMost(FIRST_ANSWER, laidOut).then(() => undefined);
  }

  /** For the analytics a visit begins with every link that leads here; Back and Forward resume one. */
  protected override sendPageView(withInit?: boolean): void {
    super.sendPageView(withInit || this.#isOpened);
  }

  protected async triggerCardActionById(link: string): Promise<void> {
    // Whoever has no driving hours gets the offer in place of the book.
    if (link === 'livret' && !this.#purchases.loadEnded()) {
      // The load is turned into true because the result of `wait` is tested: anything falsy drops
      // the tap.
      const load = () => this.#purchases.whenLoaded().then(() => true);
      if (!(await this.#pending.wait(link, load))) return;
    }
    // Comes after the wait, so that for the book `tapper` is read once the purchases are in.
    // 'nothing' meets none of the tests below, and the tap ends there.
    const action = cardAction(link, this.home.tapper);
    if (action.do === 'open') void this.openLink(action.link);
    if (action.do === 'tell') this.notice.set(action.notice);
    if (action.do === 'offer') {
      const banner = link === 'livret' ? salesBanner('marketingregularlivretcdr') : undefined;
      this.openModalPack(action.type, banner);
    }
  }

  protected openPitch(pitch: Pitch): void {
    const { link, item } = pitches[pitch];
    if (item) this.#stats.send({ name: 'item:clicked', payload: item });
    // The link of a pitch passes the same rules as a card: for a guest 'signUp' gives
    // 'modalSeriesGuest', which `cardAction` answers with the offer of that name.
    void this.triggerCardActionById(link);
  }

  protected async hideModalPostRegistration(way: WayOn): Promise<void> {
    this.#questions = 'over';
    this.asksQuestions.set(false);
    // 'later' stays on the page and takes up the prompts that the questions had held back.
    if (way === 'later') return this.#prompts.run('code');
    // 'serie-discovery' lets the registration prompts run their course before it opens; the other
    // ways open at once.
    if (way === 'serie-discovery') await this.whileHere(this.#prompts.run('registration'));
    await this.openLink(way);
  }

  /** The questions that follow a registration come before all else, the wish for a rating last. */
  async #welcome(): Promise<void> {
    const { student } = this.#current;
    // Begun here and awaited near the end, so that it runs while the settings and the prompts are
    // dealt with.
    const training = this.#record.load();
    const config = await this.whileHere(this.#config.getUserConfig(student));
    if (config?.showPostRegistration && this.#questions === 'unasked') {
      this.#questions = 'due';
      return this.asksQuestions.set(await this.#prompts.whenFree());
    }
    // A second `load` while the questions are due must not lay other prompts over them.
    if (this.#questions === 'due') return;
    await this.#prompts.run('code');
    const { sessions } = await training;
    if (await this.#prompts.whenFree()) await askForRating(this.#injector, student, sessions ?? []);
  }
}
