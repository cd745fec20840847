/*
 * Declares two records of the signed-in account, the payments and the history of credit
 * provisions, with a getter for the present list of each. Payments pass through a builder that
 * makes them `Payment` objects.
 */
import { Service } from '@angular/core';
import { TraceMethods } from '../debug/trace-methods';
import { AccountRecord, ofAccount } from './account-record';
import { dataList } from './documents';
import { buildPaymentsFromRawData, type CreditsProvision, type Payment } from './payment';

/** What the student has paid, and what came of it. */
@TraceMethods('PaymentsService')
@Service()
export class PaymentsService {
  readonly paymentsRecord = new AccountRecord<Payment>({
    address: ofAccount('payments'),
    key: 'payments',
    build: buildPaymentsFromRawData,
    report: { service: 'payments', errorCode: 'psfpbuid' },
  });
  readonly creditsProvisionsHistoryRecord = new AccountRecord<CreditsProvision>({
    address: ofAccount('credits_provisions_history'),
    key: 'creditsProvisionsHistory',
    // The cast checks and converts nothing: by its type a price may be a string or null, so
    // convert it before calculating.
    build: (answer) => dataList(answer) as readonly CreditsProvision[],
  });

  get payments(): readonly Payment[] {
    return this.paymentsRecord.list();
  }
  get creditsProvisionsHistory(): readonly CreditsProvision[] {
    return this.creditsProvisionsHistoryRecord.list();
  }
}
