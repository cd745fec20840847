import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { QrnIcon } from '../icon/qrn-icon';
import { Screen } from '../screen/screen';

export type ButtonType =
  'primaryButton' | 'secondaryButton' | 'blackButton' | 'helpButton' | 'navigationButton';

export interface ButtonData {
  type: ButtonType;
  label?: string;
  iconName?: string;
  /** Colours are names of the palette. */
  iconColor?: string;
  backgroundColor?: string;
  loading?: boolean;
  disable?: boolean;
  active?: boolean;
}

/** In px: up to here a help button shows only its icon. */
const NARROW = 480;

const looks: Record<ButtonType, string> = {
  primaryButton: 'btn primary',
  secondaryButton: 'btn secondary',
  blackButton: 'btn black',
  helpButton: 'help-btn',
  navigationButton: 'disc',
};

/** What a screen reader says where an icon stands alone. */
const iconWords: Record<string, string> = {
  ArrowLeft: 'Retour',
  ArrowRight: 'Suivant',
  Times: 'Fermer',
};

/**
 * A button in one of our five types. Its host listens for `click` on the element; it is told of
 * taps on a disabled or waiting button too and decides what they mean.
 */
@Component({
  selector: 'qrn-button',
  imports: [QrnIcon],
  templateUrl: './qrn-button.html',
  styleUrl: './qrn-button.css',
})
export class QrnButton {
  readonly #screen = inject(Screen);
  readonly buttonData = input<ButtonData | null>();

  /** The icon stays when a later record names none. */
  protected readonly icon = linkedSignal<ButtonData | null | undefined, string>({
    source: this.buttonData,
    computation: (data, before) =>
      data?.type === 'helpButton' ? 'QuestionSquare' : data?.iconName || (before?.value ?? ''),
  });

  protected readonly wide = computed(
    () => !['helpButton', 'navigationButton'].includes(this.buttonData()?.type ?? ''),
  );
  protected readonly waiting = computed(() => this.wide() && !!this.buttonData()?.loading);
  protected readonly classes = computed(() => {
    const data = this.buttonData();
    if (!data) return '';
    const names = [data.type, looks[data.type]];
    if (this.waiting()) names.push('loading');
    if (data.type === 'helpButton' && this.#screen.width() <= NARROW) names.push('alone');
    else if (data.disable && data.type !== 'helpButton') names.push('disabled');
    if (data.type === 'navigationButton' && data.backgroundColor)
      names.push(`bg-color-${data.backgroundColor}`);
    return names.join(' ');
  });
  protected readonly spoken = computed(() => {
    const label = this.buttonData()?.label;
    return label || (iconWords[this.icon()] ?? null);
  });
}
