import { Component, computed, inject } from '@angular/core';
import { BasePage } from '../../../shell/page/base-page';
import { FunnelFrame } from '../../kit/funnel-frame/funnel-frame';
import { StepBones } from '../../kit/step-bones';
import { funnelProviders } from '../../login/funnel-login';
import { LoginSteps } from '../../login/login-steps';
import { ChoiceStep } from '../choice-step/choice-step';
import { PackEligibilityModal } from '../../pack-eligibility-modal';
import type { Step } from '../funnel-steps';
import { HoursStep } from '../hours-step';
import { LocationStep } from '../location-step/location-step';
import { RecapStep } from '../recap-step/recap-step';
import { SecondFunnel } from '../second-funnel';

const names: Record<Step, string> = {
  locationv2: 'Adresse',
  already_codev2: 'Code de la route',
  already_drivev2: 'Conduite en auto-école',
  select_gearbox: 'Boîte de vitesses',
  select_hourv2: 'Heures de conduite',
  recap: 'Offre sur mesure',
  login: '',
};

/** The second funnel: a few questions, the offer that fits them, and the way to the checkout. */
@Component({
  selector: 'app-tunnel-paiement-refonte',
  imports: [
    ChoiceStep,
    FunnelFrame,
    HoursStep,
    LocationStep,
    LoginSteps,
    PackEligibilityModal,
    RecapStep,
    StepBones,
  ],
  providers: [funnelProviders, SecondFunnel],
  templateUrl: './tunnel-paiement-refonte-page.html',
})
export class TunnelPaiementRefontePage extends BasePage {
  /** From then on the analytics listen. */
  protected override readonly loadsAfter = 4;
  protected override readonly loadsAgain = false;
  /** The entry is counted before the first screen, not after it. */
  protected override readonly countsAsView = false;

  protected readonly funnel = inject(SecondFunnel);
  protected readonly name = computed(() => names[this.funnel.step()]);
  /** The recap and the map need the room of Kivo, and the whole card. */
  protected readonly isBroad = computed(() => {
    const step = this.funnel.step();
    return step === 'recap' || (step === 'locationv2' && !!this.funnel.lookup.found()?.isFar);
  });

  protected override readonly screens = {
    current: this.funnel.screen,
    isFirst: () => this.funnel.step() === 'locationv2',
    back: () => this.funnel.back(),
    leave: () => this.funnel.close(),
  };

  protected load(): void {
    this.sendPageView(this.withInit);
    this.funnel.start();
  }
}
