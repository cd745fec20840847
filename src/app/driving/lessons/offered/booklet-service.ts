import { Service } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { AccountRecord, ofAccount } from '../../../core/records/account-record';
import { BaseModel } from '../../../core/records/base-model';
import { models } from '../../../core/records/documents';

/** A driving skill, as an instructor has assessed it. */
export class BookletEntry extends BaseModel {
  declare readonly id: string;
  declare readonly category: string;
  declare readonly statusTitle: string;
  /** Acquired, being acquired, or not assessed. */
  declare readonly evaluation: 'A' | 'EVA' | 'nil' | null;
  declare readonly teacher_id: string | number | null;
  declare readonly topic: string;
}

/** The student's learning booklet. */
@TraceMethods('BookletService')
@Service()
export class BookletService {
  readonly bookletsRecord = new AccountRecord<BookletEntry>({
    address: ofAccount('booklet'),
    key: 'booklets',
    build: models(BookletEntry),
  });

  /** The list at hand, for who doesn't follow the record. */
  get booklets(): readonly BookletEntry[] {
    return this.bookletsRecord.list();
  }
}
