export interface CrashUser {
  id: string;
  [property: string]: unknown;
}

export interface CrashTarget {
  /** Address of the project that the reports go to. */
  address: string;
  environment: string;
  version: string;
  /** Takes out what must not leave the device, before a report does. Without it no page is named. */
  clean: ((text: string) => string) | null;
}

/** Takes errors to those who mend them. Without an address it is silent and loads nothing. */
export abstract class CrashReports {
  abstract start(target: CrashTarget): void;
  abstract capture(error: unknown, user: CrashUser): void;
}

interface Reporting {
  sendCrash?: (target: CrashTarget, error: unknown, user: CrashUser) => Promise<void>;
}

/** Its code stands in the page itself: a newer version may have replaced all files of this one. */
export class InPageCrashReports extends CrashReports {
  #target: CrashTarget | null = null;

  start(target: CrashTarget): void {
    this.#target = target.address ? target : null;
  }

  capture(error: unknown, user: CrashUser): void {
    if (!this.#target) return;
    (globalThis as Reporting)
      .sendCrash?.(this.#target, error, user)
      // A report that fails must not become the next error.
      .catch((failed: unknown) => console.warn('The error was not reported', failed));
  }
}
