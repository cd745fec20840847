import { escapeMarks } from './offered/course-links';

let installed = false;

/** From the reader's first opening, the whole application escapes what the reader's links do. */
export function encodeStrictly(): void {
  if (installed) return;
  installed = true;
  const usual = encodeURIComponent;
  globalThis.encodeURIComponent = (value) => escapeMarks(usual(value));
}
