/*
 * Supplies the under-bonnet questions: oil, washer and brake fluid levels, jump leads and the
 * choice of fuel. Most pictures are drawings of an object with one detail that decides the answer,
 * such as the level, the marked cap or crossed leads, and the correction then points at that
 * detail. Two `twins` pairs alter just this detail to turn the answer round.
 */
import { bad, change, good, note, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Applies to the full questions; 5770 and 5772 leave it out, as they do the prompt and answers
 * they share with 5769 and 5771.
 */
const theme = 'Mécanique/équipement';

/**
 * In 5770 `level: 'right'` is a state of the drawing, while `right: 'B'` beside it is the answer
 * key. Its mark sits at 390 instead of 466 because the oil trace ends elsewhere, so level and mark
 * must be edited together. In 5774 the `change` helper comes first in the correction and uncrosses
 * the leads; the label 'Du + au +' is true only of that corrected drawing. In 5775 the key follows
 * the answers, not the pumps: petrol is E10, second in `labels`, but its symbol is the circle,
 * which is answer A.
 */
export const questions: BankQuestion[] = [
  {
    id: 5427,
    theme,
    text: 'Je vérifie le niveau d’huile avec la jauge.',
    parts: ['Le moteur :', 'La voiture est garée :'],
    answers: [
      'est arrêté depuis un moment',
      'tourne au ralenti',
      'sur un sol plat',
      'capot vers le haut',
    ],
    right: 'AC',
    why: [
      'Il faut que toute l’huile soit redescendue et bien à plat dans le carter : sinon, la jauge te donne un faux niveau.',
    ],
    picture: { view: 'thing', thing: 'engine' },
    correction: [ring([505, 240, 28], 'La jauge')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5769,
      theme,
      text: 'Moteur froid, sur sol plat, je lis la jauge d’huile :',
      answers: ['j’ajoute de l’huile', 'je ne fais rien', 'je fais retirer de l’huile'],
      right: 'A',
      why: [
        'La trace n’atteint pas le repère MIN : le moteur manque d’huile. Complète peu à peu, sans dépasser le MAX.',
      ],
      picture: { view: 'thing', thing: 'level', of: 'oil', level: 'low' },
      correction: [bad([466, 163, 8]), note('Sous le minimum')],
      law: 'technique automobile',
      checked: '2026-12-26',
    },
    {
      id: 5770,
      change: { level: 'right' },
      right: 'B',
      why: [
        'La trace s’arrête entre MIN et MAX : le niveau est bon. Trop d’huile abîmerait aussi le moteur.',
      ],
      correction: [good([390, 163, 8]), note('Entre les repères')],
    },
  ),
  ...twins(
    {
      id: 5771,
      theme,
      text: 'Par le bouchon désigné, je verse :',
      answers: [
        'de l’huile',
        'du liquide de refroidissement',
        'du lave-glace',
        'du liquide de frein',
      ],
      right: 'C',
      why: [
        'Le bouchon bleu, avec son pare-brise arrosé, est celui du lave-glace. En hiver, prends-le antigel.',
      ],
      picture: { view: 'thing', thing: 'engine', mark: 'washer' },
      correction: [note('Bouchon bleu : lave-glace')],
      law: 'technique automobile',
      checked: '2026-12-26',
    },
    {
      id: 5772,
      change: { mark: 'oil' },
      right: 'A',
      why: [
        'Ce bouchon, marqué d’une goutte, est sur le moteur lui-même : c’est celui de l’huile. La notice te dit laquelle choisir.',
      ],
      correction: [ring([505, 240, 28], 'Puis je vérifie')],
    },
  ),
  {
    id: 5773,
    theme,
    text: 'Je vérifie le bocal du liquide de frein :',
    answers: ['le niveau est bon', 'je fais contrôler mes freins', 'je complète avec de l’eau'],
    right: 'B',
    why: [
      'Le niveau est sous le MIN : les plaquettes sont usées ou le circuit fuit. Compléter ne réglerait rien, et l’eau ferait lâcher les freins.',
    ],
    picture: { view: 'thing', thing: 'level', of: 'brake-fluid', level: 'low' },
    correction: [bad([365, 270, 104, 18], 'Sous le minimum')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5774,
    theme,
    text: 'Ma batterie est à plat et un voisin me dépanne. Le câble rouge est bien branché :',
    answers: ['oui', 'non'],
    right: 'B',
    why: [
      'Il relie une borne + à une borne – : c’est le court-circuit. Le rouge va du + au +, puis le noir du – de la bonne batterie à la masse de ta voiture.',
    ],
    picture: { view: 'thing', thing: 'jump-leads', crossed: true },
    correction: [
      change({ crossed: false }),
      good([130, 205, 44]),
      good([497, 205, 44], 'Du + au +'),
    ],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5775,
    theme,
    text: 'Ma voiture roule à l’essence. À cette pompe, je choisis le carburant marqué :',
    answers: ['d’un rond', 'd’un carré', 'd’un losange'],
    right: 'A',
    why: [
      'Le rond et la lettre E désignent l’essence, le carré et le B le gazole, le losange un gaz. Le même symbole figure dans ta trappe à carburant.',
    ],
    picture: { view: 'thing', thing: 'fuel', labels: ['B7', 'E10', 'LPG'] },
    correction: [good([580, 150, 38], 'Essence')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
];
