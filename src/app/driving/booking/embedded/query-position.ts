import type { ParamMap } from '@angular/router';
import { positionOf, type Position } from '../../../platform/map/position';

/** The position that the public site passes; a coordinate of 0 is one that it didn't have. */
export function queryPosition(query: ParamMap): Position | null {
  const position = positionOf(query.get('lat'), query.get('lng'));
  return position?.lat && position.lng ? position : null;
}
