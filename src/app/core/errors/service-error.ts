/** E101 data missing, E201 error caught, E202 a check failed, E203 a script in the in-app browser failed, E301 request failed. */
export type ErrorCode = 'E101' | 'E201' | 'E202' | 'E203' | 'E301';

export class ServiceError {
  constructor(
    readonly errorCode: ErrorCode,
    /** The operation, the service and what failed, in words for developers. */
    readonly errorMessage: string,
    readonly errorOriginal?: unknown,
    /** Of the answer: 0 when there was none. Not set where nothing was asked. */
    readonly status?: number,
    /** What the server said, parsed where it was JSON. */
    readonly body?: unknown,
    /** The device has no network. */
    readonly offline = false,
  ) {}

  /** There was no line to the servers, or they were silent: nobody knows what they would have said. */
  get isUnanswered(): boolean {
    return this.offline || this.status === 0;
  }

  /** For what is not even asked. */
  static offline(name: string): ServiceError {
    return new ServiceError(
      'E301',
      `${name} failed: offline`,
      undefined,
      undefined,
      undefined,
      true,
    );
  }
}

/** As for an expired session, nobody is told: the page starts anew, or shows the next student. */
export const STUDENT_LEFT = new ServiceError('E301', 'The student has left', undefined, 401);
