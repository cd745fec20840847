export interface CrashUser {
  id: string;
  [property: string]: unknown;
}

export interface CrashTarget {
  /** Address of the project that the reports go to. */
  address: string;
  environment: string;
  version: string;
  /** Takes out what must not leave the device, before a report does. */
  clean: (text: string) => string;
}

/** Takes errors to those who mend them. Without an address it is silent and loads nothing. */
export abstract class CrashReports {
  abstract start(target: CrashTarget): void;
  abstract capture(error: unknown, user: CrashUser): void;
}

/** Its code comes with the first error. */
export class LaterCrashReports extends CrashReports {
  #target: CrashTarget | null = null;

  start(target: CrashTarget): void {
    this.#target = target.address ? target : null;
  }

  capture(error: unknown, user: CrashUser): void {
    const target = this.#target;
    if (!target) return;
    import('./crash-client')
      .then(({ sendCrash }) => sendCrash(target, error, user))
      // A report that fails must not become the next error.
      .catch((failed: unknown) => console.warn('The error was not reported', failed));
  }
}
