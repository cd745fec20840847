const escaped = (text: string): string =>
  text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Markup made by `html`. */
export class Markup {
  readonly source: string;
  constructor(source: string) {
    this.source = source;
  }
}

/** Markup with outside text in it, which stays text. */
export function html(parts: TemplateStringsArray, ...values: (string | Markup)[]): Markup {
  const filled = values.map((value) => (value instanceof Markup ? value.source : escaped(value)));
  return new Markup(String.raw({ raw: parts }, ...filled));
}
