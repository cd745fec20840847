/*
 * Lists what to do at an accident, a breakdown or a fire, as data: each entry joins a scene to a
 * question, its answers, the right letters and the reason. Almost everything is written out
 * literally; just the last picture is built by `on`, and its mark by `bad`. That last entry is
 * also the only one with `correction`, `law` and `checked`, so in the others `why` alone explains
 * the answer. The entries have the form that `finished` takes, which typesets their texts and
 * varies their road scenes.
 */
import { bad, on, type BankQuestion } from '../kit.ts';

/**
 * Each entry takes this by shorthand. As a `const` without annotation it keeps its literal type,
 * which must be one of the names in `THEMES`; typed as a plain string, it would no longer fit
 * `BankQuestion`. The spelling, slash included, also ends up in the `themes` of a question's
 * document, so a change has to be made in `THEMES` too. The ids matter as well: `finished` derives
 * the look of a road scene from the id modulo 4, so 5461 gets variant 1 and 5462 variant 2, and
 * renumbering a question changes its picture.
 */
const theme = 'Accidents/secours';

/**
 * `right` names answers by position, A first, so moving an answer means rewriting the letters.
 * Question 5464 shows it: 114 is third here, hence 'BC', and fourth in alerter.ts, hence 'BD'.
 * With `parts`, A and B answer the first part, C and D the second, so `right` takes a letter from
 * each half: 'AD' in 5462 means the vest before getting out, and 30 metres or more. That is why
 * 5473 writes oui and non twice. The escapes are no-break spaces already in place; `typeset`
 * replaces ordinary spaces only and leaves them as they are.
 */
export const questions: BankQuestion[] = [
  {
    id: 5461,
    theme,
    text: 'J’arrive le premier sur cet accident. Je me gare plus loin, feux de détresse allumés. Je commence par\u00a0:',
    answers: ['sortir les blessés des voitures', 'protéger les lieux', 'appeler les secours'],
    right: 'B',
    why: [
      'Protéger, alerter, secourir\u00a0: dans cet ordre. Un deuxième accident ferait d’autres victimes, et toi peut-être parmi elles.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      things: [{ kind: 'crash', at: 15 }],
      speed: 20,
      indicator: 'hazard',
    },
  },
  {
    id: 5462,
    theme,
    text: 'Je tombe en panne sur cette route.',
    parts: ['J’enfile mon gilet\u00a0:', 'Je pose le triangle derrière la voiture, à\u00a0:'],
    answers: ['avant de sortir', 'une fois dehors', '5\u202fmètres', '30\u202fmètres ou plus'],
    right: 'AD',
    why: [
      'Le gilet te rend visible dès que tu poses le pied dehors. À 30\u202fmètres au moins, le triangle laisse aux autres le temps de ralentir.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      centre: 'dashed',
      speed: 0,
      indicator: 'hazard',
      telltales: ['engine'],
    },
  },
  {
    id: 5463,
    theme,
    text: 'Ma voiture tombe en panne. Une fois arrêté sur la bande d’arrêt d’urgence\u00a0:',
    answers: [
      'je pose mon triangle derrière la voiture',
      'je fais passer tout le monde derrière la barrière',
      'je répare si c’est rapide',
      'j’appelle depuis la borne orange',
    ],
    right: 'BD',
    why: [
      'Une voiture arrêtée ici peut être percutée à tout moment\u00a0: sors côté droit, gilet sur le dos, et attends derrière la barrière. Poser un triangle te mettrait en danger.',
      'La borne indique aussitôt où tu es.',
    ],
    picture: {
      view: 'road',
      place: 'motorway',
      things: [{ kind: 'phone-post', at: 14 }],
      speed: 40,
      indicator: 'hazard',
      telltales: ['engine'],
      vehicles: [{ kind: 'lorry', at: 40 }],
    },
  },
  {
    id: 5464,
    theme,
    text: 'Je suis témoin d’un accident et je dois alerter les secours.',
    parts: [
      'En vacances en Italie, j’appelle le\u00a0:',
      'En France, si je ne peux pas parler, j’écris un SMS au\u00a0:',
    ],
    answers: ['15', '112', '114', '18'],
    right: 'BC',
    why: [
      'Le 112 marche dans toute l’Union européenne, gratuitement. Le 114 reçoit les SMS\u00a0: il aide les personnes sourdes et toutes celles qui ne peuvent pas parler.',
    ],
    picture: { view: 'thing', thing: 'phone', app: 'call' },
  },
  {
    id: 5465,
    theme,
    text: 'Au téléphone avec les secours\u00a0:',
    answers: [
      'je donne le lieu précis',
      'je raccroche vite pour libérer la ligne',
      'je décris l’état des blessés',
    ],
    right: 'AC',
    why: [
      'Où, quoi, combien de blessés et dans quel état\u00a0: avec ça, les bons secours partent tout de suite. Ne raccroche que quand on te le dit.',
    ],
    picture: { view: 'thing', thing: 'casualty', state: 'awake', helper: 'phones', nearby: 'car' },
  },
  {
    id: 5466,
    theme,
    text: 'Ce motard est conscient et se plaint du cou. Les secours arrivent. En attendant\u00a0:',
    answers: [
      'je lui retire son casque',
      'je lui demande de ne pas bouger',
      'je lui donne à boire',
      'je lui parle pour le rassurer',
    ],
    right: 'BD',
    why: [
      'Retirer le casque ou le faire bouger peut aggraver une blessure de la colonne et le paralyser. Et rien à boire\u00a0: il sera peut-être opéré.',
    ],
    picture: {
      view: 'thing',
      thing: 'casualty',
      state: 'helmet',
      helper: 'none',
      nearby: 'motorcycle',
    },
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
      'Sans oxygène, le cerveau souffre en quelques minutes\u00a0: masse sans attendre, au milieu de la poitrine. Le défibrillateur te parle et te guide.',
    ],
    picture: { view: 'thing', thing: 'casualty', state: 'unconscious', helper: 'none' },
  },
  {
    id: 5468,
    theme,
    text: 'Cette personne perd beaucoup de sang. Les secours sont prévenus.',
    answers: [
      'Je rince la plaie à l’eau',
      'Je l’aide à s’asseoir',
      'J’appuie fort sur la plaie',
      'Je la garde allongée',
    ],
    right: 'CD',
    why: [
      'Appuyer directement sur la plaie arrête le sang, avec un tissu et si possible des gants. Allongée, la personne risque moins de perdre connaissance.',
    ],
    picture: {
      view: 'thing',
      thing: 'casualty',
      state: 'bleeding',
      helper: 'none',
      nearby: 'bicycle',
    },
  },
  {
    id: 5469,
    theme,
    text: 'Un accrochage, aucun blessé. L’autre conducteur et moi signons ce constat.',
    parts: ['Je l’envoie à mon assureur dans les\u00a0:', 'La partie signée à deux\u00a0:'],
    answers: [
      '5\u202fjours ouvrés',
      '30\u202fjours',
      'peut être corrigée plus tard',
      'ne se modifie plus',
    ],
    right: 'AD',
    why: [
      'L’assureur décide d’après ce que vous avez signé\u00a0: relis chaque case et le croquis avant de signer, puis envoie le constat sous 5\u202fjours ouvrés.',
    ],
    picture: { view: 'thing', thing: 'document', kind: 'constat' },
  },
  {
    id: 5470,
    theme,
    text: 'En me garant, j’ai rayé la voiture d’à côté. Son propriétaire est absent\u00a0:',
    answers: [
      'je laisse mon nom et mon numéro',
      'je repars, les dégâts sont légers',
      'je prends des photos et je m’en vais',
    ],
    right: 'A',
    why: [
      'Partir sans donner son identité est un délit de fuite, même pour une rayure. Un mot sur le pare-brise, et les assurances s’arrangent.',
    ],
    picture: {
      view: 'top',
      layout: 'parking-bays',
      vehicles: [
        { us: true, along: 50, lane: 'place' },
        { along: 56, lane: 'place', colour: 'blue' },
      ],
    },
  },
  {
    id: 5471,
    theme,
    text: 'Dans ce tunnel, la circulation s’arrête et la fumée approche\u00a0:',
    answers: [
      'je fais demi-tour',
      'je coupe le moteur et je laisse la clé',
      'je reste à bord, vitres fermées',
      'je sors à pied par l’issue de secours',
    ],
    right: 'BD',
    why: [
      'Dans un tunnel, la fumée tue plus vite que le feu\u00a0: rejoins à pied l’issue la plus proche. Avec la clé à bord, les pompiers pourront déplacer ta voiture.',
    ],
    picture: {
      view: 'road',
      place: 'tunnel',
      speed: 0,
      vehicles: [{ kind: 'car', at: 12, brake: true }],
      things: [
        { kind: 'smoke', at: 15, lane: -1 },
        { kind: 'smoke', at: 17 },
        { kind: 'smoke', at: 20, lane: -1 },
        { kind: 'exit-door', at: 11 },
      ],
    },
  },
  {
    id: 5472,
    theme,
    text: 'De la fumée sort de mon capot. Je m’arrête et je coupe le moteur. Ensuite\u00a0:',
    answers: [
      'j’éloigne tous les passagers',
      'j’ouvre le capot en grand',
      'j’appelle les pompiers',
    ],
    right: 'AC',
    why: [
      'Ouvrir le capot donne de l’air au feu, qui peut te sauter au visage. Une voiture s’embrase en quelques minutes\u00a0: éloigne-toi et appelle le 18 ou le 112.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['smoke', 'hazard'], place: 'road' },
  },
  {
    id: 5473,
    theme,
    text: 'Ma voiture est équipée de l’appel d’urgence automatique (bouton SOS).',
    parts: [
      'Après un choc violent, il transmet ma position\u00a0:',
      'Je peux l’utiliser si je suis témoin d’un accident\u00a0:',
    ],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'AC',
    why: [
      'Airbags ouverts, il appelle seul le 112 et dit où tu es, même si tu ne peux plus parler. Et d’une pression sur SOS, tu peux aussi aider quelqu’un d’autre.',
    ],
    picture: { view: 'thing', thing: 'control', of: 'hazard-button', text: 'SOS' },
  },
  {
    id: 5474,
    theme,
    text: 'Une voiture électrique vient d’avoir un accident. Des câbles orange sont visibles\u00a0:',
    answers: [
      'je les débranche pour éviter un incendie',
      'je n’y touche pas',
      'je précise aux secours que la voiture est électrique',
    ],
    right: 'BC',
    why: [
      'Ces câbles portent plusieurs centaines de volts, même moteur coupé. Prévenus, les pompiers viennent avec le bon matériel.',
    ],
    picture: on('village', {
      things: [{ kind: 'electric-crash', at: 6.5, shift: 0.6 }],
      speed: 0,
      indicator: 'hazard',
    }),
    correction: [bad([300, 185, 34], 'Haute tension')],
    law: 'consignes des secours',
    checked: '2026-12-26',
  },
];
