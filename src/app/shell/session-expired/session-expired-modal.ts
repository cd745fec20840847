/*
 * A dialog about the ended sign-in that reports its own viewing and leaving to the statistics.
 * Both ways out go through `closeModalPack`, so a departure by link is counted like a plain
 * closing.
 */
import { Component, ElementRef, inject, input } from '@angular/core';
import { Links, type NavigationOptions } from '../../core/ports/links';
import { QrnIcon } from '../../ui/icon/qrn-icon';
import { dismissAround } from '../dismiss-around';
import { ModalStats } from '../modal-stats';

/** Tells the student that the sign-in has expired. */
@Component({
  selector: 'session-expired-modal',
  imports: [QrnIcon],
  templateUrl: './session-expired-modal.html',
  styles: `
    .dialog {
      background: #fff;
      border-radius: var(--radius);
      box-shadow: var(--shadow-float);
      padding: 32px 24px 24px;
      text-align: center;
      display: grid;
      justify-items: center;
      gap: 16px;
      position: relative;
    }
    .dialog .disc {
      position: absolute;
      top: 16px;
      right: 16px;
    }
    h2 {
      padding: 0 40px;
      font: var(--type-title);
    }
  `,
})
export class SessionExpiredModal {
  readonly type = input('');

  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #stats = inject(ModalStats);
  readonly #links = inject(Links);

  constructor() {
    // Counted on creation, thus once for each instance.
    this.#stats.viewed('disconnected');
  }

  async closeModalPack(): Promise<void> {
    // Reported before the dismissal is awaited, so a slow or failed one doesn't lose it.
    this.#stats.left('disconnected');
    await dismissAround(this.#element);
  }

  async openLink(link: string, options?: NavigationOptions): Promise<void> {
    // The dialog goes first; the link opens only after the dismissal has succeeded.
    await this.closeModalPack();
    await this.#links.open(link, options);
  }
}
