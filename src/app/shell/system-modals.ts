import {
  createEnvironmentInjector,
  effect,
  type EnvironmentInjector,
  type Type,
} from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { BackStack } from '../core/ports/back-stack';
import type { ModalType, WindowType } from '../core/ports/modal-types';
import { CurrentStudent } from '../core/student/current-student';
import { returnFocus } from '../ui/dialog/return-focus';
import { ModalErrorComponent } from '../ui/error/modal-error-component';
import { ModalIframeComponent } from './embedded-page/modal-iframe-component';
import { ModalMarketingComponent } from './marketing-modal/modal-marketing-component';
import { nothingKnown } from './marketing-modal/screen';
import { screens } from './marketing-modal/screens';
import { SessionExpiredModal } from './session-expired/session-expired-modal';
import { ModalVersionUpdateComponent } from './version/modal-version-update-component';

interface SystemModal {
  /** What a screen reader calls it. */
  name: string;
  component: Type<unknown>;
  look: Record<string, string>;
  /** A tap outside and Escape close it. */
  closable?: boolean;
  /** It gets the input `closing` and ends by itself, once it has done what is left to do. */
  endsItself?: boolean;
  cssClass?: string;
}

const fullScreen = { '--width': '100%', '--height': '100%', '--border-radius': '0' };
const sheet = { ...fullScreen, '--background': 'transparent', '--backdrop-opacity': '0' };
const dialog = {
  '--width': 'min(440px, 100% - 32px)',
  '--height': 'auto',
  '--max-height': 'calc(100% - 32px)',
  '--border-radius': 'var(--radius)',
  '--backdrop-opacity': '0.5',
};

/** By type. Each component has the input `type`, and one for each property that it is given. */
const systemModals: Partial<Record<ModalType, SystemModal>> = {
  critical: { name: 'Erreur', component: ModalErrorComponent, look: fullScreen },
  versionUpdate: { name: 'Mise à jour', component: ModalVersionUpdateComponent, look: fullScreen },
  unavaibleExternalContent: { name: 'Erreur', component: ModalErrorComponent, look: fullScreen },
  sessionExpired: {
    name: 'Session expirée',
    component: SessionExpiredModal,
    look: dialog,
    closable: true,
  },
  iframe: {
    name: 'Site de Quorna',
    component: ModalIframeComponent,
    look: sheet,
    endsItself: true,
  },
} satisfies Record<WindowType, SystemModal>;

/** Offers and notices differ in their words: each stands in a table of `marketing-modal/`. */
function marketingModal(type: ModalType, properties: Record<string, unknown>): SystemModal {
  const screen = screens[type];
  const count = Number(properties['nbGoodAnswers'] ?? 0);
  const title = screen?.words({ ...nothingKnown, count }).title.replace('\n', ' ');
  const shared = {
    name: title || 'Vadi Zidera',
    component: ModalMarketingComponent,
    closable: !screen?.locked,
  };
  return screen?.look === 'offer'
    ? { ...shared, look: {}, cssClass: 'qrn_offer_modal' }
    : { ...shared, look: dialog };
}

/** Ionic's modals come with the first one that is shown. */
let controllers: EnvironmentInjector | null = null;

/** Ends when the modal has gone. One that is to close before it could be presented never shows. */
export async function present(
  injector: EnvironmentInjector,
  type: ModalType,
  properties: Record<string, unknown>,
  ending: AbortController,
): Promise<void> {
  const closing = ending.signal;
  const current = injector.get(CurrentStudent);
  const isHere = current.presence();
  // What is said to one student is not for the next.
  const isPersonal = !(type in systemModals) && !current.isGuest();
  const entry = systemModals[type] ?? marketingModal(type, properties);
  controllers ??= createEnvironmentInjector([ModalController], injector);
  const modal = await controllers.get(ModalController).create({
    component: entry.component,
    componentProps: { type, ...properties, ...(entry.endsItself ? { closing } : {}) },
    htmlAttributes: { 'aria-label': entry.name },
    cssClass: ['qrn_system_modal', entry.cssClass ?? ''].filter(Boolean),
    backdropDismiss: Boolean(properties['closable'] ?? entry.closable),
  });
  for (const [name, value] of Object.entries(entry.look)) modal.style.setProperty(name, value);
  if (closing.aborted) return modal.remove();
  const gone = modal.onDidDismiss();
  returnFocus(gone);
  const off = injector.get(BackStack).add(() => {
    if (entry.endsItself || modal.backdropDismiss) ending.abort();
  });
  void gone.then(off);
  const watch = effect(
    () => {
      if (isPersonal && !isHere()) ending.abort();
    },
    { injector },
  );
  void gone.then(() => watch.destroy());
  await modal.present();
  if (!entry.endsItself) {
    if (closing.aborted) void modal.dismiss();
    else closing.addEventListener('abort', () => void modal.dismiss());
  }
  await gone;
}
