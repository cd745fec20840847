// npm run build: the application as it is delivered, in dist/quorna. What follows goes to the builder,
// such as `-- --configuration production`; without it the build is for this machine.
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { deploymentValues } from './build-values.mjs';
import { install, root, run } from './set-up.mjs';

const given = process.argv.slice(2);
const { values } = parseArgs({
  args: given,
  options: { configuration: { type: 'string', short: 'c', default: 'local' } },
  strict: false,
});
const isForHere = ['local', 'live'].includes(values.configuration);
const defines = isForHere ? [] : deploymentValues();
install();
const { code, output } = await run('ng', ['build', 'quorna', '--stats-json', ...defines, ...given]);
if (code !== 0) {
  console.error(output);
  process.exit(code);
}
const { mergeChunks } = await import('./merge-chunks.mjs');
const environment = isForHere ? '' : values.configuration;
const { before, after } = await mergeChunks(join(root, 'dist/quorna'), environment);
console.log(`Built: ${after} scripts, ${before} before shared code was put together`);
if (!isForHere) await run('node', ['tools/print-headers.ts'], { stdio: 'inherit' });
