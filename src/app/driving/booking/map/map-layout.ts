import { computed, inject, type Signal } from '@angular/core';
import { Screen } from '../../../ui/screen/screen';

/** A map has room for a column beside it from 1024 px. */
export function wideMap(): Signal<boolean> {
  const screen = inject(Screen);
  return computed(() => screen.width() > 1023);
}
