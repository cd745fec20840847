import { Component, computed, input, output } from '@angular/core';
import { QrnIcon } from '../icon/qrn-icon';
import { keptOptions } from '../options/kept-options';

export interface CardOptions<Id = number | string> {
  debug: boolean;
  /** Reported by `cardClicked`; a card without one never reports a tap. */
  id?: Id;
  nested: boolean;
  locked: boolean;
  /** In pixels. */
  width?: number;
  height?: number;
  /** Added to the box as a class; further classes may follow after a blank, such as "offer list-row". */
  type?: string;
  canClick: boolean;
  safariFix: boolean;
}

/** The box around the content of most pages. */
@Component({
  selector: 'card-comp',
  imports: [QrnIcon],
  templateUrl: './card-component.html',
  styleUrl: './card-component.css',
})
export class CardComponent<Id = number | string> {
  readonly compOptions = input<Partial<CardOptions<Id>> | null>();
  readonly cardClicked = output<Id>();

  protected readonly options = keptOptions<CardOptions<Id>>(this.compOptions, {
    debug: false,
    nested: false,
    locked: false,
    canClick: true,
    safariFix: false,
  });
  protected readonly clickable = computed(
    () => this.options().canClick && this.options().id !== undefined,
  );
  protected readonly classes = computed(() => {
    const { safariFix, type, locked } = this.options();
    const names = ['card', safariFix ? 'qrn-card-ui' : 'qrn-card'];
    if (type) names.push(`qrn-card-${type}`);
    if (locked) names.push('qrn-card-locked');
    return names.join(' ');
  });

  protected tapped(): void {
    const { id } = this.options();
    if (this.clickable() && id !== undefined) this.cardClicked.emit(id);
  }

  /** A real click, since hosts listen for that too. */
  protected pressed({ target, currentTarget }: Event): void {
    if (target === currentTarget) (target as HTMLElement).click();
  }
}
