// What a deployment gives when it builds: the variables that src/environments/build-values.ts declares.
import { readFileSync } from 'node:fs';

const DECLARED = new URL('../src/environments/build-values.ts', import.meta.url);
/** Without them the servers refuse every request. */
const SECRETS = ['QRN_SECRET_API', 'QRN_SECRET_WORD'];

/** The builder's arguments for a build that meets the real servers; ends the command if it lacks a value. */
export function deploymentValues(...alsoNeeded) {
  const missing = [...SECRETS, ...alsoNeeded].filter((name) => !process.env[name]);
  if (missing.length) {
    console.error(`Not built, for lack of ${missing.join(' and ')}: see docs/going-live.md`);
    process.exit(1);
  }
  const declared = readFileSync(DECLARED, 'utf8').matchAll(/declare const (\w+): (string \|)?/g);
  return [...declared].flatMap(([, name, isText]) => {
    const value = process.env[name];
    return value ? ['--define', `${name}=${isText ? JSON.stringify(value) : value}`] : [];
  });
}
