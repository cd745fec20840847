import type { Sheet } from './sheet';

/** The first four sheets on a theme: what the road asks of everybody. */
export const rulesSheets: Sheet[] = [
  {
    name: 'Les panneaux',
    picto: 'no-entry',
    readingTime: '2 mins',
    opening: ['La forme te dit quoi faire, avant même que tu lises le dessin ! 👀'],
    sections: [
      [
        {
          picture: 'danger',
          alt: 'Trois triangles à bord rouge',
          caption: 'Les panneaux de danger',
        },
        'Un triangle bordé de rouge : lève le pied et ouvre l’œil, le danger arrive. Sur fond jaune, il est temporaire.',
        { tags: ['Triangle', 'Ralentir'] },
      ],
      [
        {
          picture: 'interdiction',
          alt: 'Sens interdit, 50 km/h, interdit aux vélos',
          caption: 'Les panneaux d’interdiction',
        },
        'Un rond bordé de rouge interdit dès le panneau, jusqu’au panneau de fin ou jusqu’à la prochaine intersection.',
        { tags: ['Rond rouge', 'Interdit'] },
      ],
      [
        {
          picture: 'obligation',
          alt: 'Tout droit, piste cyclable, chaînes à neige',
          caption: 'Les panneaux d’obligation',
        },
        'Un rond bleu ne te laisse pas le choix : tu fais ce qu’il montre. Barré de rouge, il met fin à l’obligation.',
        { tags: ['Rond bleu', 'Obligé'] },
      ],
      [
        {
          picture: 'indication',
          alt: 'Parking, passage piéton, sens unique',
          caption: 'Les panneaux d’indication',
        },
        'Un carré bleu t’informe sur la route où tu te trouves.',
        'Il est placé à l’endroit même : parking, passage piéton, rue à sens unique.',
        'Un chiffre dans un carré bleu est donc un conseil, pas une limite.',
        { example: 'Un grand P ? 👍 Tu peux te garer.' },
        { tags: ['Carré bleu', 'S’informer'] },
      ],
    ],
    keyFigure: '150 m',
    recap: [
      'C’est la distance entre le panneau et le danger, hors agglomération.',
      'En ville, elle n’est que de 50 m : réagis tout de suite !',
    ],
    triviaTitle: 'Savais-tu que ?',
    trivia: [
      'Le stop est le seul panneau à huit côtés : on le reconnaît même de dos, ou couvert de neige.',
      'Même idée pour le « cédez le passage », un triangle qui a la pointe en bas.',
    ],
  },
  {
    name: 'La vitesse',
    picto: 'racing-car',
    readingTime: '3 mins',
    opening: ['Une limite est un maximum, jamais un objectif ! 🚗'],
    sections: [
      [
        'Sans panneau, ta limite dépend de la route. Elle baisse dans deux cas, qui ne s’ajoutent pas :',
        {
          list: [
            'quand il *pleut* ou qu’il neige ;',
            'par tous les temps, tant que tu es en *permis probatoire*.',
          ],
        },
      ],
      [
        {
          table: [
            ['En km/h', 'Par temps sec', 'Pluie ou probatoire'],
            ['Autoroute', '130', '110'],
            ['Chaussées séparées', '110', '100'],
            ['Deux voies dans ton sens', '90', '80'],
            ['Route à double sens', '80', '80'],
            ['Agglomération', '50', '50'],
          ],
        },
      ],
      [
        { heading: 'Les cas à connaître par cœur 🎯' },
        {
          list: [
            'Tu vois à moins de 50 m : *50 km/h* partout, même sur autoroute.',
            'Zone 30 : *30 km/h*, et des vélos peuvent arriver en face dans un sens unique.',
            'Zone de rencontre : *20 km/h*, priorité aux piétons.',
            'Aire piétonne : *au pas*, et seulement si tu as le droit d’y entrer.',
            'Voie la plus à gauche d’une autoroute fluide : *80 km/h au moins*.',
          ],
        },
        { tags: ['Visibilité', 'Zones', 'Minimum'] },
      ],
    ],
    keyFigure: '4️⃣',
    recap: ['Quand ta vitesse double, ta distance de freinage est multipliée par quatre.'],
    trivia: [
      'Pour savoir combien de mètres tu fais en une seconde, multiplie les dizaines par 3️⃣. À 50 km/h, 5️⃣×3️⃣ font 15 m ; à 90 km/h, 9️⃣×3️⃣ font 27 m.',
      'Un excès de 50 km/h ou plus est un délit dès la première fois. Il coûte 6 points : tout ton permis, la première année.',
    ],
  },
  {
    name: 'Le dépassement',
    picto: 'motorway',
    readingTime: '3 mins',
    opening: ['Dépasser, c’est voir, prévenir, puis agir. Un doute ? Reste derrière ! 😉'],
    sections: [
      [
        { heading: 'Avant de te lancer 👀' },
        {
          list: [
            'Aucun panneau ne l’interdit.',
            'La ligne de ton côté est discontinue.',
            'Tu vois la route libre assez loin.',
            'Tu auras la place de te rabattre.',
            'Tu peux aller nettement plus vite, sans dépasser la limite.',
            'Personne ne te dépasse : rétroviseurs et angle mort.',
            'Ton clignotant gauche est en marche.',
          ],
        },
        { tags: ['Signalisation', 'Visibilité', 'Contrôles', 'Clignotant'] },
      ],
      [
        { heading: 'Pendant la manœuvre 🚗💨' },
        {
          list: [
            'Passe par la gauche, sauf si le véhicule signale qu’il tourne à gauche.',
            'Laisse *1 m* en ville et *1,50 m* ailleurs aux piétons et aux deux-roues.',
            'Rabats-toi quand tu vois le véhicule en entier dans ton rétroviseur intérieur.',
          ],
        },
        { tags: ['Piéton', 'Vélo', 'Trottinette', 'Moto', 'Cavalier'] },
      ],
      [
        { heading: 'Là où c’est interdit ⛔' },
        {
          list: [
            'Dans un virage ou au sommet d’une côte, sans visibilité.',
            'À une intersection sans feux où tu n’as pas la priorité, sauf pour dépasser un deux-roues.',
            'À un passage à niveau sans barrière.',
            'À un passage piéton où quelqu’un est engagé.',
            'Le long d’un tramway arrêté, du côté des voyageurs.',
          ],
        },
        { tags: ['Virage', 'Côte', 'Intersection', 'Passages'] },
      ],
      [
        { heading: 'Quand on te dépasse 👍' },
        'Plus vite l’autre a fini, mieux c’est pour vous deux :',
        { list: ['serre à droite ;', 'n’accélère pas : cela te coûterait 2 points.'] },
      ],
    ],
    keyFigure: '1️⃣ m',
    recap: [
      'C’est l’écart minimal avec un cycliste ou un piéton en ville. Hors agglomération, ajoute 50 cm.',
    ],
    trivia: [
      'Tu peux chevaucher une ligne continue pour dépasser un vélo ou une trottinette électrique, si la vue est dégagée. La franchir en entier reste interdit.',
      'Dans un bouchon, avancer plus vite que la file de gauche n’est pas un dépassement.',
    ],
  },
  {
    name: 'Le stationnement',
    picto: 'p-button',
    readingTime: '3 mins',
    opening: ['Arrêté ou stationné ? 🧐'],
    sections: [
      [
        'Un *arrêt* est bref : tu déposes quelqu’un ou tu charges, en restant au volant ou tout près. Tout le reste est un *stationnement*, même deux minutes devant la boulangerie.',
      ],
      [
        {
          picture: 'stationnement',
          alt: 'Trois ronds bleus bordés de rouge, à une ou deux barres',
          title: 'Lis les panneaux, puis regarde le sol :',
        },
        '*Une barre* : stationnement interdit, arrêt permis.',
        '*Deux barres* : arrêt et stationnement interdits.',
        '*Avec des dates* : stationnement interdit de ce côté, ces jours-là.',
        '*Ligne jaune discontinue* : comme une barre.',
        '*Ligne jaune continue* : comme deux barres.',
        '*Marquage bleu* : durée limitée, ton disque montre ton heure d’arrivée.',
      ],
      [
        { heading: 'Gênant : 35 € 💸' },
        {
          list: [
            'En double file.',
            'Sur une place de livraison, de taxi ou un arrêt de bus.',
            'Devant une sortie d’immeuble, ou une borne de recharge sans t’y brancher.',
          ],
        },
      ],
      [
        { heading: 'Dangereux : 135 € et 3 points ⚠️' },
        {
          list: [
            'Sans visibilité, près d’un virage, d’un sommet de côte, d’un carrefour ou d’un passage à niveau.',
          ],
        },
      ],
      [
        { heading: 'Très gênant : 135 € ⛔' },
        {
          list: [
            'Sur un trottoir.',
            'Sur un passage piéton, ou dans les 5 m qui le précèdent.',
            'Sur une piste ou une bande cyclable.',
            'Sur une voie de bus.',
            'Sur une place pour personne handicapée.',
            'Devant une bouche d’incendie.',
          ],
        },
        { tags: ['Amende', 'Fourrière'] },
      ],
    ],
    keyFigure: '7️⃣',
    recap: ['Au-delà de sept jours à la même place, ton stationnement est abusif.'],
    trivia: [
      'En stationnement alterné, tu te gares du côté des numéros impairs du 1er au 15, puis du côté pair jusqu’à la fin du mois.',
      'Les feux de détresse n’y changent rien : un arrêt interdit reste interdit.',
    ],
  },
];
