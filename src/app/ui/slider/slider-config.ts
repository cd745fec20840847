/** A key that is missing or falsy leaves the value in force. */
export interface SliderConfig {
  /** Carousel: a row of bullets, one for each element. */
  bullets?: boolean;
  /** Arrows; a strip that is wider than its place has them anyway. */
  arrows?: boolean;
  /** Carousel: moves on by itself, until the student moves it. */
  autoSlide?: boolean;
  /** Seconds between two automatic moves: 5. */
  timer?: number;
  /** A strip of elements side by side, in place of one element at a time. */
  inline?: boolean;
  /** With `inline`: the elements stand below each other. */
  vertical?: boolean;
  /** Vertical strip: its height in px; without it, all elements show. */
  verticalLimit?: number;
  /** Inline: can be pulled past its ends. */
  bounce?: boolean;
  /** Inline: runs on after a flick. */
  decelerate?: boolean;
  /** Inline: 2 lays the elements out in two rows. */
  nblines?: number;
  /** Inline, one row: the element, from 1, that stands at the left edge until the student moves the strip. */
  startAt?: number;
  /** Inline: no arrows. */
  forceRemoveArrows?: boolean;
  /** Anything that changes with the page's layout, so that the strip is laid out anew. */
  changes?: unknown;
}

/** The keys that count: the new ones over the old ones. */
export function readConfig(
  old: SliderConfig,
  given: SliderConfig | null | undefined | '',
): SliderConfig {
  const set = Object.entries(given || {}).filter(([, value]) => value);
  const config: SliderConfig = { ...old, ...Object.fromEntries(set) };
  return config.inline ? { ...config, bullets: false, autoSlide: false } : config;
}
