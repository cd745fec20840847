/*
 * Checks what one browser keeps and what it gives up when accounts change on it: between two tabs,
 * after a sign-out, in the shop's frame, and after a sign-in link that fails halfway. The tabs of
 * a test come from one browser context, so they share the storage through which one can learn what
 * the other did. What the servers received is read with school.asked, what the device holds with
 * stored and remoteId. A test first shows that the former student was really there, since a check
 * for absence would otherwise pass on nothing.
 */
import type { Page } from '@playwright/test';
import { remoteId, store, stored } from './device';
import { button, buttonWith, field, heading } from './find';
import { expect, pageShown, test, type School } from './school';
import { signIn, signOut } from './sign-in';

/**
 * A page of the same context shares cookies and local storage with the first, which makes it a
 * second tab of one device. A page of a new context would stand for another device.
 */
const neighbour = (page: Page) => page.context().newPage();

/** What reached the servers of an account, after so many requests. */
const asked = async (school: School, from: number) =>
  (await school.asked('/api')).slice(from).map(({ method, path }) => `${method} ${path}`);

test('a tab starts anew once its student has left in another one', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test', { at: 'profil' });
  const other = await neighbour(page);
  await signOut(other, 'Inès');
  // The first tab has not been touched since the sign-out, so the name can vanish from it only if
  // that tab notices by itself what the other one did.
  await expect(heading(page, 'Inès')).toBeHidden();
  await expect(page).toHaveURL(/\/splash$/);

  await signIn(other, 'conduite@ecole.test');
  await expect(page).toHaveURL(/\/conduite$/);
  // The address alone could also belong to a tab that moved on with the old student, hence the
  // look at the id.
  expect(await remoteId(page)).toBe('104');
});

test('a tab that has heard nothing sends nothing in the newcomer’s name', async ({
  page,
  school,
}) => {
  // An init script runs before the page's own scripts. These listeners therefore come first in the
  // capturing phase on the window, and stopping the event there keeps it from listeners that the
  // application adds later. The neighbour gets no such script and still hears everything.
  await page.addInitScript(() => {
    for (const type of ['storage', 'visibilitychange']) {
      addEventListener(type, (event) => event.stopImmediatePropagation(), true);
    }
  });
  await school.signIn(page, 'code@ecole.test', { at: 'edit-profil' });
  const other = await neighbour(page);
  await signOut(other, 'Inès');
  await signIn(other, 'conduite@ecole.test');
  await pageShown(other);

  // The deaf tab must still show the student who left, or the attempt below would prove nothing.
  await expect(field(page, 'Prénom')).toHaveValue('Inès');
  await field(page, 'Prénom').fill('Zoé');
  // Counted right before the click, so that slicing the list from here leaves just the requests
  // made since.
  const before = (await school.asked('/api')).length;
  await button(page, 'Valider').click();
  await expect(page).toHaveURL(/\/conduite$/);
  // Each entry reads like “PUT /api/…”. Neither a PUT to whatever address nor a request about 102,
  // the student who left, may be among them.
  expect(await asked(school, before)).not.toContainEqual(expect.stringMatching(/^PUT|\/102/));
  expect(await stored(page)).toMatchObject({ Student: { _remoteId: '104', _firstName: 'Lucas' } });
});

test('two tabs of one student go on working, also with a new password', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test', { at: 'profil' });
  // The mark lives as long as the document. Had the tab been reloaded meanwhile, evaluating
  // isSamePage at the end would throw.
  await page.evaluate(() => Object.assign(globalThis, { isSamePage: true }));
  const other = await neighbour(page);
  await other.goto('/edit-password');
  await field(other, 'Ancien mot de passe').fill('permis2026');
  await field(other, 'Nouveau mot de passe').fill('permis2027');
  await field(other, 'Confirmer mon nouveau mot de passe').fill('permis2027');
  await button(other, 'Valider').click();
  await expect(other.getByText('Ton mot de passe a bien été mis à jour')).toBeVisible();

  // A click on a link stays within the document, whereas page.goto would load a new one and wipe
  // the mark.
  await page.getByRole('link', { name: 'Mes achats' }).click();
  await expect(page.locator('purchase-entry').first()).toBeVisible();
  expect(await page.evaluate('isSamePage')).toBe(true);
});

test('a sign-out takes the papers along, and leaves what only the device has', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'examen@ecole.test', { at: 'conduite' });
  await page.goto('/documents');
  // The papers must be stored before the sign-out, or there would be nothing to take along.
  await expect.poll(async () => Object.keys(await stored(page))).toContain('105-studentDocuments');
  // This entry bears the same prefix as the papers, so a sign-out that cleared by prefix alone
  // would lose it.
  await store(page, { '105-openBooking': { what: 1 } });
  await signOut(page, 'Camille');

  await signIn(page, 'nouveau@ecole.test');
  await page.waitForFunction(() => 'recordForSupport' in globalThis);
  const left = Object.keys(await stored(page)).filter((key) => key.startsWith('105-'));
  expect(left).toEqual(expect.arrayContaining(['105-Config', '105-openBooking']));
  // arrayContaining allows further keys beside the two, so the papers need this check of their
  // own.
  expect(left.join()).not.toMatch(/Documents|cerfa|lessons|payments|examens/i);

  await page.evaluate('recordForSupport()');
  await button(page, 'Envoyer').click();
  await expect.poll(() => school.asked('/api/v1/debug_report')).toHaveLength(1);
  const [sent] = await school.asked('/api/v1/debug_report');
  // The report is itself a JSON string inside the JSON body, hence the second parse.
  const { report } = (sent!.body as { debug_report: { report: string } }).debug_report;
  const { storage } = JSON.parse(report) as { storage: object };
  expect(Object.keys(storage)).toEqual(expect.arrayContaining(['AppConfig', '101-Config']));
  // Joined with commas, the keys can be searched at once: \b finds “105-” after a comma or at the
  // start, but not inside “1105-”.
  expect(Object.keys(storage).join()).not.toMatch(/\b(105|GUEST)-/);
});

/**
 * Copes with the shop both when it asks for an address and when it doesn't. isVisible answers at
 * once instead of waiting, so pageShown has to come before it; otherwise a dialog still on its way
 * would be missed and then lie over the button.
 */
async function openPackCode(page: Page): Promise<void> {
  await page.goto('/offres');
  await pageShown(page);
  const map = page.getByRole('dialog', { name: /^Où souhaites-tu/ });
  if (await map.isVisible()) {
    await field(map, 'Renseigner mon adresse').fill('14 rue de Sèze, Lyon');
    await page.keyboard.press('Enter');
    await button(map, 'Valider').click();
  }
  await buttonWith(page, /^Pack Code Toutes/).click();
}

for (const phone of ['android', 'ios'] as const) {
  test(`on ${phone} the shop forgets the student who signs out`, async ({ page, school }) => {
    await school.signIn(page, 'assidu@ecole.test', { phone });
    await openPackCode(page);
    const shop = page.frameLocator('iframe');
    // The shop must have known the student by name first; one that never knew him would also ask
    // for a sign-in below.
    await expect(shop.getByText('Malo, tu achètes')).toBeVisible();
    await page.goto('/profil');
    await page.getByRole('link', { name: 'Déconnexion' }).click();
    await expect(page).toHaveURL(/\/login$/);
    await openPackCode(page);
    await expect(heading(shop, 'Connecte-toi pour continuer')).toBeVisible();
  });
}

test('a sign-in link whose account does not come says so, and is tried again', async ({
  page,
  school,
}) => {
  await school.rule({ path: '/api/v1/students', status: 500 });
  // Given a string, replace changes the first slash only: the link now opens /achats and keeps its
  // query.
  await page.goto((await school.signInLink('conduite@ecole.test')).replace('/', '/achats'));
  const notice = heading(page, 'Ton compte n’est pas arrivé');
  await expect(notice).toBeVisible();
  // Listening starts before the click so that a quick answer isn't missed. Waiting for it makes
  // sure that a second attempt really failed, as the notice of the first is still on the screen.
  const failed = page.waitForResponse(/api\/v1\/students/);
  await button(page, 'Réessayer').click();
  await failed;
  // The link itself works only once.
  await expect(notice).toBeVisible();
  // Two attempts at the account, but one exchange of the link: trying again must build on the
  // session already won.
  expect(await school.asked('/api/v1/session')).toHaveLength(1);
  expect(await remoteId(page)).toBe('GUEST');

  await school.endRules();
  await button(page, 'Réessayer').click();
  await expect(page.locator('purchase-entry').first()).toBeVisible();
  await expect(page).toHaveURL(/\/achats$/);
  expect(await remoteId(page)).toBe('104');
});
