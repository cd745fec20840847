import { Location } from '@angular/common';
import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { Links } from '../../core/ports/links';
import { type ButtonData, QrnButton } from '../button/qrn-button';
import { ErrorFace } from './error-face';

export interface ErrorModalProps {
  /** "critical" or "unavaibleExternalContent"; any other type gives an empty modal. */
  type: string;
  error?: { errorCode?: string } | null;
  closable?: boolean;
  bannerInfo?: null;
}

type KitModal = HTMLElement & { dismiss(): Promise<unknown> };

interface Face {
  heading: string;
  text: string;
  first: string;
  second: string;
  firstLink: string;
  secondLink?: string;
}

const faces: Record<string, Face | undefined> = {
  critical: {
    heading: 'Nous ne sommes pas parvenus à récupérer tes informations',
    text: 'Reconnecte-toi. Si le problème persiste, contacte le support.',
    first: 'Me connecter',
    second: 'Créer un compte gratuit',
    firstLink: 'login/signIn',
    secondLink: 'login/register',
  },
  unavaibleExternalContent: {
    heading: 'Ce contenu est indisponible pour le moment',
    text: 'Une erreur est survenue sur notre service. Réessaie plus tard.',
    first: 'Revenir à l’accueil',
    second: 'Réessayer',
    firstLink: 'accueil',
  },
};

/** Fills a modal of the kit with something that failed to load, and two ways out. */
@TraceMethods('ModalErrorComponent')
@Component({
  selector: 'modal-error-component',
  imports: [ErrorFace, QrnButton],
  templateUrl: './modal-error-component.html',
  styleUrl: './modal-error-component.css',
})
export class ModalErrorComponent {
  readonly type = input('');
  readonly error = input<ErrorModalProps['error']>();
  readonly closable = input<boolean | undefined>(false);
  /** Every modal is handed one. */
  readonly bannerInfo = input<null>();

  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #links = inject(Links);
  readonly #location = inject(Location);

  protected readonly face = computed(() => faces[this.type()]);
  protected readonly cross: ButtonData = {
    type: 'navigationButton',
    iconName: 'Times',
    backgroundColor: 'white',
  };

  /** Closes the modal that holds this component, whatever else is open. */
  async closeModalPack(): Promise<void> {
    await this.#element.closest<KitModal>('ion-modal')?.dismiss();
  }

  /** The next page opens only when the modal has gone; whoever is there keeps what they typed. */
  protected async leave(link?: string): Promise<void> {
    await this.closeModalPack();
    if (link && this.#location.path() !== `/${link}`)
      await this.#links.open(link, { forceRoot: true });
  }
}
