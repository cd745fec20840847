import { Component, computed, input, output } from '@angular/core';
import type { GearboxType } from '../../core/meeting-points/meeting-point';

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
  styles: `
    :host {
      display: flex;
      padding: 2px;
      border-radius: var(--radius);
      background: var(--color-neutral-4);
    }
    label {
      position: relative;
      flex: 1;
      padding: 10px var(--space-3);
      border-radius: 14px;
      color: var(--color-neutral-2);
      font-weight: 500;
      text-align: center;
      white-space: nowrap;
      transition: background-color var(--motion-change);
    }
    label:has(:checked) {
      background: var(--color-white);
      box-shadow: var(--shadow-card);
      color: var(--color-neutral-1);
      font-weight: 700;
    }
    input {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      border-radius: inherit;
      appearance: none;
      cursor: pointer;
    }
    @media (width < 360px) {
      label {
        padding-inline: var(--space-1);
      }
    }
  `,
  host: { role: 'radiogroup', 'aria-label': 'Type de boîte de vitesse' },
})
export class GearboxToggle {
  readonly value = input.required<string>();
  readonly all = input('');
  readonly chosen = output<GearboxType>();

  protected readonly name = `qrn_gearbox_${++toggles}`;
  protected readonly choices = computed((): { value: GearboxType; text: string }[] => [
    { value: 'bvm', text: 'Boîte manuelle' },
    { value: 'bva', text: 'Boîte auto' },
    ...(this.all() ? [{ value: 'all' as const, text: this.all() }] : []),
  ]);
}
