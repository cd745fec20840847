/*
 * Opens each page of the application's route table in a phone's and a desktop's width, and checks
 * its title, that it finishes loading, and its accessibility. `allRoutes` reads the table from the
 * running application, and `visits` supplies a real address or a fitting student where the
 * defaults won't do. The routes are dealt out over several tests, and within each they are grouped
 * by visitor so that everyone signs in once.
 */
import type { Page } from '@playwright/test';
import type { Route } from '@angular/router';
import { expect, expectAccessible, test } from './school';

const GUEST = 'guest';
const STUDENT = 'conduite@ecole.test';

/** A route that isn't named here is opened by that student, with "inconnu" for each parameter. */
const visits: Record<string, { at?: string; as?: string } | undefined> = {
  splash: { as: GUEST },
  login: { as: GUEST },
  'login/register': { as: GUEST },
  'login/:loginType': { at: 'login/signIn', as: GUEST },
  'series/:type': { at: 'series/entrainements' },
  'series/:type/buffer': { at: 'series/erreurs/buffer' },
  'series/:type/:serieId/buffer': { at: 'series/entrainements/1/buffer', as: 'code@ecole.test' },
  'series/:type/:serieId/last-results/:sessionId': {
    at: 'series/entrainements/1/last-results/1001',
    as: 'code@ecole.test',
  },
  'cours/:theme': { at: 'cours/route' },
  'cours/:theme/:subtheme': { at: 'cours/divers/Le%20permis' },
  'cours/:theme/:subtheme/:paragraph': { at: 'cours/divers/Le%20permis/601' },
  'lecons/:lessonId': { at: 'lecons/1001' },
  'mon-inscription-examen': { as: 'examen-credits@ecole.test' },
  documents: { as: 'papiers@ecole.test' },
  'reservation-examen-code': { as: 'candidat@ecole.test' },
  'reserver-lecon/:gearbox_type': { at: 'reserver-lecon/BVA' },
  notation: { as: 'lecons@ecole.test' },
  'examens-blancs': { as: 'examen@ecole.test' },
  'examens-blancs/:examId': { at: 'examens-blancs/702', as: 'examen@ecole.test' },
  achats: { as: 'achats@ecole.test' },
  'eligibilite-cpf/:secureId': { at: 'eligibilite-cpf/cpf-refus' },
  impayes: { as: 'impaye@ecole.test' },
  'tunnelpaiementv2/:gearbox_type/:offer_type/:quantity/:has_code': {
    at: 'tunnelpaiementv2/BVM/hour/10/true',
  },
  '**': { at: 'nulle-part' },
};

/** The application's own table, so that a new page is looked at without anybody thinking of it. */
async function allRoutes(page: Page) {
  await page.goto('/login');
  // Components can't leave the browser, so each route is reduced to its path and whether it has a
  // title. The paths of parents are put in front: `cours` with a child `:theme` gives
  // `cours/:theme`. A route with neither component nor children, such as a redirect, gives
  // nothing.
  return page.evaluate(() => {
    const flat = (routes: Route[], before = ''): { path: string; hasTitle: boolean }[] =>
      routes.flatMap(({ path, title, component, loadComponent, children }) =>
        component || loadComponent
          ? [{ path: before + path, hasTitle: Boolean(title) }]
          : flat(children ?? [], path ? `${before}${path}/` : before),
      );
    return flat((globalThis as never as { routes: Route[] }).routes);
  });
}

const LOADING = '.ion-page [aria-label="Chargement"], .ion-page .bone';
/**
 * Route number 5 falls to share 5 % 4 = 1, so each route is visited by exactly one share per
 * width.
 */
const SHARES = 4;

test.use({ reducedMotion: 'reduce', trace: 'off' });

for (const [width, height] of [
  [375, 812],
  [1280, 800],
] as const) {
  for (let share = 0; share < SHARES; share++) {
    test(`every page has a title and is accessible at ${width} px (${share + 1}/${SHARES})`, async ({
      page,
      school,
    }) => {
      test.setTimeout(300_000);
      await page.setViewportSize({ width, height });
      const routes = await allRoutes(page);
      // An empty or broken table would let all the checks below pass without a visit.
      expect(routes.length).toBeGreaterThan(50);
      expect(routes.filter(({ hasTitle }) => !hasTitle)).toEqual([]);
      // What `visits` says comes last and wins: `lecons/:lessonId` becomes `lecons/1001`, still
      // with the default student. An unnamed `x/:id` would become `x/inconnu`.
      const mine = routes
        .filter((_, i) => i % SHARES === share)
        .map(({ path }) => ({
          at: path.replace(/:\w+/g, 'inconnu'),
          as: STUDENT,
          ...visits[path],
        }));

      // The guest comes first because nothing here signs anybody out: after the first student, the
      // pages would no longer be seen as a guest.
      for (const who of new Set([GUEST, ...mine.map(({ as }) => as)])) {
        if (who !== GUEST) await school.signIn(page, who);
        for (const { at } of mine.filter(({ as }) => as === who)) {
          await page.goto(`/${at}`);
          // Without this wait, a page still blank would have no loading signs and pass the next
          // check at once.
          await expect(page.locator('.ion-page').first()).toBeAttached();
          // Soft, so a failure is noted with its address and the remaining pages are still
          // visited.
          await expect.soft(page.locator(LOADING), at).toHaveCount(0);
          await expectAccessible(page, { soft: true });
        }
      }
    });
  }
}
