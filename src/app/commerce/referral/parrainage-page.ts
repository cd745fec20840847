/*
 * Fetches the student's code and its discount into two signals, and copies the code to the
 * clipboard on demand. Loading turns away early when the device is offline or a link entrance is
 * awaited. Copying works from the signal that loading filled, and both tell the student of a
 * failure through a toaster.
 */
import { Component, inject, signal } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { NetworkService } from '../../core/network/network-service';
import { CouponsService } from '../../core/records/coupons-service';
import { CurrentStudent } from '../../core/student/current-student';
import { LinkEntrance } from '../../core/student/link-entrance';
import { eurosOfCents } from '../../core/util/money';
import { CLIPBOARD } from '../../platform/clipboard/clipboard';
import { BasePage, type Loaded } from '../../shell/page/base-page';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { isToldAlready } from '../../shell/page/refusal-text';
import { QrnIcon, QrnPicture } from '../../ui';

const duration = 5000;

/** The code with which the student's friends pay less. */
@TraceMethods('ParrainagePage')
@Component({
  selector: 'parrainage-page',
  imports: [PageFrame, QrnIcon, QrnPicture],
  templateUrl: './parrainage-page.html',
  styleUrl: './parrainage-page.css',
})
export class ParrainagePage extends BasePage {
  readonly #coupons = inject(CouponsService);
  readonly #current = inject(CurrentStudent);
  readonly #entrance = inject(LinkEntrance);
  readonly #network = inject(NetworkService);
  readonly #clipboard = inject(CLIPBOARD);

  /**
   * Null until an answer brings a name; copyCode does nothing as long as it is.
   */
  protected readonly parrainageCode = signal<string | null>(null);
  protected readonly parrainageCodeDiscount = signal(eurosOfCents(0));

  /**
   * The order of the checks counts: the offline one comes before anything that needs the network,
   * and the awaited entrance before the student's id is read, so no request leaves with the id of
   * whoever was there before the login.
   */
  protected async load(): Promise<Loaded> {
    if (this.#network.isOffline()) return this.whileHere(this.navigationService.saveLinkToReload());
    if (this.#entrance.isAwaited) return this.openLink('login', { replace: true });
    // A guest is asked for with an empty id, not with the one that the current student carries.
    const remoteId = this.#current.isGuest() ? '' : this.#current.remoteId;
    const answer = await this.whileHere(this.#coupons.fetchParrainageCode(remoteId));
    if (answer.ok) {
      // An answer can succeed without a value or attributes. Both fields are then undefined, and
      // the code is set to null, as it is for an empty name.
      const { name, discount } = answer.value?.attributes ?? {};
      this.parrainageCode.set(name || null);
      this.parrainageCodeDiscount.set(eurosOfCents(discount));
    } else if (!isToldAlready(answer.error)) {
      const text = 'Une erreur est survenue, réessaie plus tard';
      this.launchToaster({ text, kind: 'failed', duration });
    }
    // A failed answer is returned as well, not thrown, so the caller of load() sees the outcome
    // whether or not a toaster was shown.
    return answer;
  }

  protected async copyCode(): Promise<void> {
    const code = this.parrainageCode();
    if (!code) return;
    const copied = await this.whileHere(this.#clipboard.write(code));
    this.launchToaster(
      copied
        ? { text: 'Code copié', kind: 'done', duration }
        : {
            text: 'Impossible de copier le code. Recopie-le à la main.',
            kind: 'failed',
            duration,
          },
    );
  }
}
