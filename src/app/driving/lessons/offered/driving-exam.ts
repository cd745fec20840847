export const DrivingExamStatus = {
  confirmed: 'confirmed',
  documents_validated: 'documents validated',
  awaiting_user_credit: 'awaiting user credit',
  verified: 'verified',
  awaiting_documents: 'awaiting documents',
  finished: 'finished',
  cancelled: 'cancelled',
} as const;

type Text = string | null;

/** One booked driving exam, as the server sends it. */
export interface DrivingExam {
  id: string;
  type: string;
  attributes: {
    /** Mostly a `DrivingExamStatus`. */
    status?: Text;
    /** "success" or "failed". */
    result?: Text;
    starts_at?: Text;
    cancelled_at?: Text;
    location?: { name?: Text; line_1?: Text; zipcode?: Text; city?: Text } | null;
    requested_teacher?: {
      first_name?: Text;
      last_name?: Text;
      picture?: { thumb?: Text } | null;
    } | null;
    convocation_url?: Text;
    insurance_file_model_filled_url?: Text;
    status_details?: { text?: Text } | null;
  };
}

export const awaitsCredit = (exam: DrivingExam | null | undefined): boolean =>
  exam?.attributes.status === DrivingExamStatus.awaiting_user_credit;

/** The instructor of the proposal will not be there, and another one is being looked for. */
export const seeksTeacher = (exam: DrivingExam | null): boolean =>
  /^En recherche d['’]enseignant remplaçant$/.test(exam?.attributes.status_details?.text ?? '');
