import { fromEvent, map, NEVER, type Observable } from 'rxjs';

/** What the phone has around the application. */
export abstract class PhoneFrame {
  /** The phone's own back button. */
  abstract readonly back: Observable<void>;
  /** A white status bar above the application, and the phone's splash screen away. */
  abstract ready(): Promise<void>;
}

/** A simulated phone's back button: `document.dispatchEvent(new Event('backbutton'))`. */
export class BrowserFrame extends PhoneFrame {
  readonly back: Observable<void>;

  constructor(simulated: boolean) {
    super();
    this.back = simulated ? fromEvent(document, 'backbutton').pipe(map(() => undefined)) : NEVER;
  }

  ready(): Promise<void> {
    return Promise.resolve();
  }
}
