/*
 * Gives the router its table from addresses to pages. The page helper builds entries whose
 * component is imported on demand, while the splash page is bundled with the table and written out
 * by hand. The funnel helper makes five entries out of one root: a redirect and four pages with
 * one to four values. The router tries entries from top to bottom and passes over a page that
 * leaves part of the address unmatched. A fixed address must therefore stand before a pattern of
 * the same length: series/crashtest/buffer would otherwise open as series/:type/buffer.
 */
import type { Type } from '@angular/core';
import type { CanMatchFn, Route, Routes } from '@angular/router';
import { accountOnly, notOutside, notPassed } from './shell/navigation/app-route-guard';
import { SplashPage } from './splash/splash-page';

/**
 * A function, not a promise: the import starts when the router calls it, not when this table is
 * built. Entries that share a loader share the module too, as a second import() of it fetches
 * nothing. Keep the path inside import() a literal, because the bundler needs it to split the page
 * off.
 */
type Load = () => Promise<Type<unknown>>;

/** A page, fetched when it is first visited. */
const page = (path: string, title: string, load: Load, more: Route = {}): Route => ({
  path,
  title,
  loadComponent: load,
  runGuardsAndResolvers: 'always',
  ...more,
});

/**
 * Serves login and login/:loginType; on the first the page finds no loginType. The entry
 * login/register stands between the two and must stay before the pattern, which would otherwise
 * open this page with loginType 'register' in place of the sign-up.
 */
const login = () => import('./account/login/login-page/login-page').then((it) => it.LoginPage);

/**
 * Two addresses, dashboard and accueil, show this page under different titles. They are separate
 * entries, so with the router's default reuse strategy going from one to the other builds the page
 * anew.
 */
const dashboard = () =>
  import('./home/dashboard/dashboard-page/dashboard-page').then((it) => it.DashboardPage);

/**
 * Serves four depths, from cours alone to theme, subtheme and paragraph, so the page must cope
 * with any of the deeper values absent. With the default reuse strategy, going from cours/a to
 * cours/b keeps the same page instance and changes its parameters, while going from cours/a to
 * cours/a/b creates a new one.
 */
const course = () => import('./theory/courses/cours-page/cours-page').then((it) => it.CoursPage);

/**
 * Serves four entries that differ in what they tell the page. The address series/x/7/buffer gives
 * type and serieId, a longer one adds questionIndex and sessionId to resume, series/x/buffer gives
 * the type alone, and serie-discovery gives no parameter at all. The redirect from series/erreurs
 * ends here with type 'erreurs', whereas the one from series/crashtest ends at a page of its own.
 */
const launch = () => import('./theory/series/buffer-page/buffer-page').then((it) => it.BufferPage);

/**
 * Serves results and last-results, which carry the same parameters; data.past is true on the
 * second and absent on the first. The types erreurs and crashtest have their own results pages,
 * listed before the general pattern, but no such entries for last-results:
 * series/erreurs/7/last-results/9 therefore opens this page.
 */
const results = () =>
  import('./theory/results/serie-results-page/serie-results-page').then(
    (it) => it.SerieResultsPage,
  );

/**
 * One page for two addresses: gmap-non-desservies sets data.unserved to true, and gmap leaves it
 * absent. The address gmap-new leads to a different component, so a change to this page doesn't
 * reach it.
 */
const bareMap = () =>
  import('./driving/booking/embedded/g-map-page/g-map-page').then((it) => it.GMapPage);

/**
 * The bare root tunnel-paiement redirects to tunnel-paiement/location, where offer_type is
 * 'location'. With two values the gearbox comes first, so the same position in the address means
 * something else than with one. No canMatch is given here, so a has_code of any text reaches the
 * page, which has to read it itself.
 */
const firstFunnel = () =>
  import('./funnel/first/tunnel-paiement-page/tunnel-paiement-page').then(
    (it) => it.TunnelPaiementPage,
  );

/**
 * Its root redirects to tunnelpaiementv2/locationv2. The preview of a step lies under the same
 * root and must stay listed before this funnel, since tunnel-template-preview would otherwise be
 * taken for an offer_type. The canMatch check goes to the four pages, not to the redirect.
 */
const secondFunnel = () =>
  import('./funnel/second/tunnel-paiement-refonte-page/tunnel-paiement-refonte-page').then(
    (it) => it.TunnelPaiementRefontePage,
  );

/** The address of a funnel names what is to be bought, or one of its screens. */
const funnel = (root: string, start: string, load: Load, more: Route = {}): Routes => [
  { path: root, pathMatch: 'full', redirectTo: `${root}/${start}` },
  ...[
    ':offer_type',
    ':gearbox_type/:offer_type',
    ':gearbox_type/:offer_type/:quantity',
    ':gearbox_type/:offer_type/:quantity/:has_code',
  ].map((values) => page(`${root}/${values}`, 'Ton projet', load, more)),
];

/**
 * Counts positions in the whole address, root included: in tunnelpaiementv2/a/b/1/true the fifth
 * segment is 'true' and the entry matches. With 'maybe' or 'TRUE' it doesn't, and as no later
 * entry has this root, the address falls through to the last one of the table. Shorter addresses
 * have no fifth segment and pass. The positions hold for a root of one segment at the top level; a
 * longer root, or a move below a parent route, would shift them.
 */
const hasCodeIsReadable: CanMatchFn = (_route, [, , , , hasCode]) =>
  !hasCode || ['true', 'false'].includes(hasCode.path);

/** The first that matches is shown: the results of a series come before its questions. */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'splash' },
  {
    path: 'splash',
    title: 'Chargement',
    component: SplashPage,
    runGuardsAndResolvers: 'always',
    canActivate: [notPassed],
  },
  page('dashboard', 'Tableau de bord', dashboard),
  page('accueil', 'Accueil', dashboard),
  page('code', 'Code de la route', () =>
    import('./home/theory/code-home-page/code-home-page').then((it) => it.CodeHomePage),
  ),
  page('conduite', 'Conduite', () =>
    import('./home/driving/conduite-home-page/conduite-home-page').then(
      (it) => it.ConduiteHomePage,
    ),
  ),
  page('examens-blancs', 'Examens blancs', () =>
    import('./exams/mock/driving-examens-blanc-page/driving-examens-blanc-page').then(
      (it) => it.DrivingExamensBlancPage,
    ),
  ),
  page('examens-blancs/:examId', 'Examen blanc', () =>
    import('./exams/mock/driving-examen-blanc-page/driving-examen-blanc-page').then(
      (it) => it.DrivingExamenBlancPage,
    ),
  ),
  page('convocation', 'Ma convocation', () =>
    import('./exams/convocation-page/convocation-page').then((it) => it.ConvocationPage),
  ),
  page('profil', 'Profil', () => import('./home/profile/profil-page').then((it) => it.ProfilPage), {
    canActivate: [accountOnly],
  }),
  page('edit-profil', 'Modifier mon profil', () =>
    import('./account/edit-profile/edit-profil-page').then((it) => it.EditProfilPage),
  ),
  page('edit-email', 'Modifier mon email', () =>
    import('./account/edit-email/edit-email-page').then((it) => it.EditEmailPage),
  ),
  page('edit-password', 'Modifier mon mot de passe', () =>
    import('./account/edit-password/edit-password-page').then((it) => it.EditPasswordPage),
  ),
  page('delete-account', 'Supprimer mon compte', () =>
    import('./account/delete-account/delete-account-page').then((it) => it.DeleteAccountPage),
  ),
  page('confettis', 'Confettis', () =>
    import('./shell/developer/confettis-test-page/confettis-test-page').then(
      (it) => it.ConfettisTestPage,
    ),
  ),
  page('particles', 'Feu d’artifice', () =>
    import('./shell/developer/particles-page/particles-page').then((it) => it.ParticlesPage),
  ),
  { path: 'series/erreurs', pathMatch: 'full', redirectTo: 'series/erreurs/buffer' },
  { path: 'series/crashtest', pathMatch: 'full', redirectTo: 'series/crashtest/buffer' },
  page('series/:type', 'Séries', () =>
    import('./theory/series/series-page/series-page').then((it) => it.SeriesPage),
  ),
  page('series/erreurs/:serieId/results/:sessionId', 'Erreurs corrigées', () =>
    import('./theory/results/mistakes-done-page/mistakes-done-page').then(
      (it) => it.MistakesDonePage,
    ),
  ),
  page('series/crashtest/:serieId/results/:sessionId', 'Résultats du Crash Test', () =>
    import('./theory/results/sudden-death-page/sudden-death-page').then((it) => it.SuddenDeathPage),
  ),
  page('series/:type/:serieId/results/:sessionId', 'Résultats', results),
  page('series/:type/:serieId/last-results/:sessionId', 'Derniers résultats', results, {
    data: { past: true },
  }),
  page('series/:type/:serieId/:questionIndex/:sessionId', 'Question', () =>
    import('./theory/player/serie/serie-page').then((it) => it.SeriePage),
  ),
  page('series/:type/:serieId/buffer', 'Lancer la série', launch),
  page('series/:type/:serieId/buffer/:questionIndex/:sessionId', 'Reprendre la série', launch),
  page('series/crashtest/buffer', 'Crash Test', () =>
    import('./theory/series/crash-test-page/crash-test-page').then((it) => it.CrashTestPage),
  ),
  page('series/:type/buffer', 'Lancer la série', launch),
  page('serie-discovery', 'Série découverte', launch),
  page('statistiques', 'Statistiques', () =>
    import('./home/theory/statistiques-page/statistiques-page').then((it) => it.StatistiquesPage),
  ),
  page('cours', 'Cours de code', course),
  page('cours/:theme', 'Cours de code', course),
  page('cours/:theme/:subtheme', 'Cours de code', course),
  page('cours/:theme/:subtheme/:paragraph', 'Cours de code', course),
  page('login', 'Connexion', login),
  page('login/register', 'Inscription', () =>
    import('./account/sign-up/sign-up-page/sign-up-page').then((it) => it.SignUpPage),
  ),
  page('login/:loginType', 'Connexion', login),
  page('achats', 'Mes achats', () =>
    import('./commerce/purchases/achats-page/achats-page').then((it) => it.AchatsPage),
  ),
  page('rating', 'Ton avis', () =>
    import('./home/dashboard/rating-page/rating-page').then((it) => it.RatingPage),
  ),
  page('offres', 'Offres', () =>
    import('./commerce/offers/offres-page/offres-page').then((it) => it.OffresPage),
  ),
  ...funnel('tunnel-paiement', 'location', firstFunnel),
  page('tunnelpaiementv2/tunnel-template-preview', 'Aperçu d’une étape', () =>
    import('./funnel/second/template-preview-page').then((it) => it.TemplatePreviewPage),
  ),
  ...funnel('tunnelpaiementv2', 'locationv2', secondFunnel, { canMatch: [hasCodeIsReadable] }),
  page('ma-route-vers-le-permis', 'Ma route vers le permis', () =>
    import('./shell/road-to-permis/road-to-permis-page').then((it) => it.RoadToPermisPage),
  ),
  ...['reserver-lecon', 'reserver-lecon/:gearbox_type'].map((path) =>
    page(path, 'Réserver une leçon', () =>
      import('./driving/booking/page/reserver-lecon-page').then((it) => it.ReserverLeconPage),
    ),
  ),
  page('lecons', 'Mes leçons', () =>
    import('./driving/lessons/list/lecons-page/lecons-page').then((it) => it.LeconsPage),
  ),
  page('lecons/:lessonId', 'Ma leçon', () =>
    import('./driving/lessons/detail/lecon-page/lecon-page').then((it) => it.LeconPage),
  ),
  page('premiere-lecon', 'Première leçon', () =>
    import('./driving/lessons/first-lesson/premiere-lecon-page').then((it) => it.PremiereLeconPage),
  ),
  page('points-de-rendez-vous', 'Points de rendez-vous', () =>
    import('./driving/booking/map-teacher-page/map-teacher-page').then((it) => it.MapTeacherPage),
  ),
  page('gmap', 'Points de rendez-vous', bareMap),
  page('gmap-non-desservies', 'Zones non desservies', bareMap, { data: { unserved: true } }),
  page('gmap-new', 'Points de rendez-vous', () =>
    import('./driving/booking/embedded/finder/points-de-rendez-vous-page/points-de-rendez-vous-page').then(
      (it) => it.PointsDeRendezVousPage,
    ),
  ),
  page('reussites', 'Mes réussites', () =>
    import('./engagement/gamification-page/gamification-page').then((it) => it.GamificationPage),
  ),
  page('notation', 'Noter mes leçons', () =>
    import('./driving/lessons/rating/notation-page/notation-page').then((it) => it.NotationPage),
  ),
  page('impayes', 'Paiement en attente', () =>
    import('./commerce/instalments/impayes-page').then((it) => it.ImpayesPage),
  ),
  page('paiement-confirmation', 'Paiement accepté', () =>
    import('./commerce/instalments/paiement-confirmation-page').then(
      (it) => it.PaiementConfirmationPage,
    ),
  ),
  page('fiches-recap', 'Fiches récap', () =>
    import('./theory/courses/fiches-recap-page/fiches-recap-page').then((it) => it.FichesRecapPage),
  ),
  page('documents', 'Mes documents', () =>
    import('./exams/documents/student-documents-page/student-documents-page').then(
      (it) => it.StudentDocumentsPage,
    ),
  ),
  page('terminer-mon-inscription', 'Terminer mon inscription', () =>
    import('./account/finish-registration/terminer-mon-inscription-page/terminer-mon-inscription-page').then(
      (it) => it.TerminerMonInscriptionPage,
    ),
  ),
  page('mon-inscription-examen', 'Mon inscription à l’examen', () =>
    import('./exams/follow-up/mon-inscription-examen-page/mon-inscription-examen-page').then(
      (it) => it.MonInscriptionExamenPage,
    ),
  ),
  page('reservation-examen-code', 'Réserver l’examen du code', () =>
    import('./exams/booking/code-exam-reservation-page/code-exam-reservation-page').then(
      (it) => it.CodeExamReservationPage,
    ),
  ),
  page('eligibilite-cpf/:secureId', 'Financement CPF', () =>
    import('./commerce/funding/eligibilite-cpf-page/eligibilite-cpf-page').then(
      (it) => it.EligibiliteCPFPage,
    ),
  ),
  page('parrainage', 'Parrainage', () =>
    import('./commerce/referral/parrainage-page').then((it) => it.ParrainagePage),
  ),
  page('disconnected', 'Hors ligne', () =>
    import('./shell/offline/disconnected-page').then((it) => it.DisconnectedPage),
  ),
  page('testpage', 'Page de test', () =>
    import('./shell/developer/illustration-test-page/illustration-test-page').then(
      (it) => it.IllustrationTestPage,
    ),
  ),
  page('template', 'Template', () =>
    import('./shell/developer/template-page/template-page').then((it) => it.TemplatePage),
  ),
  page('sentry', 'Sentry', () =>
    import('./shell/developer/sentry-page/sentry-page').then((it) => it.SentryPage),
  ),
  {
    path: '**',
    // Matches whatever is left, so it has to stay last: entries below it would not be reached. It
    // is written without the page helper and so lacks runGuardsAndResolvers 'always'; by the
    // router's default, its guard runs again when the path changes, but not when the query alone
    // does.
    loadComponent: () => import('./shell/not-found/not-found-page').then((it) => it.NotFoundPage),
    title: 'Page introuvable',
    canActivate: [notOutside],
  },
];
