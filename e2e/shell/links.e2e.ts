/*
 * Follows links into the application, whether opened as an address, tapped on a phone or given at
 * its launch, and checks where they end: on their page, at the sign-in with the goal remembered,
 * at a question about changing accounts, or on a web page lying over the application. On a phone
 * links arrive through tapLink or launchLink, and the storage is read under the name quorna-phone.
 * Lateness and failure are staged by routes that hold back code or tokens, by rules of the school
 * and by cutting the connection. Such obstacles must stand before the step they are meant to
 * hinder.
 */
import type { Page } from '@playwright/test';
import { letPass, pressBack, sentEvents, stored, tapLink, wholeAnswer } from '../kit/device';
import { heading } from '../kit/find';
import { expect, pageShown, passPhoneQuestions, test, type School } from '../kit/school';
import { signInHere } from '../kit/sign-in';

/**
 * The $ leaves out longer addresses that merely begin like this one.
 */
const TOKENS = /\/api\/v1\/token$/;
const route = (page: Page) => new URL(page.url()).pathname;

test('the first address leads a guest where guests may go', async ({ page }) => {
  await page.goto('/dashboard');
  await expect(page).toHaveURL(/\/login$/);
  // The goal is kept without its leading slash, ready for the time after the sign-in.
  expect(await stored(page)).toMatchObject({ redirectAfterLogIn: 'dashboard' });
  await page.goto('/ul/series/erreurs');
  await expect(page).toHaveURL(/\/login$/);
  // Under /ul/ the same rules hold as for the plain address: this page is open to guests, the one
  // before is not.
  await page.goto('/ul/reussites');
  await expect(page).toHaveURL(/\/reussites$/);
  await page.goto('/nulle-part');
  await expect(heading(page, 'Tu es perdu ?')).toBeVisible();
  // Parentheses are the router's notation for a named outlet, so this address is parsed
  // differently from the one above, and must still end on the same page.
  await page.goto('/(aux:nulle-part)');
  await expect(heading(page, 'Tu es perdu ?')).toBeVisible();
});

test('a link of a mail leads to the sign-in, and from there to its page', async ({ page }) => {
  // The page has a rule of its own for guests, who open it from another one.
  await page.goto('/ul/mon-inscription-examen?utm_source=mail');
  await expect(page).toHaveURL(/\/login$/);
  await signInHere(page, 'examen@ecole.test');
  // The query has to survive the detour through the sign-in.
  await expect(page).toHaveURL(/\/mon-inscription-examen\?utm_source=mail$/);
});

test('so it does on a phone whose application is open, and Back leads to the page before', async ({
  page,
}) => {
  await passPhoneQuestions(page);
  await page.goto('/cours?phone=android');
  await pageShown(page);
  await tapLink(page, 'documents');
  await expect(page).toHaveURL(/\/login$/);
  await pressBack(page);
  await expect(page).toHaveURL(/\/cours/);
  await tapLink(page, 'series/erreurs');
  await expect(page).toHaveURL(/\/login$/);
  await signInHere(page, 'motive@ecole.test');
  await expect(page).toHaveURL(/\/series\/erreurs\/buffer$/);
  // One step leads from the page to the course list, so the sign-in in between must have left no
  // entry in the history.
  await pressBack(page);
  await expect(page).toHaveURL(/\/cours/);
});

for (const start of ['/ul/zendesk', '/ul/faq', '/?phone=android']) {
  test(`${start} opens the help once, and a page of ours beneath it`, async ({ page, context }) => {
    // Stands in for the link with which a phone starts the application. An init script puts it
    // there before the application's own code runs, so start-up can already find it.
    await page.addInitScript(() =>
      Object.assign(globalThis, { launchLink: 'https://www.quorna.example/ul/zendesk' }),
    );
    await page.goto(start);
    await expect(heading(page, /^Décrocher ton permis/)).toBeVisible();
    // The help opens as a page of its own in the context, behind the application's, which is why
    // it is found at index 1.
    await expect.poll(() => context.pages().length).toBe(2);
    expect(context.pages()[1]!.url()).toContain('/aide/');
  });
}

// Each pair names the page a guest asks for and a text by which the code to be delayed is known:
// once the forbidden page itself is late, once the sign-in that replaces it.
for (const [path, late] of [
  ['dashboard', 'dashboard-page'],
  ['documents', 'login-page'],
] as const)
  test(`a guest is led away from ${path} though the ${late} comes late`, async ({ page }) => {
    // Proves in the end that the delay took place. If the text were no longer found in a chunk,
    // the test would otherwise pass without having tested anything.
    let heldBack = false;
    await page.route(/chunk-/, async (route) => {
      // The chunk is fetched here because its text has to be searched before it is handed on; the
      // page then gets the same text as its answer.
      const body = await (await fetch(route.request().url())).text();
      const isPage = body.includes(late);
      // Once true it stays so, though chunks without the text follow.
      heldBack ||= isPage;
      if (isPage) await new Promise((resolve) => setTimeout(resolve, 3000));
      await route.fulfill({ body, contentType: 'text/javascript' });
    });
    await page.goto(`/${path}`);
    await expect(page).toHaveURL(/\/login$/, { timeout: 15_000 });
    expect(heldBack).toBe(true);
    expect(await stored(page)).toMatchObject({ redirectAfterLogIn: path });
  });

test('a student who owes an instalment starts on it, or where it is allowed', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'impaye@ecole.test');
  await page.goto('/offres');
  await expect(page).toHaveURL(/\/impayes$/);
  await page.goto('/documents');
  await pageShown(page);
  // This page is allowed to a student who owes, so it must not be exchanged for /impayes as
  // /offres was.
  expect(route(page)).toBe('/documents');
  // Shown once, though start-up looked at it again.
  const views = (await sentEvents(page)).filter(({ name }) => name === 'page:view');
  // An array given to toMatchObject must also agree in length, so a second view of the page would
  // fail here.
  expect(views).toMatchObject([{ payload: { page: 'documents', withInit: true } }]);
});

test('a link that started the phone’s application leads a guest to the sign-in', async ({
  page,
}) => {
  await page.addInitScript(() =>
    Object.assign(globalThis, { launchLink: 'https://www.quorna.example/ul/edit-email' }),
  );
  // Its code comes after the student is known.
  await page.route(/chunk-/, async (route) => {
    const body = await (await fetch(route.request().url())).text();
    // For these three seconds the page of the link is on its way, and the guest must still end at
    // the sign-in.
    if (body.includes('edit-email-page')) await new Promise((resolve) => setTimeout(resolve, 3000));
    await route.fulfill({ body, contentType: 'text/javascript' });
  });
  await page.goto('/?phone=android');
  await expect(page).toHaveURL(/\/login$/);
  expect(await stored(page, 'quorna-phone')).toMatchObject({ redirectAfterLogIn: 'edit-email' });
});

test('a link that started the phone’s application opens its page', async ({ page }) => {
  await page.addInitScript(() =>
    Object.assign(globalThis, { launchLink: 'https://www.quorna.example/ul/statistiques' }),
  );
  await page.goto('/?phone=android');
  await expect(page).toHaveURL(/\/statistiques$/);
  // Nothing is encoded there.
  await tapLink(page, 'cours/100%');
  // A lone % is no valid percent-encoding, and decoding it would throw. The link must come through
  // as it is and be answered as an unknown course.
  await expect(page.getByText('Ce cours est introuvable')).toBeVisible();
});

test('a link to the start, or with a slash too many, leads on', async ({ page }) => {
  await page.addInitScript(() =>
    Object.assign(globalThis, { launchLink: 'https://www.quorna.example/ul/splash' }),
  );
  await page.goto('/?phone=android');
  const welcome = heading(page, /^Décrocher ton permis/);
  await expect(welcome).toBeVisible();
  // A slash before and one behind: both must be dropped on the way to the page.
  await tapLink(page, '/statistiques/');
  await expect(heading(page, 'Statistiques')).toBeVisible();
  await tapLink(page, 'splash');
  await expect(welcome).toBeVisible();
});

test('a sign-in link with a slash too many signs in, and opens its page', async ({
  page,
  school,
}) => {
  // Just the query is taken, since it carries the sign-in; the path is written by hand below.
  const [, query] = (await school.signInLink('code@ecole.test')).split('?');
  // The full address is needed here: a path that begins with two slashes would be read as the name
  // of a host.
  await page.goto(`${school.address}//documents/?${query}`);
  await expect(heading(page, 'Mes documents')).toBeVisible();
  // The port followed directly by /documents shows that the doubled slash, the one at the end and
  // the query of the sign-in are gone.
  await expect(page).toHaveURL(/:\d+\/documents$/);
});

/**
 * The link already has a query, so the addition starts with an ampersand.
 */
const tapSignInLink = async (page: Page, school: School, email: string) =>
  tapLink(page, `${await school.signInLink(email)}&user_agent=phone`);

test('of two sign-in links the last one is asked about', async ({ page, school }) => {
  await school.signIn(page, 'conduite@ecole.test', { at: 'statistiques', phone: 'android' });
  await tapSignInLink(page, school, 'code@ecole.test');
  await expect(page.getByText('Ce lien ouvre celui de code@ecole.test.')).toBeVisible();
  await tapSignInLink(page, school, 'motive@ecole.test');
  await expect(page.getByText('Ce lien ouvre celui de motive@ecole.test.')).toBeVisible();
  // The newer question must replace the older one; left beneath it, that one would later offer an
  // account nobody asked for last.
  await expect(page.getByText('Ce lien ouvre celui de code@ecole.test.')).toBeHidden();
  await page.getByRole('button', { name: 'Changer de compte' }).click();
  await expect(page.getByText('Tu es sur le compte motive@ecole.test')).toBeVisible();
});

test('a sign-in link that comes while another one opens its account asks first', async ({
  page,
  school,
}) => {
  await page.goto('/statistiques?phone=android');
  await pageShown(page);
  await school.rule({ path: '/api/v1/students/102', works: true, delay: 2000 });
  await tapSignInLink(page, school, 'code@ecole.test');
  await tapSignInLink(page, school, 'motive@ecole.test');
  await expect(page.getByText('Ce lien ouvre celui de motive@ecole.test.')).toBeVisible();
  // Until the question is answered, the first link's account stays the one on the device.
  expect(await stored(page, 'quorna-phone')).toMatchObject({
    Student: { _email: 'code@ecole.test' },
  });
});

test('a sign-in link signs in once the session of whom it asks has ended', async ({
  page,
  school,
}) => {
  await school.signIn(page, 'code@ecole.test', { at: 'profil', phone: 'android' });
  await tapSignInLink(page, school, 'conduite@ecole.test');
  await expect(page.getByText('Ce lien ouvre celui de conduite@ecole.test.')).toBeVisible();
  const expired = { status: 401, body: { errors: ['expired'] } };
  // From here on the server turns away the student who is signed in, while the question about the
  // other account is still open.
  await school.rule({ path: '/api/v1/students/102', ...expired });
  // Six minutes in milliseconds, during which the application has to come upon the refusal.
  await letPass(page, 6 * 60_000);
  // With the old session gone there is nothing left to ask, so the link goes through by itself and
  // no notice of an expired session gets in its way.
  await expect(page.getByText('Tu es sur le compte conduite@ecole.test')).toBeVisible();
  await expect(heading(page, 'Session expirée')).toBeHidden();
});

test('a link of the support signs its student in', async ({ page, school }) => {
  // Unlike the links tapped above, this one names the support as its user agent.
  const link = `${await school.signInLink('conduite@ecole.test')}&user_agent=support`;
  await page.goto('/cours?phone=ios');
  await pageShown(page);
  await tapLink(page, link);
  await expect(heading(page, 'Code de la route')).toBeVisible();
  expect(await stored(page, 'quorna-phone')).toMatchObject({
    Student: { _email: 'conduite@ecole.test' },
  });
});

test('a page of the school says where to go on', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test', { phone: 'ios' });
  // Awaited only further down but set up before the tap, or a quick request would be missed.
  const asked = page.waitForRequest(/\/api\/v1\/session\/new/);
  await tapLink(page, 'dossier');
  const { searchParams } = new URL((await asked).url());
  // Arrays are compared position by position, so the order of the parameters is fixed here along
  // with their names.
  expect([...searchParams.keys()]).toEqual([
    'token',
    'uid',
    'client_id',
    'path',
    'created_at',
    'siteopener',
  ]);
  // The parameter holds a whole address, host included, and not just a path.
  expect(searchParams.get('path')).toMatch(/^http:\/\/ancien\.localhost:\d+\/dossier$/);

  const shown = page.getByRole('dialog', { name: 'Navigateur' });
  const frame = shown.locator('iframe').contentFrame();
  await expect(frame.getByRole('heading').first()).toBeVisible();
  // This is how a web page tells the application to go on: two entries in its own session storage,
  // written from inside the frame. The address comes first, so whoever sees done finds it there
  // already.
  await frame.locator('body').evaluate(() => {
    sessionStorage.setItem('url', 'statistiques');
    sessionStorage.setItem('done', 'true');
  });
  await expect(shown).toBeHidden();
  await expect(page).toHaveURL(/\/statistiques$/);
});

test('a host that only looks like the school’s is not obeyed', async ({ page }) => {
  await page.goto('/?phone=ios');
  await pageShown(page);
  await tapLink(page, 'cgu');
  const shown = page.getByRole('dialog', { name: 'Navigateur' });
  const frame = shown.locator('iframe').contentFrame();
  await expect(frame.getByRole('heading').first()).toBeVisible();
  const site = frame.locator('body');
  const before = route(page);
  await site.evaluate(() => {
    // The name starts with that of the school but belongs to another host, so a comparison of
    // beginnings would be fooled. The port stays, and with it the server that answers.
    location.href = `http://ecole.localhost.autre.localhost:${location.port}/cgu`;
  });
  // The move replaces the document. Session storage belongs to an origin, so entries written
  // before the new host is reached would land with the old one.
  await expect.poll(() => site.evaluate(() => location.hostname)).toContain('autre');
  await site.evaluate(() => {
    sessionStorage.setItem('url', 'statistiques');
    sessionStorage.setItem('done', 'true');
    // As loud as it can.
    parent.postMessage(
      { inApp: { url: 'statistiques', done: 'true', close: 'true+/' }, href: location.href },
      '*',
    );
  });
  // The frame answers again only after the application has had the time to obey.
  await site.evaluate(() => new Promise((resolve) => setTimeout(resolve, 500)));
  // Obeying would have closed the window or changed the address beneath it, so both are checked.
  await expect(shown).toBeVisible();
  expect(route(page)).toBe(before);
  await shown.getByRole('button', { name: 'Retour' }).click();
  await expect(shown).toBeHidden();
});

test('without a connection a web page waits, and opens when there is one', async ({
  page,
  context,
}) => {
  await page.goto('/?phone=android');
  await pageShown(page);
  // What the application loads at its start must have arrived before the connection is cut, or its
  // absence would disturb the test.
  await page.waitForLoadState('networkidle');
  await context.setOffline(true);
  await tapLink(page, 'faq');
  await expect(heading(page, /est introuvable/)).toBeVisible();
  // The first retry is still without a connection, and the link must not be forgotten over it: the
  // second one below has to open the same page.
  await page.getByRole('button', { name: /Réessayer/ }).click();
  await expect(heading(page, /est introuvable/)).toBeVisible();

  await context.setOffline(false);
  // Waits from before the click, as the new page may open faster than the next line runs.
  const opened = context.waitForEvent('page');
  await page.getByRole('button', { name: /Réessayer/ }).click();
  expect((await opened).url()).toContain('/hc/fr');
});

test('a page whose code could not come says so, and opens once there is a network', async ({
  page,
  context,
}) => {
  await page.goto('/code');
  await pageShown(page);
  await expect(heading(page, 'Code de la route')).toBeVisible();
  await context.setOffline(true);
  const series = page.getByRole('button', { name: 'Séries simples' });
  const offline = page.getByText(/^Tu es hors ligne/);
  await expect(offline).toBeVisible();
  // The notice that came with the loss of the connection is closed first. When it shows again, it
  // is the click that brought it.
  await page.getByRole('button', { name: 'Fermer' }).last().click();
  await expect(offline).toBeHidden();
  await series.click();
  await expect(offline).toBeVisible();
  // The failed step must leave the student on the page that still works.
  expect(route(page)).toBe('/code');
  await context.setOffline(false);
  // The same button has to fetch the code anew; a failure remembered from the first attempt would
  // keep the page shut for good.
  await series.click();
  await expect(page).toHaveURL(/\/series\/entrainements$/);
});

/**
 * The question asked at the first opening is declined and must be gone before a test goes on, as
 * the back button would otherwise close that dialog instead of leaving the page.
 */
async function openOnAndroid(page: Page): Promise<void> {
  await page.goto('/code?phone=android');
  await page.getByRole('button', { name: 'Peut-être plus tard' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
}

test('the phone’s back button goes back through the pages', async ({ page }) => {
  // The phone's button reaches the application as an event on the document, and not as a step in
  // the browser's history.
  const back = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await openOnAndroid(page);
  await tapLink(page, 'cours');
  await expect(heading(page, 'Cours')).toBeVisible();
  await back();
  await expect(page).toHaveURL(/\/code/);
  // This was the first page opened, so there is none of ours to return to. The link that follows
  // shows that the application still answers.
  await back();
  await tapLink(page, 'statistiques');
  await expect(page).toHaveURL(/\/statistiques$/);
});

test('on Android a web page lies over ours, and the back button closes it', async ({ page }) => {
  await openOnAndroid(page);
  await tapLink(page, 'cgu');
  const site = page.locator('modal-iframe-component iframe');
  await expect(site.contentFrame().getByRole('heading').first()).toBeVisible();
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(site).toBeHidden();
  // The button closed the web page and nothing more: the page beneath it stays where it was.
  expect(route(page)).toBe('/code');
});

/** Holds the one-time tokens back until it is told. */
async function holdTokens(page: Page): Promise<() => void> {
  // A promise runs its function at once, so release is set before it is returned, which the
  // exclamation mark tells the compiler.
  let release!: () => void;
  const released = new Promise<void>((resolve) => (release = resolve));
  // The requests wait for one shared promise. Those made before the release go on together, and
  // later ones pass without delay because it is already fulfilled.
  await page.route(TOKENS, (route) => released.then(() => route.continue()));
  return release;
}

for (const phone of ['ios', 'android'] as const) {
  test(`on ${phone} a slow link says that it opens, and opens once`, async ({ page, school }) => {
    await school.signIn(page, 'nouveau@ecole.test', { phone, at: 'profil' });
    const release = await holdTokens(page);
    await heading(page, /Mon dossier/).click();
    // The second tap comes while the token is held back, as from somebody who thinks the first did
    // nothing. It must not open a second web page.
    await heading(page, /Mon dossier/).click();
    await expect(page.getByText('Ouverture de la page')).toBeVisible();
    release();
    await expect(page.getByText('Ouverture de la page')).toBeHidden();
    // Counted once the notice has gone, when the opening is over.
    await expect(page.locator('iframe')).toHaveCount(1);
  });
}

test('a slow link does not take away a student who went elsewhere', async ({ page, school }) => {
  await school.signIn(page, 'code@ecole.test', { at: 'profil' });
  const release = await holdTokens(page);
  const asked = page.waitForRequest(TOKENS);
  await heading(page, /Mon dossier/).click();
  // The request has to be on its way before the student turns elsewhere, or there would be no late
  // answer to ignore.
  await asked;
  await page.getByText('Voir mon profil').click();
  await expect(page).toHaveURL(/\/edit-profil$/);
  // Set up before the release, so that the answer can't slip by unseen.
  const answered = wholeAnswer(page, TOKENS);
  release();
  await answered;
  // Another step after the late answer shows that the student was left in place and the page still
  // obeys.
  await heading(page, 'Modifier mon email').click();
  await expect(page).toHaveURL(/\/edit-email$/);
  // The web page would be opened through this address, so a single request to it would mean that
  // the old link was still followed.
  expect(await school.asked('/api/v1/session/new')).toEqual([]);
});

for (const phone of ['ios', 'android'] as const) {
  test(`on ${phone} a link from outside closes the web page over ours`, async ({
    page,
    school,
  }) => {
    const site = page.locator('iframe');
    await school.signIn(page, 'nouveau@ecole.test', { phone, at: 'profil' });
    await tapLink(page, 'dossier');
    await expect(site.contentFrame().getByRole('heading').first()).toBeVisible();
    await tapLink(page, 'cgu');
    await expect(page.locator('iframe[src*="/cgu"]')).toBeVisible();
    // The second web page takes the place of the first instead of lying on top of it, so there is
    // one frame and not two.
    await expect(site).toHaveCount(1);
    await tapLink(page, 'reussites');
    await expect(heading(page, 'Toutes les catégories')).toBeVisible();
    // A link to a page of ours must also clear away the frame, which would otherwise cover the
    // page just opened.
    await expect(site).toHaveCount(0);
  });
}

test('a student who owes keeps a link through “Réessayer” without a connection', async ({
  page,
  context,
  school,
}) => {
  await school.signIn(page, 'impaye@ecole.test', { phone: 'android', at: 'profil' });
  // The cut must fall after start-up, so that what fails is the link and not the profile.
  await page.waitForLoadState('networkidle');
  await context.setOffline(true);
  await tapLink(page, 'faq');
  // Tried once without a connection, so the link has to outlast a failed retry as well.
  await page.getByRole('button', { name: /Réessayer/ }).click();
  await context.setOffline(false);
  const opened = context.waitForEvent('page');
  await page.getByRole('button', { name: /Réessayer/ }).click();
  // The help and not /impayes: the debt must not take the place of the link that was kept.
  expect((await opened).url()).toContain('/hc/fr');
});
