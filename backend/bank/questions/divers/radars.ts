/*
 * Supplies the "Divers" questions on speed checks and their penalties, from a 3 km/h excess up to
 * the offence that starts at 50 km/h over, plus the fixed fine in a village and radar detectors.
 * In most of them the learner must subtract a limit from a speed, and the two figures come from a
 * notice, or from a road sign read against the speedometer. The answer, the explanation and the
 * correction label all rest on that difference. Changing a limit or a speed therefore means
 * working out the excess again and checking which penalty band it lands in.
 */
import { bad, good, on, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Worked bands: 83 − 80 = 3 costs a fine but no point (AD), 92 − 80 = 12 costs one point (AC), and
 * 135 − 80 = 55 is an offence (BCD). The boulevard twins keep the 75 on the dial and swap only the
 * sign: against 50 the excess is 25, two points, and against 30 it is 45, four points. The
 * replacement signs entry restates position and size along with the new limit. The village
 * question sets speed to undefined because its text already gives the excess; the place-name sign
 * supplies the limit of 50 that leads to 135 €.
 */
export const questions: BankQuestion[] = [
  ...twins(
    {
      id: 5606,
      theme: 'Divers',
      text: 'Je reçois cet avis.',
      parts: ['Je paie une amende :', 'Je perds au moins un point :'],
      answers: ['oui', 'non', 'oui', 'non'],
      right: 'AD',
      why: [
        'L’excès est de 3 km/h. Depuis 2024, sous 5 km/h, tu ne perds plus de point, mais l’amende reste due.',
      ],
      picture: {
        view: 'thing',
        thing: 'document',
        kind: 'fine',
        lines: ['Vitesse limite : 80 km/h', 'Vitesse retenue : 83 km/h'],
      },
      correction: [ring('line2', '+ 3 km/h :|0 point')],
      law: 'R413-14',
      checked: '2026-12-26',
    },
    {
      id: 5607,
      change: { lines: ['Vitesse limite : 80 km/h', 'Vitesse retenue : 92 km/h'] },
      right: 'AC',
      why: ['L’excès est de 12 km/h : de 5 à 19 km/h, tu paies une amende et tu perds 1 point.'],
      correction: [ring('line2', '+ 12 km/h :|1 point')],
    },
  ),
  ...twins(
    {
      id: 5608,
      theme: 'Divers',
      text: 'Un radar me contrôle ici et retient la vitesse affichée à mon compteur. Je perds :',
      answers: ['1 point', '2 points', '3 points', '4 points'],
      right: 'B',
      why: [
        'Tu roules à 75 km/h au lieu de 50 : un excès de 20 à 29 km/h coûte 2 points et 135 €.',
      ],
      picture: on('boulevard', {
        signs: [{ sign: 'B14:50', at: 8, size: 1.2 }],
        things: [{ kind: 'radar', at: 14 }],
        speed: 75,
      }),
      correction: [ring('sign1'), bad('speed', '+ 25 km/h : 2 points')],
      law: 'R413-14',
      checked: '2026-12-26',
    },
    {
      id: 5609,
      change: { signs: [{ sign: 'B14:30', at: 8, size: 1.2 }] },
      right: 'D',
      why: [
        'Tu roules à 75 km/h au lieu de 30 : un excès de 40 à 49 km/h coûte 4 points. Si les forces de l’ordre t’arrêtent, elles retiennent ton permis sur place.',
      ],
      correction: [ring('sign1'), bad('speed', '+ 45 km/h : 4 points')],
      law: 'R413-14, L224-1',
      checked: '2026-12-26',
    },
  ),
  {
    id: 5610,
    theme: 'Divers',
    text: 'C’est mon premier excès de vitesse. Les gendarmes m’arrêtent et relèvent ceci :',
    answers: [
      'c’est une simple contravention',
      'c’est un délit',
      'je perds 6 points',
      'mon permis est retenu sur place',
    ],
    right: 'BCD',
    why: [
      'L’excès est de 55 km/h. Depuis fin 2025, à partir de 50 km/h, c’est un délit dès la première fois : 6 points, permis retenu, et jusqu’à 3 mois de prison et 3 750 €.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'fine',
      title: 'CONTRÔLE DE VITESSE',
      lines: ['Vitesse limite : 80 km/h', 'Vitesse retenue : 135 km/h'],
    },
    correction: [bad('line2', '+ 55 km/h :|délit')],
    law: 'L413-1, L224-1',
    checked: '2026-12-26',
  },
  {
    id: 5611,
    theme: 'Divers',
    text: 'Un radar retient 10 km/h de trop après ce panneau. L’amende forfaitaire est de :',
    answers: ['35 €', '68 €', '135 €'],
    right: 'C',
    why: [
      'Ce panneau limite la vitesse à 50 km/h. Là où la limite est de 50 ou moins, même un petit excès coûte 135 €, contre 68 € ailleurs : les piétons sont tout près.',
    ],
    picture: on('village', {
      signs: [{ sign: 'EB10:Valmont', at: 8, size: 1.2 }],
      things: [{ kind: 'radar', at: 15 }],
      speed: undefined,
    }),
    correction: [ring('sign1', 'Limite à 50 : 135 €')],
    law: 'R413-14, R413-3',
    checked: '2026-12-26',
  },
  {
    id: 5612,
    theme: 'Divers',
    text: 'On me propose un appareil qui détecte les radars. Si je l’ai dans ma voiture, je risque :',
    answers: [
      'de perdre 6 points',
      'une amende de 1 500 €',
      'la saisie de l’appareil',
      'rien, tant qu’il est éteint',
    ],
    right: 'ABC',
    why: [
      'Un détecteur de radars est interdit, même éteint : il coûte 6 points et jusqu’à 1 500 €, et il est saisi.',
    ],
    picture: on('country', {
      signs: [{ sign: 'SR3b', at: 8, size: 1.2 }],
      things: [{ kind: 'radar', at: 20 }],
    }),
    correction: [good('speed', 'La seule parade')],
    law: 'R413-15',
    checked: '2026-12-26',
  },
];
