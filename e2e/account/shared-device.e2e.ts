/*
 * Checks what one student leaves behind for the next on the same device, either in two tabs of one
 * browser or one after the other in a single page. Stored keys begin with the id of their student,
 * such as 105-Config, so leftovers can be told apart by prefix. Many tests share one course: sign
 * in, hold or fail a request with a rule, change the student, let the late answer come, then look
 * at the page, the storage and the requests. Waits for a request or an answer are set up before
 * the action that causes it, or it could be missed.
 */
import type { Page } from '@playwright/test';
import { changeStudent, remoteId, store, stored, tapLink } from '../kit/device';
import { button, buttonWith, field, heading } from '../kit/find';
import { expect, pageShown, passPhoneQuestions, test, type School } from '../kit/school';
import { signIn, signOut } from '../kit/sign-in';

/**
 * A page of the same context shares cookies and storage with the first one, as two tabs do. A new
 * context would share nothing, and these tests would prove nothing.
 */
const neighbour = (page: Page) => page.context().newPage();

/** What reached the servers of an account, after so many requests. */
const asked = async (school: School, from: number) =>
  (await school.asked('/api')).slice(from).map(({ method, path }) => `${method} ${path}`);

test('a tab starts anew once its student has left in another one', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test', { at: 'profil' });
  const other = await neighbour(page);
  // The first tab is not touched from here on: it has to notice by itself that its student has
  // left, and below that another one has come.
  await signOut(other, 'Inès');
  await expect(heading(page, 'Inès')).toBeHidden();
  await expect(page).toHaveURL(/\/splash$/);

  await signIn(other, 'conduite@ecole.test');
  await expect(page).toHaveURL(/\/conduite$/);
  expect(await remoteId(page)).toBe('104');
});

test('a session that expires in one tab is told in the other too', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test', { at: 'profil' });
  const other = await neighbour(page);
  await school.rule({ path: '/api/v1/students', status: 401, body: { errors: ['expired'] } });
  // Only this tab loads a page after the rule is set, so the notice in the first tab has to come
  // from what this one found out.
  await other.goto('/profil');
  await expect(heading(other, 'Session expirée')).toBeVisible();
  await expect(heading(page, 'Session expirée')).toBeVisible();
  await button(page, 'Se connecter').click();
  await expect(page).toHaveURL(/\/login/);

  // Only once.
  await page.goto('/');
  await expect(page.getByText('Crée ton compte')).toBeVisible();
});

test('the shop does not take the next one for the student whose session has expired', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'achats' });
  await button(page, 'Voir mes factures').click();
  await expect(heading(page, 'Tes factures')).toBeVisible();
  // Read from the page the invoices open on, because a relative address in goto would lead to the
  // school instead of the shop.
  const shop = new URL(page.url()).origin;
  await school.rule({ path: '/api/v1/students', status: 401, body: { errors: ['expired'] } });
  // Awaited before the shop is visited again, so that the request to end its session has been
  // answered by then.
  const left = page.waitForResponse('**/user/delete_session');
  await page.goto(`${school.address}/achats`);
  await left;
  // Repeats the visit as a whole, not just the check: a page that was loaded too early would go on
  // showing the old student. The limit of one second keeps each try short.
  await expect(async () => {
    await page.goto(`${shop}/boutique/paiements`);
    await expect(heading(page, 'Connecte-toi pour continuer')).toBeVisible({ timeout: 1000 });
  }).toPass();
});

test('whoever has signed in again hears nothing of it in the tab they come back to', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'profil' });
  const other = await neighbour(page);
  // An own property on the document hides the browser's getter, so the page takes itself for a tab
  // in the background. Without configurable the second definition below would throw.
  await page.evaluate(() =>
    Object.defineProperty(document, 'hidden', { value: true, configurable: true }),
  );
  await school.rule({ path: '/api/v1/students', status: 401, body: { errors: ['expired'] } });
  await other.goto('/profil');
  await expect(heading(other, 'Session expirée')).toBeVisible();
  await expect(page.locator('html')).toBeHidden();
  await school.endRules();
  await school.signIn(other, 'conduite@ecole.test');

  // Redefining the property fires no event, so the one a browser sends on return to a tab is
  // dispatched by hand.
  await page.evaluate(() => {
    Object.defineProperty(document, 'hidden', { value: false });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await expect(page).toHaveURL(/\/conduite$/);
  await pageShown(page);
  await expect(heading(page, 'Session expirée')).toBeHidden();
});

test('a tab that has heard nothing sends nothing in the newcomer’s name', async ({
  page,
  school,
}) => {
  // Runs before the scripts of the page at each load, so these capturing listeners on the window
  // come first and stop the event for those added later. The tab thus learns neither of changed
  // storage nor of its return to view. It has to be added before the sign-in, as a page already
  // loaded is not affected.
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

  // Proves that the tab is still out of date: it shows the first student while the device already
  // belongs to the second.
  await expect(field(page, 'Prénom')).toHaveValue('Inès');
  await field(page, 'Prénom').fill('Zoé');
  // Counts the requests so far, so that asked can cut them off and judge just those that follow
  // the tap. The pattern below refuses a line that starts with PUT or has /102 anywhere: "PUT
  // /api/v1/students/102/profile" fails on both counts, "GET /api/v1/students/104" passes.
  const before = (await school.asked('/api')).length;
  await button(page, 'Valider').click();
  await expect(page).toHaveURL(/\/conduite$/);
  expect(await asked(school, before)).not.toContainEqual(expect.stringMatching(/^PUT|\/102/));
  expect(await stored(page)).toMatchObject({ Student: { _remoteId: '104', _firstName: 'Lucas' } });
});

test('two tabs of one student go on working, also with a new password', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test', { at: 'edit-profil' });
  // A mark on the global object that a reload would wipe out. Finding it at the end shows that the
  // tab went on working without one.
  await page.evaluate(() => Object.assign(globalThis, { isSamePage: true }));
  const other = await neighbour(page);
  await other.goto('/edit-password');
  await field(other, 'Ancien mot de passe').fill('permis2026');
  await field(other, 'Nouveau mot de passe').fill('permis2027');
  await field(other, 'Confirmer mon nouveau mot de passe').fill('permis2027');
  // The old token is refused before the new one is here.
  await school.rule({ method: 'PUT', path: '/api/auth', works: true, delay: 3000 });
  await button(other, 'Valider').click();
  // The change of password has to be under way before the profile is saved; otherwise the save
  // could still pass with the old token, and the overlap would not be tested.
  await expect.poll(() => school.asked('/api/auth')).toHaveLength(1);
  await field(page, 'Prénom').fill('Zoé');
  await button(page, 'Valider').click();
  await expect(other.getByText('Ton mot de passe a bien été mis à jour')).toBeVisible();
  await expect(page.getByText('Ton profil a bien été mis à jour')).toBeVisible();
  expect(await page.evaluate('isSamePage')).toBe(true);
});

test('a sign-out takes the papers along, and leaves what only the device has', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'examen@ecole.test', { at: 'conduite' });
  await page.goto('/documents');
  // The papers must be in the storage before the sign-out, or their absence afterwards would say
  // nothing.
  await expect.poll(async () => Object.keys(await stored(page))).toContain('105-studentDocuments');
  // Two entries with different ends: the booking has to outlive the sign-out, and neither may
  // appear in the report the next student sends.
  await store(page, { '105-openBooking': { what: 1 }, tunnelpaiementv2: { steps: {} } });
  await signOut(page, 'Camille');

  // The next sign-in would clear them too.
  await page.goto('/login');
  await pageShown(page);
  // Looks at the keys of student 105 alone. The first check names what has to remain and tolerates
  // more; the second one names what may not be among it.
  const left = Object.keys(await stored(page)).filter((key) => key.startsWith('105-'));
  expect(left).toEqual(expect.arrayContaining(['105-Config', '105-openBooking']));
  expect(left.join()).not.toMatch(/Documents|cerfa|lessons|payments|examens/i);

  await signIn(page, 'nouveau@ecole.test');
  await page.waitForFunction(() => 'recordForSupport' in globalThis);
  await page.evaluate('recordForSupport()');
  await button(page, 'Envoyer').click();
  await expect.poll(() => school.asked('/api/v1/debug_report')).toHaveLength(1);
  const [sent] = await school.asked('/api/v1/debug_report');
  const { report } = (sent!.body as { debug_report: { report: string } }).debug_report;
  const { storage } = JSON.parse(report) as { storage: object };
  // The booking of 105 is still on the device at this point, so the report has to leave it out on
  // purpose: it carries the keys of the newcomer, 101, and none of a former student or a guest.
  expect(Object.keys(storage)).toEqual(expect.arrayContaining(['AppConfig', '101-Config']));
  expect(Object.keys(storage).join()).not.toMatch(/\b(105|GUEST)-|tunnel/);
});

/**
 * Opens the shop at the code pack, with or without the question about the place. isVisible answers
 * at once and doesn't wait, so the page has to be shown before it is asked; too early, the dialog
 * would be missed and then cover the pack.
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
    // A frame locator is looked up anew at each use, so the same one also finds the frame of the
    // second visit, after the sign-out.
    const shop = page.frameLocator('iframe');
    await expect(shop.getByText('Malo, tu achètes')).toBeVisible();
    await page.goto('/profil');
    await page.getByRole('link', { name: 'Déconnexion' }).click();
    await expect(page).toHaveURL(/\/login$/);
    await openPackCode(page);
    await expect(heading(shop, 'Connecte-toi pour continuer')).toBeVisible();
  });
}

/** From the next page on. */
const keepsNothing = (page: Page) =>
  page.addInitScript(() => {
    // Throws what a browser throws when its storage is full. Deleting and clearing fail as well as
    // writing, while reading still works, so whatever was stored before stays there to be found.
    const refuse = () => {
      throw new DOMException('Full', 'QuotaExceededError');
    };
    Object.assign(IDBObjectStore.prototype, { put: refuse, delete: refuse, clear: refuse });
  });

for (const phone of ['android', 'ios'] as const) {
  test(`on a full ${phone} students come and go, and nobody meets the last one`, async ({
    page,
    school,
  }) => {
    // It asks at each start.
    await passPhoneQuestions(page, [['Que penses-tu de Quorna ?', 'Plus tard']]);
    // Signs in while the storage still works. The student is therefore on the device when it fills
    // up, and the sign-out can't erase them: the next start has to ignore what it finds.
    await school.signIn(page, 'code@ecole.test', { phone });
    await keepsNothing(page);
    await page.goto('/profil');
    await expect(heading(page, 'Inès')).toBeVisible();
    await page.getByRole('link', { name: 'Déconnexion' }).click();
    await expect(page).toHaveURL(/\/login$/);
    // Loads the app afresh, so that a guest who existed merely in memory would give way to the
    // student still in the storage.
    await page.goto('/');
    await expect(page.getByText('Crée ton compte')).toBeVisible();
    await signIn(page, 'conduite@ecole.test');
    await page.getByRole('link', { name: 'Profil' }).click();
    await expect(heading(page, 'Lucas')).toBeVisible();
  });
}

test('what is answered after a change of student is nobody’s', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'edit-profil', phone: 'android' });
  await page.evaluate('recordForSupport()');
  const address = '/api/v1/students/104/profile';
  // Eight seconds leave time to change the student while the save is still on its way.
  await school.rule({ method: 'PUT', path: address, works: true, delay: 8000 });
  await field(page, 'Prénom').fill('Zoé');
  // Matched by the end of the address, and awaited only after the change of student. The checks
  // below would pass too early if the late answer had not come yet.
  const saved = page.waitForResponse((answer) => answer.url().endsWith(address));
  await button(page, 'Valider').click();
  await changeStudent(page, await school.signInLink('code@ecole.test'));
  await expect(page).toHaveURL(/\/code$/);
  await saved;
  await expect(page.getByText('Ton profil a bien été mis à jour')).toBeHidden();
  // The tests on a phone read the storage under this name; those in a plain browser leave it out.
  const { Student } = await stored(page, 'quorna-phone');
  expect(Student).toMatchObject({ _remoteId: '102', _firstName: 'Inès', _phone: '0639980102' });
});

test('what is said to one student does not stay for the next', async ({ page, school }) => {
  await school.signIn(page, 'lecons@ecole.test', { phone: 'android' });
  await tapLink(page, 'profil');
  const invitation = heading(page, 'Tu as 3 leçons à noter');
  // Seen once before the change, so that its absence afterwards means that it was taken away and
  // not that it never came.
  await expect(invitation).toBeVisible();
  await changeStudent(page, await school.signInLink('code@ecole.test'));
  await expect(page).toHaveURL(/\/code$/);
  await expect(invitation).toBeHidden();
});

test('what waits for a new password is not sent as the next student', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test', { at: 'statistiques', phone: 'android' });
  // Takes the lock named renewal and keeps it until the changed event, so that whatever asks for
  // the same lock has to queue. The promise of the request settles only on release; awaiting it
  // here would hang the test, hence the void.
  await page.evaluate(() => {
    const changed = new Promise((resolve) => addEventListener('changed', resolve));
    void navigator.locks.request('renewal', () => changed);
  });
  await button(page, 'On repart à zéro ?').click();
  const reset = '/api/v3/sessions/reset';
  // Refuses the first request alone. A repetition would no longer meet the rule and would show as
  // a second entry in the count.
  await school.rule({ path: reset, status: 401, times: 1 });
  await button(page, 'Confirmer').click();
  await expect.poll(() => school.asked(reset)).toHaveLength(1);
  await changeStudent(page, await school.signInLink('motive@ecole.test'));
  await expect(page).toHaveURL(/\/code$/);
  await page.evaluate(() => dispatchEvent(new Event('changed')));
  // That a request doesn't come can't be waited for, so whatever the released lock sets free gets
  // a fixed second to send it.
  await page.waitForTimeout(1000);
  expect(await school.asked(reset)).toHaveLength(1);
});

test('series that begin anew are those of the student who asked for it', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test', { at: 'statistiques', phone: 'android' });
  await button(page, 'On repart à zéro ?').click();
  // Erased, and what the device does afterwards is late.
  const profile = '/api/v1/students/102';
  await school.rule({ path: profile, works: true, delay: 6000 });
  const answered = page.waitForResponse((answer) => answer.url().endsWith(profile));
  await button(page, 'Confirmer').click();
  // The reset has to reach the school before the student changes. The held answer about the
  // profile then arrives when someone else is signed in.
  await expect.poll(() => school.asked('/api/v3/sessions/reset')).toHaveLength(1);
  await changeStudent(page, await school.signInLink('motive@ecole.test'));
  await expect(page).toHaveURL(/\/code$/);
  // Stands for a series of the new student. The late clean-up has to remove 102-Sessions and leave
  // this key, which a clearing of the whole storage or of series in general would not.
  await store(page, { '140-Serie-0': {} }, 'quorna-phone');
  await answered;
  await expect
    .poll(async () => Object.keys(await stored(page, 'quorna-phone')))
    .not.toContain('102-Sessions');
  expect(await stored(page, 'quorna-phone')).toHaveProperty('140-Serie-0');
  await expect(page.getByText(/réinitialis/)).toBeHidden();
});

test('a guest’s report says nothing of the student who was here', async ({ page, school }) => {
  await school.signIn(page, 'examen@ecole.test', { at: 'profil', phone: 'ios' });
  await page.evaluate('recordForSupport()');
  // Visits the purchases while the recording runs, so that there is something about the student
  // that the later report could give away.
  await page.getByRole('link', { name: 'Mes achats' }).click();
  await expect(page.locator('purchase-entry').first()).toBeVisible();
  await tapLink(page, 'profil');
  await page.getByRole('link', { name: 'Déconnexion' }).click();
  await expect(page).toHaveURL(/\/login$/);
  await button(page, 'Envoyer').click();
  await expect.poll(() => school.asked('/api/v1/debug_report')).toHaveLength(1);
  const [sent] = await school.asked('/api/v1/debug_report');
  // Searches the whole body as one string, so that a trace is found however deep it is nested.
  expect(JSON.stringify(sent!.body)).not.toMatch(/Camille|Faure|examen@|0639980105/);
});

test('addresses that were searched show only to who searched them', async ({ page, school }) => {
  const search = page.getByRole('combobox', { name: 'Adresse' });
  const mine = page.getByRole('option', { name: /Sèze/ });
  await school.signIn(page, 'code@ecole.test', { at: 'points-de-rendez-vous' });
  await search.fill('14 rue de Sèze, Lyon');
  await search.press('Enter');
  await expect(button(page, 'Tu es ici')).toBeVisible();
  // Another student finds no trace of the address, then the first one finds it again. The second
  // round shows that the entry was kept for its owner and not simply deleted.
  for (const [email, times] of [
    ['conduite@ecole.test', 0],
    ['code@ecole.test', 1],
  ] as const) {
    await school.signIn(page, email, { at: 'points-de-rendez-vous' });
    await search.click();
    // This option shows that the list is open. On a closed list the count of zero would hold for
    // the wrong reason.
    await expect(page.getByRole('option', { name: 'Autour de moi' })).toBeVisible();
    await expect(mine).toHaveCount(times);
  }
});

test('a sign-in link whose account does not come says so, and is tried again', async ({
  page,
  school,
}) => {
  await school.rule({ path: '/api/v1/students', status: 500 });
  await page.goto((await school.signInLink('conduite@ecole.test')).replace('/', '/achats'));
  const notice = heading(page, 'Impossible de charger ton compte');
  await expect(notice).toBeVisible();
  // The notice is already on the screen, so seeing it again proves nothing until the new attempt
  // has failed too.
  const failed = page.waitForResponse(/api\/v1\/students/);
  await button(page, 'Réessayer').click();
  await failed;
  // The link itself works only once.
  await expect(notice).toBeVisible();
  expect(await school.asked('/api/v1/session')).toHaveLength(1);
  expect(await remoteId(page)).toBe('GUEST');

  // With the rule gone the same button succeeds. The account comes without a second use of the
  // link, and the page the link asked for opens after all.
  await school.endRules();
  await button(page, 'Réessayer').click();
  await expect(page.locator('purchase-entry').first()).toBeVisible();
  await expect(page).toHaveURL(/\/achats$/);
  expect(await remoteId(page)).toBe('104');
});

test('nothing is said of an account that did not come', async ({ page, school }) => {
  await school.rule({ path: '/api/v1/students', status: 500 });
  await page.goto((await school.signInLink('examen@ecole.test')).replace('/', '/examens-blancs'));
  // Giving up leads to the login, and not to the page of mock exams that the link had asked for.
  await button(page, 'Plus tard').click();
  await expect(page).toHaveURL(/\/login$/);
});
