import type { GearType } from '../../core/records/offer';

/** As the servers take it; addresses also have it in capitals. */
export type Gearbox = Lowercase<GearType>;
export type GearboxValue = Gearbox | GearType;

/** All that the funnel says of each. */
export const GEARBOXES: Record<
  Gearbox,
  { label: string; htmlId: string; training: string; instructors: string }
> = {
  bvm: {
    label: 'Boîte manuelle',
    htmlId: 'bouton-manual',
    training: 'manuel',
    instructors: 'manuelle',
  },
  bva: {
    label: 'Boîte automatique',
    htmlId: 'bouton-auto',
    training: 'automatique',
    instructors: 'auto',
  },
};
export const gearboxes = Object.keys(GEARBOXES) as readonly Gearbox[];

export const isGearbox = (value: unknown): value is GearboxValue =>
  gearboxes.some((one) => value === one || value === one.toUpperCase());
