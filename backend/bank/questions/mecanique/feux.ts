/*
 * Supplies the questions on lamps, wipers and the safety items to carry in the car. Two `twins`
 * pairs carry the contrast: one swaps the headlamp telltale, the other keeps the rear fog lamp lit
 * and swaps the weather. For that second pair, `pair` joins a road scene and a dashboard into one
 * picture, so the learner must weigh both. The remaining questions stand alone.
 */
import { bad, good, on, pair, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * 5756 and 5758 do not set it, as they are written as differences from the question before them.
 */
const theme = 'Mécanique/équipement';

/**
 * 5429 and 5756 share four answers split over two `parts`, so one telltale moves both letters:
 * main beam with 100 metres is BD, dipped beam with 30 metres is AC. In 5758 `halves` lists both
 * pictures again although just the weather scene differs, and the dashboard has to stay second
 * because the correction targets `half2`. In 5436 the answers are positions, so the order of
 * `items` is the key itself: the triangle is first and the vest third, giving AC. Moving an item
 * means changing the key and the two marks.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5429,
      theme,
      text: 'Je roule de nuit et ce voyant est allumé.',
      parts: ['J’utilise mes feux :', 'Ils éclairent la route sur au moins :'],
      answers: ['de croisement', 'de route', '30\u00a0mètres', '100\u00a0mètres'],
      right: 'BD',
      why: [
        'Bleu, comme tes feux de route : ils portent à 100\u00a0mètres ou plus, contre 30\u00a0mètres pour les feux de croisement. Garde-les pour les routes sombres où tu n’éblouis personne.',
      ],
      picture: { view: 'dashboard', speed: 70, telltales: ['high-beam'] },
      correction: [ring('telltale1', 'Feux de route')],
      law: 'R313-2, R313-3',
      checked: '2026-12-26',
    },
    {
      id: 5756,
      change: { telltales: ['low-beam'] },
      right: 'AC',
      why: [
        'Vert, avec des rayons vers le bas : ce sont tes feux de croisement. Ils éclairent à 30\u00a0mètres au moins, sans éblouir.',
      ],
      correction: [ring('telltale1', 'Feux de croisement')],
    },
  ),
  ...twins(
    {
      id: 5757,
      theme,
      text: 'Par ce temps, je peux garder allumé le feu que signale le voyant orange :',
      answers: ['oui', 'non'],
      right: 'B',
      why: [
        'C’est le feu de brouillard arrière. Sous la pluie, même forte, il éblouit ceux qui te suivent et masque tes feux stop : il est interdit.',
      ],
      picture: pair(on('rain', { weather: 'heavy-rain', mirror: false }), {
        view: 'dashboard',
        only: true,
        telltales: ['rear-fog'],
      }),
      correction: [bad('half2', 'Jamais sous la pluie')],
      law: 'R416-7',
      checked: '2026-12-26',
    },
    {
      id: 5758,
      change: {
        halves: [
          on('country', { weather: 'fog', speed: 50, mirror: false }),
          { view: 'dashboard', only: true, telltales: ['rear-fog'] },
        ],
      },
      right: 'A',
      why: [
        'C’est le feu de brouillard arrière : il est fait pour le brouillard et la neige. Éteins-le dès que la vue se dégage.',
      ],
      correction: [good('half2', 'Brouillard ou neige')],
    },
  ),
  {
    id: 5430,
    theme,
    text: 'Je mets mon clignotant. Le voyant bat beaucoup plus vite que d’habitude :',
    answers: [
      'les feux de détresse sont allumés',
      'la batterie est trop chargée',
      'une ampoule de clignotant est grillée',
    ],
    right: 'C',
    why: [
      'Ce battement rapide te prévient qu’un clignotant ne marche plus : les autres ne voient plus où tu vas. Change vite l’ampoule.',
    ],
    picture: { view: 'dashboard', speed: 30, indicator: 'right' },
    correction: [ring([444, 54, 26], 'Il bat trop vite')],
    law: 'technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5431,
    theme,
    text: 'Il pleut et mes essuie-glaces laissent des traces, même sur un pare-brise propre. Je dois :',
    answers: ['remplacer les balais', 'les faire aller plus vite', 'ajouter du liquide lave-glace'],
    right: 'A',
    why: [
      'Le caoutchouc durcit avec le temps et n’essuie plus : change les balais environ une fois par an, pour bien voir sous la pluie et la nuit.',
    ],
    picture: on('boulevard', {
      weather: 'heavy-rain',
      speed: 30,
      vehicles: [{ kind: 'car', at: 14 }],
    }),
    law: 'R412-6 ; technique automobile',
    checked: '2026-12-26',
  },
  {
    id: 5436,
    theme,
    text: 'De gauche à droite, les objets que je dois toujours avoir dans ma voiture sont :',
    answers: ['le premier', 'le deuxième', 'le troisième', 'le quatrième'],
    right: 'AC',
    why: [
      'Le triangle et le gilet sont obligatoires : en panne ou après un accident, ils te rendent visible. Garde le gilet à portée de main, pour l’enfiler avant de sortir.',
    ],
    picture: {
      view: 'thing',
      thing: 'kit',
      items: ['triangle', 'extinguisher', 'vest', 'spare-wheel'],
    },
    correction: [good([145, 178, 68, 72]), good([462, 168, 58, 80])],
    law: 'R416-19',
    checked: '2026-12-26',
  },
];
