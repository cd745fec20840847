/*
 * Draws the signs of zones and of their ends on boards 80 wide. zoneSign takes a code but no
 * value, since the entries of ZONES set their own limits, and gives undefined for a code that
 * isn't listed. Start and end share their helpers: at the end a ring turns pale and a bar crosses
 * the board.
 */
import { BLUE, INK, RED } from '../colours.ts';
import { circle, path, rect } from '../svg.ts';
import { text } from '../text.ts';
import { bar, blueSquare, off, WHITE, type Board } from './shapes.ts';
import { symbol, type SymbolName } from './symbols.ts';

const PALE = '#A9ADB2';

/** The border is red where a zone begins, black where it ends. */
const zone = (inner: string, border: string, h: number): Board => ({
  w: 80,
  h,
  svg:
    rect(0, 0, 80, h, WHITE, 6) +
    rect(2, 2, 76, h - 4, WHITE, 4, `stroke="${border}" stroke-width="2.5"`) +
    inner,
});
const struck = (from: number, to: number, width = 12) => bar(`M74 ${from}L6 ${to}`, INK, width);

/**
 * Three discs inside one another leave a ring: with r = 26, white reaches 28.1, the colour 26 and
 * the white middle 19.2. An empty value adds no text.
 */
const limit = (x: number, y: number, r: number, value: string, colour = RED) =>
  circle(x, y, r * 1.08, WHITE) +
  circle(x, y, r, colour) +
  circle(x, y, r * 0.74, WHITE) +
  (value && text(value, x, y + r * 0.36, r, INK));
const noParking = (ring: string, ground: string) =>
  circle(40, 40, 28, WHITE) +
  circle(40, 40, 26, ring) +
  circle(40, 40, 18, ground) +
  bar('M26 26L54 54', ring, 5);
/**
 * Called once when ZONES is built; the function it returns does the drawing.
 */
const parking = (corner?: SymbolName) => () =>
  zone(noParking(RED, BLUE) + (corner ? symbol(corner, 68, 66, 16) : ''), RED, 80);
/**
 * The bar comes first, so that the disc covers its middle.
 */
const parkingEnds = (corner?: SymbolName) => () =>
  zone(
    struck(6, 74, 11) + noParking(PALE, INK) + (corner ? symbol(corner, 68, 66, 16) : ''),
    INK,
    80,
  );

const meeting = (ring: string) =>
  blueSquare(
    symbol('car', 36, 15, 17, WHITE, BLUE) +
      symbol('pedaller', 56, 30, 27, WHITE) +
      symbol('walker', 23, 51, 44, WHITE, BLUE, true) +
      limit(60, 60, 13, '20', ring),
  );
const strolling = () => blueSquare(symbol('family', 40, 40, 60, WHITE));
/**
 * Has to stand before the ring in the string, so that the ring lies over the stripe.
 */
const leaving = () =>
  text('FIN DE ZONE', 40, 17, 12, INK, { max: 68 }) + path('M78 20v15L15 98H2V96z', INK);

const ZONES: Record<string, () => Board> = {
  B30: () => zone(text('ZONE', 40, 26, 18, INK) + limit(40, 62, 26, '30'), RED, 100),
  B51: () => zone(leaving() + limit(40, 61, 25, '30', PALE), INK, 100),
  B52: () => meeting(RED),
  // The bar of off is drawn for a board of 80 by 80, which is what blueSquare gives.
  B53: () => off(meeting(PALE)),
  B54: strolling,
  B55: () => off(strolling()),
  B56: () => zone(text('ZONE', 40, 26, 18, INK) + limit(40, 62, 26, ''), RED, 100),
  B57: () => zone(leaving() + limit(40, 61, 25, '', PALE), INK, 100),
  B6b1: parking(),
  B6b3: parking('parkingDisc'),
  B6b4: parking('meter'),
  B50a: parkingEnds(),
  B50c: parkingEnds('parkingDisc'),
};

/** Signs that hold for a whole quarter, and where they end. */
export const zoneSign = (code: string): Board | undefined => ZONES[code]?.();
