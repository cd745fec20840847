/*
 * Supplies the administrative lessons: licence points, penalties, papers, insurance,
 * roadworthiness tests and what a B licence covers. The array is plain data, and its text is
 * mostly thresholds, where the exact boundary and the words around it carry the rule. Several
 * figures also appear in the circulation and conducteur lessons, for instance the reduced limits
 * 110, 100 and 80, the 0.2 g/l alcohol limit and the points lost for a phone or a refused
 * priority. Nothing links these copies in code, so a changed rule has to be edited in each place.
 */
import { bars, type Lesson } from '../lesson.ts';

/**
 * The points chart adds 2 a year for 3 years (6, 8, 10, 12); the memo's second series adds 3 a
 * year for 2 years (6, 9, 12). Chart labels are object keys and keep their written order because
 * none is a bare integer; a key such as '1' would be moved to the front. The lower speeding fine
 * needs both conditions: 95 in an 80 zone costs €68, but 65 in a 50 zone costs €135, with 1 point
 * either way. For trailers over 750 kg the weights are summed: 2,400 + 1,500 = 3,900 kg falls in
 * the B96 band.
 */
export const lessons: Lesson[] = [
  {
    id: 601,
    subtheme: 'Le permis',
    name: 'Le permis probatoire',
    paragraphs: [
      {
        title: 'Six points pour commencer',
        picture: bars('Sans perdre de point', 'points', {
          'Au départ': 6,
          'Après 1 an': 8,
          'Après 2 ans': 10,
          'Après 3 ans': 12,
        }),
        text: `Tu peux avoir le permis B et conduire seul dès *17 ans*. Tu débutes avec *6 points* et tu en gagnes 2 par an pendant *3 ans*. Après la conduite accompagnée, c’est 3 par an pendant 2 ans.
        Une seule infraction qui retire des points arrête cette progression.`,
      },
      {
        title: 'Les règles du jeune conducteur',
        picture: {
          view: 'road',
          place: 'country',
          mirror: false,
          vehicles: [{ kind: 'small-car', at: 8, disc: 'A' }],
        },
        text: `Pendant toute la période probatoire :
        - le disque A est à l’arrière de ta voiture ;
        - tu roules à *110* au lieu de 130, *100* au lieu de 110, *80* au lieu de 90 ;
        - l’alcool est interdit dès *0,2 g/l* ;
        - si tu perds 3 points ou plus d’un coup, un stage est obligatoire dans les 4 mois.`,
      },
    ],
    memo: '6, 8, 10, 12, ou 6, 9, 12 après la conduite accompagnée.',
  },
  {
    id: 602,
    subtheme: 'Le permis',
    name: 'Les points et les sanctions',
    paragraphs: [
      {
        title: 'Ce que coûte une infraction',
        text: `Plus elle met des vies en danger, plus elle retire de points :
        - *1 point* : rouler sur une ligne continue ;
        - *3 points* : téléphone, ceinture, clignotant oublié, ligne continue franchie ;
        - *4 points* : feu rouge, stop, priorité refusée, sens interdit ;
        - *6 points* : alcool, drogue, priorité refusée à un piéton, délit de fuite.
        Plusieurs infractions commises ensemble retirent *8 points* au plus, 9 pour drogue et alcool.`,
      },
      {
        title: 'Les excès de vitesse',
        picture: { view: 'sign', signs: ['SR3b'] },
        text: `Ce panneau annonce un radar. Dès le premier km/h de trop, et jusqu’à 49, l’amende est de *135 €*. Elle n’est que de *68 €* si la limite dépasse 50 km/h *et* que tu as moins de 20 km/h de trop. Les points dépendent de l’excès :
        - moins de 5 km/h : aucun point ;
        - de 5 à 19 km/h : 1 point ;
        - de 20 à 29 km/h : 2 points ;
        - de 30 à 39 km/h : 3 points ;
        - de 40 à 49 km/h : 4 points ;
        - 50 km/h et plus : 6 points, et c’est un *délit* dès la première fois.
        Dès 40 km/h de trop, ton permis est retenu sur place. Un détecteur de radars est interdit : il coûte 6 points et jusqu’à 1 500 €.`,
      },
      {
        title: 'Retrouver ses points',
        text: `Sans nouvelle infraction, un point isolé revient en *6 mois*. Tous reviennent en *2 ans*, ou en *3 ans* après un délit ou une contravention de 4e ou 5e classe. Un stage de deux jours en rend jusqu’à *4*, une fois par an.
        À zéro point, tu rends ton permis sous 10 jours et tu attends au moins 6 mois avant d’en avoir un autre.`,
      },
    ],
    memo: 'avec 6 points, une seule grosse faute suffit à tout perdre.',
  },
  {
    id: 603,
    subtheme: 'La voiture en règle',
    name: 'Les papiers et l’assurance',
    paragraphs: [
      {
        title: 'Lors d’un contrôle',
        picture: { view: 'thing', thing: 'document', kind: 'licence' },
        text: `Tu présentes ton *permis*, en carte ou dans sa version numérique officielle, et le *certificat d’immatriculation*, ou carte grise. On peut aussi te demander le gilet et le triangle.
        Après un achat ou un déménagement, tu as *un mois* pour mettre la carte grise à jour. Une vente se déclare sous 15 jours.`,
      },
      {
        title: 'L’assurance obligatoire',
        text: `Toute voiture doit être assurée, même si elle ne roule pas. Le minimum, la *responsabilité civile*, paie les dommages que tu causes aux autres, passagers compris. Il ne couvre ni ta voiture ni tes blessures.
        Depuis avril 2024, il n’y a plus de vignette verte : les forces de l’ordre consultent un fichier. Rouler sans assurance est un délit, puni de 3 750 € et d’une possible suspension du permis.`,
      },
    ],
    memo: 'l’assurance « au tiers » paie pour les autres, pas pour toi.',
  },
  {
    id: 604,
    subtheme: 'La voiture en règle',
    name: 'Le contrôle technique',
    paragraphs: [
      {
        title: 'Quand le passer',
        picture: {
          view: 'thing',
          thing: 'pictos',
          pictos: [
            { picto: 'car', text: 'Neuve' },
            { picto: 'wrench', text: 'Avant 4 ans' },
            { picto: 'calendar', text: 'Tous les 2 ans' },
          ],
        },
        text: `Le premier contrôle a lieu dans les six mois avant les *4 ans* de la voiture, puis *tous les 2 ans*. Personne ne te convoque, et l’oublier coûte 135 €.
        Pour vendre une voiture de plus de 4 ans, il faut un contrôle de moins de 6 mois.
        Motos, scooters et voiturettes y passent avant leurs 5 ans, puis tous les 3 ans.`,
      },
      {
        title: 'Lire le résultat',
        text: `Il y a trois sortes de défaillances :
        - mineure : à réparer, sans contre-visite ;
        - majeure : réparation et contre-visite *sous 2 mois* ;
        - critique : tu ne peux plus rouler que *le jour même*, jusqu’à minuit.`,
      },
    ],
    memo: '4 ans, puis 2, puis 2, puis 2…',
  },
  {
    id: 605,
    subtheme: 'La voiture en règle',
    name: 'Ce que le permis B permet de conduire',
    paragraphs: [
      {
        title: 'Voitures et camionnettes',
        text: `Le permis B vaut jusqu’à *3,5 t* de poids total autorisé en charge (le PTAC) et *9 places*, la tienne comprise.
        Après 2 ans de permis et une formation de 7 heures, tu peux aussi conduire une moto de 125 cm³. Après 5 ans, tu peux accompagner un élève.
        Une voiturette, limitée à 45 km/h, se conduit dès 14 ans avec le permis AM.`,
      },
      {
        title: 'Avec une remorque',
        picture: { view: 'thing', thing: 'car', shows: ['trailer'] },
        text: `Jusqu’à *750 kg* de PTAC, le permis B suffit toujours. Au-delà, additionne les PTAC de la voiture et de la remorque :
        - jusqu’à 3 500 kg : permis B ;
        - jusqu’à 4 250 kg : formation B96 ;
        - au-delà : permis BE.
        Au-delà de *500 kg*, une remorque a sa propre carte grise et sa propre plaque. La ligne F.3 de la carte grise donne le poids maximal de l’ensemble. S’il se met à zigzaguer, lève le pied sans freiner fort.`,
      },
    ],
    memo: '500 kg pour la carte grise, 750 kg pour se poser la question du permis.',
  },
];
