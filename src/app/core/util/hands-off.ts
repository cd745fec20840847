import { pause } from './waits';

/** A click follows its finger within that time, in milliseconds. */
const TAP = 50;

let isTouched = false;
const note = (touches: boolean) => () => (isTouched = touches);
addEventListener('pointerdown', note(true), true);
for (const end of ['pointerup', 'pointercancel']) addEventListener(end, note(false), true);

/** Once no finger lies on the screen: what nobody waits for moves nothing under it. */
export async function handsOff(): Promise<void> {
  while (isTouched) await pause(TAP);
}
