/*
 * Shows the welcome in a modal that only its button ends, and sends statistics for every
 * subscription in it. The events of the display go out on init. A tap then asks for the film,
 * closes the window and tells the server which subscriptions were welcomed, in that order. The
 * events of the start follow only if the server's answer is ok.
 */
import { Component, inject, input, output, type OnInit } from '@angular/core';
import { trainingFilm } from '../../../environments/films-and-forms';
import { StatsService } from '../../core/outlets/stats-service';
import type { CPFSubscription } from '../../core/records/cpf-subscription';
import { CPFSubscriptionsService } from '../../core/records/cpf-subscriptions-service';
import { CurrentStudent } from '../../core/student/current-student';
import { VideoOverlay } from '../../shell/video/video-overlay';
import { ModalComponent } from '../../ui/modal/modal-component';
import { QrnPicture } from '../../ui/picture/qrn-picture';

/** Welcomes a student whose training account (CPF) pays, then shows the film about the training. */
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
  readonly subscriptions = input.required<readonly CPFSubscription[]>();
  readonly closed = output();

  readonly #service = inject(CPFSubscriptionsService);
  readonly #student = inject(CurrentStudent);
  readonly #video = inject(VideoOverlay);
  readonly #stats = inject(StatsService);
  protected readonly options = {
    id: 'customModalCPFSubscription',
    closable: false,
    dynamicHeight: true,
  };
  /**
   * Set before the first wait and never reset, so a double tap yields one film, one `closed` and
   * one request.
   */
  #started = false;

  ngOnInit(): void {
    // A required input has no value yet in the constructor; reading it there would throw.
    this.#tell('modal:display_cpf', this.subscriptions());
  }

  /** Nobody waits for the server: a welcome that it has not noted comes back at the next visit. */
  protected async start(): Promise<void> {
    const { student } = this.#student;
    if (this.#started || !student) return;
    this.#started = true;
    // Kept from before the wait, because the input may hold another list by the time the server
    // answers. The ids sent and the events of the start thus concern the same subscriptions.
    const seen = this.subscriptions();
    // Asked for before `closed`, since that lets `ArrivalPrompts` go on to its own `replay()`.
    void this.#video.showEmbed(trainingFilm);
    this.closed.emit();
    const ids = seen.map(({ id }) => id);
    // The window may be gone when this resolves, so what follows uses only a service and `seen`,
    // and no output.
    const answer = await this.#service.updateExamReservationDisplayed(student, ids);
    if (answer.ok) this.#tell('modal:start_cpf', seen);
  }

  /**
   * One event goes out for each subscription, and none for an empty list. The price is divided by
   * 100 and sent as text with two decimals: a `ttc_price` of 149900 becomes "1499.00".
   */
  #tell(name: 'modal:display_cpf' | 'modal:start_cpf', all: readonly CPFSubscription[]): void {
    for (const one of all) {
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
