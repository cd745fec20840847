export interface RunBadge {
  /** Right answers in a row. */
  from: number;
  title: string;
  picture: string;
}

/** What the best run of sudden death unlocks. */
export const runBadges: readonly RunBadge[] = [
  { from: 5, title: 'Débutant du clignotant', picture: 'light-bulb' },
  { from: 10, title: 'Vedette à roulettes', picture: 'roller-skate' },
  { from: 20, title: 'Espoir du trottoir', picture: 'kick-scooter' },
  { from: 50, title: 'Pédale fatale', picture: 'fire' },
  { from: 100, title: 'Champion du klaxon', picture: 'postal-horn' },
  { from: 500, title: 'Seigneur du rétroviseur', picture: 'mirror' },
  { from: 1000, title: 'Mage de l’embrayage', picture: 'magic-wand' },
  { from: 2000, title: 'Déesse de la vitesse', picture: 'crown' },
];

/** Each finer score stands on a richer star, from 0 to 8. */
export const levelOf = (score: number): number =>
  [5, 10, 20, 40, 100, 500, 1000, 2000].filter((from) => score >= from).length;

export const PAGE = 3;

export interface Place {
  /** The badge that stands left of the three shown; -1 leaves that place empty. */
  left: number;
  /** The first badge of the page of three, from which the arrows go on. */
  page: number;
}

/** The badge of this run stands in the middle. */
export function startPlace(score: number): Place {
  const reached = Math.max(
    0,
    runBadges.findLastIndex(({ from }) => score >= from),
  );
  return { left: reached - 1, page: reached - (reached % PAGE) };
}

/** A page further; the same place at either end. */
export function turned(place: Place, direction: 1 | -1): Place {
  const page = place.page + direction * PAGE;
  return page < 0 || page >= runBadges.length ? place : { left: page, page };
}
