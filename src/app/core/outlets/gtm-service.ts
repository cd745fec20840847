/*
 * Joins the event's name and properties into one flat record and pushes it to the tag manager.
 */
import { inject, Service } from '@angular/core';
import { TAG_MANAGER } from '../../platform/tags/tag-manager';
import { merged, type Properties } from './event-properties';

/** Tells the tag manager of an event. */
@Service()
export class GtmService {
  readonly #tagManager = inject(TAG_MANAGER);

  sendGtmEvent(event: string, user: Properties, env: Properties, extra?: Properties | null): void {
    // The order decides: on equal keys `extra` wins over the environment, and that over the
    // student.
    this.#tagManager.push(merged({ event }, user, env, extra));
  }
}
