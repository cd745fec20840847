/*
 * Supplies the vehicle lessons: warning lights, lamps, tyres, fluids, battery, fuel and electric
 * cars. Each lesson is a constant record that leads through its paragraphs to a memo, and here the
 * pictures carry much of the meaning, because the text often explains symbols without naming them.
 * A dashboard picture either sets only: true and lists telltales for the reader to decode, or
 * shows a driving state with a speed, as in the electric-car lesson. The import is type-only, so
 * nothing is called while the array is built.
 */
import type { Lesson } from '../lesson.ts';

/**
 * Telltale order is part of the content. The first red-light text reads left to right, so oil,
 * coolant, brake and battery must stay in step with its list, and the demisting text calls
 * recirculation the third one. The same holds for fuel labels: E10, B7 and LPG follow the circle,
 * square and diamond. Texts are template literals, so line breaks and the indentation of later
 * lines are part of the string, as are the dashes and asterisks that mark lists and emphasis. Use
 * the curly apostrophe in single-quoted names and memos, since a straight one would end the
 * string.
 */
export const lessons: Lesson[] = [
  {
    id: 901,
    subtheme: 'Le tableau de bord',
    name: 'Les voyants',
    paragraphs: [
      {
        title: 'Rouge : tu t’arrêtes',
        picture: {
          view: 'dashboard',
          only: true,
          telltales: ['oil', 'coolant', 'brake', 'battery'],
        },
        text: `Un voyant rouge qui s’allume en roulant demande de t’arrêter *dès que tu peux le faire sans danger*. De gauche à droite :
        - la pression d’huile manque ;
        - le moteur surchauffe ;
        - les freins ont un défaut ;
        - la batterie ne se charge plus.`,
      },
      {
        title: 'Orange : tu fais contrôler',
        picture: { view: 'dashboard', only: true, telltales: ['engine', 'abs', 'tyre', 'fuel'] },
        text: `Tu peux continuer prudemment, mais tu t’en occupes vite : anomalie du moteur, ABS en panne, pneu dégonflé, réserve de carburant. Sans ABS, tu freines encore, mais les roues peuvent se bloquer.
        Un voyant *vert ou bleu* dit seulement qu’un équipement est en marche.`,
      },
      {
        title: 'Avant de démarrer',
        picture: {
          view: 'dashboard',
          only: true,
          telltales: ['handbrake', 'door', 'belt', 'airbag'],
        },
        text: `Ces quatre voyants rouges doivent s’éteindre avant que tu partes :
        - le frein de stationnement est serré ;
        - une portière est mal fermée ;
        - une ceinture n’est pas attachée ;
        - les airbags ont un défaut : fais-les contrôler sans attendre.`,
      },
      {
        title: 'Contre la buée',
        picture: {
          view: 'dashboard',
          only: true,
          telltales: ['front-heat', 'rear-heat', 'recirculation'],
        },
        text: `L’éventail dégage le *pare-brise*, le rectangle la *vitre arrière*. La troisième touche recycle l’air de l’habitacle : coupe-la, elle garde la buée.`,
      },
    ],
    memo: 'les voyants parlent comme les feux : rouge, stop ; orange, attention ; vert, ça marche.',
  },
  {
    id: 902,
    subtheme: 'Le tableau de bord',
    name: 'Les feux de la voiture',
    paragraphs: [
      {
        title: 'Position, croisement, route',
        picture: {
          view: 'dashboard',
          only: true,
          telltales: ['side-lights', 'low-beam', 'high-beam'],
        },
        text: `Trois éclairages, trois usages :
        - position : pour être vu, à 150 m. Seuls, ils ne suffisent qu’en ville bien éclairée ;
        - croisement : ils éclairent à *30 m* au moins, la nuit, sous la pluie et en tunnel ;
        - route, au voyant bleu : *100 m* au moins, quand tu n’éblouis personne.
        Les feux de jour n’allument pas toujours l’arrière : par temps sombre, passe en croisement.`,
      },
      {
        title: 'Les feux de brouillard',
        picture: { view: 'dashboard', only: true, telltales: ['front-fog', 'rear-fog'] },
        text: `À l’avant, voyant vert : par brouillard, neige ou *forte pluie*.
        À l’arrière, voyant orange : par brouillard ou neige *seulement*. Sous la pluie, ils éblouissent et cachent tes feux stop.`,
      },
      {
        title: 'Clignotants et feux de détresse',
        picture: { view: 'thing', thing: 'control', of: 'hazard-button' },
        text: `Un clignotant qui bat trop vite signale une ampoule grillée.
        Les feux de détresse préviennent d’un danger : une panne, une allure très lente, ou un bouchon dont tu es le dernier. Ils n’autorisent *aucun* stationnement interdit.`,
      },
    ],
    memo: 'sous la pluie, jamais de feu de brouillard arrière.',
  },
  {
    id: 903,
    subtheme: 'L’entretien',
    name: 'Les pneus',
    paragraphs: [
      {
        title: 'L’usure',
        picture: { view: 'thing', thing: 'tyre', state: 'limit' },
        text: `Les rainures évacuent l’eau. Il doit en rester au moins *1,6 mm* : quand la gomme arrive au niveau des témoins d’usure, le pneu est à changer. Une entaille ou une bosse le condamne aussi.
        Les deux pneus d’un essieu sont du même type, et les meilleurs vont à l’arrière.`,
      },
      {
        title: 'La pression',
        picture: { view: 'thing', thing: 'tyre', state: 'under' },
        text: `Vérifie-la *chaque mois, à froid*, et avant un long trajet. À chaud, ajoute 0,3 bar et ne dégonfle jamais.
        Un pneu sous-gonflé s’use sur les deux bords, fait consommer plus, chauffe et peut éclater. Surgonflé, il s’use au centre. Usé d’un seul côté, il révèle une roue mal alignée.`,
      },
      {
        title: 'La crevaison',
        text: `Tiens fermement le volant, lève le pied et ne freine pas brusquement. Arrête-toi à l’écart de la circulation.
        Avec une roue de secours étroite, la « galette », tu roules à *80 km/h* au plus, jusqu’au garage.`,
      },
    ],
    memo: 'une fois par mois, à froid, et jamais moins de 1,6 mm.',
  },
  {
    id: 904,
    subtheme: 'L’entretien',
    name: 'Sous le capot',
    paragraphs: [
      {
        title: 'L’huile',
        picture: { view: 'thing', thing: 'level', of: 'oil', level: 'right' },
        text: `Sans huile, les pièces frottent à sec et le moteur casse. Lis la jauge *moteur froid, sur un sol plat* : la trace doit se trouver entre le minimum et le maximum.`,
      },
      {
        title: 'Les autres liquides',
        picture: { view: 'thing', thing: 'engine' },
        text: `Trois bocaux sont à surveiller :
        - refroidissement : ne l’ouvre *jamais à chaud*, le liquide te brûlerait ;
        - freins : un niveau bas signale une fuite ou des plaquettes usées, fais contrôler avant de rouler ;
        - lave-glace : prends-le antigel en hiver, et change tes balais dès qu’ils laissent des traces.`,
      },
      {
        title: 'La batterie',
        picture: { view: 'thing', thing: 'kit', items: ['cables'] },
        text: `Un démarrage lent et des feux pâles annoncent une batterie faible. Avec des câbles, relie d’abord le *rouge aux bornes +*, puis le noir à la masse.`,
      },
      {
        title: 'À la pompe',
        picture: { view: 'thing', thing: 'fuel', labels: ['E10', 'B7', 'LPG'] },
        text: `Le *rond* désigne l’essence, le *carré* le gazole, le losange un gaz : le même symbole figure dans ta trappe.
        Un diesel récent demande aussi de l’AdBlue. Réservoir vide, il ne redémarre pas.`,
      },
    ],
    memo: 'les niveaux se lisent à froid et à plat.',
  },
  {
    id: 905,
    subtheme: 'L’entretien',
    name: 'La voiture électrique',
    paragraphs: [
      {
        title: 'Une conduite un peu différente',
        picture: { view: 'dashboard', speed: 30, charge: 0.7, telltales: ['ready'] },
        text: `Elle accélère tout de suite et fait très peu de bruit : piétons et cyclistes *ne t’entendent pas* toujours arriver.
        Quand tu lèves le pied, le moteur la freine et recharge la batterie, comme sur une hybride. Plus tu anticipes, plus tu vas loin.`,
      },
      {
        title: 'Autonomie et recharge',
        picture: { view: 'thing', thing: 'car', shows: ['charging'] },
        text: `Le froid, le chauffage et la vitesse réduisent l’autonomie : prévois tes recharges.
        Branche-toi sur une borne ou une prise vérifiée, *sans rallonge ni multiprise*. Une fois la charge finie, libère la place.`,
      },
    ],
    memo: 'silencieuse pour toi, invisible pour qui se fie à ses oreilles.',
  },
];
