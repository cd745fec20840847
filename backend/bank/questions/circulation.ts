/*
 * Provides the general traffic questions: speed limits, safe distances, priority at junctions,
 * overtaking, stopping, parking, roundabouts, motorways and lights. Everything is literal data
 * with no helper calls, and the one import is a type that disappears at run time, so loading the
 * module just builds the array. Each entry gives the situation in text and picture, the choices in
 * answers, the correct letters in right and the reasoning in why. Pictures are a driver's view of
 * the road, a plan seen from above or a dashboard; in the plans, us marks the learner's own car,
 * which some texts call the orange one.
 */
import type { BankQuestion } from '../question.ts';

export const questions: BankQuestion[] = [
  {
    id: 5101,
    theme: 'Circulation',
    text: 'J’ai mon permis depuis dix ans. Aucun panneau n’indique la vitesse. Dans mon sens, je roule au maximum à\u00a0:',
    answers: ['80\u202fkm/h', '90\u202fkm/h', '110\u202fkm/h'],
    right: 'B',
    why: [
      'Hors agglomération, une route à double sens est limitée à 80\u202fkm/h. Là où ton sens a deux voies, tu peux monter à 90\u202fkm/h\u00a0: tu dépasses sans croiser personne.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      lanes: 2,
      centre: 'solid',
      vehicles: [
        { kind: 'lorry', at: 24 },
        { kind: 'car', at: 26, lane: -1, colour: 'blue' },
      ],
    },
  },
  {
    id: 5102,
    theme: 'Circulation',
    text: 'J’ai mon permis depuis dix ans. Je viens d’entrer sur cette autoroute. Je roule au maximum à\u00a0:',
    answers: ['100\u202fkm/h', '110\u202fkm/h', '130\u202fkm/h'],
    right: 'B',
    why: [
      'La pluie allonge le freinage et cache la route\u00a0: sur autoroute, la limite de 130\u202fkm/h descend à 110\u202fkm/h dès qu’il pleut.',
    ],
    picture: {
      view: 'road',
      place: 'motorway',
      weather: 'rain',
      signs: [{ sign: 'C207', at: 15 }],
      vehicles: [{ kind: 'car', at: 28, colour: 'blue' }],
    },
  },
  {
    id: 5103,
    theme: 'Circulation',
    text: 'Le brouillard s’est levé et je vois de nouveau très loin. Les feux que signale ce voyant\u00a0:',
    answers: [
      'doivent être éteints',
      'peuvent rester allumés jusqu’à l’arrivée',
      'éblouissent ceux qui me suivent',
    ],
    right: 'AC',
    why: [
      'Les feux de brouillard arrière sont très puissants\u00a0: sans brouillard ni neige, ils éblouissent et cachent tes feux stop. Éteins-les dès que tu vois loin.',
    ],
    picture: { view: 'dashboard', speed: 80, rpm: 2, telltales: ['rear-fog'] },
  },
  {
    id: 5104,
    theme: 'Circulation',
    text: 'Sur cette voie rapide, les deux sens sont séparés et aucun panneau n’indique la vitesse.',
    parts: [
      'Si j’ai mon permis depuis dix ans, je roule au maximum à\u00a0:',
      'Si j’ai mon permis depuis trois mois, je roule au maximum à\u00a0:',
    ],
    answers: ['100\u202fkm/h', '110\u202fkm/h', '100\u202fkm/h', '110\u202fkm/h'],
    right: 'BC',
    why: [
      'Quand un terre-plein sépare les deux sens, la limite est de 110\u202fkm/h. En période probatoire, tu restes à 100\u202fkm/h, le temps de prendre de l’expérience.',
    ],
    picture: {
      view: 'road',
      place: 'expressway',
      lanes: 2,
      vehicles: [{ kind: 'car', at: 40, colour: 'white' }],
    },
  },
  {
    id: 5105,
    theme: 'Circulation',
    text: 'Il fait beau et la circulation est fluide. Pour rouler sur la voie la plus à gauche de cette autoroute, je dois atteindre au moins\u00a0:',
    answers: ['50\u202fkm/h', '60\u202fkm/h', '80\u202fkm/h'],
    right: 'C',
    why: [
      'Une voiture lente surprend celles qui arrivent vite\u00a0: dans de bonnes conditions, on roule à 80\u202fkm/h au moins sur la voie la plus à gauche d’une autoroute.',
    ],
    picture: {
      view: 'road',
      place: 'motorway',
      lanes: 3,
      lane: 3,
      vehicles: [
        { kind: 'lorry', at: 17, lane: 1 },
        { kind: 'car', at: 28, lane: 2, colour: 'red' },
      ],
    },
  },
  {
    id: 5106,
    theme: 'Circulation',
    text: 'Je suis pressé. Si je garde cette allure pendant 10\u00a0kilomètres au lieu de respecter la limite, je gagne\u00a0:',
    answers: ['moins d’une minute', 'environ trois minutes', 'environ cinq minutes'],
    right: 'A',
    why: [
      'Dix kilomètres prennent 7\u00a0minutes et demie à 80\u202fkm/h et presque 7\u00a0minutes à 90\u202fkm/h\u00a0: tu gagnes moins d’une minute, mais il te faut plus de distance pour t’arrêter.',
    ],
    picture: { view: 'road', place: 'country', signs: ['B14:80'], speed: 90 },
  },
  {
    id: 5107,
    theme: 'Circulation',
    text: 'La chaussée est sèche. À cette allure, entre le moment où je vois un danger et l’arrêt complet, je parcours environ\u00a0:',
    answers: ['10\u00a0mètres', '25\u00a0mètres', '50\u00a0mètres'],
    right: 'B',
    why: [
      'À 50\u202fkm/h, tu fais déjà une quinzaine de mètres avant de toucher le frein, puis une dizaine en freinant. Sur route mouillée, il en faut encore plus.',
    ],
    picture: { view: 'road', speed: 50 },
  },
  {
    id: 5108,
    theme: 'Circulation',
    text: 'Cette voiture vient de me dépasser et se rabat juste devant moi\u00a0:',
    answers: ['je lève le pied', 'je garde mon allure', 'je la dépasse à mon tour'],
    right: 'A',
    why: [
      'Si elle freine, tu n’as plus la place de réagir. Lève le pied quelques secondes\u00a0: tu retrouves ta distance de sécurité sans perdre de temps.',
    ],
    picture: {
      view: 'road',
      place: 'motorway',
      vehicles: [{ kind: 'car', at: 8, shift: -0.5, indicator: 'right', colour: 'red' }],
      speed: 120,
    },
  },
  {
    id: 5109,
    theme: 'Circulation',
    text: 'Je regarde la ligne de la bande d’arrêt d’urgence.',
    parts: [
      'Entre cette voiture et moi, je dois laisser au moins\u00a0:',
      'À présent, ma distance est\u00a0:',
    ],
    answers: ['une seconde', 'deux secondes', 'suffisante', 'trop courte'],
    right: 'BD',
    why: [
      'Deux secondes, c’est le minimum pour réagir si elle freine. Sur autoroute, la ligne de droite t’aide\u00a0: un seul trait entre vous, c’est trop court\u202f; deux traits, c’est bon.',
    ],
    picture: {
      view: 'road',
      place: 'motorway',
      vehicles: [{ kind: 'car', at: 17, colour: 'red' }],
      speed: 130,
    },
  },
  {
    id: 5110,
    theme: 'Circulation',
    text: 'Je vais tourner dans la rue à droite. Je regarde mon rétroviseur intérieur. Je dois\u00a0:',
    answers: [
      'ralentir en douceur',
      'freiner au dernier moment',
      'mettre mon clignotant assez tôt',
    ],
    right: 'AC',
    why: [
      'Si tu freines fort, la voiture qui te colle n’aura pas le temps de s’arrêter. Préviens-la tôt et ralentis peu à peu.',
    ],
    picture: {
      view: 'road',
      junction: { kind: 'right', at: 11 },
      speed: 40,
      mirror: { vehicle: 'car', at: 'close', colour: 'blue' },
    },
  },
  {
    id: 5111,
    theme: 'Circulation',
    text: 'Aucun panneau ne règle ce carrefour. Je continue tout droit.',
    parts: ['La voiture rouge passe\u00a0:', 'La voiture bleue passe\u00a0:'],
    answers: ['avant moi', 'après moi', 'avant moi', 'après moi'],
    right: 'AD',
    why: [
      'Sans panneau ni feu, tu cèdes le passage aux véhicules qui viennent de ta droite. Ceux qui viennent de ta gauche te laissent passer, mais vérifie qu’ils t’ont vu.',
    ],
    picture: {
      view: 'road',
      place: 'village',
      centre: 'none',
      junction: { kind: 'crossroads', at: 16 },
      vehicles: [
        { kind: 'car', at: 21, heading: 'from-right', shift: 6, colour: 'red' },
        { kind: 'car', at: 17.8, heading: 'from-left', shift: -9, colour: 'blue' },
      ],
    },
  },
  {
    id: 5112,
    theme: 'Circulation',
    text: 'Aucun panneau ne règle ce carrefour. Ma voiture est l’orange. Je passe\u00a0:',
    answers: ['en premier', 'en deuxième', 'en dernier'],
    right: 'C',
    why: [
      'Chacun cède le passage à sa droite. La voiture d’en face n’a personne à sa droite\u00a0: elle passe en premier. Celle qui vient de ta droite la suit, puis c’est ton tour.',
    ],
    picture: {
      view: 'top',
      layout: 'crossroads',
      vehicles: [
        { us: true, from: 'south', to: 'north' },
        { from: 'east', to: 'west', colour: 'blue' },
        { from: 'north', to: 'south', colour: 'green' },
      ],
    },
  },
  {
    id: 5113,
    theme: 'Circulation',
    text: 'Mon feu est vert. Je tourne à gauche\u00a0:',
    answers: [
      'je passe avant la voiture d’en face',
      'je laisse passer la voiture d’en face',
      'je laisse traverser les piétons de la rue où j’entre',
    ],
    right: 'BC',
    why: [
      'En tournant à gauche, tu coupes la route de ceux qui arrivent en face\u00a0: ils passent d’abord. Les piétons qui traversent la rue où tu entres ont aussi la priorité.',
    ],
    picture: {
      view: 'road',
      junction: { kind: 'crossroads', at: 14 },
      lights: [{ colour: 'green', at: 11 }],
      indicator: 'left',
      vehicles: [{ kind: 'car', at: 23, lane: -1, colour: 'blue' }],
      people: [{ kind: 'adult', where: 'left', at: 13, walks: 'ahead' }],
    },
  },
  {
    id: 5114,
    theme: 'Circulation',
    text: 'Une camionnette est arrêtée sur ma voie. Je veux la contourner\u00a0:',
    answers: [
      'je passe sans attendre',
      'je fais un appel de phares et je passe',
      'j’attends derrière elle, puis je passe',
      'je mets mon clignotant avant de me décaler',
    ],
    right: 'CD',
    why: [
      'L’obstacle est de ton côté\u00a0: c’est à toi de laisser passer ceux qui arrivent en face. Ton clignotant montre ensuite à tous que tu vas te décaler.',
    ],
    picture: {
      view: 'road',
      vehicles: [
        { kind: 'van', at: 12, indicator: 'hazard' },
        { kind: 'car', at: 20, lane: -1, colour: 'red' },
      ],
    },
  },
  {
    id: 5115,
    theme: 'Circulation',
    text: 'Je sors d’un chemin de terre pour prendre cette route. Une voiture arrive\u00a0:',
    answers: [
      'je la laisse passer',
      'je passe, car je viens de sa droite',
      'je passe si j’arrive le premier',
    ],
    right: 'A',
    why: [
      'La priorité à droite ne vaut pas pour celui qui sort d’un chemin de terre, d’un parking ou d’une cour\u00a0: il cède le passage à tous, même sans panneau.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      ground: 'gravel',
      centre: 'none',
      edge: 'none',
      junction: { kind: 'T', at: 10 },
      vehicles: [{ kind: 'car', at: 12, heading: 'from-left', shift: -5, colour: 'blue' }],
    },
  },
  {
    id: 5116,
    theme: 'Circulation',
    text: 'Mon feu est vert, mais la file est arrêtée juste après le carrefour\u00a0:',
    answers: [
      'je m’engage et j’attends au milieu',
      'j’attends avant le carrefour',
      'je m’engage en serrant à droite',
    ],
    right: 'B',
    why: [
      'Arrêté au milieu, tu bloquerais les autres quand leur feu passera au vert. N’entre dans un carrefour que si tu peux en sortir, même au feu vert.',
    ],
    picture: {
      view: 'road',
      junction: { kind: 'crossroads', at: 12 },
      lights: [{ colour: 'green', at: 9 }],
      vehicles: [
        { kind: 'car', at: 20, brake: true, colour: 'red' },
        { kind: 'bus', at: 26, brake: true },
      ],
    },
  },
  {
    id: 5117,
    theme: 'Circulation',
    text: 'Je suis sur la voie d’accélération. Pour entrer sur l’autoroute\u00a0:',
    answers: [
      'je cède le passage à ceux qui y roulent',
      'je profite de ma priorité à droite',
      'je règle ma vitesse sur la leur',
      'je m’arrête d’abord au bout de la voie',
    ],
    right: 'AC',
    why: [
      'Ceux qui roulent sur l’autoroute ont la priorité. Prends leur vitesse sur la voie d’accélération pour te glisser dans un espace libre sans les gêner.',
    ],
    picture: {
      view: 'top',
      layout: 'motorway-entry',
      vehicles: [
        { us: true, along: 34, does: 'move-left' },
        { kind: 'car', along: 15, lane: 1, colour: 'blue' },
      ],
    },
  },
  {
    id: 5118,
    theme: 'Circulation',
    text: 'Personne n’arrive en face et je vois loin.',
    parts: [
      'Je peux dépasser ce tracteur, qui roule à 25\u202fkm/h\u00a0:',
      'À sa place, je pourrais dépasser une voiture qui roule à 70\u202fkm/h\u00a0:',
    ],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'AD',
    why: [
      'Ces traits longs et rapprochés forment une ligne de dissuasion\u00a0: tu ne peux la franchir que pour dépasser un véhicule lent.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      centre: 'dissuasion',
      vehicles: [{ kind: 'tractor', at: 18 }],
    },
  },
  {
    id: 5119,
    theme: 'Circulation',
    text: 'Sur cette route, je regarde mon rétroviseur gauche\u00a0:',
    answers: [
      'j’accélère un peu',
      'je serre à droite',
      'je garde mon allure ou je ralentis',
      'je mets mon clignotant gauche',
    ],
    right: 'BC',
    why: [
      'Quand une voiture te dépasse, aide-la à finir vite\u00a0: serre à droite et n’accélère surtout pas.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      leftMirror: { vehicle: 'car', at: 'close', lane: 'beside', colour: 'red' },
    },
  },
  {
    id: 5120,
    theme: 'Circulation',
    text: 'La chaussée est large. Cette voiture ralentit\u00a0:',
    answers: [
      'je peux passer à sa droite',
      'je peux passer à sa gauche',
      'je klaxonne pour qu’elle avance',
    ],
    right: 'A',
    why: [
      'On dépasse par la gauche, sauf un véhicule qui signale qu’il va tourner à gauche\u00a0: s’il te laisse assez de place, tu passes à sa droite.',
    ],
    picture: {
      view: 'road',
      place: 'suburb',
      lanes: 2,
      between: 'none',
      vehicles: [
        {
          kind: 'car',
          at: 11,
          lane: 2,
          indicator: 'left',
          brake: true,
          shift: 0.2,
          colour: 'blue',
        },
      ],
    },
  },
  {
    id: 5121,
    theme: 'Circulation',
    text: 'Je m’approche de ce carrefour.',
    parts: ['Je peux y dépasser une voiture\u00a0:', 'Je peux y dépasser un scooter\u00a0:'],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'BC',
    why: [
      'Là où tu dois céder le passage à droite, une voiture dépassée te cacherait celles qui arrivent\u00a0: c’est interdit. Seuls les deux-roues peuvent être dépassés.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      junction: { kind: 'crossroads', at: 45 },
      signs: ['AB1'],
      vehicles: [{ kind: 'car', at: 17, colour: 'white' }],
    },
  },
  {
    id: 5122,
    theme: 'Circulation',
    text: 'Je veux dépasser ce camion. Mon clignotant gauche est déjà mis\u00a0:',
    answers: [
      'je change de voie maintenant',
      'j’attends avant de changer de voie',
      'j’accélère pour passer devant',
      'je garde ma distance avec le camion',
    ],
    right: 'BD',
    why: [
      'Le clignotant prévient, il ne donne pas la priorité. Laisse passer la voiture qui arrive à ta gauche. En restant loin du camion, tu vois mieux et tu peux freiner.',
    ],
    picture: {
      view: 'road',
      place: 'motorway',
      vehicles: [{ kind: 'lorry', at: 22 }],
      indicator: 'left',
      leftMirror: { vehicle: 'car', at: 'close', lane: 'beside', colour: 'blue' },
    },
  },
  {
    id: 5123,
    theme: 'Circulation',
    text: 'Je dépasse cette voiture. Avant de revenir à droite\u00a0:',
    answers: [
      'j’attends de la voir dans mon rétroviseur intérieur',
      'j’attends d’arriver à sa hauteur',
      'je mets mon clignotant droit',
    ],
    right: 'AC',
    why: [
      'Quand tu la vois en entier dans le rétroviseur intérieur, tu es assez loin devant elle pour te rabattre sans la gêner. Ton clignotant la prévient.',
    ],
    picture: {
      view: 'road',
      place: 'motorway',
      lane: 2,
      vehicles: [{ kind: 'car', at: 9, lane: 1, colour: 'green' }],
    },
  },
  {
    id: 5124,
    theme: 'Circulation',
    text: 'Il y a de la place juste après ce panneau.',
    parts: [
      'Je peux y laisser ma voiture deux minutes, le temps d’acheter du pain\u00a0:',
      'Je peux m’y arrêter pour déposer un ami, en restant au volant\u00a0:',
    ],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'BC',
    why: [
      'Ici, le stationnement est interdit, mais pas l’arrêt. Tu es à l’arrêt si tu restes près de ta voiture, prêt à la déplacer, le temps de faire monter ou descendre quelqu’un.',
    ],
    picture: { view: 'road', signs: ['B6a1'] },
  },
  {
    id: 5125,
    theme: 'Circulation',
    text: 'Je veux déposer un ami juste avant ce passage piéton. J’ai le droit de m’y arrêter\u00a0:',
    answers: [
      'oui, si je reste au volant',
      'oui, avec mes feux de détresse',
      'non, même quelques secondes',
    ],
    right: 'C',
    why: [
      'Ta voiture cacherait les piétons à ceux qui arrivent\u00a0: l’arrêt est interdit dans les cinq mètres avant un passage piéton, sauf sur une place tracée au sol.',
    ],
    picture: { view: 'road', zebra: 14, signs: [{ sign: 'C20a', at: 15 }], indicator: 'right' },
  },
  {
    id: 5126,
    theme: 'Circulation',
    text: 'J’ai le droit de m’arrêter sur la bande d’arrêt d’urgence\u00a0:',
    answers: [
      'pour répondre au téléphone',
      'pour une panne',
      'pour laisser le volant à un ami',
      'pour un passager qui fait un malaise',
    ],
    right: 'BD',
    why: [
      'S’arrêter là est très dangereux\u00a0: c’est réservé aux urgences, comme une panne ou un malaise. Pour le reste, attends l’aire de repos suivante.',
    ],
    picture: { view: 'road', place: 'motorway', things: [{ kind: 'phone-post', at: 12 }] },
  },
  {
    id: 5127,
    theme: 'Circulation',
    text: 'Je viens de dépasser la sortie que je voulais prendre\u00a0:',
    answers: [
      'je continue jusqu’à la sortie suivante',
      'je recule sur la bande d’arrêt d’urgence',
      'je m’arrête pour chercher un autre trajet',
    ],
    right: 'A',
    why: [
      'Sur autoroute, il est interdit de reculer, de faire demi-tour et de s’arrêter sans urgence. Un détour de quelques kilomètres vaut mieux qu’un choc.',
    ],
    picture: { view: 'top', layout: 'motorway-exit', vehicles: [{ us: true, along: 85, lane: 1 }] },
  },
  {
    id: 5128,
    theme: 'Circulation',
    text: 'Au bout de cette rue, je vais tourner à gauche. Je me place\u00a0:',
    answers: ['à droite de la chaussée', 'au milieu de la chaussée', 'à gauche de la chaussée'],
    right: 'C',
    why: [
      'Dans une rue à sens unique, personne ne vient en face\u00a0: pour tourner à gauche, tu te places tout à gauche, et ceux qui te suivent comprennent ce que tu fais.',
    ],
    picture: {
      view: 'road',
      oncoming: 0,
      lanes: 2,
      between: 'none',
      signs: ['C12'],
      junction: { kind: 'crossroads', at: 22 },
      indicator: 'left',
    },
  },
  {
    id: 5129,
    theme: 'Circulation',
    text: 'Ma voiture est l’orange\u00a0: je vais à gauche. Je mets\u00a0:',
    answers: [
      'mon clignotant gauche en entrant',
      'mon clignotant gauche en sortant',
      'mon clignotant droit avant de sortir',
    ],
    right: 'AC',
    why: [
      'À gauche en entrant, tu annonces que tu vas tourner longtemps. À droite juste après la sortie qui précède la tienne, tu annonces que tu sors.',
    ],
    picture: {
      view: 'top',
      layout: 'roundabout',
      vehicles: [
        { us: true, from: 'south', to: 'west' },
        { from: 'north', colour: 'blue' },
      ],
    },
  },
  {
    id: 5130,
    theme: 'Circulation',
    text: 'Ma voiture est l’orange\u00a0: je vais tout droit.',
    parts: ['À l’entrée du giratoire\u00a0:', 'Juste avant de sortir\u00a0:'],
    answers: [
      'je mets mon clignotant gauche',
      'je ne mets pas de clignotant',
      'je mets mon clignotant droit',
      'je ne mets pas de clignotant',
    ],
    right: 'BC',
    why: [
      'Pour aller tout droit, tu entres sans clignotant. Tu mets le droit après la sortie qui précède la tienne\u00a0: ceux qui attendent savent alors que tu sors.',
    ],
    picture: {
      view: 'top',
      layout: 'roundabout',
      vehicles: [{ us: true, from: 'south', to: 'north' }],
    },
  },
  {
    id: 5131,
    theme: 'Circulation',
    text: 'Ma voiture est l’orange. Pour aider la voiture bleue à entrer sur l’autoroute, je peux\u00a0:',
    answers: [
      'passer sur la voie de gauche si elle est libre',
      'm’arrêter sur ma voie',
      'ralentir un peu pour lui laisser de la place',
    ],
    right: 'AC',
    why: [
      'Tu as la priorité, mais sa voie s’arrête bientôt\u00a0: change de voie ou fais-lui de la place. Ne t’arrête jamais sur une autoroute, ceux qui te suivent ne s’y attendent pas.',
    ],
    picture: {
      view: 'top',
      layout: 'motorway-entry',
      vehicles: [
        { us: true, along: 22, lane: 1 },
        { along: 40, lane: 'shoulder', does: 'move-left', indicator: 'left', colour: 'blue' },
      ],
    },
  },
  {
    id: 5132,
    theme: 'Circulation',
    text: 'Sur cette autoroute, je ne dépasse personne. Je dois\u00a0:',
    answers: [
      'rester sur cette voie',
      'revenir sur la voie de droite',
      'passer sur la voie de gauche',
    ],
    right: 'B',
    why: [
      'On roule toujours sur la voie la plus à droite quand elle est libre. Rester au milieu oblige les autres à traverser plusieurs voies pour te dépasser.',
    ],
    picture: { view: 'road', place: 'motorway', lanes: 3, lane: 2, speed: 110 },
  },
  {
    id: 5133,
    theme: 'Circulation',
    text: 'Ce camping-car roule à 50\u202fkm/h. Je peux le dépasser maintenant\u00a0:',
    answers: [
      'oui, la ligne est discontinue',
      'oui, si j’accélère franchement',
      'non, je ne vois pas assez loin',
    ],
    right: 'C',
    why: [
      'Le virage cache ceux qui arrivent en face. Une ligne discontinue te permet de dépasser seulement si tu vois la route libre assez loin.',
    ],
    picture: {
      view: 'road',
      place: 'forest',
      bend: 'sharp-right',
      vehicles: [{ kind: 'campervan', at: 11 }],
    },
  },
  {
    id: 5134,
    theme: 'Circulation',
    text: 'Je roule dans la mauvaise direction. Pour faire demi-tour\u00a0:',
    answers: [
      'je tourne ici, car personne n’arrive',
      'je continue jusqu’à un giratoire',
      'je recule jusqu’au dernier carrefour',
    ],
    right: 'B',
    why: [
      'Une ligne continue ne se franchit pas, même pour un demi-tour et même si la route paraît vide. Dans un giratoire, tu repars dans l’autre sens sans danger.',
    ],
    picture: { view: 'road', place: 'country', centre: 'solid', bend: 'right' },
  },
  {
    id: 5135,
    theme: 'Circulation',
    text: 'Je roule en feux de route et je rattrape cette voiture\u00a0:',
    answers: [
      'je passe en feux de croisement',
      'je garde mes feux de route',
      'je passe en feux de position',
    ],
    right: 'A',
    why: [
      'Tes feux de route l’éblouissent dans ses rétroviseurs\u00a0: passe en feux de croisement dès que tu t’approches.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      time: 'night',
      beams: 'high',
      vehicles: [{ kind: 'car', at: 18 }],
      telltales: ['high-beam'],
    },
  },
  {
    id: 5136,
    theme: 'Circulation',
    text: 'Pour annoncer mon arrivée avant ce virage sans visibilité\u00a0:',
    answers: ['je klaxonne', 'je fais un appel de phares', 'j’allume mes feux de détresse'],
    right: 'B',
    why: [
      'La nuit, on avertit avec ses phares\u00a0: leur lumière se voit avant la voiture et ne réveille personne. Le klaxon reste pour un danger immédiat.',
    ],
    picture: {
      view: 'road',
      place: 'forest',
      time: 'night',
      beams: 'low',
      bend: 'sharp-right',
      signs: ['A1a'],
    },
  },
  {
    id: 5137,
    theme: 'Circulation',
    text: 'Dans cette rue, j’ai le droit de me garer\u00a0:',
    answers: ['à droite', 'à gauche', 'à cheval sur le trottoir'],
    right: 'A',
    why: [
      'En ville, dans une rue à double sens, tu te gares à droite\u00a0: à gauche, il faudrait rouler face aux autres. Le trottoir, lui, reste aux piétons.',
    ],
    picture: { view: 'road' },
  },
  {
    id: 5138,
    theme: 'Circulation',
    text: 'Je me gare dans cette rue. Le stationnement y est gratuit et aucun panneau n’en limite la durée. Je peux y laisser ma voiture au plus\u00a0:',
    answers: ['sept jours', 'quinze jours', 'un mois'],
    right: 'A',
    why: [
      'Au-delà de sept jours au même endroit, le stationnement est abusif\u00a0: ta voiture peut être mise en fourrière. Une commune peut fixer une durée plus courte.',
    ],
    picture: {
      view: 'top',
      layout: 'parking-parallel',
      vehicles: [
        { us: true, along: 50, lane: 'place' },
        { along: 25, lane: 'place', colour: 'blue' },
      ],
    },
  },
];
