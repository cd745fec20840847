interface Tracker {
  get(field: 'clientId'): unknown;
}

/** The web-analytics library, which the tag manager may have brought into the page. */
interface Library {
  getAll?(): Tracker[];
}

/** Under which the web analytics know this browser; none without the library. */
export function analyticsClientId(): string | undefined {
  try {
    const { ga } = globalThis as { ga?: Library };
    const id = ga?.getAll?.()[0]?.get('clientId');
    return id ? String(id) : undefined;
  } catch {
    return undefined;
  }
}
