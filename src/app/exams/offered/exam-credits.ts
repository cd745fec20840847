/*
 * Starts the checkout for exam credits and gives it a check, `isNeedless`, that loads the exam
 * progress and tells whether credits are still missing. A toast informs the student when the
 * checkout ends as needless.
 */
import { inject, Service } from '@angular/core';
import { Notices } from '../../core/ports/notices';
import { success } from '../../core/result';
import { Checkouts, NOTHING_TO_PAY } from '../../shell/checkout/checkouts';
import { ExamProgress } from './exam-progress';
import { ExamState } from './exam-state';

/** Sells the credits that the driving exam lacks, wherever they are asked for. */
@Service()
export class ExamCredits {
  readonly #progress = inject(ExamProgress);
  readonly #notices = inject(Notices);
  readonly #checkouts = inject(Checkouts);

  async pay(open: () => Promise<unknown>): Promise<void> {
    const isNeedless = async () => {
      const loaded = await this.#progress.load({ quietly: true });
      // A failed load is handed on as a failure, so it can't pass for "nothing to pay".
      return loaded.ok ? success(this.#progress.state() !== ExamState.creditsMissing) : loaded;
    };
    const end = await this.#checkouts.pay({ sold: 'examCredits', isNeedless, open });
    if (end === 'needless') this.#notices.toast(NOTHING_TO_PAY);
  }
}
