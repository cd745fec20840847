/** What a lesson in one state looks like, and where. */
export interface LessonState {
  /** On its card in the list. */
  label: { text: string; tint: '' | 'sky' | 'mint' | 'red' } | null;
  /** The colour of its day in calendars; null leaves it out. */
  mark: 'waiting' | 'confirmed' | 'cancelled' | null;
  /** What calendars say of it, and its own page once it is called off. */
  text: string;
  /** The box of the list that shows it; once begun "past" does too, unless it was cancelled. Null: none. */
  filter: 'waiting' | 'confirmed' | 'past' | 'canceled' | null;
  /** "asked": an instructor is to answer; "proposed": the student is. "off": cancelled or refused. */
  stage: 'sought' | 'asked' | 'proposed' | 'booked' | 'off';
}

const red = (text: string) => ({ text, tint: 'red' }) as const;
const off = { label: null, mark: 'cancelled', filter: null, stage: 'off' } as const;
const offByStudent = { ...off, filter: 'canceled' } as const;

/** By what the servers call it. Rules for one of them alone name it where they stand. */
const STATES = {
  'awaiting confirmation': {
    label: { text: 'En attente de validation', tint: '' },
    mark: 'waiting',
    text: 'En attente de confirmation',
    filter: 'waiting',
    stage: 'asked',
  },
  'awaiting student confirmation': {
    label: null,
    mark: 'waiting',
    text: 'En attente de confirmation',
    filter: null,
    stage: 'proposed',
  },
  'no proposals': {
    label: { text: "En attente d'un enseignant", tint: '' },
    mark: null,
    text: '',
    filter: 'past',
    stage: 'sought',
  },
  confirmed: {
    label: { text: 'Confirmée', tint: 'mint' },
    mark: 'confirmed',
    text: 'Leçon confirmée',
    filter: 'confirmed',
    stage: 'booked',
  },
  'cancelled by student not due': {
    ...offByStudent,
    label: red('Annulée (non due)'),
    text: "Leçon annulée par l'élève avant la date limite",
  },
  'cancelled by student after deadline': {
    ...offByStudent,
    label: red('Annulée (due)'),
    text: "Leçon annulée par l'élève après la date limite",
  },
  /** On this device, until the server tells whether it is charged. */
  'cancelled by student': {
    ...offByStudent,
    label: red('Annulée'),
    text: "Leçon annulée par l'élève",
  },
  'cancelled by teacher': { ...off, text: "Leçon annulée par l'enseignant" },
  'cancelled by admin after deadline': {
    ...off,
    text: "Leçon annulée par l'administrateur après la date limite",
  },
  'cancelled by admin not due': {
    ...off,
    text: "Leçon annulée par l'administrateur avant la date limite",
  },
  declined: { ...off, text: "Leçon refusée par l'enseignant" },
  'declined by student': { ...off, text: "Leçon refusée par l'élève" },
} satisfies Record<string, LessonState>;

export type LessonStatus = keyof typeof STATES;

const DONE: LessonState = { ...STATES.confirmed, label: { text: 'Réalisée', tint: 'sky' } };
/** No instructor came, and the student has reported it. */
export const MISSED: LessonState = { ...STATES.confirmed, label: red('Absence signalée') };
/** An exam accompaniment whose exam lacks a credit, whatever its own status. */
export const AWAITS_CREDIT: LessonState = { ...DONE, label: red('En attente de crédit') };
/** For a status that is new to this application: the lesson is there, and no more is said of it. */
const PLAIN: LessonState = { ...STATES.confirmed, label: null, text: 'Leçon' };

export const isKnown = (status: string): status is LessonStatus => Object.hasOwn(STATES, status);

export function stateOf(status: string, hasEnded = false): LessonState {
  if (!isKnown(status)) return PLAIN;
  return status === 'confirmed' && hasEnded ? DONE : STATES[status];
}
