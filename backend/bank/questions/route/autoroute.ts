/*
 * Supplies motorway questions on signs, lane use, the hard shoulder and queues. All start from the
 * motorway scene and override what the question needs, then the correction draws over that scene.
 * A mark such as vehicle1 refers to a position in the vehicles list, so the order of that list
 * matters. Lane numbers grow from right to left: with lane 2 the driver is told he is in the
 * second lane, and lane 3 lies to his left. Nothing here computes an answer, so the right letters
 * must be kept in step with the scene by hand.
 */
import { area, change, on, ring, type BankQuestion } from '../../kit.ts';

/**
 * Three questions set lanes to 2; the two that mark lane 3 leave lanes out and count on the scene
 * having a third. In 5520 the rig is 11 metres long, over the 7 metre limit, and already in lane
 * 2, so lane 3 is closed to it and B is right; the empty leftMirror shows that traffic behind is
 * not the reason. In 5517 a driver with one child makes two aboard, which meets 2+, so B and C
 * hold while A, alone, does not. In 5519 the change turns on our own hazard lights, showing answer
 * B carried out.
 */
export const questions: BankQuestion[] = [
  {
    id: 5516,
    theme: 'Route',
    text: 'Après ce panneau :',
    answers: [
      'les règles de l’autoroute prennent fin',
      'l’autoroute est fermée pour travaux',
      'l’autoroute devient gratuite',
      'je regarde mon compteur pour adapter ma vitesse',
    ],
    right: 'AD',
    why: [
      'Le panneau barré de rouge marque la fin de l’autoroute. Après un long trajet rapide, tu te crois plus lent que tu ne l’es : fie-toi à ton compteur.',
    ],
    picture: on('motorway', {
      lanes: 2,
      shoulder: false,
      signs: [{ sign: 'C208', at: 9, size: 1.3 }],
      speed: 90,
    }),
    correction: [ring('sign1', 'Fin d’autoroute')],
    law: 'arrêté du 24 novembre 1967, art. 5',
    checked: '2026-12-26',
  },
  {
    id: 5517,
    theme: 'Route',
    text: 'La voie de gauche est réservée, comme l’indique ce panneau. Avec ma voiture à essence, je peux la prendre :',
    answers: [
      'si je suis seul et que je dépasse',
      'avec un passager adulte',
      'avec un enfant à bord',
    ],
    right: 'BC',
    why: [
      'Le losange désigne une voie de covoiturage : il faut être au moins deux à bord, et un enfant compte. Seul, tu n’y vas pas, même pour dépasser.',
    ],
    picture: on('motorway', {
      lane: 2,
      mirror: false,
      signs: [{ sign: 'VR', panel: '2+', side: 'left', at: 10, size: 1.3 }],
      vehicles: [
        { kind: 'car', lane: 2, at: 18 },
        { kind: 'van', lane: 1, at: 15 },
      ],
      speed: 50,
    }),
    correction: [ring('sign1', 'Deux à bord au moins'), area(3, 6, 40, 'look')],
    law: 'L411-8, R412-7',
    checked: '2026-12-26',
  },
  {
    id: 5518,
    theme: 'Route',
    text: 'Le trafic est arrêté et ma sortie est à 300 mètres. Je peux la rejoindre par la droite de la ligne blanche :',
    answers: ['oui, au pas', 'oui, avec mes feux de détresse', 'non'],
    right: 'C',
    why: [
      'C’est la bande d’arrêt d’urgence : elle doit rester libre pour les pannes et les secours. Y rouler coûte 135 € et 3 points.',
    ],
    picture: on('motorway', {
      high: true,
      lanes: 2,
      vehicles: [
        { kind: 'car', at: 9, brake: true },
        { kind: 'van', lane: 2, at: 11, brake: true },
        { kind: 'lorry', at: 18, brake: true },
      ],
      speed: 0,
    }),
    correction: [area('shoulder', 5, 40, 'bad', 'Pour les secours')],
    law: 'R412-8',
    checked: '2026-12-26',
  },
  {
    id: 5519,
    theme: 'Route',
    text: 'Dans cette situation :',
    answers: [
      'je ralentis progressivement',
      'j’allume mes feux de détresse',
      'je contrôle derrière moi',
      'je me déporte sur la bande d’arrêt d’urgence',
    ],
    right: 'ABC',
    why: [
      'Devant toi, la file freine et allume ses feux de détresse : c’est un bouchon. Ralentis tôt, surveille derrière et préviens à ton tour, tant que tu es le dernier.',
    ],
    picture: on('motorway', {
      lanes: 2,
      zoom: 3.8,
      vehicles: [
        { kind: 'car', at: 40, brake: true, indicator: 'hazard' },
        { kind: 'van', lane: 2, at: 45, brake: true, indicator: 'hazard' },
        { kind: 'lorry', at: 62, brake: true },
      ],
      speed: 60,
    }),
    correction: [change({ indicator: 'hazard' }), ring('vehicle1', 'Bouchon')],
    law: 'R416-18, R413-17',
    checked: '2026-12-26',
  },
  {
    id: 5520,
    theme: 'Route',
    text: 'Je tire une caravane : mon ensemble mesure 11 mètres. Je peux changer de voie pour dépasser le camion vert :',
    answers: ['oui', 'non'],
    right: 'B',
    why: [
      'Tu es déjà sur la deuxième voie. Quand il y en a trois ou plus, un ensemble de plus de 7 mètres reste sur les deux voies de droite.',
    ],
    picture: on('motorway', {
      high: true,
      lane: 2,
      vehicles: [
        { kind: 'lorry', lane: 2, at: 26 },
        { kind: 'tanker', lane: 1, at: 22 },
      ],
      leftMirror: {},
      speed: 85,
    }),
    correction: [area(3, 6, 40, 'bad', 'Interdite au-delà de 7 m')],
    law: 'R412-25',
    checked: '2026-12-26',
  },
];
