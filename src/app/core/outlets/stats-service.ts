import { inject, Injector, Service } from '@angular/core';
import { environment } from '../../../environments/environment';
import { cleaned } from '../debug/secrets';

export interface StatsEvent {
  name: string;
  payload?: Record<string, unknown>;
}

/**
 * Takes what happens in the application to those who count it. It only passes events on: the
 * outlets know what they are worth to whom, and their code comes with the first page view.
 */
@Service()
export class StatsService {
  readonly #injector = inject(Injector);
  readonly #sent: StatsEvent[] = [];
  #listening = false;
  /** Of pages that were drawn before start-up came so far. */
  readonly #earlyViews: StatsEvent[] = [];

  /** Set it to read each page view in the console. */
  isDebug = false;

  constructor() {
    if (environment.env === 'local') Object.assign(globalThis, { sentEvents: this.#sent });
  }

  /** From now on events count; of the earlier ones only page views do. */
  onInit(): void {
    this.#listening = true;
    for (const view of this.#earlyViews.splice(0)) this.#pass(view);
  }

  send(told: StatsEvent): void {
    const event = cleaned(told);
    if (environment.env === 'local') this.#sent.push(event);
    if (this.isDebug && event.name === 'page:view') console.log(event.payload);
    if (this.#listening) this.#pass(event);
    else if (event.name === 'page:view') this.#earlyViews.push(event);
  }

  #pass(event: StatsEvent): void {
    void this.#outlets().then(
      (outlets) => outlets.take(event),
      () => undefined,
    );
  }

  /** What is said of the student with each event. */
  async processUser(): Promise<Record<string, unknown>> {
    return (await this.#outlets()).processUser();
  }

  async #outlets() {
    const { EventOutlets } = await import('./event-outlets');
    return this.#injector.get(EventOutlets);
  }
}
