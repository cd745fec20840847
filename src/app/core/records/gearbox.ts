/** As the servers take it in requests; in their offers it has capitals. */
export type Gearbox = 'bvm' | 'bva';
export type GearType = Uppercase<Gearbox>;

interface GearboxKind {
  name: string;
  short: string;
  /** All that the servers tell of a lesson or a car. */
  automatic: boolean;
  /** Holds its credits; two may share one. */
  stock: string;
}

/** A new one is named here first; what else must know it doesn't compile until it does. */
export const GEARBOX_KINDS: Record<Gearbox, GearboxKind> = {
  bvm: {
    name: 'Boîte manuelle',
    short: 'Boîte manuelle',
    automatic: false,
    stock: 'manualDriving',
  },
  bva: {
    name: 'Boîte automatique',
    short: 'Boîte auto',
    automatic: true,
    stock: 'automaticDriving',
  },
};
export const gearboxes = Object.keys(GEARBOX_KINDS) as readonly Gearbox[];
export const drivingStocks = [...new Set(gearboxes.map((one) => GEARBOX_KINDS[one].stock))];

/** In either case; false for what is no gearbox, such as "all". */
export const isAutomatic = (gearbox: string | null | undefined): boolean =>
  gearboxes.some((one) => one === gearbox?.toLowerCase() && GEARBOX_KINDS[one].automatic);

/** Of a car. */
export const gearboxOf = (automatic: boolean | null | undefined) =>
  GEARBOX_KINDS[automatic ? 'bva' : 'bvm'];
