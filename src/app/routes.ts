import type { Type } from '@angular/core';
import type { CanMatchFn, Route, Routes } from '@angular/router';
import { accountOnly, universalLink } from './shell/navigation/app-route-guard';
import { SplashPage } from './splash/splash-page';

type Load = () => Promise<Type<unknown>>;

/** A page, fetched when it is first visited. */
const page = (path: string, load: Load, more: Route & { title: string }): Route => ({
  path,
  loadComponent: load,
  runGuardsAndResolvers: 'always',
  ...more,
});

const login = () => import('./account/login/login-page/login-page').then((it) => it.LoginPage);

const dashboard = () =>
  import('./dashboard/dashboard-page/dashboard-page').then((it) => it.DashboardPage);

const course = () => import('./theory/courses/cours-page/cours-page').then((it) => it.CoursPage);

const launch = () => import('./theory/series/buffer-page/buffer-page').then((it) => it.BufferPage);

const results = () =>
  import('./theory/results/serie-results-page/serie-results-page').then(
    (it) => it.SerieResultsPage,
  );

const bareMap = () =>
  import('./driving/booking/embedded/g-map-page/g-map-page').then((it) => it.GMapPage);

const firstFunnel = () =>
  import('./funnel/first/tunnel-paiement-page/tunnel-paiement-page').then(
    (it) => it.TunnelPaiementPage,
  );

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
  ].map((values) => page(`${root}/${values}`, load, { ...more, title: 'Ton projet' })),
];

const hasCodeIsReadable: CanMatchFn = (_route, [, , , , hasCode]) =>
  !hasCode || ['true', 'false'].includes(hasCode.path);

/** The first that matches is shown: the results of a series come before its questions. */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'splash' },
  { path: 'splash', title: 'Chargement', component: SplashPage, runGuardsAndResolvers: 'always' },
  page('dashboard', dashboard, { title: 'Tableau de bord' }),
  page('accueil', dashboard, { title: 'Accueil' }),
  page(
    'code',
    () => import('./theory/home/code-home-page/code-home-page').then((it) => it.CodeHomePage),
    {
      title: 'Code de la route',
    },
  ),
  page(
    'conduite',
    () =>
      import('./driving/home/conduite-home-page/conduite-home-page').then(
        (it) => it.ConduiteHomePage,
      ),
    { title: 'Conduite' },
  ),
  page(
    'examens-blancs',
    () =>
      import('./exams/mock/driving-examens-blanc-page/driving-examens-blanc-page').then(
        (it) => it.DrivingExamensBlancPage,
      ),
    { title: 'Examens blancs' },
  ),
  page(
    'examens-blancs/:examId',
    () =>
      import('./exams/mock/driving-examen-blanc-page/driving-examen-blanc-page').then(
        (it) => it.DrivingExamenBlancPage,
      ),
    { title: 'Examen blanc' },
  ),
  page(
    'convocation',
    () => import('./exams/convocation-page/convocation-page').then((it) => it.ConvocationPage),
    { title: 'Ma convocation' },
  ),
  page('profil', () => import('./account/profile/profil-page').then((it) => it.ProfilPage), {
    title: 'Profil',
    canActivate: [accountOnly],
  }),
  page(
    'edit-profil',
    () => import('./account/edit-profile/edit-profil-page').then((it) => it.EditProfilPage),
    { title: 'Modifier mon profil' },
  ),
  page(
    'edit-email',
    () => import('./account/edit-email/edit-email-page').then((it) => it.EditEmailPage),
    { title: 'Modifier mon email' },
  ),
  page(
    'edit-password',
    () => import('./account/edit-password/edit-password-page').then((it) => it.EditPasswordPage),
    { title: 'Modifier mon mot de passe' },
  ),
  page(
    'delete-account',
    () => import('./account/delete-account/delete-account-page').then((it) => it.DeleteAccountPage),
    { title: 'Supprimer mon compte' },
  ),
  page(
    'confettis',
    () =>
      import('./shell/developer/confettis-test-page/confettis-test-page').then(
        (it) => it.ConfettisTestPage,
      ),
    { title: 'Confettis' },
  ),
  page(
    'particles',
    () => import('./shell/developer/particles-page/particles-page').then((it) => it.ParticlesPage),
    { title: 'Feu d’artifice' },
  ),
  { path: 'series/erreurs', pathMatch: 'full', redirectTo: 'series/erreurs/buffer' },
  { path: 'series/crashtest', pathMatch: 'full', redirectTo: 'series/crashtest/buffer' },
  page(
    'series/:type',
    () => import('./theory/series/series-page/series-page').then((it) => it.SeriesPage),
    { title: 'Séries' },
  ),
  page(
    'series/erreurs/:serieId/results/:sessionId',
    () =>
      import('./theory/results/mistakes-done-page/mistakes-done-page').then(
        (it) => it.MistakesDonePage,
      ),
    { title: 'Erreurs corrigées' },
  ),
  page(
    'series/crashtest/:serieId/results/:sessionId',
    () =>
      import('./theory/results/sudden-death-page/sudden-death-page').then(
        (it) => it.SuddenDeathPage,
      ),
    { title: 'Résultats du Crash Test' },
  ),
  page('series/:type/:serieId/results/:sessionId', results, { title: 'Résultats' }),
  page('series/:type/:serieId/last-results/:sessionId', results, {
    title: 'Derniers résultats',
    data: { past: true },
  }),
  page(
    'series/:type/:serieId/:questionIndex/:sessionId',
    () => import('./theory/player/serie/serie-page').then((it) => it.SeriePage),
    { title: 'Question' },
  ),
  page('series/:type/:serieId/buffer', launch, { title: 'Lancer la série' }),
  page('series/:type/:serieId/buffer/:questionIndex/:sessionId', launch, {
    title: 'Reprendre la série',
  }),
  page(
    'series/crashtest/buffer',
    () => import('./theory/series/crash-test-page/crash-test-page').then((it) => it.CrashTestPage),
    { title: 'Crash Test' },
  ),
  page('series/:type/buffer', launch, { title: 'Lancer la série' }),
  page('serie-discovery', launch, { title: 'Série découverte' }),
  page(
    'statistiques',
    () =>
      import('./theory/home/statistiques-page/statistiques-page').then((it) => it.StatistiquesPage),
    { title: 'Statistiques' },
  ),
  page('cours', course, { title: 'Cours de code' }),
  page('cours/:theme', course, { title: 'Cours de code' }),
  page('cours/:theme/:subtheme', course, { title: 'Cours de code' }),
  page('cours/:theme/:subtheme/:paragraph', course, { title: 'Cours de code' }),
  page('login', login, { title: 'Connexion' }),
  page(
    'login/register',
    () => import('./account/sign-up/sign-up-page/sign-up-page').then((it) => it.SignUpPage),
    { title: 'Inscription' },
  ),
  page('login/:loginType', login, { title: 'Connexion' }),
  page(
    'achats',
    () => import('./commerce/purchases/achats-page/achats-page').then((it) => it.AchatsPage),
    { title: 'Mes achats' },
  ),
  page('rating', () => import('./dashboard/rating-page/rating-page').then((it) => it.RatingPage), {
    title: 'Ton avis',
  }),
  page(
    'offres',
    () => import('./commerce/offers/offres-page/offres-page').then((it) => it.OffresPage),
    { title: 'Offres' },
  ),
  ...funnel('tunnel-paiement', 'location', firstFunnel),
  page(
    'tunnelpaiementv2/tunnel-template-preview',
    () => import('./funnel/second/template-preview-page').then((it) => it.TemplatePreviewPage),
    { title: 'Aperçu d’une étape' },
  ),
  ...funnel('tunnelpaiementv2', 'locationv2', secondFunnel, { canMatch: [hasCodeIsReadable] }),
  page(
    'ma-route-vers-le-permis',
    () => import('./shell/road-to-permis/road-to-permis-page').then((it) => it.RoadToPermisPage),
    { title: 'Ma route vers le permis' },
  ),
  ...['reserver-lecon', 'reserver-lecon/:gearbox_type'].map((path) =>
    page(
      path,
      () => import('./driving/booking/page/reserver-lecon-page').then((it) => it.ReserverLeconPage),
      { title: 'Réserver une leçon' },
    ),
  ),
  page(
    'lecons',
    () => import('./driving/lessons/list/lecons-page/lecons-page').then((it) => it.LeconsPage),
    { title: 'Mes leçons' },
  ),
  page(
    'lecons/:lessonId',
    () => import('./driving/lessons/detail/lecon-page/lecon-page').then((it) => it.LeconPage),
    { title: 'Ma leçon' },
  ),
  page(
    'premiere-lecon',
    () =>
      import('./driving/lessons/first-lesson/premiere-lecon-page').then(
        (it) => it.PremiereLeconPage,
      ),
    { title: 'Première leçon' },
  ),
  page(
    'points-de-rendez-vous',
    () =>
      import('./driving/booking/map-teacher-page/map-teacher-page').then((it) => it.MapTeacherPage),
    { title: 'Points de rendez-vous' },
  ),
  page('gmap', bareMap, { title: 'Points de rendez-vous' }),
  page('gmap-non-desservies', bareMap, { title: 'Zones non desservies', data: { unserved: true } }),
  page(
    'gmap-new',
    () =>
      import('./driving/booking/embedded/finder/points-de-rendez-vous-page/points-de-rendez-vous-page').then(
        (it) => it.PointsDeRendezVousPage,
      ),
    { title: 'Points de rendez-vous' },
  ),
  page(
    'reussites',
    () =>
      import('./engagement/gamification-page/gamification-page').then((it) => it.GamificationPage),
    { title: 'Mes réussites' },
  ),
  page(
    'notation',
    () =>
      import('./driving/lessons/rating/notation-page/notation-page').then((it) => it.NotationPage),
    { title: 'Noter mes leçons' },
  ),
  page(
    'impayes',
    () => import('./commerce/instalments/impayes-page').then((it) => it.ImpayesPage),
    { title: 'Paiement en attente' },
  ),
  page(
    'paiement-confirmation',
    () =>
      import('./commerce/instalments/paiement-confirmation-page').then(
        (it) => it.PaiementConfirmationPage,
      ),
    { title: 'Paiement accepté' },
  ),
  page(
    'fiches-recap',
    () =>
      import('./theory/courses/fiches-recap-page/fiches-recap-page').then(
        (it) => it.FichesRecapPage,
      ),
    { title: 'Fiches récap' },
  ),
  page(
    'documents',
    () =>
      import('./exams/documents/student-documents-page/student-documents-page').then(
        (it) => it.StudentDocumentsPage,
      ),
    { title: 'Mes documents' },
  ),
  page(
    'terminer-mon-inscription',
    () =>
      import('./account/finish-registration/terminer-mon-inscription-page/terminer-mon-inscription-page').then(
        (it) => it.TerminerMonInscriptionPage,
      ),
    { title: 'Terminer mon inscription' },
  ),
  page(
    'mon-inscription-examen',
    () =>
      import('./exams/follow-up/mon-inscription-examen-page/mon-inscription-examen-page').then(
        (it) => it.MonInscriptionExamenPage,
      ),
    { title: 'Mon inscription à l’examen' },
  ),
  page(
    'reservation-examen-code',
    () =>
      import('./exams/booking/code-exam-reservation-page/code-exam-reservation-page').then(
        (it) => it.CodeExamReservationPage,
      ),
    { title: 'Réserver l’examen du code' },
  ),
  page(
    'eligibilite-cpf/:secureId',
    () =>
      import('./commerce/funding/eligibilite-cpf-page/eligibilite-cpf-page').then(
        (it) => it.EligibiliteCPFPage,
      ),
    { title: 'Financement CPF' },
  ),
  page(
    'parrainage',
    () => import('./commerce/referral/parrainage-page').then((it) => it.ParrainagePage),
    { title: 'Parrainage' },
  ),
  page(
    'disconnected',
    () => import('./shell/offline/disconnected-page').then((it) => it.DisconnectedPage),
    { title: 'Hors ligne' },
  ),
  page(
    'testpage',
    () =>
      import('./shell/developer/illustration-test-page/illustration-test-page').then(
        (it) => it.IllustrationTestPage,
      ),
    { title: 'Page de test' },
  ),
  page(
    'template',
    () => import('./shell/developer/template-page/template-page').then((it) => it.TemplatePage),
    { title: 'Template' },
  ),
  page(
    'sentry',
    () => import('./shell/developer/sentry-page/sentry-page').then((it) => it.SentryPage),
    { title: 'Sentry' },
  ),
  {
    path: '**',
    loadComponent: () => import('./shell/not-found/not-found-page').then((it) => it.NotFoundPage),
    title: 'Page introuvable',
    canActivate: [universalLink],
  },
];
