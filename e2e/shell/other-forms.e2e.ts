/*
 * Walks the sample accounts through the pages that show their data while the servers answer in
 * other forms, and looks for traces of misread values in the text and for reported errors in the
 * console. `visit` changes the route without a reload, so one running application meets the pages
 * in turn, along with whatever state it has gathered.
 */
import type { Page } from '@playwright/test';
import { SAMPLE_ACCOUNTS } from '../../backend/seed/samples.ts';
import { sentEvents } from '../kit/device';
import { expect, test } from '../kit/school';

test.use({ otherForms: true });

/** The pages that show an account's data. */
const PAGES = [
  'dashboard',
  'code',
  'conduite',
  'series/entrainements',
  'statistiques',
  'cours',
  'reussites',
  'lecons',
  'reserver-lecon',
  'points-de-rendez-vous',
  'mon-inscription-examen',
  'documents',
  'examens-blancs',
  'convocation',
  'reservation-examen-code',
  'achats',
  'offres',
  'tunnel-paiement',
  'tunnelpaiementv2/hour',
  'parrainage',
  'profil',
  'edit-profil',
];
/** These send no page view: their words tell that they have loaded. */
const WITHOUT_VIEW: Record<string, RegExp | undefined> = {
  'examens-blancs': /pas encore d'examen blanc|Voir le bilan/,
};
/**
 * The word boundaries let longer words such as « nullement » pass.
 */
const MISREAD = /NaN|undefined|\bnull\b|\[object|Name error|Réessayer|pas parvenus/;

const views = async (page: Page) =>
  (await sentEvents(page)).filter(({ name }) => name === 'page:view').length;

/** As the browser's Forward would: the application does not start again. */
async function visit(page: Page, route: string): Promise<void> {
  const before = await views(page);
  await page.evaluate((path) => {
    // `pushState` fires no `popstate` by itself, so the event is sent by hand to make the
    // application follow the address.
    history.pushState(null, '', path);
    dispatchEvent(new PopStateEvent('popstate'));
  }, `/${route}`);
  const words = WITHOUT_VIEW[route];
  if (words) return expect(page.locator('main')).toContainText(words);
  await expect.poll(() => views(page), { message: `${route} loads` }).toBeGreaterThan(before);
}

for (const email of SAMPLE_ACCOUNTS) {
  test(`${email} sees every page when the servers answer in their rarer forms`, async ({
    page,
    school,
  }) => {
    // Triples the time limit, as one test visits 22 pages.
    test.slow();
    const errors: string[] = [];
    page.on('console', (line) => /send to sentry/.test(line.text()) && errors.push(line.text()));
    // `edit-email` is not in `PAGES`, so the first visit is a real change of page too. The console
    // listener stands before this line to catch errors of the first load as well.
    await school.signIn(page, email, { at: 'edit-email' });
    for (const route of PAGES) {
      await visit(page, route);
      expect(await page.locator('body').innerText(), route).not.toMatch(MISREAD);
    }
    expect(errors).toEqual([]);
  });
}
