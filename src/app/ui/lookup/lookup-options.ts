import type { Observable } from 'rxjs';

/** What the student can pick; the list shows its `name`. */
export interface Candidate {
  name: string;
}

export interface LookupService {
  /** One list; null when the lookup failed. */
  get(text: string): Observable<readonly Candidate[] | null>;
}

export interface LookupOptions {
  debug: boolean;
  /** Type to look up, pick from a fixed list, or look up and take all that was found. */
  type: 'autocomplete' | 'select' | 'search';
  required: boolean;
  service?: LookupService;
  /** The first stands in for the two next. */
  fields?: readonly string[];
  /** Shown once picked. */
  fieldname?: string;
  /** Reported once picked. */
  output?: string;
  id: string;
  /** Looked up, or picked from the list, at the start. */
  value: string | number | boolean;
  placeholder: string;
  selectData: readonly Candidate[];
}

const read = (candidate: Candidate, field: string | undefined): unknown =>
  field === undefined ? undefined : (candidate as unknown as Record<string, unknown>)[field];

/** The wanted field of a candidate, else its first field, else all of it. */
function part(
  candidate: Candidate,
  wanted: string | undefined,
  { fields }: LookupOptions,
): unknown {
  return read(candidate, wanted) || (fields?.length ? read(candidate, fields[0]) : candidate);
}

export function shownText(candidate: Candidate, options: LookupOptions): string {
  const shown = part(candidate, options.fieldname, options);
  return shown === candidate ? candidate.name : String(shown ?? '');
}

export const reported = (candidate: Candidate, options: LookupOptions): unknown =>
  part(candidate, options.output, options);

/** A result of a search, reduced to the wanted fields. */
export function reduced(candidate: Candidate, { fields }: LookupOptions): unknown {
  if (!fields?.length) return candidate;
  if (fields.length === 1) return { id: read(candidate, fields[0]) };
  return Object.fromEntries(fields.map((field) => [field, read(candidate, field)]));
}
