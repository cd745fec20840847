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
}
