import type { ModalSerie } from '../../core/config/config-user-service';

export interface PitchPlace {
  serieId: string;
  sessionId: string;
  type: string;
}

const isAt =
  ({ serieId, sessionId, type }: PitchPlace) =>
  (one: ModalSerie): boolean =>
    one.serieId === serieId && one.sessionId === sessionId && one.type === type;

/** A pitch that is due, with the number that it praises; and what to remember in either case. */
export interface Pitch {
  praised: number;
  series: readonly ModalSerie[];
}

/** Once a session: at a question drawn by lot, or at the last but one. */
export function trainingPitch(
  series: readonly ModalSerie[],
  place: PitchPlace,
  run: { drawn: boolean; answered: number; questions: number; good: number },
): Pitch {
  const due = run.drawn || run.answered === run.questions - 1;
  if (!due || !run.good || series.some(isAt(place))) return { praised: 0, series };
  return { praised: run.good, series: [...series, { ...place }] };
}

const EVERY = 15;

/** Each 15 answers, for the mistakes corrected since the last time. */
export function mistakesPitch(
  series: readonly ModalSerie[],
  place: PitchPlace,
  left: number,
): Pitch {
  const known = series.find(isAt(place));
  if (!known) return { praised: 0, series: [...series, { ...place, counter: 0, nbErrors: left }] };
  const counter = (known.counter ?? 0) + 1;
  const due = counter % EVERY === 0;
  const before = known.nbErrors ?? left;
  const next = { ...known, counter, nbErrors: due ? left : before };
  return {
    praised: due ? Math.max(0, before - left) : 0,
    series: series.map((one) => (one === known ? next : one)),
  };
}
