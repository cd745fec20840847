/** Nearer than this, in pixels, one pin hides the other. */
const ROOM = 28;

/**
 * Leaves out what would lie hidden under something earlier in the list, so that a map of the whole
 * country holds a hundred elements and not a thousand.
 */
export function uncrowded<T extends { x: number; y: number }>(spots: readonly T[]): T[] {
  const taken = new Map<string, T>();
  const steps = [-1, 0, 1];
  return spots.filter((spot) => {
    const [column, row] = [Math.floor(spot.x / ROOM), Math.floor(spot.y / ROOM)];
    const hides = (other?: T) =>
      !!other && Math.abs(other.x - spot.x) < ROOM && Math.abs(other.y - spot.y) < ROOM;
    if (steps.some((i) => steps.some((j) => hides(taken.get(`${column + i} ${row + j}`))))) {
      return false;
    }
    taken.set(`${column} ${row}`, spot);
    return true;
  });
}
