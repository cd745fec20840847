/*
 * Supplies the questions on hybrid and electric cars: regaining charge, range, charging at home
 * and being hard to hear at low speed. Each entry stands alone, without a paired variant, and the
 * picture is either a dashboard, a parked car on charge or a car park scene made by `on`. Where a
 * correction is given, it marks the clue that the explanation relies on.
 */
import { bad, good, on, ring, type BankQuestion } from '../../kit.ts';

/**
 * Written out in full in each entry through shorthand, since no question here borrows its fields
 * from another.
 */
const theme = 'Mécanique/équipement';

/**
 * 5776 rests on comparing two numbers: the prompt puts the next charger at 70 km and `display`
 * shows 45 km left, so carrying on falls 25 km short and B is right. The prompt, display,
 * explanation and correction label have to change together. In 5777 `person1` is the first entry
 * of `people`, and `walks: 'ahead'` matters because the explanation says the pedestrian has his
 * back turned. In 5434 heating the cabin is a fourth right answer choice, hence BCD.
 */
export const questions: BankQuestion[] = [
  {
    id: 5433,
    theme,
    text: 'Ma voiture est hybride et n’a pas de prise de recharge. Sa batterie se recharge :',
    answers: ['quand je freine', 'quand je lève le pied', 'quand j’accélère fort'],
    right: 'AB',
    why: [
      'En ralentissant, le moteur électrique devient générateur et récupère l’élan de la voiture. Plus tu anticipes, moins tu consommes.',
    ],
    picture: { view: 'dashboard', speed: 40, charge: 0.5, telltales: ['ready'] },
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5434,
    theme,
    text: 'L’autonomie de ma voiture électrique diminue nettement :',
    answers: [
      'dans les ralentissements en ville',
      'par grand froid',
      'à 130 km/h sur autoroute',
      'quand je chauffe fort l’habitacle',
    ],
    right: 'BCD',
    why: [
      'Le froid affaiblit la batterie et le chauffage la vide ; à grande vitesse, c’est l’air qui freine la voiture. Prévois une marge sur les longs trajets.',
    ],
    picture: { view: 'dashboard', speed: 0, charge: 0.3, telltales: ['ready'] },
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5435,
    theme,
    text: 'Je recharge ma voiture électrique la nuit, à la maison. Je la branche sur :',
    answers: [
      'une multiprise',
      'une borne murale',
      'une rallonge de jardin',
      'une prise renforcée',
    ],
    right: 'BD',
    why: [
      'La recharge tire beaucoup de courant pendant des heures : une rallonge ou une multiprise chauffe et peut prendre feu. Fais poser une installation prévue pour ça.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['charging'], place: 'home', colour: 'white' },
    correction: [good([672, 168, 30, 98], 'Sans rallonge')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5776,
    theme,
    text: 'Sur autoroute, la prochaine borne après cette aire est à 70 km :',
    answers: ['je continue, j’ai assez d’autonomie', 'je recharge sur cette aire'],
    right: 'B',
    why: [
      'Il te reste 45 km d’autonomie, et elle fond vite à cette allure. Recharge maintenant : une panne d’énergie te laisserait sur la bande d’arrêt d’urgence.',
    ],
    picture: { view: 'dashboard', speed: 120, charge: 0.12, display: 'Autonomie|45 km' },
    correction: [bad('display', 'Moins de 70 km')],
    law: 'R421-7 ; technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5777,
    theme,
    text: 'Je roule au pas dans ma voiture électrique. Sur cette image, le danger vient :',
    answers: [
      'd’un piéton qui ne m’entend pas',
      'd’une voiture qui recule',
      'd’une portière qui s’ouvre',
    ],
    right: 'A',
    why: [
      'Ce piéton te tourne le dos, et ta voiture ne fait presque pas de bruit. Il peut s’écarter sans savoir que tu es là : reste derrière lui.',
    ],
    picture: on('carpark', {
      speed: 8,
      telltales: ['ready'],
      people: [{ kind: 'adult', where: 1, at: 8, walks: 'ahead', shift: 0.9 }],
    }),
    correction: [ring('person1', 'Il ne t’entend pas')],
    law: 'R413-17',
    checked: '2026-12-26',
  },
];
