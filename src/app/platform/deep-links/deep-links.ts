import { Subject, type Observable } from 'rxjs';

/** Links from mails and web pages that the phone hands to the application. */
export abstract class DeepLinks {
  readonly #opened = new Subject<string>();
  /** Whole addresses. */
  readonly opened: Observable<string> = this.#opened.asObservable();

  /** The link that started the application, if one did; later ones arrive on `opened`. */
  abstract start(): Promise<string | null>;

  protected arrived(address: string): void {
    this.#opened.next(address);
  }
}

/** A browser opens its links by itself. */
export class NoDeepLinks extends DeepLinks {
  start(): Promise<null> {
    return Promise.resolve(null);
  }
}
