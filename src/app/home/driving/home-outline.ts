import { computed, inject, linkedSignal, Service, signal } from '@angular/core';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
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
  readonly #remoteId = computed(() => this.#current.remoteId);
  readonly #kept = this.#perStudent();
  readonly #came = this.#perStudent();
  readonly #recalledFor = signal<string | null>(null);

  /** What the device keeps for this student was read: a later visit does not wait for it. */
  readonly isRecalled = computed(() => this.#recalledFor() === this.#remoteId());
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
    const remoteId = this.#remoteId();
    const [kept] = await Promise.all([
      this.#storage.get(key(remoteId)),
      this.#papers.recall(),
      this.#exam.recall(),
    ]);
    if (remoteId !== this.#remoteId()) return;
    if (kept) this.#kept.set(kept as Partial<Outline>);
    this.#recalledFor.set(remoteId);
  }

  /** Each part shows as it comes. */
  async refresh(): Promise<void> {
    const remoteId = this.#remoteId();
    const isHere = () => remoteId === this.#remoteId();
    const note = (part: Partial<Outline>) =>
      isHere() && this.#came.update((came) => ({ ...came, ...part }));
    await Promise.all([
      this.#booking
        .refreshFavoriteTeachers()
        .then(() => note({ favorites: this.#booking.favoriteTeachers.length })),
      this.#papers.load(),
      this.#progression.fetchTrainingProgression().then((answer) => {
        note({ hours: answer.ok ? (answer.value?.totalHoursDone ?? 0) : (this.hours() ?? null) });
      }),
    ]);
    if (isHere()) await this.#storage.set(key(remoteId), this.#came());
  }

  #perStudent() {
    return linkedSignal({ source: this.#remoteId, computation: (): Partial<Outline> => ({}) });
  }
}

const key = (remoteId: string) => `${remoteId}-drivingHome`;
