import type { Position } from '../../../platform/map/position';

export interface MapPin {
  id: string;
  position: Position;
  title: string;
  /** What it shows while it is the active one; a steering wheel unless told otherwise. */
  activeLook?: 'automatic' | 'place';
}

export interface ShownPin {
  position: Position;
  title: string;
  look: 'default' | 'active' | 'automatic' | 'place' | 'here';
  /** Its title stands above it. */
  told: boolean;
}

/** A pin is a button with its name. */
export function pinElement(): HTMLElement {
  const button = document.createElement('button');
  button.type = 'button';
  button.append(document.createElement('span'));
  return button;
}

export function dress(button: Element, { title, look, told }: ShownPin): void {
  button.className = `map-pin ${look}${told ? ' told' : ''}`;
  button.setAttribute('aria-label', title);
  button.setAttribute('aria-current', String(look !== 'default' && look !== 'here'));
  button.firstElementChild!.textContent = title;
}
