/*
 * Course content for settling into a car, pulling out, parking and getting out again, held as
 * plain data. A lesson groups ordered paragraphs under a name and subtheme and closes with a
 * one-sentence memo. A paragraph pairs its French text with a picture, or has no picture at all,
 * as in the one about leaving nobody on board. The picture is either an object literal that names
 * a view or the result of signs() for road sign codes. signs() runs while the module loads, so an
 * exception there would make the import itself fail rather than one lesson.
 */
import { signs, type Lesson } from '../lesson.ts';

/**
 * The order follows the trip: settle in, leave, park, step out. Lessons 701 and 702 repeat one
 * subtheme string, 703 and 704 another, so rewording one means editing both entries of the pair.
 * Picture and words must agree: in 702 our car leaves its place with the left indicator on while a
 * bicycle comes from the west, the very case where the text says to give way. Each text is a
 * template literal, so its line breaks and leading spaces belong to the string. Names, titles and
 * memos use the typographic apostrophe, since a straight one would end the single-quoted string.
 */
export const lessons: Lesson[] = [
  {
    id: 701,
    subtheme: 'Avant de partir',
    name: 'S’installer au volant',
    paragraphs: [
      {
        title: 'Le siège et l’appuie-tête',
        picture: { view: 'cabin', with: ['hands-on-wheel'] },
        text: `Tu es bien assis quand :
        - ta jambe reste un peu pliée, pédale enfoncée ;
        - ton poignet se pose sur le haut du volant, le dos contre le dossier ;
        - l’appuie-tête arrive au *sommet de ton crâne*, tout près de ta tête.`,
      },
      {
        title: 'Les rétroviseurs, puis la ceinture',
        picture: { view: 'thing', thing: 'control', of: 'inside-mirror' },
        text: `Tes yeux changent de place avec le siège : règle donc les rétroviseurs *après*. Celui de l’intérieur cadre toute la vitre arrière ; ceux de l’extérieur montrent la route et un tout petit bout de ta voiture.
        La ceinture vient en dernier : à plat, sur l’épaule et sur le bassin. Enlève d’abord un gros manteau : elle te retiendrait trop tard.`,
      },
    ],
    memo: 'siège, appuie-tête, rétroviseurs, ceinture : toujours dans cet ordre.',
  },
  {
    id: 702,
    subtheme: 'Avant de partir',
    name: 'Quitter sa place',
    paragraphs: [
      {
        title: 'Le tour de la voiture',
        picture: { view: 'thing', thing: 'car', shows: ['child-behind'] },
        text: `Depuis ton siège, tu ne vois pas ce qui est bas. Un tour de quelques secondes révèle un enfant, un obstacle, un pneu à plat ou une fuite.
        En hiver, dégage *toutes* les vitres, les feux et le toit avant de partir.`,
      },
      {
        title: 'Entrer dans la circulation',
        picture: {
          view: 'top',
          layout: 'parking-parallel',
          vehicles: [
            { us: true, lane: 'place', along: 55, does: 'leave', indicator: 'left' },
            { kind: 'bicycle', from: 'west', along: 25 },
          ],
        },
        text: `Desserre le frein de stationnement : son voyant rouge s’éteint. Contrôle les rétroviseurs et l’angle mort, puis mets ton clignotant.
        En quittant ta place, tu *cèdes le passage à tout le monde*.`,
      },
    ],
    memo: 'le clignotant prévient, il ne donne pas la priorité.',
  },
  {
    id: 703,
    subtheme: 'Se garer et descendre',
    name: 'Arrêt ou stationnement ?',
    paragraphs: [
      {
        title: 'Deux mots, deux panneaux',
        picture: signs('B6a1', 'B6d'),
        text: `Un *arrêt* est bref : tu déposes quelqu’un ou tu charges, en restant au volant ou tout près. Tout le reste est un *stationnement*, même deux minutes pour acheter du pain.
        Le panneau à une barre interdit de stationner. Celui à deux barres interdit aussi de s’arrêter.`,
      },
      {
        title: 'De quel côté, combien de temps',
        picture: signs('B6a2', 'B6b3', 'C1c'),
        text: `En ville, tu te gares à droite, ou des deux côtés dans un sens unique. En stationnement alterné, c’est du côté des numéros *impairs du 1er au 15*, puis du côté pair. Des dates sur un panneau, ou des heures dessous, disent *quand c’est interdit*.
        En zone bleue, ton disque montre ton heure d’arrivée ; un horodateur dessiné annonce un stationnement payant. Plus de *7 jours* à la même place, le stationnement est abusif.
        Hors agglomération, gare-toi hors de la chaussée dès que c’est possible.`,
      },
      {
        title: 'Gênant, très gênant, dangereux',
        text: `Plus tu mets les autres en danger, plus c’est cher :
        - gênant, *35 €* : double file, livraison, arrêt de bus, borne de recharge, ou si tu forces les autres à mordre une ligne continue ;
        - très gênant, *135 €* : trottoir, piste cyclable, voie de bus, place pour personne handicapée, passage piéton et les 5 m qui le précèdent ;
        - dangereux, *135 € et 3 points* : sans visibilité, près d’un virage, d’un sommet de côte, d’un carrefour ou d’un passage à niveau.`,
      },
    ],
    memo: 'une barre, une interdiction ; deux barres, deux interdictions.',
  },
  {
    id: 704,
    subtheme: 'Se garer et descendre',
    name: 'Sortir de la voiture',
    paragraphs: [
      {
        title: 'L’immobiliser',
        picture: { view: 'thing', thing: 'car', shows: ['downhill', 'kerb'] },
        text: `Serre le frein de stationnement, coupe le moteur et laisse une vitesse, ou la position P.
        En *descente*, passe la marche arrière et braque les roues vers le trottoir. En *montée*, passe la première et braque-les vers la chaussée.`,
      },
      {
        title: 'Ouvrir la portière',
        picture: { view: 'thing', thing: 'car', shows: ['cyclist-behind'] },
        text: `Une portière ouverte devant un cycliste peut le tuer. Regarde ton rétroviseur, puis ouvre avec la *main la plus éloignée* : ton corps pivote et tu vois derrière toi.
        Les enfants descendent côté trottoir.`,
      },
      {
        title: 'Ne laisser personne à bord',
        text: `Dans une voiture fermée, la chaleur monte très vite, même à l’ombre et vitre entrouverte. N’y laisse *jamais* un enfant ou un animal seul. Emporte la clé et verrouille.`,
      },
    ],
    memo: 'portière gauche, main droite.',
  },
];
