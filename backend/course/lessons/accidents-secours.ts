/*
 * Holds the course's lessons on accidents, first aid, breakdowns and accident reports, as plain
 * data without any logic. backend/course/documents.ts adds the theme, formats the texts and puts
 * each memo at the end of its lesson's last paragraph. Pictures are descriptions of scenes, drawn
 * only when their address is asked for. The order of the array is the order in which these lessons
 * are served within their theme.
 */
import type { Lesson } from '../lesson.ts';

/**
 * A paragraph's place is part of its id: "Il ne respire pas" is 11034, fourth in lesson 1103, and
 * inserting one before it would move its picture to 11035. Ordinary spaces are enough in the
 * texts: in "75 000 €", serving replaces both by no-break ones. Some facts stand in several places
 * and must change together: the triangle's 30 m in lessons 1101 and 1104, the five days in the
 * text and memo of 1105, and the emergency numbers of 1102 in its picture and its list, where 114
 * is in the list alone.
 */
export const lessons: Lesson[] = [
  {
    id: 1101,
    subtheme: 'Protéger, alerter, secourir',
    name: 'Protéger',
    paragraphs: [
      {
        title: 'Éviter un deuxième accident',
        picture: { view: 'thing', thing: 'kit', items: ['vest', 'triangle'] },
        text: `Tu arrives le premier sur un accident :
        - allume tes feux de détresse et gare-toi après lui, sans gêner les secours ;
        - enfile ton gilet *avant de sortir* : il se range à portée de main ;
        - pose le triangle à *30 m* au moins, sauf si cela te met en danger ;
        - mets tout le monde à l’abri.
        Ne pas porter secours est un délit. Mais si les secours sont déjà là, passe doucement, sans t’arrêter.`,
      },
      {
        title: 'Écarter le risque d’incendie',
        picture: { view: 'thing', thing: 'car', shows: ['smoke'] },
        text: `Coupe le contact des véhicules et empêche de fumer. Si un moteur brûle, n’ouvre pas le capot : éloigne-toi.
        Sur une voiture électrique ou hybride, ne touche jamais aux *câbles orange*, et signale-la aux secours.`,
      },
    ],
    memo: 'P.A.S. : protéger, alerter, secourir, dans cet ordre.',
  },
  {
    id: 1102,
    subtheme: 'Protéger, alerter, secourir',
    name: 'Alerter',
    paragraphs: [
      {
        title: 'Les numéros d’urgence',
        picture: {
          view: 'thing',
          thing: 'pictos',
          pictos: [
            { picto: 'ambulance', text: '15' },
            { picto: 'police-car', text: '17' },
            { picto: 'fire-engine', text: '18' },
            { picto: 'globe', text: '112' },
          ],
        },
        text: `Ils sont gratuits, même sans crédit :
        - *112* : partout dans l’Union européenne ;
        - *15* : le SAMU ;
        - *17* : la police ou la gendarmerie ;
        - *18* : les pompiers ;
        - *114* : par SMS, si tu n’entends pas *ou* si tu ne peux pas parler.`,
      },
      {
        title: 'Ce que tu dis',
        text: `Donne le *lieu exact* (route, sens, borne), ce qui s’est passé, le nombre de blessés et leur état. Ne raccroche que lorsqu’on te le dit.
        Sur autoroute, préfère la borne orange, tous les 2 km environ : elle te localise. Après un choc violent, le système eCall des voitures récentes appelle seul le 112.`,
      },
    ],
    memo: 'où, quoi, combien, dans quel état.',
  },
  {
    id: 1103,
    subtheme: 'Protéger, alerter, secourir',
    name: 'Secourir',
    paragraphs: [
      {
        title: 'Ne pas aggraver',
        picture: {
          view: 'thing',
          thing: 'casualty',
          state: 'helmet',
          helper: 'covers',
          nearby: 'motorcycle',
        },
        text: `Parle au blessé, couvre-le et reste près de lui. Surtout :
        - ne le déplace pas, sauf danger mortel comme un incendie ;
        - ne retire pas son casque : ouvre seulement la visière ;
        - ne lui donne ni à boire ni à manger.`,
      },
      {
        title: 'Il saigne beaucoup',
        picture: { view: 'thing', thing: 'casualty', state: 'bleeding', helper: 'presses' },
        text: `Allonge la personne et *appuie fort sur la plaie*, la main protégée par un tissu ou un gant. Remplace ensuite ta main par un *pansement compressif*, qui appuie à sa place.
        Si cela ne suffit pas, ou si tu ne peux pas appuyer, pose un *garrot* sur le bras ou la jambe qui saigne, entre la plaie et le cœur, jamais sur une articulation. Note l’heure et ne le desserre pas.`,
      },
      {
        title: 'Il ne répond pas, mais respire',
        picture: { view: 'thing', thing: 'casualty', state: 'unconscious', helper: 'opens-airway' },
        text: `Pour le savoir, ouvre le passage de l’air : bascule doucement sa tête en arrière et *soulève son menton*. Puis regarde si sa poitrine se soulève, écoute et sens son souffle, *10 secondes* au plus.
        Il respire ? Appelle les secours, suis leurs consignes et surveille sa respiration. Sa position dépend de la cause :
        - après un *choc*, ou dans le doute : laisse-le sur le dos, tête maintenue, mais *garde le passage de l’air ouvert*. S’il vomit, tourne-le sur le côté ;
        - après un *malaise* sans choc : mets-le sur le côté, en position latérale de sécurité.`,
      },
      {
        title: 'Il ne respire pas',
        picture: { view: 'thing', thing: 'casualty', state: 'unconscious', helper: 'massage' },
        text: `Il ne réagit pas et ne respire pas, ou pas normalement ? Fais alerter et masse sans attendre, au milieu de la poitrine : *100 à 120* compressions par minute, de 5 à 6 cm. Envoie quelqu’un chercher un défibrillateur : il te guide à voix haute, et tout le monde peut s’en servir.`,
      },
    ],
    memo: 'ne pas le déplacer, ne pas le décasquer, ne pas le faire boire.',
  },
  {
    id: 1104,
    subtheme: 'Pannes et accrochages',
    name: 'La panne',
    paragraphs: [
      {
        title: 'En panne sur la route',
        picture: {
          view: 'road',
          place: 'country',
          from: 'outside',
          things: [{ kind: 'triangle', at: 5, lane: 'kerb' }],
          vehicles: [{ kind: 'car', lane: 'kerb', at: 35, colour: 'orange', indicator: 'hazard' }],
        },
        text: `Allume tes feux de détresse et range-toi le plus loin possible de la circulation. Mets ton gilet, puis pose le triangle à *30 m* au moins, avant le virage s’il y en a un. Gilet et triangle sont obligatoires à bord.`,
      },
      {
        title: 'En panne sur l’autoroute',
        picture: {
          view: 'road',
          place: 'motorway',
          from: 'outside',
          vehicles: [{ kind: 'car', lane: 'shoulder', at: 12, indicator: 'hazard' }],
          things: [{ kind: 'phone-post', at: 8 }],
        },
        text: `Une voiture arrêtée peut y être percutée à tout moment :
        - serre à droite sur la bande d’arrêt d’urgence, feux de détresse allumés ;
        - mets ton gilet et fais sortir tout le monde *par la droite* ;
        - passez *derrière la glissière* ;
        - appelle depuis une borne, ou fais le 112.
        Ne répare rien et ne pose pas de triangle.`,
      },
    ],
    memo: 'détresse, gilet, glissière, appel.',
  },
  {
    id: 1105,
    subtheme: 'Pannes et accrochages',
    name: 'Le constat amiable',
    paragraphs: [
      {
        title: 'Toujours s’arrêter',
        text: `Même pour une rayure, tu t’arrêtes et tu donnes ton nom et ton adresse. Partir est un *délit de fuite* : jusqu’à 3 ans de prison, 75 000 € et 6 points. Si c’est l’autre qui fuit, note sa plaque et cherche des témoins, sans le poursuivre.
        S’il y a un blessé, préviens la police ou la gendarmerie et ne déplace rien, sauf pour la sécurité.`,
      },
      {
        title: 'Remplir et envoyer',
        picture: { view: 'thing', thing: 'document', kind: 'constat' },
        text: `Dégagez la chaussée et remplissez un seul constat pour deux véhicules, sur papier ou sur téléphone. Relis chaque case et le croquis : une fois signé, le recto *ne se modifie plus*.
        Envoie-le à ton assureur sous *5 jours ouvrés*.`,
      },
    ],
    memo: 'tu relis, tu signes, tu envoies sous cinq jours.',
  },
];
