import { Service } from '@angular/core';
import { environment } from '../../../environments/environment';

export interface StatsEvent {
  name: string;
  payload?: Record<string, unknown>;
}

/** Takes what happens in the application to those who count it. */
@Service()
export class StatsService {
  readonly #sent: StatsEvent[] = [];

  constructor() {
    if (environment.env === 'local') Object.assign(globalThis, { sentEvents: this.#sent });
  }

  send(event: StatsEvent): void {
    if (environment.env === 'local') this.#sent.push(event);
  }
}
