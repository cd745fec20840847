/*
 * Finds out whether the application runs on a phone, in a browser, or in a tab that plays a phone.
 * Capacitor's bridge is asked first, so the address can't change what a real phone is.
 */
import { InjectionToken } from '@angular/core';

export type DeviceKind = 'ios' | 'android' | 'web';

export interface Where {
  kind: DeviceKind;
  /** A browser tab that plays the phone. */
  simulated: boolean;
}

export const WHERE = new InjectionToken<Where>('where the application runs');

interface Bridge {
  isNativePlatform?: () => boolean;
  getPlatform?: () => string;
}

const KEY = 'phone';

/** `?phone=ios` or `?phone=android` turns a tab into a phone until it is closed. */
export function whereWeRun(simulationAllowed: boolean): Where {
  const bridge = (globalThis as { Capacitor?: Bridge }).Capacitor;
  if (bridge?.isNativePlatform?.()) {
    // A native platform other than iOS counts as Android.
    return { kind: bridge.getPlatform?.() === 'ios' ? 'ios' : 'android', simulated: false };
  }
  const asked = simulationAllowed ? askedPhone() : null;
  return asked ? { kind: asked, simulated: true } : { kind: 'web', simulated: false };
}

function askedPhone(): DeviceKind | null {
  const given = new URLSearchParams(location.search).get(KEY);
  try {
    if (given) sessionStorage.setItem(KEY, given);
    return known(sessionStorage.getItem(KEY));
  } catch {
    // Without session storage the choice lasts as long as the address carries it.
    return known(given);
  }
}

function known(value: string | null): DeviceKind | null {
  // Other values end a simulation: ?phone=web is stored over 'ios', and the tab is a plain browser
  // again.
  return value === 'ios' || value === 'android' ? value : null;
}
