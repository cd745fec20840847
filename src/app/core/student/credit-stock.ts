/*
 * Turns the server's raw answer about credits into `CreditStock` records, keyed by camel-cased
 * name. The builder of the whole list drops entries that are not records, so one bad entry does
 * not cost the others; the builder of a single entry fills gaps with defaults.
 */
import { BaseModel } from '../records/base-model';
import { withNumbers } from '../records/documents';
import { isRecord } from '../util/json';

export interface QuantityDetails {
  total: number;
  available_for_lessons: number;
  blocked_for_exam: number;
}

/** Credits of one kind that the student holds. */
export class CreditStock extends BaseModel {
  protected static override readonly plain = [
    'name',
    'quantity',
    'ranking',
    'redirectOfferId',
    'subname',
    'quantityDetails',
  ];
  declare readonly name: string;
  declare readonly quantity: number;
  /** Lists show the lowest first. */
  declare readonly ranking: number;
  /** The offer that buys more of it. */
  declare readonly redirectOfferId: number | null;
  declare readonly subname: string | null;
  /**
   * Null when the server sent no record for it: `drivingCredits` then counts by `quantity`.
   */
  declare readonly quantityDetails: QuantityDetails | null;
}

/** By camel-cased server name, such as `manualDriving`. */
export type CreditStocks = Readonly<Record<string, CreditStock>>;

/**
 * With `||`, an empty name or an offer id of 0 counts as missing. Text in `quantity` becomes a
 * number, "3" giving 3, while `ranking` is taken over unconverted.
 */
export function buildCreditStockFromRawData(entry: Record<string, unknown>): CreditStock {
  const details = entry['quantity_details'];
  return new CreditStock({
    name: entry['display_name'] || 'Name error',
    quantity: Number(entry['quantity'] || 0),
    ranking: entry['ranking'] || 0,
    redirectOfferId: entry['redirect_offer_id'] || null,
    subname: entry['secondary_name'] || null,
    quantityDetails: isRecord(details)
      ? withNumbers(details, ['total', 'available_for_lessons', 'blocked_for_exam'])
      : null,
  });
}

export function buildCreditStocksFromRawData(data: unknown): CreditStocks {
  if (!isRecord(data)) return {};
  return Object.fromEntries(
    Object.entries(data)
      .filter(([, entry]) => isRecord(entry))
      .map(([name, entry]) => [camelCase(name), buildCreditStockFromRawData(entry as never)]),
  );
}

/**
 * Joins only at a lower-case letter: `manual_driving` gives `manualDriving`, but `pack_2` stays.
 * Names that end up alike share one key, and the later entry wins.
 */
function camelCase(name: string): string {
  return name.replace(/[-_]([a-z])/g, (_, letter: string) => letter.toUpperCase());
}
