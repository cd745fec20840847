import type { FirstFunnel } from './first-funnel';
import { locationAnswer } from './first-location';

interface Screen {
  picture: string;
  /** What the answers so far come to can be looked up. */
  hasBasket?: boolean;
  isTall?: boolean;
  /** As the server hears it; null before the student has answered. */
  answer?: (given: FirstFunnel) => object | null;
}

/** By what the server calls them. For a new one the compiler then asks the page's template. */
const ALL = {
  location: {
    picture: 'world-map',
    isTall: true,
    answer: ({ lookup }) => {
      const place = lookup.place();
      return place && lookup.found() && locationAnswer(place);
    },
  },
  already_code: {
    picture: 'vertical-traffic-light',
    hasBasket: true,
    answer: ({ hasCode }) => (hasCode() === null ? null : { zaz_obtained: hasCode() }),
  },
  no_code: { picture: 'vertical-traffic-light', hasBasket: true },
  already_drive: {
    picture: 'woman-teacher',
    hasBasket: true,
    answer: ({ hasDriven: has }) => (has() === null ? null : { already_driving_hours: has() }),
  },
  select_hour: {
    picture: 'stopwatch',
    answer: ({ hours }) => (hours() ? { quantity: hours() } : null),
  },
  login: { picture: 'identification-card' },
} satisfies Record<string, Screen>;

export type Slug = keyof typeof ALL;
export const SCREENS: Record<Slug, Screen> = ALL;

export const isScreen = (slug: string): slug is Slug => Object.hasOwn(SCREENS, slug);
