// The build cuts shared code into dozens of crumbs, and each costs a poor network another trip. This
// puts what several pages share into one file, after the build and in place.
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { rolldown } from 'rolldown';

/** Code that so many pages use comes with the first of them. */
const SHARED_BY = 6;

export async function mergeChunks(folder) {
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
  const { output } = await bundle.generate({
    minify: { mangle: false, compress: false },
    entryFileNames: 'main-[hash].js',
    chunkFileNames: ({ name }) => `${name.replace(/-[\w-]{8}$/, '')}-[hash].js`,
    codeSplitting: {
      groups: [
        { name: 'main', tags: ['$initial'], priority: 2 },
        { name: 'shared', minShareCount: SHARED_BY, priority: 1 },
      ],
    },
  });
  await bundle.close();

  for (const file of scripts) rmSync(join(folder, file));
  for (const { fileName, code } of output) writeFileSync(join(folder, fileName), code);
  const entry = output.find((chunk) => chunk.isEntry).fileName;
  const preloads = /<link rel="modulepreload"[^>]*>/g;
  writeFileSync(index, page.replace(preloads, '').replaceAll(main, entry));
  return { before: scripts.size, after: output.length };
}
