/*
 * Supplies the driving-rules lessons on speed, spacing, junctions and overtaking as one constant
 * array, with no logic beyond building it. Each lesson holds an ordered run of paragraphs and
 * closes on a one-line memo, and a paragraph may pair its text with a picture. Pictures are either
 * plain scene objects or the results of bars and signs, which run once, when the module is first
 * loaded, so an error thrown there would stop the import. Text and picture are tied only by
 * wording: a sentence may name a colour, a side or a position that the scene beside it has to
 * show.
 */
import { bars, signs, type Lesson } from '../lesson.ts';

/**
 * Ids run from 201 in array order, and lessons sharing a subtheme sit together and repeat its
 * string exactly. Keep sign codes in the order the text describes them: AB2, AB6, AB7 match the
 * crossed arrow, yellow diamond and barred diamond. In top views, a larger along is further ahead
 * for traffic from the west, so 70 leads our car at 25. The right-hand priority scene needs the
 * blue car from the east, which is the right of a car heading north. The two-second bars are speed
 * / 3.6 × 2: 50 gives 27.8, shown as 28, while the mental rule 5 × 6 gives 30.
 */
export const lessons: Lesson[] = [
  {
    id: 201,
    subtheme: 'Vitesse et distances',
    name: 'Les limitations de vitesse',
    paragraphs: [
      {
        title: 'Par temps sec',
        picture: signs('B14:50', 'B14:80', 'B14:130'),
        text: `Sans autre panneau, ton maximum est de :
        - *50 km/h* en agglomération ;
        - *80 km/h* sur une route à double sens, 90 du côté qui a au moins deux voies ;
        - *110 km/h* quand un terre-plein sépare les deux sens ;
        - *130 km/h* sur autoroute.
        Certains départements relèvent des routes à 90 km/h : un panneau le dit.`,
      },
      {
        title: 'Sous la pluie et en permis probatoire',
        text: `Dès qu’il pleut, et par tous les temps pendant ta période probatoire, les limites baissent :
        - 130 devient *110* ;
        - 110 devient *100* ;
        - 90 devient *80*.
        Les deux baisses ne s’ajoutent pas. Et si tu vois à moins de 50 m, c’est *50 km/h* partout, même sur autoroute.`,
      },
      {
        title: 'Un maximum, pas un objectif',
        text: `La limite suppose une route sèche et dégagée. Tu ralentis près des piétons et des cyclistes, dans les virages et au sommet des côtes.
        Rouler trop lentement sans raison est interdit aussi : sur la voie la plus à gauche d’une autoroute fluide, c’est *80 km/h au moins*.`,
      },
    ],
    memo: 'un jeune conducteur roule comme s’il pleuvait : 110, 100, 80.',
  },
  {
    id: 202,
    subtheme: 'Vitesse et distances',
    name: 'La distance de sécurité',
    paragraphs: [
      {
        title: 'Deux secondes au moins',
        picture: {
          view: 'top',
          layout: 'road',
          gap: '2 s',
          vehicles: [
            { us: true, from: 'west', along: 25 },
            { from: 'west', along: 70 },
          ],
        },
        text: `Quand le véhicule devant toi passe un repère, compte « un crocodile, deux crocodiles ». Si tu atteins le repère avant la fin, tu es trop près.
        Ces *2 secondes* sont un minimum : ne pas les laisser coûte 135 € et 3 points. Sous la pluie, prends plus de marge.`,
      },
      {
        title: 'Deux secondes, en mètres',
        picture: bars('Parcouru en 2 secondes', 'm', {
          '50 km/h': 28,
          '90 km/h': 50,
          '130 km/h': 72,
        }),
        text: `De tête, multiplie le chiffre des dizaines par *6* : à 50 km/h, 5 × 6 donne environ 30 m.
        Sur autoroute, laisse devant toi *deux traits* de la ligne de la bande d’arrêt d’urgence. Et si on te colle, ne freine pas sec : augmente l’écart devant toi pour pouvoir ralentir en douceur.`,
      },
    ],
    memo: 'un trait, danger ; deux traits, sécurité.',
  },
  {
    id: 203,
    subtheme: 'Les intersections',
    name: 'La priorité à droite',
    paragraphs: [
      {
        title: 'La règle de base',
        picture: {
          view: 'top',
          layout: 'crossroads',
          vehicles: [
            { us: true, from: 'south', to: 'north' },
            { from: 'east', to: 'west', colour: 'blue' },
          ],
        },
        text: `Sans panneau ni feu, tu cèdes le passage à tout véhicule qui vient de *ta droite*, vélo compris. Ici, la voiture bleue passe avant la tienne, en orange.
        Un refus de priorité coûte 135 € et *4 points*.`,
      },
      {
        title: 'Le panneau et les exceptions',
        picture: signs('AB1', 'J3'),
        text: `Le triangle à croix noire rappelle une priorité à droite. La balise à bague rouge signale seulement une intersection.
        Celui qui sort d’un *parking*, d’un *chemin de terre* ou d’une cour cède le passage à tout le monde, même s’il vient de droite.`,
      },
      {
        title: 'Tourner à gauche',
        picture: {
          view: 'top',
          layout: 'crossroads',
          vehicles: [
            { us: true, from: 'south', to: 'west', indicator: 'left' },
            { from: 'north', to: 'south', colour: 'blue' },
          ],
        },
        text: `Tu mets ton clignotant et tu te places près du milieu de la chaussée, ou tout à gauche dans un sens unique. Tu laisses passer ceux qui arrivent *en face*.
        À gauche comme à droite, tu cèdes aussi aux piétons qui traversent et aux cyclistes de la piste que tu coupes.`,
      },
    ],
    memo: 'rien n’est indiqué ? Regarde à droite.',
  },
  {
    id: 204,
    subtheme: 'Les intersections',
    name: 'Stop, cédez le passage et route prioritaire',
    paragraphs: [
      {
        title: 'Quand tu cèdes le passage',
        picture: signs('AB4', 'AB3a'),
        text: `Au stop, tu marques un *arrêt complet* à la ligne, même si personne n’arrive. Au « cédez le passage », tu ralentis et tu ne t’arrêtes que s’il le faut.
        Dans les deux cas, tu laisses passer à droite *et* à gauche.
        Le triangle avec une distance annonce un « cédez le passage » ; avec le mot « stop », un stop.`,
      },
      {
        title: 'Quand tu as la priorité',
        picture: signs('AB2', 'AB6', 'AB7'),
        text: `Trois panneaux à ne pas confondre :
        - la flèche barrée : tu es prioritaire à la *prochaine* intersection seulement ;
        - le losange jaune : tu l’es à *toutes* les intersections ;
        - le losange barré : c’est fini, la priorité à droite revient.
        Même prioritaire, vérifie que l’autre t’a vu.`,
      },
    ],
    memo: 'au stop, les roues s’arrêtent de tourner.',
  },
  {
    id: 205,
    subtheme: 'Les intersections',
    name: 'Les giratoires',
    paragraphs: [
      {
        title: 'Priorité à l’anneau',
        picture: signs('AB25', 'AB3a'),
        text: `Ces panneaux annoncent un carrefour à sens giratoire : tu cèdes le passage à *ceux qui tournent déjà*, à vélo comme en voiture.
        Sur une place ronde sans panneau, c’est la priorité à droite : ceux qui entrent passent d’abord.`,
      },
      {
        title: 'Se placer et clignoter',
        picture: {
          view: 'top',
          layout: 'roundabout',
          vehicles: [{ us: true, from: 'south', to: 'west', indicator: 'left' }],
        },
        text: `Tout dépend de ta sortie :
        - à droite : tu restes à droite, clignotant droit dès l’entrée ;
        - en face : tu restes à droite et tu entres sans clignotant ;
        - à gauche : clignotant gauche, et tu peux serrer à gauche.
        Juste *après la sortie qui précède la tienne*, tu contrôles ton angle mort et tu mets le clignotant droit.`,
      },
    ],
    memo: 'on sort toujours d’un giratoire avec le clignotant droit.',
  },
  {
    id: 206,
    subtheme: 'Dépasser et croiser',
    name: 'Le dépassement',
    paragraphs: [
      {
        title: 'Avant de déboîter',
        picture: {
          view: 'top',
          layout: 'road',
          vehicles: [
            { us: true, from: 'west', along: 20, does: 'overtake', indicator: 'left' },
            { kind: 'tractor', from: 'west', along: 48 },
          ],
        },
        text: `Tu ne dépasses que si tout est réuni :
        - les lignes et les panneaux le permettent ;
        - tu vois la route libre assez loin, et une place pour te rabattre ;
        - tu peux aller nettement plus vite sans dépasser la limite ;
        - personne ne te dépasse : rétroviseurs, angle mort, puis clignotant.`,
      },
      {
        title: 'Pendant et après',
        text: `Tu dépasses par la gauche, sauf un véhicule qui signale qu’il tourne à gauche. Tu laisses *1 m* en ville et *1,50 m* ailleurs à un piéton, un deux-roues ou un cavalier.
        Tu te rabats quand tu vois le véhicule *en entier* dans ton rétroviseur intérieur. Si c’est toi qu’on dépasse, serre à droite et n’accélère pas.`,
      },
      {
        title: 'Là où c’est interdit',
        picture: {
          view: 'road',
          place: 'country',
          mirror: false,
          slope: 'crest',
          centre: 'solid',
          vehicles: [{ kind: 'van', at: 14 }],
        },
        text: `Tu ne dépasses pas :
        - sans visibilité, dans un virage ou au sommet d’une côte ;
        - à une intersection sans feux où tu n’as pas la priorité, sauf un deux-roues ;
        - à un passage à niveau sans barrière ;
        - à un passage piéton où quelqu’un est engagé.`,
      },
    ],
    memo: 'un doute ? Reste derrière.',
  },
  {
    id: 207,
    subtheme: 'Dépasser et croiser',
    name: 'Les croisements difficiles',
    paragraphs: [
      {
        title: 'Dans un passage étroit',
        picture: signs('B15', 'C18'),
        text: `Avec le panneau rond, tu laisses passer ceux d’en face. Avec le carré, tu passes en premier. Sans panneau, celui qui a l’obstacle de son côté attend.
        Un véhicule de plus de 2 m de large ou de 7 m de long laisse passer le plus petit, sauf un bus en agglomération.`,
      },
      {
        title: 'Dans une forte pente',
        picture: {
          view: 'road',
          place: 'mountain',
          mirror: false,
          slope: 'up',
          oncoming: 0,
          centre: 'none',
          edge: 'none',
          vehicles: [{ kind: 'car', lane: 1, heading: 'towards', at: 12 }],
        },
        text: `Celui qui *descend* s’arrête le premier, car repartir en côte est plus difficile.
        S’il faut reculer, c’est au véhicule sans remorque, ou au plus léger. Entre deux voitures, c’est à celle qui descend, sauf si l’autre est tout près d’un refuge.`,
      },
    ],
    memo: 'la flèche rouge est toujours celle de qui cède.',
  },
];
