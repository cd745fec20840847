import { Component, computed, DestroyRef, inject, input, model, signal } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { FieldProblems } from '../field/field-problems';
import { FormFieldBase } from '../field/form-field-base';
import { QrnIcon } from '../icon/qrn-icon';
import { type ChosenFile, readFile } from './chosen-file';

const TYPES = ['image/jpeg', 'image/png', 'application/pdf'];
const WRONG_TYPE = 'Choisis une image JPEG ou PNG, ou un PDF.';
const UNREADABLE = 'Impossible de lire ce fichier. Réessaie.';

/** Pictures or PDFs to send, alone (`[(value)]`) or in a form (`[formField]`); see `filesReady`. */
@Component({
  selector: 'file-field',
  imports: [FieldProblems, QrnIcon],
  templateUrl: './file-field.html',
  styleUrls: ['../field/box.css', './file-field.css'],
})
export class FileField extends FormFieldBase implements FormValueControl<ChosenFile[]> {
  readonly label = input.required<string>();
  /** Each choice adds to the list; else it takes the place of the one before. */
  readonly multiple = input(false);
  /** A larger file stays in the list, marked, until the student removes it. */
  readonly maxBytes = input(Infinity);
  /** Asked before the chooser opens and before files are taken; says why itself when it refuses. */
  readonly mayChoose = input<() => boolean>(() => true);
  readonly value = model<ChosenFile[]>([]);

  readonly #leaving = inject(DestroyRef);
  readonly #reading = signal(false);
  readonly #refusal = signal('');
  /** A choice is not in the value yet. */
  readonly reading = this.#reading.asReadonly();

  protected readonly types = TYPES.join();
  protected readonly single = computed(() => (this.multiple() ? undefined : this.value()[0]));
  protected readonly told = computed(() => {
    const tooLarge = this.value().some((file) => file.tooLarge);
    const limit = `Le fichier dépasse la limite autorisée de ${this.maxBytes() / 1e6}Mo.`;
    const own = [this.#refusal(), tooLarge ? limit : ''].filter(Boolean);
    return own.length || this.reading() ? own : this.problems();
  });

  protected opening(event: Event): void {
    if (this.reading() || !this.mayChoose()()) event.preventDefault();
  }

  protected async take(chooser: HTMLInputElement): Promise<void> {
    const files = [...(chooser.files ?? [])];
    // Or the same file could not be chosen again.
    chooser.value = '';
    if (!files.length || !this.mayChoose()()) return;
    this.#refusal.set('');
    this.#reading.set(true);
    const taken: ChosenFile[] = [];
    // One after the other: a phone has no room for several photos at once.
    for (const file of files) {
      const known = TYPES.includes(file.type);
      const read = known ? await readFile(file, this.maxBytes()).catch(() => null) : null;
      if (read) taken.push(read);
      else this.#refusal.set(known ? UNREADABLE : WRONG_TYPE);
    }
    if (this.#leaving.destroyed) return;
    this.#reading.set(false);
    if (taken.length) this.value.update((held) => (this.multiple() ? [...held, ...taken] : taken));
    this.touch.emit();
  }

  protected remove(file: ChosenFile): void {
    this.#refusal.set('');
    this.value.update((held) => held.filter((one) => one !== file));
    this.touch.emit();
    this.focus({ preventScroll: true });
  }
}
