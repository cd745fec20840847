/*
 * Lays out header bars, progress bars and modals from tables of options, and logs what happens as
 * text. A modal of the page is described by a signal that holds its options, or null. A modal of
 * the system is asked of `Notices`, which hands back a notice with a `close` method and a `closed`
 * promise; the log records whether a modal is open at the start and after the end.
 */
import { Component, inject, signal } from '@angular/core';
import type { ModalType } from '../../src/app/core/ports/modal-types';
import { Notices } from '../../src/app/core/ports/notices';
import {
  BlocHeaderComponent,
  type BlocHeaderOptions,
  ModalComponent,
  type ModalOptions,
} from '../../src/app/ui';
import { QrnField } from '../../src/app/ui/field/qrn-field';
import { LoaderBarComponent } from '../../src/app/ui/loading/loader-bar-component';
import { AutocompleteLocalComponent } from '../../src/app/ui/lookup/autocomplete-local-component';
import type { LookupOptions } from '../../src/app/ui/lookup/lookup-options';

/**
 * Has no space at which a line could break, which puts a narrow header to the test.
 */
const long = 'Anticonstitutionnellement-interdépartementalisation';

/** Header bars, progress bars, modals of a page and modals of the system. */
@Component({
  selector: 'modals-widgets',
  imports: [
    AutocompleteLocalComponent,
    BlocHeaderComponent,
    LoaderBarComponent,
    ModalComponent,
    QrnField,
  ],
  templateUrl: './modals.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
      padding: 16px;
    }
    .line {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
    }
  `,
})
export class ModalsWidgets {
  readonly #notices = inject(Notices);
  protected readonly filling = signal(false);
  /**
   * Each category's name is both what is shown and what is chosen: 'A' becomes `{ name: 'A',
   * value: 'A' }`.
   */
  protected readonly categories: Partial<LookupOptions> = {
    type: 'select',
    fields: ['name'],
    fieldname: 'name',
    id: 'category',
    placeholder: 'Catégorie',
    selectData: ['A', 'A1', 'B', 'B1'].map((name) => ({ name, value: name })),
  };
  protected readonly heard = signal<string[]>([]);
  protected readonly percent = signal(45);
  protected readonly open = signal<Partial<ModalOptions> | null>(null);

  /**
   * Goes from no options at all to an empty title with a way back, so that the bar is seen with
   * parts missing as well as with everything on.
   */
  protected readonly headers: (Partial<BlocHeaderOptions> | null)[] = [
    null,
    { title: 'Mes réussites' },
    { title: 'Mon profil', isBackBtn: true, url: 'profil' },
    {
      title: 'Série 4 - Question 12/40',
      isBackBtn: true,
      url: 'quitSerie',
      withOutputClose: 'quitSerie',
      serie: {},
      showMute: true,
      showLoaderBar: true,
      loaderBarPercent: 30,
    },
    { title: long, isBackBtn: true, url: 'code', showMute: true, muted: true },
    { title: '', isBackBtn: true, url: 'code', withOutputBack: 'retour' },
  ];
  /**
   * The end-to-end checks find their buttons by the names 'titre' and 'fermé', so renaming a key
   * here breaks them.
   */
  protected readonly modals: Record<string, Partial<ModalOptions>> = {
    simple: { id: 'customModalSimple' },
    titre: { title: 'Mes erreurs', footer: true },
    fermé: { closable: false },
    petit: { size: 'small', position: 'top' },
    grand: { size: 'large', dynamicHeight: true, position: 'bottom' },
    plein: { size: 'full', closable: false },
  };
  /**
   * Has to stay below `modals`, because fields are initialised in the order they are written.
   */
  protected readonly names = Object.keys(this.modals);
  protected readonly system: ModalType[] = ['critical', 'unavaibleExternalContent'];
  protected readonly paragraphs = Array<string>(12).fill(
    'Ta leçon est réservée. Pense à prendre ta pièce d’identité et tes lunettes.',
  );

  /**
   * JSON keeps the kind of value visible: a string is logged within quotes, an empty one as `""`.
   */
  protected hear(what: unknown): void {
    this.heard.update((heard) => [...heard, JSON.stringify(what)]);
  }

  /** A full-screen modal of the application, which it closes itself after that many milliseconds. */
  protected present(type: ModalType, until?: number): void {
    // The open state is logged before any closing, so that the log reads "critical true", then
    // "critical false". An `until` of 0 closes in the same turn, before the modal has had time to
    // appear; a positive one closes later, and none leaves the modal to the student.
    const notice = this.#notices.modal(type);
    this.hear(`${type} ${this.#notices.modalOpen}`);
    if (until === 0) notice.close();
    else if (until) setTimeout(() => notice.close(), until);
    void notice.closed.then(() => this.hear(`${type} ${this.#notices.modalOpen}`));
  }
}
