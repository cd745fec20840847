import { Component, computed, input, output } from '@angular/core';
import { listOf } from '../../../core/records/documents';
import type { CreditsProvision } from '../../../core/records/payment';
import { plural } from '../../../core/util/plural';
import { QrnIcon } from '../../../ui';
import { DateAsPipe } from '../../../ui/pipes/french-dates';
import { creditTypeName, firstRefund, instalmentState } from '../purchase-history';

/** One purchase: its refund or its instalments, and the credits that are left of it. */
@Component({
  selector: 'purchase-entry',
  imports: [DateAsPipe, QrnIcon],
  templateUrl: './purchase-entry.html',
  styleUrl: './purchase-entry.css',
})
export class PurchaseEntry {
  readonly entry = input.required<CreditsProvision>();
  /** The dates on which its credits expire show. */
  readonly open = input(false);
  readonly toggled = output();

  protected readonly plural = plural;
  protected readonly creditTypeName = creditTypeName;
  protected readonly refund = computed(() => firstRefund(this.entry()));
  protected readonly schedule = computed(() =>
    listOf(this.refund() ? null : this.entry().repayment_schedule).map((instalment) => ({
      due: instalment.due_at,
      ...instalmentState(instalment),
    })),
  );
  protected readonly credits = computed(() => {
    const { remaining_credits: left, expired_at } = this.entry();
    if (!(left > 0) || !expired_at) return null;
    // Some of them may be reserved for the exam.
    const words = `crédit${plural(left)} restant${plural(left)}`;
    return { left, words, expiries: listOf(expired_at) };
  });
}
