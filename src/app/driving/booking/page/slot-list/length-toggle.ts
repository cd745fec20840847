/*
 * Radio buttons for a lesson of one or two hours; the parent binds the length both ways, so a
 * change here reaches it and its value sets the checked button.
 */
import { Component, model } from '@angular/core';

@Component({
  selector: 'length-toggle',
  template: `
    @for (choice of [1, 2]; track choice) {
      <label>
        <input
          type="radio"
          name="lesson_length"
          [checked]="choice === hours()"
          (change)="hours.set(choice)"
        />
        {{ choice }}h
      </label>
    }
  `,
  styleUrl: '../../../../ui/radio/segments.css',
  host: { role: 'radiogroup', 'aria-label': 'Durée de la leçon' },
})
export class LengthToggle {
  readonly hours = model.required<number>();
}
