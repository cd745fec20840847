import { computed, signal } from '@angular/core';
import type { Answer } from '../engine/offered/answer';
import type { AnswerForm } from '../engine/offered/judge';
import type { Question } from '../engine/offered/question';
import { nbAnswersRef, referenceOf } from '../engine/offered/serie';
import { themeOf } from '../engine/offered/serie-themes';
import type { Run } from '../engine/offered/serie-launcher';
import type { Session } from '../engine/offered/session';
import { theoryModes, type RouteType } from '../engine/offered/theory-modes';
import { partsOf } from './offered/answer-cards/question-parts';

export interface Shown {
  question: Question;
  run: Run | null;
  index: number;
}

/** One question, and how far the student is with it: nothing of it stays for the next. */
export class QuestionVisit {
  readonly run = signal<Run | null>(null);
  readonly question = signal<Question | null>(null);
  /** Its place in the serie, from 0; in sudden death the questions passed so far. */
  readonly index = signal(0);
  readonly letters = signal<readonly string[]>([]);
  readonly sending = signal(false);
  /** The answer was taken: it counts. */
  readonly answered = signal(false);
  /** The verdict on the answer that counts: the server's, where it was asked. */
  readonly right = signal(false);
  /** The free questions of a guest are used up. */
  readonly locked = signal(false);
  readonly unavailable = signal(false);

  readonly muted = signal(true);
  /** The sound, or the time for reading, is over. */
  readonly heard = signal(false);
  readonly replay = signal(false);
  readonly mediaFullscreen = signal(false);
  /** The very first answer ever. */
  readonly firstAnswer = signal(false);

  readonly parts = computed(() => {
    const question = this.question();
    return question ? partsOf(question) : [];
  });
  readonly showsCorrection = computed(
    () => this.answered() && this.type !== null && theoryModes[this.type].correction,
  );
  readonly showsVerdict = computed(() => this.showsCorrection() && !this.mediaFullscreen());
  readonly canReplay = computed(() => {
    const film = this.question()?.question_video && !this.showsCorrection();
    const counts = this.type !== null && theoryModes[this.type].countdown;
    return this.heard() && !counts && Boolean(film || !this.muted());
  });
  /** The picture's shape, so that nothing moves when it comes. */
  readonly shape = computed(() => {
    const size = this.question()?.question_img1_geometries?.['medium'];
    return size && size.height !== 269 ? `${size.width} / ${size.height}` : '767 / 326';
  });

  readonly title = computed(() => {
    const number = this.index() + 1;
    if (this.type === 'crashtest') return `Crashtest - Question ${number}`;
    const serie = this.run()?.serie;
    if (!serie) return 'Série';
    if (this.type === 'erreurs') return `Erreurs restantes : ${serie.nbQuestions}`;
    const name = this.type === 'thematiques' ? themeOf(serie) : (serie.position ?? 0) + 1;
    return `Série ${name} - Question ${number}/${serie.nbQuestions}`;
  });
  /** Percent; null where there is no end to come nearer to. */
  readonly progress = computed(() => {
    if (this.type === 'crashtest') return null;
    const serie = this.run()?.serie;
    const all = serie ? referenceOf(serie) : nbAnswersRef;
    return Math.min(100, Math.floor((100 * this.index()) / all));
  });

  /** Null for an address that leads nowhere. */
  constructor(readonly type: RouteType | null) {}

  show({ question, run, index }: Shown): void {
    this.run.set(run);
    this.index.set(index);
    this.question.set(question);
  }

  /** The answer counts: the session holds it. It may be an earlier one than is ticked. */
  take(session: Session, { answer, state }: Answer): void {
    this.run.update((run) => run && { ...run, session });
    this.letters.set(answer.map((letter) => letter.toUpperCase()));
    this.right.set(state === 'right');
    this.heard.set(false);
  }

  toggle(letter: string): void {
    if (this.sending()) return;
    this.letters.update((now) =>
      now.includes(letter) ? now.filter((one) => one !== letter) : [...now, letter].sort(),
    );
  }

  /** The film, or the sound. */
  playAgain(): void {
    this.heard.set(false);
    this.replay.update((now) => !now);
  }

  /** The ticked letters, part by part. */
  form(): AnswerForm {
    const ticked = this.parts().map(({ name, answers }) => [
      name,
      answers.map(({ letter }) => letter).filter((letter) => this.letters().includes(letter)),
    ]);
    return Object.fromEntries(ticked) as AnswerForm;
  }
}
