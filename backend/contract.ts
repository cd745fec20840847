type Kind = 'string' | 'number' | 'boolean' | 'array' | 'object' | 'null' | 'absent';

/** What the servers expect of a request. */
export interface Contract {
  /** Parameters that the application attaches separately: they, and only they, are not signed. */
  attached?: readonly string[];
  /** What each field of the body may be; anything else is refused with 422. */
  body?: Record<string, Kind | readonly Kind[]>;
}

function kindOf(value: unknown): string {
  if (value === undefined) return 'absent';
  if (value === null) return 'null';
  return Array.isArray(value) ? 'array' : typeof value;
}

/** A sentence for each field of the body that breaks the contract. */
export function wrongFields(body: Record<string, unknown>, contract: Contract): string[] {
  return Object.entries(contract.body ?? {})
    .map(([name, kinds]) => ({ name, allowed: [kinds].flat(), given: kindOf(body[name]) }))
    .filter(({ allowed, given }) => !allowed.some((kind) => kind === given))
    .map(({ name, allowed, given }) => `${name} : ${given} au lieu de ${allowed.join(' ou ')}`);
}

/** The address as it is signed. */
export function signedPart(url: string, { attached = [] }: Contract): string {
  const [path = '', ...query] = url.split('?');
  const signed = query
    .join('?')
    .split('&')
    .filter((pair) => pair && !attached.includes(pair.split('=')[0] ?? ''));
  return signed.length ? `${path}?${signed.join('&')}` : path;
}
