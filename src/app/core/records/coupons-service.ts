/*
 * Gives access to the coupons that the student has used and to the referral code. The coupons live
 * in an `AccountRecord`, which the getter reads; the code is requested at each call and isn't kept
 * here, so its caller has to hold on to it.
 */
import { inject, Service } from '@angular/core';
import { TraceMethods } from '../debug/trace-methods';
import { HttpService } from '../http/http-service';
import { NetworkService } from '../network/network-service';
import { success, type Result } from '../result';
import { AccountRecord, ofAccount } from './account-record';
import { buildCouponsFromRawData, type Coupon } from './coupon';
import { dataList, readAnswer } from './documents';

/** The code that a student gives to friends. */
export interface ReferralCode {
  id: string;
  attributes: {
    /** The code itself. */
    name: string;
    /** For the friend, in cents. */
    discount: number | string;
  };
}

@TraceMethods('CouponsService')
@Service()
export class CouponsService {
  readonly #http = inject(HttpService);
  readonly #network = inject(NetworkService);

  readonly couponsRecord = new AccountRecord<Coupon>({
    address: ofAccount('coupon_usages'),
    key: 'coupons',
    build: buildCouponsFromRawData,
    report: { service: 'coupon_usages', errorCode: 'csfcbuid' },
  });

  get coupons(): readonly Coupon[] {
    return this.couponsRecord.list();
  }

  /** Null when there is none, or no way to ask. */
  async fetchParrainageCode(remoteId: string): Promise<Result<ReferralCode | null>> {
    // No id and no network both count as success with null: callers can't tell them from an
    // account without a code.
    if (!remoteId || this.#network.isOffline()) return success(null);
    const name = 'coupons-parrainage Service';
    const answer = await this.#http.get(ofAccount('parrainage')(remoteId), { name });
    // A failed request passes through `readAnswer` unchanged. An answer without a list reads as
    // `[]`, which gives null below.
    const codes = readAnswer(answer, dataList, name);
    // Only the first code counts. The cast checks nothing, so its fields are as the server sent
    // them.
    return codes.ok ? success((codes.value[0] as ReferralCode | undefined) ?? null) : codes;
  }
}
