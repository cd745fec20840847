/*
 * Puts the recommended offer on the screen. It keeps no state of its own: the offer comes from the
 * shared SecondFunnel, and recapOf turns it into display texts again whenever it changes.
 */
import { Component, computed, inject } from '@angular/core';
import { USUAL_PACK_HOURS } from '../../../core/records/offer-choice';
import { CurrentStudent } from '../../../core/student/current-student';
import { QrnIcon } from '../../../ui';
import { StepAction } from '../../kit/step-action';
import { StepBones } from '../../kit/step-bones';
import { StepProblem } from '../../kit/step-problem';
import { InfoSheet } from '../info-sheet';
import { SecondFunnel } from '../second-funnel';
import { CouponBanner } from './coupon-banner';
import { recapOf } from './recap';

/** The offer that the answers come to. Nobody goes on without having seen one. */
@Component({
  selector: 'app-pack-summary',
  imports: [CouponBanner, InfoSheet, QrnIcon, StepAction, StepBones, StepProblem],
  templateUrl: './recap-step.html',
  styleUrls: ['../../kit/step.css', './recap-step.css'],
})
export class RecapStep {
  /**
   * SecondFunnel is not provided in root, so a parent has to provide it, as the funnel page does.
   */
  protected readonly funnel = inject(SecondFunnel);
  protected readonly student = inject(CurrentStudent);
  protected readonly packHours = USUAL_PACK_HOURS;
  /**
   * Without an offer this passes on the empty value instead of a recap, so the template has to
   * allow for that.
   */
  protected readonly recap = computed(() => {
    const offer = this.funnel.answers.offer();
    return offer && recapOf(offer);
  });
}
