import { Component, computed, input, output, signal } from '@angular/core';

const HOURS = ['12', '1', '2', '3', '4', '5', '6', '7', '8', '9', '10', '11'];
const MINUTES = Array.from({ length: 12 }, (_, i) => String(5 * i).padStart(2, '0'));

/** A clock on which the student picks an hour, then the minutes. */
@Component({
  selector: 'clock-face',
  templateUrl: './clock-face.html',
  styleUrl: './clock-face.css',
})
export class ClockFace {
  /** In a popup the minutes stay, so that they can be corrected. */
  readonly popup = input(false);
  /** "HH:MM". */
  readonly picked = output<string>();

  protected readonly morning = signal(false);
  protected readonly dial = signal<'hours' | 'minutes'>('hours');
  protected readonly hands = signal({ hours: 0, minutes: 0 });
  protected readonly digits = computed(() => (this.dial() === 'hours' ? HOURS : MINUTES));
  #hour = 0;

  setAmPm(morning: boolean): void {
    this.morning.set(morning);
  }

  protected point(position: number): void {
    this.hands.update((hands) => ({ ...hands, [this.dial()]: 30 * position }));
  }

  protected pick(position: number): void {
    if (this.dial() === 'hours') this.setHours(position);
    else this.setMinutes(5 * position);
  }

  /** From the position on the dial: 0 is noon, or midnight in the morning. */
  setHours(position: number): void {
    this.#hour = position + (this.morning() ? 0 : 12);
    this.dial.set('minutes');
  }

  setMinutes(minutes: number): void {
    this.hands.set({ hours: 0, minutes: 0 });
    if (!this.popup()) {
      this.dial.set('hours');
      this.morning.set(false);
    }
    this.picked.emit([this.#hour, minutes].map((n) => String(n).padStart(2, '0')).join(':'));
  }
}
