/** One screen of the server's list. The list's own order counts, not `order`. */
export interface TunnelEntry {
  order: number;
  slug: string;
  sub_slug: string | null;
}

export interface HourChoice {
  resume_text: string;
  price?: string | number;
  quantity: number;
}

export interface PurchaseSummary {
  offer_id?: string | number | null;
  title?: string | null;
  /** In euros. */
  price?: string | number | null;
  prefecture?: string | null;
  list?: readonly string[] | null;
}

/** What the analytics hear of a funnel; whatever else the server puts in goes along. */
export interface TunnelDataLayer {
  products_info?: readonly Record<string, unknown>[];
  [member: string]: unknown;
}

/** The content of a screen. */
export interface TunnelNode {
  data?: { selection?: readonly HourChoice[] | null } | null;
  datalayer?: TunnelDataLayer | null;
  resume_purchase_info?: PurchaseSummary | null;
}

/** What the student came to buy. */
export interface Product {
  gearboxType: string | null;
  offerType: string | null;
  quantity: string | number | null;
}
