// Draws contact sheets of the question bank (PNG). Needs rsvg-convert.
//   sheet.ts 5001-5012,5108 [folder]   picture, correction's picture, texts and answers; also "all" or "serie-2"
//     --blind        without the right answers and the corrections; the key goes to key.txt
//     --no-picture   blind, and the pictures hidden too
//     --pictures     pictures only, twenty a sheet
//     --grid         with the coordinates that marks take
//   sheet.ts --signs [folder]          all signs with their code
import { execFileSync } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { bank, drawing, questionById, type Place } from '../../backend/bank/documents.ts';
import type { BankQuestion } from '../../backend/bank/question.ts';
import { SIGNS } from '../../backend/bank/scenes/codes.ts';
import { sign } from '../../backend/bank/scenes/signs/index.ts';
import { bankSeries } from '../../backend/bank/series.ts';

/**
 * Without "as const" the type would widen to string, which parseArgs does not accept as the kind
 * of an option.
 */
const flag = { type: 'boolean' } as const;
const { values: asked, positionals } = parseArgs({
  allowPositionals: true,
  options: { signs: flag, blind: flag, 'no-picture': flag, pictures: flag, grid: flag },
});
/**
 * The order of these two lines matters: shift takes the selection away, so that the folder is the
 * first positional left. With --signs there is no selection, nothing is shifted, and the first
 * positional is already the folder.
 */
const which = asked.signs ? 'signs' : (positionals.shift() ?? '');
const folder = positionals[0] ?? join(tmpdir(), 'sheets');
/**
 * The grid below covers 767 × 326 units; at 500 wide that is 326 × 500 / 767, or about 213 high.
 * LINE is the distance between two lines of text.
 */
const [WIDE, HIGH, LINE] = [500, 213, 16];

/**
 * The ampersand goes first, or the one in "&lt;" would be escaped again. Quotes stay, so the
 * result fits between tags but not in an attribute.
 */
const escape = (words: string) => words.replace(/&/g, '&amp;').replace(/</g, '&lt;');
/**
 * A line is one character that is no space and up to "length" more, ending before a space or at
 * the end: "one two six" with 6 gives "one two" and "six". An empty text gives no lines.
 */
const wrap = (words: string, length: number) =>
  words.match(new RegExp(`\\S.{0,${length}}(?= |$)`, 'g')) ?? [];
/**
 * Here y is the top of the block, while SVG places text by its baseline: hence the 13, the size of
 * the font. Escaping comes after wrapping, so an entity is neither counted nor cut.
 */
const write = (lines: string[], x: number, y: number) =>
  lines
    .map((one, row) => `<text x="${x}" y="${y + 13 + row * LINE}">${escape(one)}</text>`)
    .join('');

/** Cells in rows, as many sheets as it takes. */
function sheets(cells: string[], columns: number, rows: number, w: number, h: number): void {
  for (let first = 0, number = 1; first < cells.length; first += columns * rows, number++) {
    const own = cells.slice(first, first + columns * rows);
    // Filled row by row: with 4 columns, cell 5 stands in column 1 of row 1, both counted from 0.
    const inner = own.map(
      (cell, i) =>
        `<g transform="translate(${(i % columns) * w + 6} ${Math.floor(i / columns) * h + 6})">${cell}</g>`,
    );
    // The height follows the rows in use, so the last sheet may be shorter; the width stays the
    // same.
    const size = `width="${columns * w + 6}" height="${Math.ceil(own.length / columns) * h + 6}"`;
    const input = `<svg xmlns="http://www.w3.org/2000/svg" ${size} font-family="DejaVu Sans" font-size="13"><rect width="100%" height="100%" fill="#EEF1F4"/>${inner.join('')}</svg>`;
    const file = join(folder, `sheet-${number}.png`);
    // The drawing goes in by standard input, and --unlimited lifts the parser's limits on large
    // documents. A failed conversion throws and ends the run.
    execFileSync('rsvg-convert', ['--unlimited', '-o', file], { input });
    console.log(file);
  }
}

/**
 * A code that ends in a colon needs words after it. They come from an example in the meaning,
 * where "(X:Paris)" gives "X:Paris"; without one, "Lyon" is added to the code.
 */
function signCell([code, meaning]: [string, string]): string {
  const example = /\((\w+:[^) ]+)/.exec(meaning)?.[1] ?? `${code}Lyon`;
  const board = sign(code.endsWith(':') ? example : code);
  // Fits the board into 150 × 120 and enlarges it by 1.3 at most. One of 300 × 100 gets 0.5, so
  // 150 × 50, and is centred at 5 and 37.
  const scale = Math.min(150 / board.w, 120 / board.h, 1.3);
  return (
    `<g transform="translate(${(160 - board.w * scale) / 2} ${(124 - board.h * scale) / 2}) scale(${scale})">${board.svg}</g>` +
    write(wrap(`${code} ${meaning}`, 21).slice(0, 2), 0, 124)
  );
}

/**
 * One list serves both directions, so the level lines from 400 on fall below a picture that is 326
 * high.
 */
const GRID = [100, 200, 300, 400, 500, 600, 700]
  .map(
    (at) =>
      `<path d="M${at} 0v326M0 ${at}h767" stroke="#f0f"/><g font-size="18" fill="#f0f"><text x="${at + 3}" y="18">${at}</text><text y="${at - 3}">${at}</text></g>`,
  )
  .join('');

/** Identifiers inside a picture get a name of their own, since a sheet holds many. */
function picture({ id }: BankQuestion, place: Place, x = 0): string {
  try {
    // The same prefix goes before a name and before its uses: for question 5001 in place 1, id="a"
    // becomes id="q50011a" and url(#a) becomes url(#q50011a). The grid goes in before the last
    // closing tag, so it lies over the picture, and only the first svg tag gets the position and
    // size.
    return (drawing(String(id), place) ?? '')
      .replace(/\bid="|url\(#/g, `$&q${id}${place}`)
      .replace(/<\/svg>$/, `${asked.grid ? GRID : ''}</svg>`)
      .replace('<svg ', `<svg x="${x}" width="${WIDE}" height="${HIGH}" `);
  } catch (error) {
    // One picture that cannot be drawn becomes a pink box, and the rest of the sheet is still
    // made.
    console.error(`${id}: ${(error as Error).message}`);
    return `<rect x="${x}" width="${WIDE}" height="${HIGH}" fill="#F3B6B6"/>`;
  }
}

function texts(question: BankQuestion, blind: boolean): string[] {
  const { id, text, parts, answers, right, why, law, film } = question;
  // With parts, the answers go in pairs: part 0 stands above A and B, part 1 above C and D.
  const choices = answers.flatMap((answer, i) => {
    const letter = 'ABCD'[i]!;
    const ticked = !blind && right.includes(letter);
    return [
      ...(parts && i % 2 === 0 ? [parts[i / 2]!] : []),
      `${ticked ? '☑' : '☐'} ${letter} ${answer}`,
    ];
  });
  const reasons = blind ? [] : [`→ ${why.join(' ')} [${law ?? 'no law'}]`];
  return [`${id}${film ? ' (film)' : ''} ${text}`, ...choices, ...reasons].flatMap((line) =>
    wrap(line, blind ? 38 : 72),
  );
}

function chosen(): BankQuestion[] {
  const serie = bankSeries.find(({ id }) => which === `serie-${id}`);
  if (serie) return serie.questions.map((id) => questionById(id)!);
  // "5001-5012,5108" becomes [5001, 5012] and [5108], where the missing end is taken to be the
  // start. Words become NaN, which no id compares with, so an unknown series selects nothing. The
  // result has the order of the bank, not that of the request.
  const ranges = which.split(',').map((range) => range.split('-').map(Number));
  return bank.filter(
    ({ id }) => which === 'all' || ranges.some(([from, to = from]) => id >= from! && id <= to!),
  );
}

mkdirSync(folder, { recursive: true });
const questions = chosen();
if (asked.signs) sheets(Object.entries(SIGNS).map(signCell), 10, 6, 166, 162);
else if (!questions.length) {
  console.error('Which questions? 5001-5012,5108 or serie-2 or all; or --signs');
  process.exitCode = 1;
} else if (asked.pictures) {
  const cell = (one: BankQuestion) =>
    picture(one, '1') + write(texts(one, false).slice(0, 1), 0, HIGH);
  sheets(questions.map(cell), 4, 5, WIDE + 6, HIGH + 22);
} else if (asked.blind || asked['no-picture']) {
  // The texts keep their distance from the left even when the picture is hidden. Both blind forms
  // write the key.
  const cell = (one: BankQuestion) =>
    (asked['no-picture'] ? '' : picture(one, '1')) + write(texts(one, true), WIDE + 8, 0);
  sheets(questions.map(cell), 2, 5, WIDE + 300, HIGH + 8);
  writeFileSync(
    join(folder, 'key.txt'),
    questions.map(({ id, right }) => `${id} ${right}\n`).join(''),
  );
} else {
  const cell = (one: BankQuestion) =>
    picture(one, '1') +
    picture(one, one.correction ? 'reponse' : '2', WIDE + 6) +
    write(texts(one, false), 2 * WIDE + 14, 0);
  sheets(questions.map(cell), 1, 5, 2 * WIDE + 540, HIGH + 8);
}
