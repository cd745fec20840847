export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** An outside value's fields; what is no record has none. */
export const fieldsOf = <T = Record<string, unknown>>(value: unknown) =>
  (isRecord(value) ? value : {}) as Partial<T>;

/** What stands at the end of a path of keys, if the path is there. */
export function at(value: unknown, ...path: string[]): unknown {
  return path.reduce<unknown>((inner, key) => fieldsOf(inner)[key], value);
}

/** Null for a text that is no JSON. */
export function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
