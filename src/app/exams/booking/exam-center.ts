/** One slot that can be booked. */
export interface CodeExamSession {
  readonly id: string;
  readonly starts_at: string;
}

/** A slot as the student saw it when choosing it. */
export interface ChosenSession extends CodeExamSession {
  /** "09:30" */
  readonly formattedHour: string;
  /** "Lundi 05 Février" */
  readonly formattedDate: string;
}

/** A booked test, as the student knows it. */
export interface BookedTest {
  readonly starts_at: string;
  /** The centre's name; missing for one that was booked on another device. */
  readonly center?: string;
}

/** A slot that is to be booked; `id` is the slot's. */
export type AskedTest = Required<BookedTest> & Pick<CodeExamSession, 'id'>;

/** Free slots under their Paris day, such as "2024-02-05". */
export type SessionsByDay = Readonly<Record<string, readonly CodeExamSession[] | undefined>>;

export interface ExamCenter {
  /** Its id at the exam operator. */
  readonly id_laposte: string | number;
  readonly site_name: string;
  readonly address: string;
  readonly zipcode: string;
  readonly city: string;
  readonly latitude: number | string;
  readonly longitude: number | string;
  readonly sessions?: SessionsByDay | null;
  /** Its next free day, as "Lundi 05 Février". */
  readonly first_session?: string | null;
}

export interface Prefecture {
  readonly id: string;
  readonly department: string;
  readonly number: string;
}

/** The student's choice, kept while a browser shows the checkout in our place. */
export interface CodeExamReservationBasket {
  readonly selectedExamCenter: ExamCenter;
  readonly selectedSession: ChosenSession;
}

export const firstDayOf = (sessions: ExamCenter['sessions']): string | undefined =>
  Object.keys(sessions ?? {})[0];
