/*
 * Looks up the wording for a kind of notice and shows it in a dialog, whose closing it passes on
 * to the page. It doesn't hide itself: the parent has to take it away.
 */
import { Component, computed, input, output } from '@angular/core';
import { NoticeDialog } from '../../../ui';

interface Words {
  heading: string;
  text?: string;
  button?: string;
}

const ERROR = 'Une erreur est survenue';
const NOTICES = {
  noResults: {
    heading: 'Zut, il n’y a pas encore de point de rendez-vous près de chez toi…',
    button: 'Chercher une autre adresse',
  },
  locationError: {
    heading: ERROR,
    text: 'Nous ne sommes pas parvenus à récupérer nos points de rendez-vous. Réessaie plus tard.',
  },
  searchError: {
    heading: ERROR,
    text: 'Nous ne sommes pas parvenus à traiter ta recherche. Réessaie plus tard.',
  },
} satisfies Record<string, Words>;

/**
 * Derived from the keys, so a new entry above is at once a valid kind. The satisfies check keeps
 * those keys exact, where a plain Record annotation would widen them to string.
 */
export type MapNoticeKind = keyof typeof NOTICES;

/** What the public site's maps say when they have nothing to show. */
@Component({
  selector: 'map-notice',
  imports: [NoticeDialog],
  template: `
    <notice-dialog
      [heading]="words().heading"
      [confirmLabel]="words().button ?? understood"
      (closed)="closed.emit()"
    >
      @if (words().text; as text) {
        <p>{{ text }}</p>
      }
    </notice-dialog>
  `,
})
export class MapNotice {
  readonly kind = input.required<MapNoticeKind>();
  readonly closed = output();

  /**
   * Typed as Words so that the template can read text and button, which some entries lack.
   */
  protected readonly words = computed((): Words => NOTICES[this.kind()]);
  protected readonly understood = "J'ai compris";
}
