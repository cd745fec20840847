/*
 * Checks where a released panel comes to rest, and how far it rises in windows of different
 * height.
 */
import { riseOf, stopAfterDrag } from './panel-stops';

describe('the sliding panel', () => {
  // At 200 upwards the panel is past 196 but still short of 250, the middle with a point open.
  it.each([
    [100, 'up', false, 'mid'],
    [200, 'up', false, 'full'],
    [200, 'up', true, 'mid-results'],
    [260, 'up', true, 'full'],
    [300, 'down', false, 'mid'],
    [300, 'down', true, 'mid-results'],
    [220, 'down', true, 'low'],
    [150, 'down', false, 'low'],
  ])('let go at %i going %s (a point open: %s) stops at %s', (risen, way, open, stop) => {
    expect(stopAfterDrag(risen, way === 'up', open)).toBe(stop);
  });

  it('rises less in a low window', () => {
    expect([riseOf('full', 667), riseOf('full', 666)]).toEqual([416, 250]);
  });
});
