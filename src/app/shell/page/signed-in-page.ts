import { computed, Directive, inject } from '@angular/core';
import { StudentService } from '../../core/student/student-service';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import { BasePage, type Loaded } from './base-page';

/** A page of the signed-in student; whoever is not signed in, or no longer, goes to the login page. */
@Directive()
export abstract class SignedInPage extends BasePage {
  protected readonly studentService = inject(StudentService);
  protected readonly current = inject(CurrentStudent);
  readonly #session = inject(SessionService);
  /** Start-up asks the server by itself while it runs. */
  #asked = !this.appInitService.done;

  protected readonly student = computed(() => {
    const { student } = this.current;
    return student?.isGuest() ? null : student;
  });
  /** The student leaves the account on this very page, which then says so. */
  protected isFarewell = false;

  protected async load(): Promise<Loaded> {
    const asked = this.#asked;
    this.#asked = true;
    const signedIn = asked ? this.#session.isSignedInSoft() : this.#session.isSignedInHard();
    if (await this.whileHere(signedIn)) return this.arrive();
    if (!this.isFarewell) await this.openLink('login', { replace: true });
  }

  /** Takes the place of `load()`: what the page fetches for the student. */
  protected arrive(): Promise<Loaded> | Loaded {}
}
