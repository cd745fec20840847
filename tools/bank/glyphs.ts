// Writes the outlines of Ubuntu’s letters to backend/bank/scenes/glyphs.ts (format it afterwards): pictures shown by <img> know no web font.
import { readFileSync, writeFileSync } from 'node:fs';
import { inflateSync } from 'node:zlib';

const root = new URL('../../', import.meta.url);
const LETTERS =
  ' !"#%&\'()*+,-./0123456789:;=?@ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz°²·«»’–—…€ÀÂÇÈÉÊËÎÏÔÙÛàâäçèéêëîïôöùûüœŒ×½';
/**
 * The font's own units are scaled to this size, so that whole numbers are fine enough and the
 * paths stay short.
 */
const EM = 200;

type Point = { x: number; y: number; on: boolean };

/**
 * Unpacks the tables of a WOFF file, maps characters to glyph numbers, then gives the width and
 * path of each sign in `LETTERS`.
 */
function readFont(file: URL) {
  const woff = readFileSync(file);
  const tables = new Map<string, Buffer>();
  // The table directory starts after a header of 44 bytes and has 20 bytes per table.
  for (let i = 0, at = 44; i < woff.readUInt16BE(12); i++, at += 20) {
    const [offset, packed, length] = [4, 8, 12].map((n) => woff.readUInt32BE(at + n)) as [
      number,
      number,
      number,
    ];
    const data = woff.subarray(offset, offset + packed);
    // A table that compression would not shrink is stored as it is, and inflating it would throw.
    tables.set(woff.toString('latin1', at, at + 4), packed < length ? inflateSync(data) : data);
  }
  const table = (name: string) => tables.get(name)!;
  const [head, loca, glyf, hmtx, cmap] = ['head', 'loca', 'glyf', 'hmtx', 'cmap'].map(table) as [
    Buffer,
    Buffer,
    Buffer,
    Buffer,
    Buffer,
  ];
  const scale = EM / head.readUInt16BE(18);
  const widths = table('hhea').readUInt16BE(34);
  // The short form of `loca` stores half of each offset, hence the doubling.
  const start = (id: number) =>
    head.readInt16BE(50) ? loca.readUInt32BE(id * 4) : loca.readUInt16BE(id * 2) * 2;

  const ids = new Map<number, number>();
  for (let i = 0; i < cmap.readUInt16BE(2); i++) {
    const sub = cmap.readUInt32BE(8 + i * 8);
    // Only format 4, which lists ranges of characters, is read.
    if (cmap.readUInt16BE(sub) !== 4) continue;
    // This is twice the number of ranges, that is the length in bytes of each of the parallel
    // arrays; so `j` steps by 2 and serves as an offset in all four.
    const n = cmap.readUInt16BE(sub + 6);
    for (let j = 0; j < n; j += 2) {
      const [end, first] = [cmap.readUInt16BE(sub + 14 + j), cmap.readUInt16BE(sub + 16 + n + j)];
      const [delta, range] = [
        cmap.readUInt16BE(sub + 16 + 2 * n + j),
        cmap.readUInt16BE(sub + 16 + 3 * n + j),
      ];
      for (let c = first; c <= end && c < 0xffff; c++) {
        // A non-zero `range` counts from its own position in the file to a list of glyph numbers.
        // Otherwise the character code itself is the base.
        const id = range ? cmap.readUInt16BE(sub + 16 + 3 * n + j + range + (c - first) * 2) : c;
        // Zero means no glyph and must not be shifted. The mask lets the unsigned `delta` act as a
        // negative one: 65 + 65507 becomes 36.
        if (id) ids.set(c, (id + delta) & 0xffff);
      }
    }
  }

  function contours(id: number): Point[][] {
    let at = start(id);
    // A sign without ink, such as the space, has no data; reading on would take the next glyph's.
    if (at === start(id + 1)) return [];
    const count = glyf.readInt16BE(at);
    at += 10;
    // A negative count marks a glyph composed of others, such as a letter and its accent. Each
    // part is read by recursion and shifted; bit 32 says that another follows.
    if (count < 0) {
      const all: Point[][] = [];
      for (let flags = 32; flags & 32;) {
        flags = glyf.readUInt16BE(at);
        const part = glyf.readUInt16BE(at + 2);
        const wide = flags & 1;
        const [dx, dy] = wide
          ? [glyf.readInt16BE(at + 4), glyf.readInt16BE(at + 6)]
          : [glyf.readInt8(at + 4), glyf.readInt8(at + 5)];
        // Steps over this part's numbers and any scale after them, to reach the next part.
        at += (wide ? 8 : 6) + (flags & 8 ? 2 : flags & 64 ? 4 : flags & 128 ? 8 : 0);
        all.push(...contours(part).map((c) => c.map((q) => ({ ...q, x: q.x + dx, y: q.y + dy }))));
      }
      return all;
    }
    const ends = Array.from({ length: count }, (_, i) => glyf.readUInt16BE(at + i * 2));
    at += count * 2;
    // Skips the hinting instructions, whose length comes first.
    at += 2 + glyf.readUInt16BE(at);
    const total = ends.at(-1)! + 1;
    const flags: number[] = [];
    while (flags.length < total) {
      const flag = glyf[at++]!;
      flags.push(flag);
      // Bit 8 means that the next byte tells how many more times the flag repeats.
      if (flag & 8) for (let n = glyf[at++]!; n > 0; n--) flags.push(flag);
    }
    // Coordinates are stored as differences, so `value` adds them up. For a one-byte step the
    // `same` bit gives the sign; otherwise it means no change and no bytes are read.
    const axis = (short: number, same: number) => {
      let value = 0;
      return flags.map((flag) => {
        if (flag & short) value += flag & same ? glyf[at++]! : -glyf[at++]!;
        else if (!(flag & same)) {
          value += glyf.readInt16BE(at);
          at += 2;
        }
        return value;
      });
    };
    // The x values must be read before the y values: both calls advance the same `at`, and the
    // file holds them in that order.
    const xs = axis(2, 16);
    const ys = axis(4, 32);
    // `ends` holds last indexes: 3 and 7 give points 0 to 3 and 4 to 7.
    return ends.map((end, i) => {
      const first = i ? ends[i - 1]! + 1 : 0;
      return flags
        .slice(first, end + 1)
        .map((flag, j) => ({ x: xs[first + j]!, y: ys[first + j]!, on: !!(flag & 1) }));
    });
  }

  function outline(id: number): string {
    let d = '';
    for (const raw of contours(id)) {
      // Font heights grow upwards and SVG's downwards, hence the minus.
      const pts = raw.map((q) => ({
        x: Math.round(q.x * scale),
        y: Math.round(-q.y * scale),
        on: q.on,
      }));
      const middle = (a: Point, b: Point): Point => ({
        x: Math.round((a.x + b.x) / 2),
        y: Math.round((a.y + b.y) / 2),
        on: true,
      });
      // Between two control points the font leaves out the curve point halfway; it is put back
      // here.
      const full = pts.flatMap((q, i) => {
        const next = pts[(i + 1) % pts.length]!;
        return q.on || next.on ? [q] : [q, middle(q, next)];
      });
      const first = full.findIndex((q) => q.on);
      // Turns the contour so that it starts on a curve point, and repeats that point to close it:
      // from index 2 of 5 the order is 2, 3, 4, 0, 1, 2.
      const loop = [...full.slice(first), ...full.slice(0, first + 1)];
      let now = loop[0]!;
      d += `M${now.x} ${now.y}`;
      for (let i = 1; i < loop.length; i++) {
        const q = loop[i]!;
        // A control point is followed by the end of its curve, so both are consumed in one round.
        const to = q.on ? q : loop[++i]!;
        const by = (p: Point) => `${p.x - now.x} ${p.y - now.y}`;
        if (q.on && q.x === now.x) d += `v${q.y - now.y}`;
        else if (q.on && q.y === now.y) d += `h${q.x - now.x}`;
        else d += q.on ? `l${by(q)}` : `q${by(q)} ${by(to)}`;
        now = to;
      }
      d += 'z';
    }
    // A minus sign already separates two numbers, so the space before it can go.
    return d.replace(/ -/g, '-');
  }

  const letters: Record<string, [number, string]> = {};
  for (const letter of LETTERS) {
    const id = ids.get(letter.codePointAt(0)!);
    if (id === undefined) throw new Error(`The font has no "${letter}"`);
    // Glyphs past the last stored width share that one, hence the `Math.min`.
    letters[letter] = [
      Math.round(hmtx.readUInt16BE(Math.min(id, widths - 1) * 4) * scale),
      outline(id),
    ];
  }
  return letters;
}

const font = (weight: number) =>
  JSON.stringify(
    readFont(
      new URL(`node_modules/@fontsource/ubuntu/files/ubuntu-latin-${weight}-normal.woff`, root),
    ),
  );
// Replaces the whole file. `EM` is written along with the letters, so widths and outlines can be
// scaled by the size they were made for.
writeFileSync(
  new URL('backend/bank/scenes/glyphs.ts', root),
  `// Written by tools/bank/glyphs.ts. Width and outline of each letter, ${EM} units to the em.
type Glyphs = Record<string, [number, string]>;
export const EM = ${EM};
export const BOLD: Glyphs = ${font(700)};
export const MEDIUM: Glyphs = ${font(500)};
`,
);
