/*
 * Decides whether to ask for notifications, and records the answer in the configuration and the
 * statistics. `isOpen` tells whether to ask, `asked` notes that the question is showing, `accept`
 * handles a "yes", and `closed` counts the end and stores the answer through `answered`. `accept`
 * stores no answer itself, so `closed` or `answered` has to follow it, or the question stays open.
 */
import { inject, Service } from '@angular/core';
import { ConfigService } from '../../core/config/config-service';
import { ConfigUserService } from '../../core/config/config-user-service';
import { StatsService } from '../../core/outlets/stats-service';
import { WonderPushService } from '../../core/outlets/wonder-push-service';
import { StorageService } from '../../core/store/storage-service';
import { GUEST_ID } from '../../core/student/student';
import { CurrentStudent } from '../../core/student/current-student';
import { Device } from '../../platform/device/device';

/** The sign-in pages leave a mark in the store. */
const origins = { login: 'sign_in_opt_in', signup: 'sign_up_opt_in' };

/** The question whether the phone may notify, and what is kept and counted of the answer. */
@Service()
export class PushConsent {
  readonly #push = inject(WonderPushService);
  readonly #storage = inject(StorageService);
  readonly #student = inject(CurrentStudent);
  readonly #config = inject(ConfigService);
  readonly #configUser = inject(ConfigUserService);
  readonly #stats = inject(StatsService);
  readonly #device = inject(Device);

  /** This phone has not been asked yet. */
  async isOpen(): Promise<boolean> {
    // Off a phone the configuration is not even read. A missing `pushNotifConsent` counts as not
    // asked.
    return this.#device.isPhone && !(await this.#config.getAppConfig()).pushNotifConsent;
  }

  /** After which page the question comes. */
  async origin(): Promise<string> {
    // The mark goes before the sign-in state, since a student who has just come from those pages
    // is signed in too.
    const mark = await this.#mark();
    if (mark) return origins[mark];
    return this.#signedIn ? 'logged_opt_in' : 'guest_opt_in';
  }

  async asked(): Promise<void> {
    await this.#configUser.update(this.#student.student, { pushNotifConsentActive: true });
  }

  async accept(): Promise<void> {
    // Only clears the mark; the click below has a fixed place. A later `closed` therefore no
    // longer sees it.
    await this.#takeOrigin();
    this.#clicked('yes', 'sign_up_opt_in');
    await this.#push.activateNotification();
    // Read after the activation, so `value` tells the outcome: it can be false despite the "yes".
    const value = await this.#push.isSubscribedToNotifications();
    this.#stats.send({
      name: this.#device.kind === 'ios' ? 'user:ios_consent' : 'user:android_consent',
      payload: { label: 'activate_notifications', category: 'sign_up', value },
    });
  }

  /** Counts as "later" after a "yes" too: the figures have always been read so. */
  async closed(): Promise<void> {
    this.#clicked('later', await this.#takeOrigin());
    await this.answered();
  }

  /** The question is not asked again. */
  async answered(): Promise<void> {
    // A guest has no configuration of their own to update, so only the device's is written.
    if (this.#signedIn) {
      const answered = { pushNotifConsent: true, pushNotifConsentActive: false };
      await this.#configUser.update(this.#student.student, answered);
    }
    await this.#config.update({ pushNotifConsent: true });
  }

  get #signedIn(): boolean {
    // No student, no id and the guest's id all count as not signed in.
    const remoteId = this.#student.student?.remoteId;
    return Boolean(remoteId) && remoteId !== GUEST_ID;
  }

  async #mark(): Promise<keyof typeof origins | null> {
    if (await this.#storage.get('login')) return 'login';
    return (await this.#storage.get('signup')) ? 'signup' : null;
  }

  async #takeOrigin(): Promise<string> {
    // Both reads finish before the removal; otherwise `origin` could miss the mark.
    const [origin, mark] = await Promise.all([this.origin(), this.#mark()]);
    if (mark) await this.#storage.remove(mark);
    return origin;
  }

  #clicked(button_action: 'yes' | 'later', item_location_id: string): void {
    const item = {
      button_action,
      item_id: 'optin_push_notifications',
      item_location_id,
      item_location_format: 'modale',
    };
    this.#stats.send({ name: 'item:clicked', payload: { item } });
  }
}
