import { inject } from '@angular/core';
import { Notices } from '../../core/ports/notices';
import { success } from '../../core/result';
import { Checkout, NOTHING_TO_PAY } from '../../shell/checkout/checkout';
import { ExamProgress } from './exam-progress';
import { ExamState } from './exam-state';

/** For the credits that the driving exam lacks, wherever they are asked for. */
export function examCreditsCheckout(): Checkout {
  const progress = inject(ExamProgress);
  const notices = inject(Notices);
  return new Checkout({
    sold: 'examCredits',
    isSettled: async () => {
      const loaded = await progress.load({ quietly: true });
      return loaded.ok ? success(progress.state() !== ExamState.creditsMissing) : loaded;
    },
    settled: (hasPaid) => hasPaid || notices.toast(NOTHING_TO_PAY),
  });
}
