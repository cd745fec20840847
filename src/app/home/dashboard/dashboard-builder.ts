import { computed, inject, Service } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { StorageService } from '../../core/store/storage-service';
import { CreditStocksService } from '../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../core/student/current-student';
import { perStudent } from '../../core/student/per-student';
import { Clock } from '../../core/util/clock';
import { DateService } from '../../core/util/date-service';
import { seeksTeacher } from '../../driving/lessons/offered/driving-exam';
import { startOf } from '../../driving/lessons/offered/driving-lesson';
import { ExamenCodeService } from '../../exams/offered/examen-code-service';
import { LessonsService } from '../../driving/lessons/offered/lessons-service';
import { ExamenConduiteService } from '../../driving/lessons/offered/examen-conduite-service';
import type { Session } from '../../theory/engine/offered/session';
import {
  drawVariants,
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

interface Click {
  card: string;
  clicked: true;
}

/** What has not come yet is left out. */
interface Held {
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
  readonly #held = perStudent<Held>({});
  readonly #now = computed(() => this.#dates.dateToMoment(this.#clock.now()));

  /** Null while an answer that decides is awaited. */
  readonly cards = computed(() => this.#build(this.#held().draws));
  /** Those of the last build on this device, for a long wait; none about what is over. */
  readonly cached = computed(() => {
    const isOver = ({ card }: CachedBigCard) =>
      (card.code && this.#tests.hasPassed()) ||
      card.lesson?.some((lesson) => startOf(lesson) < this.#now().getTime());
    return this.#held().cached?.filter((one) => !isOver(one)) ?? [];
  });

  /** Reads what the device knows; no server is waited for. */
  async prepare(draws: Draws): Promise<void> {
    const { remoteId } = this.#current;
    const keep = this.#held.keeper();
    const [clicks, cached] = await Promise.all([
      this.#list<Click>(`${remoteId}-cards_clicked`),
      this.#list<CachedBigCard>(`${remoteId}-DashboardCards`),
    ]);
    const clicked = clicks.map(({ card }) => card);
    keep((held) => ({ ...held, draws, cached, clicked }));
  }

  redraw(draws: Draws): void {
    this.#held.update((held) => ({ ...held, draws }));
  }

  async buildBigCards(asked: Promise<readonly Session[] | null>): Promise<void> {
    const isHere = this.#current.presence();
    const keep = this.#held.keeper();
    if (isDrivingMode(this.#current.lifeCycle)) {
      void this.#credits.refresh();
      await this.#lessons.reload();
      const examIds = await this.#examsToAnnounce();
      keep((held) => ({ ...held, examIds }));
    } else {
      const tests = this.#tests.examensRecord.refresh();
      await this.keepSessions(asked);
      await tests;
    }
    // A slow next visit begins with them, and keeps what chance picks here.
    const cards = isHere() && this.#build(drawVariants());
    if (cards) await this.#storage.set(`${this.#current.remoteId}-DashboardCards`, cards);
  }

  /** `asked` gives null for those that did not come: the student's last ones then count. */
  async keepSessions(asked: Promise<readonly Session[] | null>): Promise<void> {
    const keep = this.#held.keeper();
    const sessions = await asked;
    keep((held) => ({ ...held, sessions: sessions ?? held.sessions ?? null }));
  }

  /** A milestone is not offered again from the next visit on. */
  async saveUserClickedOnCard({ cardName }: BigCardChoice): Promise<void> {
    if (!milestones.includes(cardName)) return;
    const key = `${this.#current.remoteId}-cards_clicked`;
    const clicks = await this.#list<Click>(key);
    if (clicks.some(({ card }) => card === cardName)) return;
    await this.#storage.set(key, [...clicks, { card: cardName, clicked: true }]);
  }

  #build(draws?: Draws): CachedBigCard[] | null {
    const { student } = this.#current;
    const fill = (card: BigCardChoice) =>
      replacePlaceholdersByContents(card, student!, this.#dates);
    return (student && this.#choose(draws)?.map(fill)) ?? null;
  }

  #choose(draws?: Draws): BigCardChoice[] | null {
    const { clicked, sessions, examIds } = this.#held();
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
      const holds = exam.ok ? !seeksTeacher(exam.value) : exam.error.offline;
      return holds ? [id] : [];
    });
    return (await Promise.all(found)).flat();
  }

  async #list<T extends { card: unknown }>(key: string): Promise<T[]> {
    const stored = await this.#storage.get<(T | null)[]>(key);
    return Array.isArray(stored) ? stored.filter((one): one is T => Boolean(one?.card)) : [];
  }
}
