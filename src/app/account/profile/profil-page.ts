/*
 * Holds the state behind the student's profile page and decides where its cards lead. On arrival
 * it asks for missing exam credits and for subscriptions to welcome, then replays a film and opens
 * the support chat if the address asks for it. Taps on cards enter through triggerCardActionById,
 * which signs the student out itself and hands the rest to the overridden openLink. That method
 * may turn a link into another one, depending on the student, their exam file and their right to
 * support.
 */
import { Component, computed, EnvironmentInjector, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { environment } from '../../../environments/environment';
import { TraceMethods } from '../../core/debug/trace-methods';
import { NetworkService } from '../../core/network/network-service';
import type { NavigationOptions } from '../../core/ports/links';
import type { CPFSubscription } from '../../core/records/cpf-subscription';
import { CPFSubscriptionsService } from '../../core/records/cpf-subscriptions-service';
import { OffersService } from '../../core/records/offers-service';
import { PurchasesState } from '../../core/student/purchases-state';
import { ExamReservationService } from '../../core/student/exam-reservation-service';
import { DateService } from '../../core/util/date-service';
import { Device } from '../../platform/device/device';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { salesBanner } from '../../shell/sales-banner';
import { CardComponent, QrnIcon, QrnPicture } from '../../ui';
import { WaitingModal } from '../../ui/waiting/waiting-modal/waiting-modal';
import { SignedInPage } from '../../shell/page/signed-in-page';
import { StudentPicture } from '../frame/student-picture/student-picture';
import { CpfWelcome } from '../offered/cpf-welcome/cpf-welcome';
import { trainingFilm, VideoOverlay } from '../../shell/video/video-overlay';
import { VideoPanel } from '../../shell/video/video-panel';
import { fundingNotices } from './funding-notices';
import { menuCards } from './menu-cards';
import { SignOut } from './sign-out';

/**
 * Compared letter for letter with the status of the reservation, so another wording counts as no
 * missing credits.
 */
const MISSING_CREDITS = 'en attente de crédits';
const TAPS = 5;

/** The student's own corner: who they are, where their papers and purchases lie, and the way out. */
@TraceMethods('ProfilPage')
@Component({
  selector: 'profil-page',
  imports: [
    PageFrame,
    CardComponent,
    CpfWelcome,
    QrnIcon,
    QrnPicture,

    StudentPicture,
    VideoPanel,
    WaitingModal,
  ],
  templateUrl: './profil-page.html',
  styleUrl: './profil-page.css',
  providers: [SignOut, VideoOverlay],
})
export class ProfilPage extends SignedInPage {
  readonly #injector = inject(EnvironmentInjector);
  readonly #purchases = inject(PurchasesState);
  readonly #exam = inject(ExamReservationService);
  readonly #offers = inject(OffersService);
  readonly #subscriptions = inject(CPFSubscriptionsService);
  readonly #network = inject(NetworkService);
  readonly #dates = inject(DateService);
  readonly #isPhone = inject(Device).isPhone;
  protected readonly signingOut = inject(SignOut);

  readonly #query = toSignal(inject(ActivatedRoute).queryParamMap);
  /** The support sent the student here: its chat is open, whatever they own. */
  readonly #comesForSupport = computed(() => this.#query()?.get('open_zendesk') === 'true');
  /**
   * Taken as true until the network service has spoken, so that an early sign-out is not refused
   * as offline.
   */
  protected readonly connected = toSignal(this.#network.networkStatusObs$, { initialValue: true });

  /**
   * An empty name falls back as well as a missing one, because of || instead of ??.
   */
  protected readonly firstName = computed(() => titleCase(this.student()?.firstName || 'Prénom'));
  protected readonly cards = computed(() => {
    const owned = this.#purchases.summary();
    const isOwner = owned.hasHours() || owned.isPackPermis();
    return menuCards({ isPhone: this.#isPhone, isOwner });
  });
  protected readonly funding = computed(() =>
    fundingNotices(this.#subscriptions.CPFSubscriptions, this.#dates),
  );
  protected readonly missesCredits = signal(false);
  protected readonly toWelcome = signal<readonly CPFSubscription[]>([]);
  readonly #video = inject(VideoOverlay);
  /**
   * Stays true until the film is closed and toWelcome is empty again, so whatever ends the welcome
   * has to empty that list.
   */
  protected readonly covered = computed(() => this.#video.shown() || this.toWelcome().length > 0);
  protected readonly version = environment.version;
  #taps = 0;

  /**
   * The rating is not waited for, the two questions run side by side, and the film comes after
   * both. The chat is opened last. If one of the awaited steps rejects, those after it do not run.
   */
  protected override async arrive(): Promise<void> {
    this.isOffline();
    if (this.#isPhone)
      void import('./ask-for-rating').then((it) => it.askForRating(this.#injector));
    await Promise.all([this.#askForCredits(), this.#welcome()]);
    await this.whileHere(this.#video.replay());
    if (this.#comesForSupport()) await this.openLink('zendesk');
  }

  protected async triggerCardActionById(id: string | number): Promise<void> {
    if (id === 'evaluate') return this.openLink('rating');
    if (id !== 'logout') return this.openLink(String(id));
    if (!this.connected()) return void this.launchToaster(this.#network.offToastConf);
    // Set before the sign-out starts, so that it already holds while that runs, and taken back
    // only when an error comes out of it.
    this.isFarewell = true;
    const error = await this.signingOut.run();
    if (!error) return;
    this.isFarewell = false;
    this.refuse(error, 'signOut');
  }

  /**
   * Redirected links go to super.openLink, so they do not pass these checks a second time. A link
   * that meets none of the conditions is opened as it came: 'dossier' stays 'dossier' for a
   * student who is not at the exam step.
   */
  override async openLink(link: string, options?: NavigationOptions): Promise<void> {
    const student = this.student();
    if (link === 'parrainage' && student) {
      // The id stands after the spread and so wins over a userId in the options.
      return super.openLink(link, { ...options, userId: student.remoteId });
    }
    if (link === 'dossier' && (await this.whileHere(this.#registersForExam()))) {
      return super.openLink('mon-inscription-examen', options);
    }
    if (link === 'zendesk' && !(await this.whileHere(this.#hasSupport()))) {
      return void this.openModalPack('marketingZendesk', salesBanner('marketingzendesk'));
    }
    return super.openLink(link, options);
  }

  /** The shop settles what an exam lacks, as long as it sells single hours. */
  protected crediterCompte(): void {
    const sellsHours = this.#offers.offers.some(({ offer_type }) => offer_type === 'hour');
    if (sellsHours) void this.openLink('examRegalurization');
    else console.error('ProfilPage crediterCompte: no offer of the type "hour"');
  }

  protected showFilm(): void {
    void this.#video.showEmbed(trainingFilm);
  }

  protected launchDebugMode(): void {
    // The count runs 1, 2, 3, 4, 0, so the fifth tap opens the window and the next round starts
    // from nothing. No time limit applies between taps.
    this.#taps = (this.#taps + 1) % TAPS;
    if (this.#taps === 0) this.openModalPack('debugMode');
  }

  async #welcome(): Promise<void> {
    // The list is filtered once, not watched, so it has to be loaded before.
    await this.whileHere(this.#subscriptions.CPFSubscriptionsRecord.whenLoaded());
    const due = this.#subscriptions.CPFSubscriptions.filter((one) => one.video_displayable);
    this.toWelcome.set(due);
  }

  async #askForCredits(): Promise<void> {
    if (!this.student()?.eligibleForRDVP) return;
    const reservation = await this.whileHere(this.#exam.fetchStudentExamReservation());
    // A failed request counts as no missing credits, and so does an answer without a reservation.
    this.missesCredits.set(
      reservation.ok && reservation.value?.attributes.status === MISSING_CREDITS,
    );
  }

  /**
   * Anything but a clear 'Licence', be it a failed request or a missing general_info, gives false,
   * and openLink goes on to the ordinary file.
   */
  async #registersForExam(): Promise<boolean> {
    if (!this.student()?.eligibleForRDVP) return false;
    const dashboard = await this.#exam.fetchStudentAccountDashboard();
    return dashboard.ok && dashboard.value?.general_info?.step === 'Licence';
  }

  async #hasSupport(): Promise<boolean> {
    if (this.#comesForSupport()) return true;
    // Without a code the purchases are waited for before mayAskExperts is read; with one the
    // answer comes at once.
    if (!this.student()?.code) await this.#purchases.whenLoaded();
    return this.current.mayAskExperts;
  }
}

/**
 * Lowers everything first, then raises each letter at the start or after a space, an apostrophe or
 * a hyphen: "JEAN-PIERRE" becomes "Jean-Pierre". The match includes the mark before the letter,
 * which toUpperCase leaves as it is.
 */
const titleCase = (name: string): string =>
  name.toLowerCase().replace(/(^|[\s'’-])(\p{L})/gu, (letter) => letter.toUpperCase());
