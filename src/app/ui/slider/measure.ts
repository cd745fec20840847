export interface Sizes {
  items: HTMLElement[];
  /** What shows at once, and the whole strip, along the way it moves. */
  view: number;
  length: number;
}

/** Null while the slider itself is hidden. */
export function measure(
  host: HTMLElement,
  strip: HTMLElement,
  { vertical, limit, even }: { vertical: boolean; limit: number; even: boolean },
): Sizes | null {
  const box = getComputedStyle(host);
  const view = host.clientWidth - parseFloat(box.paddingLeft) - parseFloat(box.paddingRight);
  if (view <= 0) return null;
  const items = ([...strip.children] as HTMLElement[]).filter((item) => item.offsetParent);
  const last = items.at(-1);
  if (!last) return { items, view, length: 0 };
  const margin = getComputedStyle(last);
  if (vertical) {
    const length = last.offsetTop + last.offsetHeight + parseFloat(margin.marginBottom);
    return { items, view: limit || length, length };
  }
  const end = last.offsetLeft + last.offsetWidth + parseFloat(margin.marginRight);
  return { items, view, length: even ? strip.offsetWidth : end };
}

/** Tells when the slider, or one of its elements, comes, goes or changes its size. */
export function followSizes(
  host: HTMLElement,
  strip: HTMLElement,
  signal: AbortSignal,
  changed: () => void,
): void {
  const sizes = new ResizeObserver(changed);
  const follow = () => {
    sizes.disconnect();
    for (const element of [host, strip, ...strip.children]) sizes.observe(element);
  };
  const children = new MutationObserver(follow);
  children.observe(strip, { childList: true });
  follow();
  // A picture that can't be loaded takes no place.
  const drop = ({ target }: Event) => {
    const ours = target instanceof HTMLImageElement && target.parentElement === strip;
    if (ours) target.style.display = 'none';
  };
  strip.addEventListener('error', drop, { signal, capture: true });
  signal.addEventListener('abort', () => {
    sizes.disconnect();
    children.disconnect();
  });
}
