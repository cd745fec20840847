/*
 * Gives web pages short names, so that a caller can ask for `blog` or `paiement` without knowing
 * the address. Small helpers build the entries of the table at the end once, when the module
 * loads; `link-opener.ts` then puts the address of an entry's base directly before its path. The
 * lists for frozen accounts are plain strings: some, such as `dossier`, are names from the table,
 * while others, such as `dashboard`, are not in it. No type ties them to the table, so a name that
 * changes there must be changed in the lists by hand.
 */
import { environment } from '../../../environments/environment';
import { outsideIds, outsideSites } from '../../../environments/outside-sites';

/** A web page that our pages open by its name. */
export interface NamedLink {
  /** The public site, the legacy one, or none when `path` is the whole address. */
  base: 'cms' | 'legacy' | '';
  /** May hold some of the `placeholders`. */
  path: string;
}

/**
 * Needed only for `cgv` and `privacy_policy`, which write the whole address themselves and leave
 * `base` empty. The value is read once, as the module loads, so these two keep the address of that
 * moment. Entries made with `cms` don't use it: they carry just the path and the word 'cms'.
 */
const { cmsBase } = environment;
/**
 * The path must begin with "/", because base and path are joined with nothing between them.
 * `cms('/blog')` gives `{ base: 'cms', path: '/blog' }`, and the site's address comes in front
 * only when the link is used.
 */
const cms = (path: string): NamedLink => ({ base: 'cms', path });
/**
 * Same rule for the first "/". Many of these paths carry placeholders as bare words, with nothing
 * to mark them off from the text around them: `paiement` holds '/boutique/paiement/paiementId'
 * until the caller's value takes the place of the last word. A query or a fragment, as in
 * '/dossier#info-section', is simply part of the path.
 */
const legacy = (path: string): NamedLink => ({ base: 'legacy', path });
/**
 * Joins the site and the path at once, so `base` has to stay empty: any other base would put a
 * second site before an address that is already whole. `keyof` lets the compiler refuse a site
 * that `outsideSites` lacks. An empty path is allowed and gives the site's own address, as for
 * `our-cars`.
 */
const outside = (site: keyof typeof outsideSites, path: string): NamedLink => ({
  base: '',
  path: outsideSites[site] + path,
});
/**
 * One object under two names, `drivingExamWaitingTime` and `examDelay`, so a change here reaches
 * both. It must stand after `outside` and before the table, since both are constants that run in
 * order while the module loads; reading one too early throws.
 */
const waitingTime = outside(
  'notes',
  `/L-tat-faillit-ses-promesses-des-d-lais-inacceptables-pour-le-permis-de-conduire-${outsideIds.waitingTimeNote}`,
);

/** Words in a path for which the caller gives the value, ready for an address. */
export const placeholders = [
  'userId',
  'lessonId',
  'offerId',
  'offerQuantity',
  'alreadyDriven',
  'zipCode',
  'tunnelOrigin',
  'tunnelRequest',
  'guestUid',
  'paiementId',
  'deviceAndPath',
  'ppu',
  'term',
  'cgaacUrl',
  'convocationUrl',
  'insuranceFileUrl',
  'cerfaFileUrl',
  'zendeskToken',
] as const;

/** What a student with a frozen account and a failed payment may still open. */
export const frozenWhitelistRoutes: readonly string[] = [
  'dashboard',
  'code',
  'profil',
  'blog',
  'cgu',
  'cgaac',
  'documents',
  'dossier',
  'infos',
  'faq',
  'supportNewRequest',
  'aideExamen',
  'demarchesAdministratives',
  'paiement',
  'regulariserPayment',
  'signOut',
  'blogInsExam',
  'blogConseilCode',
  'blogVitesseMeteo',
  'blogFautesPermis',
  'blog3Conseils',
];

/** What those pages need in their turn; so do the addresses that a paying page or a server gives. */
export const neededWhenFrozen: readonly string[] = [
  'disconnected',
  'login',
  'login/signIn',
  'cgv',
  'privacy_policy',
  'politiqueConfidentialite',
  'gouvNEPH',
  'candidatGouv',
  'aideNEPH',
  'howNEPH',
  'lostNEPH',
  'nephReject',
];

/**
 * The type admits `undefined` because callers look names up with any string, also with the path of
 * an app page, and must check what they get. Several names may share an address, as `cpf` and
 * `infos-cpf` do; each still has to stay while a caller uses it. Paths with "%C3%A0" and the like
 * are escaped already: escaping them again would turn "%" into "%25". In `convocationDriving` the
 * placeholder is the entire path, so the caller gives a full address, whereas for `cgaac` it gives
 * only what follows the site. `zendeskContactPage` is filled from the option named exactly like
 * its placeholder, `zendeskToken`.
 */
export const linksToUrl: Readonly<Record<string, NamedLink | undefined>> = {
  home: cms('/'),
  'avis-cms': cms('/avis-quorna'),
  'offres-cms': cms('/'),
  blog: cms('/blog'),
  cgu: cms('/cgu'),
  'code-de-la-route': cms('/code-de-la-route'),
  'code-de-la-route-gratuit': cms('/code-de-la-route-gratuit'),
  'lecons-conduite': cms('/lecons-de-conduite'),
  tunnel: cms('/tunnel'),
  tunnelInscription: cms('/tunnel/bienvenue'),
  cpf: cms('/demarches-et-informations/cpf-permis'),
  'infos-cpf': cms('/demarches-et-informations/cpf-permis'),
  insExamen: cms('/inscription-examen-code'),
  aideExamenConduite: cms('/s-inscrire-a-l-examen-pratique'),
  questionsExamen: cms('/permis-de-conduire/examen-permis-conduire/questions-permis'),
  livretApprentissageAide: cms('/permis-de-conduire/conseils-conduite/livret-d-apprentissage'),
  permis: cms('/permis-de-conduire'),
  permisEnDeuxMois: cms('/permis-de-conduire/permis-en-2-mois'),
  examDateRDVP: cms('/permis-de-conduire/date-examen-permis-avec-rdvpermis'),
  app: cms('/app'),
  'points-rdv': cms('/points-de-rendez-vous'),
  signOut: cms('/user/delete_session'),
  tarifs: cms('/tarifs'),
  penurie: cms('/reserver-une-lecon-avec-quorna'),
  politiqueConfidentialite: cms('/politique-confidentialite'),
  blog3Conseils: cms('/permis-de-conduire/examen-permis-conduire/stress-permis'),
  'conduite-site': legacy('/conduite'),
  dossier: legacy('/dossier'),
  dossierConvocation: legacy('/dossier/convocation'),
  livret: legacy('/dossier#info-section'),
  'livret-apprentissage': legacy('/livret/userId'),
  'examen-code-nouveau': legacy('/examen-code/nouveau'),
  'examen-code-examens': legacy('/examen-code/examens'),
  evaluate: legacy('/lesson/lessonId/rating'),
  infos: legacy('/informations-pratiques'),
  acceptLearningContact: legacy('/evaluation-prealable/edit'),
  tunnelOffer: legacy('/tunnel?offer_id=offerId'),
  tunnelPaiement: legacy('/tunnel/paiement?offer_id=offerId&quantity=offerQuantity'),
  tunnelPaiementRefonte: legacy(
    '/tunnel-paiement/paiement?offer_id=offerId&quantity=offerQuantity&already_driven=alreadyDriven&zipcode=zipCode&origin=tunnelOrigin&tunnel_request=tunnelRequest&guest_uid=guestUid',
  ),
  paiement: legacy('/boutique/paiement/paiementId'),
  paiementCodeExamReservation: legacy('/boutique/paiement/offerId?device_and_path=deviceAndPath'),
  paiement1hour: legacy('/boutique/paiement/paiementId?quantity=1'),
  examRegalurization: legacy('/boutique/exam_regularization'),
  paiements: legacy('/boutique/paiements'),
  profile: legacy('/dossier/informations-personnelles'),
  regulariserPayment: legacy('/boutique/impayé/ppu/résoudre'),
  drivingExamConvocationForm: legacy('/rdvp/qrn-driving-exam-convocation-form.pdf'),
  identityJustificatives: legacy('/rdvp/qrn-driving-exam-identity-documents-BER-05-2024.pdf'),
  blogInsExam: legacy('/blog/tuto-sinscrire-a-lexamen-du-code-de-la-route'),
  blogConseilCode: legacy(
    '/blog/nos-13-conseils-pour-reussir-son-code-de-la-route-du-premier-coup',
  ),
  blogVitesseMeteo: legacy('/blog/vitesse-et-meteo-que-dit-le-code-de-la-route'),
  blogFautesPermis: legacy('/blog/permis-de-conduire-ces-fautes-eliminatoires-a-avoir-en-tete'),
  promodeconf: legacy('/blog/code-promo-deconfinement-100eur-offert-sur-le-pack-permis'),
  promosummer2020: legacy('/blog/code-promo-soldes-dete-50eur-offert-sur-le-pack-permis'),
  faq: outside('help', '/hc/fr'),
  'faq-driving-test': outside('help', '/hc/fr/categories/360000065705'),
  'our-cars': outside('cars', ''),
  supportNewRequest: outside('help', '/hc/fr/requests/new'),
  insExamenOld: outside(
    'help',
    '/hc/fr/articles/360000803069-Comment-s-inscrire-%C3%A0-l-examen-du-code-',
  ),
  aideExamen: outside(
    'help',
    '/hc/fr/articles/360010451680-Comment-se-d%C3%A9roule-l-examen-du-code-',
  ),
  demarchesAdministratives: outside(
    'help',
    '/hc/fr/categories/360000107269-Mes-d%C3%A9marches-administratives',
  ),
  demarchesPrefecture: outside('help', '/hc/fr/articles/360000786625'),
  aideDocuments: outside(
    'help',
    '/hc/fr/articles/360000760005-Quels-sont-les-documents-%C3%A0-apporter-le-jour-de-l-%C3%A9preuve-du-permis-de-conduire-',
  ),
  aideSuppressionCompte: outside('help', '/hc/fr/articles/360000760249'),
  aideNEPH: outside('help', '/hc/fr/articles/360000760245-Qu-est-ce-que-le-NEPH-'),
  howNEPH: outside('help', '/hc/fr/articles/360000786625-Comment-faire-ma-demande-de-NEPH'),
  gouvNEPH: outside('licenceAgency', '/demarches-en-ligne/inscription-examen-permis'),
  lostNEPH: outside(
    'help',
    '/hc/fr/articles/360000822845-J-ai-perdu-ou-je-ne-connais-pas-mon-NEPH-Mon-NEPH-est-inactif',
  ),
  aideProfil: outside('help', '/hc/fr'),
  myTrainingAccount: outside('trainingAccount', '/espace-prive'),
  nephReject: outside(
    'help',
    '/hc/fr/articles/16884861223058-Gestion-de-votre-num%C3%A9ro-NEPH-pr%C3%A9sent-dans-votre-attestation-d-inscription',
  ),
  examAccompagnement: outside(
    'help',
    '/hc/fr/articles/360010687900-Combien-co%C3%BBte-l-accompagnement-%C3%A0-l-examen-de-la-conduite',
  ),
  faqDateExamen: outside(
    'help',
    '/hc/fr/articles/27363942101650-Comment-sont-attribu%C3%A9es-les-dates-d-examen-Fonctionnement-et-d%C3%A9lais',
  ),
  programmeFormation: outside('drive', `/file/d/${outsideIds.programme}/view`),
  'google-map': outside('maps', '/maps/place/term'),
  sadtypeform: outside('forms', `/to/${outsideIds.unhappyForm}`),
  happytypeform: outside('forms', `/to/${outsideIds.happyForm}`),
  exp5Typeform: outside('forms', `/to/${outsideIds.fiveHoursForm}`),
  exp20Typeform: outside('forms', `/to/${outsideIds.twentyHoursForm}`),
  situationTypefom: outside('forms', `/to/${outsideIds.situationForm}?uid=userId`),
  cgv: { base: '', path: `${cmsBase}/sales_terms/show` },
  privacy_policy: { base: '', path: `${cmsBase}/politique-confidentialite` },
  examenVideo: outside('notes', `/Vid-os-centres-d-examen-${outsideIds.examCentresNote}`),
  eLearning: outside('notes', `/Mon-espace-e-learning-Quorna-${outsideIds.eLearningNote}`),
  drivingExamWaitingTime: waitingTime,
  examDelay: waitingTime,
  candidatGouv: outside('candidates', '/'),
  questionsVerifications: outside(
    'publisher',
    '/doc/questions-verifications-2018-banque-verifications-01_01_18-2.pdf',
  ),
  legifranceArrete: outside('officialJournal', '/loda/id/JORFTEXT000033736411'),
  cgaac: outside('documents', '/cgaacUrl'),
  convocationDriving: { base: '', path: 'convocationUrl' },
  insuranceFile: { base: '', path: 'insuranceFileUrl' },
  cerfaFile: { base: '', path: 'cerfaFileUrl' },
  youtubeTiktok: outside('videos', `/playlist?list=${outsideIds.playlist}`),
  tiktok: outside('shortVideos', `/@${outsideIds.shortVideosAccount}`),
  zendeskContactPage: outside('help', '/hc/fr/articles/25115083993746-Contact?token=zendeskToken'),
  tutoPermisYoutube: outside('videos', `/watch?v=${outsideIds.licenceVideo}`),
};
