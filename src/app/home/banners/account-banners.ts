import { Component, computed, inject } from '@angular/core';
import { CPFSubscriptionsService } from '../../core/records/cpf-subscriptions-service';
import { OffersService } from '../../core/records/offers-service';
import { DateService } from '../../core/util/date-service';
import { examCreditsCheckout } from '../../exams/offered/exam-credits';
import { ExamProgress } from '../../exams/offered/exam-progress';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { QrnIcon } from '../../ui/icon/qrn-icon';
import { fundingNotices } from './funding-notices';

/** At the top of the hubs: training that a training account (CPF) pays, and credits that an exam lacks. */
@Component({
  selector: 'account-banners',
  imports: [QrnIcon],
  template: `
    @for (one of funding().startingSoon; track one.id) {
      <p class="banner sky">
        <qrn-icon name="Info" />
        <span>
          Ta souscription CPF N°{{ one.external_id }} prendra effet le
          <b>{{ one.session_start_date }}</b>. Tes crédits seront disponibles à cette date sur ton
          compte Quorna
        </span>
      </p>
    }
    @for (one of funding().inProcess; track one.id) {
      <p class="banner sky">
        <qrn-icon name="Info" />
        <span>
          Ton dossier est en cours de traitement par le site du CPF. Une fois validé, tes crédits
          CPF seront ajoutés à ton compte Quorna
        </span>
      </p>
    }
    @if (exam.waitsForCredits(); as misses) {
      <button
        type="button"
        class="banner butter"
        [class.room]="misses === 'likely'"
        [inert]="misses === 'likely'"
        [attr.aria-hidden]="misses === 'likely' || null"
        (click)="crediterCompte()"
      >
        <qrn-icon name="WarningCircle" />
        <span>
          @switch (checkout.state()) {
            @case ('checking') {
              Vérification de ton paiement…
            }
            @case ('late') {
              <b>Paiement pas encore reçu&nbsp;:</b> cela peut prendre un moment
            }
            @default {
              <b>IMPORTANT&nbsp;:</b> crédit(s) manquant(s) pour ta réservation d'examen
            }
          }
        </span>
        <qrn-icon name="Chevron" />
      </button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .banner {
      align-items: center;
      width: 100%;
      text-align: start;
    }
    .banner.room {
      background: var(--color-neutral-4);
    }
    .room > * {
      visibility: hidden;
    }
    span {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class AccountBanners {
  readonly #subscriptions = inject(CPFSubscriptionsService);
  readonly #offers = inject(OffersService);
  readonly #navigation = inject(NavigationService);
  readonly #dates = inject(DateService);

  protected readonly exam = inject(ExamProgress);
  protected readonly checkout = examCreditsCheckout();
  protected readonly funding = computed(() =>
    fundingNotices(this.#subscriptions.CPFSubscriptions, this.#dates),
  );

  constructor() {
    void this.checkout.look();
  }

  /** The shop settles what an exam lacks, as long as it sells single hours. */
  protected crediterCompte(): void {
    // The exam's page tells more of a payment that is being looked for.
    if (this.checkout.state()) return void this.#navigation.open('mon-inscription-examen');
    const sellsHours = this.#offers.offers.some(({ offer_type }) => offer_type === 'hour');
    if (sellsHours) void this.checkout.pay(() => this.#navigation.open('examRegalurization'));
    else console.error('AccountBanners crediterCompte: no offer of the type "hour"');
  }
}
