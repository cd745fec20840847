/*
 * Wires the application's long-lived signals to the services that act on them. `init` subscribes
 * to version messages, the debug recorder, start-up, the router, the page loader, the page's
 * visibility and the network, and hands each event on without waiting for the outcome. The first
 * finished start-up raises `#started`, which lets navigation lead to rating checks; later ones
 * only start the flags and look for a report to offer. What the student gets to see from here goes
 * out through `Notices`.
 */
import { inject, Injector, Service } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, first, fromEvent, merge } from 'rxjs';
import { EasyDebugService } from '../../core/debug/easy-debug-service';
import { PageLoaderService } from '../../core/loading/page-loader-service';
import { FeatureFlagsService } from '../../core/outlets/feature-flags-service';
import {
  MessageInfoVersionService,
  type VersionMessage,
} from '../../core/outlets/message-info-version-service';
import { Notices } from '../../core/ports/notices';
import { NetworkService } from '../../core/network/network-service';
import { AppInitService } from '../../core/start-up/app-init-service';
import { Arrival } from '../../core/student/arrival';
import { SessionService } from '../../core/student/session-service';
import { Device } from '../../platform/device/device';
import { AccountRenewal } from './account-renewal';
import { LessonsRating } from './lessons-rating';
import { NewStart } from './new-start';
import { SatisfactionSurvey } from './satisfaction-survey';

/** What the application does by itself, whatever page is showing. */
@Service()
export class Background {
  readonly #injector = inject(Injector);
  readonly #appInitService = inject(AppInitService);
  readonly #session = inject(SessionService);
  readonly #versions = inject(MessageInfoVersionService);
  readonly #flags = inject(FeatureFlagsService);
  readonly #debug = inject(EasyDebugService);
  readonly #rating = inject(LessonsRating);
  readonly #survey = inject(SatisfactionSurvey);
  readonly #renewal = inject(AccountRenewal);
  readonly #newStart = inject(NewStart);
  readonly #arrival = inject(Arrival);
  readonly #network = inject(NetworkService);
  readonly #notices = inject(Notices);
  readonly #pageLoader = inject(PageLoaderService);
  readonly #router = inject(Router);
  readonly #device = inject(Device);
  #started = false;
  /** The report that the support was asked about. */
  #offered: string | null = null;

  /**
   * To be called once: the subscriptions are not kept, so a second call would double each
   * reaction.
   */
  init(): void {
    // Subscribed before `onInit` runs, so that a message given out during it already finds its
    // listener.
    this.#versions.versionMessagesObs$.subscribe((message) => void this.#tell(message));
    void this.#versions.onInit();
    this.#debug.recordingModeChanged$
      .pipe(first(({ recordingMode }) => recordingMode === 'record'))
      .subscribe(() => void this.#showRecording());
    // `filter` and not `first`, since start-up can run again, as when somebody signs in;
    // `#onStartUpDone` has to bear being called more than once.
    this.#appInitService
      .onStepChange()
      .pipe(filter(({ initDone, stepDone }) => initDone && stepDone))
      .subscribe(() => this.#onStartUpDone());
    // `#started` is read at each event, not at subscription: navigations that end before the first
    // start-up is done ask nothing.
    this.#router.events
      .pipe(filter((event) => this.#started && event instanceof NavigationEnd))
      .subscribe(() => void this.#rating.check());
    // `init` may run outside an injection context, which `toObservable` needs, hence the injector.
    // A signal that stays true emits nothing new, so `done` has to fall back to false before
    // another page counts.
    toObservable(this.#pageLoader.done, { injector: this.#injector })
      .pipe(filter(Boolean))
      .subscribe(() => {
        void this.#survey.onPageLoaded();
        this.#renewal.look();
      });
    // The event also fires when the page is hidden; `AccountRenewal` drops that look itself, as it
    // does nothing while the document is hidden.
    merge(
      fromEvent(document, 'visibilitychange'),
      this.#network.networkStatusObs$.pipe(filter(Boolean)),
    ).subscribe(() => this.#renewal.look());
    this.#newStart.init();
  }

  #onStartUpDone(): void {
    void this.#flags.init();
    void this.#offerReport();
    if (this.#started) return;
    this.#started = true;
    // Who finds the application as it was is asked at the next page.
    if (!this.#arrival.visits) void this.#rating.check(this.#device.isPhone);
  }

  /**
   * A forced update cannot be closed and is not marked as seen here. For the others the mark is
   * awaited first, so the modal opens only once it is made.
   */
  async #tell(versionMessage: VersionMessage): Promise<void> {
    const closable = !versionMessage.force_update;
    if (closable) await this.#versions.markMessageAsSeen(versionMessage.id);
    this.#notices.modal('versionUpdate', { versionMessage, closable });
  }

  /** The support signed in by a link that names a report. */
  async #offerReport(): Promise<void> {
    const { logId } = this.#session;
    if (logId === this.#offered) return;
    // Kept before the wait below, so that a second start-up ending within those 50 ms finds the
    // same id and does not offer the report twice.
    this.#offered = logId;
    // Signing in runs start-up from inside start-up; what is still to come would write into the copy.
    do await new Promise((resolve) => setTimeout(resolve, 50));
    while (this.#appInitService.running);
    // Anybody can write such a link, and the report that it names.
    this.#notices.modal('modalReplay');
  }

  /**
   * The recorder's code is fetched only when a recording is first asked for.
   */
  async #showRecording(): Promise<void> {
    const { showRecording } = await import('../recording/show-recording');
    showRecording(this.#injector);
  }
}
