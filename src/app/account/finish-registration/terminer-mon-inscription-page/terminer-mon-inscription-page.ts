/*
 * Decides whether the visitor sees the questionnaire, and embeds it when the answers are still
 * wanted. The state signal carries the flow: load moves it from waiting to guest, answered or
 * form, and a submission moves it on to submitting. The embedded form is created after the render
 * that follows the change to form, and removed with the page. After a submission the session is
 * refreshed before the page 'code' opens.
 */
import {
  afterNextRender,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { environment } from '../../../../environments/environment';
import { registrationForm } from '../../../../environments/films-and-forms';
import { StorageService } from '../../../core/store/storage-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { SessionService } from '../../../core/student/session-service';
import { ONLINE_FORM } from '../../../platform/online-form/online-form';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnPicture } from '../../../ui';

/** The questions about a new student's plans, which a form of another service asks. */
@Component({
  selector: 'terminer-mon-inscription-page',
  imports: [PageFrame, QrnPicture],
  templateUrl: './terminer-mon-inscription-page.html',
  styleUrl: './terminer-mon-inscription-page.css',
})
export class TerminerMonInscriptionPage extends BasePage {
  readonly #student = inject(CurrentStudent);
  readonly #session = inject(SessionService);
  readonly #storage = inject(StorageService);
  readonly #onlineForm = inject(ONLINE_FORM);
  readonly #leaving = inject(DestroyRef);
  readonly #injector = inject(Injector);
  /**
   * Null until #show has run. The destroy callback looks it up only when the page ends, so a form
   * created long after the constructor is removed too.
   */
  #removeForm: (() => void) | null = null;

  protected readonly privacy = `${environment.cmsBase}/politique-confidentialite`;
  protected readonly back = this.navigationService.checkUserNavigation()?.url ?? 'code';
  protected readonly state = signal<'waiting' | 'guest' | 'form' | 'submitting' | 'answered'>(
    'waiting',
  );
  /**
   * Reading a required query before its element is rendered throws, so only #show reads it.
   */
  protected readonly card = viewChild.required<ElementRef<HTMLElement>>('card');

  constructor() {
    super();
    this.#leaving.onDestroy(() => this.#removeForm?.());
  }

  /** A guest may have become a student since; a form that is being filled in stays. */
  protected load(): void {
    const { student } = this.#student;
    // Without a student the state stays as it is, and a later load can still decide.
    if (['form', 'submitting'].includes(this.state()) || !student) return;
    // Both initialWish and initialStatus are needed to count as answered: a student with only one
    // of them gets the form.
    if (student.isGuest()) this.state.set('guest');
    else if (student.initialWish && student.initialStatus) this.state.set('answered');
    else {
      // The state is set first, so that the next render can draw the card that #show needs. The
      // injector is passed because load may run outside an injection context.
      this.state.set('form');
      afterNextRender(() => this.#show(student.remoteId), { injector: this.#injector });
    }
  }

  protected async signIn(): Promise<void> {
    // Awaited, so the way back is stored before the login page opens.
    await this.#storage.set('redirectAfterLogIn', this.navigationService.route);
    await this.openLink('login');
  }

  #show(uid: string): void {
    this.#removeForm = this.#onlineForm.create({
      address: registrationForm,
      title: 'Questionnaire d’inscription',
      container: this.card().nativeElement,
      width: '100%',
      height: '100%',
      hidden: { uid },
      onSubmit: () => void this.#submitted(),
    });
  }

  /** The answers change what the account's pages show. */
  async #submitted(): Promise<void> {
    // A second report from the form would otherwise refresh and navigate twice.
    if (this.state() === 'submitting') return;
    this.state.set('submitting');
    // A failed refresh is swallowed: the answers are already submitted, and the student should not
    // be held here.
    await this.whileHere(this.#session.onInit().catch(() => undefined));
    await this.openLink('code');
  }
}
