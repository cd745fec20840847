import { Subject, type Observable } from 'rxjs';

/** The device's connection: what it is now, and when it comes and goes. */
export abstract class Connection {
  readonly #changes = new Subject<boolean>();
  #online = true;

  get online(): boolean {
    return this.#online;
  }
  /** True when the connection comes back, false when it goes; events may repeat. */
  readonly changes: Observable<boolean> = this.#changes.asObservable();

  /** Finds out how things stand and follows them from then on. */
  abstract start(): Promise<void>;

  protected stands(online: boolean): void {
    this.#online = online;
  }
  protected changed(online: boolean): void {
    this.#online = online;
    this.#changes.next(online);
  }
}
