/** As the servers take it in requests; in their offers it has capitals. */
export type Gearbox = 'bvm' | 'bva';
export type GearType = Uppercase<Gearbox>;

/** A new one is named here first; what else must know it doesn't compile until it does. */
export const GEARBOX_NAMES: Record<Gearbox, { name: string; short: string }> = {
  bvm: { name: 'Boîte manuelle', short: 'Boîte manuelle' },
  bva: { name: 'Boîte automatique', short: 'Boîte auto' },
};
export const gearboxes = Object.keys(GEARBOX_NAMES) as readonly Gearbox[];

/** For the servers a lesson or a car is `automatic` or not; `stock` holds the credits, and may be shared. */
export const GEARBOX_KINDS: Record<Gearbox, { automatic: boolean; stock: string }> = {
  bvm: { automatic: false, stock: 'manualDriving' },
  bva: { automatic: true, stock: 'automaticDriving' },
};
export const drivingStocks = [...new Set(gearboxes.map((one) => GEARBOX_KINDS[one].stock))];

/** In either case; false for what is no gearbox, such as "all". */
export const isAutomatic = (gearbox: string | null | undefined): boolean =>
  gearboxes.some((one) => one === gearbox?.toLowerCase() && GEARBOX_KINDS[one].automatic);

/** Of a car, where all that the servers tell is whether it changes gear by itself. */
export const gearboxOf = (automatic: boolean | null | undefined) =>
  GEARBOX_NAMES[automatic ? 'bva' : 'bvm'];
