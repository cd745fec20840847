// Texts, ours and the servers', write both ' and ’. This makes a font of one sign, Ubuntu's curved
// apostrophe, that draws both. Run by hand after a change of font:
//   npm install --no-save opentype.js@1.3.4 && node tools/apostrophe.mjs
import { readFile, writeFile } from 'node:fs/promises';
import opentype from 'opentype.js';

const root = new URL('../', import.meta.url);

async function fontFace(weight) {
  const file = `node_modules/@fontsource/ubuntu/files/ubuntu-latin-${weight}-normal.woff`;
  const ubuntu = opentype.parse(new Uint8Array(await readFile(new URL(file, root))).buffer);
  const { path, advanceWidth } = ubuntu.charToGlyph('’');
  const sign = (name, unicode) => new opentype.Glyph({ name, unicode, path, advanceWidth });
  const font = new opentype.Font({
    familyName: 'Ubuntu derivative Apostrophe',
    styleName: String(weight),
    license: 'Ubuntu Font Licence 1.0',
    copyright: ubuntu.getEnglishName('copyright'),
    unitsPerEm: ubuntu.unitsPerEm,
    ascender: ubuntu.ascender,
    descender: ubuntu.descender,
    glyphs: [
      new opentype.Glyph({ name: '.notdef', advanceWidth, path: new opentype.Path() }),
      sign('quotesingle', 0x27),
      sign('quoteright', 0x2019),
    ],
  });
  return `@font-face {
  font-family: Ubuntu;
  font-weight: ${weight};
  unicode-range: U+27, U+2019;
  src: url('data:font/otf;base64,${Buffer.from(font.toArrayBuffer()).toString('base64')}');
}
`;
}

const faces = await Promise.all([400, 500, 700].map(fontFace));
const head = '/* Written by tools/apostrophe.mjs. It comes after the font that it amends. */\n';
await writeFile(new URL('src/styles/apostrophe.css', root), head + faces.join(''));
