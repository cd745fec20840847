/*
 * Covers the accident report form, the identity that drivers owe each other, and what to do when
 * somebody is hurt or drives away. Single questions stand beside three pairs made by `twins`,
 * which the spreads flatten into one list. In each pair a detail of the scene turns the answer: a
 * stop sign, which car was reversing, an injured passenger. Corrections point into the scene by
 * name or by coordinates, so a scene and its marks have to be changed together.
 */
import { bad, good, on, order, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Twins 5873, 5880 and 5882 get this from the first question of their pair, because `twins`
 * spreads that one before their own fields. `checked` comes along in the same way, so a new day
 * set on 5872 also counts for 5873. So does `law`, unless the twin has its own: 5882 keeps the
 * R231-1 of 5877, while 5873 replaces R415-5 with R415-6, since the stop sign brings another rule
 * into play.
 */
const theme = 'Accidents/secours';

/**
 * `change` is merged one level deep. In 5873 it adds `signs` and `lines` to the crossroads and
 * keeps both vehicles; in 5880 it replaces the whole `lines` array, so the line for B must be
 * given again too. The answers of 5875 stay, and the right one goes from B to C. In 5882 the
 * `text` within `change` is the phone's message; the question itself is inherited. Names in marks
 * follow the scene's lists: 'vehicle2' in 5470 and 5872 is the blue car, second after `us`, so
 * reordering `vehicles` would move the mark to another car.
 */
export const questions: BankQuestion[] = [
  {
    id: 5469,
    theme,
    text: 'Un accrochage, aucun blessé. L’autre conducteur et moi remplissons ce constat.',
    parts: ['Je dois lui donner mon nom et mon adresse :', 'Je relis les cases et le croquis :'],
    answers: ['oui', 'non', 'une fois rentré chez moi', 'avant de signer'],
    right: 'AD',
    why: [
      'Après tout accident, chacun donne son identité et son adresse. L’assureur décide d’après ce que vous avez signé : relis tout, puis envoie le constat sous 5 jours ouvrés.',
    ],
    picture: { view: 'thing', thing: 'document', kind: 'constat' },
    correction: [ring([383, 274, 196, 14], 'Relis avant de signer')],
    law: 'R231-1 ; délai : L113-2 du code des assurances (de mémoire)',
    checked: '2026-12-26',
  },
  {
    id: 5470,
    theme,
    text: 'En me garant, j’ai rayé la voiture d’à côté. Son propriétaire est absent :',
    answers: [
      'je laisse mon nom et mon adresse',
      'je repars, les dégâts sont légers',
      'je prends des photos et je m’en vais',
    ],
    right: 'A',
    why: [
      'Partir sans donner son nom et son adresse est un délit de fuite, même pour une rayure. Un mot sur le pare-brise, et les assurances s’arrangent.',
    ],
    picture: {
      view: 'top',
      layout: 'parking-bays',
      vehicles: [
        { us: true, along: 50, lane: 'place' },
        { along: 56, lane: 'place', colour: 'blue' },
      ],
    },
    correction: [ring('vehicle2', 'Ton nom, ton adresse')],
    law: 'R231-1, L231-1',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5872,
      theme,
      text: 'Je conduis la voiture orange et j’accroche la bleue à ce carrefour. Sur le constat, la case « venait de droite » est à cocher pour :',
      answers: ['l’autre conducteur', 'moi', 'nous deux'],
      right: 'A',
      why: [
        'La voiture bleue venait de ta droite : la case est pour son conducteur. Sans panneau ni feu, tu devais lui céder le passage.',
      ],
      picture: {
        view: 'top',
        layout: 'crossroads',
        place: 'city',
        vehicles: [
          { us: true, from: 'south', to: 'north' },
          { from: 'east', to: 'west', colour: 'blue' },
        ],
      },
      correction: [order('vehicle2', 'us')],
      law: 'R415-5',
      checked: '2026-12-26',
    },
    {
      id: 5873,
      text: 'Je conduis la voiture orange et j’accroche la bleue à ce carrefour. Sur le constat, la case « n’avait pas observé un signal de priorité ou un feu rouge » est à cocher pour :',
      change: { signs: { south: 'AB4' }, lines: { south: 'stop' } },
      right: 'B',
      why: [
        '« N’avait pas observé » veut dire « n’a pas respecté ». Tu avais un stop : tu devais t’arrêter, puis laisser passer la voiture bleue. Dessine le panneau et sa ligne sur le croquis.',
      ],
      correction: [order('vehicle2', 'us')],
      law: 'R415-6',
    },
  ),
  {
    id: 5874,
    theme,
    text: 'Je viens de heurter l’arrière de cette voiture, sans blessé. Nous remplissons le constat :',
    answers: ['ici, sans déplacer les voitures', 'après avoir dégagé la chaussée'],
    right: 'B',
    why: [
      'Sans blessé, rien n’oblige à laisser les voitures en place. Dans ce virage, elles provoqueraient un autre accident : rangez-vous à l’abri.',
    ],
    picture: on('mountain', {
      speed: 0,
      indicator: 'hazard',
      vehicles: [{ kind: 'car', at: 6, indicator: 'hazard', colour: 'grey' }],
    }),
    correction: [bad('vehicle1', 'À dégager')],
    law: 'R231-1',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5875,
      theme,
      text: 'L’autre conducteur me tend ce constat à signer. Ma voiture est le véhicule A. En réalité, j’étais à l’arrêt et il a reculé :',
      answers: [
        'je signe, puis je corrigerai mon exemplaire',
        'je ne signe pas cette version',
        'je signe, tout est exact',
      ],
      right: 'B',
      why: [
        'D’après ce constat, la voiture A, la tienne, reculait. Une fois signé, le recto fait foi et ne se modifie plus : fais corriger, ou remplis ton propre constat.',
      ],
      picture: {
        view: 'thing',
        thing: 'document',
        kind: 'notice',
        title: 'CONSTAT : CIRCONSTANCES',
        lines: ['A : reculait', 'B : à l’arrêt'],
      },
      correction: [bad([383, 190, 182, 50])],
      law: 'lecture du document',
      checked: '2026-12-26',
    },
    {
      id: 5880,
      change: { lines: ['A : à l’arrêt', 'B : reculait'] },
      right: 'C',
      why: [
        'Tu étais à l’arrêt, et c’est bien ce qui est écrit pour A : tu peux signer. Garde ton exemplaire et envoie-le vite à ton assureur.',
      ],
      correction: [good([383, 190, 182, 50])],
      law: 'lecture du document',
    },
  ),
  {
    id: 5876,
    theme,
    text: 'Le conducteur qui m’a accroché refuse de s’arrêter :',
    answers: [
      'je le poursuis',
      'je note sa plaque',
      'je cherche des témoins',
      'je préviens la police ou la gendarmerie',
    ],
    right: 'BCD',
    why: [
      'Partir sans donner son identité est un délit de fuite. Ne le poursuis pas : sa plaque et des témoins permettront de le retrouver.',
    ],
    picture: on('boulevard', {
      speed: 0,
      indicator: 'hazard',
      vehicles: [{ kind: 'suv', at: 10, colour: 'black' }],
      people: [{ kind: 'adult', at: 9, walks: 'none' }],
    }),
    correction: [ring('vehicle1', 'Sa plaque'), ring('person1', 'Un témoin')],
    law: 'R231-1, L231-1',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5877,
      theme,
      text: 'Après ce message d’un ami, je lui conseille :',
      answers: [
        'de remplir un constat et de repartir',
        'd’appeler les secours',
        'de repartir sans rien faire',
      ],
      right: 'B',
      why: [
        'Une douleur au cou après un choc peut cacher une blessure grave. Dès que quelqu’un a mal, ce n’est plus un simple accrochage : il faut alerter.',
      ],
      picture: {
        view: 'thing',
        thing: 'phone',
        app: 'message',
        text: 'Accrochage !|Ma passagère a|très mal au cou',
      },
      correction: [ring([383, 140, 80, 40], 'Une blessée')],
      law: 'R231-1',
      checked: '2026-12-26',
    },
    {
      id: 5882,
      change: { text: 'Accrochage !|Aucun blessé,|une aile abîmée' },
      right: 'A',
      why: [
        'Sans blessé, inutile d’appeler les secours : les conducteurs dégagent la chaussée, échangent leurs coordonnées et remplissent un constat.',
      ],
      correction: [ring([383, 140, 80, 40], 'Dégâts matériels')],
    },
  ),
];
