import { Component, computed, ElementRef, inject, linkedSignal, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { TraceMethods } from '../../../../core/debug/trace-methods';
import type { ServiceError } from '../../../../core/errors/service-error';
import { mayHaveArrived } from '../../../../core/http/settle';
import { isRecord } from '../../../../core/util/json';
import { awaitsCredit } from '../../offered/driving-exam';
import { PageFrame } from '../../../../shell/page/page-frame/page-frame';
import { BackPressed, NoticeDialog, QrnIcon, QrnPicture } from '../../../../ui';
import { BlocErrorComponent } from '../../../../ui/error/bloc-error-component';
import { QrnCheckbox } from '../../../../ui/checkbox/qrn-checkbox';
import { LessonsPage } from '../../lessons-page';
import { creditsOf } from '../../offered/driving-lesson';
import type { LessonView } from '../../offered/lesson-view';
import { StaleLessons } from '../../stale-lessons';
import { type Answer, AnswerDialog } from '../answer-dialog';
import { LessonCard } from '../lesson-card/lesson-card';
import { BY_PAGE, type Filters, FIRST_FILTERS, isTaken, lessonLists } from '../list-rules';
import { ListedExams } from '../listed-exams';
import { PageNumbers } from '../page-numbers';

const BOXES: { name: keyof Filters; label: string }[] = [
  { name: 'waiting', label: 'Examens en attente de validation moniteur' },
  { name: 'confirmed', label: 'Confirmées' },
  { name: 'past', label: 'Passées' },
  { name: 'canceled', label: 'Annulées' },
];

const NOT_KNOWN =
  'Nous ne savons pas encore si ta réponse est enregistrée. Regarde cette liste dans une minute.';

/** The server percent-encodes why a proposal can't be accepted. */
function whyNotAccepted({ body }: ServiceError): string {
  const text = isRecord(body) ? [body['errors']].flat()[0] : null;
  if (!text || typeof text !== 'string') return 'Une erreur est survenue, réessaie plus tard';
  try {
    return decodeURI(text);
  } catch {
    return text;
  }
}

/** The proposals that wait for an answer, and the student's lessons under four filters. */
@TraceMethods('LeconsPage')
@Component({
  selector: 'lecons-page',
  imports: [
    AnswerDialog,
    BackPressed,
    BlocErrorComponent,
    LessonCard,
    NoticeDialog,
    PageFrame,
    PageNumbers,
    QrnCheckbox,
    QrnIcon,
    QrnPicture,
    StaleLessons,
  ],
  templateUrl: './lecons-page.html',
  styleUrls: ['../../lessons-page.css', './lecons-page.css'],
})
export class LeconsPage extends LessonsPage {
  readonly #page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly exams = new ListedExams();
  protected readonly boxes = BOXES;
  protected readonly filters = signal(FIRST_FILTERS);

  readonly #taken = computed(() => this.views().filter((view) => isTaken(view, this.filters())));
  readonly #examIds = computed(() => this.#taken().flatMap(({ examId }) => examId ?? []), {
    equal: (a, b) => a.join() === b.join(),
  });
  protected readonly lists = computed(() =>
    lessonLists(this.#taken(), (id) => awaitsCredit(this.exams.of(id))),
  );
  protected readonly fetchDrivingExamFailed = computed(() =>
    this.#examIds().some((id) => this.exams.hasFailed(id)),
  );
  protected readonly filteredNbHours = computed(() => creditsOf(this.lists().filteredLessons));

  readonly #wantedPage = linkedSignal({ source: this.filters, computation: () => 1 });
  protected readonly nbPages = computed(() =>
    Math.ceil(this.lists().filteredLessons.length / BY_PAGE),
  );
  protected readonly currentPage = computed(() => Math.min(this.#wantedPage(), this.nbPages()));
  protected readonly shown = computed(() => {
    const end = this.currentPage() * BY_PAGE;
    return this.lists().filteredLessons.slice(end - BY_PAGE, end);
  });

  /** The proposal stays in its window, also when it leaves the list meanwhile. */
  protected readonly asked = signal<{ view: LessonView; answer: Answer } | null>(null);
  protected readonly cancelled = signal<LessonView | null>(null);

  constructor() {
    super();
    this.follow(toObservable(this.#examIds).subscribe(() => this.#askExams()));
  }

  protected isConfirming(): boolean {
    return this.asked() !== null;
  }
  protected hasContent(): boolean {
    return this.record.list().length > 0;
  }
  protected enter(): void {
    this.#askExams();
  }

  protected setCheckbox(name: keyof Filters): void {
    this.filters.update((filters) => ({ ...filters, [name]: !filters[name] }));
    this.#askExams();
  }

  protected setPage(page: number): void {
    this.#wantedPage.set(page);
    this.#page.scrollTop = 0;
    this.#page.focus({ preventScroll: true });
  }

  protected showDetailsLesson(view: LessonView): void {
    if (view.state.filter === 'canceled') this.cancelled.set(view);
    else void this.openLink(`lecons/${view.id}`);
  }

  protected async sendAnswer({ lesson }: LessonView, answer: Answer): Promise<void> {
    if (this.sending() || this.isOffline()) return;
    const asked = this.asked();
    const accepts = answer === 'accept';
    const { ok } = await this.whileHere(
      this.send(
        () =>
          accepts ? this.actions.postAcceptLesson(lesson) : this.actions.postDeclineLesson(lesson),
        (outcome) => {
          if (outcome.ok)
            return {
              text: `Ta leçon a bien été ${accepts ? 'acceptée' : 'refusée'} !`,
              kind: 'done',
            };
          if (mayHaveArrived(outcome.error))
            return { text: NOT_KNOWN, kind: 'told', duration: 8000 };
          return accepts
            ? { text: whyNotAccepted(outcome.error), kind: 'failed', duration: 50_000 }
            : { text: 'Erreur : Le refus de cette leçon a échoué !', kind: 'failed' };
        },
      ),
    );
    // Who has closed the window is doing something else by now.
    if (this.asked() !== asked) return;
    this.asked.set(null);
    if (ok && accepts) await this.openLink(`lecons/${lesson.id}`);
  }

  #askExams(): void {
    for (const id of this.#examIds()) void this.exams.ask(id);
  }
}
