/** The ways in which the servers say "none". */
const NONE = [{ data: null }, {}, undefined];

/**
 * The servers answer the same thing in several forms. The stand-in gives the usual one, and with
 * `--other-forms` the rarer one: a resource names both.
 */
export class Forms {
  readonly other: boolean;
  readonly #route: string;

  constructor(other: boolean, route: string) {
    this.other = other;
    this.#route = route;
  }

  either<Usual, Other>(usual: Usual, other: Other): Usual | Other {
    return this.other ? other : usual;
  }

  /** A whole answer, `{ data: […] }`. Without records: null, no `data` or no body, by the route. */
  list(records: readonly unknown[]): unknown {
    return this.other && !records.length
      ? NONE[this.#route.length % NONE.length]
      : { data: records };
  }

  /** An answer of which nothing is read, or no body. */
  unread<T>(answer: T): T | undefined {
    return this.either(answer, undefined);
  }

  /** The number, or a text that holds it. */
  number(value: number): number | string {
    return this.either(value, String(value));
  }

  /** The record, or the record without its fields that are null or an empty list. */
  sparse<T extends object>(record: T): Partial<T> {
    if (!this.other) return record;
    const says = (value: unknown) => value !== null && !(Array.isArray(value) && !value.length);
    const fields = Object.entries(record).filter(([, value]) => says(value));
    return Object.fromEntries(fields) as Partial<T>;
  }
}
