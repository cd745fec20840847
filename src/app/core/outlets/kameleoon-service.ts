/*
 * Listens for events that a testing script sends to the window and republishes their details on
 * subjects. `init` sets up the listeners and also subscribes to the redirects itself, opening
 * their links. Apart from that, one method compares the script's active experiments with the test
 * configured for this build.
 */
import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { environment } from '../../../environments/environment';
import { activeExperiments } from '../../platform/ab-tests/active-experiments';
import { TraceMethods } from '../debug/trace-methods';
import { Links } from '../ports/links';
import { isRecord } from '../util/json';

/** A link that an experiment opens. */
export interface KamRedirect {
  link: string;
  target: 'inApp' | 'outApp';
}

/** What the testing script of the host page decided. Only what comes after a subscription is heard. */
@TraceMethods('KameleoonService')
@Service()
export class KameleoonService {
  readonly #links = inject(Links);

  readonly kamRedirectObs$ = new Subject<KamRedirect>();
  readonly testABVideoPub$ = new Subject<Record<string, unknown>>();
  readonly testABTunnelOnBoardingObs$ = new Subject<Record<string, unknown>>();
  #listening = false;

  init(): void {
    // A second call must not add listeners again, or each redirect would open twice.
    if (this.#listening) return;
    this.#listening = true;
    this.#follow('TestABTunnelOnBoarding', (it) => this.testABTunnelOnBoardingObs$.next(it));
    // A decision without a truthy `withPub` is not published at all.
    this.#follow('TestABPubVideos', (it) => it['withPub'] && this.testABVideoPub$.next(it));
    // The cast checks nothing: the detail is only known to be a record, so `link` and `target` may
    // be missing.
    this.#follow('KamRedirect', (it) => this.kamRedirectObs$.next(it as unknown as KamRedirect));
    this.kamRedirectObs$.subscribe(({ link, target }) => {
      if (!link) return;
      if (target === 'inApp') void this.#links.open(link);
      const outside = { forcedSiteOpener: true, forceOutLink: true };
      // Any other target opens nothing.
      if (target === 'outApp') void this.#links.open(link, outside);
    });
  }

  /** For a test between the funnels; at present the links decide which one opens. */
  isNewTunnelVariationActive(): boolean {
    const test = environment.newTunnelTest;
    if (!test) return false;
    const found = activeExperiments().find(({ id }) => id === test.experiment);
    // The experiment must be both active and assigned to the configured variation; one that isn't
    // found gives false.
    return Boolean(found?.active) && found?.associatedVariation?.id === test.variation;
  }

  #follow(name: string, decided: (detail: Record<string, unknown>) => unknown): void {
    addEventListener(name, (event) => {
      const { detail } = event as CustomEvent<unknown>;
      // Events without a record as detail are dropped before they reach a subject.
      if (isRecord(detail)) decided(detail);
    });
  }
}
