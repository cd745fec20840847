/*
 * Leads a student or a guest through the site in a real WebKit window: the tab fixture acts and
 * waits in the page, while the school fixture plays the server and keeps the requests it got. Four
 * journeys enter by signIn, one types its password, and the funnel needs no account. Rules that
 * break an answer are set just before the step they are meant for, so that the pages before it
 * load as usual. Checks on requests come after a wait in the page or a poll, since a press returns
 * before its requests are made.
 */
import { expect, type School } from '../kit/school';
import { ENTER, test, type Tab } from './webkit';

const LYON = '14 rue de Sèze, Lyon';

/**
 * Both visits load a whole new document. Left too early, the first could go before the student is
 * kept, hence the wait for the payments. The events live in the page's own globals, so a page:view
 * found at the end comes from the second page.
 */
async function signIn(tab: Tab, school: School, email: string, at: string): Promise<void> {
  await tab.goto(await school.signInLink(email));
  // The payments are asked for once the student is known and kept, the credits before.
  const payments = () => school.asked('/api/v1/account/*/payments');
  await expect.poll(payments, { timeout: 30_000 }).not.toEqual([]);
  await tab.goto(at);
  await tab.until(() =>
    (globalThis as { sentEvents?: { name: string }[] }).sentEvents?.some(
      ({ name }) => name === 'page:view',
    ),
  );
}

test('a student signs in, and is still known after leaving in the midst of the start', async ({
  tab,
}) => {
  await tab.goto('/login/signIn');
  await tab.type('input[type=email]', 'conduite@ecole.test');
  await tab.type('input[type=password]', `permis2026${ENTER}`);
  // Leaving the login address is the one sign waited for. The next visit then cuts off the start
  // while it may still be running, which is what this journey tries.
  await tab.until(() => !location.pathname.startsWith('/login'));
  await tab.goto('/profil');
  await tab.sees('Lucas');
});

test('a mock exam with sound goes on by itself, though the next sound is refused', async ({
  tab,
  school,
}) => {
  // Triples the time limit, from 120 to 360 seconds, because the waits below may take 90, 30 and
  // 60 seconds after the sign-in.
  test.slow();
  await signIn(tab, school, 'code@ecole.test', '/series/examens/2/0/0');
  await tab.sees('Question 1/40');
  // The selector takes the sound button only while it is off, so this press can only turn the
  // sound on.
  await tab.press('button[aria-pressed=false]', /^Son$/);
  await tab.sees('Question 2/40', 90_000);
  // No tap led here, so no sound may play: its time must run out all the same.
  await tab.until(() => document.querySelector('[aria-label="Écouter la question"]'));
  await tab.sees('Question 3/40', 60_000);
});

test('a student books a lesson', async ({ tab, school }) => {
  // Which hours are free depends on the day.
  await school.reset('2031-03-04T07:00:00Z');
  // Drawn by a busy machine, the map's pictures take longer than all the rest.
  await school.rule({ path: '/geo/tiles', status: 500 });
  await signIn(tab, school, 'conduite@ecole.test', '/reserver-lecon');
  await tab.type('input[role=combobox]', LYON + ENTER);
  await tab.press('point-results button', /^Gare de la Part-Dieu/);
  await tab.press('button', /^Léa/);
  await tab.press('button', /^Voir les créneaux disponibles/);
  // The fifth group among its siblings. The first press opens it with whichever button is drawn
  // first, the second takes the first hour that reads like 14:30.
  const day = 'expand-results-comp[role=group]:nth-of-type(5)';
  await tab.press(`${day} button`);
  await tab.press(`${day} button`, /^\d\d:\d\d$/);
  await tab.press('button', /^Valider ma leçon/);
  await tab.sees(/avec Léa à Gare de la Part-Dieu/);
  const asked = await school.asked('/api/v3/lessons');
  // The list must match in length too, so a second booking would fail. Both offsets pass, as in
  // 10:00 GMT+0100 in winter or +0200 in summer.
  expect(asked.filter(({ method }) => method === 'POST')).toMatchObject([
    { body: { teacher_id: '1', starts_at: expect.stringMatching(/:00 GMT\+0[12]00/) } },
  ]);
});

test('a guest goes through a funnel up to the price', async ({ tab }) => {
  await tab.goto('/tunnelpaiementv2/BVM/big_pack/1/false');
  await tab.type('input[role=combobox]', LYON + ENTER);
  await tab.sees(/enseignants en boîte manuelle/);
  await tab.press('button', /^Continuer$/);
  await tab.sees(/déjà pris des leçons/);
  await tab.press('button', /^Non$/);
  await tab.sees(/\d+\s?€/);
});

test('requests keep their token when the database is lost', async ({ tab, school }) => {
  await signIn(tab, school, 'conduite@ecole.test', '/profil');
  // Replaced on the prototype, the method fails for connections already open as well, so from here
  // on the token can't be read again from the database.
  await tab.run(() => {
    IDBDatabase.prototype.transaction = () => {
      throw new DOMException('Connection to Indexed Database server lost.', 'UnknownError');
    };
  });
  // Requests made so far don't count: with 12 before the press, slice(12) keeps those from the
  // thirteenth on.
  const before = (await school.asked()).length;
  await tab.press('a, button', /^Conduite$/);
  const since = async () => (await school.asked()).slice(before);
  const ofAccount = async () => (await since()).filter(({ path }) => path.includes('/account/'));
  // Without this wait the next check could pass on an empty list.
  await expect.poll(ofAccount).not.toEqual([]);
  expect((await ofAccount()).filter(({ headers }) => !headers['authorization'])).toEqual([]);
});

test('after a deployment a tap leads on, though a missing script is no 404', async ({
  tab,
  school,
}) => {
  await signIn(tab, school, 'conduite@ecole.test', '/profil');
  // Set after the sign-in, which needs its own chunks. The answer has status 200 but holds HTML,
  // as from a host that sends its start page for unknown paths.
  await school.rule({ path: '/chunk-', status: 200, body: '<!doctype html>' });
  await tab.press('a, button', /^Offres$/);
  // The browser itself asks for the page. What it shows then needs the scripts that are missing here.
  await expect.poll(() => school.asked('/offres'), { timeout: 30_000 }).not.toEqual([]);
});
