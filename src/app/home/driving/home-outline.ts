import { computed, inject, Service } from '@angular/core';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { perStudent } from '../../core/student/per-student';
import { ExamProgress } from '../../exams/offered/exam-progress';
import { PapersWanted } from '../../exams/offered/papers-wanted';
import { ReserverLeconService } from '../../driving/booking/offered/reserver-lecon-service';
import { TrainingProgressionService } from '../../driving/lessons/offered/training-progression-service';

interface Outline {
  /** Driven so far; null when they did not come. */
  hours: number | null;
  favorites: number;
}

/**
 * What the top of the driving home is made of, and asks the server for. The device keeps what it
 * was last time: its room is then held until it comes, and the cards below don't move.
 */
@Service()
export class HomeOutline {
  readonly #current = inject(CurrentStudent);
  readonly #storage = inject(StorageService);
  readonly #booking = inject(ReserverLeconService);
  readonly #papers = inject(PapersWanted);
  readonly #exam = inject(ExamProgress);
  readonly #progression = inject(TrainingProgressionService);
  readonly #kept = perStudent<Partial<Outline>>({});
  readonly #came = perStudent<Partial<Outline>>({});
  readonly #isRecalled = perStudent(false);

  /** What the device keeps for this student was read: a later visit does not wait for it. */
  readonly isRecalled = this.#isRecalled.asReadonly();
  /** Undefined while the first ones are on their way. */
  readonly hours = computed(() => {
    const { hours } = this.#came();
    return hours === undefined ? (this.#kept().hours ?? undefined) : hours;
  });
  readonly awaitedFavorites = computed(() =>
    this.#came().favorites === undefined ? (this.#kept().favorites ?? 0) : 0,
  );
  /** The NEPH card or the banner about credits may come, and no room is held for them. */
  readonly isOpen = computed(() => this.#papers.isOpen() || this.#exam.isBannerOpen());

  async recall(): Promise<void> {
    const isHere = this.#current.presence();
    const [kept] = await Promise.all([
      this.#storage.get<Partial<Outline>>(this.#key),
      this.#papers.recall(),
      this.#exam.recall(),
    ]);
    if (!isHere()) return;
    if (kept) this.#kept.set(kept);
    this.#isRecalled.set(true);
  }

  /** Each part shows as it comes. */
  async refresh(): Promise<void> {
    const isHere = this.#current.presence();
    const keep = this.#came.keeper();
    const note = (part: Partial<Outline>) => keep((came) => ({ ...came, ...part }));
    await Promise.all([
      this.#booking
        .refreshFavoriteTeachers()
        .then(() => note({ favorites: this.#booking.favoriteTeachers.length })),
      this.#papers.load(),
      this.#progression.fetchTrainingProgression().then((answer) => {
        note({ hours: answer.ok ? (answer.value?.totalHoursDone ?? 0) : (this.hours() ?? null) });
      }),
    ]);
    if (isHere()) await this.#storage.set(this.#key, this.#came());
  }

  get #key(): string {
    return `${this.#current.remoteId}-drivingHome`;
  }
}
