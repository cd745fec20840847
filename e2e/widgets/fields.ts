import { Component, signal } from '@angular/core';
import { email, form, FormField, minLength, pattern, required } from '@angular/forms/signals';
import { delay, of } from 'rxjs';
import { LoadingButtonComponent } from '../../src/app/ui/loading-button/loading-button-component';
import { QrnField } from '../../src/app/ui/field/qrn-field';
import { AutocompleteComponent } from '../../src/app/ui/lookup/autocomplete-component';
import { AutocompleteLocalComponent } from '../../src/app/ui/lookup/autocomplete-local-component';
import type { Candidate, LookupOptions } from '../../src/app/ui/lookup/lookup-options';
import { CustomRadioComponent } from '../../src/app/ui/radio/custom-radio-component';

const long = 'Anticonstitutionnellement-interdépartementalisation';

/**
 * The pc_id is the place in the list plus one, so 69003 gets 3 and Paris 75011 gets 9. Tests count
 * on these numbers: add new towns at the end.
 */
const towns = [
  ...['69001', '69002', '69003', '69004', '69005', '69006'].map((code) => ['Lyon', code]),
  ['Lyons-la-Forêt', '27480'],
  ['Paris', '75001'],
  ['Paris', '75011'],
  ['Saint-Remy-en-Bouzemont-Saint-Genest-et-Isson', '51290'],
].map(([town, code], i) => ({ name: `${town} (${code})`, pc_value: code, pc_id: i + 1 }));

/** Short texts take longer, so that their answers come last; "panne" fails. */
const service = {
  // Matches the start of the name or of the code, whatever the case. Empty text fits all ten
  // towns, and unknown text gives an empty array, which is distinct from the null of a failure.
  get(text: string) {
    const wanted = text.trim().toLowerCase();
    const found = towns.filter(
      ({ name, pc_value }) => name.toLowerCase().startsWith(wanted) || pc_value!.startsWith(wanted),
    );
    const answer: Candidate[] | null = wanted === 'panne' ? null : found;
    // With "Ly" asked at 0 ms and "Lyon" at 200, the answers come at 600 and 300. The older one
    // arrives last, and a lookup must not let it replace the newer.
    return of(answer).pipe(delay(wanted.length < 4 ? 600 : 100));
  },
};
const fields = ['pc_value', 'name', 'pc_id'];
/**
 * The const assertion keeps 'select' and 'value' as literal types; widened to string, they might
 * not fit the options these are spread into.
 */
const select = { type: 'select', fields: ['name'], fieldname: 'name', output: 'value' } as const;

/** Text fields, lookups, segmented radios and buttons with a waiting state. */
@Component({
  selector: 'fields-widgets',
  imports: [
    AutocompleteComponent,
    AutocompleteLocalComponent,
    CustomRadioComponent,
    FormField,
    LoadingButtonComponent,
    QrnField,
  ],
  templateUrl: './fields.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 340px), 1fr));
      gap: 32px 24px;
      align-items: start;
      padding: 16px;
      overflow-wrap: anywhere;
    }
    section,
    form {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
    }
  `,
})
export class FieldsWidgets {
  protected readonly long = long;
  protected readonly heard = signal<string[]>([]);
  protected readonly loading = signal(false);

  /**
   * The form writes back into the signal it is given. The phone starts with 01, which its pattern
   * refuses, so an invalid value is there from the start; reason has no rule at all.
   */
  protected readonly account = form(
    signal({ email: '', password: '', phone: '01 23 45 67 89', reason: '' }),
    (path) => {
      required(path.email);
      email(path.email);
      required(path.password);
      minLength(path.password, 6);
      // The pattern is anchored at the start alone: it checks the first two digits, not the length
      // or the spaces.
      pattern(path.phone, /^0[67]/, { message: 'Saisir un numéro valide en 06 ou 07' });
    },
  );

  /**
   * The text shown and the value told differ: a choice displays the name, such as "Lyon (69003)",
   * and emits the pc_id, 3.
   */
  protected readonly town: Partial<LookupOptions> = {
    id: 'town',
    service,
    fields,
    fieldname: 'name',
    output: 'pc_id',
    placeholder: 'Rechercher un code postal...',
  };
  /**
   * Starts from a postal code, though a choice emits the pc_id. What follows the spread overrides
   * it, so id, value and placeholder must stay below.
   */
  protected readonly known = {
    ...this.town,
    id: 'known',
    value: '69003',
    placeholder: 'Code connu',
  };
  protected readonly search: Partial<LookupOptions> = {
    ...this.town,
    id: 'search',
    type: 'search',
    placeholder: 'Chercher partout',
  };
  /**
   * The label is text but the value stays a number: choosing "20 heures" emits 20.
   */
  protected readonly hours: Partial<LookupOptions> = {
    ...select,
    id: 'hours',
    placeholder: "Nombre d'heures de conduite",
    selectData: [13, 20, 25, 30, 35, 40].map((n) => ({ name: `${n} heures`, value: n })),
  };
  protected readonly licence: Partial<LookupOptions> = {
    ...select,
    id: 'licence',
    placeholder: 'Catégorie de permis',
    value: 'Permis B',
    selectData: ['Permis A', 'Permis B', long].map((name) => ({ name, value: name })),
  };

  /**
   * Covers a preselected option, the small and white looks, a text too long for its segment and,
   * last, a group with no options.
   */
  protected readonly radios = [
    { options: ['Semaine', 'Mois', 'Total'].map((text) => ({ value: text, text })) },
    { options: ['1h', '2h'].map((text) => ({ value: text, text })), selected: '2h', isSmall: true },
    { options: ['Homme', 'Femme'].map((text) => ({ value: text, text })), isWhite: true },
    { options: [long, 'Non'].map((text) => ({ value: text, text })), isSmall: true },
    { options: [] },
  ];
  /**
   * Waiting is shown with its own text, with none and with another spinner, to compare how each
   * affects the button's width.
   */
  protected readonly buttons = [
    { text: 'Me connecter' },
    { text: 'Envoyer', loading: true },
    { text: 'Envoyer', loading: true, loadingText: 'Envoi…', iconPosition: 'left' as const },
    { text: 'Réinitialiser', loading: true, showText: false },
    { text: 'Valider et payer', disabled: true },
    { text: 'Oui', customClass: ['blue'], loading: true, spinner: 'crescent' as const },
    { text: 'Annuler', customClass: ['secondary'] },
    { text: long },
  ];

  protected hear(what: string, value: unknown): void {
    // hear('town', 3) adds "town 3", and an empty list adds "town []". The name comes first,
    // followed by one space, because the tests filter on that.
    this.heard.update((heard) => [...heard, `${what} ${JSON.stringify(value)}`]);
  }
}
