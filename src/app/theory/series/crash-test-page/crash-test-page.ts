/*
 * Shows the student's best crash test and number of runs, and opens the first question of a new
 * one. load() reads both figures, without asking for them when the student is a guest.
 * launchSerie() waits until the app has started, then sends guests to the registration modal, lets
 * a desktop play at once and sets `counting` elsewhere. play() opens the question and clears
 * `counting` in either case.
 */
import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { success } from '../../../core/result';
import { CurrentStudent } from '../../../core/student/current-student';
import { fetchPage } from '../../../shell/navigation/fetch-page';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnPicture, Screen } from '../../../ui';
import { QrnButton } from '../../../ui/button/qrn-button';
import { SuddenDeathRun } from '../../engine/offered/sudden-death-run';
import { LaunchCountdown } from '../launch-countdown/launch-countdown';
import { PLAYER_PAGE } from '../page-ahead';

/**
 * Fills the pattern of PLAYER_PAGE: the type is `crashtest`, and serie, question index and session
 * are all 0.
 */
const FIRST_QUESTION = 'series/crashtest/0/0/0';
/**
 * Has the shape of a tally that was read, so load() handles guests and students alike. Guests see
 * 0, whereas a failed reading leaves null.
 */
const NEVER_PLAYED = success({ max_score: 0, sessions_count: 0 });

/** The rules of sudden death, and the student's best run. */
@Component({
  selector: 'crash-test-page',
  imports: [LaunchCountdown, PageFrame, QrnButton, QrnPicture],
  templateUrl: './crash-test-page.html',
  styleUrl: './crash-test-page.css',
})
export class CrashTestPage extends BasePage {
  readonly #router = inject(Router);
  readonly #students = inject(CurrentStudent);
  readonly #run = inject(SuddenDeathRun);
  readonly #desktop = inject(Screen).desktop;

  protected readonly back = {
    type: 'navigationButton',
    iconName: 'ArrowLeft',
    active: true,
    iconColor: 'white',
    backgroundColor: 'secondary-3',
  } as const;
  protected readonly go = { type: 'primaryButton', label: 'Go !', active: true } as const;

  /** Null while they are not known: a student with a record is not told that they have none. */
  protected readonly crashTestHighScore = signal<number | null>(null);
  protected readonly crashTestCount = signal<number | null>(null);
  protected readonly counting = signal(false);

  protected async load(): Promise<void> {
    fetchPage(this.#router, PLAYER_PAGE);
    const tally = this.#students.isGuest() ? NEVER_PLAYED : await this.whileHere(this.#run.tally());
    this.crashTestHighScore.set(tally.ok ? tally.value.max_score : null);
    this.crashTestCount.set(tally.ok ? tally.value.sessions_count : null);
  }

  protected async launchSerie(): Promise<void> {
    // Until then everybody looks like a guest.
    const steps = this.appInitService.onStepChange();
    // Takes the first step that has `initDone` and then lets go of the stream. If the stream ended
    // without such a step, the promise would reject and nothing would open.
    await this.whileHere(firstValueFrom(steps.pipe(filter(({ initDone }) => initDone))));
    if (this.#students.isGuest()) this.openModalPack('marketingRegister');
    else if (this.#desktop()) void this.play();
    else this.counting.set(true);
  }

  protected async play(): Promise<void> {
    try {
      await this.openLink(FIRST_QUESTION);
    } finally {
      // Runs whether or not the link opened, so the countdown does not stay on the page after a
      // failure.
      this.counting.set(false);
    }
  }
}
