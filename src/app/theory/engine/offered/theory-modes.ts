import type { Serie } from './serie';
import type { SessionMode } from './session';

/** What a page asks for when it opens a session. */
export type AskedMode = 'Training' | 'Exam';

/** The first part of the address of every theory page: "series/examens/…". */
export type RouteType = 'entrainements' | 'examens' | 'thematiques' | 'erreurs' | 'crashtest';

export interface TheoryMode {
  title: string;
  /** Null where no session is asked for: mistakes have a lasting one, sudden death has none. */
  asked: AskedMode | null;
  sessionMode: SessionMode | null;
  /** The place of its last session in `lastSessions`. */
  slot: 0 | 1;
  /** The right answer shows after each question; else the next question comes at once. */
  correction: boolean;
  countdown: boolean;
  /** Where closing the series leads. */
  back: string;
}

const training = {
  asked: 'Training',
  sessionMode: 'Zaz::TrainingSession',
  slot: 0,
  correction: true,
  countdown: false,
} as const;

export const theoryModes: Readonly<Record<RouteType, TheoryMode>> = {
  entrainements: { ...training, title: 'Séries simples', back: 'series/entrainements' },
  thematiques: { ...training, title: 'Séries thématiques', back: 'series/thematiques' },
  examens: {
    title: 'Examens blancs',
    asked: 'Exam',
    sessionMode: 'Zaz::ExamSession',
    slot: 1,
    correction: false,
    countdown: true,
    back: 'series/examens',
  },
  erreurs: {
    title: 'Mes erreurs',
    asked: null,
    sessionMode: 'Zaz::ErrorSession',
    slot: 0,
    correction: true,
    countdown: false,
    back: 'code',
  },
  crashtest: {
    title: 'Crashtest',
    asked: null,
    sessionMode: null,
    slot: 0,
    correction: false,
    countdown: true,
    back: 'code',
  },
};

/** Addresses are typed and sent around: other types have no page. */
export const isRouteType = (value: unknown): value is RouteType =>
  typeof value === 'string' && Object.hasOwn(theoryModes, value);

/** An id of a serie or session, as an address may hold it. */
export const isPlainId = (value: unknown): value is string =>
  typeof value === 'string' && /^[\w-]+$/.test(value);

export const sessionModeOf = (asked: AskedMode | null | undefined): SessionMode | null =>
  asked ? `Zaz::${asked}Session` : null;

/** The fixed series of 40 questions, under both names that occur. */
export const isFixed = ({ type }: Pick<Serie, 'type'>): boolean =>
  type === 'StaticSerie' || type === 'Static';
