/*
 * Pins down with plain numbers how a frame becomes position, zoom and offset, and which crowded
 * pins remain. The helper `view` fixes the margins, so each case varies only what it is about.
 */
import { uncrowded } from '../../platform/map/uncrowded';
import { FRANCE, viewOf, type MapFrame } from './map-frame';

const points = [{ lat: 45, lng: 4 }];
const margins = { top: 50, right: 50, bottom: 164, left: 50 };
const view = (frame: MapFrame, zoom: number, height = 756, wideWindow = false) =>
  viewOf(frame, margins, { zoom, height, wideWindow });

describe('what a map shows', () => {
  it('is France, closer in a wide window', () => {
    expect(view({ points: [] }, 13)).toMatchObject({ position: FRANCE, zoom: 5 });
    expect(view({ points: [] }, 13, 756, true).zoom).toBe(6);
  });

  it.each<[MapFrame['zoom'], number, number]>([
    [undefined, 10, 16],
    [undefined, 11, 11],
    ['kept', 8, 8],
    [12, 15, 12],
  ])('is one point: asked zoom %s at %i gives %i', (zoom, now, wanted) => {
    expect(view({ points, zoom }, now).zoom).toBe(wanted);
  });

  it('lifts a pin above a panel, but never out of a low map', () => {
    // Margins give (50 - 164) / 2 = -57, less the lift -244. At height 400 the limit is 74 - 200 =
    // -126, which wins.
    expect(view({ points, lift: 187 }, 6).offset.y).toBe(-244);
    expect(view({ points, lift: 187 }, 6, 400).offset.y).toBe(-126);
  });

  it('leaves out the pins that an earlier one hides, also across the edge of a cell', () => {
    // 54 is 27 from the kept 27 and goes; 55 is 28 away and stays.
    const spots = [27, 29, 54, 55, 300].map((x) => ({ x, y: 0 }));
    expect(uncrowded(spots).map(({ x }) => x)).toEqual([27, 55, 300]);
  });
});
