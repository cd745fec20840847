/*
 * Opens the application's routes at two window sizes and checks that each has a title, takes the
 * focus, finishes loading, is accessible and shows no failure. The list is read from the running
 * application and completed from visits, which holds an address for routes with parameters, an
 * account where the usual student won't do, and leave to move on. The tests of one size take a
 * share each of the same list, so they can run side by side. Within a share the pages are grouped
 * by account, guests first.
 */
import type { Page } from '@playwright/test';
import type { Route } from '@angular/router';
import { expect, expectAccessible, test } from '../kit/school';

const GUEST = 'guest';
const STUDENT = 'conduite@ecole.test';
const THEORY = 'code@ecole.test';

/**
 * What is left out falls back on a default: without at the route's own path is opened, without as
 * the student of STUDENT.
 */
interface Visit {
  at?: string;
  as?: string;
  /** The page goes on to another address by itself. */
  movesOn?: true;
}

/**
 * The keys must be spelled as in the route table, because visits are looked up by path and a key
 * that no route bears fails the test.
 */
const FUNNEL_ADDRESSES = {
  ':offer_type': 'hour',
  ':gearbox_type/:offer_type': 'BVM/hour',
  ':gearbox_type/:offer_type/:quantity': 'BVM/hour/10',
  ':gearbox_type/:offer_type/:quantity/:has_code': 'BVM/hour/10/true',
};

/** A funnel reads its address, then takes that of its first step. */
const funnel = (root: string): Record<string, Visit> =>
  Object.fromEntries(
    Object.entries(FUNNEL_ADDRESSES).map(([path, at]) => [
      `${root}/${path}`,
      { at: `${root}/${at}`, movesOn: true },
    ]),
  );

/** A route that isn't named here is opened by that student; one with parameters must be named. */
const visits: Record<string, Visit | undefined> = {
  splash: { as: GUEST, movesOn: true },
  login: { as: GUEST },
  'login/register': { as: GUEST },
  'login/:loginType': { at: 'login/signIn', as: GUEST },
  'series/:type': { at: 'series/entrainements' },
  'series/:type/buffer': { at: 'series/erreurs/buffer' },
  'series/:type/:serieId/buffer': { at: 'series/entrainements/1/buffer', as: THEORY },
  'series/:type/:serieId/last-results/:sessionId': {
    at: 'series/entrainements/1/last-results/1001',
    as: THEORY,
  },
  'series/:type/:serieId/buffer/:questionIndex/:sessionId': {
    at: 'series/entrainements/3/buffer/0/0',
    as: THEORY,
  },
  'series/:type/:serieId/:questionIndex/:sessionId': {
    at: 'series/entrainements/3/0/0',
    movesOn: true,
  },
  'series/:type/:serieId/results/:sessionId': {
    at: 'series/entrainements/1/results/1001',
    as: THEORY,
  },
  'series/erreurs/:serieId/results/:sessionId': { at: 'series/erreurs/0/results/0' },
  'series/crashtest/:serieId/results/:sessionId': { at: 'series/crashtest/0/results/0' },
  'cours/:theme': { at: 'cours/route' },
  'cours/:theme/:subtheme': { at: 'cours/divers/Le%20permis' },
  'cours/:theme/:subtheme/:paragraph': { at: 'cours/divers/Le%20permis/601' },
  'lecons/:lessonId': { at: 'lecons/1001' },
  convocation: { as: 'candidat@ecole.test' },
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
  'paiement-confirmation': { as: 'achats@ecole.test' },
  ...funnel('tunnel-paiement'),
  ...funnel('tunnelpaiementv2'),
  '**': { at: 'nulle-part' },
};

/** The application's own table, so that a new page is looked at without anybody thinking of it. */
async function allRoutes(page: Page) {
  // The table is a global of the running application, so a page of it has to be loaded first.
  await page.goto('/login');
  // The function runs in the browser, and its result is serialised on the way back. Component
  // classes could not make that journey, so a route is reduced to its path and whether it has a
  // title.
  return page.evaluate(() => {
    // A route with a component is listed itself and its children are not looked at; one without
    // passes its path on to them, so “a” with a child “b” gives “a/b”. A parent with an empty path
    // adds no slash, and a mere redirect, having neither component nor children, gives nothing.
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
      // Replaces the 60 seconds of the configuration, since one test opens about a quarter of the
      // routes.
      test.setTimeout(300_000);
      await page.setViewportSize({ width, height });
      const routes = await allRoutes(page);
      // With an empty table the checks below would pass on nothing.
      expect(routes.length).toBeGreaterThan(50);
      expect(routes.filter(({ hasTitle }) => !hasTitle)).toEqual([]);
      const paths = routes.map(({ path }) => path);
      // Finds entries of visits whose route was renamed or removed; they would otherwise go unused
      // without a word.
      expect(Object.keys(visits).filter((path) => !paths.includes(path))).toEqual([]);
      // The visit is spread last and so wins over the defaults; for a route without one, spreading
      // undefined adds nothing.
      const all = paths.map((path) => ({ at: path, as: STUDENT, ...visits[path] }));
      // A colon left in an address means a route with parameters that has no entry in visits yet.
      // Add one there.
      expect(all.filter(({ at }) => at.includes(':'))).toEqual([]);
      // Dealt out in turn: with four shares, the route at index 5 goes to share 1, as 5 % 4 is 1.
      const mine = all.filter((_, i) => i % SHARES === share);

      // A Set keeps the order of insertion, so guests come first. They have to: the browser starts
      // without an account, and nobody is signed out between the groups.
      for (const who of new Set([GUEST, ...mine.map(({ as }) => as)])) {
        if (who !== GUEST) await school.signIn(page, who);
        for (const { at, movesOn } of mine.filter(({ as }) => as === who)) {
          await page.goto(`/${at}`);
          // A page takes the focus once it has loaded.
          await expect.soft(page.locator('body :focus'), at).not.toHaveCount(0);
          // Soft checks let the round go on, so that one run names each page that fails, by its
          // address.
          await expect.soft(page.locator(LOADING), at).toHaveCount(0);
          await expectAccessible(page, { soft: true });
          // It was this page that was looked at, and not its failure.
          if (!movesOn) expect.soft(new URL(page.url()).pathname).toBe(`/${at}`);
          expect.soft(await page.locator('error-face').count(), at).toBe(0);
        }
      }
    });
  }
}
