/*
 * Runs the satisfaction survey for signed-in students and marks the page for those who may call.
 * Each loaded page fetches the account, runs the survey if it is due, and sets off a delayed
 * check. That check repeats itself while the student is kept busy, and all such chains share one
 * stop flag and one counter. `#isDue` guards both ways to `#run`.
 */
import { inject, Service } from '@angular/core';
import { ConfigService } from '../../core/config/config-service';
import { ConfigUserService } from '../../core/config/config-user-service';
import { FeatureFlagsService } from '../../core/outlets/feature-flags-service';
import { GUEST_ID } from '../../core/student/student';
import { CurrentStudent } from '../../core/student/current-student';
import { UserProperties } from '../../core/student/user-properties';
import { Device } from '../../platform/device/device';
import { SURVEY } from '../../platform/survey/survey';
import { NavigationService } from '../navigation/navigation-service';
import { SiteOpener } from '../navigation/site-opener';
import { maySayMore, mayCall, surveySettings } from './survey-rules';

/**
 * In milliseconds, both before the first check and between two attempts.
 */
const PAUSE = 3000;
const ROUTES = ['accueil', 'dashboard', 'code', 'conduite', 'profil'];

/** Asks students how satisfied they are, and finds out who may call us. */
@Service()
export class SatisfactionSurvey {
  readonly #student = inject(CurrentStudent);
  readonly #properties = inject(UserProperties);
  readonly #config = inject(ConfigService);
  readonly #userConfig = inject(ConfigUserService);
  readonly #flags = inject(FeatureFlagsService);
  readonly #navigation = inject(NavigationService);
  readonly #sites = inject(SiteOpener);
  readonly #device = inject(Device);
  readonly #survey = inject(SURVEY);

  stopWootricLoop = false;
  cptLoopWootric = 0;
  readonly maxLoopWootric = 100;

  /**
   * `Background` calls this for each page that has loaded, so several chains of checks can be
   * waiting at once.
   */
  async onPageLoaded(): Promise<void> {
    const account = await this.#properties.fetchUserProperties();
    if (account) {
      // Styles show the way to the call centre under this class.
      document.querySelector('ion-app')?.classList.toggle('call-center', mayCall(account));
      if (this.#isDue(account)) this.#run(account);
    }
    setTimeout(() => void this.checkIfWootricCanBeShown(), PAUSE);
  }

  /** Waits while the student is busy with questions of ours, up to a hundred times a run. */
  async checkIfWootricCanBeShown(): Promise<void> {
    // Ends chains whose timer was still running when another one raised the flag.
    if (this.stopWootricLoop) return;
    const { student } = this.#student;
    const [user, app] = await Promise.all([
      this.#userConfig.getUserConfig(student),
      this.#config.getAppConfig(),
    ]);
    const guest = student?.remoteId === GUEST_ID;
    if (!student?.remoteId || guest || app.iOSATTSliderShown || user?.showPostRegistration) {
      // A guest, or a survey already made, stops the waiting at once and leaves the counter alone.
      // Otherwise each attempt counts: the hundredth raises it to 100 and stops, which for a
      // single chain is about five minutes at 3 seconds each.
      this.stopWootricLoop =
        guest || app.hasMadeWootric || ++this.cptLoopWootric >= this.maxLoopWootric;
      if (!this.stopWootricLoop) setTimeout(() => void this.checkIfWootricCanBeShown(), PAUSE);
      return;
    }
    const account = await this.#properties.fetchUserProperties();
    // No new timer and no flag: the next loaded page begins another check.
    if (!account || !this.#isDue(account)) return;
    // Raised before the write is awaited, so that a check starting meanwhile ends at its first
    // line.
    this.stopWootricLoop = true;
    await this.#config.update({ hasMadeWootric: true });
    this.#run(account);
  }

  #isDue(account: Record<string, unknown>): boolean {
    // Nothing is asked while a site is showing over the application.
    if (this.#sites.isShowing) return false;
    const { route } = this.#navigation;
    // The route must equal an entry exactly: `code` passes, a page below it does not.
    return Boolean(this.#flags.flags['wootric']) && ROUTES.includes(route) && maySayMore(account);
  }

  #run(account: Record<string, unknown>): void {
    // Read again here, since the student may have changed while the account was fetched; without
    // an id nothing runs.
    const remoteId = this.#student.student?.remoteId;
    if (remoteId) this.#survey.run(surveySettings(remoteId, account, this.#device.kind));
  }
}
