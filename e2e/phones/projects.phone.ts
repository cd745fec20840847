/*
 * Builds the Android and iOS projects with the project's own command, then checks their files and
 * runs the web build inside them. The first test writes what the later ones read, so they run in
 * order. The published tests load the build from a host of its own in a plain browser. The last
 * ones load it from the Android project's folder, with NativeSide answering its plugin calls.
 */
import { spawnSync } from 'node:child_process';
import { globSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { SIGNING_KEY, SIGNING_WORD } from '../../backend/server/secrets';
import { phoneApp } from '../../src/environments/phone-app';
import { expect, passPhoneQuestions, test } from '../kit/school';
import { field, heading } from '../kit/find';
import { signIn, signOut } from '../kit/sign-in';
import { NativeSide, ORIGIN } from './native-side';
import { publishedTest } from './published';

const PROJECTS = 'dist/phone-projects';
const ANDROID = join(PROJECTS, 'android');
const IOS = join(PROJECTS, 'ios');
/**
 * Has the form of a SHA-256 fingerprint: 32 bytes in hex with colons between, 95 characters long.
 */
const CERTIFICATE = Array(32).fill('AB').join(':');
/**
 * The keys after the spread win over the machine's own variables, so the checks below can expect
 * fixed values.
 */
const env = {
  ...process.env,
  PHONE_PROJECTS: PROJECTS,
  PHONE_LINK_HOST: 'liens.ecole.test',
  APPLE_TEAM_ID: 'TEAM123456',
  ANDROID_CERT_SHA256: CERTIFICATE,
  QRN_SECRET_API: SIGNING_KEY,
  QRN_SECRET_WORD: SIGNING_WORD,
  QRN_IOS_APP_ID: '1234567890',
  QRN_SENTRY_ADDR: 'https://key@crash.test/42',
};

const read = (...path: string[]) => readFileSync(join(...path), 'utf8');
/**
 * Gives the first group of each match. The pattern needs the g flag, without which matchAll
 * throws.
 */
const found = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, it]) => it!);

/**
 * Any exit but 0 fails the test and shows the output. Both streams are returned together, so a
 * warning is found whichever one it went to.
 */
function node(...args: string[]): string {
  const { status, stdout, stderr } = spawnSync('node', args, { env, encoding: 'utf8' });
  expect(status, stdout + stderr).toBe(0);
  return stdout + stderr;
}

// Runs the tests in the order of the file and skips the rest after a failure, since they would
// read projects that are half made.
test.describe.configure({ mode: 'serial' });

test('one command makes both projects, without a warning', () => {
  // Fifteen minutes, in place of the two that the config allows.
  test.setTimeout(900_000);
  // Starts from nothing, so a file left by an earlier run can't make the checks below pass.
  rmSync(PROJECTS, { recursive: true, force: true });
  expect(node('tools/phone.mjs', 'android', 'ios')).not.toContain('[warn]');

  const manifest = read(ANDROID, 'app/src/main/AndroidManifest.xml');
  expect(manifest).toContain('android:allowBackup="false"');
  expect(manifest).toContain('android:host="liens.ecole.test"');
  expect(read(IOS, 'App/App/App.entitlements')).toContain('applinks:liens.ecole.test');
  expect(read('dist/phone/.well-known/assetlinks.json')).toContain(CERTIFICATE);
  expect(read('dist/phone/.well-known/apple-app-site-association')).toContain(
    `TEAM123456.${phoneApp.id}`,
  );
});

test('a second run finds its changes again, and doubles none', () => {
  // Listed once, before the second run, so that both readings follow the same order and compare
  // file by file.
  const files = globSync(`${PROJECTS}/**/*.{xml,gradle,plist,swift,pbxproj}`);
  const before = files.map((file) => read(file));
  node(
    '-e',
    `await (await import('./tools/phone/android.ts')).fitAndroid('${ANDROID}');
     await (await import('./tools/phone/ios.ts')).fitIos('${IOS}');`,
  );
  expect(files.map((file) => read(file))).toEqual(before);
});

test('they hold every plugin that the code calls, and no other', () => {
  const code = globSync('src/app/**/*.ts', { exclude: ['**/*.spec.ts'] })
    .map((file) => read(file))
    .join();
  const named = found(code, /(?:import\('|reference types=")([^.'"][^'"]*)/g);
  // The core package matches the pattern too but is no plugin, so it is taken out by name.
  const isPlugin = (name: string) =>
    /capacitor|cordova|^quorna-/.test(name) && name !== '@capacitor/core';
  const called = [...new Set(named)].filter(isPlugin);
  const cordovaIn = (folder: string) =>
    found(read(folder, 'public/cordova_plugins.js'), /"pluginId": "(.+)"/g);

  const assets = join(ANDROID, 'app/src/main/assets');
  const android = found(read(assets, 'capacitor.plugins.json'), /"pkg": "(.+)"/g);
  // The code calls it, but the Android project doesn't hold it. It is added by hand so that the
  // lists can be equal.
  const onlyIos = 'capacitor-plugin-app-tracking-transparency';
  // sort() changes called itself, and the comparison for iOS below relies on that order.
  expect([...android, ...cordovaIn(assets), onlyIos].sort()).toEqual(called.sort());

  // The paths are relative to the folder of Package.swift, and the package.json found there gives
  // the plugin's name. The folder left out gathers the Cordova plugins, which are read from
  // cordova_plugins.js instead.
  const folders = found(read(IOS, 'App/CapApp-SPM/Package.swift'), /path: "(.+)"/g);
  const ios = folders
    .filter((folder) => !folder.includes('capacitor-cordova-ios-plugins'))
    .map((folder) => JSON.parse(read(IOS, 'App/CapApp-SPM', folder, 'package.json')).name);
  expect([...ios, ...cordovaIn(join(IOS, 'App/App'))].sort()).toEqual(called);

  // Both projects must carry the same web files, by name and place.
  const files = (folder: string) => globSync('**', { cwd: join(folder, 'public') }).sort();
  expect(files(join(IOS, 'App/App'))).toEqual(files(assets));
});

// Page and servers have different origins here, so the browser applies its cross-origin rules to
// the sign-in, the new email and the pages after it.
publishedTest(
  'in a browser, the same build speaks with servers of other origins',
  async ({ page }) => {
    await signIn(page, 'conduite@ecole.test');
    await page.goto('/edit-email');
    await field(page, 'Ton nouvel email').fill('lucas@ecole.test');
    await field(page, 'Ton mot de passe actuel').fill('permis2026');
    await field(page, 'Ton mot de passe actuel').press('Enter');
    await expect(page.getByText("Un email t'a été envoyé")).toBeVisible();

    await page.goto('/profil');
    await heading(page, /Mon dossier/).click();
    await expect(heading(page, 'Ton dossier')).toBeVisible();
    await signOut(page, 'Lucas');
  },
);

// Each case holds the words of the title, the answer given for the main script, and what the
// report must then say. The second answer has no status and so counts as 200: the script arrives,
// runs and throws.
for (const [what, answer, told] of [
  ['is gone', { status: 404, contentType: 'text/html' }, /main-[\w-]+\.js: 404 text\/html/],
  [
    'fails',
    { contentType: 'text/javascript', body: 'throw new Error("No such engine")' },
    /No such/,
  ],
] as const) {
  publishedTest(
    `a start whose script ${what} is reported, and can be tried again`,
    async ({ page }) => {
      // Waiting begins before the visit, because the report may go out while the page is still
      // loading.
      const report = page.waitForRequest('https://crash.test/**');
      await page.route('https://crash.test/**', (route) => route.fulfill());
      await page.route('**/main-*.js', (route) => route.fulfill(answer));
      // The address carries an id and a token; the last check makes sure that the report repeats
      // neither.
      await page.goto('/eligibilite-cpf/7f3a?token=secret');
      await expect(page.getByRole('button', { name: 'Réessayer' })).toBeVisible();
      const text = (await report).postData();
      expect(text).toMatch(told);
      expect(text).not.toMatch(/7f3a|secret/);
    },
  );
}

for (const kind of ['android', 'ios'] as const) {
  test(`as on ${kind}, the web files start from their folder and speak with the plugins`, async ({
    page,
    school,
  }) => {
    const phone = new NativeSide(page, kind);
    // Both kinds load the Android project's files. For NativeSide the kind changes only the object
    // through which the bridge sends its calls.
    await phone.install(ANDROID, school);
    await passPhoneQuestions(page);
    const failures: string[] = [];
    page.on('pageerror', ({ message }) => failures.push(message));
    const tapLink = (route: string) =>
      phone.tell('App', 'appUrlOpen', { url: `https://liens.ecole.test/ul/${route}` });

    await test.step('a sign-in is kept in the database, over a reload', async () => {
      await page.goto(`${ORIGIN}/`);
      // A tapped link needs a listener for appUrlOpen, and tell throws without one, so the start
      // must have come this far first.
      await expect.poll(() => phone.called('SplashScreen.hide')).toHaveLength(1);
      await tapLink('login/signIn');
      await page.getByLabel('Email').fill('conduite@ecole.test');
      await page.getByLabel('Mot de passe', { exact: true }).fill('permis2026');
      await page.keyboard.press('Enter');
      await expect(page).not.toHaveURL(/login/);
      // Loads a new document. The sign-in has to come back from what NativeSide kept.
      await page.goto(`${ORIGIN}/profil`);
      await expect(page.getByText('Lucas').first()).toBeVisible();
    });

    await test.step('a page of the school is heard, after one that never answered', async () => {
      // Android shows such pages in a frame.
      if (kind === 'android') return tapLink('points-de-rendez-vous');
      await tapLink('dossier');
      await expect.poll(() => phone.called('InAppBrowser.open')).toHaveLength(1);
      const [opened] = phone.called('InAppBrowser.open');
      // Says that the page began to load, with the address that the app itself passed to open.
      await phone.reply(opened!, { type: 'loadstart', url: opened!.actionArgs![0] });
      const scripts = () => phone.called('InAppBrowser.injectScriptCode');
      // The app asks the opened page by injecting scripts. With two calls made, the first stays
      // without an answer and the newest is told that the page is done; this is repeated until the
      // app closes the browser.
      await expect(async () => {
        expect(scripts().length).toBeGreaterThan(1);
        await phone.reply(scripts().at(-1)!, [{ url: 'points-de-rendez-vous', done: 'true' }]);
        expect(phone.called('InAppBrowser.close')).not.toEqual([]);
      }).toPass({ timeout: 15_000, intervals: [200] });
      // Closing was only asked for so far. The exit event tells the app that the browser is gone.
      await phone.reply(opened!, { type: 'exit' });
      await expect(page).toHaveURL(/points-de-rendez-vous/);
    });

    await test.step('the phone says where it is', async () => {
      await page.getByRole('combobox', { name: 'Adresse' }).click();
      await page.getByText('Autour de moi').click();
      await expect(page.getByRole('button', { name: /^Gare de la Part-Dieu.*m/ })).toBeVisible();
    });

    await test.step('a sign-out ends the cookies of web pages', async () => {
      await tapLink('profil');
      await page.getByRole('link', { name: 'Déconnexion' }).click();
      await expect.poll(() => phone.called('CapacitorCookies.clearAllCookies')).toHaveLength(1);
      await expect(page).toHaveURL(/login$/);
    });

    // Checked at the end, so that errors and missing files from any step above count.
    expect(failures).toEqual([]);
    expect(phone.missing).toEqual([]);
    // Requests may still be on their way when the page closes; errors from their handlers are then
    // of no interest.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  });
}
