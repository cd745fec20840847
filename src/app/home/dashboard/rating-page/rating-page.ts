/*
 * Shows a question, then the ways that fit the answer, and carries out the one that is tapped. The
 * screen number lives in AppRatingService: the page follows rating$ and goes back through the
 * service, not by setting display itself. A tap goes through take, which lets one way run at a
 * time and passes it on to the store, the support or a form. A way that succeeds ends on the
 * profile, except on a computer, where only the application's page is opened.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ConfigUserService } from '../../../core/config/config-user-service';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { CurrentStudent } from '../../../core/student/current-student';
import { UserProperties } from '../../../core/student/user-properties';
import { atMost } from '../../../core/util/waits';
import {
  AppRatingService,
  ASKED_IN_VAIN,
  DISAPPOINTED,
  HAPPY,
} from '../../../engagement/offered/app-rating-service';
import { GamificationService } from '../../../engagement/offered/gamification-service';
import { Device } from '../../../platform/device/device';
import { linkAddress, namedLink } from '../../../shell/navigation/link-address';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnIcon, QrnPicture } from '../../../ui';
import { EmojiText } from '../../../ui/text/emoji-text';
import { buildTypeformUrl, storeLinks, systemOf, wasShown } from '../rating-ways';

const QUESTION = 1;
/** A form opens without the student's kind of client rather than later than this. */
const PATIENCE = 2000;

type Way = 'stars' | 'review' | 'support' | 'happytypeform' | 'sadtypeform';

const way = (way: Way, label: string, look: string) => ({ way, label, look });
const review = way('review', 'Rédiger un avis', 'link');
const support = way('support', 'Contacter le service client', 'btn primary');
const waysOf = {
  happy: [
    way('happytypeform', 'Je deviens bêta-testeur', 'btn secondary'),
    way('stars', 'Je donne 5 étoiles', 'btn primary'),
    review,
  ],
  sadOnIos: [support, way('sadtypeform', 'Proposer une amélioration', 'btn secondary'), review],
  sad: [support, way('sadtypeform', 'Donner mon avis', 'btn secondary')],
};

/** Asks what the student thinks: who is happy goes to the store, who is not reaches the school. */
@TraceMethods('RatingPage')
@Component({
  selector: 'rating',
  imports: [EmojiText, PageFrame, QrnIcon, QrnPicture],
  templateUrl: './rating-page.html',
  styleUrl: './rating-page.css',
})
export class RatingPage extends BasePage {
  readonly #rating = inject(AppRatingService);
  readonly #current = inject(CurrentStudent);
  readonly #properties = inject(UserProperties);
  readonly #config = inject(ConfigUserService);
  readonly #gamification = inject(GamificationService);
  readonly #device = inject(Device);

  protected readonly HAPPY = HAPPY;
  protected readonly DISAPPOINTED = DISAPPOINTED;
  protected readonly system = systemOf(this.#device.kind, navigator);
  protected readonly display = signal(QUESTION);
  protected readonly student = computed(() => this.#current.student);
  /**
   * Any screen other than HAPPY and DISAPPOINTED, such as the question, offers no way at all.
   */
  protected readonly ways = computed(() => {
    if (this.display() === DISAPPOINTED)
      return this.system === 'ios' ? waysOf.sadOnIos : waysOf.sad;
    return this.display() === HAPPY ? waysOf.happy : [];
  });
  protected readonly taken = signal<Way | null>(null);

  protected override readonly screens = {
    current: this.display,
    isFirst: () => this.display() === QUESTION,
    back: () => this.#rating.displayRatingSlider(QUESTION),
    leave: () => void this.#exit(),
  };

  constructor() {
    super();
    // A 0 from the service, as #exit sends, counts as the question, so display never holds 0.
    this.follow(this.#rating.rating$.subscribe((screen) => this.display.set(screen || QUESTION)));
  }

  protected load(): void {}

  /** One way at a time; a phone that never answers holds nobody. */
  protected async take(way: Way): Promise<void> {
    if (this.taken() || this.isOffline()) return;
    this.taken.set(way);
    // Needed for an await that never settles, since the finally block would then not run. Twice
    // ASKED_IN_VAIN leaves room for the wait of one such span in #askForStars.
    const off = this.after(2 * ASKED_IN_VAIN, () => this.taken.set(null));
    try {
      if (way === 'stars' || way === 'review') await this.#rate(way === 'review');
      else if (way === 'support') await this.#openZendesk();
      else await this.#openTypeForm(way);
    } finally {
      off();
      this.taken.set(null);
    }
  }

  async #rate(writeReview: boolean): Promise<void> {
    const { system } = this;
    // A computer has no store: the school's page about the application leads to both.
    if (system === 'other') return this.openLink('app', { target: '_system' });
    // Who wants to write a review skips the phone's own question and goes straight to the store
    // link.
    const wasAsked = !writeReview && (await this.whileHere(this.#askForStars()));
    const links = storeLinks(system, this.#device.isPhone, writeReview);
    // The store opens only if the phone did not ask, and the rating is marked as done only if one
    // of the two worked. When no link opens, the student stays here and can try again.
    if (wasAsked || (await this.#openOutside(links))) await this.#validateRating();
  }

  /** Whether the phone has shown its own question. */
  async #askForStars(): Promise<boolean> {
    const { launchReview, launched } = this.#rating;
    const isIos = this.system === 'ios';
    if (!this.student()?.email || !(isIos || launched)) return false;
    if (!(await launchReview.isRatingSupported())) return false;
    // On iOS, silence after "requested" turns into false after ASKED_IN_VAIN, and the store link
    // is tried next. On Android null sets no limit: the answer waits for another status, an error
    // or the end of the stream.
    return wasShown(launchReview.rating(), isIos ? ASKED_IN_VAIN : null);
  }

  async #validateRating(): Promise<void> {
    // The reward is not waited for, but the update is, so the profile opens after appRatingDone
    // has been sent.
    void this.#gamification.grant('rate_app');
    await this.whileHere(this.#config.update(this.student(), { appRatingDone: true }));
    await this.openLink('profil', { replace: true });
  }

  async #openTypeForm(formKey: 'happytypeform' | 'sadtypeform'): Promise<void> {
    const asked = atMost(PATIENCE, this.#properties.fetchUserProperties());
    // With no properties the client type is undefined, and buildTypeformUrl leaves it out of the
    // address.
    const clientType = (await this.whileHere(asked))?.['client_type'];
    const address = buildTypeformUrl(linkAddress(namedLink(formKey)!), this.student(), clientType);
    // If the form can't be opened, the page stays, with the message from #openOutside.
    if (await this.#openOutside([address])) await this.#exit();
  }

  async #openZendesk(): Promise<void> {
    await this.whileHere(this.openLink('zendesk'));
    await this.#exit();
  }

  /** The first address that the device takes; the student is told when there is none. */
  async #openOutside(addresses: readonly string[]): Promise<boolean> {
    // An Android phone has two addresses, the store's own and then the web one: the second is
    // tried only when opening the first throws.
    for (const address of addresses) {
      try {
        await this.whileHere(this.openLink(address, { target: '_system', isDirectUrl: true }));
        return true;
      } catch {
        continue;
      }
    }
    this.launchToaster({ text: 'Impossible d’ouvrir la page. Réessaie.', kind: 'failed' });
    return false;
  }

  async #exit(): Promise<void> {
    // Leaving comes before the reset, because the 0 puts display back to the question, which would
    // otherwise appear while the page is still open.
    await this.openLink('profil', { replace: true });
    this.#rating.displayRatingSlider(0);
  }
}
