/*
 * Builds SVG strings for papers, cards and phone screens. For a document, documentScene first
 * marks the written lines on the stage, unless it is shown on a phone, then asks board for a
 * picture with its own width and height, and finally scales and centres that picture. The builders
 * behind board mostly share sheet for the frame and fill missing text with grey bars. phoneScene
 * skips the scaling step: it draws straight in scene coordinates and shrinks a card for the
 * licence app.
 */
import { PICTOS } from '../pictos.ts';
import type { ThingScene } from '../scene.ts';
import { symbol } from '../signs/symbols.ts';
import { spotOf, type Stage } from '../stage.ts';
import { circle, ellipse, line, path, place, rect, stroke } from '../svg.ts';
import { text, textBox } from '../text.ts';

type Paper = Extract<ThingScene, { thing: 'document' }>;
const [INK, SOFT, BLUE, RED] = ['#1B1D22', '#C3CAD1', '#0B3C6F', '#D5202E'];

/**
 * The coloured header is 52 units high (10 for the corner and 42 straight down), so inner has to
 * start below y = 52. The shadow comes first, offset by 5 and 7, and reaches past w and h, which
 * the sizes given by the callers do not count. inner is joined last and so lies on top.
 */
const sheet = (w: number, h: number, title: string, colour: string, inner: string, tint = '#fff') =>
  rect(5, 7, w, h, 'rgba(0,0,0,.14)', 10) +
  rect(0, 0, w, h, tint, 10) +
  path(`M0 10Q0 0 10 0h${w - 20}q10 0 10 10v42H0z`, colour) +
  text(title, 18, 35, 21, '#fff', { anchor: 'start', max: w - 36 }) +
  inner;
/**
 * Stands in for text that the scene does not give: one rounded bar per width, its top at y + i *
 * step.
 */
const grey = (x: number, y: number, widths: number[], step = 20) =>
  widths.map((w, i) => rect(x, y + i * step, w, 8, SOFT, 4)).join('');
const written = (
  lines: string[],
  x: number,
  y: number,
  size: number,
  max: number,
  step = size * 1.5,
) =>
  lines
    .map((one, i) => text(one, x, y + i * step, size, INK, { anchor: 'start', max, medium: true }))
    .join('');

/**
 * The photo pushes the text column from x = 22 to x = 142 and narrows it from 350 to 236, so both
 * layouts end short of the 400 edge. Text baselines run 100, 136, 172 and then 208, just above the
 * bar at y = 212, which leaves room for four lines at most. nameLines repeats these positions
 * after scaling, so the two must change together.
 */
const card = (title: string, lines: string[], tint: string, colour: string, photo: boolean) => ({
  w: 400,
  h: 250,
  svg: sheet(
    400,
    250,
    title,
    colour,
    (photo
      ? rect(20, 72, 100, 126, '#E2F1FB', 6) +
        circle(70, 118, 24, '#F3C7A1') +
        path('M45 116q0-30 25-30t25 30q-8-12-25-12t-25 12z', '#5B3322') +
        path('M32 198q2-46 38-46t38 46z', '#3B82C4')
      : '') +
      (lines.length
        ? written(lines, photo ? 142 : 22, 100, 24, photo ? 236 : 350)
        : grey(photo ? 142 : 22, 82, photo ? [190, 140, 210, 120] : [300, 220, 330, 180], 26)) +
      rect(photo ? 142 : 22, 212, 110, 12, SOFT, 6) +
      circle(356, 212, 20, colour, 'opacity=".35"'),
    tint,
  ),
});
/**
 * Given lines are followed by three grey bars that start below them: two lines sit at 92 and 130,
 * the bars at 172, 192 and 212. Without lines seven bars fill the page, and the last one, at y =
 * 222, stops at x = 204 to stay clear of the value box at x = 220. The value box is drawn after
 * inner and covers it where they meet.
 */
const paper = (title: string, lines: string[], colour: string, inner = '', value = '') => ({
  w: 380,
  h: 290,
  svg: sheet(
    380,
    290,
    title,
    colour,
    (lines.length
      ? written(lines, 24, 92, 23, 332, 38) + grey(24, 96 + lines.length * 38, [300, 330, 210])
      : grey(24, 78, [200, 330, 310, 332, 260, 320, 180], 24)) +
      inner +
      (value
        ? rect(220, 226, 138, 46, '#E2F1FB', 8) + text(value, 289, 258, 26, BLUE, { max: 124 })
        : ''),
  ),
});

/** A maker's label: a few lines, large. */
const notice = (title: string, lines: string[]) => ({
  w: 380,
  h: 250,
  svg: sheet(380, 250, title, BLUE, textBox(lines.join('|'), 20, 62, 340, 178, INK, 52)),
});

/** Two columns with a box for the sketch. */
const statement = () => ({
  w: 420,
  h: 296,
  svg: sheet(
    420,
    296,
    'CONSTAT AMIABLE',
    BLUE,
    rect(10, 62, 126, 222, '#DCEBFA', 6) +
      rect(284, 62, 126, 222, '#FFF2C4', 6) +
      text('A', 73, 90, 24, BLUE) +
      text('B', 347, 90, 24, '#8A6300') +
      grey(22, 104, [100, 84, 96, 60], 18) +
      grey(296, 104, [100, 84, 96, 60], 18) +
      Array.from(
        { length: 7 },
        (_, i) =>
          rect(148, 66 + i * 16, 9, 9, '#fff', 1, `stroke="${INK}" stroke-width="1.2"`) +
          rect(164, 68 + i * 16, 92, 5, SOFT, 2) +
          rect(263, 66 + i * 16, 9, 9, '#fff', 1, `stroke="${INK}" stroke-width="1.2"`),
      ).join('') +
      rect(146, 184, 128, 84, '#fff', 4, `stroke="${SOFT}" stroke-width="2"`) +
      path('M150 232h120v18H150zM200 188h18v76h-18z', '#DDE2E7') +
      rect(164, 234, 24, 12, '#3B82C4', 3) +
      rect(203, 204, 12, 24, '#F5B82E', 3) +
      stroke('M30 262q10-22 18 0t18-4 20 2 24-4', INK, 2.5) +
      stroke('M304 262q14-26 20 0t14-8 22 6 20-6', INK, 2.5),
  ),
});

/**
 * Draws the balance as large text over a centred row of dots, green for the points left and grey
 * for the rest. Without a value a fixed wording in a smaller size takes its place and every dot is
 * grey.
 */
const points = (title: string, value: string) => {
  // The value reads as left/all: "8/12" gives 8 green dots out of 12, and a plain "8" still gets
  // 12 dots because the second part is missing.
  const [left = 12, all = 12] = value.split('/').map((one) => Number.parseInt(one, 10));
  // Dots are 29 apart around x = 200, so twelve of them have their centres from 40.5 to 359.5 on a
  // card 400 wide. A much larger total would run over the edges.
  return {
    w: 400,
    h: 250,
    svg: sheet(
      400,
      250,
      title || 'MES POINTS',
      BLUE,
      text(value || 'PERMIS À POINTS', 200, 136, value ? 62 : 34, INK, { max: 350 }) +
        Array.from({ length: all }, (_, i) =>
          circle(200 + (i - (all - 1) / 2) * 29, 190, 11, value && i < left ? '#2F8A5B' : SOFT),
        ).join(''),
    ),
  };
};

/**
 * The key is the very text printed on the sticker. A text without an entry takes the purple of
 * '1', which also suits the '1' printed when there is no title.
 */
const CRITAIR: Record<string, string> = {
  E: '#2F8A5B',
  '0': '#2F8A5B',
  '1': '#7B4FA3',
  '2': '#F5B82E',
  '3': '#F08A1D',
  '4': '#8A2B3C',
  '5': '#8B939C',
};
/**
 * Discs of radius 132, 124 and 92 lie on top of each other and leave a coloured ring 32 wide,
 * where the two small texts sit at the top and bottom. The order of the circles is what makes the
 * ring.
 */
const sticker = (title: string) => ({
  w: 270,
  h: 270,
  svg:
    circle(139, 141, 132, 'rgba(0,0,0,.14)') +
    circle(135, 135, 132, '#fff') +
    circle(135, 135, 124, CRITAIR[title] ?? '#7B4FA3') +
    circle(135, 135, 92, '#fff') +
    text(title || '1', 135, 178, 122, CRITAIR[title] ?? '#7B4FA3') +
    text('QUALITÉ DE L’AIR', 135, 34, 13, '#fff', { max: 96 }) +
    text('CERTIFICAT', 135, 248, 13, '#fff'),
});

/**
 * Stacks one arrow per grade, each 26 longer than the one above, and puts a dark pointer on the
 * right at the row of value. Tyres have five grades in taller rows, 42 apart, and emissions seven
 * grades 31 apart, so both fit the sheet's 290.
 */
const label = (title: string, value: string, tyre: boolean) => {
  const letters = tyre ? 'ABCDE' : 'ABCDEFG';
  // Taken from the start by row index, so a tyre's E gets the fifth colour, amber, and the last
  // two serve just the seven-grade scale.
  const colours = ['#1E9A50', '#5DB544', '#BFD02F', '#FFD21F', '#F5A11F', '#EA6A1E', '#D5202E'];
  // A letter outside the scale, such as F on a tyre, falls back to index 1 and the pointer shows
  // B.
  const mark = letters.indexOf(value) < 0 ? 1 : letters.indexOf(value);
  return {
    w: 380,
    h: 290,
    svg: sheet(
      380,
      290,
      title || (tyre ? 'ÉTIQUETTE DU PNEU' : 'ÉMISSIONS DE CO2'),
      BLUE,
      [...letters]
        .map((one, i) => {
          // For G on the seven-grade scale i is 6, so y = 252 and w = 246. The tip then ends at
          // 279, left of the pointer, which begins at 296.
          const [y, w] = [66 + i * (tyre ? 42 : 31), 90 + i * 26];
          const h = tyre ? 34 : 26;
          return (
            path(`M20 ${y}h${w}l${h / 2} ${h / 2}-${h / 2} ${h / 2}H20z`, colours[i]!) +
            text(one, 36, y + h * 0.76, h * 0.76, '#fff')
          );
        })
        .join('') +
        path(`M362 ${66 + mark * (tyre ? 42 : 31)}h-50l-16 15 16 15h50z`, INK) +
        text(letters[mark]!, 336, 88 + mark * (tyre ? 42 : 31), 22, '#fff'),
    ),
  };
};

/**
 * Turns missing fields into empty values once, so the builders can test them simply. There is no
 * default case: under strict null checks a new kind fails to compile until it returns a picture
 * here.
 */
function board(scene: Paper): { w: number; h: number; svg: string } {
  const [title, lines, value] = [scene.title ?? '', scene.lines ?? [], scene.value ?? ''];
  switch (scene.kind) {
    case 'licence':
      return card(title || 'PERMIS DE CONDUIRE', lines, '#FBE4EA', '#C75B7A', true);
    case 'registration':
      return paper(title || 'CERTIFICAT D’IMMATRICULATION', lines, '#5E7FB8', '', value);
    case 'insurance':
      return paper(title || 'ASSURANCE AUTOMOBILE', lines, '#2F8A5B', '', value);
    case 'inspection':
      return paper(
        title || 'CONTRÔLE TECHNIQUE',
        lines,
        '#0B3C6F',
        lines.length ? '' : place(symbol('wrench', 0, 0, 70, '#5E7FB8'), 316, 240),
        value,
      );
    case 'notice':
      return notice(title, lines);
    case 'constat':
      // The form is a fixed drawing, so title, lines and value have no effect on it.
      return statement();
    case 'fine':
      return paper(title || 'AVIS DE CONTRAVENTION', lines, RED, '', value);
    case 'points':
      return points(title, value);
    case 'letter':
      // Back of the envelope, then the paper, then the front: in this order the front hides the
      // lower part of the sheet and it looks tucked in.
      return {
        w: 420,
        h: 290,
        svg:
          path('M0 90L210 0l210 90v200H0z', '#E8D9B8') +
          place(paper(title || 'LETTRE', lines, '#5E636E', '', value).svg, 32, 6, 0.93) +
          path('M0 290V176l210 70 210-70v114z', '#F3E7CB') +
          line(
            [
              [0, 290],
              [170, 232],
            ],
            '#DCCBA3',
            2,
          ) +
          line(
            [
              [420, 290],
              [250, 232],
            ],
            '#DCCBA3',
            2,
          ),
      };
    case 'critair':
      // One text both fills the sticker and picks its colour; title wins over value.
      return sticker(title || value);
    case 'energy-label':
      return label(title, value, false);
    case 'tyre-label':
      return label(title, value, true);
    case 'prescription':
      return paper(
        title || 'ORDONNANCE',
        lines,
        '#3D8C7A',
        `<g transform="translate(306 214) scale(1.7)">${PICTOS.pill}</g>`,
        value,
      );
  }
}

/** Where the written lines of a licence or of a sheet lie, for the marks of a correction. */
function nameLines({ kind, lines = [] }: Paper, stage: Stage): void {
  // These are the text positions of card and paper after documentScene has scaled and centred
  // them. For a licence the scale is 1.06 and the card starts at x = 171, so its text column at
  // 142 lands near 322 and the step of 36 becomes 38. For a sheet the scale is 300 / 290, which
  // turns 332 wide into 343 and a step of 38 into 39. Change a layout or the scale and these
  // numbers must follow.
  const [left, top, width, step] = kind === 'licence' ? [322, 120, 250, 38] : [212, 94, 343, 39];
  lines.forEach((_, i) => stage.count('line', spotOf(left, top + i * step, width, 14)));
}

/** A paper or card, alone or on a phone. */
export function documentScene(scene: Paper, stage: Stage): string {
  // The marks hold for the full-size layout, so a document shown on a phone reports none.
  if (!scene.onPhone) nameLines(scene, stage);
  const one = board(scene);
  // On a phone the picture must fit 186 by 230, inside the 194-wide screen: a sheet of 380 by 290
  // shrinks to about 0.49. Alone, it may be 300 high at most and grows by no more than 6 percent.
  const scale = scene.onPhone ? Math.min(186 / one.w, 230 / one.h) : Math.min(1.06, 300 / one.h);
  // place gets the top left corner, so half the scaled size is taken off the centre at 383, 163.
  const art = place(one.svg, 383 - (one.w * scale) / 2, 163 - (one.h * scale) / 2, scale);
  return scene.onPhone
    ? rect(276, 6, 214, 340, '#23262D', 28) + rect(286, 16, 194, 330, '#F4F5F6', 20) + art
    : art;
}

const APPS: Record<string, [string, string]> = {
  call: ['Appel', '#2F8A5B'],
  message: ['Message', '#3B82C4'],
  satnav: ['Itinéraire', '#0A55B5'],
  licence: ['Mon permis', '#C75B7A'],
  emergency: ['Urgence', RED],
};

/**
 * Without an app, a caller means a call and anything else a message. Frame, screen and coloured
 * title bar are drawn before the body, which has to keep below y = 68, where the bar ends.
 */
export function phoneScene(scene: Extract<ThingScene, { thing: 'phone' }>): string {
  const app = scene.app ?? (scene.caller ? 'call' : 'message');
  const [title, colour] = APPS[app]!;
  const words = scene.text ?? '';
  // Nine keys in rows of three: '5' has i = 4 and lands at 383, 170. The last row ends at y = 240,
  // above the green button that starts at 254.
  const keys = () =>
    '123456789'
      .split('')
      .map(
        (key, i) =>
          circle(323 + (i % 3) * 60, 120 + Math.floor(i / 3) * 50, 20, '#E1E6EA') +
          text(key, 323 + (i % 3) * 60, 128 + Math.floor(i / 3) * 50, 22, INK),
      )
      .join('') +
    circle(383, 276, 22, '#2F8A5B') +
    symbol('phone', 383, 276, 26, '#fff');
  // The keys must match those of APPS, since app is looked up in both without a check. Functions
  // are stored so that just the chosen screen is built.
  const bodies: Record<string, () => string> = {
    // A caller gives an incoming call with two buttons, and the text is then left out. Text alone
    // gives a screen ready to dial, and with neither the keypad shows.
    call: () =>
      scene.caller
        ? circle(383, 130, 42, '#C3DCEB') +
          text(scene.caller[0]!, 383, 146, 44, BLUE) +
          text(scene.caller, 383, 206, 26, INK, { max: 180 }) +
          circle(333, 264, 26, RED) +
          circle(433, 264, 26, '#2F8A5B') +
          symbol('phone', 433, 264, 30, '#fff') +
          `<g transform="rotate(135 333 264)">${symbol('phone', 333, 264, 30, '#fff')}</g>`
        : words
          ? textBox(words, 296, 100, 174, 110, INK, 60) +
            circle(383, 264, 28, '#2F8A5B') +
            symbol('phone', 383, 264, 32, '#fff')
          : keys(),
    emergency: () =>
      textBox(words || 'SOS', 296, 90, 174, 130, RED, 80) +
      circle(383, 264, 28, RED) +
      symbol('phone', 383, 264, 32, '#fff'),
    message: () =>
      rect(300, 92, 166, 96, '#DCEBFA', 16) +
      path('M316 186l-8 20 30-18z', '#DCEBFA') +
      (words ? textBox(words, 308, 98, 150, 84, INK, 24) : grey(316, 114, [130, 110, 80])) +
      rect(336, 216, 130, 46, '#CDEFD8', 16) +
      grey(350, 234, [90]),
    // The same route is stroked twice, 26 wide in white and then 10 in blue, which leaves 8 units
    // of white road on either side. Both paths must stay identical.
    satnav: () =>
      rect(290, 70, 186, 250, '#DDF0D2') +
      stroke('M300 300l60-60 20-70 80-50', '#fff', 26) +
      stroke('M300 300l60-60 20-70 80-50', '#0A55B5', 10) +
      circle(360, 240, 12, '#F4661B', 'stroke="#fff" stroke-width="4"') +
      (words
        ? rect(300, 76, 166, 40, '#fff', 8) + text(words, 383, 103, 20, INK, { max: 150 })
        : ''),
    // At 0.44 the 400-wide card becomes 176 wide and sits centred on x = 383. It gets no lines, so
    // it shows grey bars, and the text goes below it.
    licence: () =>
      place(card('PERMIS', [], '#FBE4EA', '#C75B7A', true).svg, 295, 110, 0.44) +
      (words ? text(words, 383, 256, 20, INK, { max: 176 }) : ''),
  };
  return (
    ellipse(383, 330, 150, 12, '#000', 'opacity=".1"') +
    rect(276, 8, 214, 340, '#23262D', 28) +
    rect(286, 18, 194, 330, '#fff', 20) +
    path('M286 38q0-20 20-20h154q20 0 20 20v30H286z', colour) +
    text(title, 383, 53, 21, '#fff') +
    bodies[app]!()
  );
}
