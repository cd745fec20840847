/**
 * A record built from a plain value: made by code (`firstName`) or read back from the store, where
 * most fields stand under an underscore (`_firstName`). Subclasses write their fields as
 * `declare readonly`, since an ordinary declaration would empty what is filled here.
 */
export abstract class BaseModel {
  /** Fields that the store keeps under their plain name. */
  protected static readonly plain: readonly string[] = [];

  constructor(from: object | null = {}) {
    for (const [key, value] of Object.entries(from ?? {})) {
      const name = key.startsWith('_') ? key.slice(1) : key;
      if (name) Object.defineProperty(this, name, { value, enumerable: true, configurable: true });
    }
  }

  /** The same record with other values in some fields. */
  with(change: Partial<Omit<this, 'with' | 'toStore'>>): this {
    return new (this.constructor as new (from: object) => this)({ ...this, ...change });
  }

  /** What the store keeps, and from which the record can be built again. */
  toStore(): Record<string, unknown> {
    const { plain } = this.constructor as typeof BaseModel;
    return Object.fromEntries(
      Object.entries(this).map(([name, value]) => [
        plain.includes(name) ? name : `_${name}`,
        value,
      ]),
    );
  }
}
