import { CrashReports } from './crash-reports';

/** For builds without an address to report to. */
export class SilentCrashReports extends CrashReports {
  start(): void {
    // Nobody listens.
  }
  capture(): void {
    // Nobody listens.
  }
}
