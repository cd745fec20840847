/*
 * Runs the page for one funding request, named by the id in its address. A FundingRequest does the
 * asking and holds the state, from which the page derives the error, notice and outcome it shows.
 * The signature takes place at an outside address opened by sign. When the student returns,
 * through a closed frame or a visible document, cameBack tells the request.
 */
import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { environment } from '../../../../environments/environment';
import { keepSecret } from '../../../core/debug/secrets';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { CPFSubscriptionsService } from '../../../core/records/cpf-subscriptions-service';
import { GearboxChip } from '../../../ui/chip/gearbox-chip';
import { Device } from '../../../platform/device/device';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnIcon, QrnPicture } from '../../../ui';
import { EmojiText } from '../../../ui/text/emoji-text';
import { FundingForm } from '../funding-form/funding-form';
import { FundingOutcome } from '../funding-outcome/funding-outcome';
import { FundingRequest } from '../funding-request';
import { FundingSteps } from '../funding-steps/funding-steps';
import { ERRORS, FORM_LOST, OUTCOMES } from '../funding-texts';

/** A developer's machine plays the signature without a certificate. */
const SECURE = environment.env === 'local' ? /^https?:\/\//i : /^https:\/\//i;

/** A request for funding by the training account (CPF): questionnaire, signature, outcome. */
@TraceMethods('EligibiliteCPFPage')
@Component({
  selector: 'eligibilite-cpf-page',
  imports: [
    EmojiText,
    FundingForm,
    FundingOutcome,
    FundingSteps,
    GearboxChip,
    PageFrame,
    QrnIcon,
    QrnPicture,
  ],
  templateUrl: './eligibilite-cpf-page.html',
  styleUrl: './eligibilite-cpf-page.css',
  host: { '(document:visibilitychange)': 'cameBack()' },
})
export class EligibiliteCPFPage extends BasePage {
  readonly #subscriptions = inject(CPFSubscriptionsService);
  readonly #device = inject(Device);
  /**
   * Read once when the page is built. A missing id becomes an empty string, which load answers
   * with the splash page.
   */
  readonly #secureId = inject(ActivatedRoute).snapshot.paramMap.get('secureId') ?? '';

  protected override readonly loadsAgain = false;
  /**
   * The request gets its two means from the page: how to fetch the steps and how to run work
   * later. Both go through the page's own whileHere and after.
   */
  protected readonly request = new FundingRequest(
    () => this.whileHere(this.#subscriptions.getCPFEligibilitySteps(this.#secureId)),
    (time, work) => this.after(time, work),
  );
  protected readonly error = computed(() => {
    const error = this.request.error();
    // No error passes through as it is; otherwise its key picks the text.
    return error && ERRORS[error];
  });
  protected readonly notice = computed(() => (this.request.stalled() ? FORM_LOST : null));
  protected readonly outcome = computed(() => {
    const record = this.request.record();
    return record && OUTCOMES[record.status];
  });

  constructor() {
    super();
    // The id alone opens the request: neither a support report nor the analytics get it.
    keepSecret(this.#secureId);
    this.follow(this.navigationService.closedIframeObs$.subscribe(() => this.cameBack()));
  }

  protected async load(): Promise<void> {
    // Only a link already noted is replaced; an empty one stays empty.
    this.navigationService.lastLink &&= 'eligibilite-cpf';
    if (this.#secureId) await this.request.start();
    else await this.openLink('splash', { replace: true });
  }

  protected async sign(): Promise<void> {
    const address = this.request.record()?.yousign_signature_link ?? '';
    // A record without a link gives an empty string, which fails this test too, so both cases end
    // in the same message.
    if (!SECURE.test(address)) {
      const text = 'Une erreur est survenue, réessaie plus tard';
      return void this.launchToaster({ text, kind: 'failed' });
    }
    // Done before the address is handed on to openLink.
    keepSecret(address);
    // Android would frame the page, which is for the school's own sites.
    const where = this.#device.kind === 'android' ? { target: '_system' as const } : {};
    await this.openLink(address, { forceOutLink: true, ...where });
  }

  protected cameBack(): void {
    // The visibility event also fires when the document is being hidden, which is no return.
    if (!document.hidden) this.request.cameBack();
  }
}
