import type { ModalType } from './modal-types';

/** Something went wrong (red), has worked (green), or is just good to know (blue). */
export type ToastKind = 'failed' | 'done' | 'told';

export interface ToasterOptions {
  text: string;
  kind: ToastKind;
  /** Milliseconds, 4000 by default. */
  duration?: number | string;
  type?: 'toaster' | 'sticky';
  position?: 'tl' | 'tr' | 'bl' | 'br' | 'tc' | 'bc';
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
  abstract modal(type: ModalType, properties?: Record<string, unknown>): Notice;
  /** Some modal is showing. */
  abstract readonly modalOpen: boolean;
}
