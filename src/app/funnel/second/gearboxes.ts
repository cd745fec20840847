import { type Gearbox, gearboxes, type GearType } from '../../core/records/gearbox';

/** Addresses have it in either case. */
export type GearboxValue = Gearbox | GearType;

/** What only the funnel says of each. */
export const GEARBOXES: Record<Gearbox, { htmlId: string; training: string; instructors: string }> =
  {
    bvm: {
      htmlId: 'bouton-manual',
      training: 'manuel',
      instructors: 'manuelle',
    },
    bva: {
      htmlId: 'bouton-auto',
      training: 'automatique',
      instructors: 'auto',
    },
  };

export const isGearbox = (value: unknown): value is GearboxValue =>
  gearboxes.some((one) => value === one || value === one.toUpperCase());
