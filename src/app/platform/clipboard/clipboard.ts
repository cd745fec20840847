import { part } from '../part';

export interface Clipboard {
  /** Whether the text is on the clipboard now. Browsers allow it only straight after a tap. */
  write(text: string): Promise<boolean>;
}

/** A phone's web view has the same as a browser. */
export const CLIPBOARD = part<Clipboard>('clipboard', () => ({
  async write(text) {
    try {
      await navigator.clipboard.writeText(text);
      return true;
    } catch (error) {
      console.error('Failed to copy text: ', error);
      return false;
    }
  },
}));
