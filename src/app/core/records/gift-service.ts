import { Service } from '@angular/core';
import { TraceMethods } from '../debug/trace-methods';
import { AccountRecord, ofAccount } from './account-record';
import { BaseModel } from './base-model';
import { models } from './documents';

/** Credits or access that the school gave. */
export class Gift extends BaseModel {
  declare readonly id: string;
  declare readonly type: string;
  /** Driving hours. */
  declare readonly credits: number;
  declare readonly driving_exam_credits: number;
  /** Gives access to the theory. */
  declare readonly code: unknown;
  /** "CPF-SUB": it came with a training-account subscription, and lists leave it out. */
  declare readonly description: string;
  declare readonly created_at: string;
  declare readonly updated_at: string;
}

@TraceMethods('GiftService')
@Service()
export class GiftService {
  readonly giftsRecord = new AccountRecord<Gift>({
    address: ofAccount('gifts'),
    key: 'gifts',
    build: models(Gift),
    report: { service: 'gifts', errorCode: 'gsfgbuid' },
  });

  get gifts(): readonly Gift[] {
    return this.giftsRecord.list();
  }
}
