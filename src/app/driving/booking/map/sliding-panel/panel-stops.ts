export type PanelStop = 'low' | 'mid' | 'mid-results' | 'full';

/** What shows of the panel at rest, in pixels. */
export const AT_REST = 164;
const MID = 196;
const MID_RESULTS = 250;

/** How far the panel has risen at each stop. */
export function riseOf(stop: PanelStop, windowHeight: number): number {
  const full = windowHeight < 667 ? MID_RESULTS : 416;
  return { low: 0, mid: MID, 'mid-results': MID_RESULTS, full }[stop];
}

/** Where a panel goes that is let go of: on to the next stop in the direction of the last move. */
export function stopAfterDrag(risen: number, upwards: boolean, pointOpen: boolean): PanelStop {
  const [middle, height] = pointOpen
    ? (['mid-results', MID_RESULTS] as const)
    : (['mid', MID] as const);
  if (upwards) return risen < height ? middle : 'full';
  return risen > height ? middle : 'low';
}
