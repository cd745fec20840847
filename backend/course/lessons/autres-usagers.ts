/*
 * Holds the lessons on sharing the road with pedestrians, cyclists, powered two-wheelers, large
 * vehicles, emergency services and slow vehicles. It is data only, read at load by
 * backend/course/documents.ts, which adds the theme and formats a text when its lesson is served.
 * Most pictures describe a scene directly, seen from the road or from above; those that show road
 * signs go through the signs helper, which wraps the codes into a scene. A paragraph may have no
 * picture, and is then served with an empty photo.
 */
import { signs, type Lesson } from '../lesson.ts';

/**
 * The type checks each scene, so a misspelt kind or lane does not compile, but nothing compares a
 * picture with its text: keep them in step by hand. signs('A9', 'C20c') gives a sign view holding
 * these two codes in this order, drawn for paragraph 4043. In lesson 403, the line after the
 * scooter list has no dash, which is what ends the list. The memo of 402 repeats in words the 1 m
 * and 1,50 m of its first paragraph, so a new distance must be changed in both. Memos follow "À
 * retenir :", hence their small first letter.
 */
export const lessons: Lesson[] = [
  {
    id: 401,
    subtheme: 'Les plus fragiles',
    name: 'Les piétons',
    paragraphs: [
      {
        title: 'Ils passent d’abord',
        picture: {
          view: 'road',
          mirror: false,
          zebra: 10,
          people: [{ kind: 'adult', at: 11, where: 'crossing' }],
        },
        text: `Tu cèdes le passage au piéton qui traverse, ou qui *montre clairement qu’il veut traverser*. Il reste prioritaire jusqu’au trottoir, même si ton feu passe au vert.
        Ne pas le laisser passer coûte 135 € et *6 points* : tout le capital d’un permis neuf.
        À pied, tu dois prendre le passage piéton s’il est à moins de 50 m.`,
      },
      {
        title: 'Enfants et personnes âgées',
        picture: {
          view: 'road',
          place: 'suburb',
          mirror: false,
          things: [{ kind: 'ball', at: 6, lane: 1 }],
          people: [{ kind: 'child', at: 7, runs: true }],
        },
        text: `Un enfant est caché par les voitures garées et juge mal ta vitesse : si un ballon roule sur la route, *freine avant de le voir*.
        Une personne âgée a besoin de temps. Une personne à canne blanche se guide à l’oreille : arrête-toi et attends, sans klaxonner.`,
      },
      {
        title: 'Sur les routes de campagne',
        text: `Sans trottoir, hors agglomération, un piéton marche *à gauche*, face aux voitures : celui qui est de ton côté vient donc vers toi. En fauteuil roulant ou en poussant un vélo, on reste à droite.
        Ralentis et écarte-toi d’au moins 1,50 m.`,
      },
    ],
    memo: 'un piéton n’a pas de carrosserie : dans le doute, arrête-toi.',
  },
  {
    id: 402,
    subtheme: 'Les plus fragiles',
    name: 'Les cyclistes',
    paragraphs: [
      {
        title: 'Leur laisser de la place',
        picture: {
          view: 'road',
          place: 'country',
          mirror: false,
          vehicles: [{ kind: 'bicycle', at: 6, shift: 1 }],
        },
        text: `Pour dépasser un vélo, laisse *1 m* en agglomération et *1,50 m* ailleurs. Tu n’as pas la place ? Reste derrière.
        Un cycliste peut s’écarter des voitures garées pour éviter une portière. De jour, deux cyclistes peuvent rouler de front ; ils se rangent quand tu veux dépasser. Le casque est obligatoire avant *12 ans*, même pour un passager.`,
      },
      {
        title: 'Pistes et double sens cyclable',
        picture: signs('B22a', 'C113', 'C24a'),
        text: `Le rond rend la piste obligatoire pour les vélos, le carré la leur conseille. Dans les deux cas, tu ne peux ni y rouler ni t’y arrêter.
        Dans une rue à sens unique limitée à 30 km/h, les vélos peuvent arriver *en face de toi*, sauf panneau contraire.`,
      },
      {
        title: 'Avant de tourner',
        text: `Le bras tendu d’un cycliste est son clignotant. Quand tu tournes, tu lui *cèdes le passage* sur la piste que tu coupes, d’où qu’il vienne : contrôle ton rétroviseur et ton angle mort.`,
      },
    ],
    memo: 'un mètre en ville, un mètre et demi à la campagne.',
  },
  {
    id: 403,
    subtheme: 'Les plus fragiles',
    name: 'Trottinettes, scooters et motos',
    paragraphs: [
      {
        title: 'Les trottinettes électriques',
        picture: {
          view: 'road',
          mirror: false,
          rightLane: 'cycle',
          vehicles: [{ kind: 'e-scooter', lane: 'right-lane', at: 7 }],
        },
        text: `Silencieuses et instables, elles ont leurs règles :
        - *14 ans* au moins, une seule personne, *25 km/h* au plus ;
        - la piste cyclable quand il y en a une, pas le trottoir ;
        - hors agglomération, seulement les pistes cyclables et les voies vertes ;
        - une assurance, et un équipement réfléchissant la nuit.
        Tu les dépasses comme un vélo.`,
      },
      {
        title: 'Voir les deux-roues à moteur',
        picture: {
          view: 'road',
          place: 'country',
          mirror: false,
          indicator: 'left',
          junction: { kind: 'left', at: 9 },
          vehicles: [{ kind: 'motorcycle', lane: -1, at: 15 }],
        },
        text: `Étroite, une moto paraît *plus loin et plus lente* qu’elle ne l’est, et un angle mort la cache en entier. Regarde deux fois avant de tourner à gauche ou de changer de voie.
        Casque attaché et gants sont obligatoires, pour le conducteur comme pour le passager.`,
      },
      {
        title: 'La circulation inter-files',
        text: `Depuis 2025, dans un trafic dense, une moto peut remonter *entre les deux files les plus à gauche* d’une autoroute ou d’une route à chaussées séparées limitée à 70 km/h ou plus, jamais dans une rue de ville. Elle y roule à 50 km/h au plus, 30 si une file est arrêtée.
        Dans un bouchon, laisse-lui de la place et contrôle avant tout écart.`,
      },
    ],
    memo: 'une moto ne se voit que si on la cherche.',
  },
  {
    id: 404,
    subtheme: 'Les gros véhicules et les secours',
    name: 'Camions, bus et tramways',
    paragraphs: [
      {
        title: 'Les angles morts d’un camion',
        picture: {
          view: 'top',
          layout: 'one-way',
          blindSpots: true,
          vehicles: [{ kind: 'lorry', from: 'west', along: 55, lane: 1 }],
        },
        text: `Son conducteur ne voit ni juste devant, ni derrière, ni le long de sa remorque, surtout à droite.
        Pour tourner à droite, un long véhicule s’écarte d’abord à gauche : fie-toi à son *clignotant* et ne te glisse jamais à côté.`,
      },
      {
        title: 'Bus et cars scolaires',
        picture: {
          view: 'road',
          mirror: false,
          vehicles: [{ kind: 'bus', lane: 'kerb', at: 13, indicator: 'left' }],
        },
        text: `*En agglomération*, tu laisses un bus quitter son arrêt, quitte à t’arrêter. Sa voie réservée t’est interdite.
        Près d’un car scolaire en feux de détresse, passe au pas : un enfant peut traverser juste devant lui.`,
      },
      {
        title: 'Le tramway',
        picture: signs('A9', 'C20c'),
        text: `Il ne peut ni t’éviter ni s’arrêter vite : il passe *avant toi*, de droite comme de gauche, sauf si un feu ou un agent en décide autrement.
        Ne t’arrête jamais sur ses rails, et ne le dépasse pas à l’arrêt du côté où descendent les voyageurs.`,
      },
    ],
    memo: 'si tu ne vois pas ses rétroviseurs, il ne te voit pas.',
  },
  {
    id: 405,
    subtheme: 'Les gros véhicules et les secours',
    name: 'Véhicules prioritaires et véhicules lents',
    paragraphs: [
      {
        title: 'Gyrophare et sirène',
        picture: {
          view: 'road',
          mirror: false,
          junction: { kind: 'crossroads', at: 14 },
          vehicles: [
            { kind: 'fire-engine', heading: 'from-left', at: 16, shift: -2, beacon: true },
          ],
        },
        text: `Police, gendarmerie, pompiers, SAMU et douane sont prioritaires quand leurs *avertisseurs sont en marche*. Tu ralentis, tu te ranges et tu t’arrêtes s’il le faut, sans te mettre en danger.
        Une ambulance ordinaire n’a pas cette priorité, mais tu facilites son passage.`,
      },
      {
        title: 'Tracteurs et cavaliers',
        picture: {
          view: 'road',
          place: 'country',
          mirror: false,
          vehicles: [{ kind: 'tractor', at: 13, beacon: true, indicator: 'left' }],
        },
        text: `Un gyrophare orange signale un véhicule lent ou encombrant. Un tracteur roule à 25 ou 40 km/h et peut tourner vers un champ dont tu ne vois pas l’entrée : regarde ses clignotants avant de dépasser.
        Près d’un cheval ou d’un troupeau, passe lentement et au large, *sans klaxonner*.`,
      },
    ],
    memo: 'bleu avec sirène, je cède ; orange, je me méfie.',
  },
];
