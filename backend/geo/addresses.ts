/*
 * Turns typed text or a position into addresses. A search first takes the whole text as a town,
 * then tries each split into a street and a town behind it, and last looks for the text as a
 * street in a few towns. What isn't known is derived from keys such as the town and the street, so
 * a repeated question gets the same answer.
 */
import { plain } from '../school/places.ts';
import { chance, oneOf } from './chance.ts';
import { streetName, STREETS } from './street-names.ts';
import { kilometres, nearestTown, radiusOf, type Spot, spotIn, type Town, towns } from './towns.ts';

/** Towns are real; every street that one asks for exists in each of them. */
export interface Address extends Spot {
  type: 'municipality' | 'street' | 'housenumber' | 'station';
  name: string;
  postcode: string;
  city: string;
  town: Town;
}

const KINDS =
  /^(rue|avenue|av|boulevard|bd|place|cours|quai|all[ée]e|chemin|impasse|route|square)\s/i;
/** How far around a position houses are looked for, in kilometres. */
const AROUND = 0.2;
/** The streets of the sample lessons lie where they are in life. */
const KNOWN: Record<string, Spot & { postcode: string }> = {
  'rue de seze lyon': { latitude: 45.7679, longitude: 4.8478, postcode: '69006' },
  'place charles beraudier lyon': { latitude: 45.7606, longitude: 4.8591, postcode: '69003' },
};

export function findAddresses(text: string, limit: number): Address[] {
  // The code is taken out of the words and narrows the towns instead. A code that no town has
  // leaves no towns, so the result is empty.
  const postcode = /\b\d{5}\b/.exec(text)?.[0];
  const words = text
    .replace(/\b\d{5}\b|,\s*france\s*$|[(),]/gi, ' ')
    .split(/\s+/)
    .filter(Boolean);
  const among = postcode ? towns.filter(({ postcodes }) => postcodes.includes(postcode)) : towns;
  const named = (name: string[]) => townsNamed(plain(name.join(' ')), among).slice(0, limit);

  const whole = named(words);
  // Three or four digits are the start of a postal code; centreOf then shows the code that was
  // begun, not the town's first.
  const begun = /^\d{3,4}$/.test(text) ? text : undefined;
  if (whole.length) return whole.map((town) => centreOf(town, postcode ?? begun));

  // The town stands last, and may be only begun.
  for (let cut = 1; cut < words.length + (postcode ? 1 : 0); cut++) {
    // With a postal code the last cut leaves no town words: "3 avenue victor hugo 48000" ends with
    // all four words as the street, and the code alone gives the town.
    const street = words.slice(0, cut).join(' ');
    const found = named(words.slice(cut)).flatMap((town) => placeIn(town, street, postcode));
    if (found.length) return found;
  }
  return streetsBegun(words.join(' '), among.slice(0, limit));
}

export function addressAt(spot: Spot): Address[] {
  const town = nearestTown(spot);
  // Measured from the edge of the town, not from its centre.
  if (kilometres(spot, town) - radiusOf(town) > AROUND) return [];
  // Three decimals make cells of about a hundred metres, so 45.7606 and 45.7612 both give 45.761
  // and the same house.
  const block = [spot.latitude.toFixed(3), spot.longitude.toFixed(3)];
  const name = `${1 + Math.floor(chance(...block) * 80)} Rue ${streetName(...block, 'street')}`;
  return [{ ...centreOf(town), ...spot, type: 'housenumber', name }];
}

function townsNamed(name: string, among: Town[]): Town[] {
  // Compared by identity: a copy of the full list would make an empty name match every town.
  if (!name) return among === towns ? [] : among;
  if (/^\d{3,4}$/.test(name)) {
    return among.filter(({ postcodes }) => postcodes.some((code) => code.startsWith(name)));
  }
  // "st etienne" becomes "saint etienne", and "lyon 3e" becomes "lyon".
  const wanted = name.replace(/\bst(e?)\b/g, 'saint$1').replace(/ \d\d?(e|er|eme)?$/, '');
  const begun = among.filter(({ key }) => key.startsWith(wanted));
  // Exact names come first, as callers cut the list; the set drops their second mention.
  return [...new Set([...begun.filter(({ key }) => key === wanted), ...begun])];
}

function centreOf(town: Town, code = ''): Address {
  // An empty code matches the first one. Any other must begin a code of this town.
  const postcode = town.postcodes.find((one) => one.startsWith(code))!;
  const { latitude, longitude } = postcode === town.postcodes[0] ? town : spotIn(town, postcode);
  const { name } = town;
  return { type: 'municipality', name, city: name, postcode, latitude, longitude, town };
}

function placeIn(town: Town, text: string, postcode?: string): Address[] {
  if (/^gare( de)?$/i.test(text)) {
    const name = `Gare de ${town.name}`;
    return [{ ...centreOf(town), ...spotIn(town, 'gare'), type: 'station', name }];
  }
  // The number keeps its space, so "14 " and the street join again without one.
  const [, number = '', street = ''] = /^(\d{1,4}(?: ?(?:bis|ter))? )?(.*)$/i.exec(text) ?? [];
  // Refuses splits in the middle of a name, such as "2 rue de la".
  if (!KINDS.test(street) || / (de|du|des|la|le)$/i.test(street)) return [];
  const key = plain(street);
  // The key has no house number, so all houses of a street share one spot.
  const spot = KNOWN[`${key} ${town.key}`] ?? {
    ...spotIn(town, key),
    postcode: oneOf(town.postcodes, key),
  };
  const known = STREETS.find((name) => key.endsWith(` ${plain(name)}`));
  const written = known ? `${street.split(' ')[0]} ${known}` : street;
  return [
    {
      ...spot,
      type: number ? 'housenumber' : 'street',
      name: `${number}${written[0]!.toUpperCase()}${written.slice(1)}`,
      postcode: postcode ?? spot.postcode,
      city: town.name,
      town,
    },
  ];
}

/** A street without a town is looked for in the largest ones. */
function streetsBegun(text: string, largest: Town[]): Address[] {
  const [, before = '', begun = ''] = /^((?:\d+ )?\S+) ?(.*)$/.exec(text) ?? [];
  const name = STREETS.find((street) => plain(street).startsWith(plain(begun)));
  // Lets a street outside the list through once its last word has four letters.
  const isWhole = /^\d+ \S+ (de la |de |du |des )?\S{4,}$/i.test(text);
  if (!name && !isWhole) return [];
  return largest.flatMap((town) => placeIn(town, name ? `${before} ${name}` : text));
}
