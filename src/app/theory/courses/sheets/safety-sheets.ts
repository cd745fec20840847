import type { Sheet } from './sheet';

/** The last four sheets on a theme: the driver and the car. */
export const safetySheets: Sheet[] = [
  {
    name: 'La conduite',
    picto: 'automobile',
    readingTime: '4 mins',
    opening: [],
    sections: [
      [
        { heading: 'Cinq réflexes pour bien conduire 🚗' },
        'Beaucoup de questions te demandent simplement ce que ferait un conducteur prudent. Avec ces cinq habitudes, tu sauras répondre même devant une image que tu n’as jamais vue.',
      ],
      [
        { heading: '#1 Installe-toi 😎' },
        'Règle ton siège, ton appuie-tête, puis tes rétroviseurs, et boucle ta ceinture en dernier. Ta jambe reste un peu pliée, pédale enfoncée, et l’appuie-tête arrive au sommet de ton crâne.',
        {
          example:
            'Par exemple : le dos contre le dossier, tends le bras. Ton poignet doit se poser sur le haut du volant.',
        },
        { tags: ['Siège', 'Appuie-tête', 'Rétroviseurs', 'Ceinture'] },
      ],
      [
        { heading: '#2 Regarde loin 👀' },
        'Cherche les indices : un ballon, des feux stop, un bus à son arrêt, des roues qui braquent. Quand tu ne vois pas, ralentis comme si quelqu’un était caché. Ton téléphone attend : le tenir coûte 135 € et 3 points, même au feu rouge.',
        { tags: ['Observer', 'Prévoir', 'Ralentir'] },
      ],
      [
        { heading: '#3 Sache qui passe 🚦' },
        'L’agent l’emporte sur les feux, et les feux sur les panneaux. Sans rien de tout cela, tu cèdes le passage à droite. Un piéton qui traverse, ou qui montre qu’il va le faire, passe toujours avant toi : l’oublier coûte 6 points.',
        { tags: ['Agent', 'Feux', 'Panneaux'] },
      ],
      [
        { heading: '#4 Reste souple 🌱' },
        'Monte les rapports tôt, garde une allure régulière et lève le pied dès que tu vois un feu rouge. Ralentis avant le virage, pas dedans. Tu économises jusqu’à 15 % de carburant, et personne n’est surpris derrière toi.',
        { tags: ['Anticiper', 'Frein moteur'] },
      ],
      [
        { heading: '#5 Contrôle et préviens ⚠️' },
        {
          picture: 'angles-morts',
          alt: 'Vue de dessus : une moto dans l’angle mort d’une voiture',
        },
        'Une moto tient en entier dans la zone que tes rétroviseurs ne montrent pas. Avant de tourner ou de changer de voie, regarde-les, tourne la tête, puis mets ton clignotant. Il prévient, mais ne te donne jamais la priorité.',
        { tags: ['Angle mort', 'Clignotant'] },
      ],
    ],
    keyFigure: '1️⃣4️⃣ m',
    recap: [
      'C’est ce que tu parcours à l’aveugle, à 50 km/h, pour une seule seconde sur un écran.',
    ],
    trivia: [
      'Oublier son clignotant coûte 3 points, autant que le téléphone.',
      'Ouvre ta portière de la main droite : ton corps pivote, et tu vois arriver les cyclistes.',
    ],
  },
  {
    name: 'Les feux du véhicule',
    picto: 'light-bulb',
    readingTime: '2 mins',
    opening: [],
    sections: [
      [
        { heading: 'Voir et être vu 💡' },
        'Tes feux éclairent la route et montrent aux autres où tu es. Une seule limite : ne jamais éblouir.',
      ],
      [
        { heading: 'Cinq feux, cinq voyants 👀' },
        'Les feux de position',
        { picture: 'feux-position', alt: 'Voyant vert à deux lampes, dans une rue éclairée' },
        { tags: ['Visibles à 150 m'] },
      ],
      [
        'Les feux de croisement',
        {
          picture: 'feux-croisement',
          alt: 'Voyant vert aux rayons vers le bas, face à une voiture',
        },
        { tags: ['Éclairent à 30 m au moins'] },
      ],
      [
        'Les feux de route',
        { picture: 'feux-route', alt: 'Voyant bleu aux rayons droits, sur une route déserte' },
        { tags: ['Éclairent à 100 m au moins'] },
      ],
      [
        'Les feux de brouillard avant',
        { picture: 'brouillard-avant', alt: 'Voyant vert aux rayons barrés, dans le brouillard' },
        { tags: ['Brouillard ou neige', 'Forte pluie'] },
      ],
      [
        'Les feux de brouillard arrière',
        {
          picture: 'brouillard-arriere',
          alt: 'Voyant orange aux rayons barrés, dans le brouillard',
        },
        { tags: ['Brouillard ou neige', 'Jamais sous la pluie'] },
      ],
      [
        'Les feux de position seuls ne suffisent qu’en ville bien éclairée.',
        'Quitte les feux de route dès que tu croises ou que tu suis quelqu’un.',
      ],
      [
        { heading: 'Quand passer en croisement ? 🌧️' },
        'La nuit, chaque fois que tes feux de route gêneraient.',
        'De jour, dès qu’il pleut, qu’il neige ou qu’il y a du brouillard.',
        'Dans tous les tunnels, même éclairés.',
        { tags: ['Nuit', 'Pluie', 'Brouillard', 'Tunnel'] },
      ],
    ],
    keyFigure: '3️⃣0️⃣ m',
    recap: [
      'C’est la portée minimale de tes feux de croisement. À 80 km/h, il t’en faut près du double pour t’arrêter.',
    ],
    trivia: [
      'Sur bien des voitures, les feux de jour n’allument pas l’arrière : par temps sombre, passe toi-même en feux de croisement.',
    ],
  },
  {
    name: 'La sécurité',
    picto: 'safety-vest',
    readingTime: '2 mins',
    opening: [],
    sections: [
      [
        { heading: 'Tout le monde s’attache 👍' },
        'La ceinture est obligatoire à toutes les places, et tu réponds de tes passagers de moins de 18 ans. Avant 10 ans, un enfant voyage à l’arrière, dans un siège adapté. Un bébé dos à la route peut être devant, airbag désactivé.',
      ],
      [
        { heading: 'Ni alcool ni drogue ⛔' },
        'En permis probatoire, c’est interdit dès *0,2 g/l* de sang : zéro verre. Ensuite, dès *0,5 g/l*. À partir de 0,8 g/l, ou avec la moindre trace de drogue, c’est un délit. Dans tous les cas, tu perds au moins 6 points.',
      ],
      [
        { heading: 'La fatigue prévient 😴' },
        'Bâillements, paupières lourdes, nuque raide : arrête-toi et dors 15 à 20 minutes. L’air frais et la musique ne font que masquer le danger.',
      ],
      [
        { heading: 'En cas d’accident ⚠️' },
        'Allume tes feux de détresse et mets ton gilet avant de sortir. Appelle le *112*. Couvre le blessé et parle-lui, sans le déplacer, sans retirer son casque et sans le faire boire. Sur autoroute, tout le monde attend derrière la glissière.',
        { tags: ['Protéger', 'Alerter', 'Secourir'] },
      ],
    ],
    keyFigure: '2️⃣ h',
    recap: [
      'C’est le temps de conduite après lequel la pause s’impose, même si tu te sens en forme.',
    ],
    trivia: [
      'Un choc à 50 km/h 🤕 équivaut à une chute de 10 m, soit trois étages.',
      'Ni le café ni la douche n’éliminent l’alcool : compte environ deux heures par verre.',
    ],
  },
  {
    name: 'Les distances',
    picto: 'straight-ruler',
    readingTime: '4 mins',
    opening: [],
    sections: [
      [
        { heading: 'La distance de réaction ⏱️' },
        'Entre le danger et ton pied sur le frein, il se passe environ une seconde, et ta voiture ne ralentit pas. Pour savoir ce qu’elle parcourt, multiplie le chiffre des dizaines par ^3^ : à 50 km/h, près de 15 m. La fatigue, l’alcool et le téléphone allongent ce temps.',
      ],
      [
        { heading: 'La distance de freinage 🌧️' },
        'Elle commence quand tu appuies sur le frein et finit quand la voiture est arrêtée.',
        'Elle grandit bien plus vite que ta vitesse : à vitesse double, elle est ^4^ fois plus longue.',
        'Sur sol mouillé, elle est multipliée par ^2^. Des pneus usés ou une voiture chargée l’allongent encore.',
        { tags: ['Vitesse', 'Adhérence', 'Pneus', 'Charge'] },
      ],
      [
        { heading: 'La distance de sécurité 🚗' },
        'Laisse au moins deux secondes entre le véhicule de devant et toi. En mètres, c’est à peu près le chiffre des dizaines multiplié par ^6^.',
        'Sur autoroute, regarde la ligne de la bande d’arrêt d’urgence : un trait, danger ; deux traits, sécurité.',
        { tags: ['2 secondes'] },
      ],
      [
        '*La distance d’arrêt*, c’est la réaction plus le freinage. Sur sol sec, multiplie le chiffre des dizaines par lui-même :',
        {
          table: [
            ['Vitesse', 'De tête', 'Arrêt'],
            ['^5^0 km/h', '^5^ × ^5^', '25 m'],
            ['^8^0 km/h', '^8^ × ^8^', '64 m'],
            ['^9^0 km/h', '^9^ × ^9^', '81 m'],
            ['^11^0 km/h', '^11^ × ^11^', '121 m'],
            ['^13^0 km/h', '^13^ × ^13^', '169 m'],
          ],
        },
        'C’est un *ordre de grandeur*, qui compte large à grande vitesse. Sous la pluie, *ajoute la moitié* : à 50 km/h, près de 40 m.',
        { tags: ['Réaction', 'Freinage', 'Arrêt'] },
      ],
    ],
    keyFigure: '2',
    recap: [
      'C’est le nombre de secondes à laisser devant toi, à toutes les vitesses. Rouler plus près coûte 135 € et 3 points.',
    ],
    trivia: [
      'Pour compter deux secondes, dis « un crocodile, deux crocodiles » quand la voiture de devant passe un poteau. Tu y es déjà ? Lève le pied.',
    ],
  },
];
