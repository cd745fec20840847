/*
 * Ties the funnel to the page around it. The page provides its own `FirstFunnel`, so each visit
 * begins with fresh answers, and the steps inject that same instance. The base class is given the
 * current screen and the ways back and out, while the template draws what `shown` describes.
 */
import { Component, computed, inject } from '@angular/core';
import { ConsentScreens } from '../../../account/offered/consent-screens/consent-screens';
import { BasePage } from '../../../shell/page/base-page';
import { FunnelFrame } from '../../kit/funnel-frame/funnel-frame';
import { StepBones } from '../../kit/step-bones';
import { funnelProviders } from '../../login/funnel-login';
import { LoginSteps } from '../../login/login-steps';
import { PackEligibilityModal } from '../../pack-eligibility-modal';
import { BasketPanel } from '../basket-panel';
import { ErrorScreen } from '../error-screen';
import { FirstFunnel } from '../first-funnel';
import { HoursStep } from '../hours-step';
import { LocationStep } from '../location-step/location-step';
import { QuestionStep } from '../question-step/question-step';
import { SCREENS } from '../screens';

/** The first funnel: the server names its screens, and the offer that they come to. */
@Component({
  selector: 'tunnel-paiement-page',
  imports: [
    BasketPanel,
    ConsentScreens,
    ErrorScreen,
    FunnelFrame,
    HoursStep,
    LocationStep,
    LoginSteps,
    PackEligibilityModal,
    QuestionStep,
    StepBones,
  ],
  providers: [funnelProviders, FirstFunnel],
  templateUrl: './tunnel-paiement-page.html',
})
export class TunnelPaiementPage extends BasePage {
  /** From then on the analytics listen. */
  protected override readonly loadsAfter = 4;
  protected override readonly loadsAgain = false;
  /** The entry is counted before the first screen, not after it. */
  protected override readonly countsAsView = false;

  /**
   * Has to stand above `screens`, whose initializer reads it at once.
   */
  protected readonly funnel = inject(FirstFunnel);
  /**
   * Null while loading, after a failure or without a slug. Otherwise the slug is joined with its
   * entry in `SCREENS`, so the template has picture and flags in one object.
   */
  protected readonly shown = computed(() => {
    const slug = this.funnel.state() === 'running' && this.funnel.slug();
    return slug ? { slug, ...SCREENS[slug] } : null;
  });

  protected override readonly screens = {
    current: this.funnel.screen,
    isFirst: this.funnel.isFirst,
    // Wrapped in a function, as the bare method would lose its `this`.
    back: () => this.funnel.back(),
    leave: () => this.funnel.exit(),
  };

  protected load(): Promise<void> {
    // Sent before `start`, which counts the first screen itself once it has loaded.
    this.sendPageView(this.withInit);
    return this.funnel.start();
  }
}
