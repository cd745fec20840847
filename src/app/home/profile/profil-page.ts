/*
 * Runs the profile page: names the student, lists the cards they may use and sends each tap to its
 * destination. `triggerCardActionById` handles the sign-out itself and gives the rest to
 * `openLink`, whose override treats three links according to the student's situation and leaves
 * the others to the base class. `arrive` uses the same `openLink` when the address asks for
 * support, so both ways in obey one set of conditions.
 */
import { Component, computed, Injector, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { environment } from '../../../environments/environment';
import { TraceMethods } from '../../core/debug/trace-methods';
import { NetworkService } from '../../core/network/network-service';
import type { NavigationOptions } from '../../core/ports/links';
import { PurchasesState } from '../../core/student/purchases-state';
import { ExamReservationService } from '../../core/student/exam-reservation-service';
import { askForRating } from '../../engagement/offered/ask-for-rating';
import { ExamProgress } from '../../exams/offered/exam-progress';
import { Device } from '../../platform/device/device';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { salesBanner } from '../../shell/sales-banner';
import { QrnIcon, QrnPicture } from '../../ui';
import { CardComponent } from '../../ui/cards/card-component';
import { WaitingModal } from '../../ui/waiting/waiting-modal/waiting-modal';
import { SignedInPage } from '../../shell/page/signed-in-page';
import { StudentPicture } from '../../account/offered/student-picture/student-picture';
import { ArrivalHost } from '../arrival/arrival-host';
import { ArrivalPrompts } from '../arrival/arrival-prompts';
import { AccountBanners } from '../banners/account-banners';
import { VideoOverlay } from '../../shell/video/video-overlay';
import { menuCards } from './menu-cards';
import { SignOut } from './sign-out';

const TAPS = 5;

/** The student's own corner: who they are, where their papers and purchases lie, and the way out. */
@TraceMethods('ProfilPage')
@Component({
  selector: 'profil-page',
  imports: [
    PageFrame,
    CardComponent,
    AccountBanners,
    ArrivalHost,
    QrnIcon,
    QrnPicture,
    StudentPicture,
    WaitingModal,
  ],
  templateUrl: './profil-page.html',
  styleUrl: './profil-page.css',
  providers: [ArrivalPrompts, SignOut, VideoOverlay],
})
export class ProfilPage extends SignedInPage {
  readonly #injector = inject(Injector);
  readonly #purchases = inject(PurchasesState);
  readonly #exam = inject(ExamProgress);
  readonly #reservations = inject(ExamReservationService);
  readonly #network = inject(NetworkService);
  readonly #isPhone = inject(Device).isPhone;
  protected readonly signingOut = inject(SignOut);

  readonly #query = toSignal(inject(ActivatedRoute).queryParamMap);
  /** The support sent the student here: its chat is open, whatever they own. */
  readonly #comesForSupport = computed(() => this.#query()?.get('open_zendesk') === 'true');
  /**
   * Taken as connected until the first status arrives, so that a sign-out is not refused for want
   * of an answer.
   */
  protected readonly connected = toSignal(this.#network.networkStatusObs$, { initialValue: true });

  protected readonly firstName = computed(() => titleCase(this.student()?.firstName || 'Prénom'));
  protected readonly cards = computed(() => {
    const owned = this.#purchases.summary();
    const isOwner = owned.hasHours() || owned.isPackPermis();
    return menuCards({ isPhone: this.#isPhone, isOwner });
  });
  protected readonly prompts = inject(ArrivalPrompts);
  protected readonly version = environment.version;
  #taps = 0;

  protected override async arrive(): Promise<void> {
    this.isOffline();
    // Neither this nor the prompts are awaited, so the exam data and the support chat do not wait
    // for them.
    void askForRating(this.#injector, this.student());
    void this.prompts.run('profil');
    await this.whileHere(this.#exam.loadIfEligible());
    if (this.#comesForSupport()) await this.openLink('zendesk');
  }

  protected async triggerCardActionById(id: string | number): Promise<void> {
    if (id === 'evaluate') return this.openLink('rating');
    if (id !== 'logout') return this.openLink(String(id));
    if (!this.connected()) return void this.launchToaster(this.#network.offToastConf);
    // Raised before the sign-out starts and lowered again if it fails; after a success it stays up
    // while the page is left.
    this.isFarewell = true;
    const error = await this.signingOut.run();
    if (!error) return;
    this.isFarewell = false;
    this.refuse(error, 'signOut');
  }

  override async openLink(link: string, options?: NavigationOptions): Promise<void> {
    const student = this.student();
    if (link === 'parrainage' && student) {
      return super.openLink(link, { ...options, userId: student.remoteId });
    }
    // A false answer, be it for a student who is not eligible or a dashboard that did not come,
    // leaves `dossier` as the link.
    if (link === 'dossier' && (await this.whileHere(this.#registersForExam()))) {
      return super.openLink('mon-inscription-examen', options);
    }
    if (link === 'zendesk' && !(await this.whileHere(this.#hasSupport()))) {
      return void this.openModalPack('marketingZendesk', salesBanner('marketingzendesk'));
    }
    return super.openLink(link, options);
  }

  protected launchDebugMode(): void {
    // Counts 1, 2, 3, 4 and then 0, so the fifth tap opens the modal and the sixth counts as 1
    // again. No time limit applies: taps spread over the whole visit add up.
    this.#taps = (this.#taps + 1) % TAPS;
    if (this.#taps === 0) this.openModalPack('debugMode');
  }

  async #registersForExam(): Promise<boolean> {
    if (!this.student()?.eligibleForRDVP) return false;
    const dashboard = await this.#reservations.fetchStudentAccountDashboard();
    return dashboard.ok && dashboard.value?.general_info?.step === 'Licence';
  }

  async #hasSupport(): Promise<boolean> {
    if (this.#comesForSupport()) return true;
    // Purchases are waited for when the student has no `code`, and `mayAskExperts` is read
    // afterwards so that it can take them into account.
    if (!this.student()?.code) await this.#purchases.whenLoaded();
    return this.current.mayAskExperts;
  }
}

/**
 * Lowers everything, then raises the first letter and those after a space, an apostrophe or a
 * hyphen: 'ÉLISE-ANNE' becomes 'Élise-Anne'. `\p{L}` with the `u` flag matches accented letters,
 * which `\w` would not. The match can hold the separator, which upper case leaves as it is.
 */
const titleCase = (name: string): string =>
  name.toLowerCase().replace(/(^|[\s'’-])(\p{L})/gu, (letter) => letter.toUpperCase());
