/*
 * Draws the notices about funded training and, below them, a button for the credits that an exam
 * lacks. The notices come from the subscription records through `fundingNotices`. The button
 * depends on `waitsForCredits()`: 'likely' only keeps its room, inert and with hidden contents,
 * while `true` also starts the resource that loads `MissingCredits`. Once that is there, a tap
 * goes to its `crediterCompte()`; without it, a tap opens the exam's page.
 */
import {
  Component,
  computed,
  inject,
  Injector,
  resource,
  runInInjectionContext,
} from '@angular/core';
import { CPFSubscriptionsService } from '../../core/records/cpf-subscriptions-service';
import { DateService } from '../../core/util/date-service';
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
    @if (exam.waitsForCredits(); as waits) {
      @let credits = missing.hasValue() ? missing.value() : null;
      @let isComing = waits === 'likely' || missing.isLoading();
      <button
        type="button"
        class="banner butter"
        [class.room]="isComing"
        [inert]="isComing"
        [attr.aria-hidden]="isComing || null"
        (click)="credits ? credits.crediterCompte() : navigation.open('mon-inscription-examen')"
      >
        <qrn-icon name="WarningCircle" />
        <span>
          @if (credits?.isAwaited()) {
            Vérification de ton paiement…
          } @else {
            <b>IMPORTANT&nbsp;:</b> crédit(s) manquant(s) pour ta réservation d'examen
          }
        </span>
        @if (credits?.isBusy()) {
          <i class="spinner orange"></i>
        } @else {
          <qrn-icon name="Chevron" />
        }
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
  /**
   * Kept for the loader, which creates `MissingCredits` long after this component's own injection
   * context has ended.
   */
  readonly #injector = inject(Injector);

  protected readonly exam = inject(ExamProgress);
  protected readonly navigation = inject(NavigationService);
  /** Few lack any, and need its code. Should that not come, the exam's page sells them too. */
  protected readonly missing = resource({
    // A resource stays idle while its params are undefined. Both `false` and 'likely' fail the
    // strict comparison, so neither loads any code.
    params: () => this.exam.waitsForCredits() === true || undefined,
    loader: async () => {
      // If this import rejects, the resource ends in error, `hasValue()` is false and the template
      // takes `credits` as null.
      const { MissingCredits } = await import('./missing-credits');
      // The fields of `MissingCredits` call `inject()`, which throws outside an injection context,
      // and none is left after an `await`.
      const missing = runInInjectionContext(this.#injector, () => new MissingCredits());
      // Nobody reads first that they lack what they may have just paid.
      await missing.checkouts.look();
      // Until this point the resource counts as loading, so the template still holds the banner's
      // empty room.
      return missing;
    },
  });
  /**
   * On 11/03/2026 a subscription that starts on 12/03/2026 is in `startingSoon`. One that starts
   * on 11/03/2026 is in `inProcess` if its state is still 'accepted' and its welcome has been
   * displayed, and otherwise in neither.
   */
  protected readonly funding = computed(() =>
    fundingNotices(this.#subscriptions.CPFSubscriptions, this.#dates),
  );
}
