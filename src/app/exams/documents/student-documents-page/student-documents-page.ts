/*
 * Lets a student send, correct and delete papers, and keeps the cards in line with what the school
 * holds. Each change goes through #follow, which waits for the answer, reads the summary again and
 * then thanks the student. Reads go through #read, where the newest request wins when several
 * overlap. The public steps around them add the checks made beforehand, the busy flags and the way
 * a refusal is shown.
 */
import { Component, inject, signal } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { mayHaveArrived, WRITING } from '../../../core/http/settle';
import type { ToasterOptions } from '../../../core/ports/notices';
import type { Result } from '../../../core/result';
import { CurrentStudent } from '../../../core/student/current-student';
import { PurchasesState } from '../../../core/student/purchases-state';
import { NetworkService } from '../../../core/network/network-service';
import { atMost } from '../../../core/util/waits';
import type { Badge } from '../../../engagement/offered/badge';
import { GamificationService } from '../../../engagement/offered/gamification-service';
import { NewBadgeModal } from '../../../engagement/offered/new-badge-modal/new-badge-modal';
import { BasePage, type Loaded } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import type { Asked } from '../../../shell/page/refusal-text';
import { ModalComponent, NoticeDialog } from '../../../ui';
import { valuesOf } from '../../certificate-rules';
import { NephForm } from '../../neph-form/neph-form';
import {
  type CertificateValues,
  documentTypeDrivingTheoryCertificate,
  type OfficialPaper,
  type OfficialPaperInput,
} from '../../offered/official-paper';
import type { PapersSummary } from '../../offered/papers-summary';
import { StudentDocumentsService } from '../../offered/student-documents-service';
import { PrivacyLine } from '../../privacy-line';
import { LicenseForm } from '../license-form/license-form';
import { NephInvitation } from '../neph-invitation';
import { PapersHelp } from '../papers-help';
import { SentPaper } from '../sent-paper/sent-paper';
import { TheoryProofForm } from '../theory-proof-form/theory-proof-form';

/** What follows a change that the school took: a word, and maybe a badge. */
type Thanks = ToasterOptions & { badge?: string };

const ACCEPTED = 'Ton document a bien été importé et validé.';
/**
 * An entry without a badge makes #follow skip the request for one.
 */
const THANKS = {
  certificate: { text: ACCEPTED, kind: 'told', badge: 'prefecture_registration' },
  correction: {
    text: 'Tes informations ont bien été mises à jour.',
    kind: 'told',
    badge: 'prefecture_registration',
  },
  proof: { text: ACCEPTED, kind: 'done', badge: 'succeeded_code_exam' },
  license: {
    text: 'Ton document a bien été importé et est maintenant en attente de validation.',
    kind: 'told',
  },
  deletion: { text: 'Ton document a bien été supprimé.', kind: 'told' },
} satisfies Record<string, Thanks>;

/**
 * A deletion gives this to both outcomeOf and refuse, so the two work with the same wording.
 */
const NOT_DELETED = {
  otherwise: "Nous n'avons pas pu supprimer tes informations, merci de réessayer plus tard",
};

/**
 * Used twice: as the name of the window that sendFiles opens, and as the location in its banner
 * data.
 */
const HOURS_OFFER = 'marketingRegularOneHourOffres';
const bannerInfo = {
  item_id: 'big_pack',
  item_promo_type: 'regular',
  item_location_id: HOURS_OFFER,
  item_location_format: 'modale',
  item_promo_content: 'reserved',
};

/** The page does not wait longer to learn what the student has bought. */
const PURCHASES_PATIENCE = 2000;

/** The three papers that the school needs: for each, its form or how it stands. */
@TraceMethods('StudentDocumentsPage', { secret: ['deleteDocument'] })
@Component({
  selector: 'student-documents-page',
  imports: [
    LicenseForm,
    ModalComponent,
    NephForm,
    NephInvitation,
    NewBadgeModal,
    NoticeDialog,
    PageFrame,
    PapersHelp,
    PrivacyLine,
    SentPaper,
    TheoryProofForm,
  ],
  templateUrl: './student-documents-page.html',
  styleUrl: './student-documents-page.css',
})
export class StudentDocumentsPage extends BasePage {
  readonly #documents = inject(StudentDocumentsService);
  readonly #current = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #badges = inject(GamificationService);
  readonly #network = inject(NetworkService);
  /**
   * The latest request for the summary. A read compares it with the one it awaited, to learn
   * whether it has been overtaken.
   */
  #newestRead: Promise<Result<PapersSummary>> | null = null;

  protected readonly cameFrom = this.navigationService.checkUserNavigation()?.url;
  protected readonly valuesOf = valuesOf;
  /**
   * Null until a first read succeeds. A read that fails later leaves the earlier papers in place.
   */
  protected readonly papers = signal<PapersSummary | null>(null);
  /** What the form starts with while the certificate is being corrected. */
  protected readonly correction = signal<CertificateValues | null>(null);
  protected readonly isSending = signal(false);
  protected readonly isInvited = signal(false);
  /**
   * Emptied at the end of a deletion, refused or not.
   */
  protected readonly toDelete = signal<{ paper: OfficialPaper; name: string } | null>(null);
  protected readonly isDeleting = signal(false);
  protected readonly badge = signal<Badge | null>(null);

  protected async load(): Promise<Loaded> {
    if (this.#current.isGuest()) {
      // Nothing goes on: a page that was never shown sends no page view.
      return this.whileHere(this.openLink('code', { replace: true }));
    }
    // With papers already there, a further load only refreshes them and leaves the invitation
    // alone. This comes before the offline check, so a page with cards still goes through #read
    // when offline.
    if (this.papers()) return this.#read();
    if (this.#network.isOffline()) return this.navigationService.saveLinkToReload();
    // Both waits run side by side. The one for the purchases gives up after 2000 ms, and the
    // summary below is then used as it stands.
    const [answer] = await Promise.all([
      this.#read(),
      atMost(PURCHASES_PATIENCE, this.#purchases.whenLoaded()),
    ]);
    const isBuyer = this.#purchases.summary().anyPurchases();
    // The answer is tested first because only a successful one has a value.
    this.isInvited.set(answer.ok && answer.value.noneSent && isBuyer);
    return answer;
  }

  /**
   * Corrects the certificate if the school has one and uploads a new one otherwise. The answer
   * goes back to the caller, refusals included, whereas sendFiles shows them itself. As an arrow
   * function it keeps its "this" when it is passed on as a value.
   */
  protected readonly sendCertificate = async (paper: OfficialPaperInput) => {
    const stored = this.papers()?.registrationCertificate;
    const { remoteId } = this.#current;
    const answer = await (stored
      ? this.#send(this.#documents.updateDocument(paper, remoteId, stored.id), THANKS.correction)
      : this.#send(this.#documents.uploadDocument(paper, remoteId), THANKS.certificate));
    // Only a success ends the correction; after a refusal the starting values stay.
    if (answer.ok) this.correction.set(null);
    return answer;
  };

  protected readonly sendFiles = async (paper: OfficialPaperInput): Promise<void> => {
    if (this.isOffline()) return;
    // Holds the upload back only when the purchases are known to include no hours. While they are
    // unknown, the paper is sent.
    if (this.#purchases.known() && !this.#purchases.summary().hasHours()) {
      return void this.openModalPack(HOURS_OFFER, { bannerInfo });
    }
    const answer = await this.#send(
      this.#documents.uploadDocument(paper, this.#current.remoteId),
      paper.type === documentTypeDrivingTheoryCertificate ? THANKS.proof : THANKS.license,
    );
    if (!answer.ok) this.refuse(answer.error);
  };

  protected async deleteDocument({ id }: OfficialPaper): Promise<void> {
    if (this.isOffline()) return;
    this.isDeleting.set(true);
    const request = this.#documents.deleteDocument(id, this.#current.remoteId);
    // This ends after the cards have been read again, so isDeleting covers that read too.
    const answer = await this.#follow(request, THANKS.deletion, NOT_DELETED);
    this.isDeleting.set(false);
    this.toDelete.set(null);
    // Shown last, once the busy flag and the chosen paper are cleared. Another try therefore
    // starts with choosing the paper again.
    if (!answer.ok) this.refuse(answer.error, NOT_DELETED);
  }

  /** An answer that a later one has overtaken gives way to it. */
  async #read(): Promise<Result<PapersSummary>> {
    let awaited;
    let answer;
    this.#newestRead = this.#documents.fetchSummary(this.#current.student);
    // If a second read starts while the first is awaited, the first finds another promise in
    // #newestRead and goes round again. Both callers then end with the second answer, and an older
    // summary can't overwrite a newer one.
    do answer = await this.whileHere((awaited = this.#newestRead));
    while (awaited !== this.#newestRead);
    if (answer.ok) this.papers.set(answer.value);
    return answer;
  }

  /**
   * Keeps isSending on until #follow is done, which for a success includes the new read of the
   * cards.
   */
  async #send(request: Promise<Result<unknown>>, thanks: Thanks): Promise<Result<unknown>> {
    this.isSending.set(true);
    const answer = await this.#follow(request, thanks);
    this.isSending.set(false);
    return answer;
  }

  /** Ends when the cards show what the school holds after the change. */
  async #follow(
    request: Promise<Result<unknown>>,
    thanks: Thanks,
    asked?: Asked,
  ): Promise<Result<unknown>> {
    const answer = await this.outcomeOf(request, asked);
    if (!answer.ok) {
      // The cards may be out of date, or the school still at work.
      void this.#read();
      // After such an error there are two reads, one at once and one after WRITING. If the first
      // is still open by then, it yields to the second.
      if (mayHaveArrived(answer.error)) this.after(WRITING, () => void this.#read());
      return answer;
    }
    const { badge, ...toast } = thanks;
    // Not awaited: the badge arrives in its own time and holds up neither the cards nor the toast.
    if (badge) void this.whileHere(this.#badges.newBadge(badge)).then((won) => this.badge.set(won));
    // A failed read marks the page as failed but does not undo the change: the toast still
    // appears, and the caller gets the answer to the change, not to the read.
    this.failed.set(!(await this.#read()).ok);
    this.launchToaster(toast);
    return answer;
  }
}
