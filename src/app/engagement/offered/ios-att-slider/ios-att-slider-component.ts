/*
 * Covers the page with a short text and one button until the question about tracking is settled.
 * On creation `#choose` reads and clears two stored marks, which decide between the texts `first`
 * and `again`. The button calls `next`, which waits for `TrackingConsent` and then emits
 * `outputIOSATT`; the component does not remove itself, so its host has to.
 */
import { Component, inject, output, signal } from '@angular/core';
import { ConfigService } from '../../../core/config/config-service';
import { TrackingConsent } from '../../../core/outlets/tracking-consent';
import { CelebrationAnimation } from '../../../ui/celebration/celebration-animation';
import { HoldFocus } from '../../../ui/dialog/hold-focus';

const first = {
  title: 'Avant de continuer...',
  text: "Pense à nous autoriser à suivre ton utilisation de l'app pour en profiter pleinement et ne jamais être seul dans ton apprentissage.",
};
const again = {
  title: 'Ravis de te revoir !',
  text: "Avant de poursuivre, pense à nous autoriser à suivre ton utilisation de l'app pour ne jamais être seul dans ton apprentissage.",
};

/** Prepares for the phone's question about tracking, then has it asked. Covers its host's page. */
@Component({
  selector: 'ios-att-slider-comp',
  imports: [CelebrationAnimation],
  hostDirectives: [HoldFocus],
  template: `
    <celebration-animation name="tracking" />
    <h1>{{ words()?.title }}</h1>
    <p>{{ words()?.text }}</p>
    <button type="button" class="btn primary" [disabled]="asking()" (click)="next()">
      Suivant
    </button>
  `,
  styles: `
    :host {
      position: fixed;
      inset: 0;
      z-index: 30;
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: var(--space-4);
      overflow: hidden auto;
      padding: calc(var(--space-12) + var(--ion-safe-area-top, 0px)) var(--space-6)
        calc(var(--space-6) + var(--ion-safe-area-bottom, 0px));
      background: var(--color-white);
      text-align: center;
    }
    h1 {
      margin-top: var(--space-6);
    }
    p {
      max-width: 480px;
    }
    .btn {
      flex: none;
      max-width: 480px;
      margin-top: auto;
    }
  `,
  host: { role: 'dialog', 'aria-modal': 'true', '[attr.aria-label]': 'words()?.title' },
})
export class IosAttSliderComponent {
  /** The question has been dealt with. */
  readonly outputIOSATT = output<'close'>();

  readonly #config = inject(ConfigService);
  readonly #tracking = inject(TrackingConsent);
  /**
   * Null until the settings have been read; title, text and label stay empty for that moment.
   */
  protected readonly words = signal<typeof first | null>(null);
  /**
   * Stays true once set, so the button cannot ask a second time, even after the answer.
   */
  protected readonly asking = signal(false);

  constructor() {
    void this.#choose();
  }

  protected async next(): Promise<void> {
    this.asking.set(true);
    // The answer itself is not looked at here: a refusal leads on just as consent does.
    await this.#tracking.ask();
    this.outputIOSATT.emit('close');
  }

  async #choose(): Promise<void> {
    let isFirst = false;
    // Reading and clearing in one update makes the marks count for a single opening. With
    // `iOSATTFirstTime` true the student gets `first` now, and `again` the next time, unless a
    // mark has been set anew.
    await this.#config.update(({ iOSATTFirstTime, iOSATTFromRegister }) => {
      isFirst = iOSATTFirstTime || iOSATTFromRegister;
      return { iOSATTFirstTime: false, iOSATTFromRegister: false };
    });
    // Must follow the awaited update, since `isFirst` gets its value inside the callback.
    this.words.set(isFirst ? first : again);
  }
}
