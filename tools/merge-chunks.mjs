// The build cuts shared code into dozens of crumbs, and each costs a poor network another trip. This
// puts what every first page needs into one file, and what some of them share into a few, after the
// build and in place. The rest stays as it is cut, so that the start does not grow with the number
// of pages.
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { rolldown } from 'rolldown';
import { crashScript } from './crash-script.mjs';
import { callsTooNew } from './old-engines.mjs';

/** They and all that they import come first, whichever page is opened. */
const AT_START = [
  'src/app/start-up.ts',
  'src/app/ui/toast/toaster-service.ts',
  'src/app/splash/first-screen-service.ts',
  'src/app/core/outlets/event-outlets.ts',
  'src/app/engagement/offered/gamification-service.ts',
  'src/app/theory/courses/offered/zaz-lessons-service.ts',
  'src/app/driving/booking/offered/reserver-lecon-service.ts',
];
/** It fetches its helpers one after the other, at every start. */
const ION_APP = '@ionic/core/components/ion-app.js';
/** Where a visit begins, by its path. */
const FIRST_PAGES = {
  login: 'src/app/account/login/login-page/login-page.ts',
  code: 'src/app/home/theory/code-home-page/code-home-page.ts',
  conduite: 'src/app/home/driving/conduite-home-page/conduite-home-page.ts',
  dashboard: 'src/app/home/dashboard/dashboard-page/dashboard-page.ts',
};
/** What a wide window adds to a first page. */
const WIDE_PARTS = 'src/app/home/dashboard/wide-parts.ts';
/** In bytes. */
const LARGE = 10_000;
/**
 * Has Chromium compile all of a file while it arrives, beside the page's thread, for 0.9 MB of
 * memory; other browsers pass it over. An empty text turns it off.
 */
const COMPILE_AHEAD = '//# allFunctionsCalledOnLoad\n';

/** Names the group that a built file joins, from the builder's account of what imports what. */
function grouping({ outputs }) {
  const built = (source, isIt) => {
    const file = Object.keys(outputs).find((name) => isIt(outputs[name]));
    if (!file) throw new Error(`${source} is no longer loaded by itself: see merge-chunks.mjs`);
    return file;
  };
  const builtFrom = (source) => built(source, ({ entryPoint }) => entryPoint === source);
  const importsOf = (file, how) =>
    (outputs[file]?.imports ?? []).filter(({ kind }) => kind === how).map(({ path }) => path);
  const withImports = (roots) => {
    const files = new Set(roots);
    for (const file of files) for (const one of importsOf(file, 'import-statement')) files.add(one);
    return files;
  };

  // Where `node_modules` is a link, the account names the folder that it leads to.
  const ionApp = built(ION_APP, ({ inputs }) =>
    Object.keys(inputs).some((input) => input.endsWith(ION_APP)),
  );
  const helpers = importsOf(ionApp, 'dynamic-import').filter((file) =>
    outputs[file].entryPoint?.includes('@ionic/'),
  );
  const atStart = withImports([...AT_START.map(builtFrom), ...helpers]);
  const shared = Object.values(FIRST_PAGES).map((page) =>
    withImports(importsOf(builtFrom(page), 'import-statement')),
  );
  const wide = withImports([builtFrom(WIDE_PARTS)]);
  for (const page of Object.values(FIRST_PAGES)) wide.delete(builtFrom(page));
  const others = Object.keys(outputs).filter((file) => !wide.has(file));
  // Who needs a small part of it does not fetch the large ones.
  const isSmallPart = (file) =>
    wide.has(file) &&
    outputs[file].bytes < LARGE &&
    others.some((other) => importsOf(other, 'import-statement').includes(file));
  return (file) => {
    const users = shared.flatMap((files, page) => (files.has(file) ? [page] : []));
    if (atStart.has(file) || users.length === shared.length) return 'first';
    if (users.length) return `of-pages-${users.join('-')}`;
    return isSmallPart(file) ? 'wide-parts' : null;
  };
}

/**
 * Runs in the page. A first page that is opened by its address shows nothing until all its files are
 * there: they come side by side with the main script. The splash page has the line to itself.
 */
function fetchAhead(pages) {
  const { document, location } = globalThis;
  for (const href of pages[location.pathname] ?? []) {
    const link = Object.assign(document.createElement('link'), { rel: 'modulepreload', href });
    document.head.append(link);
  }
}

/** The script that calls `fetchAhead` with the names of the merged files. */
function fetchingAhead(chunks, { outputs }) {
  const pages = Object.entries(FIRST_PAGES).map(([path, source]) => {
    const isPage = (file) => outputs[file]?.entryPoint === source;
    const files = new Set([chunks.find(({ moduleIds }) => moduleIds.some(isPage)).fileName]);
    for (const file of files) {
      for (const one of chunks.find(({ fileName }) => fileName === file).imports) files.add(one);
    }
    return [`/${path}`, [...files]];
  });
  return `<script>(${fetchAhead})(${JSON.stringify(Object.fromEntries(pages))})</script>`;
}

/** `environment`: the one that crash reports name. */
export async function mergeChunks(output, environment = '') {
  const folder = join(output, 'browser');
  const stats = join(output, 'browser-stats.json');
  const account = JSON.parse(readFileSync(stats, 'utf8'));
  const groupOf = grouping(account);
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
    minify: { mangle: true, compress: false },
    comments: false,
    entryFileNames: 'main-[hash].js',
    chunkFileNames: ({ name }) => `${name === 'first' ? name : 'chunk'}-[hash].js`,
    codeSplitting: {
      groups: [
        { name: 'main', tags: ['$initial'], priority: 2 },
        { name: 'first', test: (file) => groupOf(file) === 'first', priority: 1 },
        { name: groupOf, debugName: 'of-pages', includeDependenciesRecursively: false },
      ],
    },
  });
  await bundle.close();
  const late = chunks.flatMap(({ code }) => callsTooNew(code));
  if (late.length) throw new Error(`Too new for the phones we promise: ${late.join(' … ')}`);

  // The scripts lose their comments, and with them their makers' licences.
  const licences = readFileSync(join(output, '3rdpartylicenses.txt'));
  writeFileSync(join(folder, 'quorna-assets/packages.txt'), licences);
  for (const file of scripts) rmSync(join(folder, file));
  for (const { fileName, code } of chunks) {
    const atOnce = /^(main|first)-/.test(fileName);
    writeFileSync(join(folder, fileName), atOnce ? COMPILE_AHEAD + code : code);
  }
  const entry = chunks.find((chunk) => chunk.isEntry).fileName;
  const preloads = /<link rel="modulepreload"[^>]*>/g;
  const merged = page.replace(preloads, '').replaceAll(main, entry);
  // Before the styles: a script after them waits for them.
  const scriptsOfPage = (await crashScript(environment)) + fetchingAhead(chunks, account);
  writeFileSync(
    index,
    merged.replace('</title>', () => `</title>${scriptsOfPage}`),
  );
  return { before: scripts.size, after: chunks.length };
}
