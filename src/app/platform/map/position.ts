/** In degrees. */
export interface Position {
  lat: number;
  lng: number;
}

/** From numbers or decimal texts; null for whatever is no place on earth. */
export function positionOf(latitude: unknown, longitude: unknown): Position | null {
  const [lat, lng] = [degrees(latitude), degrees(longitude)];
  return Math.abs(lat) <= 90 && Math.abs(lng) <= 180 ? { lat, lng } : null;
}

/** From a pair that has the longitude first. */
export function positionOfPair(coordinates: unknown): Position | null {
  return Array.isArray(coordinates) ? positionOf(coordinates[1], coordinates[0]) : null;
}

function degrees(value: unknown): number {
  if (typeof value === 'number') return value;
  return typeof value === 'string' && value.trim() ? Number(value) : NaN;
}

export function samePosition(one: Position, other: Position | null): boolean {
  return one.lat === other?.lat && one.lng === other.lng;
}
