/*
 * Supplies questions on noise, litter and the disposal of oil and batteries, as data built once
 * when the module loads. One `twins` pair sets the horn rule in a village against the rule on a
 * country road; the others stand alone and lean more on the explanation than on the picture.
 * Questions and answers speak as 'je', while explanations address the learner as 'tu'.
 * environnement/index.ts places the array between air and trips.
 */
import { bad, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Repeats the value used in eco-conduite.ts, because both arrays end up in one merged list and
 * should carry the same theme. Entry 5831 has no theme, being the second half of a pair.
 */
const theme = 'Environnement';

/**
 * The 5831 `change` overrides even `place`, which 5821 got from its 'village' scene: leaving the
 * built-up area is what turns the key from B to A. It also moves the bicycle from 10 to 22, which
 * fits the advice to sound the horn from afar. A key of two letters means both answers are right,
 * as AC in 5452: the recycling centre and the oil seller. The marks in 5823 and 5824 are literal
 * numbers, not names like `vehicle1`, so they stay where they are if the picture is changed and
 * must then be set again.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5821,
      theme,
      text: 'Ici, je peux klaxonner pour prévenir ce cycliste que je vais le dépasser :',
      answers: ['oui', 'non'],
      right: 'B',
      why: [
        'Tu es en agglomération : le klaxon y est réservé au danger immédiat. Le bruit aussi est une pollution.',
      ],
      picture: on('village', { speed: 25, vehicles: [{ kind: 'bicycle', at: 10, shift: 0.9 }] }),
      correction: [ring('vehicle1', 'Pas de danger immédiat')],
      law: 'R416-1',
      checked: '2026-12-26',
    },
    {
      id: 5831,
      change: {
        place: 'country',
        centre: 'dashed',
        speed: 50,
        zoom: 1.8,
        vehicles: [{ kind: 'bicycle', at: 22, shift: 0.9 }],
      },
      right: 'A',
      why: [
        'De jour et hors agglomération, un bref coup de klaxon est permis pour donner un avertissement utile. Fais-le de loin, pour ne pas le surprendre.',
      ],
      correction: [ring('vehicle1', 'Bref, et de loin')],
    },
  ),
  {
    id: 5448,
    theme,
    text: 'On me propose un pot d’échappement non homologué, plus bruyant, pour mon scooter. Si je le monte, je risque :',
    answers: ['une amende', 'l’immobilisation de mon scooter', 'rien, si je ne roule que le jour'],
    right: 'AB',
    why: [
      'De jour comme de nuit, un scooter trop bruyant est interdit. En traversant une ville la nuit, un seul peut réveiller des milliers de personnes.',
    ],
    picture: { view: 'thing', thing: 'pictos', pictos: ['scooter', 'speaker'] },
    law: 'R318-3',
    checked: '2026-12-26',
  },
  {
    id: 5447,
    theme,
    text: 'Ici, mon passager jette son mégot par la vitre. Ce geste :',
    answers: [
      'peut allumer un incendie',
      'pollue le sol et l’eau',
      'est sans risque hors des forêts',
    ],
    right: 'AB',
    why: [
      'Un seul mégot peut brûler une forêt ou un champ, et polluer des centaines de litres d’eau. Jeter un déchet sur la route est d’ailleurs puni d’une amende.',
    ],
    picture: { view: 'road', place: 'forest', weather: 'sun', speed: 80 },
    law: 'protection de la nature ; amende : R634-2 du code pénal (de mémoire)',
    checked: '2026-12-26',
  },
  {
    id: 5452,
    theme,
    text: 'Je viens de vidanger moi-même mon moteur. Mon bidon d’huile usagée peut aller :',
    answers: [
      'à la déchèterie',
      'au bac de tri, s’il est bien fermé',
      'chez un vendeur d’huile qui la reprend',
      'aux ordures ménagères, s’il fait moins de 2\u00a0litres',
    ],
    right: 'AC',
    why: [
      'Un litre d’huile peut couvrir une très grande surface d’eau et étouffer ce qui y vit : elle ne va dans aucune poubelle.',
      'À la déchèterie ou chez un vendeur qui la reprend, elle part au recyclage.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['bonnet-open'], place: 'garage' },
    law: 'protection de la nature',
    checked: '2026-12-26',
  },
  {
    id: 5823,
    theme,
    text: 'Je viens de remplacer la pièce désignée. L’ancienne :',
    answers: [
      'va aux ordures ménagères',
      'va au bac de tri',
      'se rapporte au vendeur ou en déchèterie',
    ],
    right: 'C',
    why: [
      'Une batterie contient du plomb et de l’acide : elle ne va dans aucune poubelle. Rapportée, elle est recyclée.',
    ],
    picture: { view: 'thing', thing: 'engine', mark: 'battery' },
    correction: [ring([176, 130, 74, 50], 'Plomb et acide')],
    law: 'protection de la nature',
    checked: '2026-12-26',
  },
  {
    id: 5824,
    theme,
    text: 'Je trouve ma voiture ainsi ce matin :',
    answers: [
      'je fais réparer rapidement',
      'je rince le sol au jet d’eau',
      'j’absorbe avec du sable, que je porte en déchèterie',
    ],
    right: 'AC',
    why: [
      'Cette flaque brune sous le moteur est de l’huile. Rincée, elle finirait dans la rivière ; sur la route, elle fait glisser les deux-roues.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['leak'], place: 'home', colour: 'white' },
    correction: [bad([160, 272, 64, 22], 'Fuite d’huile')],
    law: 'protection de la nature',
    checked: '2026-12-26',
  },
];
