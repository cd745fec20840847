import type { School } from './school.ts';
import { type Stored, table } from '../server/store.ts';

export type StockKind = 'manual_driving' | 'automatic_driving' | 'code_exam';

/** Credits of one kind. Hours kept back for the driving exam can't be spent on lessons. */
export interface CreditStock extends Stored {
  id: StockKind;
  available: number;
  blocked: number;
}

export const creditStocks = table<CreditStock>('credit_stocks');

/** The stock of an account, an empty one when it never had any. */
export function stockOf(school: School, account: string, kind: StockKind): CreditStock {
  return school.list(creditStocks, account).get(kind) ?? { id: kind, available: 0, blocked: 0 };
}

/** Adds credits, or takes some away. */
export function addCredits(
  school: School,
  account: string,
  kind: StockKind,
  count: number,
): CreditStock {
  const stock = stockOf(school, account, kind);
  return school.list(creditStocks, account).save({ ...stock, available: stock.available + count });
}

export const quantityOf = ({ available, blocked }: CreditStock): number => available + blocked;
