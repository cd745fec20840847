/*
 * Walks through the given consent screens and has `Consent` carry out each answer. An index into
 * `screens` selects the current one, from which its words and the dialog's label follow. The three
 * answers share `#once`, which moves on after the answer is dealt with and emits `finished` after
 * the last screen.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { SceneComponent } from '../../../ui';
import { CelebrationAnimation } from '../../../ui/celebration/celebration-animation';
import { HoldFocus } from '../../../ui/dialog/hold-focus';
import { Consent, type ConsentScreen } from '../consent';

/**
 * Keyed by `ConsentScreen`: a new kind of screen needs its entry here.
 */
const words = {
  tracking: {
    title: "On t'accompagne !",
    text: 'Pense à nous autoriser à suivre ton utilisation de l’app pour en profiter pleinement et ne jamais être seul dans ton apprentissage',
  },
  push: {
    title: 'On te coache jusqu’au permis',
    text: 'Personnalise ton entraînement grâce aux notifications et bénéficie de conseils sur mesure jusqu’au permis',
  },
};

/** Prepares a new student for the phone's own questions, one screen each, over the page. */
@Component({
  selector: 'consent-screens',
  imports: [CelebrationAnimation, SceneComponent],
  hostDirectives: [HoldFocus],
  templateUrl: './consent-screens.html',
  styleUrls: ['../../../ui/scene/words-below.css', './consent-screens.css'],
  host: { role: 'dialog', 'aria-modal': 'true', '[attr.aria-label]': 'words().title' },
})
export class ConsentScreens {
  /** At least one. */
  readonly screens = input.required<readonly ConsentScreen[]>();
  readonly finished = output<void>();

  readonly #consent = inject(Consent);
  readonly #at = signal(0);
  protected readonly busy = signal(false);
  /**
   * The index stays in range as long as the list is not empty and does not shrink, since `#once`
   * stops at the last one.
   */
  protected readonly screen = computed(() => this.screens()[this.#at()]!);
  protected readonly words = computed(() => words[this.screen()]);

  protected next(): Promise<void> {
    return this.#once(() => this.#consent.askTracking());
  }
  protected accept(): Promise<void> {
    return this.#once(() => this.#consent.acceptPush());
  }
  /**
   * Refusing moves on just as accepting does; only the call to `Consent` differs.
   */
  protected later(): Promise<void> {
    return this.#once(() => this.#consent.refusePush());
  }

  /**
   * A second tap during an answer is dropped, otherwise it would answer the next screen too. With
   * two screens the index goes from 0 to 1, and the second answer emits `finished`.
   */
  async #once(answer: () => Promise<void>): Promise<void> {
    if (this.busy()) return;
    this.busy.set(true);
    await answer();
    this.busy.set(false);
    if (this.#at() < this.screens().length - 1) this.#at.update((at) => at + 1);
    else this.finished.emit();
  }
}
