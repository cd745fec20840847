import { computed, DestroyRef, inject, Injectable, signal, type Type } from '@angular/core';
import { Router } from '@angular/router';
import { NetworkService } from '../../core/network/network-service';
import { Notices } from '../../core/ports/notices';
import { CPFSubscriptionsService } from '../../core/records/cpf-subscriptions-service';
import { AppInitService } from '../../core/start-up/app-init-service';
import { CurrentStudent } from '../../core/student/current-student';
import { perStudent } from '../../core/student/per-student';
import { Device } from '../../platform/device/device';
import { PushConsent } from '../../shell/marketing-modal/push-consent';
import { ScreenCover } from '../../shell/screen-cover';
import { VideoOverlay } from '../../shell/video/video-overlay';
import { ZazVersionService } from '../../theory/engine/offered/zaz-version-service';
import { Consent } from '../../account/offered/consent';

type Prompt = 'bank' | 'tracking' | 'cpf' | 'film' | 'push';

/** What each arrival may bring, in the order in which it comes. */
const promptsOf = {
  code: ['bank', 'tracking', 'cpf', 'film', 'push'],
  dashboard: ['bank', 'tracking', 'cpf', 'film', 'push'],
  conduite: ['bank', 'cpf', 'film'],
  profil: ['cpf', 'film'],
  /** Between the questions that follow a registration and the first series. */
  registration: ['tracking', 'push'],
} satisfies Record<string, Prompt[]>;

export type Arrival = keyof typeof promptsOf;

/** Between two prompts, and between two looks at whether the screen is free. */
const BREATH = 300;

/**
 * What a hub asks of a student who arrives: one prompt at a time, each once a visit, and none while
 * something else lies over the page, such as a payment.
 *
 *     providers: [ArrivalPrompts, VideoOverlay]
 *     void this.prompts.run('conduite');                            in `load()`
 *     <page-frame [bars]="prompts.covers() ? 'covered' : 'both'">…     and after it <arrival-host />
 */
@Injectable()
export class ArrivalPrompts {
  readonly #student = inject(CurrentStudent);
  readonly #subscriptions = inject(CPFSubscriptionsService);
  readonly #version = inject(ZazVersionService);
  readonly #consent = inject(Consent);
  readonly #push = inject(PushConsent);
  readonly #video = inject(VideoOverlay);
  readonly #notices = inject(Notices);
  readonly #cover = inject(ScreenCover);
  readonly #network = inject(NetworkService);
  readonly #device = inject(Device);
  readonly #startUp = inject(AppInitService);
  readonly #router = inject(Router);
  readonly #leaving = inject(DestroyRef);

  readonly #open = perStudent<{ prompt: Prompt; at: Arrival; end(): void } | null>(null);
  readonly #windows = signal<Type<unknown> | null>(null);
  readonly #asked = new Set<Prompt>();
  readonly #run = perStudent<Promise<void> | null>(null);

  readonly windows = this.#windows.asReadonly();
  /** What `arrival-host` draws. */
  readonly shown = this.#open.asReadonly();
  /** The page hides its bars meanwhile. */
  readonly covers = computed(() => {
    const prompt = this.shown()?.prompt;
    return prompt === 'tracking' || prompt === 'cpf' || this.#video.shown();
  });
  readonly toWelcome = computed(() =>
    this.#subscriptions.CPFSubscriptions.filter((one) => one.video_displayable),
  );

  /** Ends when the last prompt has gone, or the student has. */
  run(at: Arrival): Promise<void> {
    const before = this.#run();
    // Who is here already has not arrived; after a payment there may be something to say.
    if (before && !this.#startUp.running) return before;
    const isHere = this.#student.presence();
    const run = Promise.resolve(before).then(() => this.#walk(at, isHere));
    this.#run.set(run);
    return run;
  }

  async #walk(at: Arrival, isHere: () => boolean): Promise<void> {
    for (const prompt of promptsOf[at]) {
      if (this.#asked.has(prompt) || !(await this.#mayBeDue(prompt))) continue;
      if (prompt !== 'film' && prompt !== 'push' && !(await this.#fetchWindows())) continue;
      if (!(await this.whenFree(isHere))) return;
      if (prompt === 'film') await this.#video.replay();
      else if (prompt === 'push') await this.#askForPush(isHere);
      else await this.#show(prompt, at);
    }
  }

  async #mayBeDue(prompt: Prompt): Promise<boolean> {
    const isIphone = this.#device.kind === 'ios';
    switch (prompt) {
      case 'bank':
        return this.#version.displayMajModal;
      case 'tracking':
        return isIphone && !this.#asked.has('bank') && this.#consent.isTrackingOpen();
      case 'cpf':
        // Without network its only button would lead to the offline page, at every visit.
        if (this.#student.isGuest() || this.#network.isOffline()) return false;
        await this.#subscriptions.CPFSubscriptionsRecord.whenLoaded();
        return this.toWelcome().length > 0;
      case 'film':
        return true;
      case 'push':
        return !(isIphone && this.#asked.has('cpf')) && this.#push.isOpen();
    }
  }

  /** Without their code the prompts wait for another visit. */
  async #fetchWindows(): Promise<boolean> {
    const code = await import('./arrival-windows').catch(() => null);
    if (code) this.#windows.set(code.ArrivalWindows);
    return code !== null;
  }

  async #show(prompt: Prompt, at: Arrival): Promise<void> {
    this.#asked.add(prompt);
    await new Promise<void>((end) => this.#open.set({ prompt, at, end }));
    this.#open.set(null);
    // The welcome ends with the film that may also have been kept for later: once is enough.
    if (prompt === 'cpf') await this.#video.replay();
    await breath();
  }

  async #askForPush(isHere: () => boolean): Promise<void> {
    const bannerInfo = { item_location_id: await this.#push.origin() };
    if (!(await this.whenFree(isHere))) return;
    this.#asked.add('push');
    const modal = this.#notices.modal('modalConsentPush', { bannerInfo, closable: false });
    const off = this.#leaving.onDestroy(() => modal.close());
    await modal.closed;
    off();
  }

  /** Once nothing lies over the page; false when the student has left meanwhile. */
  async whenFree(isHere = this.#student.presence()): Promise<boolean> {
    let hasWaited = false;
    while (!this.#leaving.destroyed && isHere()) {
      const isTaken = this.#cover.isCovered || this.#video.shown();
      // After a payment the account is read again, and another page follows.
      const goesOn = hasWaited && (this.#startUp.running || this.#router.currentNavigation());
      if (!isTaken && !goesOn) return true;
      hasWaited = true;
      await breath();
    }
    return false;
  }
}

const breath = () => new Promise((resolve) => setTimeout(resolve, BREATH));
