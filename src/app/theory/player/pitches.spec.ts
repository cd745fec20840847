/*
 * Checks who is shown a modal after an answer in a training series, with a table row for each kind
 * of student. The services around Pitches are fakes, and the session is set up so that praise is
 * due whatever the lot says; the outcome then depends on the student and their purchases alone.
 */
import { TestBed } from '@angular/core/testing';
import { EMPTY } from 'rxjs';
import { ConfigUserService } from '../../core/config/config-user-service';
import { NetworkService } from '../../core/network/network-service';
import { KameleoonService } from '../../core/outlets/kameleoon-service';
import { StatsService } from '../../core/outlets/stats-service';
import { Notices } from '../../core/ports/notices';
import { StorageService } from '../../core/store/storage-service';
import { PurchasesState } from '../../core/student/purchases-state';
import { provideStudent } from '../../core/student/testing';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { Serie } from '../engine/offered/serie';
import type { Run } from '../engine/offered/serie-launcher';
import { Session } from '../engine/offered/session';
import { Pitches } from './pitches';
import { QuestionVisit } from './question-visit';

test.each<[string, boolean, object, { pack?: boolean; known?: boolean }]>([
  ['registered', true, { status: 'registered' }, {}],
  ['in training without the pack', true, {}, {}],
  ['with the pack', false, {}, { pack: true }],
  ['whose purchases did not come', false, {}, { known: false }],
  ['with the licence', false, { status: 'driving_success' }, {}],
])('a student %s is offered the licence in a series: %s', async (_, expected, fields, owned) => {
  const { pack = false, known = true } = owned;
  // The experiment's stream below is EMPTY, so films stay off and praise that is due comes as a
  // modal.
  const modal = vi.fn();
  // Hands over an empty config, so no earlier praise is remembered for this session and the
  // once-a-session rule doesn't hold it back.
  const update = async (_: unknown, change: (now: object) => object) => change({});
  const summary = () => ({ isPackPermis: () => pack, canZendesk: () => true });
  const student = { remoteId: '7', status: 'driving_training', activelyEngaged: true, ...fields };
  TestBed.configureTestingModule({
    providers: [
      Pitches,
      provideStudent(student),
      { provide: ConfigUserService, useValue: { update } },
      { provide: PurchasesState, useValue: { known: () => known, summary } },
      { provide: Notices, useValue: { modal } },
      { provide: KameleoonService, useValue: { testABVideoPub$: EMPTY } },
      ...[NavigationService, NetworkService, StatsService, StorageService].map((provide) => ({
        provide,
        useValue: {},
      })),
    ],
  });
  const serie = new Serie({ id: '12', type: 'StaticSerie', nbQuestions: 40 });
  const stats = { goodAnswers: 30, badAnswers: 9 };
  // With 39 answers of 40 the praise is due without the random draw. The 30 good answers matter as
  // well, because a praise of 0 shows nothing.
  const session = new Session({ id: '900', answersCount: 39, stats });
  const visit = new QuestionVisit('entrainements');
  visit.run.set({ type: 'entrainements', serie, session } as Run);
  await TestBed.inject(Pitches).afterAnswer(visit, session);
  expect(modal).toHaveBeenCalledTimes(expected ? 1 : 0);
});
