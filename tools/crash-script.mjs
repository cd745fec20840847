import { readFileSync } from 'node:fs';
import { rolldown } from 'rolldown';

const at = (path) => new URL(`../${path}`, import.meta.url);
const { version } = JSON.parse(readFileSync(at('package.json'), 'utf8'));

/** The crash reporter as a script for the page; empty where reports go nowhere. */
export async function crashScript(environment) {
  const address = process.env.QRN_SENTRY_ADDR;
  if (!environment || !address) return '';
  const target = JSON.stringify({ address, environment, version });
  const bundle = await rolldown({
    input: at('src/app/platform/crash/crash-in-page.ts').pathname,
    // Engines that are too old for the application can still say so.
    transform: { target: 'es2018', define: { CRASH_TARGET: target } },
  });
  const { output } = await bundle.generate({ format: 'iife', minify: true });
  await bundle.close();
  return `<script>${output[0].code.trim()}</script>`;
}
