/*
 * Radio buttons for a gearbox type. Which one is checked follows the host's `value`; a change is
 * only emitted, so the host has to pass it back in.
 */
import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import type { GearboxType } from '../../core/meeting-points/meeting-point';
import { GEARBOX_KINDS, gearboxes } from '../../core/records/gearbox';
import { Screen } from '../screen/screen';

/**
 * Gives each toggle its own radio name. Under a shared name the browser would take two toggles for
 * one group, and checking in one would uncheck the other.
 */
let toggles = 0;

/** Manual or automatic, and both where `all` gives that choice a name. */
@Component({
  selector: 'gearbox-toggle',
  template: `
    @for (choice of choices(); track choice.value) {
      <label>
        <input
          type="radio"
          [name]="name"
          [checked]="choice.value === value()"
          (change)="chosen.emit(choice.value)"
        />
        {{ choice.text }}
      </label>
    }
  `,
  styleUrl: '../radio/segments.css',
  host: { role: 'radiogroup', 'aria-label': 'Type de boîte de vitesses' },
})
export class GearboxToggle {
  readonly value = input.required<string>();
  readonly all = input('');
  /** "automatique" is written out from 768 px. */
  readonly inFull = input(false, { transform: booleanAttribute });
  readonly chosen = output<GearboxType>();

  readonly #screen = inject(Screen);
  protected readonly name = `qrn_gearbox_${++toggles}`;
  /**
   * The gearboxes keep the order of their list; 'all' comes last, and only when `all` holds a
   * text.
   */
  protected readonly choices = computed((): { value: GearboxType; text: string }[] => [
    ...gearboxes.map((value) => {
      const { name, short } = GEARBOX_KINDS[value];
      return { value, text: this.inFull() && this.#screen.desktop() ? name : short };
    }),
    ...(this.all() ? [{ value: 'all' as const, text: this.all() }] : []),
  ]);
}
