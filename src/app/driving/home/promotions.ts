/*
 * Decides which promotion, if any, a student sees. The dates pick the one that runs; 'happygift'
 * then has further conditions for students who are signed in, checked from the cheapest to the one
 * that needs a request.
 */
import type { DataProperties } from '../../core/student/user-properties';

export type PromoTemplate = 'default' | 'happygift';

interface PromoDate {
  /** Both included, by the device's clock. */
  start_at: string;
  end_at: string;
  template: PromoTemplate;
  /** It runs whatever the date. */
  forceDemo?: boolean;
}

/**
 * Where periods overlap, the later entry wins, as `findLast` searches from the end.
 */
const promoDates: readonly PromoDate[] = [
  { start_at: '2020-12-16T00:00:00', end_at: '2020-12-28T23:59:59', template: 'default' },
  { start_at: '2021-01-12T00:00:00', end_at: '2021-01-27T23:59:59', template: 'happygift' },
  { start_at: '2021-02-22T00:00:00', end_at: '2021-03-10T23:59:59', template: 'happygift' },
];

export const SEASONAL_OFFER = '50\u00a0€ de réduction sur le pack permis avec le code NOEL50';

/**
 * Tests the start of the postal code: "75011" matches, "13001" doesn't.
 */
const GIFT_DEPARTMENTS = /^(75|77|78|91|92|93|94|95|59|67|35|44|69|38|33|31|34)/;

export interface Prospect {
  isGuest: boolean;
  postalCode: string | null | undefined;
  properties(): Promise<DataProperties | null>;
}

/** The promotion that runs now, if it is meant for this student. */
export async function promotionFor(who: Prospect, now: number): Promise<PromoTemplate | null> {
  const running = promoDates.findLast(
    ({ start_at, end_at, forceDemo }) =>
      forceDemo || (Date.parse(start_at) <= now && now <= Date.parse(end_at)),
  );
  // Guests see the running promotion without further conditions, as does everyone when it is
  // 'default'.
  if (running?.template !== 'happygift' || who.isGuest) return running?.template ?? null;
  if (!GIFT_DEPARTMENTS.test(who.postalCode ?? '')) return null;
  const properties = await who.properties();
  // A missing declaration counts as new; properties that couldn't be had (null) don't.
  const isNew = properties && properties['declared_registered_in_driving_school'] !== true;
  return isNew ? running.template : null;
}
