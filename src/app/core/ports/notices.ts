export interface ToasterOptions {
  text: string;
  /** Milliseconds, 4000 by default. */
  duration?: number | string;
  type?: 'toaster' | 'sticky';
  position?: 'tl' | 'tr' | 'bl' | 'br' | 'tc' | 'bc';
  bgcolor?: string;
  color?: string;
  borderColor?: string;
  ctaText?: string;
  ctaLink?: string;
}

/** A notice that is showing. */
export interface Notice {
  close(): void;
  /** Resolves when it has gone, whoever closed it. */
  readonly closed: Promise<unknown>;
}

/** Short notices and system modals, for those below the screens. */
export abstract class Notices {
  abstract toast(options: ToasterOptions): Notice;
  /** A system modal by its type, such as "modalTimeout". */
  abstract modal(type: string, properties?: Record<string, unknown>): Notice;
  /** Some modal is showing. */
  abstract readonly modalOpen: boolean;
}
