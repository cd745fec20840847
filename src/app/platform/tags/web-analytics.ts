interface Tracker {
  get(field: 'clientId' | 'trackingId'): unknown;
}

/** The web-analytics library, which the tag manager may have brought into the page. */
interface Library {
  create?(property: string, cookies: 'auto'): unknown;
  getAll?(): Tracker[];
}

/** Under which the web analytics know this browser; none without the library. */
export function analyticsClientId(property: string): string | undefined {
  try {
    const { ga } = globalThis as { ga?: Library };
    if (property && !ga?.getAll?.()[0]?.get('trackingId')) ga?.create?.(property, 'auto');
    const id = ga?.getAll?.()[0]?.get('clientId');
    return id ? String(id) : undefined;
  } catch {
    return undefined;
  }
}
