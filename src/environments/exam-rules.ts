/**
 * What the state asks at the exams. The texts, the tests and the stand-in follow these numbers; they
 * stand alone, since the stand-in can read no file that imports others.
 */
export const theoryTest = {
  /** Also written in texts, and the series of the question bank are as long. */
  questions: 40,
  /** Good answers. */
  passMark: 35,
  /** For one answer. */
  seconds: 20,
  /** In years. */
  minimumAge: 16,
  /** In euros. */
  fee: 30,
};

/** In points. */
export const DRIVING_PASS_MARK = 20;
