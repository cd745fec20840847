/*
 * Lists questions on belts, child seats, loads, driving aids and two-wheelers as literal objects
 * checked against BankQuestion at compile time. The import is type-only and erased, so nothing
 * from question.ts runs, and the pictures are written out in full instead of being made by
 * helpers. Ids 5401 to 5405 and 5410 are also used in the ceintures and enfants lists, with
 * content of their own: 5404 has three options and BC here, four options and BCD there. An edit
 * here does not reach those entries, and an array joining both sources would hold such ids twice.
 */
import type { BankQuestion } from '../question.ts';

/**
 * Reaches the entries through the shorthand property, so one edit here renames the theme for the
 * whole list. As an unannotated const it keeps its literal type instead of widening to string,
 * which matters if the theme field accepts only fixed names. The ceintures and enfants modules
 * declare the same text separately, so a rename has to be repeated there, accents and slash
 * included, or the strings stop matching.
 */
const theme = 'Sécurité passagers/véhicule';

export const questions: BankQuestion[] = [
  {
    id: 5401,
    theme,
    text: 'Je veux installer ce siège bébé à l’avant, dos à la route. C’est possible seulement\u00a0:',
    answers: [
      'si je recule le siège de la voiture',
      'si je désactive l’airbag du passager',
      'si le trajet est court',
    ],
    right: 'B',
    why: [
      'En se gonflant, l’airbag frapperait de plein fouet le siège dos à la route\u00a0: désactive-le avant d’installer bébé à l’avant.',
      'Le plus sûr reste quand même la place arrière.',
    ],
    picture: { view: 'cabin', seen: 'front', driver: 'calm', passengers: ['baby-rear'] },
  },
  {
    id: 5402,
    theme,
    text: 'J’emmène ma nièce de 7\u202fans, qui mesure 1,20\u202fm. Les places arrière sont libres. Elle s’installe\u00a0:',
    answers: [
      'à l’arrière, sur un rehausseur',
      'à l’arrière, avec la ceinture seule',
      'à l’avant, sur un rehausseur',
    ],
    right: 'A',
    why: [
      'Trop petite pour la ceinture seule, elle l’aurait sur le cou et sur le ventre\u00a0: le rehausseur la place au bon endroit.',
      'Avant 10\u202fans, un enfant voyage à l’arrière, sauf cas particuliers.',
    ],
    picture: { view: 'cabin', seen: 'back', passengers: ['empty', 'empty', 'empty'] },
  },
  {
    id: 5403,
    theme,
    text: 'Je conduis. Deux passagers n’ont pas mis leur ceinture\u00a0: Léa, 25\u202fans, et Tom, 12\u202fans. En cas de contrôle, qui reçoit l’amende\u202f?',
    parts: ['Pour Léa\u00a0:', 'Pour Tom\u00a0:'],
    answers: ['moi', 'Léa', 'moi', 'Tom'],
    right: 'BC',
    why: [
      'Un passager majeur est responsable de sa ceinture. Pour un mineur, c’est toi, au volant, qui réponds de sa sécurité.',
      'Avant de démarrer, vérifie que tout le monde est attaché.',
    ],
    picture: {
      view: 'cabin',
      seen: 'back',
      belt: 'off',
      passengers: ['adult', 'empty', 'child-free'],
    },
  },
  {
    id: 5404,
    theme,
    text: 'À l’arrière, mon amie n’attache pas sa ceinture\u00a0: «\u00a0En ville, je ne risque rien.\u00a0» En cas de choc à 50\u202fkm/h, elle peut\u00a0:',
    answers: [
      'se retenir avec les bras',
      'être éjectée de la voiture',
      'blesser la personne assise devant elle',
    ],
    right: 'BC',
    why: [
      'Un choc à 50\u202fkm/h équivaut à une chute de 10\u202fmètres\u00a0: aucun bras ne peut retenir un corps lancé à cette vitesse.',
      'La ceinture est donc obligatoire à toutes les places, même pour un petit trajet.',
    ],
    picture: {
      view: 'road',
      place: 'city',
      speed: 50,
      telltales: ['belt'],
      vehicles: [{ kind: 'car', at: 16, brake: true, colour: 'blue' }],
    },
  },
  {
    id: 5405,
    theme,
    text: 'Ma sœur est enceinte de sept mois. Je la conduis à un rendez-vous.',
    parts: ['Sa ceinture est\u00a0:', 'La sangle du bas passe\u00a0:'],
    answers: ['obligatoire', 'facultative', 'sur le ventre', 'sous le ventre'],
    right: 'AD',
    why: [
      'La ceinture protège la maman et le bébé, à condition d’être bien placée\u00a0: la sangle du bas appuie sur le bassin, jamais sur le ventre.',
    ],
    picture: { view: 'thing', thing: 'pictos', pictos: ['pregnant', 'car'] },
  },
  {
    id: 5406,
    theme,
    text: 'Je charge la voiture pour les vacances. Où placer les bagages les plus lourds\u202f?',
    answers: [
      'En bas, contre le hayon',
      'Au-dessus des autres bagages',
      'En bas, contre le dossier des sièges',
      'Sur la plage arrière',
    ],
    right: 'C',
    why: [
      'Placé bas et près du milieu de la voiture, le poids gêne moins la tenue de route. Calé contre le dossier, il ne prend pas d’élan en cas de choc.',
    ],
    picture: { view: 'thing', thing: 'boot', load: ['suitcases', 'loose-boxes'] },
  },
  {
    id: 5407,
    theme,
    text: 'Nous partons à cinq, le coffre plein.',
    parts: [
      'Je gonfle les pneus\u00a0:',
      'Si je ne règle pas mes feux de croisement, ils éclairent\u00a0:',
    ],
    answers: ['un peu moins', 'un peu plus', 'trop haut', 'trop bas'],
    right: 'BC',
    why: [
      'Le poids écrase les pneus\u00a0: gonfle-les à la pression «\u00a0pleine charge\u00a0» du constructeur.',
      'Il fait aussi lever le nez de la voiture\u00a0: baisse tes feux, sinon tu éblouis les autres.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['boot-open'], place: 'home', colour: 'green' },
  },
  {
    id: 5408,
    theme,
    text: 'Je transporte des planches plus longues que ma voiture. Elles peuvent dépasser\u00a0:',
    answers: [
      'de 50\u202fcm à l’avant',
      'de 50\u202fcm à l’arrière',
      'de 1,50\u202fm à l’arrière, sans signalisation',
      'de 1,50\u202fm à l’arrière, avec une signalisation',
    ],
    right: 'BD',
    why: [
      'À l’avant, rien ne doit dépasser. À l’arrière, 3\u202fmètres au plus, et au-delà d’un mètre tu signales le bout du chargement, pour que personne ne vienne s’y heurter.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['planks'], place: 'road', colour: 'blue' },
  },
  {
    id: 5409,
    theme,
    text: 'Je pars avec un coffre de toit bien rempli. Je m’attends à ce que ma voiture\u00a0:',
    answers: [
      'soit plus sensible au vent',
      'penche davantage dans les virages',
      'freine sur une distance plus courte',
    ],
    right: 'AB',
    why: [
      'Du poids placé haut déséquilibre la voiture, et le coffre offre plus de prise au vent\u00a0: roule moins vite et tiens bien ton volant.',
    ],
    picture: { view: 'thing', thing: 'car', shows: ['roof-box'], place: 'road', colour: 'blue' },
  },
  {
    id: 5410,
    theme,
    text: 'Sur l’autoroute, ma passagère veut poser les pieds sur le tableau de bord. Je refuse, car en cas de choc\u00a0:',
    answers: [
      'l’airbag lui projetterait les jambes au visage',
      'l’airbag ne pourrait pas s’ouvrir',
      'sa ceinture la retiendrait moins bien',
    ],
    right: 'AC',
    why: [
      'Un airbag s’ouvre à près de 300\u202fkm/h\u00a0: il est fait pour un passager assis droit, dos au siège, les pieds au sol.',
    ],
    picture: { view: 'cabin', seen: 'front', driver: 'calm', passengers: ['adult'] },
  },
  {
    id: 5411,
    theme,
    text: 'Une voiture me coupe la route. Je freine à fond et je sens la pédale vibrer sous mon pied.',
    answers: [
      'Je relâche un peu la pédale',
      'Je continue d’appuyer à fond',
      'Je donne des petits coups de frein',
      'Je peux encore diriger la voiture',
    ],
    right: 'BD',
    why: [
      'Ces vibrations, c’est l’ABS qui travaille\u00a0: il empêche les roues de se bloquer.',
      'Garde le pied à fond et dirige ta voiture vers l’espace libre.',
    ],
    picture: {
      view: 'road',
      place: 'suburb',
      junction: { kind: 'right', at: 17 },
      vehicles: [{ kind: 'car', at: 14, heading: 'from-right', colour: 'red' }],
      speed: 50,
    },
  },
  {
    id: 5412,
    theme,
    text: 'Mon régulateur maintient ma vitesse à 110\u202fkm/h. Je le coupe\u00a0:',
    answers: [
      'parce que la route est mouillée',
      'parce que la circulation est dense',
      'parce que la route est droite',
    ],
    right: 'AB',
    why: [
      'Sous la pluie ou quand ça freine devant, c’est ton pied qui doit doser la vitesse\u00a0: le régulateur te ferait réagir trop tard.',
    ],
    picture: {
      view: 'road',
      place: 'motorway',
      weather: 'heavy-rain',
      speed: 110,
      telltales: ['cruise'],
      vehicles: [
        { kind: 'car', at: 22, brake: true },
        { kind: 'lorry', at: 45 },
        { kind: 'car', at: 17, lane: 2, brake: true, colour: 'grey' },
        { kind: 'car', at: 34, lane: 2, brake: true, colour: 'red' },
      ],
    },
  },
  {
    id: 5413,
    theme,
    text: 'Ma voiture freine seule en cas d’urgence et me maintient dans ma voie.',
    parts: ['Je peux quitter la route des yeux\u00a0:', 'La neige peut tromper ces aides\u00a0:'],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'BC',
    why: [
      'Un capteur sale ou des lignes cachées, et l’aide ne voit plus rien. Elle te soutient, mais c’est toi qui conduis et qui restes responsable.',
    ],
    picture: {
      view: 'road',
      place: 'country',
      weather: 'snow',
      speed: 40,
      telltales: ['lane'],
      vehicles: [{ kind: 'car', at: 40 }],
    },
  },
  {
    id: 5414,
    theme,
    text: 'Un ami m’emmène sur sa moto. Comme passager, je dois porter\u00a0:',
    answers: [
      'un casque homologué et attaché',
      'un gilet de haute visibilité',
      'des gants homologués',
      'des chaussures montantes',
    ],
    right: 'AC',
    why: [
      'Casque attaché et gants sont obligatoires pour le conducteur et pour le passager\u00a0: en cas de chute, la tête et les mains touchent souvent le sol en premier.',
      'Des chaussures montantes ne sont pas imposées, mais elles protègent bien tes chevilles.',
    ],
    picture: { view: 'thing', thing: 'kit', items: ['helmet', 'vest', 'gloves'] },
  },
  {
    id: 5415,
    theme,
    text: 'Mon chien voyage avec moi. Je l’installe\u00a0:',
    answers: [
      'sur les genoux du passager',
      'dans une caisse bien calée',
      'libre sur la banquette',
      'derrière une grille ou un filet',
    ],
    right: 'BD',
    why: [
      'Un chien libre peut te gêner et, au premier choc, il est projeté comme un bagage. Attaché ou séparé de toi, il voyage bien et toi aussi.',
    ],
    picture: { view: 'thing', thing: 'pictos', pictos: ['dog', 'car'] },
  },
  {
    id: 5416,
    theme,
    text: 'J’emmène mon petit frère de 4\u202fans sur le siège enfant de mon vélo. Le casque est obligatoire\u00a0:',
    parts: ['Pour lui\u00a0:', 'Pour moi\u00a0:'],
    answers: ['oui', 'non', 'oui', 'non'],
    right: 'AD',
    why: [
      'À vélo, tout enfant de moins de 12\u202fans porte un casque, qu’il pédale ou soit passager. Ensuite, ce n’est plus une obligation, mais ta tête reste aussi fragile.',
    ],
    picture: { view: 'thing', thing: 'pictos', pictos: ['bicycle', 'child'] },
  },
];
