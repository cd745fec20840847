// Draws contact sheets of the question bank's pictures (PNG).
//   sheet.ts THEME|all [folder]   questions of a theme's file, without their answers
//   sheet.ts --signs [folder]         all signs with code and meaning
import { execFileSync } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { SIGNS } from '../../backend/bank/scenes/codes.ts';
import { draw } from '../../backend/bank/scenes/draw.ts';
import { sign } from '../../backend/bank/scenes/signs/index.ts';
import type { BankQuestion } from '../../backend/bank/question.ts';

const QUESTIONS = new URL('../../backend/bank/questions/', import.meta.url);

interface Cell {
  name: string;
  svg: string;
}

const escape = (words: string) => words.replace(/&/g, '&amp;').replace(/</g, '&lt;');
const wrap = (words: string, length: number) =>
  words.split(/\s+/).reduce<string[]>((lines, word) => {
    const last = lines.at(-1);
    if (last !== undefined && last.length + word.length < length)
      lines[lines.length - 1] = `${last} ${word}`;
    else lines.push(word);
    return lines;
  }, []);

/** Cells in rows on one page; rsvg-convert makes it a PNG. */
function page(
  cells: Cell[],
  file: string,
  columns: number,
  w: number,
  h: number,
  letters: number,
  lines: number,
) {
  const size = 15;
  const step = h + lines * (size + 4) + 14;
  const inner = cells.map((cell, i) => {
    const [x, y] = [(i % columns) * (w + 12) + 8, Math.floor(i / columns) * step + 8];
    const words = wrap(cell.name, letters)
      .slice(0, lines)
      .map((one, row) => `<text x="0" y="${h + 17 + row * (size + 4)}">${escape(one)}</text>`);
    return `<g transform="translate(${x} ${y})">${cell.svg}${words.join('')}</g>`;
  });
  const [width, height] = [columns * (w + 12) + 8, Math.ceil(cells.length / columns) * step + 8];
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" font-family="DejaVu Sans" font-size="${size}"><rect width="100%" height="100%" fill="#EEF1F4"/>${inner.join('')}</svg>`;
  writeFileSync(`${file}.svg`, svg);
  execFileSync('rsvg-convert', ['--unlimited', '-o', `${file}.png`, `${file}.svg`]);
  console.log(`${file}.png`);
}

function pages(
  cells: Cell[],
  folder: string,
  name: string,
  each: number,
  ...look: [number, number, number, number, number]
) {
  for (let i = 0; i < cells.length; i += each)
    page(cells.slice(i, i + each), join(folder, `${name}-${i / each + 1}`), ...look);
}

function signCells(): Cell[] {
  return Object.entries(SIGNS).map(([code, meaning]) => {
    const example = /\((\w+:[^),]+?)(?: pour [^)]+)?[),]/.exec(meaning)?.[1] ?? `${code}Lyon`;
    const board = sign(
      code.endsWith(':') ? (example.startsWith(code) ? example : `${code}Lyon`) : code,
    );
    const scale = Math.min(150 / board.w, 120 / board.h, 1.3);
    return {
      name: `${code} ${meaning}`,
      svg: `<g transform="translate(${(160 - board.w * scale) / 2} ${(124 - board.h * scale) / 2}) scale(${scale})">${board.svg}</g>`,
    };
  });
}

/** Identifiers inside a picture get a name of their own, since a sheet holds many. */
function picture(question: BankQuestion, scene: BankQuestion['picture'], note = ''): Cell {
  const id = `${question.id}${note}`;
  try {
    const svg = draw(scene);
    if (svg.length > 30_000) console.warn(`${id}: ${Math.round(svg.length / 1000)} kB`);
    const own = svg
      .replace(/\bid="/g, `id="q${id}`)
      .replace(/url\(#/g, `url(#q${id}`)
      .replace(/href="#/g, `href="#q${id}`);
    return {
      name: `${id} ${question.text}${question.parts ? ` / ${question.parts.join(' / ')}` : ''}`,
      svg: own.replace('<svg ', '<svg width="575" height="244" '),
    };
  } catch (error) {
    console.error(`${id}: ${(error as Error).message}`);
    return {
      name: `${id} FAILED: ${(error as Error).message}`,
      svg: '<rect width="575" height="244" fill="#F3B6B6"/>',
    };
  }
}

async function questionCells(theme: string): Promise<Cell[]> {
  const { questions } = (await import(new URL(`${theme}.ts`, QUESTIONS).href)) as {
    questions: BankQuestion[];
  };
  return questions.flatMap((one) => [
    picture(one, one.picture),
    ...(one.secondPicture ? [picture(one, one.secondPicture, 'b')] : []),
  ]);
}

const [what = '', folder = join(tmpdir(), 'sheets')] = process.argv.slice(2);
mkdirSync(folder, { recursive: true });
if (what === '--signs') pages(signCells(), folder, 'signs', 70, 10, 160, 124, 19, 1);
else {
  const all = readdirSync(QUESTIONS)
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.spec.ts'))
    .map((file) => file.slice(0, -3));
  if (what !== 'all' && !existsSync(new URL(`${what}.ts`, QUESTIONS))) {
    console.error(`Which theme? all, ${all.join(', ')}, or --signs`);
    process.exit(1);
  }
  for (const theme of what === 'all' ? all : [what])
    pages(await questionCells(theme), folder, theme, 12, 3, 575, 244, 66, 3);
}
