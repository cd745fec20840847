/*
 * Holds sixteen car-care and equipment questions, ids 5421 to 5436, as literal data: the sole
 * import is a type, which is erased, so loading the module calls no helper. Each entry pairs a
 * prompt with a picture, and the picture often carries half of the question, since a prompt may
 * say just 'ce voyant' and leave the rest to `telltales`. The explanation then gives the
 * mechanical reason and, as a rule, what to do next. Unlike the entries of capot.ts, electrique.ts
 * and feux.ts, these have no `law`, `checked` or `correction`, and none is built by `twins`.
 */
import type { BankQuestion } from '../kit.ts';

/**
 * The same string stands in capot.ts, electrique.ts and feux.ts, each with its own constant, so a
 * new spelling must be made in all four to keep these questions under one theme. Ids overlap too:
 * 5427, 5429, 5430, 5431, 5433, 5434, 5435 and 5436 occur both here and in those files, and their
 * keys are not interchangeable. 5427 lists the idling engine first here, so its key is BC;
 * capot.ts lists the engine at rest first, so its key is AC. 5434 has three answers and BC here,
 * four answers and BCD in electrique.ts.
 */
const theme = 'Mécanique/équipement';

export const questions: BankQuestion[] = [
  {
    id: 5421,
    theme,
    text: 'La gomme de ce pneu arrive au niveau des témoins d’usure. Ce pneu\u00a0:',
    answers: ['doit être remplacé', 'peut encore servir à l’arrière', 'évacue mal l’eau'],
    right: 'AC',
    why: [
      'À ce niveau, il ne reste que 1,6\u202fmm de rainure, la limite légale\u00a0: sous la pluie, le pneu n’évacue plus l’eau et la voiture peut flotter.',
    ],
    picture: { view: 'thing', thing: 'tyre', state: 'limit' },
  },
  {
    id: 5422,
    theme,
    text: 'Je contrôle mes pneus\u00a0: il manque 0,6 bar. Si je roule ainsi\u00a0:',
    answers: [
      'je consomme plus de carburant',
      'j’ai plus d’adhérence en virage',
      'le pneu chauffe et peut éclater',
    ],
    right: 'AC',
    why: [
      'Un pneu trop peu gonflé s’écrase, chauffe et résiste à l’avancement. Vérifie la pression chaque mois, pneus froids.',
    ],
    picture: { view: 'thing', thing: 'tyre', state: 'under', gauge: '1,8 bar' },
  },
  {
    id: 5423,
    theme,
    text: 'Ce voyant s’allume pendant que je roule\u00a0:',
    answers: [
      'je finis mon trajet, puis je complète le niveau',
      'je m’arrête dès que possible et je coupe le moteur',
      'je roule doucement jusqu’au prochain garage',
    ],
    right: 'B',
    why: [
      'Rouge, la burette signale un manque de pression d’huile\u00a0: sans huile, les pièces frottent à sec et le moteur peut casser en quelques minutes.',
    ],
    picture: { view: 'dashboard', telltales: ['oil'], only: true },
  },
  {
    id: 5424,
    theme,
    text: 'Ce voyant s’allume dans les embouteillages. Je m’arrête et je coupe le moteur.',
    parts: ['Il signale\u00a0:', 'J’ouvre le bouchon du liquide de refroidissement\u00a0:'],
    answers: [
      'un manque de carburant',
      'un moteur trop chaud',
      'quand le moteur a refroidi',
      'tout de suite, avec un chiffon',
    ],
    right: 'BC',
    why: [
      'Le liquide est brûlant et sous pression\u00a0: ouvert trop tôt, le circuit te le projette au visage. Attends que le moteur ait refroidi.',
    ],
    picture: { view: 'dashboard', telltales: ['coolant'], only: true },
  },
  {
    id: 5425,
    theme,
    text: 'Ce voyant reste allumé, mais ma voiture roule normalement. Je peux\u00a0:',
    answers: [
      'continuer en roulant sans forcer',
      'attendre le prochain contrôle technique',
      'prendre vite rendez-vous chez un garagiste',
    ],
    right: 'AC',
    why: [
      'Orange fixe\u00a0: une anomalie du moteur ou de la dépollution, sans danger immédiat. Fais-la contrôler vite, avant que la panne ne devienne chère.',
      'S’il clignote ou si un voyant rouge s’allume, arrête-toi.',
    ],
    picture: { view: 'dashboard', telltales: ['engine'], only: true },
  },
  {
    id: 5426,
    theme,
    text: 'Quand je freine, ma voiture tire toujours vers la droite. La cause peut être\u00a0:',
    answers: ['un pneu avant sous-gonflé', 'un embrayage usé', 'un frein défectueux'],
    right: 'AC',
    why: [
      'Quand une roue freine ou adhère moins que l’autre, la voiture part de côté. Vérifie d’abord la pression, puis fais contrôler tes freins sans attendre.',
    ],
    picture: { view: 'thing', thing: 'control', of: 'pedals' },
  },
  {
    id: 5427,
    theme,
    text: 'Je vérifie le niveau d’huile avec la jauge.',
    parts: ['Le moteur\u00a0:', 'La voiture est garée\u00a0:'],
    answers: [
      'tourne au ralenti',
      'est arrêté depuis un moment',
      'sur un sol plat',
      'capot vers le haut',
    ],
    right: 'BC',
    why: [
      'Il faut que toute l’huile soit redescendue et bien à plat dans le carter\u00a0: sinon, la jauge te donne un faux niveau.',
    ],
    picture: { view: 'thing', thing: 'engine' },
  },
  {
    id: 5428,
    theme,
    text: 'Mon frein de stationnement est desserré, mais ce voyant reste allumé. Il peut s’agir\u00a0:',
    answers: [
      'd’un manque de liquide de frein',
      'd’une ampoule de feu stop grillée',
      'd’une batterie déchargée',
    ],
    right: 'A',
    why: [
      'Moins de liquide, c’est une fuite ou des plaquettes usées\u00a0: tu pourrais ne plus pouvoir freiner. Ne prends pas la route avant un contrôle.',
    ],
    picture: { view: 'dashboard', telltales: ['brake'], only: true },
  },
  {
    id: 5429,
    theme,
    text: 'Je roule de nuit et ce voyant est allumé.',
    parts: ['J’utilise mes feux\u00a0:', 'Ils éclairent la route sur au moins\u00a0:'],
    answers: ['de croisement', 'de route', '30\u202fmètres', '100\u202fmètres'],
    right: 'BD',
    why: [
      'Bleu, comme tes feux de route\u00a0: ils portent à 100\u202fmètres ou plus, contre 30\u202fmètres pour les feux de croisement. Garde-les pour les routes sombres où tu n’éblouis personne.',
    ],
    picture: { view: 'dashboard', speed: 70, telltales: ['high-beam'] },
  },
  {
    id: 5430,
    theme,
    text: 'Je mets mon clignotant. Le voyant bat beaucoup plus vite que d’habitude\u00a0:',
    answers: [
      'les feux de détresse sont allumés',
      'la batterie est trop chargée',
      'une ampoule de clignotant est grillée',
    ],
    right: 'C',
    why: [
      'Ce battement rapide te prévient qu’un clignotant ne marche plus\u00a0: les autres ne voient plus où tu vas. Change vite l’ampoule.',
    ],
    picture: { view: 'dashboard', speed: 30, indicator: 'right' },
  },
  {
    id: 5431,
    theme,
    text: 'Il pleut et mes essuie-glaces laissent des traces, même sur un pare-brise propre. Je dois\u00a0:',
    answers: ['remplacer les balais', 'les faire aller plus vite', 'ajouter du liquide lave-glace'],
    right: 'A',
    why: [
      'Le caoutchouc durcit avec le temps et n’essuie plus\u00a0: change les balais environ une fois par an, pour bien voir sous la pluie et la nuit.',
    ],
    picture: {
      view: 'road',
      place: 'city',
      weather: 'heavy-rain',
      speed: 30,
      vehicles: [{ kind: 'car', at: 20 }],
    },
  },
  {
    id: 5432,
    theme,
    text: 'Ce voyant reste allumé après le démarrage. Si je dois freiner fort\u00a0:',
    answers: [
      'je n’ai plus de freins',
      'mes roues peuvent se bloquer',
      'ma voiture s’arrête plus court',
    ],
    right: 'B',
    why: [
      'Sans ABS, les freins marchent encore, mais les roues peuvent se bloquer et le volant ne plus répondre. Garde plus de distance et va au garage.',
    ],
    picture: { view: 'dashboard', telltales: ['abs'], only: true },
  },
  {
    id: 5433,
    theme,
    text: 'Ma voiture est hybride et n’a pas de prise de recharge. Sa batterie se recharge\u00a0:',
    answers: ['quand je freine', 'quand je lève le pied', 'quand j’accélère fort'],
    right: 'AB',
    why: [
      'En ralentissant, le moteur électrique devient générateur et récupère l’élan de la voiture. Plus tu anticipes, moins tu consommes.',
    ],
    picture: { view: 'dashboard', speed: 40, charge: 0.5, telltales: ['ready'] },
  },
  {
    id: 5434,
    theme,
    text: 'L’autonomie de ma voiture électrique diminue nettement\u00a0:',
    answers: [
      'dans les ralentissements en ville',
      'par grand froid',
      'à 130\u202fkm/h sur autoroute',
    ],
    right: 'BC',
    why: [
      'Le froid affaiblit la batterie et le chauffage la vide\u202f; à grande vitesse, c’est l’air qui freine la voiture. Prévois une marge sur les longs trajets.',
    ],
    picture: { view: 'dashboard', speed: 0, charge: 0.3, telltales: ['ready'] },
  },
  {
    id: 5435,
    theme,
    text: 'Je recharge ma voiture électrique la nuit, à la maison. Je la branche sur\u00a0:',
    answers: [
      'une multiprise',
      'une borne murale',
      'une rallonge de jardin',
      'une prise renforcée',
    ],
    right: 'BD',
    why: [
      'La recharge tire beaucoup de courant pendant des heures\u00a0: une rallonge ou une multiprise chauffe et peut prendre feu. Fais poser une installation prévue pour ça.',
    ],
    picture: { view: 'thing', thing: 'pictos', pictos: ['car', 'plug', 'house'] },
  },
  {
    id: 5436,
    theme,
    text: 'Dans ma voiture, je dois toujours avoir\u00a0:',
    answers: ['un triangle', 'un extincteur', 'un gilet à portée de main', 'une roue de secours'],
    right: 'AC',
    why: [
      'En panne ou après un accident, ils te rendent visible\u00a0: le gilet à portée de main, pour l’enfiler avant de sortir, et le triangle, pour prévenir de loin.',
    ],
    picture: {
      view: 'thing',
      thing: 'kit',
      items: ['triangle', 'extinguisher', 'vest', 'spare-wheel'],
    },
  },
];
