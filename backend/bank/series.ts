import placed from './series.json' with { type: 'json' };

export interface BankSerie {
  id: string;
  type: 'Discovery' | 'StaticSerie';
  /** From 0, among those of its type. */
  position: number;
  scope: 'free' | 'registered';
  questions: string[];
}

/** The short one, to get to know the training with. */
const DISCOVERY = '5';

const { [DISCOVERY]: first, ...others } = placed;

/**
 * A series never changes once students have played it: new questions make new series
 * (tools/bank/series.ts). A question in none of them is met in its theme.
 */
export const bankSeries: readonly BankSerie[] = [
  { id: DISCOVERY, type: 'Discovery', position: 0, scope: 'free', questions: first.map(String) },
  ...Object.entries(others).map(([id, questions], position): BankSerie => ({
    id,
    type: 'StaticSerie',
    position,
    scope: position === 0 ? 'free' : 'registered',
    questions: questions.map(String),
  })),
];
