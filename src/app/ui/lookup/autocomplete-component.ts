import { Component, computed, type ElementRef } from '@angular/core';
import { input, type OnChanges, output, signal, viewChild } from '@angular/core';
import { afterRelease } from '../field/after-release';
import { QrnIcon } from '../icon/qrn-icon';
import { FloatList } from './float-list';
import { keptOptions } from '../options/kept-options';
import { Candidates } from './candidates';
import { type Candidate, type LookupOptions, reduced, reported, shownText } from './lookup-options';

const POSTAL_CODE = /^\s*\d{5}\s*$/;

let lastId = 0;
/** The time, but never the same for two fields. */
const newId = () => `autocomplete_field${(lastId = Math.max(Date.now(), lastId + 1))}`;

/** The field in which the student picks one of many: a town, a reason, a number of hours. */
@Component({
  selector: 'autocomplete-comp',
  imports: [FloatList, QrnIcon],
  templateUrl: './autocomplete-component.html',
  styleUrls: ['../field/box.css', './autocomplete-component.css'],
  host: { '(document:mousedown)': 'pressed($event)', '(focusout)': 'left($event)' },
})
export class AutocompleteComponent implements OnChanges {
  readonly compOptions = input<Partial<LookupOptions> | null>();
  /** The picked value, or an empty list when nothing is picked; a list of results in a search. */
  readonly inputSelected = output<unknown>();

  protected readonly options = keptOptions<LookupOptions>(
    this.compOptions,
    {
      debug: false,
      type: 'autocomplete',
      required: true,
      id: newId(),
      value: '',
      placeholder: '',
      selectData: [],
    },
    { fallBack: ['service', 'fields', 'fieldname', 'output'] },
  );
  protected readonly select = computed(() => this.options().type === 'select');
  protected readonly blocked = computed(() => !this.select() && !this.options().service);
  protected readonly text = signal('');
  protected readonly found = new Candidates();
  protected readonly candidates = this.found.list;
  protected readonly picked = signal<Candidate | null>(null);
  protected readonly open = signal(false);
  protected readonly highlight = signal(-1);
  /** The text stood for no entry, or for several, and is gone. */
  readonly noMatch = signal(false);
  protected readonly focused = signal(false);
  protected readonly settledOnce = signal(false);
  protected readonly listed = computed(() => this.open() && this.candidates().length > 0);
  /** The text stands for no entry yet. */
  readonly undecided = computed(() => !this.select() && !this.picked() && !!this.text().trim());
  /** It stands for one, as a whole postal code may before its answer: nobody has to pick it. */
  readonly isComing = computed(() => {
    const mayBeOne = this.found.answer() !== 'here' && POSTAL_CODE.test(this.text());
    return this.undecided() && (mayBeOne || this.candidates().length === 1);
  });
  protected readonly problem = afterRelease(() => {
    if (this.found.answer() === 'failed') return 'La recherche a échoué. Vérifie ta connexion.';
    const missing = this.options().required && !this.text().trim() && this.settledOnce();
    return missing ? 'Ce champ est obligatoire' : '';
  });
  protected readonly news = afterRelease(() =>
    this.open() && !this.select() ? this.found.news() : '',
  );

  protected readonly element = viewChild<ElementRef<HTMLInputElement>>('control');
  protected readonly list = viewChild<ElementRef<HTMLElement>>('list');
  protected readonly root = viewChild<ElementRef<HTMLElement>>('root');
  /** The student is, or was, in the field, and it has not settled since. */
  #busy = false;
  /** Settle as soon as the answer is here. */
  #settleThen = false;
  #emptiedItself = false;

  ngOnChanges(): void {
    this.setUp();
  }

  /** The form was sent without it: an empty field says that it is needed. */
  markAsTouched(): void {
    this.settledOnce.set(true);
  }

  /** The form is sent: ends once it is decided what the text stands for, or can't be. */
  async settled(): Promise<void> {
    if (!this.undecided()) return;
    if (this.found.answer() === 'failed') this.#look(this.text());
    this.#settle();
    await this.found.answered();
  }

  protected setUp(): void {
    const { value, selectData } = this.options();
    this.#forget();
    this.text.set('');
    this.picked.set(null);
    this.open.set(false);
    this.settledOnce.set(false);
    if (this.select()) this.found.set(selectData);
    else if (value && !this.blocked()) this.#look(String(value), true);
  }

  protected typed(text: string): void {
    this.text.set(text);
    this.settledOnce.set(true);
    this.noMatch.set(false);
    this.open.set(true);
    this.#busy = true;
    this.#emptiedItself = false;
    this.#settleThen = false;
    if (text.trim()) this.#look(text);
    else this.#forget();
  }

  #look(text: string, prefill = false): void {
    if (text.length < 2) return this.#forget();
    this.found.ask(this.options().service, text, () => {
      this.highlight.set(-1);
      const first = this.candidates()[0];
      if (prefill) this.found.set([]);
      if (prefill && first) this.pick(first, false);
      else if (this.#settleThen) this.#settle();
    });
  }

  #forget(): void {
    this.#settleThen = false;
    this.highlight.set(-1);
    this.found.set([]);
    this.noMatch.set(false);
  }

  protected pick(candidate: Candidate, focus = true): void {
    const options = this.options();
    this.#busy = false;
    this.open.set(false);
    this.highlight.set(-1);
    this.noMatch.set(false);
    this.picked.set(candidate);
    const search = options.type === 'search';
    if (!search || options.fieldname) this.text.set(shownText(candidate, options));
    if (search) this.inputSelected.emit(options.fields ? [reduced(candidate, options)] : []);
    else this.inputSelected.emit(reported(candidate, options));
    if (focus) this.element()?.nativeElement.focus();
  }

  /** The student has finished: one candidate is taken, several or none leave the field empty. */
  #settle(): void {
    this.#settleThen = false;
    this.open.set(false);
    this.settledOnce.set(true);
    if (this.select() || this.picked()) return;
    const found = this.candidates();
    const options = this.options();
    if (!this.text().trim()) {
      if (!this.#emptiedItself) this.inputSelected.emit([]);
    } else if (this.found.answer() === 'awaited') {
      this.#settleThen = true;
    } else if (this.found.answer() === 'failed') {
      // The text stays, to be looked up again when the student comes back.
      this.inputSelected.emit([]);
    } else if (options.type === 'search') {
      this.inputSelected.emit(found.map((candidate) => reduced(candidate, options)));
    } else if (found.length === 1) {
      this.pick(found[0]!, false);
    } else {
      this.#empty();
      this.noMatch.set(true);
    }
  }

  #empty(): void {
    this.#forget();
    this.text.set('');
    this.#emptiedItself = true;
    this.inputSelected.emit([]);
  }

  protected clear(): void {
    this.picked.set(null);
    this.#empty();
    this.element()?.nativeElement.focus();
  }

  protected searchAll(): void {
    this.#busy = false;
    this.#look(this.text().trim());
    this.#settle();
  }

  protected entered(): void {
    this.focused.set(true);
    this.#busy = true;
    this.#settleThen = false;
    this.highlight.set(-1);
    if (!this.select() && !this.picked()) this.open.set(true);
    if (this.found.answer() === 'failed') this.#look(this.text());
  }

  /** A press outside settles the field, also where it takes no focus. */
  protected pressed(event: Event): void {
    if (!this.root()?.nativeElement.contains(event.target as Node)) this.#leave();
  }

  protected left(event: FocusEvent): void {
    this.focused.set(false);
    // The field keeps its focus while the student looks at another window.
    if (document.activeElement === event.target) return;
    if (!this.root()?.nativeElement.contains(event.relatedTarget as Node | null)) this.#leave();
  }

  #leave(): void {
    if (!this.#busy) return;
    this.#busy = false;
    this.#settle();
  }

  protected toggle(): void {
    if (this.select()) this.open.set(!this.open());
  }

  /** A closed list opens for who comes by the Tab key. */
  protected reached({ key }: KeyboardEvent): void {
    if (key === 'Tab' && this.select()) this.open.set(true);
  }

  protected key(event: KeyboardEvent): void {
    const { key } = event;
    if (key === 'Tab' || this.blocked()) {
      const marked = this.candidates()[this.highlight()];
      if (this.listed() && marked) this.pick(marked, false);
      return;
    }
    const moves = key === 'ArrowDown' ? 1 : key === 'ArrowUp' ? -1 : 0;
    const pressed = key === 'Enter' || (this.select() && key === ' ');
    const closed =
      !this.open() && this.candidates().length > 0 && (this.select() || !this.picked());
    if (closed && (moves || (pressed && this.select()))) this.open.set(true);
    else if (moves && this.listed()) this.#move(moves);
    else if (key === 'Escape' && this.listed()) {
      this.open.set(false);
      event.stopPropagation();
    } else if (pressed && (this.select() ? this.open() : this.undecided())) this.#enter();
    else return;
    event.preventDefault();
  }

  #enter(): void {
    const marked = this.candidates()[this.highlight()];
    if (marked) return this.pick(marked);
    const several = this.options().type === 'autocomplete' && this.candidates().length > 1;
    if (!this.select() && !several && this.found.answer() !== 'awaited') this.#settle();
  }

  #move(by: number): void {
    const count = this.candidates().length;
    const now = this.highlight();
    const next = now < 0 ? 0 : (now + by + count) % count;
    this.highlight.set(next);
    const list = this.list()?.nativeElement;
    const entry = list?.children[next] as HTMLElement | undefined;
    if (list && entry) list.scrollTop = entry.offsetTop - 3 * entry.offsetHeight;
  }
}
