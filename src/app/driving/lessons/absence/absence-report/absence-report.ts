/*
 * Leads a student through reporting an instructor who didn't come. `step` holds the window that is
 * open, or null for none: `open` starts at 'find', and a successful `submit` leads to 'thanks'.
 * The files live in one signal, shared by the form, the check that they are ready and the request.
 * Closing a window doesn't stop a request under way, so `submit` looks at the state again once its
 * answer is there.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { disabled, form, FormField, requiredError, validate } from '@angular/forms/signals';
import type { ServiceError } from '../../../../core/errors/service-error';
import { mayHaveArrived } from '../../../../core/http/settle';
import { StatsService } from '../../../../core/outlets/stats-service';
import { Notices } from '../../../../core/ports/notices';
import { CurrentStudent } from '../../../../core/student/current-student';
import { isRecord } from '../../../../core/util/json';
import { NavigationService } from '../../../../shell/navigation/navigation-service';
import { offlineGuard } from '../../../../shell/page/offline-guard';
import { NoticeDialog, QrnIcon } from '../../../../ui';
import { ActButton } from '../../../../ui/act-button/act-button';
import { type ChosenFile, filesReady } from '../../../../ui/file-field/chosen-file';
import { FileField } from '../../../../ui/file-field/file-field';
import { LessonDialog } from '../../lesson-dialog';
import { LessonActions } from '../../offered/lesson-actions';
import type { LessonView } from '../../offered/lesson-view';
import { FindTeacher } from '../find-teacher/find-teacher';

/**
 * Picks the words for a failed report. For a 406 or 422 the server's own reason is shown, put
 * through JSON as it needn't be a string. Where the request may have arrived, the student is asked
 * to confirm again rather than told that it failed.
 */
function whyNotReported(error: ServiceError): string {
  const { status, body } = error;
  const told = isRecord(body) && body['error'];
  if (told && (status === 406 || status === 422)) return JSON.stringify(told);
  if (mayHaveArrived(error))
    return 'Nous ne savons pas encore si ton signalement est enregistré. Confirme à nouveau\u00a0: il ne comptera qu’une fois.';
  return 'Une erreur est survenue, réessaie plus tard';
}

/** The three windows about an instructor who didn't come: look for them, send proofs, be thanked. */
@Component({
  selector: 'absence-report',
  imports: [ActButton, FileField, FindTeacher, FormField, LessonDialog, NoticeDialog, QrnIcon],
  templateUrl: './absence-report.html',
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class AbsenceReport {
  readonly view = input.required<LessonView>();

  readonly #actions = inject(LessonActions);
  readonly #current = inject(CurrentStudent);
  readonly #navigation = inject(NavigationService);
  readonly #notices = inject(Notices);
  readonly #stats = inject(StatsService);
  readonly #isOffline = offlineGuard();
  /**
   * The form writes into this signal, so `ready` and `submit` see the same files as the field.
   */
  readonly #files = signal<ChosenFile[]>([]);

  protected readonly step = signal<'find' | 'report' | 'thanks' | null>(null);
  protected readonly sending = signal(false);
  protected readonly proofs = form(this.#files, (path) => {
    // At least one proof is required.
    validate(path, ({ value }) => (value().length ? null : requiredError()));
    // The files can't change while they are being sent.
    disabled(path, () => this.sending());
  });
  protected readonly ready = computed(() => filesReady(this.#files()));
  protected readonly isOnline = () => !this.#isOffline();

  /**
   * The statistics tell the two ways in apart; both open the same first window.
   */
  open(): void {
    const late = this.view().teacherNotFoundType === 'late';
    this.tell(late ? 'teacher_not_found_button' : 'missing_teacher_button');
    this.step.set('find');
  }

  protected tell(teacher_not_found_id: string): void {
    this.#stats.send({ name: 'lessons:teacher_not_found', payload: { teacher_not_found_id } });
  }

  /** Proofs that are on their way stay, in case they don't arrive. */
  protected closeReport(): void {
    this.step.set(null);
    // During a request the files are left alone: `submit` clears them on success, and after a
    // failure they are there for another try.
    if (!this.sending()) this.proofs().reset([]);
  }

  protected async submit(): Promise<void> {
    // Asked here as well as in the window, since being offline or a request under way must stop
    // the report however it was called.
    if (this.sending() || !this.ready() || this.#isOffline()) return;
    // Taken before the wait, to tell afterwards whether the answer still concerns the student on
    // this page.
    const isHere = this.#current.presence();
    const assets = this.#files().map(({ data }) => data);
    this.sending.set(true);
    const outcome = await this.#actions.reportTeacherNotFound(assets, this.view().id);
    // Comes before the check below, so that the form is unlocked in either case.
    this.sending.set(false);
    if (!isHere()) return;
    if (!outcome.ok) {
      // An outcome that isn't known is told in a neutral tone, not as a failure.
      const kind = mayHaveArrived(outcome.error) ? 'told' : 'failed';
      this.#actions.tell({ text: whyNotReported(outcome.error), kind, duration: 5000 });
      return;
    }
    this.tell('missing_teacher_report_validated');
    this.#notices.toast({ text: 'L’absence de ton enseignant a été signalée', kind: 'told' });
    this.proofs().reset([]);
    // A window closed in the meantime stays closed: null remains null, and any other step becomes
    // 'thanks'.
    this.step.update((step) => step && 'thanks');
  }

  protected showLessons(): void {
    void this.#navigation.goOn('lecons');
  }
}
