export interface RichTextSegment {
  text: string;
  classes: string[];
  /** Key that the host opens; empty for plain text. */
  link: string;
}

interface Marked {
  content?: unknown;
  classes?: unknown;
  link?: unknown;
}

/** Cuts a text at "***": every second piece is a small JSON object with a style and perhaps a link. */
export function richTextSegments(
  rawText: string,
  type = 'body',
  opts: readonly string[] = [],
): RichTextSegment[] {
  const plain = (text: string) => ({ text, classes: [type, ...opts], link: '' });
  return rawText.split('***').map((piece, i) => {
    const marked = i % 2 ? parse(piece) : null;
    if (!marked) return plain(piece);
    const classes = Array.isArray(marked.classes) ? marked.classes.map(String) : [];
    return {
      text: String(marked.content ?? ''),
      classes: [type, ...classes],
      link: String(marked.link ?? ''),
    };
  });
}

function parse(piece: string): Marked | null {
  try {
    const value: unknown = JSON.parse(piece);
    return typeof value === 'object' ? value : null;
  } catch {
    return null; // shown as it stands
  }
}
