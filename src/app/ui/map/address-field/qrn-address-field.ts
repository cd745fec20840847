import {
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { GEOCODER, SHORTEST_SEARCH, type Place } from '../../../platform/map/geocoder';
import { QrnIcon } from '../../icon/qrn-icon';

/** A row that the field offers while it is empty. */
export interface AddressShortcut {
  label: string;
  icon: string;
}

/** A text that was confirmed and gave no place; `failed` when the geocoder didn't answer. */
export interface UnplacedText {
  text: string;
  failed: boolean;
}

/** The pause after a key before suggestions are asked for. */
const PAUSE = 200;
const NONE = 'Aucune adresse trouvée.';
const DOWN = 'La recherche a échoué. Réessaie dans quelques minutes.';

let fields = 0;

/** An address in France, with suggestions as one types. Enter takes the best one. */
@Component({
  selector: 'qrn-address-field',
  imports: [QrnIcon],
  templateUrl: './qrn-address-field.html',
  styleUrl: './qrn-address-field.css',
  host: { '[class.dropped]': 'rows().length || note()' },
})
export class QrnAddressField {
  readonly text = model('');
  readonly placeholder = input('Ville, adresse, code postal...');
  /** Its name for screen readers. */
  readonly label = input('Adresse');
  readonly inputId = input(`qrn_address_${++fields}`);
  /** Shows the delete button also while the field is empty. */
  readonly clearable = input(false);
  /** The page is working on what was chosen. */
  readonly busy = input(false);
  readonly shortcuts = input<readonly AddressShortcut[]>([]);
  /** A word under the shortcuts. */
  readonly shortcutNote = input('');

  readonly chosen = output<Place>();
  readonly unplaced = output<UnplacedText>();
  readonly shortcutChosen = output<AddressShortcut>();
  /** The student changed the text, which no longer is the place chosen. */
  readonly edited = output<string>();
  readonly cleared = output();
  readonly focusChange = output<boolean>();

  readonly #geocoder = inject(GEOCODER);
  private readonly control = viewChild.required<ElementRef<HTMLInputElement>>('control');
  /** Null when the geocoder failed. */
  readonly #found = signal<{ text: string; places: Place[] | null } | null>(null);
  #pause?: ReturnType<typeof setTimeout>;
  #request?: AbortController;

  protected readonly open = signal(false);
  protected readonly asking = signal(false);
  protected readonly rows = computed((): readonly (AddressShortcut & { place?: Place })[] => {
    if (!this.open()) return [];
    if (!this.text()) return this.shortcuts();
    return (this.#found()?.places ?? []).map((place) => ({ ...place, icon: 'Pin', place }));
  });
  protected readonly highlight = linkedSignal({ source: this.rows, computation: () => -1 });
  protected readonly note = computed(() => {
    const found = this.#found();
    if (!this.open()) return '';
    if (!this.text()) return this.shortcutNote();
    return !found || found.places?.length ? '' : found.places ? NONE : DOWN;
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#stop());
  }

  focus(): void {
    this.control().nativeElement.focus({ preventScroll: true });
  }

  /** Also puts a phone's keyboard away. */
  blur(): void {
    this.open.set(false);
    this.control().nativeElement.blur();
  }

  /** Writes the text and takes the best place for it. */
  async search(text: string): Promise<void> {
    this.text.set(text);
    if (!text.trim()) return;
    const known = this.#found();
    const places = known?.text === text && known.places ? known.places : await this.#ask(text);
    if (places === undefined) return;
    // A remembered town is not the first that bears its name.
    const best = places?.find(({ label }) => label === text) ?? places?.[0];
    if (best) this.#choose(best);
    else this.unplaced.emit({ text, failed: !places });
  }

  protected typed(text: string): void {
    this.#stop();
    this.text.set(text);
    this.open.set(true);
    this.edited.emit(text);
    if (text.trim().length < SHORTEST_SEARCH) this.#found.set(null);
    else this.#pause = setTimeout(() => void this.#ask(text), PAUSE);
  }

  protected focused(inside: boolean): void {
    if (this.#found()?.text !== this.text()) this.#found.set(null);
    this.open.set(inside);
    this.focusChange.emit(inside);
  }

  protected key(event: KeyboardEvent): void {
    const count = this.rows().length;
    if (event.key === 'ArrowDown' || event.key === 'ArrowUp') {
      const next =
        event.key === 'ArrowDown' ? this.highlight() + 1 : Math.max(this.highlight(), 0) - 1;
      if (count) this.highlight.set((next + count) % count);
      else this.open.set(true);
    } else if (event.key === 'Enter' && !event.isComposing) {
      if (this.highlight() >= 0) this.pick(this.highlight());
      else void this.search(this.text());
    } else if (event.key === 'Escape' && (count || this.note())) {
      this.open.set(false);
      event.stopPropagation();
    } else return;
    event.preventDefault();
  }

  protected pick(index: number): void {
    const row = this.rows()[index]!;
    if (row.place) this.#choose(row.place);
    else this.shortcutChosen.emit(row);
  }

  protected clear(): void {
    this.#stop();
    this.#found.set(null);
    this.text.set('');
    this.cleared.emit();
    this.focus();
  }

  #choose(place: Place): void {
    this.#stop();
    this.#found.set({ text: place.label, places: [place] });
    this.text.set(place.label);
    this.open.set(false);
    // Who has real keys goes on from the field with Tab.
    if (matchMedia('(pointer: coarse)').matches) this.blur();
    this.chosen.emit(place);
  }

  /** Undefined when the text has changed meanwhile. */
  async #ask(text: string): Promise<Place[] | null | undefined> {
    this.#stop();
    const { signal } = (this.#request = new AbortController());
    this.asking.set(true);
    const places = await this.#geocoder.search(text, signal);
    if (signal.aborted) return undefined;
    this.asking.set(false);
    if (text !== this.text()) return undefined;
    this.#found.set({ text, places });
    return places;
  }

  #stop(): void {
    clearTimeout(this.#pause);
    this.#request?.abort();
    this.asking.set(false);
  }
}
