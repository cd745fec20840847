const CARD = 280;
const GAP = 12;
/** From one card to the next. */
const STEP = CARD + GAP;

export interface Row {
  cards: number;
  /** Of the window. */
  width: number;
}

/** Where two cards show at once the row glides; in a narrower window it stops at a card. */
export const glides = ({ width }: Row): boolean => width > 2 * (STEP + GAP);

/** The offset at which the row's right edge meets the window's; above 0 when all cards fit. */
export const lastOffset = ({ cards, width }: Row): number => width - (STEP * cards + GAP);

/** Within both ends. */
export const kept = (offset: number, row: Row): number =>
  Math.min(Math.max(offset, lastOffset(row)), 0);

/** Where the row rests on a card. */
export function offsetOf(index: number, row: Row): number {
  const centred = (row.width - CARD - 2 * GAP) / 2;
  if (row.cards === 1) return centred;
  return kept(index === row.cards - 1 ? lastOffset(row) : centred - STEP * index, row);
}

/** The card at which a released row stops; `speed` is its last step, positive towards later cards. */
export function cardAfterDrag(offset: number, speed: number, row: Row): number {
  const place = Math.abs(offset) / STEP;
  const roomy = row.width > 1.5 * STEP;
  const candidate = speed > 0 ? Math.round(place) : Math.ceil(place);
  const gap = candidate > 0 ? Math.abs(candidate - place) : place;
  const threshold = speed > 0 ? (roomy ? 0 : 0.25) : roomy ? 0.8 : 0.4;
  const round = speed >= 0 ? Math.ceil : Math.floor;
  const card = gap > threshold ? round(place > 1 ? place : gap) : candidate;
  return Math.min(card, row.cards - 1);
}

/** Where a row that is let go of comes to rest, and after how many milliseconds. */
export function glide(from: number, speed: number, row: Row): { offset: number; time: number } {
  const [friction, start] = row.width > 768 ? [20, 1.5] : [30, 1.25];
  let [offset, step, time] = [from, speed / start, 0];
  do {
    step -= step / friction;
    offset -= step;
    time += 20;
  } while (Math.abs(step) > 1 && offset === kept(offset, row));
  return { offset: kept(offset, row), time };
}

/** Whether the cards are expanded after a drag that went so far down. */
export function expandedAfterDrag(down: number, before: boolean): boolean {
  return down > 100 ? false : Math.abs(down) > 25 || before;
}
