/*
 * Lays out the basic building blocks of the interface, each with sample data that covers its
 * variants and some awkward lengths. The data are plain constant fields read by the template. Two
 * signals hold what changes: the list of taps, which tap() extends, and the name of the open
 * dialog.
 */
import { Component, signal } from '@angular/core';
import type { ButtonData } from '../../src/app/ui/button/qrn-button';
import { QrnIcon } from '../../src/app/ui';
import { QrnBannermessage } from '../../src/app/ui/banner/qrn-bannermessage';
import { QrnButton } from '../../src/app/ui/button/qrn-button';
import { QrnMinichips } from '../../src/app/ui/chip/qrn-minichips';
import { QrnText } from '../../src/app/ui/text/qrn-text';
import { QrnAccordion } from '../../src/app/ui/accordion/qrn-accordion';
import { QrnAvatar } from '../../src/app/ui/avatar/qrn-avatar';
import { QrnModal } from '../../src/app/ui/dialog/qrn-modal';

/**
 * Its one natural break is the hyphen, which shows how a component copes with text wider than
 * itself.
 */
const long = 'Anticonstitutionnellement-interdépartementalisation';

/** Texts, buttons, icons, chips, banners, accordion and dialog. */
@Component({
  selector: 'design-widgets',
  imports: [
    QrnAccordion,
    QrnAvatar,
    QrnBannermessage,
    QrnButton,
    QrnIcon,
    QrnMinichips,
    QrnModal,
    QrnText,
  ],
  templateUrl: './design.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 420px), 1fr));
      gap: 32px 24px;
      align-items: start;
      padding: 16px;
    }
    section {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
    }
    .line {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
      align-items: center;
    }
    .pair {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(132px, 1fr));
      gap: 12px;
    }
  `,
})
export class DesignWidgets {
  protected readonly long = long;
  protected readonly taps = signal<string[]>([]);
  /**
   * One value for both dialogs, so they can't be open together; the empty string means that none
   * is.
   */
  protected readonly dialog = signal<'' | 'full' | 'long'>('');
  /**
   * Three types times three states give nine buttons, grouped by type: plain, loading, disabled.
   * The const assertion keeps the type names literal, as ButtonData would not accept a mere
   * string.
   */
  protected readonly wide = (['primaryButton', 'secondaryButton', 'blackButton'] as const).flatMap(
    (type): ButtonData[] => [
      { type, label: 'Valider' },
      { type, label: 'Valider', loading: true },
      { type, label: 'Valider', disable: true },
    ],
  );
  protected readonly small: ButtonData[] = [
    { type: 'helpButton', label: "Besoin d'aide ?" },
    { type: 'navigationButton', iconName: 'ArrowLeft' },
    { type: 'navigationButton', iconName: 'Times', backgroundColor: 'white' },
    {
      type: 'navigationButton',
      iconName: 'Times',
      iconColor: 'white',
      backgroundColor: 'secondary-3',
    },
    { type: 'navigationButton', iconName: 'ArrowRight', disable: true },
  ];
  /**
   * Colour, icon and radius are each left out somewhere, so the chip's defaults show too. The last
   * label is the long word twice, 102 characters with a single hyphen in each half.
   */
  protected readonly chips = [
    { label: 'Aucun examen prévu', iconName: 'ShieldFail', color: 'neutral-3' },
    { label: 'Crédits manquants', iconName: 'Warning', color: 'error-3' },
    { label: 'En attente de transfert de mandat', iconName: 'Clock', color: 'primary-4' },
    { label: 'En attente de place', iconName: 'Hourglass', color: 'secondary-4' },
    { label: 'Examen confirmé', iconName: 'Calendar', color: 'accent-4' },
    { label: 'Bientôt dispo !', radius: 'square' as const },
    { label: long + long, iconName: 'Check' },
  ];
  /**
   * Runs set off by triple stars hold JSON: the content, its classes and, for the second, a link.
   * The quotes inside must stay valid JSON when the text is edited.
   */
  protected readonly linked =
    'Un examen te coûte ***{"content":"2 crédits","classes":["bold"]}*** par défaut : ' +
    '***{"content":"Ajouter mes documents","classes":["underline"],"link":"documents"}';
  protected readonly rows = ["Ma pièce d'identité", 'Ma convocation', long];
  /**
   * Reads this.linked while the fields are being set up, from top to bottom, so it has to stay
   * below that field.
   */
  protected readonly bodies = ["Garde-la sur toi le jour de l'examen.", this.linked, long + long];

  protected tap(what: string): void {
    // Makes a new array, since the signal would not notice a push into the one it holds.
    this.taps.update((taps) => [...taps, what]);
  }
}
