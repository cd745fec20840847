import { BaseModel } from '../../../core/records/base-model';
import { isRecord } from '../../../core/util/json';
import { Answer } from './answer';

export type SessionMode = 'Zaz::TrainingSession' | 'Zaz::ExamSession' | 'Zaz::ErrorSession';

/** One run through a serie. */
export class Session extends BaseModel {
  declare readonly id: string;
  /** "offline" for a session that only this device knows. */
  declare readonly fakeId: 'offline' | null;
  /** That of its serie. */
  declare readonly type: string | null;
  declare readonly mode: SessionMode | null;
  declare readonly state: 'pending' | 'right' | 'wrong';
  declare readonly lastAnsweredAt: string | null;
  declare readonly serieId: string;
  declare readonly answersCount: number;
  /** In the order given; fewer than counted when the server sent a summary only. */
  declare readonly answers: readonly Answer[];
  declare readonly stats: { readonly goodAnswers: number; readonly badAnswers: number };

  static fromStore(stored: object): Session {
    const session = new Session(stored);
    const answers: unknown = session.answers;
    return session.with({
      answersCount: session.answersCount ?? 0,
      stats: session.stats ?? { goodAnswers: 0, badAnswers: 0 },
      answers: Array.isArray(answers)
        ? answers.filter(isRecord).map((answer) => new Answer(answer))
        : [],
    });
  }

  override toStore(): Record<string, unknown> {
    return { ...super.toStore(), _answers: this.answers.map((answer) => answer.toStore()) };
  }

  /** Of the student's mistakes: it never ends, and its answers are only counted. */
  get isOfMistakes(): boolean {
    return this.type === 'Error' || this.mode === 'Zaz::ErrorSession';
  }

  /** All answers that count are known here. */
  get isWhole(): boolean {
    return this.isOfMistakes || this.answers.length >= this.answersCount;
  }
}
