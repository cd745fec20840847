/*
 * Pins the arithmetic of the statistics with small worked cases: the chart and its pages, the
 * theory and driving figures, and the results by theme. `played` builds a finished session from a
 * score and a number of answers, and `read` joins value and title so that both are checked at
 * once.
 */
import { BookletEntry } from '../../driving/lessons/offered/booklet-service';
import { DrivingLesson } from '../../driving/lessons/offered/driving-lesson';
import { Serie } from '../../theory/engine/offered/serie';
import { Session } from '../../theory/engine/offered/session';
import { curveOf, pageOf, scoresOf, spotsOf } from '../figures/stats-progression/chart';
import { drivingFigures, theoryFigures, type Figure } from '../figures/stats-text/figures';
import { themeFigures } from './theme-results/theme-figures';

/**
 * `more` is spread last, so a 'pending' state there makes the session unfinished.
 */
const played = (goodAnswers: number, answersCount: number, more: Partial<Session> = {}) =>
  new Session({
    serieId: '1',
    mode: 'Zaz::TrainingSession',
    state: 'wrong',
    lastAnsweredAt: '2026-03-05T10:00:00Z',
    answersCount,
    stats: { goodAnswers, badAnswers: answersCount - goodAnswers },
    ...more,
  });
const read = (figures: Figure[]) => figures.map(({ value, title }) => `${value} ${title}`);

test('the chart takes the finished sessions of one kind, on 40, oldest first', () => {
  const sessions = [
    played(15, 20),
    played(22, 30, { lastAnsweredAt: '2026-03-05T10:30:00+01:00' }),
    played(5, 6, { state: 'pending' }),
    played(0, 0),
    played(33, 40, { mode: 'Zaz::ExamSession' }),
  ];
  // 22 of 30 is 29.3 on 40, and 15 of 20 is 30. The 22 comes first because 10:30+01:00 is 09:30
  // UTC; comparing the date strings would turn the two round.
  expect(scoresOf(sessions, 'Zaz::TrainingSession').map(({ note }) => note)).toEqual([29, 30]);
});

test('pages are cut from the newest end', () => {
  // Nine scores make a page of eight and a page of one. The newest eight average 4.5, rounded to
  // 5.
  const nine = [10, 1, 2, 3, 4, 5, 6, 7, 8].map((note) => ({ note, date: null }));
  expect(pageOf(nine, 1)).toEqual({ scores: nine.slice(1), hasOlder: true, average: 5 });
  expect(pageOf(nine, 2)).toEqual({ scores: [nine[0]], hasOlder: false, average: 10 });
  expect(pageOf(nine.slice(1), 1).hasOlder).toBe(false);
  // A lone score sits in the middle; 10 of 40 is a quarter, so `y` is 75 counted from the top. One
  // point draws no curve.
  const alone = spotsOf(pageOf(nine, 2).scores);
  expect([alone, curveOf(alone)]).toEqual([[{ x: 50, y: 75 }], '']);
});

test('a week with one unfinished session has figures, in the singular', () => {
  const series = [new Serie({ id: '1', nbQuestions: 40 })];
  // The 6 answers of the pending session count as questions, but it adds neither a score nor a
  // training.
  expect(read(theoryFigures([played(5, 6, { state: 'pending' })], series, 1))).toEqual([
    '0/40 Note moyenne',
    '0/40 Meilleure note',
    '6 Questions',
    '1 jour Plus longue série',
    '0 Entraînement',
    '0 Examen blanc',
  ]);
});

test('driving counts hours, skills, and each instructor once', () => {
  const lesson = (day: string, id: number) =>
    new DrivingLesson({ starts_at: `${day}T10:00:00Z`, credits: 2, teacher: { id } });
  const confirmed = [lesson('2026-03-01', 1), lesson('2026-03-02', 1), lesson('2026-03-09', 2)];
  const booklet = ['A', 'A', 'EVA', null].map((evaluation) => new BookletEntry({ evaluation }));
  const driving = { confirmed, toCome: confirmed.slice(2), booklet };
  // Two lessons of 2 credits lie before 5 March, which gives the 4.
  const figures = drivingFigures(driving, 7, Date.parse('2026-03-05'));
  expect(figures.map(({ value }) => value)).toEqual(['4', '2', '2', '1', '2', '7']);
});

test('a theme counts its finished thematic sessions against all its questions', () => {
  const themes = [
    { name: 'La route', questions: [], size: 120 },
    { name: 'Autres', questions: ['1', '2'] },
  ];
  const series = [
    new Serie({ id: '1', type: 'Thematic', theme: 'La route' }),
    new Serie({ id: '2', type: 'Thematic', theme: null }),
    new Serie({ id: '3', type: 'Static', theme: null }),
  ];
  const sessions = [
    played(30, 40),
    played(35, 40),
    played(9, 9, { state: 'pending' }),
    played(10, 40, { serieId: '2' }),
    played(40, 40, { serieId: '3' }),
  ];
  // 'La route' averages 32.5, rounded to 33, and its 65 good answers out of 120 make 54%. The
  // thematic series without a theme falls under 'Autres', where 10 good answers on 2 questions
  // stop at 100; the static one is left out.
  expect(themeFigures(themes, series, sessions)).toEqual([
    { name: 'La route', played: 2, moyenne: 33, avancement: 54 },
    { name: 'Autres', played: 1, moyenne: 10, avancement: 100 },
  ]);
});
