/*
 * Connects the student with the support chat. `initZendeskMessaging` loads the messenger and adds
 * a hidden button to the page, which the show and hide methods reveal or conceal. Opening the chat
 * first fetches a token and logs the student in, then sets the tags; closing it logs the student
 * out again. The tags for the kind of device are kept in the service and go along with each
 * opening.
 */
import { inject, Service } from '@angular/core';
import { environment } from '../../../environments/environment';
import { SUPPORT_CHAT } from '../../platform/chat/support-chat';
import { Device } from '../../platform/device/device';
import { ServiceError } from '../errors/service-error';
import { HttpService } from '../http/http-service';
import { NetworkService } from '../network/network-service';
import { failure, success, type Result } from '../result';

const BADGE = 'conversation-badge';
/**
 * The button starts hidden and transparent; `#showBadge` changes just these two values, and the
 * transition fades between them.
 */
const look = {
  position: 'fixed',
  right: '30px',
  bottom: '30px',
  zIndex: '999999',
  width: '64px',
  height: '64px',
  borderRadius: '50%',
  padding: '16px',
  background: 'var(--color-orange-500, var(--color-primary-2))',
  color: 'var(--color-white)',
  transition: 'opacity 0.5s, visibility 0.5s',
  visibility: 'hidden',
  opacity: '0',
};

/**
 * The way to the support: the student's token for it, and its messenger. Links open the support's own
 * page; the messenger is for pages that want it at hand, from `initZendeskMessaging` on.
 */
@Service()
export class ZendeskService {
  readonly #http = inject(HttpService);
  readonly #network = inject(NetworkService);
  readonly #device = inject(Device);
  readonly #chat = inject(SUPPORT_CHAT);
  readonly #tags = new Set<string>();

  /** Empty when there is no network. */
  async fetchZendeskMessagingUserJWT(): Promise<Result<string>> {
    // Being offline is a success with an empty token, so callers must check the value as well as
    // `ok`.
    if (this.#network.isOffline()) return success('');
    const address = `${environment.token_auth_config.apiBase}/v3/auth/zendesk`;
    const answer = await this.#http.get<{ token?: string }>(address, { name: 'Zendesk JWT' });
    if (answer.ok) return success(answer.value?.token ?? '');
    const message = 'ZendeskService ZendeskJWT Service failed';
    // Wraps the request's error under the code E301 and keeps its status.
    return failure(new ServiceError('E301', message, answer.error, answer.error.status));
  }

  async initZendeskMessaging(): Promise<void> {
    try {
      // The messenger must be loaded before the rest. If loading fails, there is no button, close
      // handler or locale, and the error goes to the console only.
      await this.addZendeskMessagingScript();
      this.createZendeskMessagingLauncher();
      // Each opening logs in again, so logging out here doesn't shut the student out of the next
      // chat.
      this.#chat.onClose(() => this.logoutZendeskMessagingUser());
      this.setZendeskMessagingLocale();
    } catch (error) {
      console.error(error);
    }
    const { kind } = this.#device;
    // Outside the `try`, so the tag is set even when the messenger did not load. On 'ios' it is
    // 'ios_app_student'; the set keeps repeated calls from doubling it.
    this.#tags.add(kind === 'web' ? 'web_app_student' : `${kind}_app_student`);
  }

  addZendeskMessagingScript(): Promise<void> {
    return this.#chat.load(environment.zendesk.zendeskMessagingWidgetKey);
  }

  createZendeskMessagingLauncher(): void {
    // A second call keeps the existing button, so there is only one with this id and one click
    // handler.
    if (document.getElementById(BADGE)) return;
    const badge = document.createElement('button');
    badge.id = BADGE;
    badge.type = 'button';
    badge.setAttribute('aria-label', 'Écrire au service client');
    badge.innerHTML =
      '<svg aria-hidden="true"><use href="quorna-assets/icons/icons.svg#Chat" /></svg>';
    Object.assign(badge.style, look);
    badge.addEventListener('click', () => void this.openZendeskMessaging());
    document.body.append(badge);
  }

  setZendeskMessagingLocale(locale = 'fr'): void {
    this.#chat.setLocale(locale);
  }

  /** Without a token the student writes as a visitor. */
  async loginZendeskMessagingUser(): Promise<void> {
    const token = await this.fetchZendeskMessagingUserJWT();
    // A failed fetch and an empty token are both passed over without an error, so the chat still
    // opens.
    if (token.ok && token.value) this.#chat.login(token.value);
  }
  logoutZendeskMessagingUser(): void {
    this.#chat.logout();
  }

  showZendeskMessagingLauncher(): void {
    this.#showBadge(true);
  }
  hideZendeskMessagingLauncher(): void {
    // The chat is closed too, so that it doesn't stay open without its button.
    this.closeZendeskMessaging();
    this.#showBadge(false);
  }

  async openZendeskMessaging(tags: string[] = []): Promise<void> {
    await this.loginZendeskMessagingUser();
    // The caller's tags hold for this opening only; they are not added to the kept set.
    this.#chat.setTags([...this.#tags, ...tags]);
    this.#chat.open();
  }
  closeZendeskMessaging(): void {
    this.#chat.close();
  }

  #showBadge(shown: boolean): void {
    const badge = document.getElementById(BADGE);
    // Before the button exists, showing and hiding do nothing.
    if (!badge) return;
    badge.style.visibility = shown ? 'visible' : 'hidden';
    badge.style.opacity = shown ? '1' : '0';
  }
}
