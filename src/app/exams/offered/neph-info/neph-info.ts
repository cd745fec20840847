/*
 * Shows the card and decides which of its two windows is open, through the single signal `shown`:
 * a window's key, or null for neither. The handlers report the click through `#tell` first and
 * then either set `shown` or hand a named destination to the navigation service.
 */
import { Component, inject, input, signal } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { nephFilm } from '../../../../environments/films-and-forms';
import { StatsService } from '../../../core/outlets/stats-service';
import { NavigationService } from '../../../shell/navigation/navigation-service';
import { ModalComponent, QrnIcon, QrnPicture } from '../../../ui';
import { EmojiText } from '../../../ui/text/emoji-text';

/**
 * The keys are the values that `shown` may take, so a window added here widens its type by itself.
 */
const WINDOWS = {
  neph: { id: 'customModalNEPHInfos', closable: false, dynamicHeight: true },
  ants: { id: 'customModalANTSInfos', closable: false, dynamicHeight: true },
};

/** The card that asks for the NEPH, and its two windows: what that is, and how to get one from the ANTS. */
@Component({
  selector: 'neph-info',
  imports: [EmojiText, ModalComponent, QrnIcon, QrnPicture],
  templateUrl: './neph-info.html',
  styleUrls: ['../../paper-forms.css', './neph-info.css'],
})
export class NephInfo {
  /** The home page that shows it, for the analytics. */
  readonly page = input.required<'code' | 'conduite'>();

  readonly #stats = inject(StatsService);
  readonly #navigation = inject(NavigationService);

  protected readonly windows = WINDOWS;
  protected readonly shown = signal<keyof typeof WINDOWS | null>(null);
  /**
   * Angular refuses a plain string where a resource address is bound, as in a frame's source; the
   * wrapped constant passes.
   */
  protected readonly film = inject(DomSanitizer).bypassSecurityTrustResourceUrl(nephFilm);
  protected readonly delay =
    "⚠️ Les délais moyens d'obtention du NEPH sont de 2 à 4 semaines\u00a0!";

  protected explain(): void {
    this.#tell('');
    this.shown.set('neph');
  }

  protected neverBeenRegisteredAE(): void {
    this.#tell('_never_been_registered_AE');
    this.shown.set('ants');
  }

  protected alreadyRegisteredAE(): void {
    this.#tell('_already_registered_AE');
    void this.#navigation.open('documents');
  }

  protected openLinkGouvNEPH(): void {
    this.#tell('_register_ANTS');
    void this.#navigation.open('gouvNEPH', { target: '_system' });
  }

  /**
   * Unlike the other handlers, this one sends no event.
   */
  protected openArticle(): void {
    void this.#navigation.open('howNEPH');
  }

  /**
   * `page` is read at the click, when the required input has been set. With page "code" and button
   * "_register_ANTS" the id is "card_neph_code_page_register_ANTS"; an empty button leaves
   * "card_neph_code_page".
   */
  #tell(button: string): void {
    const payload = { neph_card_button_id: `card_neph_${this.page()}_page${button}` };
    this.#stats.send({ name: 'item:neph_card_click', payload });
  }
}
