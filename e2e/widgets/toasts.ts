/*
 * Offers one button for each example toast and passes the example's options to `Notices`. Two more
 * buttons send thirty toasts at once and ask `ToasterService` to remove the sticky ones. Clicks on
 * the learning contract come back through a stream of that service and are added to the log at the
 * foot of the page.
 */
import { Component, inject, signal } from '@angular/core';
import { Notices, type ToasterOptions } from '../../src/app/core/ports/notices';
import { escapeHtml } from '../../src/app/core/util/escape-html';
import { ToasterService } from '../../src/app/ui';

/**
 * `as const` keeps the literal types, so that a position taken from the list is not widened to a
 * plain string when it goes into an example.
 */
const positions = ['tl', 'tc', 'tr', 'bl', 'bc', 'br'] as const;
const long = 'Anticonstitutionnellement-interdépartementalisation';

/** Every kind of toast at the tap of a button. */
@Component({
  selector: 'toasts-widgets',
  template: `
    <h1>Toasts</h1>
    @for (example of examples; track example.name) {
      <button type="button" class="btn secondary small" (click)="show(example)">
        {{ example.name }}
      </button>
    }
    <button type="button" class="btn secondary small" (click)="thirty()">trente</button>
    <button type="button" class="btn secondary small" (click)="toaster.removeSticky()">
      removeSticky
    </button>
    <p id="heard">{{ heard().join(' ') }}</p>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
      padding: 16px;
      margin: 240px 0;
    }
    h1,
    p {
      flex-basis: 100%;
    }
  `,
})
export class ToastsWidgets {
  protected readonly toaster = inject(ToasterService);
  readonly #notices = inject(Notices);
  protected readonly heard = signal<string[]>([]);

  /**
   * `name` is the button's label and the key by which the loop tracks it, so it must be unique.
   * The texts differ in how they treat markup: 'image' holds tags meant to be rendered, 'balises'
   * an `onerror` handler that would set a global `hurt` if it ran, and 'échappé' passes through
   * `escapeHtml` first, so its tags should be read as text. The last six are made from
   * `positions`: 'tl' gives a toast that says "En tl".
   */
  protected readonly examples: (ToasterOptions & { name: string })[] = [
    { name: 'simple', kind: 'done', text: 'Ton profil est à jour.' },
    {
      name: 'échec',
      text: 'Tu es hors ligne : certaines actions sont indisponibles',
      kind: 'failed',
      duration: '8000',
    },
    {
      name: 'image',
      text: '<img src="quorna-assets/pictures/fire.svg" alt=""> <b>5 jours</b> de suite !<br>Continue 🎉',
      kind: 'done',
    },
    {
      name: 'balises',
      kind: 'done',
      text: '<a href="https://example.com">ici</a> <img src=x onerror="hurt=1"> 2 < 3',
    },
    { name: 'échappé', kind: 'done', text: escapeHtml('<b>Léa</b> & co') },
    { name: 'mot long', text: long + long, kind: 'failed' },
    { name: 'vide', kind: 'done', text: '' },
    {
      name: 'contrat',
      type: 'sticky',
      text: 'Bravo pour ta leçon 🎉<br>Pense à signer ton contrat',
      kind: 'told',
      ctaText: 'Signer',
      ctaLink: 'learningContract',
    },
    {
      name: 'impayé',
      kind: 'failed',
      type: 'sticky',
      position: 'tr',
      text: 'Ton dernier paiement a échoué : ton compte est gelé.',
      ctaText: 'PAYER',
      ctaLink: 'impayes',
    },
    { name: 'sans bouton', kind: 'failed', type: 'sticky', text: long, ctaText: 'Signer' },
    ...positions.map((position) => ({
      name: position,
      kind: 'done' as const,
      text: `En ${position}`,
      position,
    })),
  ];

  constructor() {
    // Subscribed in the constructor, so a click is heard from the first toast on; the emitted
    // value is put after the word, and earlier entries are kept.
    this.toaster.learningContractClicked$.subscribe((it) =>
      this.heard.update((heard) => [...heard, `learningContract ${it}`]),
    );
  }

  protected show(options: ToasterOptions): void {
    this.#notices.toast(options);
  }

  protected thirty(): void {
    // Sends all in one turn, with no wait between them. The number in each text, from 1 to 30,
    // lets a check tell their order and notice a missing one.
    for (let i = 1; i <= 30; i++)
      this.#notices.toast({ kind: 'done', text: `Message ${i} sur 30` });
  }
}
