/*
 * Supplies the "Environnement" questions on choosing how to travel: walking, cycling, train,
 * shared car, a smoother route, or a path closed to cars. The distance, the passengers or the
 * traffic decide the best choice, and these are usually given in the picture instead of the
 * question, as a satnav line, a phone message or a route notice. Each explanation then ties that
 * figure to fuel or emissions. A new distance or duration can therefore overturn the answer while
 * the question still reads correctly.
 */
import { choice, good, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Set by shorthand on the single questions and on the first satnav twin; the second, 5832, has no
 * theme of its own and depends on its partner's. The same literal stands in the other environment
 * modules, so it should be changed everywhere together.
 */
const theme = 'Environnement';

/**
 * Three friends plus the driver would have meant four cars, so one car makes three fewer (A) and
 * less pollution each (C). In the satnav twins, text inside change is the line on the phone, 800 m
 * becoming 450 km, while the outer text rewords the question itself; the answers are shared, so
 * walking, car and train must all stay plausible for both distances. For the routes, 12 km in 45
 * minutes loses to 13 km in 15: the half hour saved is the one quoted in why. On the green way an
 * electric car is still a car, which rules out D.
 */
export const questions: BankQuestion[] = [
  {
    id: 5451,
    theme,
    text: 'Chaque jour, je fais 1 km en voiture essence pour aller au lycée. Sur un trajet aussi court, mon moteur :',
    answers: [
      'consomme davantage au kilomètre',
      'pollue peu, car il reste froid',
      's’use plus vite',
    ],
    right: 'AC',
    why: [
      'Un moteur froid consomme et pollue nettement plus, et l’huile le protège mal. Pour 1 km, le vélo va souvent aussi vite.',
    ],
    picture: on('village', { things: [{ kind: 'school', at: 14 }], speed: 30 }),
    law: 'éco-conduite',
    checked: '2026-12-26',
  },
  {
    id: 5453,
    theme,
    text: 'Je vais à Lyon en voiture et j’emmène ces amis. Chacun d’eux devait prendre sa propre voiture.',
    parts: ['Sur la route, cela fait :', 'Par personne, le trajet pollue :'],
    answers: ['trois voitures de moins', 'deux voitures de moins', 'moins', 'autant'],
    right: 'AC',
    why: [
      'Ils sont trois : une voiture roule au lieu de quatre. En covoiturage, vous partagez le carburant, le péage et la pollution.',
    ],
    picture: {
      view: 'thing',
      thing: 'phone',
      app: 'message',
      caller: 'Inès',
      text: 'Tu nous|emmènes tous|les trois ?',
    },
    law: 'calcul',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5826,
      theme,
      text: 'Seul, sans bagage et par beau temps, je dois faire ce trajet. Le meilleur choix pour l’air et pour mon budget est :',
      answers: ['la marche ou le vélo', 'la voiture, en roulant doucement', 'le train'],
      right: 'A',
      why: [
        'Sur 800\u00a0mètres, le moteur n’a pas le temps de chauffer : c’est là qu’il consomme et pollue le plus. À pied, tu y es en dix minutes.',
      ],
      picture: { view: 'thing', thing: 'phone', app: 'satnav', text: 'Arrivée : 800 m' },
      correction: [ring([383, 96, 76, 10], 'Dix minutes à pied')],
      law: 'éco-conduite',
      checked: '2026-12-26',
    },
    {
      id: 5832,
      change: { text: 'Arrivée : 450 km' },
      text: 'Seul et sans bagage, je dois faire ce trajet dans la journée. Le meilleur choix pour l’air et pour le climat est :',
      right: 'C',
      why: [
        'Sur 450 km, un voyageur en train rejette bien moins de CO2 et de particules qu’un conducteur seul dans sa voiture.',
      ],
      correction: [ring([383, 96, 76, 10], 'Longue distance')],
    },
  ),
  {
    id: 5827,
    theme,
    text: 'Ces deux itinéraires mènent à mon travail. Je consommerai le moins par :',
    answers: ['l’itinéraire 1', 'l’itinéraire 2'],
    right: 'B',
    why: [
      'Chaque redémarrage coûte du carburant. Un kilomètre de plus à allure régulière consomme moins qu’une demi-heure de bouchons.',
    ],
    picture: choice(
      {
        view: 'thing',
        thing: 'document',
        kind: 'notice',
        title: 'ITINÉRAIRE',
        lines: ['12 km', '45 min', 'Bouchons'],
      },
      {
        view: 'thing',
        thing: 'document',
        kind: 'notice',
        title: 'ITINÉRAIRE',
        lines: ['13 km', '15 min', 'Fluide'],
      },
    ),
    correction: [good('half2')],
    law: 'éco-conduite',
    checked: '2026-12-26',
  },
  {
    id: 5828,
    theme,
    text: 'Pour me promener, je peux emprunter cette voie :',
    answers: ['à vélo', 'à pied', 'en trottinette électrique', 'en voiture électrique'],
    right: 'ABC',
    why: [
      'Ce panneau signale une voie verte, réservée aux piétons, aux cyclistes et aux trottinettes. Une voiture n’y entre pas, même si elle ne rejette rien.',
    ],
    picture: { view: 'sign', signs: ['C115'] },
    correction: [ring('sign1', 'Voie verte')],
    law: 'R110-2, R412-43-1',
    checked: '2026-12-26',
  },
];
