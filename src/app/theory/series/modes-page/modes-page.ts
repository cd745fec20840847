/*
 * Lists the five ways into the training as tiles and opens the one that is tapped. The template
 * draws a placeholder for each mode until the page has loaded, then a button that hands its mode
 * to open(). There a guest may be shown a modal instead of the page.
 */
import { Component, inject } from '@angular/core';
import type { ModalType } from '../../../core/ports/modal-types';
import { CurrentStudent } from '../../../core/student/current-student';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnIcon, QrnPicture } from '../../../ui';

/**
 * A mode without `guestModal` is open to guests as well.
 */
interface Mode {
  title: string;
  link: string;
  picture: string;
  /** What a guest sees instead. */
  guestModal?: ModalType;
}

/** The ways into the training. */
@Component({
  selector: 'modes-page',
  imports: [PageFrame, QrnIcon, QrnPicture],
  template: `
    <page-frame [page]="this" heading="Code de la route" tab="code" width="hub">
      <h2>Entraînements au code</h2>
      <div class="tile-grid">
        @for (mode of modes; track mode.link) {
          @if (!loaded()) {
            <div class="card" [class.first]="$first"><i class="bone"></i></div>
          } @else {
            <button type="button" class="card" [class.first]="$first" (click)="open(mode)">
              @if ($first) {
                <span class="tile big"><qrn-picture [name]="mode.picture" /></span>
                <b>{{ mode.title }}</b>
                <span class="round-arrow"><qrn-icon name="ArrowRight" /></span>
              } @else {
                <span class="top">
                  <span class="tile"><qrn-picture [name]="mode.picture" /></span>
                  <qrn-icon name="Chevron" />
                </span>
                <b>{{ mode.title }}</b>
              }
            </button>
          }
        }
      </div>
    </page-frame>
  `,
  styleUrl: './modes-page.css',
})
export class ModesPage extends BasePage {
  readonly #students = inject(CurrentStudent);
  protected override readonly loadsAfter = 2;

  /**
   * The order shows on screen: the first mode gets the large card with the arrow. The template
   * tracks the tiles by `link`, so two modes must not share one.
   */
  protected readonly modes: readonly Mode[] = [
    {
      title: 'Séries simples',
      link: 'series/entrainements',
      picture: 'vertical-traffic-light',
    },
    {
      title: 'Examens blancs',
      link: 'series/examens',
      picture: 'stopwatch',
      guestModal: 'modalSeriesGuest',
    },
    {
      title: 'Séries thématiques',
      link: 'series/thematiques',
      picture: 'puzzle-piece',
      guestModal: 'modalSeriesGuest',
    },
    {
      title: 'Mes erreurs',
      link: 'series/erreurs/buffer',
      picture: 'adhesive-bandage',
      guestModal: 'modalSeriesGuest',
    },
    {
      title: 'Crash Test',
      link: 'series/crashtest/buffer',
      picture: 'collision',
      guestModal: 'marketingRegister',
    },
  ];

  protected load(): void {
    // All is here.
  }

  /**
   * Whether the student is a guest is asked at the tap, not when the tiles are drawn, so someone
   * who has signed in since goes straight through. For a guest "Examens blancs" opens
   * `modalSeriesGuest` and "Crash Test" opens `marketingRegister`; a student gets `series/examens`
   * or `series/crashtest/buffer`. "Séries simples" names no modal and opens for both.
   */
  protected open({ link, guestModal }: Mode): void {
    if (guestModal && this.#students.isGuest()) this.openModalPack(guestModal);
    else void this.openLink(link);
  }
}
