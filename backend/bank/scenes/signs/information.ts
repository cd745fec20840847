import { BLUE, GREEN, INK, RED, YELLOW } from '../colours.ts';
import { circle, line, path, poly, rect, stroke } from '../svg.ts';
import { text } from '../text.ts';
import { arrow, blueSquare, service, WHITE, type Board } from './shapes.ts';
import { symbol } from './symbols.ts';
import { off } from './zones.ts';

const P = (more = '') => blueSquare(text('P', more ? 30 : 40, 62, more ? 54 : 62, WHITE) + more);
const tunnel = () =>
  blueSquare(
    path('M14 68V40c0-34 52-34 52 0v28z', WHITE) +
      path('M22 68V42c0-24 36-24 36 0v26z', INK) +
      path('M35 68l3-24h4l3 24z', WHITE),
  );
const motorway = () =>
  blueSquare(
    path('M20 70l8-36h6l-4 36zM60 70l-8-36h-6l4 36z', WHITE) +
      path('M27 30l3-14h5l-1 14zM53 30l-3-14h-5l1 14z', WHITE) +
      rect(12, 28, 56, 8, WHITE) +
      path('M12 28h56v8h-4v6h-4v-6H20v6h-4v-6h-4z', WHITE),
  );
const green = () =>
  blueSquare(
    symbol('walker', 22, 30, 40, WHITE, BLUE) +
      symbol('bicycle', 55, 30, 38, WHITE) +
      symbol('rider', 40, 61, 34, WHITE, BLUE),
  );
const slope = () => path('M14 58h14l6-10h12l6 10h14v6H14z', INK);
const exit = (left: boolean): Board => ({
  w: 110,
  h: 60,
  svg:
    rect(0, 0, 110, 60, WHITE, 4) +
    rect(2.5, 2.5, 105, 55, GREEN, 3) +
    `<g${left ? ' transform="translate(110 0) scale(-1 1)"' : ''}>${symbol('person-simple-run', 34, 30, 50, WHITE)}${arrow(
      [
        [60, 30],
        [98, 30],
      ],
      WHITE,
      8,
    )}</g>`,
});

const ART: Record<string, (value: string) => Board> = {
  AB6: () => diamond(''),
  AB7: () =>
    diamond(
      line(
        [
          [78, 22],
          [22, 78],
        ],
        INK,
        9,
        'stroke-linecap="butt"',
      ),
    ),
  C1a: () => P(),
  C1b: () =>
    P(
      rect(50, 28, 20, 24, WHITE, 2) +
        circle(60, 41, 7.5, BLUE) +
        line(
          [
            [60, 41],
            [60, 36],
          ],
          WHITE,
          2,
        ) +
        line(
          [
            [60, 41],
            [64, 41],
          ],
          WHITE,
          2,
        ),
    ),
  C1c: () =>
    P(rect(52, 20, 14, 22, WHITE, 5) + rect(55, 25, 8, 6, BLUE) + rect(57.5, 42, 3, 22, WHITE)),
  C4a: (value) => blueSquare(text(value, 40, 56, 46, WHITE, { max: 62 })),
  C5: () => blueSquare(symbol('taxi', 40, 34, 48, WHITE) + text('TAXI', 40, 70, 17, WHITE)),
  C6: () => service(symbol('coach', 40, 42, 48)),
  C8: () =>
    blueSquare(
      path('M20 68V12h5v56zM40 68V12h5v16l16 9v14l-16 9v8z', WHITE) +
        text('SOS', 54, 48, 10, BLUE, { max: 15 }),
    ),
  C12: () =>
    blueSquare(
      arrow(
        [
          [40, 70],
          [40, 10],
        ],
        WHITE,
        15,
      ),
    ),
  C13a: () =>
    blueSquare(
      rect(33, 26, 14, 44, WHITE) +
        rect(20, 13, 40, 14, RED, 0, `stroke="${WHITE}" stroke-width="2"`),
    ),
  C13b: () =>
    blueSquare(
      rect(22, 12, 12, 58, WHITE) +
        rect(34, 34, 20, 10, WHITE) +
        rect(54, 26, 9, 26, RED, 0, `stroke="${WHITE}" stroke-width="2"`),
    ),
  C18: () =>
    blueSquare(
      arrow(
        [
          [50, 70],
          [50, 12],
        ],
        WHITE,
        12,
      ) +
        arrow(
          [
            [25, 20],
            [25, 66],
          ],
          RED,
          7,
        ),
    ),
  C20a: () =>
    blueSquare(
      poly(
        [
          [40, 9],
          [72, 67],
          [8, 67],
        ],
        WHITE,
      ) +
        symbol('walker', 40, 43, 35) +
        [22, 32, 42, 52].map((x) => path(`M${x} 65l1.5-5h6l1 5z`, INK)).join(''),
    ),
  C20c: () =>
    blueSquare(
      poly(
        [
          [40, 9],
          [72, 67],
          [8, 67],
        ],
        WHITE,
      ) + symbol('tram', 40, 46, 32),
    ),
  C24a: () =>
    blueSquare(
      arrow(
        [
          [54, 70],
          [54, 12],
        ],
        WHITE,
        10,
      ) +
        line(
          [
            [39, 12],
            [39, 68],
          ],
          WHITE,
          2,
          'stroke-dasharray="7 5"',
        ) +
        arrow(
          [
            [23, 36],
            [23, 70],
          ],
          WHITE,
          5,
        ) +
        symbol('bicycle', 23, 24, 24, WHITE),
    ),
  C26a: () =>
    blueSquare(
      path('M18 70V12h16v20l24-14v18L34 54v16z', WHITE) +
        [0, 1, 2].map((i) => path(`M${40 + i * 6} ${30 - i * 3.5}l3-2v16l-3 2z`, RED)).join(''),
    ),
  C27: () =>
    blueSquare(
      poly(
        [
          [40, 9],
          [72, 67],
          [8, 67],
        ],
        WHITE,
      ) + slope(),
    ),
  C28: () =>
    blueSquare(
      arrow(
        [
          [26, 70],
          [26, 12],
        ],
        WHITE,
        8,
      ) +
        line(
          [
            [54, 70],
            [54, 46],
            [32, 30],
          ],
          WHITE,
          8,
          'stroke-linecap="butt"',
        ),
    ),
  C107: () => blueSquare(symbol('car', 40, 42, 58, WHITE, BLUE)),
  C111: tunnel,
  C113: () => blueSquare(symbol('bicycle', 40, 40, 58, WHITE)),
  C115: green,
  C207: motorway,
  C64: () =>
    blueSquare(
      text('PÉAGE', 40, 30, 19, WHITE, { max: 66 }) +
        rect(14, 36, 52, 6, WHITE) +
        [16, 38, 60].map((x) => rect(x, 42, 4, 26, WHITE)).join('') +
        symbol('car', 29, 59, 16, WHITE, BLUE) +
        symbol('car', 51, 59, 16, WHITE, BLUE),
    ),
  SR3a: () => ({
    w: 100,
    h: 110,
    svg:
      rect(0, 0, 100, 110, WHITE, 6) +
      rect(3, 3, 94, 104, WHITE, 4, `stroke="${BLUE}" stroke-width="3"`) +
      rect(12, 20, 24, 34, BLUE, 3) +
      circle(24, 31, 7, WHITE) +
      circle(24, 31, 3, BLUE) +
      [1, 2, 3]
        .map((i) =>
          stroke(`M${34 + i * 7} ${37 - i * 7}q${i * 3 + 2} ${i * 7} 0 ${i * 14}`, BLUE, 3.5),
        )
        .join('') +
      symbol('car', 77, 38, 32, BLUE) +
      text('CONTRÔLES', 50, 76, 15, BLUE, { max: 86 }) +
      text('AUTOMATIQUES', 50, 95, 15, BLUE, { max: 86 }),
  }),
  CE1: () => service(path('M33 17h14v16h16v14H47v16H33V47H17V33h16z', RED)),
  CE2a: () => service(text('SOS', 40, 36, 22, INK, { max: 48 }) + symbol('phone', 40, 53, 26)),
  CE12: () => service(text('WC', 40, 50, 30, INK, { max: 50 })),
  CE14: () => service(symbol('wheelchair', 40, 40, 50)),
  CE15a: () => service(symbol('gas-pump', 40, 40, 50)),
  CE15i: () => service(symbol('charging-station', 40, 40, 50)),
  CE29: () => service(symbol('fire-extinguisher', 40, 40, 50, RED)),
  CE30a: () => exit(false),
  CE30b: () => exit(true),
};
const ENDS: Record<string, string> = {
  C108: 'C107',
  C112: 'C111',
  C114: 'C113',
  C116: 'C115',
  C208: 'C207',
};

const diamond = (inner: string): Board => ({
  w: 100,
  h: 100,
  svg:
    poly(
      [
        [50, 0],
        [100, 50],
        [50, 100],
        [0, 50],
      ],
      INK,
    ) +
    poly(
      [
        [50, 2.5],
        [97.5, 50],
        [50, 97.5],
        [2.5, 50],
      ],
      WHITE,
    ) +
    poly(
      [
        [50, 18],
        [82, 50],
        [50, 82],
        [18, 50],
      ],
      YELLOW,
    ) +
    inner,
});

export function information(code: string, value: string): Board | undefined {
  const ended = ENDS[code];
  return ended ? off(ART[ended]!(value)) : ART[code]?.(value);
}
