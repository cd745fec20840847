import {
  Component,
  computed,
  input,
  type OnChanges,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { keptOptions } from '../options/kept-options';

type Value = string | number | boolean;

export interface CustomRadioOptions {
  debug: boolean;
  options: { value: Value; text: string }[];
  /** The first one's value when it is missing. */
  selected?: Value;
  isWhite: boolean;
  isSmall: boolean;
}

let count = 0;

/** A choice among a few, side by side. An `aria-label` on the element names it. */
@TraceMethods('CustomRadioComponent')
@Component({
  selector: 'custom-radio-comp',
  templateUrl: './custom-radio-component.html',
  styleUrl: './custom-radio-component.css',
  host: { '[attr.role]': 'options().options.length ? "radiogroup" : null' },
})
export class CustomRadioComponent implements OnChanges, OnInit {
  readonly compOptions = input<Partial<CustomRadioOptions> | null>();
  readonly userSelection = output<Value>();

  protected readonly options = keptOptions<CustomRadioOptions>(this.compOptions, {
    debug: false,
    options: [],
    isWhite: false,
    isSmall: false,
  });
  protected readonly width = computed(
    () => Math.round(10000 / this.options().options.length) / 100,
  );
  protected readonly value = signal<Value | undefined>(undefined);
  protected readonly index = signal(0);
  protected readonly name = `cr-${++count}`;

  ngOnChanges(): void {
    this.select();
  }
  ngOnInit(): void {
    this.select();
  }

  changeValue(index: number, value: Value): void {
    this.index.set(index);
    this.value.set(value);
    this.userSelection.emit(value);
  }

  /** Pages count on being told what is selected, also when nobody has chosen yet. */
  protected select(): void {
    const { options, selected } = this.options();
    if (!options[0]) return;
    const index = selected === undefined ? 0 : options.findIndex((o) => o.value === selected);
    this.changeValue(index, selected ?? options[0].value);
  }
}
