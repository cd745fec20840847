import { computed, Directive, inject, signal } from '@angular/core';
import type { ServiceError } from '../../core/errors/service-error';
import { NetworkService } from '../../core/network/network-service';
import { StudentService } from '../../core/student/student-service';
import { BasePage } from '../../shell/page/base-page';

/** The session's end and maintenance have notices of their own. */
const TOLD = [401, 503];

/** A page of the signed-in student; whoever is not signed in, or no longer, goes to the login page. */
@Directive()
export abstract class SignedInPage extends BasePage {
  protected readonly studentService = inject(StudentService);
  protected readonly network = inject(NetworkService);
  /** Start-up asks the server by itself while it runs. */
  #asked = !this.appInitService.done;

  protected readonly student = computed(() => {
    const { student } = this.studentService;
    return student?.isGuest() ? null : student;
  });
  /** What the server turned down, until the student has read why. */
  protected readonly refusal = signal<ServiceError | null>(null);
  /** The student leaves the account on this very page, which then says so. */
  protected isFarewell = false;

  protected async load(): Promise<void> {
    const asked = this.#asked;
    this.#asked = true;
    const signedIn = asked
      ? this.studentService.isSignedInSoft()
      : this.studentService.isSignedInHard();
    if (await this.whileHere(signedIn)) return this.arrive();
    if (!this.isFarewell) await this.openLink('login', { forceRoot: true });
  }

  /** What else the page fetches for the student. */
  protected arrive(): Promise<void> | void {}

  protected refuse(error: ServiceError): void {
    if (!TOLD.includes(error.status ?? 0)) this.refusal.set(error);
  }

  /** Without network nothing can change, which the student hears. */
  protected isOffline(): boolean {
    const isOffline = this.network.isOffline();
    if (isOffline) this.launchToaster(this.network.offToastConf);
    return isOffline;
  }
}
