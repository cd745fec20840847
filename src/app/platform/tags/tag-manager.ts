import { scriptSites } from '../../../environments/trusted-sites';
import { part } from '../part';

/** Takes records of what happens to the tag manager. Without an id it loads and keeps nothing. */
export interface TagManager {
  /** May be asked again. */
  insertScript(id: string): void;
  push(record: Record<string, unknown>): void;
}

const SCRIPT = `${scriptSites.tags}/gtm.js`;

class PageTagManager implements TagManager {
  #layer: Record<string, unknown>[] | null = null;

  insertScript(id: string): void {
    if (this.#layer || !id) return;
    const page = globalThis as { dataLayer?: Record<string, unknown>[] };
    this.#layer = page.dataLayer ??= [];
    this.#layer.push({ 'gtm.start': Date.now(), event: 'gtm.js' });
    const script = document.createElement('script');
    script.async = true;
    script.src = `${SCRIPT}?id=${encodeURIComponent(id)}`;
    document.head.append(script);
  }

  push(record: Record<string, unknown>): void {
    this.#layer?.push(record);
  }
}

export const TAG_MANAGER = part<TagManager>('tag manager', () => new PageTagManager());
