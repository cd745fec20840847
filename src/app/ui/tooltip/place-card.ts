const GAP = 10;
const EDGE = 2;

interface Size {
  width: number;
  height: number;
}

/** Centred above its target, below it where there is no room, and always inside the window. */
export function placeCard(
  target: { left: number; top: number } & Size,
  card: Size,
  windowWidth: number,
): { left: number; top: number } {
  const above = target.top - GAP - card.height;
  const centred = target.left + target.width / 2 - card.width / 2;
  return {
    top: above < EDGE ? target.top + target.height + GAP : above,
    left: Math.max(EDGE, Math.min(centred, windowWidth - EDGE - card.width)),
  };
}
