import { positionOf, positionOfPair } from '../../platform/map/position';
import { listOf } from '../records/documents';
import { fieldsOf, isRecord } from '../util/json';
import type { MeetingPointWeek } from './meeting-point';

type Fields = Record<string, unknown>;

export const recordsOf = (list: unknown): Fields[] =>
  Array.isArray(list) ? list.filter(isRecord) : [];

/** The record with its `position`, from either form of coordinates; null when it has none. */
export function placed<T>(record: unknown): T {
  const fields = fieldsOf(record);
  const position =
    positionOfPair(fields['coordinates']) ?? positionOf(fields['latitude'], fields['longitude']);
  return { ...fields, position } as T;
}

/** The records of a list that `read` understands. When it understands none, the list fails. */
export function readList<T>(list: unknown, read: (record: Fields) => T | null): T[] {
  const items = Array.isArray(list) ? list.filter(Boolean) : [];
  const known = recordsOf(items).flatMap((record) => read(record) ?? []);
  if (items.length && !known.length) {
    throw new Error(`None of ${items.length} meeting points has a form that is known`);
  }
  return known;
}

/** A server's list of meeting points, without those that can't stand on a map. Ids become texts. */
export function pointsOf<T extends { id: string }>(list: unknown): T[] {
  return readList(list, (record) => {
    const point = placed<T & { position: unknown }>({ ...record, id: String(record['id']) });
    return point.position ? point : null;
  });
}

export function weekOf(record: unknown): MeetingPointWeek {
  const { day_of_week, teachers } = fieldsOf<MeetingPointWeek>(record);
  return { day_of_week: listOf(day_of_week), teachers: listOf(teachers) };
}
