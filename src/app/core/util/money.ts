import { withComma } from './with-comma';

/** Servers send amounts as numbers or as texts. */
export type Amount = number | string | null | undefined;

/** Without what a product or a quotient leaves beyond the cent. */
const toTheCent = (amount: Amount): number => Math.round(Number(amount) * 100 + 1e-6) / 100;

/** "749", "41,50", "0"; empty for what is no number. */
export function priceText(amount: Amount): string {
  const value = toTheCent(amount);
  if (amount === null || amount === '' || !Number.isFinite(value)) return '';
  return withComma(Number.isInteger(value) ? value : value.toFixed(2));
}

/** "749€", "41,50€". */
export const euros = (amount: Amount): string => `${priceText(amount)}€`;

/** On an offer's card: nothing for 0, and a text that is no number ("990€") as it stands. */
export function offerPrice(amount: Amount): string {
  if (Number.isNaN(Number(amount))) return typeof amount === 'string' ? amount : '';
  return Number(amount) ? euros(amount) : '';
}

/** "37€/h", "33,33€/h". */
export const hourlyPrice = (amount: number, hours: number): string => `${euros(amount / hours)}/h`;

/** Of an amount in cents: "50€", "12,50€"; "0€" for what is no number. */
export const eurosOfCents = (cents: Amount): string => euros((Number(cents) || 0) / 100);
