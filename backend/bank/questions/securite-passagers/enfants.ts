/*
 * Builds the questions about carrying children: seat direction, airbag switch, boosters, seat
 * size, anchor points and door lock. Pictures are cabin views, close-ups of a control, or two
 * views joined by pair(), whose second view corrections address as half2. Paired questions go
 * through twins(), where the second object states only what differs, and the spread puts both in
 * the exported list. Several corrections first alter the picture with change() and then mark the
 * altered result, so the order inside those arrays follows the order of the explanation.
 */
import { bad, change, good, note, pair, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Kept equal to the string in the ceintures module, since index.ts joins both lists and a
 * differing accent or slash would leave the merged array with two themes. Twin variants such as
 * 5706 and 5711 do not set it themselves; they rely on the first object of their pair.
 */
const theme = 'Sécurité passagers/véhicule';

/**
 * Unlike 5711, 5706 replaces answers, so its A refers to its own two options (autorisé), while C
 * in 5401 is interdit out of three. It also restates both halves, although only the switch text
 * goes from ON to OFF. Marks follow the number of places: with two passengers the left one is near
 * 235 and the right one at 523, with three the outer ones are at 196 and 570. So 5709 marks 523,
 * the place its change() fills with a child seat. In 5712, 1.12 m is 112 cm, above the notice's
 * 105 cm, hence non; editing either figure can flip the answer.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5401,
      theme,
      text: 'Je veux installer ce siège bébé à l’avant, dos à la route. Avec ce réglage, c’est :',
      answers: ['autorisé', 'autorisé si je recule le siège', 'interdit'],
      right: 'C',
      why: [
        'La commande est sur ON : en se gonflant, l’airbag frapperait de plein fouet le siège de bébé. Mets-la sur OFF, ou installe bébé à l’arrière.',
      ],
      picture: pair(
        { view: 'cabin', seen: 'front', driver: 'none', passengers: ['baby-rear'] },
        { view: 'thing', thing: 'control', of: 'airbag-switch', text: 'ON' },
        [40, 173],
      ),
      correction: [bad('half2', 'Airbag actif')],
      law: 'R412-3',
      checked: '2026-12-26',
    },
    {
      id: 5706,
      change: {
        halves: [
          { view: 'cabin', seen: 'front', driver: 'none', passengers: ['baby-rear'] },
          { view: 'thing', thing: 'control', of: 'airbag-switch', text: 'OFF' },
        ],
      },
      answers: ['autorisé', 'interdit'],
      right: 'A',
      why: [
        'La commande est sur OFF : l’airbag est coupé, le siège dos à la route peut aller à l’avant. Le plus sûr reste quand même la place arrière.',
      ],
      correction: [good('half2', 'Airbag coupé')],
    },
  ),
  {
    id: 5707,
    theme,
    text: 'Une amie adulte monte à côté de moi. Avant de partir :',
    answers: ['je laisse cette commande ainsi', 'je tourne cette commande'],
    right: 'B',
    why: [
      'L’airbag du passager est resté sur OFF : il ne s’ouvrirait pas. Remets-le sur ON dès que la place ne porte plus de siège dos à la route.',
    ],
    picture: { view: 'thing', thing: 'control', of: 'airbag-switch', text: 'OFF' },
    correction: [change({ text: 'ON' }), good([302, 195, 22, 12]), note('Airbag réactivé')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5402,
    theme,
    text: 'J’emmène ma nièce de 7\u00a0ans, qui mesure 1,20 m. Les places arrière sont libres. Elle s’installe :',
    answers: [
      'à l’arrière, sur un rehausseur',
      'à l’arrière, avec la ceinture seule',
      'à l’avant, sur un rehausseur',
    ],
    right: 'A',
    why: [
      'Trop petite pour la ceinture seule, elle l’aurait sur le cou et sur le ventre : le rehausseur la place au bon endroit.',
      'Avant 10\u00a0ans, un enfant voyage à l’arrière, sauf cas particuliers.',
    ],
    picture: { view: 'cabin', seen: 'back', passengers: ['empty', 'empty', 'empty'] },
    correction: [
      change({ passengers: ['booster', 'empty', 'empty'] }),
      good([196, 225, 76], 'Ceinture sur l’épaule'),
    ],
    law: 'R412-2, R412-3',
    checked: '2026-12-26',
  },
  {
    id: 5708,
    theme,
    text: 'Ces deux enfants ont 6\u00a0ans. Est bien installé :',
    answers: ['celui de gauche', 'celui de droite', 'aucun des deux'],
    right: 'B',
    why: [
      'À gauche, l’enfant est trop bas : la ceinture lui passe sur le cou. À droite, le rehausseur la place sur l’épaule.',
    ],
    picture: { view: 'cabin', seen: 'back', passengers: ['child-belt', 'booster'] },
    correction: [bad([235, 215, 34], 'Sur le cou'), good([523, 225, 76], 'Rehausseur')],
    law: 'R412-2',
    checked: '2026-12-26',
  },
  {
    id: 5709,
    theme,
    text: 'Pour un trajet de deux kilomètres, cet enfant de 2\u00a0ans peut voyager ainsi :',
    answers: ['oui', 'oui, en ville seulement', 'non'],
    right: 'C',
    why: [
      'Il est sur les genoux d’une adulte : dans un choc, aucun bras ne le retient. Une seule personne par place, et un siège adapté pour lui.',
    ],
    picture: { view: 'cabin', seen: 'back', passengers: ['on-lap', 'empty'] },
    correction: [
      change({ passengers: ['adult', 'child-seat'] }),
      good([523, 205, 88], 'Dans son siège'),
    ],
    law: 'R412-1-1, R412-2',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5710,
      theme,
      text: 'Mon neveu de 8\u00a0ans monte en dernier. Avec cette banquette, il peut s’asseoir à l’avant, sur son rehausseur :',
      answers: ['oui', 'non'],
      right: 'A',
      why: [
        'Toutes les places arrière sont prises par des enfants de moins de 10\u00a0ans : c’est l’un des rares cas où il peut voyager à l’avant.',
      ],
      picture: { view: 'cabin', seen: 'back', passengers: ['baby-rear', 'child-seat', 'booster'] },
      correction: [note('Trois enfants de moins de 10 ans')],
      law: 'R412-3',
      checked: '2026-12-26',
    },
    {
      id: 5711,
      change: { passengers: ['adult', 'child-seat', 'bags'] },
      right: 'B',
      why: [
        'Ni une adulte ni des bagages ne justifient de le mettre devant. Libère-lui une place : avant 10\u00a0ans, il voyage à l’arrière.',
      ],
      correction: [ring([196, 200, 80], 'Elle peut aller devant'), ring([570, 235, 66])],
    },
  ),
  {
    id: 5712,
    theme,
    text: 'Ma nièce mesure 1,12 m. Ce siège lui convient :',
    answers: ['oui', 'non'],
    right: 'B',
    why: [
      'Il est homologué pour les enfants de 40 à 105\u00a0cm : elle est trop grande, et le harnais la retiendrait mal. Il lui faut un siège à sa taille.',
    ],
    picture: pair(
      { view: 'cabin', seen: 'back', passengers: ['empty', 'child-seat', 'empty'] },
      {
        view: 'thing',
        thing: 'document',
        kind: 'notice',
        title: 'SIÈGE ENFANT',
        lines: ['R129 i-Size', '40 – 105 cm'],
      },
    ),
    correction: [ring('half2', '105 cm au plus')],
    law: 'R412-2',
    checked: '2026-12-26',
  },
  {
    id: 5713,
    theme,
    text: 'Ces deux points d’ancrage servent à fixer :',
    answers: ['un siège pour enfant', 'la ceinture du milieu', 'un filet à bagages'],
    right: 'A',
    why: [
      'Les attaches Isofix relient le siège de l’enfant à la caisse de la voiture. Pousse jusqu’au clic, des deux côtés, puis attache l’enfant.',
    ],
    picture: { view: 'thing', thing: 'control', of: 'isofix' },
    correction: [ring([250, 195, 34]), ring([516, 195, 34], 'Un clic de chaque côté')],
    law: 'R412-2 ; technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5714,
    theme,
    text: 'J’enclenche ce verrou, sur la tranche d’une portière arrière. Elle peut encore s’ouvrir :',
    answers: ['de l’intérieur', 'de l’extérieur'],
    right: 'B',
    why: [
      'C’est la sécurité enfant : il ne peut plus ouvrir en roulant ni descendre sans toi. Tu lui ouvres de l’extérieur.',
    ],
    picture: { view: 'thing', thing: 'control', of: 'child-lock' },
    correction: [ring([470, 220, 28], 'Sécurité enfant')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
];
