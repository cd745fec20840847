// The build cuts shared code into dozens of crumbs, and each costs a poor network another trip. This
// puts what every first page needs into one file, after the build and in place. The rest stays as it
// is cut, so that the start does not grow with the number of pages.
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { rolldown } from 'rolldown';

/** They and all that they import come first, whichever page is opened. */
const AT_START = ['src/app/start-up.ts', 'src/app/ui/toast/toaster-service.ts'];
/** What this page shares with others (frame, bars, fields) comes with them. */
const FIRST_PAGE = 'src/app/account/login/login-page/login-page.ts';
/**
 * Has Chromium compile all of a file while it arrives, beside the page's thread, for 0.9 MB of
 * memory; other browsers pass it over. An empty text turns it off.
 */
const COMPILE_AHEAD = '//# allFunctionsCalledOnLoad\n';

/** The built files that the start needs, from the builder's account of what imports what. */
function firstFiles({ outputs }) {
  const builtFrom = (source) => {
    const file = Object.keys(outputs).find((name) => outputs[name].entryPoint === source);
    if (!file) throw new Error(`${source} is no longer loaded by itself: see merge-chunks.mjs`);
    return file;
  };
  const page = builtFrom(FIRST_PAGE);
  const files = new Set([page, ...AT_START.map(builtFrom)]);
  for (const file of files) {
    for (const { path, kind } of outputs[file]?.imports ?? []) {
      if (kind === 'import-statement') files.add(path);
    }
  }
  files.delete(page);
  return files;
}

export async function mergeChunks(output) {
  const folder = join(output, 'browser');
  const stats = join(output, 'browser-stats.json');
  const first = firstFiles(JSON.parse(readFileSync(stats, 'utf8')));
  rmSync(stats);
  const index = join(folder, 'index.html');
  const page = readFileSync(index, 'utf8');
  const [main] = /main-[\w-]+\.js/.exec(page) ?? [];
  if (!main) throw new Error('The page names no main script');
  const scripts = new Set(readdirSync(folder).filter((file) => file.endsWith('.js')));

  const bundle = await rolldown({
    input: main,
    preserveEntrySignatures: 'allow-extension',
    plugins: [
      {
        name: 'built-files',
        resolveId: (source) => {
          const file = source.replace(/^\.\//, '');
          return scripts.has(file) ? file : { id: source, external: true };
        },
        load: (file) => readFileSync(join(folder, file), 'utf8'),
      },
    ],
  });
  const { output: chunks } = await bundle.generate({
    minify: { mangle: false, compress: false },
    entryFileNames: 'main-[hash].js',
    chunkFileNames: ({ name }) => `${name === 'first' ? name : 'chunk'}-[hash].js`,
    codeSplitting: {
      groups: [
        { name: 'main', tags: ['$initial'], priority: 2 },
        { name: 'first', test: (file) => first.has(file), priority: 1 },
      ],
    },
  });
  await bundle.close();

  for (const file of scripts) rmSync(join(folder, file));
  for (const { fileName, code } of chunks) {
    const atOnce = /^(main|first)-/.test(fileName);
    writeFileSync(join(folder, fileName), atOnce ? COMPILE_AHEAD + code : code);
  }
  const entry = chunks.find((chunk) => chunk.isEntry).fileName;
  const preloads = /<link rel="modulepreload"[^>]*>/g;
  writeFileSync(index, page.replace(preloads, '').replaceAll(main, entry));
  return { before: scripts.size, after: chunks.length };
}
