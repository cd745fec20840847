/*
 * Covers first aid: what to do for a casualty who is conscious, bleeding, not breathing, or
 * breathing but unresponsive. Most pictures show the same casualty scene, and a few fields such as
 * state, helper and nearby carry the clue that decides the answer. Corrections often redraw that
 * scene through the imported change helper, for example to show a rescuer doing the right thing,
 * then mark a spot on it. That helper is distinct from the change property in the second half of a
 * pair, which alters the question's own picture before it is answered.
 */
import { bad, change, choice, good, note, ring, twins, type BankQuestion } from '../../kit.ts';

/**
 * Needed before the array, since the entries read it as they are created. The second halves of
 * pairs, such as 5878 and 5866, leave out theme, text and answers, so their letters count through
 * the list in the first half. Reordering the answers of 5468, for instance, means correcting right
 * in both: C (press on the leg) for the bleeding cyclist and D (cover and reassure) in 5866, where
 * state becomes awake and there is no wound to press.
 */
const theme = 'Accidents/secours';

/**
 * The spot 280, 222, 26 marks the middle of the chest in 5467, 5865 and 5878; these are fixed
 * numbers, so if the casualty drawing moves, all three need the same update. In 5869 the bicycle
 * on the ground signals an impact, so A keeps the person on their back, while 5870 rules out any
 * impact and B, the side position, is right. There the second picture passed to choice is B, and
 * half2 marks it. In 5871 the items run left to right like the answers: the defibrillator is
 * second, hence B. Reordering items means changing right.
 */
export const questions: BankQuestion[] = [
  {
    id: 5466,
    theme,
    text: 'Ce blessé est conscient et se plaint du cou. Les secours arrivent. En attendant :',
    answers: [
      'je lui retire son casque',
      'je lui demande de ne pas bouger',
      'je le couvre',
      'je lui parle pour le rassurer',
    ],
    right: 'BCD',
    why: [
      'Retirer le casque ou le faire bouger peut aggraver une blessure de la colonne et le paralyser. Couvre-le et reste près de lui.',
    ],
    picture: {
      view: 'thing',
      thing: 'casualty',
      state: 'helmet',
      helper: 'none',
      nearby: 'motorcycle',
    },
    correction: [change({ helper: 'covers' }), good([193, 250, 42], 'Il garde son casque')],
    law: 'premiers secours',
    checked: '2026-12-26',
  },
  {
    id: 5467,
    theme,
    text: 'Cette personne ne réagit pas et ne respire plus. Les secours sont prévenus.',
    answers: [
      'Je commence un massage cardiaque',
      'Je la tourne sur le côté et j’attends',
      'Je fais chercher un défibrillateur',
    ],
    right: 'AC',
    why: [
      'Sans oxygène, le cerveau souffre en quelques minutes : masse sans attendre, au milieu de la poitrine. Le défibrillateur te parle et te guide.',
    ],
    picture: { view: 'thing', thing: 'casualty', state: 'unconscious', helper: 'none' },
    correction: [
      change({ helper: 'massage' }),
      good([280, 222, 26]),
      note('Milieu de|la poitrine'),
    ],
    law: 'premiers secours',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5865,
      theme,
      text: 'Cette personne ne respire plus. Les mains du témoin qui la masse sont :',
      answers: ['bien placées', 'trop haut', 'trop bas'],
      right: 'C',
      why: [
        'Elles appuient sur le ventre, ce qui ne fait pas circuler le sang. Place-les au milieu de la poitrine, bras tendus.',
      ],
      picture: { view: 'thing', thing: 'casualty', state: 'unconscious', helper: 'massage-belly' },
      correction: [
        change({ helper: 'massage' }),
        good([280, 222, 26]),
        note('Milieu de|la poitrine'),
      ],
      law: 'premiers secours',
      checked: '2026-12-26',
    },
    {
      id: 5878,
      change: { helper: 'massage' },
      right: 'A',
      why: [
        'Elles sont au milieu de la poitrine, bras tendus. Il faut appuyer fort et vite, sans s’arrêter, jusqu’à l’arrivée des secours.',
      ],
      correction: [good([280, 222, 26]), note('Milieu de|la poitrine')],
    },
  ),
  ...twins(
    {
      id: 5468,
      theme,
      text: 'Ce cycliste me parle et les secours sont prévenus. Mon premier geste :',
      answers: [
        'je le tourne sur le côté',
        'je l’aide à s’asseoir',
        'j’appuie fort sur sa jambe',
        'je le couvre et je le rassure',
      ],
      right: 'C',
      why: [
        'Sa jambe saigne beaucoup : appuie directement sur la plaie, la main protégée par un tissu ou un gant. Garde-le allongé.',
      ],
      picture: {
        view: 'thing',
        thing: 'casualty',
        state: 'bleeding',
        helper: 'none',
        nearby: 'bicycle',
      },
      correction: [change({ helper: 'presses' }), good([422, 245, 34], 'Appuyer fort')],
      law: 'premiers secours',
      checked: '2026-12-26',
    },
    {
      id: 5866,
      change: { state: 'awake' },
      right: 'D',
      why: [
        'Il est conscient et ne saigne pas : ne le fais pas bouger, sa colonne est peut-être touchée. Couvre-le, parle-lui et surveille-le.',
      ],
      correction: [change({ helper: 'covers' }), good([380, 250, 130, 30], 'Au chaud')],
    },
  ),
  ...twins(
    {
      id: 5867,
      theme,
      text: 'Ce blessé ne peut pas se lever. Je dois le déplacer :',
      answers: ['oui', 'non'],
      right: 'A',
      why: [
        'La voiture brûle tout près de lui : seul un danger mortel comme celui-ci justifie de le déplacer. Si tu le peux sans risque, tire-le dans l’axe du corps.',
      ],
      picture: { view: 'thing', thing: 'casualty', state: 'awake', nearby: 'burning-car' },
      correction: [bad([455, 110, 70], 'Danger mortel')],
      law: 'premiers secours',
      checked: '2026-12-26',
    },
    {
      id: 5868,
      change: { nearby: 'car' },
      text: 'Ce blessé ne peut pas se lever. Je dois le déplacer :',
      right: 'B',
      why: [
        'Ni feu ni fumée : le déplacer pourrait aggraver une blessure de la colonne. Fais arrêter la circulation et laisse-le où il est.',
      ],
      correction: [note('Pas de danger mortel : il reste là')],
    },
  ),
  {
    id: 5869,
    theme,
    text: 'Cette personne vient de tomber. Elle ne répond pas, mais respire. Les secours sont prévenus :',
    answers: [
      'je la laisse sur le dos, tête maintenue et menton soulevé',
      'je la tourne sur le côté',
      'je commence un massage cardiaque',
    ],
    right: 'A',
    why: [
      'Le vélo à terre montre qu’il y a eu un choc : sa colonne est peut-être touchée. Laisse-la sur le dos, tête maintenue et menton soulevé : l’air continue de passer.',
      'Surveille sa respiration et suis les consignes des secours. Si elle vomit, tourne-la sur le côté.',
    ],
    picture: { view: 'thing', thing: 'casualty', state: 'unconscious', nearby: 'bicycle' },
    correction: [
      change({ helper: 'opens-airway' }),
      ring([630, 225, 70], 'Après un choc'),
      note('Menton soulevé'),
    ],
    law: 'recommandations de secourisme',
    checked: '2026-12-26',
  },
  {
    id: 5870,
    theme,
    text: 'Après un malaise, sans aucun choc, cette personne ne répond pas mais respire. La bonne position est :',
    answers: ['la position 1', 'la position 2'],
    right: 'B',
    why: [
      'Sur le côté, en position latérale de sécurité, sa langue ou des vomissements ne peuvent pas l’étouffer. Alerte, puis surveille sa respiration.',
    ],
    picture: choice(
      { view: 'thing', thing: 'casualty', state: 'unconscious', place: 'home' },
      { view: 'thing', thing: 'casualty', state: 'on-side', place: 'home' },
      [140, 140],
    ),
    correction: [good('half2')],
    law: 'recommandations de secourisme',
    checked: '2026-12-26',
  },
  {
    id: 5871,
    theme,
    text: 'Un passant ne respire plus. Je demande qu’on m’apporte l’objet :',
    answers: ['de gauche', 'du milieu', 'de droite'],
    right: 'B',
    why: [
      'Le cœur traversé d’un éclair désigne le défibrillateur. Tout le monde peut s’en servir : il te guide à voix haute. Masse en l’attendant.',
    ],
    picture: { view: 'thing', thing: 'kit', items: ['first-aid', 'defibrillator', 'extinguisher'] },
    correction: [good([383, 160, 80], 'Défibrillateur')],
    law: 'premiers secours',
    checked: '2026-12-26',
  },
];
