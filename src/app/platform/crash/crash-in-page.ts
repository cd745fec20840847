// Each deployment's build puts this into the page itself: it also tells of scripts that are gone.
import { sendCrash } from './crash-client';
import type { CrashTarget } from './crash-reports';

declare const CRASH_TARGET: Omit<CrashTarget, 'clean'>;

/**
 * A line that was cut is no fault of ours: the server says what became of the script. In words: an error
 * would name this page in its stack, and the address may hold a secret.
 */
async function whyMissing(script: string): Promise<string | null> {
  const { status, headers } = await fetch(script, { method: 'HEAD', cache: 'no-store' });
  const type = headers.get('content-type') ?? '';
  return type.includes('javascript') ? null : `${script}: ${status} ${type}`;
}

/** `failure`: what was thrown, or the address of the script that did not come. */
async function reportStart(failure: unknown): Promise<void> {
  try {
    const error = typeof failure === 'string' ? await whyMissing(failure) : failure;
    if (error) await sendCrash({ ...CRASH_TARGET, clean: null }, error, { id: 'guest' });
  } catch {
    // There is no network.
  }
}

Object.assign(window, { sendCrash, reportStart });
