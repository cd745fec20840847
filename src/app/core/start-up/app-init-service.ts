import { ErrorHandler, inject, InjectionToken, Injector, Service, type Type } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { atMost } from '../util/waits';

export interface InitStepState {
  /** 0 to 5; -1 before the first step. */
  init: number;
  stepDone: boolean;
  initDone: boolean;
}

/** What a service does in a step of start-up. */
export type StartUpTask = (injector: Injector) => unknown;

export const task =
  <T>(
    service: Type<T> | (abstract new (...args: never[]) => T),
    start: (it: T) => unknown,
  ): StartUpTask =>
  (injector) =>
    start(injector.get(service as Type<T>));

/** Six steps; the tasks of a step run side by side. */
export type StartUpTable = readonly (readonly StartUpTask[])[];

export const START_UP = new InjectionToken<() => Promise<StartUpTable>>('start-up table');

/** How long a task may hold its step up. */
const PATIENCE = 10_000;
const TICK = 250;

/** Runs start-up in six steps, and again from one of them when the student or the data change. */
@Service()
export class AppInitService {
  readonly #table = inject(START_UP);
  readonly #injector = inject(Injector);
  readonly #errors = inject(ErrorHandler);
  readonly #state = new BehaviorSubject<InitStepState>({
    init: -1,
    stepDone: false,
    initDone: false,
  });
  #runs = 0;
  #done = false;
  #light = false;

  /** A full run has ended, and no light run is under way. */
  get done(): boolean {
    return this.#done;
  }
  /** Some run is under way, be it from inside another. */
  get running(): boolean {
    return this.#runs > 0;
  }

  /** The last state at once, then all that follow. */
  onStepChange(): Observable<InitStepState> {
    return this.#state;
  }

  run(): Promise<void> {
    return this.#runFrom(0);
  }
  init0(): Promise<void> {
    return this.#runFrom(0);
  }
  /** After a change of student or of the account's data. */
  init2(): Promise<void> {
    return this.#runFrom(2);
  }
  /** Steps 2 and 3 only; start-up counts as done when step 3 begins. */
  async runLightInit(): Promise<void> {
    const wasDone = this.#done;
    this.#done = false;
    this.#light = true;
    await this.#counted(async () => {
      await this.#step(2, false);
      await this.#lightEnd();
    });
    // Else every later page would take what is known for as new as at a start.
    this.#done ||= wasDone;
  }

  /** The account has changed while nothing ran: whoever follows the end of a run loads again. */
  tellAgain(): void {
    if (!this.running) this.#state.next(this.#state.value);
  }

  /** For a wait inside a task that start-up must not pass over: it has `time` more than a task has. */
  async patiently<T>(work: Promise<T>, time: number): Promise<T> {
    await this.#counted(async () => void (await atMost(time, work)));
    return work;
  }

  #runFrom(first: number): Promise<void> {
    return this.#counted(async () => {
      for (let step = first; step <= 5; step++) {
        if (step === 3 && this.#light) return this.#lightEnd();
        await this.#step(step, false);
      }
      this.#done = true;
      this.#state.next({ init: 5, stepDone: true, initDone: true });
    });
  }

  async #lightEnd(): Promise<void> {
    await this.#step(3, true);
    this.#light = false;
  }

  async #counted(run: () => Promise<void>): Promise<void> {
    this.#runs++;
    try {
      await run();
    } finally {
      this.#runs--;
    }
  }

  async #step(init: number, initDone: boolean): Promise<void> {
    this.#state.next({ init, stepDone: false, initDone });
    const tasks = (await this.#table())[init] ?? [];
    await Promise.all(tasks.map((start) => this.#settled(start)));
    this.#state.next({ init, stepDone: true, initDone });
  }

  /** Ends when the task has ended, failed, or taken too long: nothing keeps the student waiting for ever. */
  #settled(start: StartUpTask): Promise<void> {
    return new Promise((resolve) => {
      const runs = this.#runs;
      let waited = 0;
      const clock = setInterval(() => {
        // A run that the task started itself takes the time that it takes.
        if (this.#runs <= runs) waited += TICK;
        if (waited >= PATIENCE) end(new Error('A start-up task takes too long; start-up goes on'));
      }, TICK);
      const end = (error?: unknown) => {
        clearInterval(clock);
        if (error) this.#errors.handleError(error);
        resolve();
      };
      const failed = (error: unknown) => end(error ?? new Error('A start-up task failed'));
      try {
        Promise.resolve(start(this.#injector)).then(() => end(), failed);
      } catch (error) {
        failed(error);
      }
    });
  }
}
