/*
 * Runs DashboardBuilder on a Map for storage and fixed answers for lessons and exams, to check
 * which big card comes first and what gets stored. Each test calls setUp for a fresh builder; its
 * visit goes through prepare and then buildBigCards, and become changes the student between visits
 * or in the middle of one. Stored keys begin with the student's id, so a test can plant or read a
 * value for student '1' directly.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../../core/errors/service-error';
import { HttpService } from '../../core/http/http-service';
import { NetworkService } from '../../core/network/network-service';
import { failure, success } from '../../core/result';
import { StorageService } from '../../core/store/storage-service';
import { CreditStock } from '../../core/student/credit-stock';
import { StudentStore } from '../../core/student/student-store';
import { provideStudent } from '../../core/student/testing';
import { Clock } from '../../core/util/clock';
import { ExamenCodeService } from '../../exams/offered/examen-code-service';
import { LessonsService } from '../../driving/lessons/offered/lessons-service';
import { lessonIn, NOW } from '../../driving/lessons/offered/testing';
import { ExamenConduiteService } from '../../driving/lessons/offered/examen-conduite-service';
import { Session } from '../../theory/engine/offered/session';
import { drawVariants } from './big-card-choice';
import { DashboardBuilder } from './dashboard-builder';

/** Enough credits only when both gearboxes count. */
const creditStocks = {
  manualDriving: new CreditStock({ quantity: 3 }),
  automaticDriving: new CreditStock({ quantity: 4 }),
};

function setUp({ drives = false, exam = {} } = {}) {
  const kept = new Map<string, unknown>();
  const lessons = [lessonIn(5, { driving_exam_id: 7 })];
  const record = { list: () => lessons, known: () => true, reload: async () => success(lessons) };
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideStudent({
        remoteId: '1',
        status: 'driving_training',
        isAllowedToStartDriving: drives,
        creditStocks,
      }),
      provide(StorageService, {
        get: async (key: string) => kept.get(key),
        set: kept.set.bind(kept),
      }),
      provide(LessonsService, { confirmedLessonsRecord: record }),
      provide(ExamenConduiteService, { fetchDrivingExamenById: async () => exam }),
      provide(ExamenCodeService, {
        examensRecord: { refresh: async () => success([]) },
        // With 'coming', #choose could give null in place of a praise card, because a failure
        // might still be on its way.
        standing: () => ({ state: 'known', hasPassed: false }),
        hasPassed: () => false,
        failedAt: () => -Infinity,
      }),
      provide(HttpService, {}),
      provide(NetworkService, { isOffline: () => true }),
      provide(Clock, { now: signal(new Date(NOW)) }),
    ],
  });
  const builder = TestBed.inject(DashboardBuilder);
  const visit = async (sessions: Session[] | null | Promise<Session[]>) => {
    // This has to come first: without the draws and clicks it reads, #choose gives null and
    // buildBigCards stores nothing.
    await builder.prepare(drawVariants());
    await builder.buildBigCards(Promise.resolve(sessions));
    return builder.cards()?.[0]?.card.cardName;
  };
  const become = (remoteId: string) => TestBed.inject(StudentStore).change({ remoteId });
  return { builder, kept, visit, become };
}

const passed = (count: number) =>
  Array.from(
    { length: count },
    () => new Session({ state: 'right', answersCount: 40, stats: { goodAnswers: 38 } }),
  );

it('keeps a student’s sessions through a failure, and shows them to nobody else', async () => {
  const { builder, visit, become } = setUp();
  await visit(passed(2));
  // The null leaves the two earlier sessions in place, as keepSessions falls back on those it
  // holds.
  expect(await visit(null)).toBe('card1_special_streakSeries');
  await become('2');
  // What is held belongs to one student: '2' has no draws yet, hence null, and no stored cards,
  // hence the empty list.
  expect([builder.cards(), builder.cached()]).toEqual([null, []]);
  expect(await visit(null)).toMatch('card2_astuce');
});

it('leaves the stored cards where the history did not come', async () => {
  const stored = [{ card: { cardName: 'card1_special_streakSeries' } }];
  const { builder, kept, visit } = setUp();
  kept.set('1-DashboardCards', stored);
  // With a stored card at hand and null for sessions, isBetterThanCached is false, so cards()
  // stays null and the storage is not overwritten.
  expect(await visit(null)).toBeUndefined();
  expect([builder.cached(), kept.get('1-DashboardCards')]).toEqual([stored, stored]);
});

it('drops an answer that comes for the student before', async () => {
  const { kept, visit, become } = setUp();
  // The timer fires after prepare, which awaits only settled promises here, so the student changes
  // while buildBigCards waits for the sessions.
  const late = new Promise<Session[]>((come) =>
    setTimeout(() => void become('2').then(() => come(passed(2)))),
  );
  expect(await visit(late)).toBeUndefined();
  expect(kept.size).toBe(0);
});

it('offers a milestone until the visit after its tap', async () => {
  const { builder, kept, visit } = setUp();
  expect(await visit(passed(50))).toBe('card1_special_50series');
  const [milestone, other] = builder.cards()!;
  // The first tap stores the click, the second finds it there, and the other card is not among the
  // milestones: three taps leave one entry.
  for (const { card } of [milestone!, milestone!, other!])
    await builder.saveUserClickedOnCard(card);
  expect(kept.get('1-cards_clicked')).toEqual([{ card: 'card1_special_50series', clicked: true }]);
  // Saving writes to the storage only; the clicks that #choose goes by are read in prepare, so the
  // card holds until the next visit.
  expect(builder.cards()![0]).toEqual(milestone);
  expect(await visit(passed(50))).not.toBe('card1_special_50series');
});

const told = (text: string) => success({ attributes: { status_details: { text } } });

// An answer counts unless it seeks a teacher, a failure only when it is offline. So E301 leaves
// examIds empty, while the offline failure still gives ['7'].
it.each([
  ['is confirmed', told('Ta place est confirmée'), true],
  ['lacks its instructor', told('En recherche d’enseignant remplaçant'), false],
  ['is not given by the server', failure(new ServiceError('E301', '')), false],
  ['can’t be asked for', failure(ServiceError.offline('')), true],
])('announces or not an exam that %s', async (_, exam, announced) => {
  const { visit } = setUp({ drives: true, exam });
  expect(await visit([])).toBe(announced ? 'card1_nextexam' : 'card1_reserver-lecon');
});
