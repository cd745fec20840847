import { gearboxes } from '../../src/app/core/records/gearbox.ts';

type Kind = 'string' | 'number' | 'boolean' | 'array' | 'object' | 'null' | 'absent';

/** What the servers expect of a request. */
export interface Contract {
  /** Parameters that the application attaches separately: they, and only they, are not signed. */
  attached?: readonly string[];
  /** Every parameter, signed or not, with its form; another name or form is refused with 422. */
  query?: Record<string, RegExp>;
  /** Every field of the body, with what it may be; anything else is refused with 422. */
  body?: Record<string, Kind | readonly Kind[]>;
}

/** No body, or an empty object. */
export const NO_BODY: Contract = { body: {} };

export const ANY = /./;
export const WHOLE = /^\d+$/;
export const DEGREES = /^-?\d{1,3}(\.\d+)?(e-\d+)?$/;
export const DAY = /^\d{4}-\d\d-\d\d$/;
export const GEARBOX = new RegExp(`^(${gearboxes.join('|')})$`);
export const GEARBOX_OR_ALL = new RegExp(`^(all|${gearboxes.join('|')})$`);
/** As the caller's own address has it. */
export const inAnyCase = (form: RegExp): RegExp => new RegExp(form, 'i');

/** For a parameter that may be left out. */
export const optional = (form: RegExp): RegExp => new RegExp(`^$|${form.source}`, form.flags);

function kindOf(value: unknown): string {
  if (value === undefined) return 'absent';
  if (value === null) return 'null';
  return Array.isArray(value) ? 'array' : typeof value;
}

/** A sentence for each field of the body that breaks the contract. */
export function wrongFields(body: Record<string, unknown>, contract: Contract): string[] {
  if (!contract.body) return [];
  const wrong = Object.entries(contract.body)
    .map(([name, kinds]) => ({ name, allowed: [kinds].flat(), given: kindOf(body[name]) }))
    .filter(({ allowed, given }) => !allowed.some((kind) => kind === given))
    .map(({ name, allowed, given }) => `${name} : ${given} au lieu de ${allowed.join(' ou ')}`);
  return [...wrong, ...unknown(body, contract.body)];
}

/** The same for the parameters. */
export function wrongParameters(
  query: Record<string, string | undefined>,
  contract: Contract,
): string[] {
  if (!contract.query) return [];
  const wrong = Object.entries(contract.query)
    .filter(([name, form]) => query[name] === '' || !form.test(query[name] ?? ''))
    .map(([name]) => `${name} : ${name in query ? 'illisible' : 'absent'}`);
  return [...wrong, ...unknown(query, contract.query)];
}

const unknown = (given: object, known: object): string[] =>
  Object.keys(given)
    .filter((name) => !Object.hasOwn(known, name))
    .map((name) => `${name} : inconnu`);

/** The address as it is signed. */
export function signedPart(url: string, { attached = [] }: Contract): string {
  const [path = '', ...query] = url.split('?');
  const signed = query
    .join('?')
    .split('&')
    .filter((pair) => pair && !attached.includes(pair.split('=')[0] ?? ''));
  return signed.length ? `${path}?${signed.join('&')}` : path;
}
