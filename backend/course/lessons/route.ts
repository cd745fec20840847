/*
 * Lessons on driving where the road itself makes things harder: night and weather first, then the
 * motorway, then level crossings and tunnels. Nothing is computed here apart from the signs()
 * calls, which turn sign codes into pictures as the module loads. Other pictures are scene
 * descriptions, with a view, a place and the vehicles or objects in it, chosen to show the
 * situation the neighbouring text explains. The exported array is mutable and shared by its
 * importers, so code that sorts or edits it in place would change it for the others too.
 */
import { signs, type Lesson } from '../lesson.ts';

/**
 * Figures are repeated between text and memo and must change together. In 302 the fog text gives
 * 50 m of visibility and 50 km/h, and the memo adds a 50 m gap to make its three fifties. In 301
 * stopping from 80 km/h takes nearly 60 m: more than the 30 m lit by low beam, less than the 100 m
 * of high beam, hence the advice to switch or slow down. Pictures carry rules too: the fog scene
 * shows a car with rear fog lights, the rain scene does not, because the text forbids them in
 * rain. A vehicle's lane may be a number, negative included, or 'shoulder'.
 */
export const lessons: Lesson[] = [
  {
    id: 301,
    subtheme: 'La nuit et la météo',
    name: 'Conduire la nuit',
    paragraphs: [
      {
        title: 'Rouler à la portée de ses feux',
        picture: {
          view: 'road',
          place: 'forest',
          time: 'night',
          beams: 'high',
          mirror: false,
          telltales: ['high-beam'],
        },
        text: `Les feux de croisement éclairent à *30 m* au moins, les feux de route à *100 m*. À 80 km/h, il te faut près de 60 m pour t’arrêter : sur une route sombre, passe en feux de route ou ralentis.
        Reviens en feux de croisement dès que tu *croises* ou que tu *suis* quelqu’un.`,
      },
      {
        title: 'Si tu es ébloui',
        picture: {
          view: 'road',
          place: 'country',
          time: 'night',
          beams: 'low',
          mirror: false,
          vehicles: [{ kind: 'car', lane: -1, at: 20, lights: 'dazzle' }],
        },
        text: `Tes yeux mettent plusieurs secondes à s’en remettre. Ralentis et regarde le *bord droit* de la chaussée pour garder ta trajectoire. Face à un soleil bas, baisse le pare-soleil et allume tes feux de croisement.
        La nuit, tu avertis par un appel de phares : le klaxon reste pour le danger immédiat.`,
      },
    ],
    memo: 'tu dois pouvoir t’arrêter dans ce que tu éclaires.',
  },
  {
    id: 302,
    subtheme: 'La nuit et la météo',
    name: 'Pluie, brouillard et vent',
    paragraphs: [
      {
        title: 'La pluie',
        picture: {
          view: 'road',
          place: 'country',
          weather: 'rain',
          beams: 'low',
          mirror: false,
          vehicles: [{ kind: 'car', at: 24 }],
        },
        text: `Sur sol mouillé, ta distance de freinage *double*. Les premières gouttes sont les plus traîtres : avec la poussière, elles forment un film glissant.
        Allume tes feux de croisement. Sous une forte pluie, tu peux ajouter les feux de brouillard avant, mais *jamais ceux de l’arrière* : ils éblouissent.`,
      },
      {
        title: 'L’aquaplanage',
        text: `Ton volant devient tout léger ? Tes pneus flottent sur l’eau. La vitesse et des pneus usés ou sous-gonflés en sont la cause.
        *Lève le pied*, garde le volant droit et ne freine pas. Devant une route inondée, fais demi-tour : 30 cm d’eau peuvent emporter une voiture.`,
      },
      {
        title: 'Le brouillard',
        picture: {
          view: 'road',
          place: 'country',
          weather: 'fog',
          mirror: false,
          vehicles: [{ kind: 'car', at: 16, lights: 'rear-fog' }],
        },
        text: `Allume tes feux de croisement et de brouillard, avant et arrière. Les feux de route ne feraient qu’un mur blanc devant toi.
        Sans repères, tu te crois plus lent que tu ne l’es : regarde ton compteur. Si tu vois à moins de *50 m*, tu roules à *50 km/h* au plus.`,
      },
      {
        title: 'Le vent',
        picture: signs('A24'),
        text: `Une rafale te pousse d’un coup sur un pont, à la sortie d’un tunnel ou d’un bois, ou quand tu finis de dépasser un camion. Ralentis, tiens bien ton volant et écarte-toi davantage des deux-roues.`,
      },
    ],
    memo: 'dans le brouillard, trois fois 50 : 50 m de visibilité, 50 km/h, 50 m d’écart.',
  },
  {
    id: 303,
    subtheme: 'La nuit et la météo',
    name: 'L’hiver et la montagne',
    paragraphs: [
      {
        title: 'Neige et verglas',
        picture: {
          view: 'road',
          place: 'mountain',
          weather: 'snow',
          mirror: false,
          vehicles: [{ kind: 'snow-plough', at: 18, beacon: true }],
        },
        text: `Le verglas se forme d’abord sur les *ponts*, en sous-bois et à l’ombre. Sous 3 °C, ralentis, augmente tes distances et fais des gestes très doux.
        Il est interdit de dépasser un chasse-neige au travail.`,
      },
      {
        title: 'Les équipements d’hiver',
        picture: signs('B26', 'B44'),
        text: `Un panneau blanc bordé de rouge, avec une montagne, un pneu et des chaînes, marque l’entrée de certaines zones de montagne ; le même, barré, en marque la sortie. Dans ces zones, du *1er novembre au 31 mars*, il te faut au choix :
        - quatre pneus hiver avec le symbole alpin (le marquage M+S seul ne suffit plus) ;
        - des chaînes ou des chaussettes à bord, pour deux roues motrices.
        Au rond bleu, tu montes tes chaînes tout de suite ; barré de rouge, il met fin à l’obligation. Les pneus hiver sont admis, sauf panonceau contraire. Retire tes chaînes dès que la route n’est plus enneigée.`,
      },
      {
        title: 'Virages et descentes',
        picture: signs('A16:10', 'C26a'),
        text: `Tu ralentis *avant* le virage, en ligne droite. Dans une longue descente, tu rétrogrades : le *frein moteur* retient la voiture et tes freins ne chauffent pas.
        La voie de détresse arrête un véhicule qui n’a plus de freins. Elle doit toujours rester libre.`,
      },
    ],
    memo: 'descends une côte sur le rapport qui servirait à la monter.',
  },
  {
    id: 304,
    subtheme: 'L’autoroute',
    name: 'Entrer sur l’autoroute et en sortir',
    paragraphs: [
      {
        title: 'Qui peut y rouler',
        picture: signs('C207', 'C208'),
        text: `L’autoroute est fermée à tout ce qui est lent : piétons, vélos, cyclomoteurs, voitures sans permis et tracteurs.
        Avant de partir, vérifie ton carburant et tes pneus : tu ne pourras t’arrêter que sur une aire.`,
      },
      {
        title: 'S’insérer',
        picture: {
          view: 'top',
          layout: 'motorway-entry',
          vehicles: [
            { us: true, along: 30, lane: 0, indicator: 'left', does: 'move-left' },
            { kind: 'lorry', along: 75, lane: 1 },
          ],
        },
        text: `Ceux qui roulent sur l’autoroute ont la *priorité*. Sers-toi de toute la voie d’accélération pour prendre leur vitesse, contrôle rétroviseurs et angle mort, mets ton clignotant, puis glisse-toi dans un espace libre.`,
      },
      {
        title: 'Prendre la sortie',
        picture: {
          view: 'road',
          place: 'motorway',
          mirror: false,
          rightLane: 'exit',
          signs: [{ sign: 'B14:90', at: 12 }],
        },
        text: `Range-toi à droite bien avant, mets ton clignotant et ne freine qu’une fois *sur la voie de sortie*. Regarde ton compteur : après l’autoroute, 70 km/h paraissent très lents.
        Sortie ratée ? Prends la suivante. Reculer ou faire demi-tour coûte 135 € et *4 points*.`,
      },
    ],
    memo: 'on accélère avant d’entrer, on freine après être sorti.',
  },
  {
    id: 305,
    subtheme: 'L’autoroute',
    name: 'Rouler sur l’autoroute',
    paragraphs: [
      {
        title: 'La bonne voie',
        picture: {
          view: 'road',
          place: 'motorway',
          lanes: 3,
          vehicles: [
            { kind: 'lorry', at: 34 },
            { kind: 'car', lane: 2, at: 22 },
          ],
        },
        text: `Tu roules sur la voie *la plus à droite* dès qu’elle est libre : les autres servent à dépasser. Chaque changement de voie s’annonce au clignotant ; l’oublier coûte 3 points. Avec une caravane, au-delà de 7 m en tout, tu restes sur les deux voies de droite.
        Une voie marquée d’un losange blanc est réservée, entre autres, au covoiturage : il faut y être au moins deux à bord.`,
      },
      {
        title: 'La bande d’arrêt d’urgence',
        picture: {
          view: 'road',
          place: 'motorway',
          mirror: false,
          vehicles: [{ kind: 'road-service', lane: 'shoulder', at: 13, beacon: true }],
        },
        text: `Elle sert à une panne ou à un malaise, jamais à téléphoner ni à se reposer. Y rouler coûte 135 € et 3 points.
        Un véhicule y est arrêté avec un gyrophare ou ses feux de détresse ? Tu *ralentis et tu changes de voie*, ou tu t’écartes le plus possible : c’est le corridor de sécurité.`,
      },
    ],
    memo: 'quelqu’un au bord, une voie d’écart.',
  },
  {
    id: 306,
    subtheme: 'Les passages délicats',
    name: 'Les passages à niveau',
    paragraphs: [
      {
        title: 'Les reconnaître',
        picture: signs('A7', 'A8', 'J10a'),
        text: `La barrière annonce un passage avec barrières. La locomotive annonce un passage sans barrière : à toi de regarder et d’écouter.
        Les balises comptent à rebours : trois bandes à *150 m*, deux à *100 m*, une à *50 m*.`,
      },
      {
        title: 'Les franchir',
        picture: {
          view: 'road',
          place: 'country',
          mirror: false,
          railway: { at: 12, barriers: 'down', lights: 'flashing' },
        },
        text: `Dès que le feu rouge clignote ou que les barrières bougent, c’est l’*arrêt absolu*. Passer coûte 135 € et 4 points. Tu ne repars que feu éteint.
        Ne t’engage que si tu as la place de ressortir de l’autre côté.`,
      },
      {
        title: 'Bloqué sur les rails',
        text: `Si la voiture roule, *avance* : la barrière est faite pour céder.
        Sinon, fais sortir tout le monde, éloignez-vous des voies et préviens aussitôt par le téléphone du passage à niveau.`,
      },
    ],
    memo: 'un train peut en cacher un autre.',
  },
  {
    id: 307,
    subtheme: 'Les passages délicats',
    name: 'Les tunnels',
    paragraphs: [
      {
        title: 'Traverser un tunnel',
        picture: signs('C111', 'B17:70', 'C8'),
        text: `Allume tes *feux de croisement*, même si le tunnel est éclairé, et retire tes lunettes de soleil. Respecte l’écart affiché, et garde de la distance même à l’arrêt.
        Demi-tour, marche arrière et arrêt sont interdits. En cas de panne, allume tes feux de détresse et rejoins si tu peux un emplacement d’arrêt d’urgence. Appelle depuis le poste marqué SOS : il dit où tu es.`,
      },
      {
        title: 'En cas d’incendie',
        picture: {
          view: 'road',
          place: 'tunnel',
          mirror: false,
          vehicles: [{ kind: 'car', at: 12, brake: true }],
          things: [
            { kind: 'smoke', at: 15, lane: -1 },
            { kind: 'smoke', at: 17 },
            { kind: 'exit-door', at: 11 },
          ],
        },
        text: `La fumée tue plus vite que le feu. N’attends pas dans ta voiture :
        - coupe le moteur ;
        - laisse la clé à bord, pour les pompiers ;
        - rejoins *à pied* l’issue de secours la plus proche, signalée en vert.`,
      },
    ],
    memo: 'de la fumée ? La clé reste, toi tu pars.',
  },
];
