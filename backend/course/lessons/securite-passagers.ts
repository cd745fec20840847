/*
 * Lessons on protecting the people in the car, then on loading it and on its driving aids. Unlike
 * a lesson list that shows road signs, this one needs no helper: its pictures are written out as
 * literals, so the import brings in a type only and is erased at run time. Adding a sign picture
 * through signs() would need a normal value import as well. Cabin pictures show the occupants,
 * dashboard pictures the warning lights, and the remaining ones a single thing such as the boot or
 * the car. Paragraphs without a picture simply leave the property out.
 */
import type { Lesson } from '../lesson.ts';

/**
 * Limits recur and have to stay in step. The age of 10 decides in 802 both who needs a child seat
 * and who may ride in front, and the three passengers in its picture follow the order of the
 * bullets: baby, small child, booster. In 803 planks reaching 2 m past the rear are allowed, being
 * under 3 m, but must be marked, being over 1 m; the memo packs the same figures into zero, three
 * and one. The 10 m fall in 801 checks out: 50 km/h is 13.9 m/s, and 13.9 squared over 19.6 gives
 * about 9.8 m.
 */
export const lessons: Lesson[] = [
  {
    id: 801,
    subtheme: 'Les passagers',
    name: 'La ceinture et les airbags',
    paragraphs: [
      {
        title: 'Tout le monde s’attache',
        picture: { view: 'cabin', seen: 'front', passengers: ['pregnant'] },
        text: `Un choc à 50 km/h vaut une chute de 10 m : aucun bras ne te retient. La ceinture est obligatoire *à toutes les places*, une personne par siège, et jamais plus que la carte grise n’en prévoit.
        Une femme enceinte la porte aussi, la sangle du bas sous le ventre.`,
      },
      {
        title: 'Qui paie l’amende ?',
        text: `Sans ceinture, c’est 135 € :
        - pour toi au volant, avec *3 points* en moins ;
        - pour ton passager, s’il est majeur ;
        - pour toi encore, si ton passager a *moins de 18 ans*.`,
      },
      {
        title: 'L’airbag ne suffit pas',
        text: `Il s’ouvre à près de 300 km/h et ne protège qu’une personne *attachée*, assise droite, les pieds au sol. Des pieds sur le tableau de bord, et c’est lui qui blesse.`,
      },
    ],
    memo: 'autant de clics que de personnes à bord.',
  },
  {
    id: 802,
    subtheme: 'Les passagers',
    name: 'Les enfants à bord',
    paragraphs: [
      {
        title: 'Un siège à leur taille',
        picture: {
          view: 'cabin',
          seen: 'back',
          passengers: ['baby-rear', 'child-seat', 'booster'],
        },
        text: `Avant *10 ans*, un enfant voyage dans un siège homologué, sauf s’il est assez grand pour la ceinture seule :
        - bébé : dos à la route, jusqu’à 15 mois au moins ;
        - petit enfant : un siège à harnais ;
        - plus grand : un rehausseur, qui place la ceinture sur l’épaule et non sur le cou.
        Les attaches *Isofix* fixent le siège à la voiture, et son étiquette dit à quelles tailles il convient.`,
      },
      {
        title: 'À l’arrière, sauf exception',
        picture: { view: 'thing', thing: 'control', of: 'airbag-switch', text: 'OFF' },
        text: `Avant 10 ans, il ne monte à l’avant que dans trois cas :
        - il est dans un siège dos à la route, *airbag désactivé* ;
        - il n’y a pas de siège ou de ceinture à l’arrière ;
        - les places arrière sont prises par d’autres enfants de moins de 10 ans.
        Réactive l’airbag dès qu’un adulte reprend la place. À l’arrière, la sécurité enfant empêche d’ouvrir la portière de l’intérieur.`,
      },
    ],
    memo: 'bébé à l’avant, airbag coupé.',
  },
  {
    id: 803,
    subtheme: 'Le chargement et les aides',
    name: 'Charger sa voiture',
    paragraphs: [
      {
        title: 'Dans le coffre',
        picture: { view: 'thing', thing: 'boot', load: ['suitcases', 'net'] },
        text: `Dans un choc, tout ce qui est libre devient un projectile. Mets le plus lourd *en bas, contre la banquette*, et rien sur la plage arrière.
        Un animal voyage attaché, en caisse ou derrière une grille.`,
      },
      {
        title: 'Ce qui dépasse',
        picture: { view: 'thing', thing: 'car', shows: ['planks-marked'] },
        text: `Un chargement est solidement attaché et ne cache ni les feux ni la plaque :
        - à l’avant, *rien* ne dépasse ;
        - à l’arrière, *3 m* au plus ;
        - au-delà de *1 m*, tu en signales le bout par un dispositif réfléchissant, et un feu rouge la nuit.`,
      },
      {
        title: 'Conduire chargé',
        picture: { view: 'thing', thing: 'car', shows: ['roof-box', 'heavy-boot'] },
        text: `Gonfle tes pneus à la pression « pleine charge » et *baisse tes phares*, car l’avant de la voiture se lève. Freine plus tôt.
        Un coffre de toit la déséquilibre dans les virages et donne prise au vent : roule moins vite.`,
      },
    ],
    memo: 'zéro devant, trois derrière, signalé après un.',
  },
  {
    id: 804,
    subtheme: 'Le chargement et les aides',
    name: 'Les aides à la conduite',
    paragraphs: [
      {
        title: 'L’ABS et l’ESP',
        picture: { view: 'dashboard', only: true, telltales: ['abs', 'esp'] },
        text: `L’ABS empêche les roues de se bloquer : tu peux *freiner à fond et diriger* la voiture. La pédale vibre, c’est normal. Il ne raccourcit pas toujours le freinage.
        L’ESP corrige un début de dérapage. Son voyant clignote quand il agit : tu vas trop vite pour cette route.`,
      },
      {
        title: 'Régulateur ou limiteur',
        picture: { view: 'dashboard', only: true, telltales: ['cruise', 'limiter'] },
        text: `Le *régulateur* tient la vitesse à ta place ; s’il est adaptatif, il garde aussi l’écart. Coupe-le sous la pluie, sur la neige et dans un trafic dense.
        Le *limiteur* t’empêche seulement de dépasser la vitesse choisie : c’est ton pied qui accélère.`,
      },
      {
        title: 'C’est toujours toi qui conduis',
        text: `Les voitures neuves freinent en urgence, surveillent les lignes et repèrent ta somnolence. Mais un capteur sale ou un marquage effacé suffit à les tromper. Tu restes *responsable*, les mains sur le volant et les yeux sur la route.`,
      },
    ],
    memo: 'une aide t’aide, elle ne te remplace pas.',
  },
];
