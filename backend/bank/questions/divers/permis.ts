/*
 * Supplies the "Divers" questions about what a licence allows: minimum age, trailers, heavy
 * combinations, minibuses and vans, a 125 motorcycle and the accompanying driver. A question
 * leaves the deciding fact, such as a mass, a seat count or the age of a licence, to its picture,
 * so wording, picture, right letters and explanation must change together. Imported helpers build
 * the corrections and the paired variants while the module loads, and the finished entries are
 * exported as one array. The order in the array is simply the order written here, with both
 * members of a pair side by side.
 */
import { bad, change, good, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Letters in right follow answer positions; with two parts, A and B answer the first, C and D the
 * second. A 700 kg trailer is under 750 but over 500, giving AC; at 450 kg it gives AD. A second
 * twin states only what differs, repeating law and checked when its legal basis changes.
 * Replacement bars restate both masses: 2,200 + 1,500 = 3,700 kg falls in the B96 band, 2,000 +
 * 1,200 = 3,200 kg stays within 3,500. Correction names count from one, so line3 is the third
 * entry of lines. Texts naming a month or year fix the durations: ten months fails the two-year
 * rule.
 */
export const questions: BankQuestion[] = [
  {
    id: 5342,
    theme: 'Divers',
    text: 'Nous sommes en janvier 2027 et voici mon dossier. J’ai l’âge d’obtenir le permis B et de conduire seul :',
    answers: ['oui', 'non, il me manque quelques mois', 'non, il me manque plus d’un an'],
    right: 'A',
    why: [
      'Tu as 17 ans : depuis 2024, c’est l’âge du permis B, avec ou sans conduite accompagnée.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'registration',
      title: 'MON DOSSIER',
      lines: ['Permis B', 'Formation classique', 'Né le 5 octobre 2009'],
    },
    correction: [good('line3', '17 ans')],
    law: 'R221-5',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5343,
      theme: 'Divers',
      text: 'J’ai le permis B et ma voiture est prévue pour tirer cette remorque.',
      parts: [
        'Mon permis suffit :',
        'La remorque doit avoir son propre certificat d’immatriculation :',
      ],
      answers: ['oui', 'non', 'oui', 'non'],
      right: 'AC',
      why: [
        'Le permis B suffit toujours jusqu’à 750 kg de PTAC.',
        'Au-delà de 500 kg, une remorque est assez lourde pour être suivie comme un véhicule : elle a son certificat et sa propre plaque.',
      ],
      picture: {
        view: 'thing',
        thing: 'document',
        kind: 'inspection',
        title: 'PLAQUE DE LA REMORQUE',
        lines: ['Poids à vide : 180 kg', 'PTAC : 700 kg'],
      },
      correction: [ring('line2', 'Entre 500|et 750 kg')],
      law: 'R221-4, R322-1',
      checked: '2026-12-26',
    },
    {
      id: 5604,
      change: { lines: ['Poids à vide : 120 kg', 'PTAC : 450 kg'] },
      right: 'AD',
      why: [
        'Le permis B suffit toujours jusqu’à 750 kg de PTAC. Jusqu’à 500 kg, la remorque n’a pas de certificat : elle porte le numéro de ta voiture.',
      ],
      correction: [ring('line2', '500 kg|au plus')],
      law: 'R221-4, R322-1, R317-8',
      checked: '2026-12-26',
    },
  ),
  ...twins(
    {
      id: 5344,
      theme: 'Divers',
      text: 'Pour conduire cet ensemble, il me faut au moins :',
      answers: ['le permis B seul', 'le permis B et la formation B96', 'le permis BE'],
      right: 'B',
      why: [
        'Un ensemble lourd freine et tourne autrement : ici, les deux PTAC font 3 700 kg. Entre 3 500 et 4 250 kg, il te faut la formation B96, en plus du permis B.',
      ],
      picture: {
        view: 'thing',
        thing: 'bars',
        title: 'Poids total autorisé en charge (PTAC)',
        bars: [
          { label: 'Voiture', value: '2 200 kg', size: 22, colour: 'orange' },
          { label: 'Caravane', value: '1 500 kg', size: 15, colour: 'blue' },
        ],
      },
      correction: [change({ title: 'Ensemble : 3 700 kg, formation B96' })],
      law: 'R221-4, R221-8',
      checked: '2026-12-26',
    },
    {
      id: 5605,
      change: {
        bars: [
          { label: 'Voiture', value: '2 000 kg', size: 20, colour: 'orange' },
          { label: 'Caravane', value: '1 200 kg', size: 12, colour: 'blue' },
        ],
      },
      right: 'A',
      why: [
        'Les deux PTAC font 3 200 kg. Tant que leur somme ne dépasse pas 3 500 kg, le permis B suffit, même avec une remorque de plus de 750 kg.',
      ],
      correction: [change({ title: 'Ensemble : 3 200 kg, permis B' })],
    },
  ),
  ...twins(
    {
      id: 5619,
      theme: 'Divers',
      text: 'Avec mon permis B, je peux conduire ce véhicule :',
      answers: ['oui', 'non'],
      right: 'A',
      why: [
        'Le permis B vaut jusqu’à 3 500 kg de PTAC et 9 places, celle du conducteur comprise : ce minibus respecte les deux limites.',
      ],
      picture: {
        view: 'thing',
        thing: 'document',
        kind: 'registration',
        lines: ['Minibus', 'PTAC : 3 100 kg', 'Places assises : 9'],
      },
      correction: [good('line3', '9 places et|3 500 kg au plus')],
      law: 'R221-4',
      checked: '2026-12-26',
    },
    {
      id: 5620,
      change: { lines: ['Fourgon', 'PTAC : 3 850 kg', 'Places assises : 3'] },
      right: 'B',
      why: ['Son PTAC dépasse 3 500 kg : le permis B ne suffit pas, même si tu roules à vide.'],
      correction: [bad('line2', 'Plus de|3 500 kg')],
    },
  ),
  {
    id: 5621,
    theme: 'Divers',
    text: 'Nous sommes en mars 2027. Avec ce permis, je peux conduire une moto de 125 cm³ :',
    answers: ['oui, sans autre condition', 'oui, après 7 heures de formation', 'non, pas encore'],
    right: 'C',
    why: [
      'Il faut avoir le permis B depuis 2 ans, puis suivre une formation de 7 heures. Le tien n’a que dix mois.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'licence',
      lines: ['Catégorie B', 'Depuis mai 2026'],
    },
    correction: [bad('line2', 'Moins de|2 ans')],
    law: 'R221-8',
    checked: '2026-12-26',
  },
  {
    id: 5622,
    theme: 'Divers',
    text: 'Nous sommes en 2027. Ma tante n’a jamais perdu ce permis. Son ancienneté suffit pour m’accompagner en conduite accompagnée :',
    answers: ['oui', 'non'],
    right: 'A',
    why: [
      'L’accompagnateur doit avoir le permis B depuis 5 ans au moins, sans interruption. Les limites d’alcool valent aussi pour lui.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'licence',
      lines: ['Catégorie B', 'Depuis avril 2018'],
    },
    correction: [good('line2', 'Plus de|5 ans')],
    law: 'R211-3, R234-1',
    checked: '2026-12-26',
  },
];
