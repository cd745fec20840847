import type { Type } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import { accountOnly, universalLink } from './shell/navigation/app-route-guard';
import { SplashPage } from './splash/splash-page';

type Load = () => Promise<Type<unknown>>;

/** A page, fetched when it is first visited. */
const page = (path: string, load: Load, more: Route = {}): Route => ({
  path,
  loadComponent: load,
  runGuardsAndResolvers: 'always',
  ...more,
});

/** A page that is still to come: its heading only. */
const soon = (path: string, heading: string, more: Route = {}): Route =>
  page(
    path,
    () => import('./shell/placeholder/placeholder-page').then((it) => it.PlaceholderPage),
    {
      data: { heading },
      ...more,
    },
  );

/** Whatever follows the path belongs to the page. */
const screens: Routes = [{ path: '**', children: [] }];

/** The first that matches is shown: the results of a series come before its questions. */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'splash' },
  { path: 'splash', title: 'Chargement', component: SplashPage, runGuardsAndResolvers: 'always' },
  soon('dashboard', 'Accueil', { title: 'Tableau de bord' }),
  soon('accueil', 'Accueil', { title: 'Accueil' }),
  soon('code', 'Code de la route'),
  soon('conduite', 'Conduite'),
  soon('examens-blancs', 'Examens blancs'),
  soon('examens-blancs/:examId', 'Examen blanc'),
  soon('convocation', 'Convocation'),
  soon('profil', 'Profil', { title: 'Profil', canActivate: [accountOnly] }),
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
  page('confettis', () =>
    import('./shell/developer/confettis-test-page/confettis-test-page').then(
      (it) => it.ConfettisTestPage,
    ),
  ),
  page('particles', () =>
    import('./shell/developer/particles-page/particles-page').then((it) => it.ParticlesPage),
  ),
  soon('series/:type', 'Séries'),
  soon('series/:type/:serieId/results/:sessionId', 'Résultats'),
  soon('series/:type/:serieId/last-results/:sessionId', 'Derniers résultats'),
  page(
    'series/:type/:serieId/:questionIndex/:sessionId',
    () => import('./theory/player/serie/serie-page').then((it) => it.SeriePage),
    { title: 'Question' },
  ),
  soon('series/:type/:serieId/buffer', 'Lancer la série'),
  soon('series/:type/:serieId/buffer/:questionIndex/:sessionId', 'Reprendre la série'),
  soon('series/:type/buffer', 'Lancer la série'),
  soon('serie-discovery', 'Série découverte'),
  soon('statistiques', 'Statistiques'),
  soon('cours', 'Cours'),
  soon('cours/:theme', 'Cours'),
  soon('cours/:theme/:subtheme', 'Cours'),
  soon('cours/:theme/:subtheme/:paragraph', 'Cours'),
  soon('login', 'Connexion'),
  soon('login/:loginType', 'Connexion'),
  soon('achats', 'Mes achats'),
  soon('rating', 'Ton avis'),
  soon('offres', 'Offres'),
  soon('tunnel-paiement', 'Ton projet', { children: screens }),
  soon('tunnelpaiementv2', 'Ton projet', { children: screens }),
  page('ma-route-vers-le-permis', () =>
    import('./shell/road-to-permis/road-to-permis-page').then((it) => it.RoadToPermisPage),
  ),
  soon('reserver-lecon', 'Réserver une leçon'),
  soon('reserver-lecon/:gearbox_type', 'Réserver une leçon'),
  soon('points-de-rendez-vous', 'Points de rendez-vous'),
  soon('gmap', 'Points de rendez-vous'),
  soon('gmap-non-desservies', 'Zones non desservies'),
  soon('gmap-new', 'Points de rendez-vous'),
  soon('lecons', 'Mes leçons'),
  soon('lecons/:lessonId', 'Ma leçon'),
  soon('premiere-lecon', 'Première leçon'),
  page(
    'reussites',
    () =>
      import('./engagement/gamification-page/gamification-page').then((it) => it.GamificationPage),
    { title: 'Mes réussites' },
  ),
  soon('notation', 'Noter mes leçons'),
  soon('impayes', 'Paiement en attente'),
  soon('paiement-confirmation', 'Paiement accepté'),
  soon('fiches-recap', 'Fiches récap'),
  soon('documents', 'Mes documents'),
  soon('terminer-mon-inscription', 'Terminer mon inscription'),
  soon('mon-inscription-examen', 'Mon inscription à l’examen'),
  soon('reservation-examen-code', 'Réserver l’examen du code'),
  soon('eligibilite-cpf/:secureId', 'Financement CPF'),
  soon('parrainage', 'Parrainage'),
  page('disconnected', () =>
    import('./shell/offline/disconnected-page').then((it) => it.DisconnectedPage),
  ),
  page('testpage', () =>
    import('./shell/developer/illustration-test-page/illustration-test-page').then(
      (it) => it.IllustrationTestPage,
    ),
  ),
  page('template', () =>
    import('./shell/developer/template-page/template-page').then((it) => it.TemplatePage),
  ),
  page('sentry', () =>
    import('./shell/developer/sentry-page/sentry-page').then((it) => it.SentryPage),
  ),
  {
    path: '**',
    loadComponent: () => import('./shell/not-found/not-found-page').then((it) => it.NotFoundPage),
    canActivate: [universalLink],
  },
];
