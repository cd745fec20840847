import { Pipe, type PipeTransform } from '@angular/core';
import { type Amount, priceText } from '../../core/util/money';

/** Euros without their sign: "749", "41,50"; null when there is nothing to pay. */
@Pipe({ name: 'formatPrices' })
export class FormatPricesPipe implements PipeTransform {
  transform(amount: Amount): string | null {
    return amount ? priceText(amount) : null;
  }
}

/** Groups in the order of their whole numbers, then the others as they come. */
@Pipe({ name: 'groupBy' })
export class GroupByPipe implements PipeTransform {
  transform<T extends object>(
    list: readonly T[] | null | undefined,
    field: keyof T & string,
  ): { key: string; value: T[] }[] | null {
    if (!list) return null;
    const groups = new Map<string, T[]>();
    for (const record of list) {
      const key = String(record[field]);
      groups.set(key, [...(groups.get(key) ?? []), record]);
    }
    // An object lists whole numbers first, in ascending order.
    const order = Object.keys(Object.fromEntries(groups));
    return order.map((key) => ({ key, value: groups.get(key)! }));
  }
}
