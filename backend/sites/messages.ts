/*
 * Builds a folded list of buttons whose data attributes carry an action and its value, with
 * addresses taken from the request. The style in page() hides the list unless the root element has
 * the class embedded.
 */
import type { FastifyRequest } from 'fastify';
import { html, Markup } from './markup.ts';
import { application } from './visitor.ts';

/** A button for each thing that a page may ask of the application, to try them by hand. */
export function messageButtons(request: FastifyRequest): Markup {
  const link = application(request, 'statistiques');
  const redirect = { route: '/', url: '/examen-code/nouveau' };
  const messages: [action: string, value?: string][] = [
    ['closeModalIframe', 'true'],
    ['backBtn', 'show'],
    ['backBtn', 'hide'],
    ['userLogged', link],
    ['forceUserToLog', link],
    ['userPpuResolved', link],
    ['siteOpener', `${request.protocol}://${request.host}/ailleurs`],
    ['updateStudent'],
    ['typeformRedirect'],
    ['redirect', JSON.stringify(redirect)],
  ];
  // Values pass through html, so the quotes of the JSON one become &#34; and cannot end the
  // attribute early.
  const buttons = messages.map(
    ([action, value = '']) =>
      html`<button data-tell="${action}" data-value="${value}">${action} ${value}</button>`.source,
  );
  // The joined buttons are wrapped in Markup again, as a plain string would be escaped and shown
  // as text.
  return html`<details class="messages">
    <summary>Messages à l’application</summary>
    ${new Markup(buttons.join(''))}
  </details>`;
}
