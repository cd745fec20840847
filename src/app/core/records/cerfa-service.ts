/*
 * Keeps the student's registration form as an account record. The record's `build` step turns an
 * answer into a list of no form or one, and the `cerfa` getter reads the head of that list, so
 * callers meet a form or null and needn't know of the list.
 */
import { Service } from '@angular/core';
import { TraceMethods } from '../debug/trace-methods';
import { AccountRecord, ofAccount } from './account-record';
import { BaseModel } from './base-model';
import { dataOf, type ServerDocument } from './documents';

/** The official registration form, with a scan of each side. */
export class Cerfa extends BaseModel {
  declare readonly id: string;
  declare readonly type: string;
  declare readonly created_at: string;
  declare readonly updated_at: string;
  /** Set once the form is validated. */
  declare readonly confirmed_at?: string | null;
  declare readonly document_type: string;
  declare readonly recto_content_type: string | null;
  declare readonly recto_file_name: string | null;
  declare readonly recto_file_size: number | null;
  declare readonly recto_updated_at: string | null;
  declare readonly recto_url: string | null;
  declare readonly verso_content_type: string | null;
  declare readonly verso_file_name: string | null;
  declare readonly verso_file_size: number | null;
  declare readonly verso_updated_at: string | null;
  declare readonly verso_url: string | null;
}

/** An empty answer says that the student has no form. */
export function buildCerfaFromRawData(answer: unknown): Cerfa | null {
  const data = dataOf(answer) as Partial<ServerDocument> | null;
  if (!data) return null;
  // Data without attributes throws, so that a malformed answer isn't taken for a student without a
  // form.
  if (!data.attributes) throw new Error('The form has no attributes');
  // `id` and `type` come after the spread: the document's own values win over attributes of the
  // same name.
  return new Cerfa({ ...data.attributes, id: data.id, type: data.type });
}

@TraceMethods('CerfaService')
@Service()
export class CerfaService {
  /** A list of one form at most. */
  readonly cerfaRecord = new AccountRecord<Cerfa>({
    address: ofAccount('cerfa'),
    key: 'cerfa',
    // Without the filter, an answer with no form would give `[null]`, a list of length 1, instead
    // of an empty one.
    build: (answer) => [buildCerfaFromRawData(answer)].filter((cerfa) => cerfa !== null),
  });

  get cerfa(): Cerfa | null {
    return this.cerfaRecord.list()[0] ?? null;
  }
}
