import type { FilmName } from './films.ts';
import type { Mark } from './scenes/marks.ts';
import type { Scene } from './scenes/scene.ts';

/** The themes of the theory test, in the order of the courses. */
export const THEMES = [
  'Signalisation',
  'Circulation',
  'Route',
  'Autres usagers',
  'Conducteur',
  'Divers',
  'Prendre/quitter le véhicule',
  'Sécurité passagers/véhicule',
  'Mécanique/équipement',
  'Environnement',
  'Accidents/secours',
] as const;
export type ThemeName = (typeof THEMES)[number];

export interface BankQuestion {
  id: number;
  theme: ThemeName;
  /** What the driver sees or does, then the question. In two-part questions only what both parts share. */
  text: string;
  /** Two-part questions: the first part is answered by A and B, the second by C and D. */
  parts?: [string, string];
  /** Two to four answers, A first. Two-part questions have four. */
  answers: string[];
  /** The right letters, such as "AC". */
  right: string;
  /** The rule in a sentence, one or two lines, the reason first. */
  why: string[];
  picture: Scene;
  /** Shown in turn with the first one, a second each: something that changes. Rarely needed. */
  secondPicture?: Scene;
  /** Plays in place of the picture, which is then its `lastFrame`. */
  film?: FilmName;
  /** The answer drawn into the picture, shown with the correction. */
  correction?: Mark[];
  /** The article that the answer rests on, "R415-5"; where no text rules, the source: "premiers secours". */
  law?: string;
  /** The day on which the answer was last compared with it: "2026-12-26". */
  checked?: string;
  /** Set by `twins`. */
  twinOf?: number;
}

/** French keeps its double punctuation on the line of the word before. */
const typeset = (text: string): string =>
  text.replace(/ (?=[:;?!»%€])|(?<=«) |(?<=\d) (?=km|m\b|\d{3}\b)/g, '\u00a0').replace(/'/g, '’');

/** A question as students get it: typeset, and with a look of its place that its twins share. */
export function finished(question: BankQuestion): BankQuestion {
  const { id, twinOf, text, parts, answers, why, picture, secondPicture } = question;
  const variant = ((twinOf ?? id) % 4) as 0 | 1 | 2 | 3;
  const varied = (scene: Scene): Scene => (scene.view === 'road' ? { variant, ...scene } : scene);
  return {
    ...question,
    text: typeset(text),
    parts: parts && [typeset(parts[0]), typeset(parts[1])],
    answers: answers.map(typeset),
    why: why.map(typeset),
    picture: varied(picture),
    secondPicture: secondPicture && varied(secondPicture),
  };
}
