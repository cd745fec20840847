import { computed, inject, Service, signal } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { StorageService } from '../../core/store/storage-service';
import { CreditStocksService } from '../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../core/student/current-student';
import { Clock } from '../../core/util/clock';
import { DateService } from '../../core/util/date-service';
import { startOf } from '../../driving/lessons/offered/driving-lesson';
import { ExamenCodeService } from '../../exams/offered/examen-code-service';
import { LessonsService } from '../../driving/lessons/offered/lessons-service';
import { ExamenConduiteService } from '../../driving/lessons/offered/examen-conduite-service';
import type { Session } from '../../theory/engine/offered/session';
import {
  drivingCards,
  isPraise,
  milestones,
  theoryCards,
  toCome,
  type BigCardChoice,
  type Draws,
} from './big-card-choice';
import { replacePlaceholdersByContents, type CachedBigCard } from './big-card-text';
import { isDrivingMode } from './small-card-choice';

const SEEKS_TEACHER = /^En recherche d['’]enseignant remplaçant$/;

interface Click {
  card: string;
  clicked: true;
}

/** What is known of one student; what has not come yet is left out. */
interface Held {
  of: string;
  draws?: Draws;
  clicked?: readonly string[];
  /** Null when they did not come. */
  sessions?: readonly Session[] | null;
  examIds?: readonly string[];
  cached?: readonly CachedBigCard[];
}

/** The big cards of the dashboard: at once from what is known of the student, then from the answers. */
@TraceMethods('DashboardBuilder')
@Service()
export class DashboardBuilder {
  readonly #current = inject(CurrentStudent);
  readonly #credits = inject(CreditStocksService);
  readonly #lessons = inject(LessonsService).confirmedLessonsRecord;
  readonly #exams = inject(ExamenConduiteService);
  readonly #tests = inject(ExamenCodeService);
  readonly #storage = inject(StorageService);
  readonly #dates = inject(DateService);
  readonly #clock = inject(Clock);
  readonly #held = signal<Held | null>(null);
  readonly #own = computed(() => {
    const held = this.#held();
    return held?.of === this.#current.remoteId ? held : null;
  });
  readonly #now = computed(() => this.#dates.dateToMoment(this.#clock.now()));

  /** Null while an answer that decides is awaited. */
  readonly cards = computed(() => {
    const { student } = this.#current;
    const fill = (card: BigCardChoice) =>
      replacePlaceholdersByContents(card, student!, this.#dates);
    return (student && this.#choose()?.map(fill)) ?? null;
  });
  /** Those of the last build on this device, for a long wait; none about what is over. */
  readonly cached = computed(() => {
    const isOver = ({ card }: CachedBigCard) =>
      (card.code && this.#tests.hasPassed()) ||
      card.lesson?.some((lesson) => startOf(lesson) < this.#now().getTime());
    return this.#own()?.cached?.filter((one) => !isOver(one)) ?? [];
  });

  /** Reads what the device knows; no server is waited for. */
  async prepare(draws: Draws): Promise<void> {
    const of = this.#current.remoteId;
    const [clicks, cached] = await Promise.all([
      this.#list<Click>(`${of}-cards_clicked`),
      this.#list<CachedBigCard>(`${of}-DashboardCards`),
    ]);
    this.#keep(of, { draws, cached, clicked: clicks.map(({ card }) => card) });
  }

  /** `asked` gives null for sessions that did not come: the student's last ones then count. */
  async buildBigCards(asked: Promise<readonly Session[] | null>): Promise<void> {
    const of = this.#current.remoteId;
    if (isDrivingMode(this.#current.lifeCycle)) {
      void this.#credits.refresh();
      await this.#lessons.reload();
      this.#keep(of, { examIds: await this.#examsToAnnounce() });
    } else {
      const tests = this.#tests.examensRecord.refresh();
      this.keepSessions(of, await asked);
      await tests;
    }
    const cards = of === this.#current.remoteId && this.cards();
    if (cards) await this.#storage.set(`${of}-DashboardCards`, cards);
  }

  /** Null for those that did not come: the last ones then count. */
  keepSessions(of: string, sessions: readonly Session[] | null): void {
    this.#keep(of, { sessions: sessions ?? this.#own()?.sessions ?? null });
  }

  /** A milestone is not offered again from the next visit on. */
  async saveUserClickedOnCard({ cardName }: BigCardChoice): Promise<void> {
    if (!milestones.includes(cardName)) return;
    const key = `${this.#current.remoteId}-cards_clicked`;
    const clicks = await this.#list<Click>(key);
    if (clicks.some(({ card }) => card === cardName)) return;
    await this.#storage.set(key, [...clicks, { card: cardName, clicked: true }]);
  }

  #choose(): BigCardChoice[] | null {
    const { draws, clicked, sessions, examIds } = this.#own() ?? {};
    if (!draws || !clicked) return null;
    const { lifeCycle } = this.#current;
    const occasion = { now: this.#now(), clicked, draws };
    // Cards that know nothing of the student never take the place of the last ones that did.
    const isBetterThanCached = (facts: unknown) => Boolean(facts) || !this.cached().length;
    if (!isDrivingMode(lifeCycle)) {
      if (sessions === undefined || !isBetterThanCached(sessions)) return null;
      const { state, hasPassed } = this.#tests.standing();
      const failedAt = this.#tests.failedAt();
      const cards = theoryCards({ ...occasion, lifeCycle, sessions, hasPassed, failedAt });
      // Only the list tells a failure at the test, and nobody takes it without a NEPH.
      const mayHaveFailed = state === 'coming' && !lifeCycle.isUserNeedEnterNEPH;
      return mayHaveFailed && cards.some(isPraise) ? null : cards;
    }
    const lessons = this.#lessons.known() ? this.#lessons.list() : null;
    if (!isBetterThanCached(lessons) || !(lessons || this.#lessons.loadEnded())) return null;
    const { nextLesson, exams } = toCome(lessons, occasion.now);
    if (!nextLesson && exams.length && !examIds) return null;
    const credits = this.#credits.drivingCredits();
    const isLicensed = lifeCycle.isUserDrivingSuccess;
    return drivingCards({ ...occasion, lessons, credits, examIds: examIds ?? [], isLicensed });
  }

  /** Not one that lacks its instructor, or of which the server says nothing; without a network all. */
  async #examsToAnnounce(): Promise<string[]> {
    const { nextLesson, exams } = toCome(this.#lessons.list(), this.#now());
    // A lesson comes first anyway.
    if (nextLesson) return [];
    const found = exams.map(async (lesson) => {
      const id = String(lesson.driving_exam_id);
      const exam = await this.#exams.fetchDrivingExamenById(id);
      const holds = exam.ok
        ? !SEEKS_TEACHER.test(exam.value?.attributes.status_details?.text ?? '')
        : exam.error.offline;
      return holds ? [id] : [];
    });
    return (await Promise.all(found)).flat();
  }

  async #list<T extends { card: unknown }>(key: string): Promise<T[]> {
    const stored = await this.#storage.get<(T | null)[]>(key);
    return Array.isArray(stored) ? stored.filter((one): one is T => Boolean(one?.card)) : [];
  }

  #keep(of: string, more: Omit<Held, 'of'>): void {
    if (of === this.#current.remoteId) this.#held.set({ ...this.#own(), ...more, of });
  }
}
