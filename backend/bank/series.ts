import { bank } from './documents.ts';
import { THEMES, type BankQuestion } from './question.ts';

export interface BankSerie {
  id: string;
  type: 'Discovery' | 'StaticSerie';
  /** From 0, among those of its type. */
  position: number;
  scope: 'free' | 'registered';
  questions: string[];
}

/** Neighbours in a theme ask about related things: they go to different series. */
const APART = 5;

/** All questions in an order in which every stretch holds its share of each theme. */
function mixed(): string[] {
  const places = THEMES.flatMap((theme) => {
    const own = bank.filter((question) => question.theme === theme);
    const spread: BankQuestion[] = [];
    for (let first = 0; first < APART; first++) {
      spread.push(...own.filter((_, i) => i % APART === first));
    }
    return spread.map(({ id }, i) => ({ id, place: (i + 0.5) / spread.length }));
  });
  return places.sort((a, b) => a.place - b.place || a.id - b.id).map(({ id }) => String(id));
}

function cut(): BankSerie[] {
  const questions = mixed();
  const next = (count: number): string[] => questions.splice(0, count);
  return [
    { id: '5', type: 'Discovery', position: 0, scope: 'free', questions: next(10) },
    ...['1', '2', '3', '4'].map((id, position): BankSerie => ({
      id,
      type: 'StaticSerie',
      position,
      scope: position === 0 ? 'free' : 'registered',
      questions: next(40),
    })),
  ];
}

/** One to get to know the training with, and four like the real test. */
export const bankSeries: readonly BankSerie[] = cut();
