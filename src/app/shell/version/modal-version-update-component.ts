/*
 * Shows the text and button of a version message, with defaults for whatever the message lacks.
 * The inputs come from the properties given to the modal, and the computed values follow them. The
 * button's click leads to the store, to a reload or just to closing, depending on the message's
 * action and on whether the update is forced.
 */
import { Component, computed, ElementRef, inject, input } from '@angular/core';
import type { VersionMessage } from '../../core/outlets/message-info-version-service';
import { StorePage } from '../../core/outlets/store-page';
import { Device } from '../../platform/device/device';
import { QrnButton, type ButtonData } from '../../ui/button/qrn-button';

const TOO_OLD =
  'La version de ton app est trop ancienne pour être compatible avec nos dernières fonctionnalités. Fais la mise à jour pour continuer ton expérience !';

/** Tells of a new version; a forced update leaves no other way than to install it. */
@Component({
  selector: 'modal-version-update-component',
  imports: [QrnButton],
  templateUrl: './modal-version-update-component.html',
  styleUrl: './modal-version-update-component.css',
  host: { '[class.non-blocking]': '!forceUpdate()' },
})
export class ModalVersionUpdateComponent {
  readonly type = input('');
  /**
   * The code that presents the modal reads the property of this name too, to decide whether a tap
   * outside closes it.
   */
  readonly closable = input(false);
  readonly versionMessage = input<Partial<VersionMessage> | null>();

  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #device = inject(Device);
  readonly #store = inject(StorePage);

  protected readonly cross: ButtonData = { type: 'navigationButton', iconName: 'Times' };
  /**
   * An empty text counts as missing, so the default stands in for it as well.
   */
  protected readonly message = computed(() => this.versionMessage()?.message || TOO_OLD);
  protected readonly action = computed(() => this.versionMessage()?.action);
  protected readonly forceUpdate = computed(() => Boolean(this.versionMessage()?.force_update));
  protected readonly button = computed<ButtonData>(() => ({
    type: this.forceUpdate() ? 'primaryButton' : 'blackButton',
    label: this.versionMessage()?.cta_name || 'Mettre à jour',
  }));

  async closeModal(): Promise<void> {
    await this.#element.closest('ion-modal')?.dismiss();
  }

  /**
   * The store action leaves the modal open behind it. Otherwise an optional update just closes,
   * while a forced one closes only for 'SplashMessage' and stays open for other actions.
   */
  async goToStore(): Promise<void> {
    if (this.action() === 'SplashMessageRedirectingToStore') return this.redirectToStore();
    if (this.forceUpdate()) {
      if (this.action() !== 'SplashMessage') return;
      // The reload does not end the method: closing is still asked for below.
      if (!this.#device.isPhone) location.reload();
    }
    await this.closeModal();
  }

  redirectToStore(): Promise<void> {
    return this.#store.open();
  }
}
