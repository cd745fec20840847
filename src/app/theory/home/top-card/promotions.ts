export type PromoTemplate = 'default' | 'happygift';

/** First and last day, in Paris. */
const promoDates: readonly { from: string; to: string; template: PromoTemplate }[] = [
  { from: '2020-12-16', to: '2020-12-28', template: 'default' },
  { from: '2021-01-12', to: '2021-02-05', template: 'happygift' },
  { from: '2021-02-22', to: '2021-03-10', template: 'happygift' },
];

const GIFT_DEPARTMENTS = /^(75|77|78|9[1-5]|59|67|35|44|69|38|33|31|34)/;

/** `day`: such as "2026-03-05". */
export const promotionOn = (day: string): PromoTemplate | null =>
  promoDates.findLast(({ from, to }) => from <= day && day <= to)?.template ?? null;

/** "happygift" is for students of the large towns who have no driving school yet. */
export const getsGift = (postalCode: string | null | undefined, hasSchool: unknown): boolean =>
  GIFT_DEPARTMENTS.test(postalCode ?? '') && String(hasSchool) === 'false';
