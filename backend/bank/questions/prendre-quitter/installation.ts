/*
 * Covers the driver's set-up before moving: seat, headrest, mirrors, belt and clothing. Most
 * drawings show the cabin with one thing out of place, and the answer names the fault or the move
 * that cures it. Corrections work in two ways: some mark the fault where it is drawn, others first
 * pass change to put the drawing right and then mark the good result. Side-by-side comparisons
 * come from choice and are judged half by half. Entry 5353 has no correction at all, so code that
 * reads these entries has to cope with its absence.
 */
import { bad, change, choice, good, note, twins, type BankQuestion } from '../../kit.ts';

/**
 * Written once and reused by the shorthand in every full entry. The second entry of each twins
 * group leaves it out along with the question text and the answers, which it relies on the first
 * entry to provide.
 */
const theme = 'Prendre/quitter le véhicule';

/**
 * Where a correction starts with change, the marks after it fit the corrected drawing. In 5354 the
 * headrest goes from low to right, then the good mark lands on the top of the skull; twin 5364
 * already starts from right, so it uses the same mark with no change. For the seat twins the
 * answers stay put and the letter moves: too-close gives B, slide back, and too-far gives A, slide
 * forward. With choice, half1 is the first drawing and half2 the second, so swapping the drawings
 * of 5369 would mean swapping its good and bad marks and its letter.
 */
export const questions: BankQuestion[] = [
  {
    id: 5353,
    theme,
    text: 'Je règle la distance de mon siège. Quand j’enfonce complètement la pédale d’embrayage, ma jambe doit être :',
    answers: ['tendue', 'légèrement pliée', 'pliée à angle droit'],
    right: 'B',
    why: [
      'Une jambe un peu pliée appuie à fond sans que tu glisses sur le siège, et protège mieux ton genou en cas de choc.',
    ],
    picture: { view: 'thing', thing: 'control', of: 'pedals' },
    law: 'technique de conduite',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5354,
      theme,
      text: 'Je m’installe au volant. Mon appuie-tête est :',
      answers: ['bien réglé', 'trop haut', 'trop bas'],
      right: 'C',
      why: [
        'Il s’arrête à tes oreilles : dans un choc par l’arrière, ta tête basculerait par-dessus. Monte-le jusqu’au sommet de ton crâne.',
      ],
      picture: { view: 'cabin', headrest: 'low' },
      correction: [change({ headrest: 'right' }), good([226, 86, 36], 'Au sommet du crâne')],
      law: 'technique de conduite',
      checked: '2026-12-26',
    },
    {
      id: 5364,
      change: { headrest: 'right' },
      right: 'A',
      why: [
        'Il monte jusqu’au sommet de ton crâne, tout près de ta tête : dans un choc par l’arrière, il la retient et protège ta nuque.',
      ],
      correction: [good([226, 86, 36], 'Au sommet du crâne')],
    },
  ),
  {
    id: 5355,
    theme,
    text: 'Mon frère, plus grand que moi, a conduit ma voiture hier.',
    parts: ['Avant de partir, je règle d’abord :', 'Dans le rétroviseur intérieur, je dois voir :'],
    answers: [
      'mon siège',
      'mes rétroviseurs',
      'toute la lunette arrière',
      'mes passagers à l’arrière',
    ],
    right: 'AC',
    why: [
      'Tes yeux changent de place avec le siège : règle-le d’abord, puis les rétroviseurs.',
      'Le rétroviseur intérieur te montre la route derrière toi, donc toute la lunette arrière.',
    ],
    picture: { view: 'cabin', seat: 'too-far' },
    correction: [change({ seat: 'right' }), note('Le siège, puis les rétroviseurs')],
    law: 'technique de conduite',
    checked: '2026-12-26',
  },
  ...twins(
    {
      id: 5365,
      theme,
      text: 'Assis ainsi, avant de partir :',
      answers: ['j’avance mon siège', 'je recule mon siège', 'je ne change rien'],
      right: 'B',
      why: [
        'Collé au volant, tu le tournes mal et l’airbag te frapperait en s’ouvrant. Recule jusqu’à avoir les bras juste un peu pliés.',
      ],
      picture: { view: 'cabin', seat: 'too-close' },
      correction: [bad([470, 215, 56], 'Trop près de l’airbag')],
      law: 'R412-6 ; technique de conduite',
      checked: '2026-12-26',
    },
    {
      id: 5366,
      change: { seat: 'too-far' },
      right: 'A',
      why: [
        'Bras tendus, tu dois décoller le dos pour tourner et tu freines moins fort. Avance jusqu’à avoir les bras et les jambes un peu pliés.',
      ],
      correction: [bad([370, 192, 110, 20], 'Bras tendus')],
    },
  ),
  {
    id: 5367,
    theme,
    text: 'Pour un long trajet, la bonne position de conduite est :',
    answers: ['la position 1', 'la position 2', 'l’une ou l’autre'],
    right: 'B',
    why: [
      'Dossier couché, tu tiens le volant du bout des bras et tu peux glisser sous la ceinture. Garde le dos presque droit, les épaules contre le siège.',
    ],
    picture: choice({ view: 'cabin', seat: 'lying' }, { view: 'cabin', seat: 'right' }, [140, 170]),
    correction: [bad('half1'), good('half2')],
    law: 'R412-6 ; technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5356,
    theme,
    text: 'Je viens d’attacher ma ceinture. Elle est :',
    answers: ['bien placée', 'placée trop bas', 'placée trop près du cou'],
    right: 'B',
    why: [
      'Elle passe sous ton bras : rien ne retient ton épaule, et tout l’effort porte sur tes côtes. Mets-la à plat, au milieu de l’épaule.',
    ],
    picture: { view: 'cabin', belt: 'under-arm' },
    correction: [change({ belt: 'on' }), good([280, 176, 30], 'Sur l’épaule')],
    law: 'R412-1 ; technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5370,
    theme,
    text: 'Je pars pour deux heures de route. Dans cette tenue, ma ceinture me retient :',
    answers: ['mieux que d’habitude', 'comme d’habitude', 'moins bien que d’habitude'],
    right: 'C',
    why: [
      'Une doudoune s’écrase au premier choc : la ceinture, trop loin du corps, te retient trop tard. Enlève-la avant de t’attacher.',
    ],
    picture: { view: 'cabin', with: ['coat'] },
    correction: [bad([310, 230, 74, 84], 'Trop épais')],
    law: 'technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5368,
    theme,
    text: 'Assis en position de conduite, je vois ceci dans mon rétroviseur gauche :',
    answers: [
      'je le laisse ainsi',
      'je le tourne vers l’extérieur',
      'je le tourne vers ma voiture',
    ],
    right: 'B',
    why: [
      'Ta carrosserie remplit le miroir et cache ceux qui te dépassent. N’en garde qu’un tout petit bout, comme repère.',
    ],
    picture: { view: 'thing', thing: 'control', of: 'outside-mirror', askew: true },
    correction: [change({ askew: false }), good([285, 170, 150, 84], 'Surtout la route')],
    law: 'R412-6 ; technique de conduite',
    checked: '2026-12-26',
  },
  {
    id: 5369,
    theme,
    text: 'Le rétroviseur intérieur est bien réglé :',
    answers: ['sur l’image 1', 'sur l’image 2', 'sur les deux'],
    right: 'A',
    why: [
      'Il doit cadrer toute la vitre arrière, sans que tu bouges la tête. Sur l’image 2, il te montre le plafond.',
    ],
    picture: choice(
      { view: 'thing', thing: 'control', of: 'inside-mirror' },
      { view: 'thing', thing: 'control', of: 'inside-mirror', askew: true },
    ),
    correction: [good('half1'), bad('half2')],
    law: 'R412-6 ; technique de conduite',
    checked: '2026-12-26',
  },
];
