/*
 * Draws people close up, as head and shoulders from the front, and a separate closed hand. bust
 * fills in defaults for what the look leaves out, picks eyes and mouth by mood, and stacks the
 * parts from back to front before place moves and scales the whole. belt builds the strap in the
 * same coordinates, so it can be laid straight onto the chest.
 */
import { circle, ellipse, line, path, place, rect, stroke } from '../svg.ts';

const [SKIN, INK, BELT] = ['#F3C7A1', '#3A2A22', '#2A2D34'];

export interface Bust {
  mood?:
    'calm' | 'tired' | 'yawning' | 'angry' | 'ill' | 'dazzled' | 'happy' | 'elder' | 'sleeping';
  hair?: string;
  top?: string;
  long?: boolean;
  /** From which shoulder the belt comes, as we see it. */
  belt?: 'left' | 'right' | 'under-left' | 'under-right' | 'twisted-left' | 'twisted-right';
  /**
   * Dark lenses are filled and painted last, so they cover the eyes of the mood; clear ones are
   * outlines.
   */
  glasses?: 'clear' | 'dark';
  pregnant?: boolean;
}

/**
 * Centred on the head's middle, with the eyes about 9 to either side. The Record type demands an
 * entry for every mood, here and in MOUTHS.
 */
const EYES: Record<NonNullable<Bust['mood']>, string> = {
  calm: circle(-9, 0, 2.6, INK) + circle(9, 0, 2.6, INK),
  happy: stroke('M-13 1q4-6 8 0M5 1q4-6 8 0', INK, 2.6),
  elder:
    circle(-9, 0, 2.3, INK) +
    circle(9, 0, 2.3, INK) +
    stroke('M-19 3l-4 2M19 3l4 2M-12-12h7M5-12h7', '#C99A78', 1.8),
  tired: stroke('M-14 0h9M5 0h9', INK, 2.8) + stroke('M-13 6q4 3 8 0M5 6q4 3 8 0', '#B98A9E', 2.2),
  sleeping: stroke('M-14 0q4 4 9 0M5 0q4 4 9 0', INK, 2.6),
  yawning: stroke('M-14 1q4-5 9 0M5 1q4-5 9 0', INK, 2.6),
  angry:
    circle(-9, 1, 2.8, INK) + circle(9, 1, 2.8, INK) + stroke('M-16-9l11 5M16-9L5-4', INK, 3.2),
  ill:
    stroke('M-13-3l7 5M-6-3l-7 5M6-3l7 5M13-3l-7 5', INK, 2.4) +
    ellipse(-14, 10, 5, 3, '#B9D4A6') +
    ellipse(14, 10, 5, 3, '#B9D4A6'),
  dazzled: stroke('M-15-2l9 3-9 3M15-2L6 1l9 3', INK, 2.6),
};
const MOUTHS: Record<NonNullable<Bust['mood']>, string> = {
  calm: stroke('M-6 15q6 4 12 0', INK, 2.4),
  happy: path('M-9 12q9 12 18 0z', '#fff', `stroke="${INK}" stroke-width="2"`),
  elder: stroke('M-6 15q6 3 12 0', INK, 2.4),
  tired: stroke('M-6 17q6-4 12 0', INK, 2.4),
  sleeping: stroke('M-4 16h8', INK, 2.4),
  yawning: ellipse(0, 16, 7, 9, '#8F3B38'),
  angry: rect(-8, 12, 16, 7, '#fff', 2, `stroke="${INK}" stroke-width="2"`),
  ill: stroke('M-8 17q4-5 8 0t8 0', INK, 2.4),
  dazzled: stroke('M-6 17q6-4 12 0', INK, 2.4),
};

/**
 * The strap is drawn from the left shoulder and mirrored as a group for the right, so the white
 * twist patch flips along with it. The words are tested separately: 'under-right' starts lower, at
 * y = 74 instead of 44, and is then mirrored.
 */
export function belt(kind: NonNullable<Bust['belt']>): string {
  const flip = kind.endsWith('right');
  const d = kind.startsWith('under') ? 'M-52 74L40 150' : 'M-42 44L32 150';
  const twist = kind.startsWith('twisted') ? path('M-12 82l14 2-4 16-8-4z', '#fff') : '';
  const strap = stroke(d, BELT, 11, 'stroke-linecap="butt"') + twist;
  return flip ? `<g transform="scale(-1 1)">${strap}</g>` : strap;
}

/** Head and shoulders from the front; the head's middle is at 0, 0 and 60 units high. */
export function bust(look: Bust, x: number, y: number, scale = 1): string {
  const mood = look.mood ?? 'calm';
  // An explicit hair colour wins; otherwise an elder is grey and any other mood brown.
  const hair = look.hair ?? (mood === 'elder' ? '#DDE0E4' : '#5B3322');
  const top = look.top ?? '#3B82C4';
  // Long hair is a shape of its own because it must lie behind neck and clothes, while the fringe
  // is painted over the face.
  const back = look.long ? path('M-32 0C-36-44 36-44 32 0l4 46h-72z', hair) : '';
  const specs = look.glasses
    ? circle(
        -10,
        1,
        8.5,
        look.glasses === 'dark' ? '#23262D' : 'none',
        'stroke="#23262D" stroke-width="2.4"',
      ) +
      circle(
        10,
        1,
        8.5,
        look.glasses === 'dark' ? '#23262D' : 'none',
        'stroke="#23262D" stroke-width="2.4"',
      ) +
      line(
        [
          [-2, 1],
          [2, 1],
        ],
        '#23262D',
        2.4,
      )
    : '';
  // Later parts cover earlier ones. The belly comes before the belt so that the strap stays
  // visible across it, and the head comes after both. Moving the face or the glasses ahead of the
  // head's ellipse would hide them.
  return place(
    back +
      rect(-10, 22, 20, 22, '#E5B48C') +
      path('M-62 150V78q0-38 38-40h48q38 2 38 40v72z', top) +
      path('M-12 38h24l-12 14z', SKIN) +
      (look.pregnant
        ? ellipse(0, 132, 42, 34, top, 'stroke="rgba(0,0,0,.15)" stroke-width="3"')
        : '') +
      (look.belt ? belt(look.belt) : '') +
      ellipse(0, 0, 27, 31, SKIN) +
      circle(-27, 2, 5, SKIN) +
      circle(27, 2, 5, SKIN) +
      path('M-28-2C-34-44 34-44 28-2q-5-16-14-18-18 6-32 2-7 4-10 16z', hair) +
      EYES[mood] +
      MOUTHS[mood] +
      specs,
    x,
    y,
    scale,
  );
}

/** Closed hand, its fingers towards the left. */
export const hand = (x: number, y: number, scale = 1, turn = 0, sleeve = '#3B82C4') =>
  place(
    rect(20, -17, 70, 34, sleeve, 8) +
      rect(-16, -19, 44, 38, SKIN, 14) +
      [-13, -4, 5, 14]
        .map((dy) => rect(-26, dy - 4.5, 26, 9.5, SKIN, 4.7, 'stroke="#DDA77E" stroke-width="1.2"'))
        .join('') +
      rect(-6, -27, 24, 12, SKIN, 6, 'stroke="#DDA77E" stroke-width="1.2"'),
    x,
    y,
    scale,
    turn,
  );
