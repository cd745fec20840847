/**
 * In a sheet's texts `*so*` is bold, `^so^` a key figure and `[so]` a link to the page of that
 * name. Spaces before a punctuation mark or a unit become unbreakable when they are shown.
 */
export type Element =
  /** A paragraph. */
  | string
  | { heading: string }
  | { example: string }
  | { list: string[] }
  /** A file of `tools/course-pictures.ts`, with a title above it or a caption below. */
  | { picture: string; alt: string; title?: string; caption?: string }
  /** The first row is the header. */
  | { table: string[][] }
  | { tags: string[] };

export interface Sheet {
  /** In lists. */
  name: string;
  /** Over the sheet, where it differs. */
  title?: string;
  /** Of the sheets on a theme. */
  picto?: string;
  readingTime?: string;
  opening: string[];
  sections: Element[][];
  keyFigure?: string;
  /** What the key figure means. */
  recap: string[];
  triviaTitle?: string;
  trivia: string[];
}

export interface Run {
  look: 'plain' | 'bold' | 'figure' | 'link';
  text: string;
}

const LOOKS: Record<string, Run['look'] | undefined> = { '*': 'bold', '^': 'figure', '[': 'link' };

/** A text cut at its marks. */
export function runsOf(text: string): Run[] {
  const unbroken = text
    .replace(/ (?=[:;!?»%€]|\p{Extended_Pictographic})|(?<=«) /gu, '\u00a0')
    .replace(/(?<=\d\^?) (?=(km|m|g|h|ans|points?)\b)/g, '\u00a0');
  return unbroken
    .split(/(\*.+?\*|\^.+?\^|\[.+?\])/)
    .filter(Boolean)
    .map((piece) => {
      const look = LOOKS[piece.charAt(0)];
      return look ? { look, text: piece.slice(1, -1) } : { look: 'plain', text: piece };
    });
}
