import type { Scene, SignScene, ThingScene } from '../bank/scenes/scene.ts';

/** A lesson of about two minutes. */
export interface Lesson {
  /** Never changes: reading histories hold it. */
  id: number;
  subtheme: string;
  name: string;
  paragraphs: Paragraph[];
  /** The memory aid, which ends the last paragraph. */
  memo: string;
}

export interface Paragraph {
  /** No other lesson has it at the same place: a reading history would take them for one. */
  title: string;
  /** Each line stands apart. A list is a line that ends in ":", then lines that begin with "- ". `*so*` is bold. */
  text: string;
  picture?: Scene;
}

export const signs = (...shown: SignScene['signs']): Scene => ({ view: 'sign', signs: shown });

type Bars = Extract<ThingScene, { thing: 'bars' }>;

/** Bars as long as their figures. */
export const bars = (title: string, unit: string, figures: Record<string, number>): Bars => ({
  view: 'thing',
  thing: 'bars',
  title,
  bars: Object.entries(figures).map(([label, size]) => ({ label, value: `${size} ${unit}`, size })),
});
