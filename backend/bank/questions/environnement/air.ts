/*
 * Supplies the "Environnement" questions about air quality: Crit’Air stickers, low-emission zones,
 * speed cuts during pollution peaks and an engine left idling. Several entries set a rule beside
 * the learner's own sticker in a two-half picture, and the answer comes from checking whether the
 * sticker's number is on the admitted list. Others give a usual limit that the prefect lowers. The
 * corrections point at the half, sign or dial that settles the matter, so swapping the halves of a
 * picture also means changing the correction target and, where the answers say left or right, the
 * right letter.
 */
import { bad, good, on, pair, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Single questions and the first member of the twins take this value through shorthand. The second
 * member, 5817, names no theme of its own and relies on its partner for it, as it does for the
 * text, the answers and the legal reference. Keep the spelling identical to the constant in the
 * sibling environment modules so the questions stay under one label.
 */
const theme = 'Environnement';

/**
 * Lower sticker numbers mean cleaner vehicles, so a list of 0 to 3 admits sticker 1 and refuses 4,
 * which makes the right-hand car, half2, the answer. In the twins the panel stays at 0, 1 and 2
 * while the sticker goes from 3, refused, to 2, admitted; halves is replaced as a whole, so the
 * unchanged sign is written out again and must match its partner. The peak question computes 110 −
 * 20 = 90 and leaves speed undefined, so no driven speed competes with the sign. In the parked
 * question, rpm must stay above zero, since the running engine is the clue.
 */
export const questions: BankQuestion[] = [
  {
    id: 5445,
    theme,
    text: 'Cette vignette, sur mon pare-brise, sert à savoir si ma voiture :',
    answers: [
      'est assurée',
      'peut entrer dans une zone à faibles émissions',
      'peut rouler lors d’un pic de pollution',
      'a passé son contrôle technique',
    ],
    right: 'BC',
    why: [
      'La vignette Crit’Air classe ta voiture d’après ce qu’elle rejette dans l’air. Les zones à faibles émissions et, lors d’un pic, le préfet n’admettent que certaines classes.',
    ],
    picture: { view: 'thing', thing: 'document', kind: 'critair', title: '1' },
    law: 'R411-19, R411-19-1',
    checked: '2026-12-26',
  },
  {
    id: 5815,
    theme,
    text: 'Nous avons deux voitures, et la ville où je vais n’admet que les Crit’Air 0 à 3. Je prends celle qui porte la vignette :',
    answers: ['de gauche', 'de droite'],
    right: 'B',
    why: [
      'La Crit’Air 1 est admise, pas la 4. Plus le chiffre est petit, moins la voiture rejette de particules et d’oxydes d’azote.',
    ],
    picture: pair(
      { view: 'thing', thing: 'document', kind: 'critair', title: '4' },
      { view: 'thing', thing: 'document', kind: 'critair', title: '1' },
    ),
    correction: [good('half2')],
    law: 'R411-19-1',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5816,
      theme,
      text: 'Ma voiture porte cette vignette. Je peux entrer dans cette zone :',
      answers: ['oui', 'non'],
      right: 'B',
      why: [
        'Le panonceau n’admet que les vignettes 0, 1 et 2. Avec une Crit’Air 3, contourne la zone ou prends les transports : l’amende est de 68 €.',
      ],
      picture: pair(
        { view: 'sign', place: 'city', signs: [{ sign: 'B56', panel: 'SAUF CRIT’AIR|0, 1 et 2' }] },
        { view: 'thing', thing: 'document', kind: 'critair', title: '3' },
      ),
      correction: [bad('half2', '3 : pas admise')],
      law: 'R411-19-1',
      checked: '2026-12-26',
    },
    {
      id: 5817,
      change: {
        halves: [
          {
            view: 'sign',
            place: 'city',
            signs: [{ sign: 'B56', panel: 'SAUF CRIT’AIR|0, 1 et 2' }],
          },
          { view: 'thing', thing: 'document', kind: 'critair', title: '2' },
        ],
      },
      right: 'A',
      why: [
        'Ta Crit’Air 2 figure parmi les vignettes admises. Chaque métropole fixe sa liste : lis le panonceau à chaque fois.',
      ],
      correction: [good('half2', '2 : admise')],
    },
  ),
  {
    id: 5818,
    theme,
    text: 'Ma voiture est neuve, mais n’a pas de vignette Crit’Air. Si je passe ce panneau :',
    answers: ['je suis en règle', 'je risque une amende', 'je perds un point'],
    right: 'B',
    why: [
      'Tu entres dans une zone à faibles émissions : la vignette y est obligatoire, même sur une voiture très propre. Sans elle, c’est 68 €, sans retrait de point.',
    ],
    picture: {
      view: 'sign',
      place: 'city',
      signs: [{ sign: 'B56', panel: 'SAUF CRIT’AIR|0 à 3' }],
    },
    correction: [ring('sign1', 'Vignette obligatoire')],
    law: 'R411-19-1',
    checked: '2026-12-26',
  },
  {
    id: 5446,
    theme,
    text: 'Ce panneau donne la limite habituelle. Pour un pic de pollution, le préfet l’abaisse de 20 km/h. Je roule au plus à :',
    answers: ['70 km/h', '90 km/h', '110 km/h'],
    right: 'B',
    why: [
      'Moins de vitesse, c’est moins de polluants dans l’air que tout le monde respire : la limite de 110 km/h passe à 90 km/h tant que dure l’alerte.',
    ],
    picture: on('country', {
      place: 'expressway',
      lanes: 2,
      speed: undefined,
      signs: [{ sign: 'B14:110', at: 10 }],
      vehicles: [{ kind: 'lorry', at: 45 }],
    }),
    correction: [ring('sign1', '110 – 20 = 90')],
    law: 'R411-19',
    checked: '2026-12-26',
  },
  {
    id: 5819,
    theme,
    text: 'Sur cette autoroute, d’habitude limitée à 130 km/h, ce message :',
    answers: [
      'est un simple conseil',
      'm’oblige à rouler à 110 km/h au plus',
      'ne concerne que les diesels',
    ],
    right: 'B',
    why: [
      'Lors d’un pic de pollution, le préfet peut baisser les vitesses. La limite vaut alors pour tous, même pour une voiture électrique.',
    ],
    picture: { view: 'thing', thing: 'board', words: 'POLLUTION|VITESSE LIMITÉE|À 110' },
    law: 'R411-19',
    checked: '2026-12-26',
  },
  {
    id: 5820,
    theme,
    text: 'Aujourd’hui, avec cette vignette :',
    answers: ['je peux prendre ma voiture', 'je laisse ma voiture au garage'],
    right: 'A',
    why: [
      'Pendant ce pic de pollution, le préfet réserve la circulation aux vignettes 0 à 2 : ta Crit’Air 2 est admise. Avec une 3, une 4 ou une 5, tu risquerais 68 € d’amende.',
    ],
    picture: pair(
      { view: 'thing', thing: 'board', words: 'POLLUTION|SEULS CRIT’AIR|0, 1, 2 ADMIS' },
      { view: 'thing', thing: 'document', kind: 'critair', title: '2' },
    ),
    correction: [good('half2', '2 : admise')],
    law: 'R411-19',
    checked: '2026-12-26',
  },
  {
    id: 5444,
    theme,
    text: 'Je suis garé et j’attends un ami dix minutes. D’après mon tableau de bord :',
    answers: ['tout va bien, je ne consomme rien', 'je consomme et je pollue pour rien'],
    right: 'B',
    why: [
      'Le compte-tours n’est pas à zéro : ton moteur tourne. En stationnement, coupe-le : il pollue et fait du bruit sous les fenêtres des autres.',
    ],
    picture: { view: 'dashboard', speed: 0, rpm: 1, gear: 'P', telltales: ['handbrake'] },
    correction: [bad('right-dial', 'Il tourne')],
    law: 'éco-conduite',
    checked: '2026-12-26',
  },
];
