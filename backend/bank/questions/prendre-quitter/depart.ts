/*
 * Gathers the questions about the moments before driving off: looking around, giving way, reading
 * a warning light and clearing the car. The scene usually holds the clue that decides the answer,
 * and the correction then points at that clue with a short label. Street scenes seen from the
 * driver's seat are built by on, from a named place plus the details that matter; the other scenes
 * are written out as literals. A correction refers to objects by name or by position, so it
 * depends on what the picture contains and on the order in which it lists them.
 */
import { bad, change, on, order, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Kept in one constant so that the entries here cannot drift apart in spelling. The installation
 * and places lists hold their own copy of the same string, and the folder's index merges them all
 * into one array, so renaming the theme has to be done in each of them together.
 */
const theme = 'Prendre/quitter le véhicule';

/**
 * Mark names count from 1 in the order of the picture's own list, the learner's car included. In
 * 5371 the bicycle comes second in vehicles, hence vehicle2; in 5374 the blue car comes third,
 * hence vehicle3, placed before us because it goes first. Inserting or moving a vehicle shifts
 * these names without a type error to warn of it. The dashboard twins both ring telltale1, as each
 * lights a single lamp: handbrake gives A, door gives C. In 5375 the left mirror is empty and the
 * child is hidden by the van, so only the view ahead justifies waiting.
 */
export const questions: BankQuestion[] = [
  {
    id: 5357,
    theme,
    text: 'Je suis garé le long du trottoir et je veux partir. Mon angle mort est libre :',
    answers: ['j’attends avant de déboîter', 'je peux déboîter, clignotant mis'],
    right: 'A',
    why: [
      'Une voiture arrive dans ton rétroviseur. Quand tu quittes ta place, c’est à toi de céder le passage : rétroviseurs, angle mort, clignotant, et tu pars quand la voie est libre.',
    ],
    picture: on('village', {
      speed: 0,
      leftMirror: { vehicle: 'car', at: 'close' },
      vehicles: [{ kind: 'van', lane: 'kerb', at: 9 }],
    }),
    correction: [ring('left-mirror', 'Elle passe d’abord')],
    law: 'R412-10',
    checked: '2026-12-26',
  },
  {
    id: 5371,
    theme,
    text: 'Je quitte ma place au volant de la voiture orange. Un usager peut échapper à mes rétroviseurs :',
    answers: ['oui', 'non'],
    right: 'A',
    why: [
      'Le cycliste est dans ton angle mort : seul un coup d’œil par-dessus l’épaule te le montre. Laisse-le passer.',
    ],
    picture: {
      view: 'top',
      layout: 'parking-parallel',
      vehicles: [
        { us: true, lane: 'place', along: 50, indicator: 'left' },
        { kind: 'bicycle', from: 'west', along: 42 },
        { lane: 'place', along: 68, colour: 'grey' },
      ],
    },
    correction: [change({ blindSpots: true }), ring('vehicle2', 'Dans l’angle mort')],
    law: 'R412-10',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5358,
      theme,
      text: 'Mon moteur tourne et je suis prêt à partir. D’après ce voyant, je dois d’abord :',
      answers: [
        'desserrer le frein de stationnement',
        'attacher ma ceinture',
        'refermer une portière',
      ],
      right: 'A',
      why: [
        'Ce voyant rouge s’allume quand le frein de stationnement est serré : rouler ainsi use et fait chauffer les freins.',
        'S’il reste allumé frein desserré, ne pars pas : il peut signaler un problème de freinage.',
      ],
      picture: { view: 'dashboard', speed: 0, rpm: 0.8, telltales: ['handbrake'] },
      correction: [ring('telltale1', 'Frein serré')],
      law: 'technique automobile',
      checked: '2026-12-26',
    },
    {
      id: 5372,
      change: { telltales: ['door'] },
      right: 'C',
      why: [
        'Ce voyant rouge montre une voiture vue de dessus, portière ouverte. Mal fermée, elle peut s’ouvrir dans un virage : referme-la avant de partir.',
      ],
      correction: [ring('telltale1', 'Portière mal fermée')],
    },
  ),
  {
    id: 5360,
    theme,
    text: 'Ce matin, je trouve ma voiture dans cet état. Avant de partir, je dégage :',
    answers: [
      'tout le pare-brise',
      'seulement un carré devant mes yeux',
      'les vitres latérales et la lunette arrière',
      'les phares et les feux',
    ],
    right: 'ACD',
    why: [
      'Un piéton disparaît vite derrière un coin de givre : toutes tes vitres et tous tes feux doivent être propres avant de partir.',
    ],
    picture: { view: 'thing', thing: 'car', place: 'home', shows: ['frost'] },
    correction: [ring([385, 132, 124, 24], 'Toutes les vitres')],
    law: 'R412-6',
    checked: '2026-12-26',
  },
  {
    id: 5373,
    theme,
    text: 'Mes vitres sont propres et je suis pressé. Je peux partir ainsi :',
    answers: ['oui, sans rien faire', 'oui, en roulant doucement', 'non'],
    right: 'C',
    why: [
      'Au premier freinage, la neige du toit glisse sur ton pare-brise ; en roulant, elle s’envole sur celui qui te suit. Enlève-la d’abord.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['snow-roof'], place: 'home', colour: 'blue' },
    correction: [bad([405, 96, 100, 14], 'Neige sur le toit')],
    law: 'R412-6',
    checked: '2026-12-26',
  },
  {
    id: 5361,
    theme,
    text: 'Avant de monter, je fais le tour de ma voiture. Ici, je repère :',
    answers: [
      'un pare-brise givré',
      'un coffre mal fermé',
      'une fuite sous le moteur',
      'un enfant dans ma zone de recul',
    ],
    right: 'CD',
    why: [
      'Depuis ton siège, tu ne vois ni le sol ni ce qui est bas : quelques secondes autour de la voiture te montrent ici une flaque sous le moteur et un enfant qui joue derrière.',
    ],
    picture: {
      view: 'thing',
      thing: 'car',
      shows: ['leak', 'child-behind'],
      place: 'home',
      colour: 'green',
    },
    correction: [ring([100, 272, 64, 22], 'Fuite'), ring([635, 195, 40, 76], 'Enfant')],
    law: 'technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5374,
    theme,
    text: 'Je sors de ma place au volant de la voiture orange. La voiture bleue :',
    answers: ['passe avant moi', 'doit me laisser sortir'],
    right: 'A',
    why: [
      'Celui qui quitte une place cède le passage à ceux qui circulent. La camionnette te cache : sors au pas, en regardant des deux côtés.',
    ],
    picture: {
      view: 'top',
      layout: 'parking-bays',
      vehicles: [
        { us: true, lane: 'place', along: 56 },
        { kind: 'van', lane: 'place', along: 50, colour: 'white' },
        { along: 34, from: 'west', colour: 'blue', does: 'straight' },
      ],
    },
    correction: [order('vehicle3', 'us')],
    law: 'R412-10, R415-9',
    checked: '2026-12-26',
  },
  {
    id: 5375,
    theme,
    text: 'Garé au bord de cette rue, je vais partir vers l’avant. Ma voie est libre derrière moi :',
    answers: ['je démarre aussitôt', 'j’attends encore'],
    right: 'B',
    why: [
      'Un enfant va sortir de devant la camionnette. Avant de quitter ta place, regarde derrière toi, mais aussi là où tu vas.',
    ],
    picture: on('village', {
      speed: 0,
      indicator: 'left',
      leftMirror: {},
      vehicles: [{ kind: 'van', lane: 'kerb', at: 5.5, shift: 0.6, hides: 'child' }],
    }),
    correction: [ring('clue', 'Un enfant !')],
    law: 'R415-11',
    checked: '2026-12-26',
  },
];
