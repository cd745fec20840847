/*
 * Checks what homeCards returns for students at different stages: the first table covers the
 * groups and the order of their links, the second the wording of the exam card. stage and eligible
 * build parts of the facts, and cardsFor lays them over a student in training who has bought
 * driving. The real userLifeCycle and mapExamStateToUi are used, so a change in either can make
 * these cases fail.
 */
import type { Student } from '../../core/student/student';
import { userLifeCycle } from '../../core/student/user-life-cycle';
import { mapExamStateToUi } from '../../exams/offered/exam-state';
import { homeCards, type HomeFacts } from './home-cards';

/**
 * Only these three fields are filled in; the cast stands for the rest, so userLifeCycle must get
 * by with them. The result can be spread beside other facts or passed alone.
 */
const stage = (status: string, isAllowedToStartDriving = true, hasStartedDriving = true) => ({
  lifeCycle: userLifeCycle({ status, isAllowedToStartDriving, hasStartedDriving } as Student),
});
/**
 * Without a status the reservation is null, not an empty object. The day is fixed, and the
 * expected text 'Examen le 03/03/2025' depends on it.
 */
const eligible = (status?: string, state: 0 | 5 = 5) => ({
  exam: {
    status: mapExamStateToUi(state),
    reservation: status ? { status, day: '03/03/2025' } : null,
  },
});
/**
 * The facts come last, so a case names only what differs from the base. The spread is shallow: a
 * case that gives exam replaces it whole. The base forExam of 3 is the source of '3 crédits' in
 * the second table.
 */
const cardsFor = (facts: Partial<HomeFacts>) =>
  homeCards({
    ...stage('driving_training'),
    hasBoughtDriving: true,
    credits: { forLessons: 1, forExam: 3 },
    hasLessons: false,
    elearning: false,
    exam: null,
    ...facts,
  });

const LESSONS = 'reserver-lecon lecons notation offres';
const LEARNING = 'livret-apprentissage examens-blancs';
const EXAM = 'mon-inscription-examen';

describe('the cards of the driving home', () => {
  // A row holds the name, the facts laid over the base, the expected sells, and one string for
  // each expected group, in order.
  it.each<[string, Partial<HomeFacts>, boolean, string[]]>([
    [
      'has bought no driving',
      { hasBoughtDriving: false },
      true,
      ['points-de-rendez-vous offres modalPackPermis', 'aideExamenConduite modalPackPermis'],
    ],
    [
      'may not drive yet',
      stage('registered', false),
      false,
      ['conduite-site notation offres', `${LEARNING} questionsExamen`, EXAM],
    ],
    [
      'has not begun',
      stage('driving_training', true, false),
      false,
      ['favorites', 'reserver-lecon notation offres', `${LEARNING} questionsExamen`, EXAM],
    ],
    [
      'waits for the first lesson',
      { ...stage('driving_training', true, false), hasLessons: true },
      false,
      ['favorites', LESSONS, `${LEARNING} questionsExamen`, EXAM],
    ],
    [
      'is in training and has cancelled a request',
      { ...eligible('demande annulée'), elearning: true },
      false,
      ['favorites', LESSONS, `${LEARNING} questionsExamen eLearning`, EXAM],
    ],
    [
      'is in training with a request',
      eligible('examen à planifier'),
      false,
      [EXAM, 'favorites', LESSONS, `${LEARNING} questionsExamen`],
    ],
    [
      'has an exam booked',
      { ...stage('driving_booked'), ...eligible(), elearning: true },
      false,
      [EXAM, 'favorites', LESSONS, `${LEARNING} questionsExamen examenVideo eLearning`],
    ],
    [
      'has the licence',
      { ...stage('driving_success', false), ...eligible() },
      false,
      [EXAM, 'favorites', LESSONS, LEARNING],
    ],
    ['has it from elsewhere', stage('driving_success'), false, ['favorites', LESSONS, LEARNING]],
    [
      'is frozen',
      stage('frozen'),
      true,
      ['modalPackPermis points-de-rendez-vous', 'modalPackPermis questionsExamen', 'exam'],
    ],
  ])('for who %s', (_, facts, sells, links) => {
    const home = cardsFor(facts);
    // A group becomes its links joined by spaces. One without cards joins to an empty string and
    // falls back on its id, so that it still counts in the order.
    const shown = home.groups.map(({ id, cards }) => cards.map(({ link }) => link).join(' ') || id);
    expect([home.sells, shown]).toEqual([sells, links]);
  });

  // A row gives the facts, then title, subtitle and chip. A subtitle or chip left out is expected
  // to be undefined, not just ignored. A reserved exam shows the credits while the student is in
  // training, and the date once the stage is driving_booked. The no-break space before the
  // question mark is part of the expected title.
  it.each<[Partial<HomeFacts>, string, string?, string?]>([
    [{}, "Comment m'inscrire à l'examen\u00a0?"],
    [eligible(undefined, 0), "Comment m'inscrire à l'examen\u00a0?", '3 crédits'],
    [eligible('examen réservé'), 'Mon examen', '3 crédits', 'Examen confirmé'],
    [
      { ...eligible('examen réservé'), ...stage('driving_booked') },
      'Mon examen',
      'Examen le 03/03/2025',
      'Examen confirmé',
    ],
    // Failed: the reservation still says that it is booked.
    [
      { ...eligible('examen réservé', 0), ...stage('driving_booked') },
      "Comment m'inscrire à l'examen\u00a0?",
      '3 crédits',
    ],
    [{ exam: { status: null, reservation: {} } }, 'Mon examen', '3 crédits'],
  ])('words the exam card (%#)', (facts, title, subTitle = undefined, chip = undefined) => {
    // If the exam group or its first card is missing, the case fails with an error here or on the
    // next line, not with a comparison.
    const card = cardsFor(facts).groups.find(({ id }) => id === 'exam')!.cards[0]!;
    expect([card.title, card.subTitle, card.status?.label]).toEqual([title, subTitle, chip]);
  });
});
