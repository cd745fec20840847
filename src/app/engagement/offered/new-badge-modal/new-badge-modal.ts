/*
 * Shows one badge in a modal with confetti, and leaves its showing and hiding to the host, which
 * has to take it away when `closed` fires.
 */
import { Component, inject, input, output } from '@angular/core';
import { NavigationService } from '../../../shell/navigation/navigation-service';
import { ConfettisComponent } from '../../../ui/celebration/confettis-component';
import { QrnIcon } from '../../../ui/icon/qrn-icon';
import { ModalComponent } from '../../../ui/modal/modal-component';
import type { Badge } from '../badge';
import { BadgePicture } from '../badge-picture/badge-picture';

/** Celebrates a badge. The page shows it while `newBadge` of GamificationService has given one. */
@Component({
  selector: 'new-badge-modal',
  imports: [BadgePicture, ConfettisComponent, ModalComponent, QrnIcon],
  templateUrl: './new-badge-modal.html',
  styleUrls: ['../../badge-colours.css', './new-badge-modal.css'],
})
export class NewBadgeModal {
  readonly badge = input.required<Badge>();
  readonly closed = output();

  readonly #navigation = inject(NavigationService);
  protected readonly options = {
    id: 'customModalLastObtainedBadge',
    closable: false,
    dynamicHeight: true,
  };

  protected seeAll(): void {
    // `emit` runs the host's handler at once, so the host hears of the closing before the
    // navigation begins. Nothing waits for the navigation to end.
    this.closed.emit();
    void this.#navigation.open('reussites');
  }
}
