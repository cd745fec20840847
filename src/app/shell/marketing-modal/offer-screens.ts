/*
 * Describes the screens that sell something or invite to an account, one entry for each
 * `OfferType`. Small builders make the recurring kinds: `reserved` for a feature not covered,
 * `guest` for visitors without an account, `codeOffer` for a pair of cards. As with the notices,
 * `words` and `headline` are called with the `Given` facts when the screen is needed, so prices
 * and counts are those of that moment. Links, calls and cards are data that the caller acts on.
 */
import { theoryTest } from '../../../environments/exam-rules';
import type { OfferType } from '../../core/ports/modal-types';
import { euros } from '../../core/util/money';
import { plural } from '../../core/util/plural';
import type { Given, OfferCard, Screen, Way } from './screen';

/**
 * The annotation matters: without it `calls` would widen to boolean, and `Way` accepts only
 * `true`.
 */
const call: Way = { label: 'Appelle-nous c’est gratuit', calls: true };
/**
 * The target varies: some screens link to the 'permis' page, others to 'tunnelpaiementv2', under
 * the same label.
 */
const discover = (link: string): Way => ({ label: 'Découvrir le Vadi Zidera', link });
/**
 * The title shared by `reserved`, `codeOffer` and `marketingExamCode`.
 */
const SECOND = 'Passe la seconde';
const anywhere = 'Avec le Vadi Zidera, réserve des leçons où tu veux et quand tu veux\u00a0!';

/** A feature that the student's purchases do not cover. */
const reserved = (picture: string, text: string, ways: readonly Way[]): Screen => ({
  look: 'offer',
  picture,
  // The words need no facts, so the text and buttons handed to the builder are shown unchanged.
  words: () => ({ title: SECOND, texts: [text], ways }),
});

/**
 * The message is the title itself and there are no texts. Signing in comes first, creating an
 * account last, as the next step.
 */
const guest = (title: string): Screen => ({
  look: 'offer',
  picture: 'mascot',
  words: () => ({
    title,
    ways: [
      { label: 'Me connecter', link: 'login/signIn' },
      { label: 'Créer un compte gratuit', link: 'login/register' },
    ],
  }),
});

/**
 * Returns an object to spread, so an unknown price leaves the `price` key out altogether. The
 * comparison is with null and not for falsiness: a price of 0 would still be shown.
 */
const priceOf = (price: number | null) => (price === null ? {} : { price: euros(price) });
const packCard: OfferCard = { title: 'Offert avec le Vadi Zidera', link: 'permis' };
/**
 * `code` is spread last, so its fields win over the defaults. `codeCard({ price: '29€', link:
 * 'permis' })` keeps the title and text but leads to 'permis' instead of 'code-de-la-route'.
 */
const codeCard = (code: Partial<OfferCard>): OfferCard => ({
  title: 'CODE QUORNA',
  text: 'Séries personnalisées, experts à ton écoute, mode hors connexion, et bien plus encore.',
  link: 'code-de-la-route',
  ...code,
});
const codeOffer = (text: string): Screen => ({
  look: 'offer',
  picture: 'vertical-traffic-light',
  // The code card is built inside `words` because its price arrives with the given facts.
  // `packCard` depends on nothing and is shared.
  words: ({ codeQuornaPrice }) => ({
    title: SECOND,
    texts: [text],
    cards: [codeCard(priceOf(codeQuornaPrice)), packCard],
  }),
});

/**
 * `Given.headline` counts these from 1 to 4. Whoever adds or removes one must change that range
 * too.
 */
const headlines = [
  '"Veni, *vidi*, *Vadi Zidera*"\n\nJules César, ou presque',
  'En achetant *tout de suite* le *Vadi Zidera*, tu bénéficies de *nouveautés* aussi sur le *Code*',
  'Ceci est une *information* pour te *rappeler* que nous vendons le *Vadi Zidera*',
  "Il n'y a pas que les *séries* dans la *vie*,\nil y a *aussi* le *Vadi Zidera*",
];

/**
 * `plural` is applied twice because adjective and noun both agree with the count. With 0 the
 * figure is left out, as in the title for lessons to rate.
 */
const goodAnswers = ({ count }: Given): string =>
  `*${count || ''} bonne${plural(count)} réponse${plural(count)}\u00a0!*\nBientôt prêt pour la *conduite\u00a0?*`;

/** What the school sells, and the free account, by type. */
export const offerScreens: Record<OfferType, Screen> = {
  temp: {
    look: 'offer',
    picture: 'mascot',
    words: () => ({
      title: 'Prêt à prendre le volant\u00a0?',
      texts: [anywhere],
      ways: [{ label: 'Acheter le Vadi Zidera', link: 'permis' }],
    }),
  },
  modalPackPermis: {
    look: 'offer',
    picture: 'mascot',
    // Buys the same thing as `temp`, but offers the free call first and leads to
    // 'tunnelpaiementv2'.
    words: () => ({
      title: 'Prêt à prendre le volant\u00a0?',
      texts: [anywhere],
      ways: [call, discover('tunnelpaiementv2')],
    }),
  },
  modalPubEntrainenements: {
    look: 'offer',
    picture: 'mascot',
    headline: goodAnswers,
    // The first button has only a label, so it closes the screen and the student is back at the
    // training. The count of good answers is in `headline`, not in these words.
    words: () => ({
      title: '',
      texts: ["En plus du code,\nQuorna t'accompagne\npour décrocher le permis"],
      ways: [{ label: "Continuer l'entraînement" }, { label: 'En savoir plus', link: 'permis' }],
    }),
  },
  modalPermisSerie: {
    look: 'offer',
    picture: 'mascot',
    // The number starts at 1 and the array at 0: headline 1 takes `headlines[0]`, headline 4 takes
    // `headlines[3]`. A number such as 5 finds nothing and gets the fallback, so the result stays
    // a string.
    headline: ({ headline }) => headlines[headline - 1] ?? '',
    // While the price is null the text ends after its first sentence. With 749 a second line gives
    // that price, followed by "seulement".
    words: ({ packPermisPrice }) => ({
      title: 'Envie de passer le permis\u00a0?',
      texts: [
        'Pense au Vadi Zidera.' +
          (packPermisPrice === null ? '' : `\n${euros(packPermisPrice)} seulement`),
      ],
      ways: [{ label: 'Plus tard' }, { label: 'En savoir plus', link: 'permis' }],
    }),
  },
  modalSeriesGuest: guest(
    'Connecte-toi gratuitement pour continuer et accéder à 100% des questions.',
  ),
  marketingRegister: guest('Crée ton compte pour profiter gratuitement de cette fonctionnalité.'),
  marketingRegular: reserved(
    'star',
    'Cette fonctionnalité est réservée aux élèves ayant souscrit au Vadi Zidera',
    [discover('permis')],
  ),
  marketingRegularLivretZAZ: reserved(
    'green-book',
    'Achète le Vadi Zidera, et reçois gratuitement notre livre de code.\n240 pages faciles et agréables à lire\u00a0!',
    [call, discover('tunnelpaiementv2')],
  ),
  marketingRegularOneHourOffres: reserved(
    'star',
    'Cette fonctionnalité est réservée aux élèves ayant souscrit à au moins 1 heure de conduite.',
    [{ label: 'Découvrir toutes nos offres', link: 'offres' }],
  ),
  marketingZendesk: reserved(
    'speech-balloon',
    'Avec notre formule Vadi Zidera, un expert répond à toutes tes questions',
    [call, discover('tunnelpaiementv2')],
  ),
  marketingExamConduite: reserved(
    'oncoming-automobile',
    "Pour réserver un accompagnement à l'examen de la conduite, tu dois avoir acheté au moins 20 leçons de conduite, ou le Vadi Zidera",
    [discover('permis')],
  ),
  oldMarketingRegular: codeOffer('Retrouve cette fonctionnalité dans notre formule Code Quorna'),
  oldMarketingZendesk: codeOffer(
    'Avec la formule Code Quorna, un expert répond à toutes tes questions.',
  ),
  marketingExamCode: {
    look: 'offer',
    picture: 'spiral-calendar',
    // Not made with `codeOffer`, since it has two texts and a card of its own. The 29€ are written
    // here and do not follow `codeQuornaPrice`, while the exam fee comes from the exam rules.
    words: () => ({
      title: SECOND,
      texts: [
        "Réserve directement ta date d'examen dans ton compte Quorna.",
        `Attention. La formule n'inclut pas le coût d'inscription de ${theoryTest.fee}€ pour chaque examen (tarif réglementé).`,
      ],
      cards: [codeCard({ price: '29€', link: 'permis' }), packCard],
    }),
  },
  registered: {
    look: 'offer',
    picture: 'wrapped-gift',
    // The 2 further series are promised in words only; nothing here grants or counts them.
    words: () => ({
      title: "Poursuivre l'entraînement",
      texts: [
        'Tu souhaites réaliser de nouvelles séries\u00a0? Crée gratuitement ton compte et profite de 2 séries supplémentaires\u00a0!',
      ],
      ways: [{ label: 'Je crée mon compte', link: 'login' }],
    }),
  },
  premium: {
    look: 'offer',
    picture: 'glowing-star',
    compares: true,
    // A title is enough: `compares` puts the comparison of the offers under it, so there are no
    // texts, cards or buttons.
    words: () => ({ title: 'Deviens élève pour un accès illimité\u00a0!' }),
  },
  drivingPack: {
    look: 'offer',
    picture: 'mascot',
    // The one screen here with `ticks`: the three advantages are a list of their own, apart from
    // the introducing texts.
    words: () => ({
      title: 'La conduite avec\nQuorna',
      texts: [
        'Quorna est disponible *partout en France* pour le code de la route, et à *Paris*, *Bordeaux*, *Lyon*, *Lille*, *Toulouse* et *Montpellier* pour les leçons de conduite.',
        "Prépare l'examen du permis de conduire avec Quorna\u00a0:",
      ],
      ticks: [
        'Des leçons 7j/7, de 7h à 23h, selon ton emploi du temps',
        'Des enseignants diplômés',
        'Un départ près de chez toi, parmi 2000 points de rendez-vous',
      ],
      ways: [{ label: "Je m'inscris", link: 'permis' }],
    }),
  },
  hourOnly: {
    look: 'offer',
    picture: 'mascot',
    // `feminine` makes the participle agree: "préparée" if true, otherwise "préparé", which is
    // also what `nothingKnown` yields.
    words: ({ feminine }) => ({
      title: "Envie de reprendre l'entraînement au code\u00a0?",
      texts: [
        `Quorna t'accompagne dans ta formation au code de la route pour être parfaitement préparé${feminine ? 'e' : ''} lorsque tu prends le volant\u00a0!`,
      ],
      ways: [{ label: 'Je révise le code', link: 'code' }],
    }),
  },
};
