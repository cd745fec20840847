/*
 * Makes up driving instructors and draws their portraits. Nearly every trait comes from the id
 * through a hash, with a word as second key to keep the choices apart, so an instructor stays the
 * same between runs without being stored. The ones for Lyon start from the same invention and have
 * chosen fields laid over it.
 */
import { chance, oneOf } from './chance.ts';

export interface Instructor {
  id: number;
  first_name: string;
  last_name: string;
  gender: 'f' | 'm';
  phone: string;
  rating: number;
  nb_rating: number;
  automatic_car: boolean;
  car_brand: string;
  car_model: string;
  car_immat: string;
  hasPicture: boolean;
  /** From Sunday to Saturday: when the first lesson starts and the last one ends, in Paris hours. */
  hours: ([from: number, to: number] | null)[];
}

const FIRST_NAMES = {
  f: 'Camille Inès Manon Sarah Chloé Nadia Émilie Aïcha Laura Claire'.split(' '),
  m: 'Thomas Mehdi Julien Hugo Yanis Nicolas Moussa Antoine David Paul'.split(' '),
};
const LAST_NAMES = 'Bernard Petit Diallo Moreau Nguyen Roux Haddad Garcia Faure Lopez'.split(' ');
const MANUAL = ['Renault Clio', 'Peugeot 208', 'Citroën C3', 'Volkswagen Polo'];
const AUTOMATIC = ['Toyota Yaris', 'Renault Zoé', 'Peugeot e-208'];
const DAYS: [number, number][] = [
  [8, 18],
  [9, 20],
  [7, 13],
  [13, 20],
];

function invent(id: number, automatic_car: boolean): Instructor {
  const gender = oneOf(['f', 'm'] as const, id, 'gender');
  // Brand and model are split at the space, so each must be a single word.
  const [car_brand = '', car_model = ''] = oneOf(automatic_car ? AUTOMATIC : MANUAL, id).split(' ');
  // Monday, Wednesday or Saturday; with Sunday that leaves five working days.
  const dayOff = oneOf([1, 3, 6], id, 'off');
  // The first name moves on by one with each id and by one more with each hundred: 100 gives index
  // 1, 101 gives 2, and 200 gives 2. Up to ten neighbours within a hundred therefore have
  // different indexes, though the two genders read them from different lists.
  return {
    id,
    first_name: FIRST_NAMES[gender][(id + Math.floor(id / 100)) % 10]!,
    last_name: oneOf(LAST_NAMES, id, 'name'),
    gender,
    phone: `063998${String(id % 10_000).padStart(4, '0')}`,
    rating: Number((4.1 + chance(id, 'rating') * 0.9).toFixed(1)),
    nb_rating: Math.floor(chance(id, 'ratings') * 240),
    automatic_car,
    car_brand,
    car_model,
    car_immat: `GK-${100 + (id % 900)}-QN`,
    hasPicture: chance(id, 'picture') > 0.1,
    hours: [0, 1, 2, 3, 4, 5, 6].map((day) =>
      day === 0 || day === dayOff ? null : oneOf(DAYS, id, day),
    ),
  };
}

/** Every third drives an automatic car. */
export function inventInstructors(firstId: number, count: number): Instructor[] {
  // The place in the run decides, not the id: from 100 on, 102 and 105 are automatic. A run needs
  // three members to have one.
  return Array.from({ length: count }, (_, i) => invent(firstId + i, i % 3 === 2));
}

/**
 * Takes "first last gender" and "brand model plate", split at spaces, so no part may hold one. A
 * car that isn't listed in AUTOMATIC counts as manual. Later spreads win: `more` can even take
 * back the picture.
 */
const named = (id: number, who: string, car: string, more: Partial<Instructor>): Instructor => {
  const [first_name = '', last_name = '', gender] = who.split(' ');
  const [car_brand = '', car_model = '', car_immat = ''] = car.split(' ');
  return {
    ...invent(id, AUTOMATIC.includes(`${car_brand} ${car_model}`)),
    ...{ first_name, last_name, gender: gender as 'f' | 'm', car_brand, car_model, car_immat },
    hasPicture: true,
    ...more,
  };
};
/**
 * Sunday is off. The six days hold one and the same pair, shared by three instructors, so a change
 * in place would show everywhere.
 */
const hours: Instructor['hours'] = [null, ...Array(6).fill([8, 20])];

/** The first three give the sample lessons, and work from Monday to Saturday. */
export const LYON_INSTRUCTORS: Instructor[] = [
  named(1, 'Léa Martin f', 'Renault Clio GA-123-BC', { rating: 4.9, nb_rating: 212, hours }),
  named(2, 'Karim Benali m', 'Peugeot 208 FT-456-DE', { rating: 4.8, nb_rating: 96, hours }),
  named(3, 'Sophie Girard f', 'Toyota Yaris GH-789-FG', { rating: 4.5, nb_rating: 50, hours }),
  named(4, 'Julie Roux f', 'Citroën C3 GB-204-HJ', { nb_rating: 49 }),
  named(5, 'Marc Faure m', 'Renault Clio FZ-871-KL', { nb_rating: 3, hasPicture: false }),
  named(6, 'Yanis Haddad m', 'Renault Zoé GD-332-MN', { rating: 3.5, nb_rating: 57 }),
];

/**
 * Without a picture the result is a bare file name that doesn't use the origin.
 */
export function pictureUrl(origin: string, one: Instructor, size = 'original'): string {
  return one.hasPicture ? `${origin}/geo/instructors/${size}/${one.id}.svg` : 'missing_avatar.png';
}

/**
 * The colours depend on the id alone, so the portrait never changes between requests.
 */
export function portrait({ id, gender }: Instructor): string {
  const ground = oneOf(['#c6e2f7', '#ffe3b3', '#d5efc9', '#ffd9c7'], id, 'ground');
  const skin = oneOf(['#f6cfae', '#e2ab7f', '#b97d52', '#8a5636'], id, 'skin');
  const hair = oneOf(['#2a1d14', '#5c3a1e', '#9a5a26', '#3b3b40'], id, 'hair');
  const shirt = oneOf(['#0b3c6f', '#2f8f7a', '#d24500', '#6b4fa0'], id, 'shirt');
  // Drawn before the face, because later shapes in an SVG cover earlier ones.
  const long = `<path d="M17 30a15 17 0 0 1 30 0l2 20H15z" fill="${hair}"/>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64" width="64" height="64">
<path d="M0 0h64v64H0z" fill="${ground}"/>${gender === 'f' ? long : ''}
<ellipse cx="32" cy="66" rx="24" ry="18" fill="${shirt}"/>
<path d="M27 40h10v9a5 5 0 0 1-10 0z" fill="${skin}"/><ellipse cx="32" cy="30" rx="12" ry="14" fill="${skin}"/>
<path d="M19 30c-2-22 28-22 26 0-2-6-5-8-8-10-5 4-14 2-18 10z" fill="${hair}"/>
<path d="M27 30v1m10-1v1M28 36q4 4 8 0" fill="none" stroke="#2a1d14" stroke-width="2" stroke-linecap="round"/></svg>`;
}
