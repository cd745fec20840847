/*
 * Turns one command into phone projects that are ready for their studios. The words of the command
 * line are split into phones and builder options; the web application is then built and merged
 * once, and each phone's project is created if absent, fitted and synced. The order matters, since
 * each step works on what the one before has left.
 */
import { existsSync } from 'node:fs';
import { join, relative, resolve } from 'node:path';
import config from '../../capacitor.config.ts';
import { deploymentValues } from '../build-values.mjs';
import { mergeChunks } from '../merge-chunks.mjs';
import { root, run } from '../set-up.mjs';
import { fitAndroid } from './android.ts';
import { deployment } from './deployment.ts';
import { fitIos } from './ios.ts';
import { writeLinkFiles } from './links.ts';

const PHONES = {
  android: { fit: fitAndroid, studio: 'Android Studio' },
  ios: { fit: fitIos, studio: 'Xcode' },
};
type Phone = keyof typeof PHONES;

/**
 * For example, "android --verbose" gives the phone android and passes --verbose on to the builder.
 */
const given = process.argv.slice(2);
const phones = given.filter((word): word is Phone => Object.hasOwn(PHONES, word));
const forBuilder = given.filter((word) => !Object.hasOwn(PHONES, word));
if (!phones.length) {
  console.error('Which phone? npm run phone -- android, or npm run phone -- ios');
  process.exit(1);
}

/** Says nothing unless the command fails; warnings of Capacitor are for the engineer. */
async function must(command: string, args: string[]): Promise<void> {
  const { code, output } = await run(command, args);
  if (code !== 0 || (command === 'cap' && output.includes('[warn]'))) console.error(output);
  // Exiting here keeps later steps from working on a failed build.
  if (code !== 0) process.exit(code);
}

forBuilder.unshift(...deploymentValues(...(phones.includes('ios') ? ['QRN_IOS_APP_ID'] : [])));
console.log('Building for production…');
if (deployment.googleServices) forBuilder.push('--define', 'QRN_ANDROID_PUSH=true');
/**
 * mergeChunks reads the account that --stats-json writes, and deletes it afterwards.
 */
const build = ['build', 'quorna', '--configuration', 'production,phone', '--stats-json'];
await must('ng', [...build, ...forBuilder]);
await mergeChunks(join(root, 'dist/phone'), 'production');

for (const phone of phones) {
  const { fit, studio } = PHONES[phone];
  const project = resolve(root, config[phone]!.path!);
  // An existing project is kept, and with it the engineer's own changes.
  if (!existsSync(project)) await must('cap', ['add', phone]);
  await fit(project);
  // Sync copies the web files into the project, so it must follow the merge.
  await must('cap', ['sync', phone]);
  console.log(`${relative(root, project)}/ is ready. Next, ${studio}: npx cap open ${phone}`);
  console.log(`  ${writeLinkFiles(phone, join(root, 'dist/phone/.well-known'))}`);
}
