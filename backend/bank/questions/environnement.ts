/*
 * Supplies a general set of "Environnement" questions on fuel-saving driving, pollution, noise,
 * waste and car sharing. Only a type is imported, so nothing from the kit runs here: each picture
 * is a plain object literal checked against BankQuestion, and view decides which other fields sit
 * beside it. The entries carry no correction overlay, which leaves the why text to do all the
 * explaining. Some pictures hold a fact the question depends on, such as a 110 sign or the gear in
 * use, while others only set the scene. Editing a picture of the first sort can change which
 * answer is right.
 */
import type { BankQuestion } from '../kit.ts';

/**
 * Shared by every entry below through the shorthand theme property, so editing this string moves
 * the whole set to another theme at once. The neighbouring environment modules each declare the
 * same literal for themselves; a rename has to be made in all of them, or questions on one subject
 * end up under two different labels.
 */
const theme = 'Environnement';

export const questions: BankQuestion[] = [
  {
    id: 5441,
    theme,
    text: 'Je roule à 50\u202fkm/h. Pour consommer le moins possible à l’approche de ce feu rouge\u00a0:',
    answers: [
      'je lève le pied dès maintenant',
      'je garde mon allure, puis je freine',
      'je passe au point mort',
    ],
    right: 'A',
    why: [
      'Pied levé et vitesse enclenchée, le moteur ne consomme presque rien, et le feu sera peut-être vert à ton arrivée. Au point mort, il consomme encore et tu perds le frein moteur.',
    ],
    picture: {
      view: 'road',
      place: 'city',
      speed: 50,
      lights: [{ colour: 'red', at: 27 }],
      stopLine: 25,
    },
  },
  {
    id: 5442,
    theme,
    text: 'Sur l’autoroute, je décide de rouler à 110 au lieu de 130\u202fkm/h pendant 100\u202fkm.',
    parts: ['Ma consommation\u00a0:', 'Je perds environ\u00a0:'],
    answers: ['reste la même', 'baisse nettement', '8\u202fminutes', '20\u202fminutes'],
    right: 'BC',
    why: [
      'Plus tu vas vite, plus l’air te résiste\u00a0: 20\u202fkm/h de moins économisent environ un cinquième du carburant, pour 8\u202fminutes de trajet en plus.',
    ],
    picture: {
      view: 'road',
      place: 'motorway',
      signs: ['B14:130'],
      speed: 110,
      vehicles: [{ kind: 'car', at: 50, lane: 2, colour: 'blue' }],
    },
  },
  {
    id: 5443,
    theme,
    text: 'Il fait froid ce matin. Mes vitres sont dégagées et mon moteur diesel vient de démarrer\u00a0:',
    answers: [
      'je le laisse chauffer cinq minutes',
      'je pars tout de suite, en douceur',
      'je donne quelques coups d’accélérateur',
    ],
    right: 'B',
    why: [
      'Un moteur chauffe plus vite en roulant. À l’arrêt, il s’use, pollue et consomme pour rien\u202f; pendant les premiers kilomètres, ne le pousse pas.',
    ],
    picture: {
      view: 'dashboard',
      speed: 0,
      rpm: 1,
      temperature: 0,
      telltales: ['cold'],
      display: '2 °C',
    },
  },
  {
    id: 5444,
    theme,
    text: 'Je suis garé devant chez un ami. Il descend dans dix minutes. Je peux laisser tourner le moteur pour garder la climatisation\u00a0:',
    answers: ['oui', 'non'],
    right: 'B',
    why: [
      'Un véhicule en stationnement doit avoir son moteur coupé\u00a0: il pollue et fait du bruit sous les fenêtres des autres.',
    ],
    picture: { view: 'thing', thing: 'car', place: 'home', colour: 'blue' },
  },
  {
    id: 5445,
    theme,
    text: 'Je commande la vignette Crit’Air de ma voiture. Sa classe dépend\u00a0:',
    answers: [
      'du kilométrage de la voiture',
      'de l’énergie qu’elle utilise',
      'de la norme antipollution qu’elle respecte',
      'de la ville où j’habite',
    ],
    right: 'BC',
    why: [
      'Électrique, essence ou diesel, récente ou ancienne\u00a0: la vignette dit ce que la voiture rejette dans l’air, où que tu habites.',
    ],
    picture: { view: 'thing', thing: 'document', kind: 'critair', title: '1' },
  },
  {
    id: 5446,
    theme,
    text: 'Pic de pollution\u00a0: le préfet abaisse de 20\u202fkm/h les vitesses maximales. Ici, je roule au plus à\u00a0:',
    answers: ['70\u202fkm/h', '90\u202fkm/h', '110\u202fkm/h'],
    right: 'B',
    why: [
      'Moins de vitesse, c’est moins de polluants dans l’air que tout le monde respire\u00a0: la limite de 110\u202fkm/h passe à 90\u202fkm/h tant que dure l’alerte.',
    ],
    picture: {
      view: 'road',
      place: 'expressway',
      lanes: 2,
      signs: ['B14:110'],
      vehicles: [{ kind: 'lorry', at: 45 }],
    },
  },
  {
    id: 5447,
    theme,
    text: 'Mon passager jette son mégot par la vitre. Ce geste\u00a0:',
    answers: ['peut allumer un incendie', 'est puni d’une amende', 'est permis hors des forêts'],
    right: 'AB',
    why: [
      'Jeter un déchet sur la route est puni partout. Un seul mégot peut brûler une forêt et polluer des centaines de litres d’eau.',
    ],
    picture: { view: 'road', place: 'forest', weather: 'sun', speed: 80 },
  },
  {
    id: 5448,
    theme,
    text: 'On me propose un pot d’échappement non homologué, plus bruyant, pour mon scooter. Si je le monte, je risque\u00a0:',
    answers: ['une amende', 'l’immobilisation de mon scooter', 'rien, si je ne roule que le jour'],
    right: 'AB',
    why: [
      'De jour comme de nuit, un scooter trop bruyant est interdit. En traversant une ville la nuit, un seul peut réveiller des milliers de personnes.',
    ],
    picture: { view: 'thing', thing: 'pictos', pictos: ['scooter', 'speaker'] },
  },
  {
    id: 5449,
    theme,
    text: 'Ma voiture est restée en plein soleil. Pour la rafraîchir sans trop consommer\u00a0:',
    answers: [
      'j’aère quelques minutes avant la climatisation',
      'je règle la climatisation au plus froid',
      'je vise 4 ou 5 degrés de moins que dehors',
    ],
    right: 'AC',
    why: [
      'Chasse d’abord l’air brûlant par les vitres, puis règle la climatisation sans excès\u00a0: plus l’écart avec l’extérieur est grand, plus elle consomme et plus ton corps fatigue.',
    ],
    picture: { view: 'thing', thing: 'control', of: 'heating' },
  },
  {
    id: 5450,
    theme,
    text: 'Les vacances sont finies et mon coffre de toit est vide. Si je le laisse en place\u00a0:',
    answers: [
      'rien ne change, puisqu’il est vide',
      'la voiture tient mieux la route',
      'je consomme plus à chaque trajet',
    ],
    right: 'C',
    why: [
      'Même vide, il freine la voiture dans l’air\u00a0: tu paies du carburant en plus, surtout sur autoroute. Range-le au garage.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['roof-box'], place: 'home', colour: 'red' },
  },
  {
    id: 5451,
    theme,
    text: 'Chaque jour, je fais 1\u202fkm en voiture essence pour aller au lycée. Sur un trajet aussi court, mon moteur\u00a0:',
    answers: [
      'consomme davantage au kilomètre',
      'pollue peu, car il reste froid',
      's’use plus vite',
    ],
    right: 'AC',
    why: [
      'Un moteur froid consomme et pollue nettement plus, et l’huile le protège mal. Pour 1\u202fkm, le vélo va souvent aussi vite.',
    ],
    picture: {
      view: 'road',
      place: 'city',
      things: [{ kind: 'school', at: 20 }],
      signs: ['A13a'],
      speed: 30,
    },
  },
  {
    id: 5452,
    theme,
    text: 'Je viens de vidanger moi-même mon moteur. Mon bidon d’huile usagée peut aller :',
    answers: [
      'à la déchèterie',
      'au bac de tri, s’il est bien fermé',
      'chez un vendeur d’huile qui la reprend',
      'aux ordures ménagères, s’il fait moins de 2 litres',
    ],
    right: 'AC',
    why: [
      'Un litre d’huile peut couvrir une très grande surface d’eau et étouffer ce qui y vit : elle ne va dans aucune poubelle.',
      'À la déchèterie ou chez un vendeur qui la reprend, elle part au recyclage.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['bonnet-open'], place: 'garage' },
    law: 'code de l’environnement',
    checked: '2026-12-26',
  },
  {
    id: 5453,
    theme,
    text: 'J’emmène trois personnes en covoiturage.',
    parts: ['Je peux leur demander\u00a0:', 'En cas d’accident, mon assurance obligatoire\u00a0:'],
    answers: [
      'une part des frais',
      'un prix qui me fait un bénéfice',
      'les couvre',
      'ne les couvre pas',
    ],
    right: 'AC',
    why: [
      'Partager l’essence et le péage, c’est du covoiturage\u202f; gagner de l’argent, c’est un métier, avec ses propres règles. Tes passagers, eux, sont toujours assurés.',
    ],
    picture: {
      view: 'thing',
      thing: 'phone',
      app: 'message',
      caller: 'Inès',
      text: 'On est trois|pour Lyon\u202f!',
    },
  },
  {
    id: 5454,
    theme,
    text: 'Je roule à allure régulière sur une route plate. Pour consommer moins\u00a0:',
    answers: ['je reste en troisième', 'je passe la quatrième', 'je repasse en seconde'],
    right: 'B',
    why: [
      'Plus le moteur tourne vite, plus il boit. Monte les rapports tôt, dès 2\u202f000 à 2\u202f500\u202ftours par minute, et garde une allure régulière.',
    ],
    picture: { view: 'dashboard', speed: 50, rpm: 3, gear: '3' },
  },
];
