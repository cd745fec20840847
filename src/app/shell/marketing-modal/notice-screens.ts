/*
 * Describes the system's notices as plain data, one entry for each `NoticeType`. A caller picks an
 * entry by type and calls its `words` with the `Given` facts, which returns the title, texts and
 * buttons for that moment. Nothing is opened or run here: a button only names a `link`, a `run`
 * operation or an `act`, and those names must exist in `Operation` or `Act` to compile.
 * `screens.ts` spreads this record first and the offers after it, so an offer under the same key
 * would replace the notice.
 */
import { theoryTest } from '../../../environments/exam-rules';
import type { NoticeType } from '../../core/ports/modal-types';
import { plural } from '../../core/util/plural';
import type { Screen, Way } from './screen';

/**
 * The common frame of storage notices 1 to 3: the second paragraph and the single button vary, the
 * rest is fixed. `modalStorage4` has its own first paragraph and so does not use it.
 */
const full = (text: string, way: Way): Screen => ({
  look: 'notice',
  picture: 'anxious-face-with-sweat',
  // `text` and `way` come from the closure and the given facts are ignored, so the words are the
  // same at each call.
  words: () => ({
    title: 'Plus de place\u00a0!',
    texts: [
      "Oups\u00a0! Tu n'as plus assez d'espace sur ton appareil et certaines fonctionnalités ont été bloquées.",
      text,
    ],
    ways: [way],
  }),
});
/**
 * Serves `modalStorage2` and `modalStorage3`, which differ in their button and in `locked`. The 25
 * Mo are also written out in `modalStorage1` and `modalStorage4`, so a new figure has to be
 * entered in three places.
 */
const makeRoom = 'Fais de la place (au moins 25Mo), pour débloquer tes fonctionnalités';
/**
 * `as const` keeps `run` as the literal 'retryUpdate'. Widened to a string it would no longer fit
 * `Operation` where `ways` takes it.
 */
const retry = { label: 'Réessayer', run: 'retryUpdate' } as const;

/** What the system has to say, by type. */
export const noticeScreens: Record<NoticeType, Screen> = {
  debugMode: {
    look: 'notice',
    picture: 'wrench',
    // Clearing the data is an `act` because it can't be undone, while starting the recording is a
    // plain `run`. The start stands last, as the next step.
    words: () => ({
      title: "Rapport d'erreur",
      texts: [
        'Dès que tu appuies sur "Démarrer", toutes tes actions sont enregistrées. Reproduis le problème que tu as rencontré, puis appuie sur *"Envoyer"* à la fin de l’enregistrement.',
      ],
      ways: [
        { label: 'Réinitialiser mes données', act: 'launchCleanStorage' },
        { label: 'Démarrer', run: 'launchDebugMode' },
      ],
    }),
  },
  modalCgaac: {
    look: 'notice',
    locked: true,
    // Neither button merely closes this locked screen: one runs an operation, the other is an
    // `act`, since an acceptance can't be taken back.
    words: () => ({
      title: 'Nous avons mis à jour nos conditions générales',
      texts: [
        '*Nos conditions générales d’aide à l’apprentissage de la conduite ont été modifiées. Tu dois les accepter pour poursuivre ton utilisation du service.*',
      ],
      ways: [
        { label: 'Lire les conditions', run: 'readConditions' },
        { label: 'Accepter', act: 'postCgaac' },
      ],
    }),
  },
  modalNotationLessons: {
    look: 'notice',
    picture: 'star',
    // A count of 0, the default in `nothingKnown`, is falsy, so the title then shows no figure; a
    // count of 3 is written as it is.
    words: ({ count }) => ({
      title: `Tu as ${count || ''} leçon${plural(count)} à noter\u00a0!`,
      texts: ["Comment s'est passée ta dernière leçon de conduite\u00a0?"],
      ways: [{ label: 'Plus tard' }, { label: 'Noter mes leçons', link: 'notation' }],
    }),
  },
  modalConsentPush: {
    look: 'notice',
    locked: true,
    picture: 'bell',
    // Since the screen is locked, the question ends through one of these two buttons. The first
    // has no `link`, `run` or `act`, so it only closes.
    words: () => ({
      title: 'Une formation aux petits oignons',
      texts: [
        'Active les notifications pour avoir un suivi sur mesure de ta formation et bénéficier de conseils pour obtenir ton permis',
      ],
      ways: [
        { label: 'Peut-être plus tard' },
        { label: 'Activer les notifications', run: 'activatePushNotifs' },
      ],
    }),
  },
  modalTimeout: {
    look: 'notice',
    locked: true,
    picture: 'wait',
    // There are no `ways`, and the screen is locked, so the user has no button out of it. Code has
    // to close it once the wait is over.
    words: () => ({
      title: 'Hmm, quelque chose semble prendre plus longtemps que prévu…',
      texts: ['Merci de patienter'],
    }),
  },
  modalStorage1: full(
    'Une fois le ménage fait dans ton stockage (au moins 25Mo), clique sur le bouton pour redémarrer ton application\u00a0!',
    { label: "J'ai fait de la place", run: 'goToCheckDiskSpace1' },
  ),
  modalStorage2: { ...full(makeRoom, { label: 'Compris', link: 'code' }), locked: true },
  modalStorage3: full(makeRoom, { label: 'Compris' }),
  modalStorage4: {
    look: 'notice',
    picture: 'anxious-face-with-sweat',
    // Takes over the title and picture of `full`, but speaks of a download that needs room, so its
    // button retries the update instead of leading on.
    words: () => ({
      title: 'Plus de place\u00a0!',
      texts: [
        "Il semblerait que tu n'aies pas assez d'espace disque disponible pour télécharger la dernière version.",
        'Libère au moins 25\u00a0Mo sur ton appareil avant de réessayer.',
      ],
      ways: [retry],
    }),
  },
  modalOffline: {
    look: 'notice',
    picture: 'see-no-evil-monkey',
    // Shares `retry` with `modalStorage4`: both interrupt an update, and both buttons name the
    // same operation.
    words: () => ({
      title: 'Connexion internet perdue',
      texts: [
        'Le téléchargement de la mise à jour a été interrompu.',
        'Vérifie ta connexion internet avant de réessayer.',
      ],
      ways: [retry],
    }),
  },
  modal500: {
    look: 'notice',
    locked: true,
    picture: 'face-with-head-bandage',
    // `texts` is left out, which `Words` allows. The link to the dashboard is the one way out of
    // this locked screen.
    words: () => ({
      title: 'Nous ne sommes pas parvenus à récupérer tes données...',
      ways: [{ label: "Retour à l'accueil", link: 'dashboard' }],
    }),
  },
  modalImpayes: {
    look: 'notice',
    picture: 'speak-no-evil-monkey',
    reads: true,
    // `reads` sets these longer paragraphs from the left. Settling the debt stands last because
    // the last button counts as the next step.
    words: () => ({
      title: 'Tu es en impayé',
      texts: [
        'Il semblerait que nous ayons un problème avec l’échéance de l’un de tes paiements.',
        'Nous avons bloqué ton accès à certaines fonctionnalités. Régularise ta situation pour y accéder de nouveau.',
      ],
      ways: [
        { label: 'Contacter le service client', link: 'zendesk' },
        { label: 'Régulariser ma situation', run: 'goToRegulariser' },
      ],
    }),
  },
  modalLateAccount: {
    look: 'notice',
    picture: 'anxious-face-with-sweat',
    // "Plus tard" only closes. The other button names the same `retrySignIn` operation as
    // `modalOtherAccount`.
    words: () => ({
      title: 'Impossible de charger ton compte',
      texts: ['Vérifie ta connexion, puis réessaie.'],
      ways: [{ label: 'Plus tard' }, { label: 'Réessayer', run: 'retrySignIn' }],
    }),
  },
  modalOtherAccount: {
    look: 'notice',
    picture: 'bust-in-silhouette',
    // `own` goes into the text unchecked, so the caller must give at least the present account's
    // email. The second is optional: with one email in the list `other` is undefined, and the
    // sentence without an address is used.
    words: ({ accounts: [own, other] }) => ({
      title: 'Changer de compte\u00a0?',
      texts: [
        `Tu es sur le compte *${own}*.`,
        other ? `Ce lien ouvre celui de *${other}*.` : 'Ce lien ouvre un autre compte.',
      ],
      ways: [
        { label: 'Changer de compte', run: 'retrySignIn' },
        { label: 'Rester sur mon compte' },
      ],
    }),
  },
  modalHasPaid: {
    look: 'notice',
    picture: 'credit-card',
    // Both answers name an operation, so "Non" does more than close. The screen is not locked, so
    // it can also be left without either answer.
    words: () => ({
      title: 'As-tu déjà payé ?',
      texts: ['Un paiement peut mettre quelques minutes à nous parvenir.'],
      ways: [
        { label: 'Oui', run: 'hasPaid' },
        { label: 'Non', run: 'hasNotPaid' },
      ],
    }),
  },
  modalReplay: {
    look: 'notice',
    picture: 'wrench',
    // Opening the report replaces the data on show, hence an `act`. Here the cancelling button
    // stands last, in the place of the next step.
    words: () => ({
      title: 'Ouvrir un rapport d’erreur\u00a0?',
      texts: [
        'Ce lien est fait pour notre service client\u00a0: il montre l’application avec les données de quelqu’un d’autre. Les tiennes reviendront à la prochaine connexion.',
      ],
      ways: [{ label: 'Ouvrir le rapport', act: 'replayReport' }, { label: 'Annuler' }],
    }),
  },
  modalAchats: {
    look: 'notice',
    reads: true,
    // Purely informative: no buttons, but also no `locked`, so it can still be left. The fee comes
    // from the exam rules, so a new amount needs no change in this text.
    words: () => ({
      title: 'À quoi correspondent mes crédits\u00a0?',
      texts: [
        `*EXAMEN DU CODE*\nTu devras t'acquitter d'une somme fixe de ${theoryTest.fee}€ qui sera reversée directement à La Poste pour l'organisation de ton examen du code de la route.`,
        '*HEURES DE CONDUITE*\nTu dépenses tes heures lors des leçons de conduite que tu effectues avec nos moniteurs.\nCes heures de conduite serviront également pour ton examen de la conduite.',
      ],
    }),
  },
};
