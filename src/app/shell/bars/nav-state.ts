import { computed, inject, Service, signal } from '@angular/core';
import { Router } from '@angular/router';
import { first } from 'rxjs';
import { AppInitService } from '../../core/start-up/app-init-service';
import { PurchasesState } from '../../core/student/purchases-state';
import { CurrentStudent } from '../../core/student/current-student';
import { linkAddress, namedLink } from '../navigation/link-address';
import { NavigationService } from '../navigation/navigation-service';
import { audienceOf, tabItems } from './nav-items';

/** How long the bars wait for purchases that don't come. */
const PATIENCE = 5000;
/** By then the first page has what it needs. */
const FIRST_PAGE = 5000;

/** What both bars of a page follow: the student, and what the student owns. */
@Service()
export class NavState {
  readonly #student = inject(CurrentStudent);
  readonly #purchases = inject(PurchasesState);
  readonly #navigation = inject(NavigationService);
  readonly #router = inject(Router);
  readonly #started = signal(false);
  readonly #waitedEnough = signal(false);

  /** Null until start-up has come to its third step, and while it depends on missing purchases. */
  readonly audience = computed(() =>
    this.#started()
      ? audienceOf(
          this.#student.lifeCycle,
          this.#purchases.summary(),
          this.#purchases.loadEnded() || this.#waitedEnough(),
        )
      : null,
  );

  constructor() {
    inject(AppInitService)
      .onStepChange()
      .pipe(first(({ init, stepDone }) => init >= 3 && stepDone))
      .subscribe(() => {
        this.#started.set(true);
        setTimeout(() => this.#waitedEnough.set(true), PATIENCE);
        setTimeout(() => void this.#fetchPages().catch(() => undefined), FIRST_PAGE);
      });
  }

  /** The pages of the tabs come one by one while the first is read: a tap then shows them at once. */
  async #fetchPages(): Promise<void> {
    const { connection } = navigator as { connection?: { saveData?: boolean } };
    if (connection?.saveData) return;
    for (const { link } of tabItems[this.audience() ?? 'guest']) {
      await this.#router.config.find(({ path }) => path === link)?.loadComponent?.();
    }
  }

  /** The logo leads an owner home, others to the public site. */
  get home(): string {
    const owned = this.#purchases.summary();
    return owned.isPackPermis() || owned.hasHours() ? 'dashboard' : 'home';
  }

  /** Where the link leads if the browser opens it, in another tab for instance. */
  address(link: string): string {
    const named = namedLink(link);
    return named ? linkAddress(named) : `/${link}`;
  }

  /** For a link of a bar: another tab or window is the browser's. */
  follow(event: MouseEvent, link: string): void {
    if (event.ctrlKey || event.metaKey || event.shiftKey) return;
    event.preventDefault();
    void this.#navigation.open(link, { forceRoot: true });
  }
}
