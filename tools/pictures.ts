// Writes our icons and pictures from the lists beside the components that show them.
// Run by hand after a change of a list: npx node tools/pictures.ts
import { readFile, readdir, rm, writeFile } from 'node:fs/promises';

const root = new URL('../', import.meta.url);
const packages = new URL('node_modules/', root);
const out = new URL('public/quorna-assets/', root);
/**
 * Both writers add the sources they can't find, and the end of the script reports them together.
 */
const unknown: string[] = [];

/**
 * Reads one drawing per line: "home house-fill" gives the name home and the source house-fill,
 * while "bell" alone serves as both. A name given twice would make two symbols with one id, or one
 * picture over another, so it throws.
 */
async function list(path: string): Promise<[name: string, source: string][]> {
  const lines = (await readFile(new URL(path, root), 'utf8')).split('\n').filter(Boolean);
  const names = new Set<string>();
  return lines.map((line) => {
    const [name = '', source = name] = line.trim().split(/\s+/);
    if (names.has(name)) throw new Error(`${path} names ${name} twice`);
    names.add(name);
    return [name, source];
  });
}

async function iconSymbol([name, source]: [string, string]): Promise<string> {
  // So house-fill is read from fill/house-fill.svg, and house from bold/house-bold.svg.
  const file = source.endsWith('-fill') ? `fill/${source}` : `bold/${source}-bold`;
  const address = new URL(`@phosphor-icons/core/assets/${file}.svg`, packages);
  // A missing file is noted and leaves its symbol empty, so one run finds all the wrong names.
  const svg = await readFile(address, 'utf8').catch(() => void unknown.push(source));
  const shapes = svg?.replace(/^<svg[^>]*>|<\/svg>\s*$/g, '') ?? '';
  return `<symbol id="${name}" viewBox="0 0 256 256" fill="currentColor">${shapes}</symbol>`;
}

async function writeIcons(): Promise<void> {
  const symbols = await Promise.all((await list('src/app/ui/icon/icons.txt')).map(iconSymbol));
  const sprite = `<svg xmlns="http://www.w3.org/2000/svg">\n${symbols.join('\n')}\n</svg>\n`;
  await writeFile(new URL('icons/icons.svg', out), sprite);
}

async function writePictures(): Promise<void> {
  const wanted = await list('src/app/ui/picture/pictures.txt');
  const folder = new URL('pictures/', out);
  const set = new URL('@iconify-json/fluent-emoji-flat/icons.json', packages);
  const { icons } = JSON.parse(await readFile(set, 'utf8')) as {
    icons: Record<string, { body: string } | undefined>;
  };
  // Emptying the folder drops pictures that have left the list. It comes after both reads, so a
  // failure there leaves the old pictures alone.
  for (const file of await readdir(folder)) await rm(new URL(file, folder));
  for (const [name, source] of wanted) {
    const body = icons[source]?.body;
    if (!body) unknown.push(source);
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">${body}</svg>\n`;
    // Unlike an icon, an unknown picture gets no file at all.
    if (body) await writeFile(new URL(`${name}.svg`, folder), svg);
  }
}

async function writeLicences(): Promise<void> {
  const licence = await readFile(new URL('@phosphor-icons/core/LICENSE', packages), 'utf8');
  const holders = licence.replace(/^Copyright.*$/m, '$&\nCopyright (c) Microsoft Corporation');
  const head = 'The drawings in icons/ (Phosphor Icons) and pictures/ (Fluent Emoji):\n\n';
  await writeFile(new URL('licences.txt', out), head + holders);
}

// The three write to different places, so they can run side by side; the list of unknown sources
// is complete only after all have ended.
await Promise.all([writeIcons(), writePictures(), writeLicences()]);
if (unknown.length) {
  console.error(`No such drawing: ${unknown.join(', ')}`);
  process.exitCode = 1;
}
