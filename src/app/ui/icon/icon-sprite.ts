const FILE = 'quorna-assets/icons/icons.svg';
let asked = false;

/**
 * Lays the drawings of all icons into the document, once: from a file of its own a browser asks for
 * them again with each page, and without a network they would be gone.
 */
export async function bringIcons(): Promise<void> {
  if (asked) return;
  asked = true;
  try {
    const answer = await fetch(FILE, { priority: 'low' });
    if (!answer.ok) throw new Error(`${FILE}: ${answer.status}`);
    const file = new DOMParser().parseFromString(await answer.text(), 'image/svg+xml');
    for (const symbol of file.querySelectorAll('symbol')) symbol.id = `icon-${symbol.id}`;
    const sprite = document.importNode(file.documentElement, true);
    sprite.style.display = 'none';
    document.body.append(sprite);
  } catch {
    // The next icon asks again.
    asked = false;
  }
}

/** What `<use>` refers to. */
export const iconAddress = (name: string): string => `#icon-${name}`;
