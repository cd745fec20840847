/*
 * Lessons on reading what the road tells a driver: signs first, then traffic lights and police
 * gestures, then ground markings. Sign pictures go through signs(), which takes a list of codes,
 * or objects when a sign needs a plate under it, and the two forms can be mixed in one call.
 * Lights and markings are described as literals instead; the light pictures use the 'sign' view
 * with an empty signs list. Many texts name the pictured items in the order they are given, so
 * text and picture have to be edited side by side.
 */
import { signs, type Lesson } from '../lesson.ts';

/**
 * A colon in a sign code introduces what is written on the sign, be it a speed, a height with a
 * French decimal comma as in 'B12:2,3', or a place name. Plates are free text, where {lorry} or
 * {bike} stands for a drawing, and their arrows matter: '300 m' is a distance to go, while '↑ 2 km
 * ↑' is a length, so losing the arrows would reverse the lesson. Order matters too: in 103 'B1',
 * 'B0', 'B3' match the three meanings listed after 'Ici'. The two scenes in 106 differ only in the
 * officer's signal, which isolates the gesture being taught.
 */
export const lessons: Lesson[] = [
  {
    id: 101,
    subtheme: 'Les panneaux',
    name: 'Lire un panneau',
    paragraphs: [
      {
        title: 'La forme et la couleur',
        picture: signs('A14', 'B14:50', 'B21b'),
        text: `Avant même le dessin, la forme et la couleur te disent quoi faire :
        - triangle à bord rouge : un *danger* ;
        - rond à bord rouge : une *interdiction* ;
        - rond bleu : une *obligation* ;
        - carré bleu : une *indication*.`,
      },
      {
        title: 'Les panonceaux',
        picture: signs(
          { sign: 'A1a', panel: '300 m' },
          { sign: 'B14:70', panel: '↑ 2 km ↑' },
          { sign: 'B3', panel: '{lorry}' },
        ),
        text: `La petite plaque sous un panneau précise son message :
        - un chiffre seul donne la *distance* : cela commence plus loin ;
        - un chiffre entre deux flèches donne l’*étendue* : cela commence ici et dure sur cette longueur ;
        - un véhicule dessiné : le panneau ne vaut que pour cette catégorie.`,
      },
      {
        title: 'Qui l’emporte sur qui ?',
        text: `Quand deux signaux se contredisent, tu obéis dans cet ordre :
        - l’agent qui règle la circulation ;
        - les feux ;
        - les panneaux ;
        - la règle générale, comme la priorité à droite.`,
      },
    ],
    memo: 'le triangle prévient, le rond ordonne, le carré informe.',
  },
  {
    id: 102,
    subtheme: 'Les panneaux',
    name: 'Les dangers',
    paragraphs: [
      {
        title: 'Un triangle, et tu lèves le pied',
        picture: signs('A1c', 'A13a', 'A4'),
        text: `Un panneau de danger est posé environ *150 m* avant le danger hors agglomération, et *50 m* avant en ville. Il te laisse le temps de ralentir et de chercher des yeux ce qu’il annonce.
        Ici : des virages dont le premier va à droite, un lieu fréquenté par des enfants, une chaussée glissante.
        Un virage dessiné se lit de bas en haut, comme ta route.`,
      },
      {
        title: 'Trois triangles à bien connaître',
        picture: signs('A18', 'A15b', 'A19'),
        text: `Ces trois-là reviennent souvent :
        - les deux flèches : la circulation est à double sens *dès le panneau*, c’est l’exception ;
        - le cerf : des animaux sauvages, surtout à l’aube et au crépuscule ;
        - les pierres : le danger vient surtout de celles qui sont déjà sur la route.`,
      },
      {
        title: 'Le jaune est temporaire',
        picture: signs('AK5', 'AK22', 'AK30'),
        text: `Un fond jaune annonce un danger passager : travaux, gravillons, bouchon. Le panneau vaut *tant qu’il est là*, même si le chantier est désert, et les limites de vitesse qui l’accompagnent aussi. Une route barrée le reste aussi : passer outre coûte 135 € et 3 points.`,
      },
      {
        title: 'Bosse, vélo, accident',
        picture: signs('A2b', 'A21', 'AK31'),
        text: `Une seule bosse annonce un ralentisseur ; avec deux, c’est un cassis ou un dos-d’âne.
        Le vélo annonce des cyclistes qui débouchent *de droite ou de gauche*. La voiture renversée signale un accident.`,
      },
    ],
    memo: '50 m là où tu roules à 50, trois fois plus sur route.',
  },
  {
    id: 103,
    subtheme: 'Les panneaux',
    name: 'Interdictions et obligations',
    paragraphs: [
      {
        title: 'Le rond rouge interdit',
        picture: signs('B1', 'B0', 'B3'),
        text: `Une interdiction commence *au panneau*. Elle dure jusqu’au panneau de fin ou jusqu’à la prochaine intersection.
        Ici : le sens interdit, la circulation interdite dans les deux sens, et l’interdiction de dépasser les véhicules à moteur, sauf les deux-roues sans side-car.`,
      },
      {
        title: 'Le rond bleu oblige',
        picture: signs('B21a1', 'B22a', 'B25:30'),
        text: `Un rond bleu ne te laisse pas le choix : contourner l’obstacle par la droite, prendre la piste quand tu es à vélo, rouler à 30 km/h au moins.
        Regarde bien la forme : un chiffre dans un rond rouge est un *maximum*, dans un rond bleu un *minimum*, dans un carré bleu un simple *conseil*.`,
      },
      {
        title: 'Les panneaux de fin',
        picture: signs('B31', 'B33:70', 'B43:30'),
        text: `Un rond blanc barré de noir met fin à une interdiction. Sans dessin, il met fin à *toutes* celles qui visent les véhicules en mouvement, mais pas à celles du stationnement. Les limites générales de vitesse, elles, restent.
        Un rond bleu barré de rouge met fin à une obligation.`,
      },
      {
        title: 'Tourner, ou ne pas tourner',
        picture: signs('B2a', 'B2c', 'B21d2'),
        text: `Le rond rouge barré interdit seulement ce qu’il dessine : tourner à gauche, ou faire demi-tour. Le rond bleu ne te laisse que *les directions de ses flèches*.`,
      },
      {
        title: 'Qui est concerné ?',
        picture: signs('B7a', 'B3a', 'B12:2,3'),
        text: `Regarde ce qui est dessiné :
        - une voiture et une moto : interdit aux véhicules à moteur, sauf aux cyclomoteurs. Si un cyclomoteur s’y ajoute, il est interdit aussi ;
        - un camion rouge : seuls les camions de plus de 3,5 t ne peuvent pas dépasser ;
        - des pointes en haut et en bas : une *hauteur* maximale, chargement compris. Sur les côtés, une *largeur*.`,
      },
    ],
    memo: 'rouge, je ne dois pas ; bleu, je dois ; barré, c’est fini.',
  },
  {
    id: 104,
    subtheme: 'Les panneaux',
    name: 'Indications, zones et directions',
    paragraphs: [
      {
        title: 'Le carré bleu informe',
        picture: signs('C12', 'C13a', 'C107'),
        text: `Un carré bleu décrit la route : un sens unique, une impasse, une route à accès réglementé. Sur celle-ci, les règles ressemblent à celles de l’autoroute : ni piéton, ni vélo, ni demi-tour, et *110 km/h* au plus si les deux sens sont séparés.`,
      },
      {
        title: 'Les zones apaisées',
        picture: signs('B30', 'B52', 'B54'),
        text: `Une zone vaut dans toutes ses rues, jusqu’au panneau de sortie :
        - zone 30 : *30 km/h* ;
        - zone de rencontre : *20 km/h*, les piétons sont prioritaires et peuvent marcher sur la chaussée ;
        - aire piétonne : seuls les véhicules autorisés y entrent, *au pas*.`,
      },
      {
        title: 'Entrer en agglomération',
        picture: signs('EB10:Valmont', 'EB20:Valmont', 'E31:Les Granges'),
        text: `Le nom bordé de rouge marque l’entrée en agglomération : *50 km/h* au plus, et pas de klaxon sauf danger immédiat. Le même nom barré en marque la sortie.
        Un nom blanc sur fond noir est un lieu-dit : la limite de vitesse ne change pas.`,
      },
      {
        title: 'Trouver sa route',
        picture: signs('D21b:Lyon', 'D21v:Valence', 'D21:Valmont 4'),
        text: `La couleur d’un panneau de direction te dit par où tu passes :
        - bleu : par l’autoroute ;
        - vert : par les grands axes ;
        - blanc : par les routes locales ;
        - jaune : par une déviation.`,
      },
      {
        title: 'Pour les vélos et les piétons',
        picture: signs('C13d', 'C115', { sign: 'B1', panel: 'SAUF {bike}' }),
        text: `Certaines voies ne se ferment qu’à ta voiture :
        - l’impasse avec un vélo et un piéton : eux peuvent passer ;
        - la *voie verte* : réservée aux piétons, aux vélos et aux trottinettes ;
        - le sens interdit « sauf vélos » : il vaut toujours pour les scooters.`,
      },
    ],
    memo: 'le mot « zone » ne s’arrête pas au prochain carrefour.',
  },
  {
    id: 105,
    subtheme: 'Les feux et les agents',
    name: 'Les feux de circulation',
    paragraphs: [
      {
        title: 'Rouge, orange, vert',
        picture: {
          view: 'sign',
          place: 'city',
          signs: [],
          lights: [{ colour: 'red' }, { colour: 'amber' }, { colour: 'green' }],
        },
        text: `Chaque couleur a sa règle :
        - rouge, fixe ou clignotant : *arrêt absolu*. Le griller coûte 135 € et 4 points ;
        - orange (le code dit « jaune ») : tu t’arrêtes, sauf si tu ne peux plus le faire sans danger ;
        - vert : tu passes, si tu es sûr de ne pas rester bloqué dans le carrefour.`,
      },
      {
        title: 'Quand le feu clignote',
        picture: {
          view: 'sign',
          place: 'city',
          signs: [],
          lights: [{ colour: 'flashing-amber' }, { colour: 'red', flashingArrow: 'right' }],
        },
        text: `Un feu orange clignotant ou éteint ne règle plus la priorité : tu suis les panneaux et, s’il n’y en a pas, la *priorité à droite*.
        Une flèche jaune qui clignote à côté du rouge te permet de passer dans sa direction, en cédant le passage aux piétons et aux véhicules.`,
      },
      {
        title: 'Les signaux pour une voie ou pour les vélos',
        picture: {
          view: 'sign',
          place: 'plain',
          signs: [],
          lights: [
            { colour: 'red', kind: 'lane-closed' },
            { colour: 'green', kind: 'lane-open' },
            { colour: 'red', kind: 'bike-go' },
          ],
        },
        text: `Au-dessus d’une voie, la croix rouge la ferme et la flèche verte l’ouvre. Une flèche oblique qui clignote te demande de la quitter.
        Le petit triangle avec un vélo permet aux cyclistes et aux trottinettes électriques de passer au rouge dans le sens de la flèche, en cédant à tous. Il ne vaut *jamais* pour une voiture ou un scooter.`,
      },
    ],
    memo: 'l’orange est le début du rouge, pas la fin du vert.',
  },
  {
    id: 106,
    subtheme: 'Les feux et les agents',
    name: 'Les gestes de l’agent',
    paragraphs: [
      {
        title: 'De face ou de dos : arrêt',
        picture: {
          view: 'road',
          mirror: false,
          junction: { kind: 'crossroads', at: 8 },
          people: [{ kind: 'police', at: 6, where: 'crossing', signal: 'arms-out' }],
        },
        text: `Les gestes d’un agent l’emportent sur *tout* : les feux, les panneaux et les règles de priorité. Si tu le vois de face ou de dos, tu t’arrêtes, même au feu vert.
        S’il lève un bras, tout le monde s’arrête. Ceux qui sont déjà dans le carrefour le libèrent.`,
      },
      {
        title: 'De profil : passage',
        picture: {
          view: 'road',
          mirror: false,
          junction: { kind: 'crossroads', at: 8 },
          people: [{ kind: 'police', at: 6, where: 'crossing', signal: 'profile' }],
        },
        text: `Quand tu vois l’agent de profil, la voie est libre pour toi, même au feu rouge. S’il balance le bras de haut en bas, tu ralentis.
        S’il te fait signe de te ranger, tu t’arrêtes : refuser est un délit, qui coûte *6 points*.`,
      },
    ],
    memo: 'de face ou de dos, l’agent est un mur ; de profil, une porte ouverte.',
  },
  {
    id: 107,
    subtheme: 'Le marquage au sol',
    name: 'Les lignes',
    paragraphs: [
      {
        title: 'La ligne continue',
        picture: { view: 'road', place: 'country', mirror: false, centre: 'solid', bend: 'left' },
        text: `Tu ne peux ni la franchir (*3 points*), ni rouler dessus (*1 point*), même pour un demi-tour sur une route vide.
        Une exception : tu peux la chevaucher pour dépasser un vélo ou une trottinette électrique, si tu vois assez loin.`,
      },
      {
        title: 'Les lignes discontinues',
        picture: {
          view: 'road',
          place: 'country',
          mirror: false,
          high: true,
          centre: 'dashed-ours',
        },
        text: `Une ligne discontinue se franchit pour dépasser ou pour tourner. Quand deux lignes sont accolées, seule compte *celle de ton côté*.
        Des traits longs et très rapprochés forment une ligne de dissuasion : tu n’y dépasses qu’un véhicule lent, comme un tracteur.`,
      },
      {
        title: 'Les flèches de rabattement',
        picture: {
          view: 'road',
          place: 'country',
          mirror: false,
          high: true,
          centre: 'warning',
          arrows: [
            { at: 5.8, to: 'merge-right' },
            { at: 17.2, to: 'merge-right' },
          ],
        },
        text: `Ces flèches courbes annoncent une ligne continue. Si tu es en train de dépasser, tu termines et tu *reviens à droite*. Sinon, tu ne commences pas.`,
      },
    ],
    memo: 'une ligne continue est un mur, une ligne discontinue une porte.',
  },
  {
    id: 108,
    subtheme: 'Le marquage au sol',
    name: 'Flèches, couleurs et sas vélo',
    paragraphs: [
      {
        title: 'Choisir sa voie',
        picture: {
          view: 'road',
          mirror: false,
          lanes: 2,
          high: true,
          between: 'solid',
          arrows: [
            { lane: 1, at: 6, to: 'right' },
            { lane: 2, at: 6, to: 'straight' },
          ],
          junction: { kind: 'crossroads' },
        },
        text: `Avant un carrefour, les flèches donnent une direction à chaque voie. Place-toi tôt : une fois la ligne devenue continue, la flèche est une *obligation*. Tu t’es trompé ? Suis-la, et fais un détour.`,
      },
      {
        title: 'Le jaune et le bleu',
        picture: { view: 'road', mirror: false, edge: 'yellow-solid' },
        text: `La couleur d’un marquage a un sens :
        - jaune discontinu au bord du trottoir : stationnement interdit, arrêt permis ;
        - jaune continu : arrêt et stationnement interdits ;
        - zigzag jaune : arrêt de bus ;
        - bleu : stationnement avec disque ;
        - lignes jaunes sur la chaussée : des travaux, elles remplacent les blanches.`,
      },
      {
        title: 'Le sas vélo',
        picture: {
          view: 'road',
          mirror: false,
          cycleBox: 5,
          junction: { kind: 'crossroads', at: 20 },
          lights: [{ colour: 'red', at: 10 }],
        },
        text: `Devant certains feux, l’espace entre deux lignes est réservé aux vélos et aux trottinettes électriques : ils y sont bien vus et partent avant toi. Tu t’arrêtes à la *première ligne*, même si le sas est vide.`,
      },
    ],
    memo: 'plus la ligne jaune est pleine, plus elle interdit.',
  },
];
