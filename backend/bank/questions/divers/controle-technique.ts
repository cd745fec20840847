/*
 * Provides quiz entries on the periodic vehicle inspection, each built around a document whose
 * printed lines hold the fact to be read. The text asks for a conclusion, right gives the letters,
 * and the correction marks the deciding line by its position, line1 being the first. Adding or
 * moving a line therefore shifts the mark as well as the reading. Dates and limits are typed in by
 * hand in the picture, the answers and the explanation, so they have to be kept in step.
 */
import { bad, note, ring, type BankQuestion } from '../../kit.ts';

export const questions: BankQuestion[] = [
  {
    id: 5334,
    theme: 'Divers',
    text: 'Voici le certificat d’immatriculation de ma voiture.',
    parts: ['Son premier contrôle technique a lieu avant :', 'Ensuite, je la présente :'],
    answers: ['juin 2027', 'juin 2029', 'tous les ans', 'tous les 2 ans'],
    right: 'BD',
    why: [
      'Le premier contrôle a lieu dans les six mois qui précèdent les 4 ans de la voiture, ici avant juin 2029, puis tous les 2 ans.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'registration',
      lines: ['Voiture particulière', 'Première immatriculation :', '1er juin 2025'],
    },
    correction: [ring('line3', '+ 4 ans')],
    law: 'R323-22',
    checked: '2026-12-26',
  },
  {
    id: 5335,
    theme: 'Divers',
    text: 'Je dois faire 300 km demain. Après ce contrôle :',
    answers: [
      'je fais réparer avant de partir',
      'je peux partir, en roulant doucement',
      'je peux partir sans crainte',
    ],
    right: 'A',
    why: [
      'Une défaillance critique des freins est un danger immédiat. Le contrôle ne vaut plus que jusqu’à minuit, le temps de rejoindre un garage.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'inspection',
      lines: ['Résultat : défavorable', 'Défaillance critique', 'Freins'],
    },
    correction: [bad('line2', 'Danger|immédiat')],
    law: 'technique automobile ; délai : arrêté du 18 juin 1991 (de mémoire)',
    checked: '2026-12-26',
  },
  {
    id: 5625,
    theme: 'Divers',
    text: 'Nous sommes le 10 avril 2027 et voici mon dernier contrôle. Ma voiture est en règle :',
    answers: ['oui', 'non'],
    right: 'B',
    why: [
      'Un contrôle favorable vaut 2 ans : celui-ci a expiré en février 2027. Personne ne te convoque, et rouler sans contrôle valable coûte 135 €.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'inspection',
      lines: ['Voiture particulière', 'Résultat : favorable', 'Date : 3 février 2025'],
    },
    correction: [bad('line3', 'Plus de|2 ans')],
    law: 'R323-22, R323-1',
    checked: '2026-12-26',
  },
  {
    id: 5626,
    theme: 'Divers',
    text: 'Voici le certificat d’immatriculation d’un véhicule. Ce véhicule :',
    answers: [
      'est soumis au contrôle technique',
      'peut prendre l’autoroute',
      'se conduit dès 14 ans avec le permis AM',
      'se conduit sans assurance',
    ],
    right: 'AC',
    why: [
      'C’est une voiturette, limitée à 45 km/h : elle se conduit dès 14 ans avec le permis AM et n’a pas le droit de prendre l’autoroute.',
      'Comme les scooters et les motos, elle doit être assurée et passer un contrôle technique.',
    ],
    picture: {
      view: 'thing',
      thing: 'document',
      kind: 'registration',
      lines: ['Quadricycle léger (L6e)', 'Places assises : 2', 'Vitesse maximale : 45 km/h'],
    },
    correction: [ring('line1'), note('Voiturette')],
    law: 'R323-27, R211-2, R421-2',
    checked: '2026-12-26',
  },
];
