import { Service } from '@angular/core';
import type { Notice, Notices, ToasterOptions } from '../core/ports/notices';

/** Notices in the console, until toasts and modals take over. */
@Service()
export class PlainNotices implements Notices {
  readonly modalOpen = false;

  toast({ text }: ToasterOptions): Notice {
    return this.#told(text);
  }
  modal(type: string): Notice {
    return this.#told(type);
  }

  #told(text: string): Notice {
    console.info(text);
    return { close: () => undefined, closed: Promise.resolve() };
  }
}
