/*
 * Draws a street view as SVG text: ten houses of 160 pixels fill the width of 1600, and the key
 * handed to `chance` and `oneOf` settles their floors and walls.
 */
import { chance, oneOf } from './chance.ts';

const WALLS = ['#f3dfc1', '#e9c9a8', '#f6ead6', '#dfb79a', '#e6ddd0'];

/** A row of houses, wide enough to look left and right. */
export function streetPicture(key: string): string {
  const houses = Array.from({ length: 10 }, (_, i) => {
    const [left, floors] = [i * 160, 2 + Math.floor(chance(key, i) * 3)];
    // Each floor takes 54 pixels above the line at 240, so two floors start at 132 and four at 24.
    const top = 240 - floors * 54;
    const windows = Array.from({ length: floors * 3 }, (_, n) => {
      const [x, y] = [left + 22 + (n % 3) * 46, top + 16 + Math.floor(n / 3) * 54];
      return `M${x} ${y}h24v34h-24z`;
    });
    // The trunk stands on the house's left edge, over a neighbour already drawn; the next house
    // begins 160 further on and cuts nothing off.
    const tree = `<path d="M${left - 4} 250h8v70h-8z" fill="#7a5636"/><circle cx="${left}" cy="230" r="40" fill="#7fbf62"/>`;
    return `<path d="M${left} ${top}h160V300H${left}z" fill="${oneOf(WALLS, key, i, 'wall')}"/>
<path d="M${left} ${top - 12}h160v12H${left}zM${left + 62} 246h36v54h-36z" fill="#8a5a44"/>
<path d="${windows.join('')}" fill="#85bdcb"/>${i % 3 === 1 ? tree : ''}`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="1600" height="400" viewBox="0 0 1600 400">
<path d="M0 0h1600v300H0z" fill="#cfeaff"/><path d="M0 300h1600v30H0z" fill="#d9d3ca"/>
<path d="M0 330h1600v70H0z" fill="#6d717a"/>${houses.join('')}
<path d="M0 372h1600" stroke="#fff" stroke-width="5" stroke-dasharray="60 40"/></svg>`;
}
