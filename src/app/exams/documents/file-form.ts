import { Directive, input } from '@angular/core';
import { type SchemaPath, validate } from '@angular/forms/signals';
import { offlineGuard } from '../../shell/page/offline-guard';
import { type ChosenFile, filesReady } from '../../ui/file-field/chosen-file';
import type { OfficialPaperInput } from '../offered/official-paper';

export function hasFile(path: SchemaPath<ChosenFile[]>): void {
  validate(path, ({ value }) => (filesReady(value()) ? null : { kind: 'required' }));
}

export const dataOfFile = ([file]: readonly ChosenFile[]): string => file?.data ?? '';

/** The form of a paper that carries files. It keeps what it holds until its host removes it. */
@Directive()
export abstract class FileForm {
  /** Sends the paper, and tells how that went. */
  readonly send = input.required<(paper: OfficialPaperInput) => Promise<void>>();

  readonly #isOffline = offlineGuard();
  protected readonly maxBytes = 5_000_000;
  protected readonly mayChoose = () => !this.#isOffline();
}
