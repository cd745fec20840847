/*
 * Sets up the theory engine for tests with a made-up school in place of the network. Requests made
 * through the HTTP service land in the fake school, which notes them and answers from a test's
 * rules or from its built-in documents. One object plays both the current student and the student
 * store, so that a change made through the one is seen through the other. Tests steer it by
 * changing the school's fields and by sending a start-up step.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Subject } from 'rxjs';
import { SentryService } from '../../core/errors/sentry-service';
import { ServiceError } from '../../core/errors/service-error';
import { UserErrorHandlerService } from '../../core/errors/user-error-handler-service';
import { HttpService } from '../../core/http/http-service';
import { NetworkService } from '../../core/network/network-service';
import { StatsService } from '../../core/outlets/stats-service';
import { Notices } from '../../core/ports/notices';
import { failure, success } from '../../core/result';
import { AppInitService } from '../../core/start-up/app-init-service';
import { AuthService } from '../../core/student/auth-service';
import { GUEST_ID, Student } from '../../core/student/student';
import { CurrentStudent } from '../../core/student/current-student';
import { StudentStore } from '../../core/student/student-store';
import { BrowserDevice } from '../../platform/device/browser-device';
import { Device } from '../../platform/device/device';
import { SimulatedDevice } from '../../platform/device/simulated-device';
import { KeyValueStore } from '../../platform/store/key-value-store';
import { MemoryStore } from '../../platform/store/memory-store';

type Answer = object | number;

/** A serie "12" of three questions, "a" to "c", whose right letter is B, and the student's mistakes "9". */
export class FakeSchool {
  /**
   * Method and path of the requests in order, as in "GET account/7/series", including those that
   * fail offline.
   */
  readonly asked: string[] = [];
  readonly bodies: Record<string, unknown>[] = [];
  /**
   * Question ids of the answers that reached the built-in reply; one met by a rule or sent offline
   * is not noted.
   */
  readonly posted: string[] = [];
  /**
   * Read anew at every request, so a test may replace it midway.
   */
  mistakes = ['c'];
  online = true;
  /** Given in place of the real answer to a path that ends so; a number is a status. */
  readonly rules: Record<string, Answer> = {};

  /**
   * An arrow function, because the methods are handed out detached from the school and still need
   * its fields.
   */
  readonly ask = (method: string) => async (address: string, body?: unknown) => {
    // The base serves addresses without a host. The query is dropped: "/api/account/7/series?a=1"
    // becomes "account/7/series".
    const path = new URL(address, 'http://school').pathname.replace('/api/', '');
    this.asked.push(`${method} ${path}`);
    if (!this.online) return failure(new ServiceError('E301', path, null, 0));
    // The first rule whose key ends the path wins, so a short key can also catch longer paths.
    const rule = Object.entries(this.rules).find(([end]) => path.endsWith(end))?.[1];
    const answer = rule ?? this.#answer(path, (body ?? {}) as Record<string, unknown>);
    if (typeof answer === 'number') {
      // The rule named 'body' goes along with the error when a status is given, as the body of the
      // refusal.
      return failure(new ServiceError('E301', path, null, answer, this.rules['body']));
    }
    return success(answer);
  };

  /**
   * The order of the checks matters: "series/12/session" also contains "/series/" and must be met
   * by the earlier check for "/session".
   */
  #answer(path: string, body: Record<string, unknown>): Answer {
    const serie = (id: string, type: string, questions: string[]) => ({
      id,
      attributes: { type, scope: 'free', position: 0, questions_count: questions.length },
      relationships: { questions: { data: questions.map((one) => ({ id: one })) } },
    });
    const series = [
      serie('12', 'StaticSerie', ['a', 'b', 'c']),
      serie('9', 'Error', this.mistakes),
    ];
    const question = (id: string) => ({ id, attributes: { text_1: id, correct_answer: ['B'] } });
    const [last = ''] = path.split('/').slice(-1);
    if (path.endsWith('/answers/')) {
      this.posted.push(String(body['question_id']));
      // The answer comes back with what was sent, but its state is 'right' whatever the student
      // chose.
      return { data: { id: '1', attributes: { ...body, state: 'right' } } };
    }
    // The request itself is already noted, so the count grows with each one and ids differ: the
    // third request gives "903".
    if (path.endsWith('/session')) return { data: { id: String(900 + this.asked.length) } };
    if (path.endsWith('/sessions')) return [];
    if (path.endsWith('/series')) return { data: series };
    // An id other than "12" or "9" finds nothing, and `data` is undefined.
    if (path.includes('/series/')) return { data: series.find(({ id }) => id === last) };
    if (path.endsWith('/questions')) return { data: ['a', 'b', 'c'].map(question) };
    if (path.includes('/questions/')) return { data: question(last) };
    if (path.endsWith('/error_session')) {
      return { data: { id: '800', attributes: { type: 'Zaz::ErrorSession', serie_id: '9' } } };
    }
    // Whatever has no document of its own, such as the themes, gets an empty list.
    return { data: [] };
  }
}

/** The engine over a fake school, for a student "7" or the guest. */
export function theoryTestBed({ phone = false, guest = false } = {}) {
  const school = new FakeSchool();
  const toasts: string[] = [];
  const steps = new Subject<{ init: number; stepDone: boolean }>();
  const student = new Student(
    guest ? { remoteId: GUEST_ID, status: 'guest' } : { remoteId: '7', status: 'registered' },
  );
  const students = {
    student,
    remoteId: student.remoteId,
    // Remembers who is here at the call; the function it returns turns false once a test sets
    // another `remoteId`.
    presence: () => {
      const { remoteId } = students;
      return () => remoteId === students.remoteId;
    },
    fillAccount: async (profile: object) => (students.student = student.with(profile)),
    change: async (fields: object) => (students.student = students.student.with(fields)),
  };
  // The names must stand in the same order as the methods.
  const [get, post, put, remove] = ['GET', 'POST', 'PUT', 'DELETE'].map(school.ask);
  const silent = {
    send: () => undefined,
    sendToSentry: () => undefined,
    addError: () => undefined,
  };
  // The subject keeps nothing for later: a service hears the step if it was injected, and had
  // subscribed, before. Work that the step sets off may still be running when this resolves.
  const init2 = async () => steps.next({ init: 2, stepDone: false });
  TestBed.configureTestingModule({
    providers: [
      { provide: KeyValueStore, useClass: MemoryStore },
      {
        provide: Device,
        // Chosen for each test bed. Without `phone` the network also counts as present when the
        // school is offline, and requests simply fail.
        useFactory: () => (phone ? new SimulatedDevice('android') : new BrowserDevice()),
      },
      { provide: HttpService, useValue: { get, post, put, delete: remove } },
      { provide: NetworkService, useValue: { isOffline: () => phone && !school.online } },
      { provide: AppInitService, useValue: { onStepChange: () => steps, init2 } },
      { provide: CurrentStudent, useValue: students },
      { provide: StudentStore, useValue: students },
      { provide: AuthService, useValue: { fetchProfile: () => get!('students/7') } },
      { provide: Router, useValue: { url: '/series' } },
      { provide: Notices, useValue: { toast: ({ text }: { text: string }) => toasts.push(text) } },
      ...[StatsService, SentryService, UserErrorHandlerService].map((provide) => ({
        provide,
        useValue: silent,
      })),
    ],
  });
  return { school, students, toasts, init2 };
}
