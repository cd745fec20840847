import { part } from '../part';

export interface Clipboard {
  /** Whether the text is on the clipboard now. Browsers allow it only straight after a tap. */
  write(text: string): Promise<boolean>;
}

async function writeOnPhone(text: string): Promise<void> {
  const { Clipboard } = await import('@capacitor/clipboard');
  await Clipboard.write({ string: text });
}

export const CLIPBOARD = part<Clipboard>('clipboard', ({ kind, simulated }) => ({
  async write(text) {
    try {
      if (kind === 'web' || simulated) await navigator.clipboard.writeText(text);
      else await writeOnPhone(text);
      return true;
    } catch (error) {
      console.error('Failed to copy text: ', error);
      return false;
    }
  },
}));
