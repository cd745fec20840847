/*
 * Builds the seat-belt, airbag and seat-count questions, several of them as near-identical pairs
 * whose answer depends on one detail of the picture. Each twins() call takes a full question and a
 * second object holding an id and the fields that differ; its result is spread, so both versions
 * sit in the exported array beside the single questions. Corrections then mark the picture by
 * label, such as telltale1, or by number lists placed over a seat. The helpers run at import, and
 * the array order is the order written here.
 */
import { bad, change, good, note, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Appears in the single questions and in the first argument of each twins() call. The second
 * argument leaves it out, along with the text, so a paired question depends on its partner for the
 * theme. The same string is declared in the enfants module, and both lists end up in one array, so
 * the two spellings must stay identical to count as one theme.
 */
const theme = 'Sécurité passagers/véhicule';

/**
 * A twin's letters index the first question's answers unless it brings its own. For 5403, BC gives
 * Léa and moi; 5700 fastens the adult's belt, so AC gives personne and moi from the same list, and
 * reordering that list would break both. The change key there patches the picture, unlike the
 * change() helper used inside corrections. Marks depend on seat order: across three places the
 * first number is 196, 383 or 570 from left to right, which is why 5701 marks its unbelted middle
 * passenger at 383. In 5705 the S.1 line says 4, hence A; another number there needs another
 * letter.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5403,
      theme,
      text: 'Je conduis Léa, 25\u00a0ans, et Tom, 12\u00a0ans. En cas de contrôle, qui reçoit une amende ?',
      parts: ['Pour Léa :', 'Pour Tom :'],
      answers: ['personne', 'Léa', 'moi', 'personne'],
      right: 'BC',
      why: [
        'Aucun des deux n’est attaché. Un passager majeur est responsable de sa ceinture. Pour un mineur, c’est toi, au volant, qui réponds de sa sécurité.',
      ],
      picture: {
        view: 'cabin',
        seen: 'back',
        belt: 'off',
        passengers: ['adult', 'empty', 'child-free'],
      },
      correction: [bad([196, 215, 70], 'Elle paie'), bad([570, 225, 60], 'Tu paies')],
      law: 'R412-1, R412-2',
      checked: '2026-12-26',
    },
    {
      id: 5700,
      change: { belt: 'on' },
      right: 'AC',
      why: [
        'Léa est attachée, mais pas Tom. Il est mineur : c’est toi qui paies l’amende de 135 €. Vérifie les ceintures avant de démarrer.',
      ],
      correction: [good([196, 215, 70]), bad([570, 225, 60], 'Tu paies')],
    },
  ),
  {
    id: 5404,
    theme,
    text: 'À l’arrière, mon amie n’attache pas sa ceinture : « En ville, je ne risque rien. » En cas de choc à 50 km/h, elle peut :',
    answers: [
      'se retenir avec les bras',
      'être éjectée de la voiture',
      'blesser la personne assise devant elle',
      'heurter le pare-brise',
    ],
    right: 'BCD',
    why: [
      'Un choc à 50 km/h équivaut à une chute de 10\u00a0mètres : aucun bras ne peut retenir un corps lancé à cette vitesse.',
      'La ceinture est donc obligatoire à toutes les places, même pour un petit trajet.',
    ],
    picture: on('boulevard', {
      speed: 50,
      telltales: ['belt'],
      vehicles: [{ kind: 'car', at: 12, brake: true, colour: 'blue' }],
    }),
    correction: [ring('telltale1', 'Ceinture détachée')],
    law: 'R412-1',
    checked: '2026-12-26',
  },
  {
    id: 5701,
    theme,
    text: 'Mes trois passagers sont majeurs. Je peux démarrer en toute sécurité :',
    answers: ['oui', 'non'],
    right: 'B',
    why: [
      'Le passager du milieu n’a pas sa ceinture. Dans un choc, il serait projeté entre les sièges avant, et sur vous.',
    ],
    picture: { view: 'cabin', seen: 'back', passengers: ['adult', 'adult-free', 'adult'] },
    correction: [bad([383, 215, 72], 'Pas attaché')],
    law: 'R412-1',
    checked: '2026-12-26',
  },
  {
    id: 5405,
    theme,
    text: 'Ma sœur est enceinte de sept mois. Je la conduis à un rendez-vous.',
    parts: ['Sa ceinture est :', 'Ici, la sangle du bas est :'],
    answers: ['obligatoire', 'facultative', 'bien placée', 'mal placée'],
    right: 'AD',
    why: [
      'La ceinture protège la maman et le bébé, à condition d’être bien placée : la sangle du bas appuie sur le bassin, jamais sur le ventre.',
    ],
    picture: { view: 'cabin', seen: 'back', passengers: ['pregnant-over'] },
    correction: [change({ passengers: ['pregnant-under'] }), note('La sangle sous le ventre')],
    law: 'R412-1 ; technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5702,
    theme,
    text: 'Si la police me contrôle ainsi, je risque :',
    answers: [
      'rien du tout',
      'une amende de 135 €',
      'un retrait de 3\u00a0points',
      'un retrait de 6\u00a0points',
    ],
    right: 'BC',
    why: [
      'Tu conduis sans ceinture : 135 € et 3\u00a0points. L’airbag ne la remplace pas, il ne protège qu’un conducteur attaché.',
    ],
    picture: { view: 'cabin', belt: 'off' },
    correction: [change({ belt: 'on' }), good([305, 225, 66], 'Toujours attaché')],
    law: 'R412-1',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5703,
      theme,
      text: 'Je roule et ce voyant s’allume. Il me signale :',
      answers: ['une ceinture détachée', 'un défaut des airbags', 'un airbag passager désactivé'],
      right: 'A',
      why: [
        'Un personnage barré d’une sangle : quelqu’un à bord n’est pas attaché. Fais-lui remettre sa ceinture tout de suite.',
      ],
      picture: { view: 'dashboard', only: true, telltales: ['belt'] },
      correction: [ring('telltale1', 'Ceinture')],
      law: 'R412-1 ; technique automobile',
      checked: '2026-12-26',
    },
    {
      id: 5704,
      change: { telltales: ['airbag'] },
      right: 'B',
      why: [
        'Un personnage face à un ballon, en rouge : les airbags ont un défaut et pourraient ne pas s’ouvrir. Fais-les contrôler sans attendre.',
      ],
      correction: [ring('telltale1', 'Airbag')],
      law: 'technique automobile',
    },
  ),
  {
    id: 5410,
    theme,
    text: 'Ma passagère s’installe ainsi. En cas de choc :',
    answers: [
      'l’airbag la blesserait gravement',
      'l’airbag la protégerait normalement',
      'sa ceinture la retiendrait moins bien',
    ],
    right: 'AC',
    why: [
      'Un airbag s’ouvre à près de 300 km/h : il est fait pour un passager assis droit, dos au siège, les pieds au sol.',
    ],
    picture: { view: 'cabin', seen: 'front', driver: 'calm', passengers: ['feet-up'] },
    correction: [bad([250, 226, 54]), note('Les pieds sont sur l’airbag')],
    law: 'technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5705,
    theme,
    text: 'Je conduis cette voiture. Moi compris, nous pouvons y monter au plus à :',
    answers: ['quatre', 'cinq', 'sept'],
    right: 'A',
    why: [
      'La ligne S.1 de la carte grise donne le nombre de places, conducteur compris : quatre. Un enfant compte pour une personne. En surnombre, c’est 135 € et 3\u00a0points.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'registration',
      lines: ['P.3  Énergie : essence', 'P.6  Puissance : 5 CV', 'S.1  Places assises : 4'],
    },
    correction: [ring([333, 180, 124, 8])],
    law: 'R412-1-1',
    checked: '2026-12-26',
  },
];
