/*
 * Lists what a student still has in each stock of credits, with the offer that would refill it.
 * The order of SHOWN sets the ranking, and the entries come back as one object keyed by stock
 * kind.
 */
import type { Resource } from '../server/api.ts';
import { quantityOf, type StockKind, stockOf } from '../school/credits.ts';

/** What each stock is called, and the offer of the student's zone that fills it up. */
const SHOWN: Record<StockKind, [name: string, detail: string | null, offer: number]> = {
  manual_driving: ['Conduite', 'Boîte manuelle', 11],
  automatic_driving: ['Conduite', 'Boîte automatique', 21],
  code_exam: ['Examen du code', null, 3],
};

export const creditStocksResource: Resource = (routes) => {
  routes.student('GET /v1/account/:account/credit_stocks', ({ school, student, forms }) => {
    const zone = student.driving_department?.pricing_zone_id ?? 3;
    const kinds = Object.keys(SHOWN) as StockKind[];
    const entries = kinds.map((kind, place) => {
      const stock = stockOf(school, student.id, kind);
      const [display_name, secondary_name, offer] = SHOWN[kind];
      // Driving offers are numbered by zone: in zone 3, also used for a student without a
      // department, manual is 3 * 100 + 11 = 311 and automatic 321. The code exam stays offer 3
      // whatever the zone.
      const shown = {
        display_name,
        secondary_name,
        quantity: forms.number(quantityOf(stock)),
        ranking: place + 1,
        redirect_offer_id: kind === 'code_exam' ? offer : zone * 100 + offer,
        quantity_details: {
          total: quantityOf(stock),
          available_for_lessons: stock.available,
          blocked_for_exam: stock.blocked,
        },
      };
      return [kind, forms.sparse(shown)] as const;
    });
    return { data: Object.fromEntries(entries) };
  });
};
