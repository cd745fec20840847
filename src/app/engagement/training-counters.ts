/** How much theory training an account has done on this device. Counters that are missing stand at 0. */
export interface BadgesSerieInfo {
  answers: number;
  goodAnswers: number;
  /** Since the last wrong one. */
  goodAnswersInARow: number;
  /** From here on for students only. Discovery series are counted by themselves. */
  seriesCompleted?: number;
  seriesCompletedAndGood?: number;
  seriesCompletedAndGoodInARow?: number;
  /** Ids. */
  uniqueDiscoverySeriesCompleted?: string[];
}

export const noTraining = (): BadgesSerieInfo => ({
  answers: 0,
  goodAnswers: 0,
  goodAnswersInARow: 0,
});

export function afterAnswer(now: BadgesSerieInfo, right: boolean): Partial<BadgesSerieInfo> {
  return {
    answers: (now.answers ?? 0) + 1,
    goodAnswers: (now.goodAnswers ?? 0) + Number(right),
    goodAnswersInARow: right ? (now.goodAnswersInARow ?? 0) + 1 : 0,
  };
}

export interface FinishedSerie {
  id: string;
  isDiscovery: boolean;
  /** Good answers out of 40 that it came to. */
  score: number;
}

export function afterSerie(
  now: BadgesSerieInfo,
  { id, isDiscovery, score }: FinishedSerie,
  passMark: number,
): Partial<BadgesSerieInfo> {
  if (isDiscovery) {
    const known = now.uniqueDiscoverySeriesCompleted ?? [];
    return { uniqueDiscoverySeriesCompleted: [...new Set([...known, id])] };
  }
  const good = score >= passMark;
  return {
    seriesCompleted: (now.seriesCompleted ?? 0) + 1,
    seriesCompletedAndGood: (now.seriesCompletedAndGood ?? 0) + Number(good),
    seriesCompletedAndGoodInARow: good ? (now.seriesCompletedAndGoodInARow ?? 0) + 1 : 0,
  };
}

const earned: [
  counter: 'answers' | 'goodAnswers' | 'goodAnswersInARow',
  from: number,
  badge: string,
][] = [
  ['answers', 5, 'answered_5_questions'],
  ['answers', 20, 'answered_20_questions'],
  ['goodAnswers', 5, 'answered_right_5_questions'],
  ['goodAnswersInARow', 5, 'right_5_questions_in_a_row'],
  ['goodAnswersInARow', 10, 'right_10_questions_in_a_row'],
  ['goodAnswersInARow', 20, 'right_20_questions_in_a_row'],
  ['goodAnswersInARow', 30, 'right_30_questions_in_a_row'],
  ['goodAnswersInARow', 40, 'right_40_questions_in_a_row'],
  ['goodAnswersInARow', 100, 'right_100_questions_in_a_row'],
];

/** The badges that a guest has earned by answering. */
export const earnedBadges = (now: BadgesSerieInfo): string[] =>
  earned.filter(([counter, from]) => (now[counter] ?? 0) >= from).map(([, , badge]) => badge);
