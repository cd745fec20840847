/*
 * Checks which cards a student is dealt, in what order, and what their text says, by calling the
 * choosing and filling functions directly without rendering a component. Each group has a helper
 * that supplies neutral facts, so a row states just what makes its case different. Lessons and
 * sessions are placed by hours before or after `NOW`, and the draws are forced to their lowest or
 * highest variant. Results therefore depend neither on the clock nor on chance.
 */
import { theoryTest } from '../../../environments/exam-rules';
import { Student } from '../../core/student/student';
import { userLifeCycle } from '../../core/student/user-life-cycle';
import { DateService } from '../../core/util/date-service';
import { HOUR, lessonIn, NOW } from '../../driving/lessons/offered/testing';
import { mapExamStateToUi } from '../../exams/offered/exam-state';
import { Session } from '../../theory/engine/offered/session';
import {
  drawVariants,
  drivingCards,
  theoryCards,
  type BigCardChoice,
  type DrivingFacts,
  type TheoryFacts,
} from './big-card-choice';
import { bigCardsDefinitions } from './big-card-definitions';
import { replacePlaceholdersByContents } from './big-card-text';
import { getSmallCards, type Standing } from './small-card-choice';

const dates = new DateService();
const paris = (time: number) => dates.dateToMoment(new Date(time));
/**
 * Nothing has been tapped yet, and each draw takes its minimum, which gives `card2_astuce0` and
 * `card4_infos0` and leaves out the cheers.
 */
const occasion = { now: paris(NOW), clicked: [], draws: drawVariants((min) => min) };
/**
 * `fields` is spread last, so a case can replace the default status.
 */
const life = (fields: Partial<Student>) =>
  userLifeCycle(new Student({ status: 'driving_training', ...fields }));
const names = (cards: BigCardChoice[]) => cards.map(({ cardName }) => cardName);

describe('the big cards of a student who drives', () => {
  // Six credits is just above the five that bring up `card1_credits5`, so by default no credit
  // card takes first place.
  const choose = (facts: Partial<DrivingFacts>) =>
    drivingCards({
      ...occasion,
      lessons: [],
      credits: 6,
      examIds: [],
      ...facts,
    });
  // The exam's id is a number here while `examIds` holds strings, so these cases also cover
  // matching 7 with '7'.
  const exam = (hours: number, id: number) => lessonIn(hours, { driving_exam_id: id });
  // A single lesson two days ago stands for all the hours done.
  const done = (credits: number) => [lessonIn(-48, { credits })];

  // The last column is the id of the lesson on the card; `lessonIn(5)` carries the id '5', and a
  // row without that column expects no lesson. A plain lesson in 9 hours goes before an exam in 2.
  // Exam 7 is passed over when `examIds` names just 8. A null means that the facts did not arrive,
  // which differs from zero credits or an empty list: neither a sale nor a first lesson may be
  // concluded from it.
  it.each<[string, Partial<DrivingFacts>, string, string?]>([
    [
      'the nearest lesson',
      { lessons: [lessonIn(90), lessonIn(5), lessonIn(-1)] },
      'card1_nextlesson',
      '5',
    ],
    [
      'a lesson before an earlier exam',
      { lessons: [exam(2, 7), lessonIn(9)], examIds: ['7'] },
      'card1_nextlesson',
      '9',
    ],
    [
      'the exam that holds',
      { lessons: [exam(2, 7), exam(30, 8)], examIds: ['8'] },
      'card1_nextexam',
      '30',
    ],
    ['no exam that is over', { lessons: [exam(-80, 7)], examIds: ['7'] }, 'card1_reserver-lecon'],
    ['no hours while a result is awaited', { lessons: [exam(-2, 7)] }, 'card2_lessons1a9'],
    ['no credit', { credits: 0 }, 'card1_credits0'],
    ['five credits', { credits: 5 }, 'card1_credits5'],
    ['the first lesson', {}, 'card1_firstLesson'],
    ['no sale when the credits did not come', { credits: null }, 'card1_firstLesson'],
    ['no first lesson when the lessons did not come', { lessons: null }, 'card3_info0'],
  ])('begin with %s', (_, facts, name, lessonId) => {
    const [first] = choose(facts);
    expect([first?.cardName, first?.lesson?.[0].id]).toEqual([name, lessonId]);
  });

  it('sell nothing to who has the licence', () => {
    // Zero credits would normally bring up a credit card. With a licence it does not, but a lesson
    // still to come is shown.
    const shown = (lessons: DrivingFacts['lessons']) =>
      names(choose({ isLicensed: true, credits: 0, lessons }));
    expect(shown([lessonIn(-48)])).toEqual(['card3_info2']);
    expect(shown([lessonIn(5)])).toEqual(['card1_nextlesson', 'card3_info2']);
  });

  // The columns are the hours done, the second card before a tap, and the second card once both
  // paliers were tapped. At 5 hours the palier comes first, and after the tap the card for 1 to 9
  // hours takes its place. At 0, 10 and 11 hours there is no such card.
  it.each([
    [0, undefined, undefined],
    [4, 'card2_lessons1a9', 'card2_lessons1a9'],
    [5, 'card2_lessonPalier5', 'card2_lessons1a9'],
    [6, 'card2_lessonPalier5', 'card2_lessons1a9'],
    [10, undefined, undefined],
    [11, undefined, undefined],
    [12, 'card2_lessons12a20', 'card2_lessons12a20'],
    [20, 'card2_lessonPalier20', 'card2_lessons12a20'],
    [21, 'card2_lessonPalier20', 'card2_more20lessons'],
    [22, 'card2_more20lessons', 'card2_more20lessons'],
  ])('tell of %i hours by %s, and after a tap by %s', (hours, before, after) => {
    // The lesson in three hours must not count as done: its two hours on top of 4 would make 6 and
    // bring up a palier, where the row expects `card2_lessons1a9`.
    const second = (clicked: string[]) =>
      names(choose({ lessons: [...done(hours), lessonIn(3)], clicked })).find((name) =>
        name.startsWith('card2'),
      );
    expect(second([])).toBe(before);
    expect(second(['card2_lessonPalier5', 'card2_lessonPalier20'])).toBe(after);
  });

  it('count a lesson once it has ended', () => {
    // The second lesson began an hour ago and lasts two, so it is still going on and just the one
    // hour of the first is counted.
    const lessons = [...done(1), lessonIn(-1)];
    expect(choose({ lessons })[1]).toMatchObject({ nbHoursDone: 1 });
  });
});

describe('the big cards of a student at the theory', () => {
  // The state follows from the score, so the two agree unless `more` overrides one of them. The
  // default of 20 good answers stands for a failed serie.
  const played = (hoursAgo: number, goodAnswers = 20, more: Partial<Session> = {}) =>
    new Session({
      serieId: '1',
      mode: 'Zaz::TrainingSession',
      state: goodAnswers >= theoryTest.passMark ? 'right' : 'wrong',
      answersCount: 40,
      stats: { goodAnswers },
      lastAnsweredAt: new Date(NOW - hoursAgo * HOUR).toISOString(),
      ...more,
    });
  // 900 hours are more than 37 days, so a begun serie falls outside both the week and the month
  // and counts just as pending.
  const begun = (serieId: string, more: Partial<Session> = {}) =>
    played(900, 3, { state: 'pending', answersCount: 5, serieId, ...more });
  const many = (count: number) => Array.from({ length: count }, () => played(1, 38));
  // A `failedAt` of minus infinity means no failed test: every session comes after it.
  const choose = (sessions: Session[], facts: Partial<TheoryFacts> = {}) =>
    theoryCards({
      ...occasion,
      lifeCycle: life({}),
      sessions,
      hasPassed: false,
      failedAt: -Infinity,
      ...facts,
    });
  // Six days after `NOW` is the Sunday of the same week, so `NOW` falls on a Monday.
  const sunday = { now: paris(NOW + 6 * 24 * HOUR) };

  // The cases place `NOW` at ten in the morning in Paris: a session 10 hours ago is today's, one
  // 11 hours ago is yesterday's. Hours 1 and 10, 11 and 33, and 35 thus cover three days. For the
  // average, 15 out of 20 counts as 30 out of 40, and with 38 that makes 34; the session 400 hours
  // ago is left out. Among the begun series the exam and the error are skipped and serie 3 counts
  // once, which leaves two.
  it.each<[string, Session[], Partial<BigCardChoice>, Partial<TheoryFacts>?]>([
    ['a welcome', [begun('1', { answersCount: 0 })], { cardName: 'nodata_welcome' }],
    ['fifty series', many(50), { cardName: 'card1_special_50series', nbSeries: 50 }],
    [
      'the week, once those were tapped',
      many(100),
      { nbSeriesThisWeek: 100 },
      { clicked: ['card1_special_50series'] },
    ],
    [
      'the last ones that were passed, however the list lies',
      [played(4, 40), played(1, theoryTest.passMark), played(3), played(2, 40), begun('1')],
      { cardName: 'card1_special_streakSeries', nbSeries: 2 },
    ],
    [
      'no praise after a failure',
      [played(1), played(2, 40), played(3, 40)],
      { nbSeriesThisWeek: 3 },
    ],
    [
      'no praise for what came before a failed test',
      [played(1, 40), played(3, 40)],
      { nbSeriesThisWeek: 2 },
      { failedAt: NOW - 2 * HOUR },
    ],
    [
      'a lesson, once the test is passed',
      many(3),
      { cardName: 'acccueil_conduite' },
      { hasPassed: true },
    ],
    [
      'a run of Paris days, however the hours lie',
      [11, 1, 35, 10, 33, 300].map((ago) => played(ago)),
      { nbDays: 3 },
    ],
    ['one that ended yesterday', [played(11), played(58)], { nbDays: 2 }],
    [
      'no run that is over',
      [played(40), played(60), played(80)],
      { cardName: 'card1_trainedThisMonth' },
    ],
    [
      'a week from midnight in Paris to its Sunday',
      [played(10), played(10.1)],
      { nbSeriesThisWeek: 1 },
      sunday,
    ],
    [
      'the average of the month',
      [played(50, 38), played(150, 15, { answersCount: 20 }), played(400)],
      { averageScoreThisMonth: 34 },
    ],
    [
      'the training that was begun',
      [
        begun('9', { mode: 'Zaz::ExamSession' }),
        begun('8', { type: 'Error' }),
        begun('3'),
        begun('3'),
        begun('4'),
      ],
      { nbPendingSeries: 2, lastPendingSerie: '3' },
    ],
    ['a welcome back', [played(900)], { cardName: 'card1_notTrainedThisMonthWithNoPending' }],
  ])('begin with %s', (_, sessions, first, facts) => {
    // `toMatchObject` compares just the fields a row lists, so a row may check a figure without
    // fixing the card's name.
    expect(choose(sessions, facts)[0]).toMatchObject(first);
  });

  it('cheer one time in five, and draw only cards that exist', () => {
    expect(names(choose([played(1)])).slice(1)).toEqual(['card2_astuce0', 'card4_infos0']);
    // The highest draws are the ones that bring in a cheer, which then sits between the tip and
    // the article.
    const draws = drawVariants((_, max) => max);
    expect(names(choose([played(1)], { draws })).slice(1)).toEqual([
      'card2_astuce2',
      'card3_cheers11',
      'card4_infos2',
    ]);
    // A variant that can be drawn but has no wording would leave the lookup in
    // `replacePlaceholdersByContents` without content.
    expect(Object.keys(bigCardsDefinitions)).toEqual(expect.arrayContaining(Object.values(draws)));
  });

  it('are fixed for a guest and for the registered', () => {
    // Fifty sessions would earn other students a special card; here the status decides and the
    // number of cards stays fixed.
    expect(choose(many(50), { lifeCycle: life({ status: 'guest' }) })).toHaveLength(5);
    expect(choose(many(50), { lifeCycle: life({ status: 'registered' }) })).toHaveLength(4);
  });
});

describe('the text of a big card', () => {
  // Supplies the `cardType`, which the text does not depend on, so that rows can leave it out.
  const fill = (card: Omit<BigCardChoice, 'cardType'>, student: Partial<Student> = {}) =>
    replacePlaceholdersByContents({ cardType: 'big', ...card }, new Student(student), dates);

  it('names the lesson in Paris time, and leads to it', () => {
    const teacher = { first_name: 'Julie', last_name: 'martin' };
    // In early March Paris is one hour ahead of UTC, so 08:30Z has to read 09h30.
    const lesson = lessonIn(1, { id: '77', starts_at: '2024-03-05T08:30:00Z', teacher });
    expect(fill({ cardName: 'card1_nextlesson', lesson: [lesson] })).toMatchObject({
      text: 'Ta prochaine leçon de 2h est prévue le <b>mar. 05 mars à 09h30</b> avec <b>Julie M.</b> ! ',
      link: 'lecons/77',
    });
  });

  // The name with "$&" and "[e]" covers three rules at once: markup is escaped, replacement
  // patterns stay literal, and endings are not applied to what a student typed. The teacher's row
  // checks that a bold value is escaped inside its tags.
  it.each<[Omit<BigCardChoice, 'cardType'>, Partial<Student>, string]>([
    [{ cardName: 'card1_trainedThisWeek', nbSeriesThisWeek: 1 }, {}, '1 série cette'],
    [{ cardName: 'card1_trainedThisWeek', nbSeriesThisWeek: 3 }, {}, '3 séries cette'],
    [{ cardName: 'card3_cheers6' }, { gender: 'f' }, 'Prête pour'],
    [{ cardName: 'card3_cheers6' }, { gender: 'm' }, 'Prêt pour'],
    [{ cardName: 'card3_cheers6' }, {}, 'Prêt∙e pour'],
    [{ cardName: 'card2_lessonPalier5' }, { firstName: '', lastName: 'Petit' }, 'Bravo Petit,'],
    [{ cardName: 'card2_lessonPalier5' }, { firstName: '<img>$&[e]' }, '&lt;img&gt;$&amp;[e],'],
    [
      { cardName: 'card1_nextexam', lesson: [lessonIn(1, { teacher: { first_name: '<a>' } })] },
      {},
      '<b>&lt;a&gt;</b>',
    ],
  ])('%# fills in what it is given, as text', (card, student, part) => {
    expect(fill(card, student).text).toContain(part);
  });
});

describe('the small cards', () => {
  // `noTest` is declared below this helper; that works because it is read when the helper is
  // called, by which time it has been set.
  const cards = (student: Partial<Student>, more: Partial<Standing> = {}) =>
    getSmallCards({
      lifeCycle: life(student),
      eligibleForRDVP: false,
      examStatusInfo: null,
      isPackPermis: false,
      hasHours: true,
      tests: noTest,
      ...more,
    });
  const drives = { isAllowedToStartDriving: true };
  const noTest = { hasPassed: false, isBooked: false, awaitsResult: false };

  // The ids are listed in the order they must appear. Each row shows what one fact changes: a
  // `neph` removes `enterNEPH`, a passed test removes `bookExam`, and missing hours remove
  // `uploadResult`. A booked test that already awaits its result leaves neither a booking nor an
  // upload.
  it.each<[Partial<Student>, string, Partial<Standing>?]>([
    [{}, 'enterNEPH reviewLessons completeRegistration prefectureRegistration discoverOffers'],
    [
      { neph: '1' },
      'reviewLessons bookExam uploadResult discoverOffers receiveBooklet',
      { isPackPermis: true },
    ],
    [
      { neph: '1' },
      'reviewLessons invitationDownload discoverOffers',
      { eligibleForRDVP: true, tests: { ...noTest, isBooked: true } },
    ],
    [
      { neph: '1' },
      'reviewLessons discoverOffers',
      { tests: { ...noTest, isBooked: true, awaitsResult: true } },
    ],
    // The profile may remember a test that was missed.
    [{ neph: '1', hasCodeBooked: true }, 'reviewLessons bookExam uploadResult discoverOffers'],
    [
      { neph: '1' },
      'reviewLessons uploadResult discoverOffers',
      { tests: { ...noTest, hasPassed: true } },
    ],
    [{ neph: '1' }, 'reviewLessons bookExam discoverOffers', { hasHours: false }],
    [{ ...drives, neph: '1' }, 'bookLesson offers bookExam uploadResult reviseDriving'],
    [
      { status: 'driving_success' },
      'bookLesson reviseDriving myExamInscription',
      { eligibleForRDVP: true },
    ],
  ])('of %j are %s', (student, ids, more) => {
    expect(cards(student, more).map(({ id }) => id)).toEqual(ids.split(' '));
  });

  // Null means that no state of the exam is known. State 0 changes the title but has no chip, and
  // state 5 has both.
  it.each([
    [null, "Mon inscription à l'examen", undefined],
    [mapExamStateToUi(0), "Comment m'inscrire à l'examen\u00a0?", undefined],
    [mapExamStateToUi(5), 'Mon examen', 'Examen confirmé'],
  ])('%# tell the state of the exam', (examStatusInfo, title, chip) => {
    // For a student who drives and is eligible, the exam card comes last.
    const card = cards(drives, { eligibleForRDVP: true, examStatusInfo }).at(-1);
    expect([card?.title, card?.status?.label]).toEqual([title, chip]);
  });
});
