/*
 * Builds the driving-theory questions about tunnels as records: a prompt, its options, the letters
 * that are right, an explanation, a picture and a correction for that picture. The kit helpers run
 * once, when the module loads, so the exported array already holds their results. The picture sets
 * the scene, and the correction refers back to it through labels such as telltale1 or sign1.
 * Changing a picture therefore means checking its correction and its right letters as well.
 */
import { area, bad, change, good, on, type BankQuestion } from '../../kit.ts';

/**
 * Letters in right stand for positions in answers, A being the first. Where parts is present, the
 * flat answers list is shared out in order, two per part: in 5512 the first oui/non pair concerns
 * the lights and the second the U-turn, so BD means non to both. The words repeat, so only
 * position tells those options apart. In 5214 the picture lists no telltale; change() brings in
 * low-beam, which gives telltale1 something to mark. In 5511 the 70 of B17:70 recurs in the
 * answers and in the correction label, so these have to change together.
 */
export const questions: BankQuestion[] = [
  {
    id: 5214,
    theme: 'Route',
    text: 'Avant d’entrer dans ce tunnel :',
    answers: [
      'j’allume mes feux de croisement',
      'je garde mes distances',
      'j’enlève mes lunettes de soleil',
      'je garde seulement mes feux de jour',
    ],
    right: 'ABC',
    why: [
      'Les feux de croisement sont obligatoires dans un tunnel, même éclairé : tes feux de jour n’allument pas toujours l’arrière.',
      'Derrière des verres foncés, tes yeux s’habituent mal à l’ombre. Garde tes distances : la voiture de devant peut ralentir en entrant.',
    ],
    picture: on('mountain', {
      bend: undefined,
      tunnelAt: 34,
      signs: ['C111'],
      vehicles: [{ kind: 'car', at: 28, colour: 'white', lights: 'on' }],
      speed: 50,
    }),
    correction: [change({ telltales: ['low-beam'] }), good('telltale1', 'Feux de croisement')],
    law: 'arrêté du 24 novembre 1967, art. 5',
    checked: '2026-12-26',
  },
  {
    id: 5215,
    theme: 'Route',
    text: 'Mon moteur a des ratés dans ce tunnel.',
    parts: ['Si la voiture roule encore, je m’arrête :', 'Pour demander de l’aide, je préfère :'],
    answers: [
      'tout de suite, à droite',
      'à l’endroit qu’indique ce panneau',
      'mon portable',
      'le téléphone du tunnel',
    ],
    right: 'BD',
    why: [
      'Une voiture arrêtée sur une voie de tunnel est un grand danger : feux de détresse allumés, rejoins l’emplacement d’arrêt d’urgence que montre ce panneau.',
      'Le téléphone du tunnel donne tout seul l’endroit exact où tu es.',
    ],
    picture: {
      view: 'road',
      place: 'tunnel',
      signs: [{ sign: 'C8', at: 8, size: 1.1 }],
      indicator: 'hazard',
      telltales: ['engine'],
      speed: 50,
    },
    correction: [good('sign1', 'Arrêt d’urgence')],
    law: 'R417-10 ; arrêté du 24 novembre 1967, art. 5',
    checked: '2026-12-26',
  },
  {
    id: 5511,
    theme: 'Route',
    text: 'Dans ce tunnel, le panneau m’impose :',
    answers: [
      'de rouler à 70 km/h au plus',
      'de laisser 70 mètres au moins devant moi',
      'de m’arrêter dans 70 mètres',
    ],
    right: 'B',
    why: [
      'Deux voitures et un nombre de mètres : c’est l’écart minimal à garder. En cas d’incendie, il évite que le feu passe d’un véhicule à l’autre.',
    ],
    picture: on('tunnel', {
      signs: [{ sign: 'B17:70', at: 7, size: 1.1 }],
      vehicles: [{ kind: 'lorry', at: 60 }],
      telltales: ['low-beam'],
      speed: 60,
    }),
    correction: [area(1, 4, 58, 'good', '70 m au moins')],
    law: 'R412-12',
    checked: '2026-12-26',
  },
  {
    id: 5512,
    theme: 'Route',
    text: 'Je viens d’entrer dans ce tunnel.',
    parts: ['Mes feux conviennent :', 'En cas de bouchon, je pourrai faire demi-tour :'],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'BD',
    why: [
      'Le voyant montre que seuls tes feux de position sont allumés : en tunnel, même éclairé, il faut les feux de croisement. Le demi-tour y est toujours interdit.',
    ],
    picture: on('tunnel', {
      telltales: ['side-lights'],
      vehicles: [{ kind: 'car', at: 30, lights: 'on' }],
    }),
    correction: [bad('telltale1', 'Il faut les feux|de croisement')],
    law: 'R416-6 ; arrêté du 24 novembre 1967, art. 5',
    checked: '2026-12-26',
  },
];
