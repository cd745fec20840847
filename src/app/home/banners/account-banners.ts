import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, resource } from '@angular/core';
import { CPFSubscriptionsService } from '../../core/records/cpf-subscriptions-service';
import { DateService } from '../../core/util/date-service';
import { ExamProgress } from '../../exams/offered/exam-progress';
import { QrnIcon } from '../../ui/icon/qrn-icon';
import { fundingNotices } from './funding-notices';

/** At the top of the hubs: training that a training account (CPF) pays, and credits that an exam lacks. */
@Component({
  selector: 'account-banners',
  imports: [NgComponentOutlet, QrnIcon],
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
    @if (credits.hasValue()) {
      <ng-container [ngComponentOutlet]="credits.value().CreditsBanner" />
    } @else if (exam.waitsForCredits()) {
      <button type="button" class="banner room" inert aria-hidden="true">
        <qrn-icon name="WarningCircle" />
        <span><b>IMPORTANT&nbsp;:</b> crédit(s) manquant(s) pour ta réservation d'examen</span>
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
  readonly #dates = inject(DateService);

  protected readonly exam = inject(ExamProgress);
  /** Few lack any, and need its code. */
  protected readonly credits = resource({
    params: () => this.exam.waitsForCredits() === true || undefined,
    loader: () => import('./credits-banner'),
  });
  protected readonly funding = computed(() =>
    fundingNotices(this.#subscriptions.CPFSubscriptions, this.#dates),
  );
}
