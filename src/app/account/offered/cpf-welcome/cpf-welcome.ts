/*
 * Shows a welcome whose single button starts the film and tells the server that the subscriptions
 * were displayed. Opening the modal and a successful acknowledgement are both counted in the
 * statistics, once per subscription. The parent owns the visibility: it hears `started` on each
 * click and `closed` once the acknowledgement is settled or given up.
 */
import { Component, inject, input, output, signal, type OnInit } from '@angular/core';
import { StatsService } from '../../../core/outlets/stats-service';
import type { CPFSubscription } from '../../../core/records/cpf-subscription';
import { CPFSubscriptionsService } from '../../../core/records/cpf-subscriptions-service';
import type { Student } from '../../../core/student/student';
import { ModalComponent, QrnPicture } from '../../../ui';

/** The server will never take the acknowledgement. */
const HOPELESS = [400, 403, 404];

/**
 * Welcomes a student whose training account (CPF) pays. The page shows it while subscriptions are
 * `video_displayable`, and the film about the training when `started`.
 */
@Component({
  selector: 'cpf-welcome',
  imports: [ModalComponent, QrnPicture],
  template: `
    <modal-comp [compOptions]="options">
      <div class="welcome">
        <img src="quorna-assets/mascot-joy.svg" alt="" width="128" height="128" />
        <h2>Très bon choix&nbsp;!</h2>
        <p>Ton inscription via ton <b>Compte de Formation</b> est bien enregistrée.</p>
        <p>
          <qrn-picture name="books" [size]="20" /> Tu peux dès maintenant réviser ton code de la
          route en illimité&nbsp;!
        </p>
        <button type="button" class="btn primary" (click)="start()">Découvrir ma formation</button>
      </div>
    </modal-comp>
  `,
  styles: `
    .welcome {
      display: grid;
      justify-items: center;
      gap: var(--space-3);
    }
    h2 {
      font: var(--type-title);
    }
    qrn-picture {
      display: inline-block;
      vertical-align: -4px;
    }
    .btn {
      margin-top: var(--space-2);
    }
  `,
})
export class CpfWelcome implements OnInit {
  readonly student = input.required<Student>();
  readonly subscriptions = input.required<readonly CPFSubscription[]>();
  readonly started = output();
  readonly closed = output();

  readonly #service = inject(CPFSubscriptionsService);
  readonly #stats = inject(StatsService);
  /**
   * Not closable, so `start` is the one way to `closed`.
   */
  protected readonly options = {
    id: 'customModalCPFSubscription',
    closable: false,
    dynamicHeight: true,
  };
  readonly #sending = signal(false);
  /**
   * Remembers that an earlier attempt has ended, which makes the next failure the last.
   */
  #refused = false;

  /**
   * Required inputs can't be read in the constructor yet, and `#tell` needs the subscriptions.
   */
  ngOnInit(): void {
    this.#tell('modal:display_cpf');
  }

  /**
   * The film starts on each click, before the server is asked and even while an earlier
   * acknowledgement is still under way; only the request is limited to one at a time.
   */
  protected async start(): Promise<void> {
    this.started.emit();
    if (this.#sending()) return;
    this.#sending.set(true);
    const ids = this.subscriptions().map(({ id }) => id);
    const answer = await this.#service.updateExamReservationDisplayed(this.student(), ids);
    this.#sending.set(false);
    if (answer.ok) this.#tell('modal:start_cpf');
    // Nobody is held here by a server that fails twice.
    const over = answer.ok || this.#refused || HOPELESS.includes(answer.error.status ?? 0);
    // Set after `over` is worked out, so that a first failure doesn't count as the second. A 500,
    // or an error without a status, keeps the modal for one more try, whose outcome closes it
    // either way; a 404 closes it at once.
    this.#refused = true;
    if (over) this.closed.emit();
  }

  /**
   * Sends one event per subscription, none for an empty list. The price is divided by 100 and
   * written with two decimals: 149900 becomes '1499.00'.
   */
  #tell(name: 'modal:display_cpf' | 'modal:start_cpf'): void {
    for (const one of this.subscriptions()) {
      this.#stats.send({
        name,
        payload: {
          cpf_subscription_id: one.id,
          cpf_offer_id: one.offer_id,
          cpf_offer_name: one.name,
          cpf_offer_type: one.offer_type,
          cpf_offer_price: (one.ttc_price / 100).toFixed(2),
          cpf_edof_id: one.offer_external_id,
          cpf_offer_credits: one.credits,
        },
      });
    }
  }
}
