/*
 * Supplies level-crossing questions that turn on the barriers, the lights and the room beyond the
 * rails. In the road scenes the railway object carries that state, and the answer follows from it:
 * flashing lights mean stop, lights off with barriers up allow crossing only if the far side is
 * clear, and a crossing without barriers rules out overtaking. Corrections then show the action: a
 * halt, a go or a ban. A halt has to stay below the at of its railway to fall before the rails: 8
 * against 10, 6.5 against 8, 8.3 against 10.
 */
import { go, halt, noGo, note, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * The scenes of the 5217 pair differ only in their vehicles. With the rails at 8 and a stopped car
 * at 12.5, just 4.5 is left beyond them and B is right; in 5501 the car is at 38, leaving 30, and
 * A is right. That second list also drops the van. In 5513 the beacon has three bands of 50
 * metres, so 150, hence AC, where C is the first choice of the second part. In 5218 we are already
 * on the rails, so driving on through the barrier is right and waiting is not.
 */
export const questions: BankQuestion[] = [
  {
    id: 5216,
    theme: 'Route',
    text: 'Un train vient de passer. Je peux repartir :',
    answers: ['oui', 'non'],
    right: 'B',
    why: [
      'Tant que le feu rouge clignote, tu restes arrêté : un autre train peut arriver, souvent dans l’autre sens.',
    ],
    picture: on('railway', {
      railway: { at: 10, barriers: 'none', lights: 'flashing' },
      signs: [{ sign: 'G1a', at: 5.5 }],
      speed: 0,
    }),
    correction: [halt(8, 'Feu rouge : arrêt absolu')],
    law: 'R422-3, R412-30',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5217,
      theme: 'Route',
      text: 'La circulation est ralentie. Je peux m’engager sur le passage à niveau :',
      answers: ['oui', 'non'],
      right: 'B',
      why: [
        'La file est arrêtée juste après les rails. Tu ne t’engages que si tu es sûr de pouvoir les quitter : un train met plusieurs centaines de mètres à s’arrêter.',
      ],
      picture: {
        view: 'road',
        place: 'village',
        railway: { at: 8, barriers: 'up', lights: 'off' },
        vehicles: [
          { kind: 'car', at: 12.5, brake: true, colour: 'red' },
          { kind: 'van', at: 18, brake: true },
        ],
        speed: 20,
      },
      correction: [halt(6.5), ring('vehicle1', 'Pas de place derrière')],
      law: 'R422-3',
      checked: '2026-12-26',
    },
    {
      id: 5501,
      change: { vehicles: [{ kind: 'car', at: 38, colour: 'red' }] },
      right: 'A',
      why: [
        'Le feu est éteint, les barrières sont levées et il y a de la place après les rails : tu peux passer, sans t’y arrêter.',
      ],
      correction: [go('straight', 'Sortie dégagée')],
    },
  ),
  {
    id: 5218,
    theme: 'Route',
    text: 'Je suis encore sur les rails et la barrière s’est fermée devant moi. Mon moteur tourne :',
    answers: [
      'je reste là et j’appelle les secours',
      'je sors de la voiture pour lever la barrière',
      'j’avance, même si je casse la barrière',
    ],
    right: 'C',
    why: [
      'La barrière est faite pour céder : avance tout de suite, le train peut être là en moins de trente secondes.',
      'Si la voiture ne démarre pas, sors, éloigne-toi des rails et préviens par le téléphone du passage à niveau ou le 112.',
    ],
    picture: { view: 'road', place: 'country', railway: { at: 1, barriers: 'down' }, speed: 0 },
    correction: [go('straight', 'La barrière cède')],
    law: 'R422-3 ; consignes de sécurité',
    checked: '2026-12-26',
  },
  {
    id: 5513,
    theme: 'Route',
    text: 'J’approche d’un passage à niveau.',
    parts: ['Il a des barrières :', 'Il se trouve à environ :'],
    answers: ['oui', 'non', '150 mètres', '50 mètres'],
    right: 'AC',
    why: [
      'La barrière dessinée annonce un passage avec barrières. Chaque bande rouge de la balise vaut 50 mètres : trois bandes, 150 mètres.',
    ],
    picture: { view: 'sign', signs: [{ sign: ['A7', 'J10a'] }] },
    correction: [note('3 bandes × 50 m')],
    law: 'arrêté du 24 novembre 1967 ; instruction sur la signalisation, partie 2',
    checked: '2026-12-26',
  },
  {
    id: 5514,
    theme: 'Route',
    text: 'Je ne vois aucun train. J’arrive ici :',
    answers: ['je passe vite', 'je passe au pas', 'je m’arrête'],
    right: 'C',
    why: [
      'Le feu rouge clignote et les barrières descendent : c’est l’arrêt absolu, même sans train en vue. Passer coûte 135 € et 4 points.',
    ],
    picture: on('railway', {
      railway: { at: 10, barriers: 'closing', lights: 'flashing' },
      speed: 20,
    }),
    correction: [halt(8.3, 'Arrêt absolu')],
    law: 'R422-3',
    checked: '2026-12-26',
  },
  {
    id: 5515,
    theme: 'Route',
    text: 'Je ne vois venir ni train ni voiture. Je peux dépasser ce tracteur sur le passage à niveau :',
    answers: ['oui', 'non'],
    right: 'B',
    why: [
      'Ce passage à niveau n’a pas de barrière : tout dépassement y est interdit. Le tracteur te cacherait un train.',
    ],
    picture: on('railway', {
      railway: { at: 14, barriers: 'none' },
      signs: [{ sign: 'G1', at: 12, size: 1.2 }],
      vehicles: [{ kind: 'tractor', at: 10 }],
      speed: 20,
    }),
    correction: [noGo('overtake'), ring('sign1', 'Sans barrière')],
    law: 'R414-12',
    checked: '2026-12-26',
  },
];
