import type { SignUpValues } from './sign-up-form';

export interface Step {
  fields: readonly (keyof SignUpValues)[];
  /** The part between the marks stands out. */
  title: readonly [before: string, marked: string, after: string];
}

/** One screen each. The first four make the account, the others are questions about the student. */
export const steps: readonly Step[] = [
  {
    fields: ['firstName', 'lastName'],
    title: ['Bienvenue, nous c’est Quorna, et', 'toi\u00a0?', ''],
  },
  { fields: ['town'], title: ['En voiture,', '', 'Quel est ton code postal\u00a0?'] },
  { fields: ['phone'], title: ['Quel est ton numéro de', 'téléphone\u00a0?', ''] },
  { fields: ['email', 'password'], title: ['Pour continuer,', 'inscris-toi', ''] },
  { fields: ['drivingSchool'], title: ['Es-tu déjà inscrit en', 'auto-école\u00a0?', ''] },
  { fields: ['motivation'], title: ['À quelle fréquence', 'penses-tu', 'réviser ton code\u00a0?'] },
];

/** A password is not kept: who comes back starts here again at the latest. */
export const PASSWORD_STEP = steps.findIndex(({ fields }) => fields.includes('password'));

export const drivingSchools = [
  { value: 'oui', title: 'Oui' },
  { value: 'non', title: 'Non' },
];

export const motivations = [
  {
    value: 'very_strong',
    picture: 'racing-car',
    title: '1 heure par jour',
    text: 'Pied au plancher',
  },
  {
    value: 'strong',
    picture: 'automobile',
    title: '20 minutes par jour',
    text: 'Au régulateur de vitesse',
  },
  { value: 'weak', picture: 'motor-scooter', title: '5 minutes par jour', text: 'En zone 30' },
  { value: 'very_weak', picture: 'person-walking', title: 'Quand j’ai le temps', text: 'Au pas' },
  {
    value: 'already_has_code',
    picture: 'motorway',
    title: 'J’ai déjà le code',
    text: 'Place à la pratique',
  },
];
