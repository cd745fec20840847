export interface CrashUser {
  id: string;
  [property: string]: unknown;
}

/** Takes errors to those who mend them. Silent without an address. */
export abstract class CrashReports {
  abstract start(address: string, environment: string): void;
  abstract capture(error: unknown, user: CrashUser): void;
}
