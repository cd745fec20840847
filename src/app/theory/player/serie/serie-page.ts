/*
 * Runs the player's page from address to results. load() opens the question of the address and
 * #begin() greets it; submit() sends the answer, records it in the visit and prepares the next
 * question meanwhile; next() swaps that one in or navigates. The state of a question lives in the
 * current visit, which the turns replace, while the prompt, the countdown and the lock against
 * double moves belong to the page. Waits go through whileHere or are followed by a check that the
 * visit is still the current one.
 */
import { afterRenderEffect, Component, computed, ElementRef, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { NetworkService } from '../../../core/network/network-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { SessionService } from '../../../core/student/session-service';
import { FooterNavComponent } from '../../../shell/bars/footer-nav-component';
import { TopNavComponent } from '../../../shell/bars/top-nav-component';
import { BasePage } from '../../../shell/page/base-page';
import { BlocHeaderComponent, QrnIcon, Screen } from '../../../ui';
import { BlocErrorComponent } from '../../../ui/error/bloc-error-component';
import { tapsBelongTo } from '../../../ui/taps/tap-guard';
import { GamificationService } from '../../../engagement/offered/gamification-service';
import { FREE_QUESTIONS } from '../../engine/offered/free-questions';
import type { CrashTestResult } from '../../engine/offered/answer-service';
import { nameVisit } from '../../engine/offered/name-visit';
import { linkOf, type Run } from '../../engine/offered/serie-launcher';
import type { Session } from '../../engine/offered/session';
import { theoryModes } from '../../engine/offered/theory-modes';
import { ZazVersionService } from '../../engine/offered/zaz-version-service';
import { AnswerForm } from '../answer-form/answer-form';
import { AnswerSending } from '../answer-sending';
import { AnswerTime } from '../answer-time';
import { CorrectionBlock } from '../correction/correction-block';
import { DrawnAhead } from '../drawn-ahead';
import { cheeredRun } from '../first-serie';
import { MediaComponent } from '../offered/media/media-component';
import { Pitches } from '../pitches';
import { PlayerPrompt } from '../prompt/player-prompt';
import type { Choice } from '../prompts';
import { QuestionLoading } from '../question-loading';
import { QuestionTurns } from '../question-turns';
import type { QuestionVisit } from '../question-visit';
import { nextQuestion, SerieSteps } from '../serie-steps';
import { SoundSetting } from '../sound-setting';
import { VerdictBar } from '../verdict/verdict-bar';

/**
 * A question of a series. After a correction the next one is ready and takes its place; else it
 * has a page of its own. What belongs to one question is in its `QuestionVisit`.
 */
@TraceMethods('SeriePage')
@Component({
  selector: 'serie-page',
  imports: [
    AnswerForm,
    BlocErrorComponent,
    BlocHeaderComponent,
    CorrectionBlock,
    DrawnAhead,
    FooterNavComponent,
    MediaComponent,
    PlayerPrompt,
    QrnIcon,
    TopNavComponent,
    VerdictBar,
  ],
  providers: [Pitches, QuestionTurns],
  templateUrl: './serie-page.html',
  styleUrl: './serie-page.css',
})
export class SeriePage extends BasePage {
  protected override readonly storageNotice = 'modalStorage2';
  protected override readonly loadsAgain = false;

  /**
   * A snapshot, read when the page loads. Later turns rename the address without a new load, so
   * the current question is to be read from the visit, not from here.
   */
  readonly #address = inject(ActivatedRoute).snapshot.paramMap;
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #students = inject(CurrentStudent);
  readonly #width = inject(Screen).width;
  readonly #sound = inject(SoundSetting);
  readonly #network = inject(NetworkService);
  readonly #bank = inject(ZazVersionService);
  readonly #questions = inject(QuestionLoading);
  readonly #sending = inject(AnswerSending);
  readonly #steps = inject(SerieSteps);
  readonly #badges = inject(GamificationService);
  protected readonly pitches = inject(Pitches);
  protected readonly turns = inject(QuestionTurns);

  /**
   * Reads the visit through the turns, so this field must stay below them. One reading is enough:
   * the turns give the following visits the same type.
   */
  protected readonly mode = this.visit.type && theoryModes[this.visit.type];
  protected readonly updating = signal(false);

  /**
   * When the time is over, whatever is ticked by then is sent, under the trigger 'timer'.
   */
  protected readonly time = new AnswerTime(() => void this.submit('timer'));
  #moving = false;

  /**
   * Follows the visit on screen: showing the correction switches the scope to the answer's media,
   * and asking whether to quit an exam pauses them.
   */
  protected readonly media = computed(() => ({
    question: this.visit.question(),
    scope: this.visit.showsCorrection() ? ('answer' as const) : ('question' as const),
    serieType: this.visit.type,
    pause: this.pitches.prompt() === 'quitExam',
    mute: this.visit.muted(),
    reload: this.visit.replay(),
  }));

  constructor() {
    super();
    // "Continuer" comes up where "Valider" was, and the next question's "Valider" there again.
    tapsBelongTo(() => this.visit.showsVerdict() || this.visit);
    // Runs after rendering, because the height of the answers can be measured only once they are
    // drawn.
    afterRenderEffect(() => this.#fitPicture());
    // The serie on screen is the former student's.
    const leave = () => void this.openLink('code', { replace: true });
    this.follow(inject(SessionService).expired.subscribe(leave));
  }

  /** On a laptop the picture takes what the answers leave, and keeps its size in the correction. */
  #fitPicture(): void {
    // What changes their height.
    void [this.visit.question(), this.#width()];
    // While there is no answer-form the property keeps its last value, which is how the picture
    // keeps its size.
    const form = this.#element.querySelector<HTMLElement>('answer-form');
    if (form) this.#element.style.setProperty('--words', `${form.offsetHeight}px`);
  }

  /**
   * Reads a signal, so computed values using it follow a turn. A method that waits should hold the
   * visit it began with in a local, as submit() does, because this may return the next one
   * afterwards.
   */
  private get visit(): QuestionVisit {
    return this.turns.now();
  }
  /**
   * Without a student this is false.
   */
  get #isGuest(): boolean {
    return Boolean(this.#students.student?.isGuest());
  }

  protected async load(): Promise<void> {
    const { type } = this.visit;
    const [serieId = '', place = '', sessionId = ''] = [
      'serieId',
      'questionIndex',
      'sessionId',
    ].map((name) => this.#address.get(name) ?? '');
    if (!type) return this.visit.unavailable.set(true);
    // The sound setting and the question are asked for together, so neither waits for the other.
    const [muted, opened] = await this.whileHere(
      Promise.all([this.#sound.muted(), this.#questions.open(type, serieId, place, sessionId)]),
    );
    // Checked before anything is put into the visit, since another address takes over.
    if ('instead' in opened) return this.#goOn(opened.instead);
    this.visit.muted.set(muted);
    if ('question' in opened) {
      this.visit.show(opened);
      return this.#begin(this.visit);
    }
    // Offline the link is kept for later, and the question is not declared unavailable.
    if (this.#network.isOffline()) return this.navigationService.saveLinkToReload();
    if (opened.error?.errorCode === 'E202') await this.pitches.askToSignUp();
    this.visit.unavailable.set(true);
  }

  /** A question has come on screen. */
  async #begin(visit: QuestionVisit): Promise<void> {
    // Null in sudden death, where the lines below do without a serie.
    const run = visit.run();
    this.pitches.in(run?.serie.position ?? null);
    nameVisit(this.navigationService, run?.serie);
    // The question is drawn first.
    this.after(150, () => this.#questions.lookAhead(visit));
    // Not awaited: the greeting waits for the sessions and must not hold up the rest.
    if (run) void this.#greet(visit, run);
    if (!this.#isGuest) return;
    void this.#badges.unlockBadgeInStorage('start_zaz_serie');
    if (this.#network.isOffline()) return this.navigationService.saveLinkToReload();
    // The index starts at 0. Were FREE_QUESTIONS 10, index 9 would be the tenth and last free
    // question, and index 10 would be locked.
    if (!run || visit.index() < FREE_QUESTIONS) return;
    visit.locked.set(true);
    await this.pitches.askToSignUp();
  }

  protected async submit(trigger = 'submitAnswer'): Promise<void> {
    const { visit } = this;
    // Keeps one answer per question: a tap and the end of the time may come close together, and
    // the second finds the sending under way or done.
    if (visit.sending() || visit.answered() || visit.locked()) return;
    this.time.stop();
    this.pitches.triesAgain();
    visit.sending.set(true);
    const sent = await this.whileHere(this.#sending.send(visit, trigger));
    visit.sending.set(false);
    // The visit stays unanswered, so the same answer can be submitted again.
    if (!sent.taken) return this.pitches.notTaken(sent.why);
    // An answer to a series brings back a session and the answer that counts; sudden death brings
    // a verdict alone.
    if ('session' in sent) visit.take(sent.session, sent.answer);
    else visit.right.set(sent.verdict.correct);
    visit.answered.set(true);
    // The results' typeface: in another one their first word may break.
    document.fonts.load('1em Bangers').catch(() => undefined);
    // An answer sent by the end of the time does not count towards the badges.
    if (trigger === 'submitAnswer') void this.#badges.countAnswer(visit.right());
    if ('verdict' in sent) return this.#judged(sent.verdict);
    if (!this.mode?.correction) return this.next();
    // Relies on take() having put the new session into the run; with the old one, the question
    // just answered would be found again.
    const link = nextQuestion(visit.run()!, visit.right());
    // Not awaited, so it loads while the correction is read. If it is not ready in time, or fails
    // to open, "Continuer" navigates to the same link instead.
    if (link) void this.turns.prepare(link);
    await this.#cheer(visit, sent.session);
  }

  /** "Continuer", and the way on where no correction is shown. */
  protected async next(): Promise<void> {
    // A second tap during a move is dropped. The flag is cleared in finally, so a failed move does
    // not block the button.
    if (this.#moving) return;
    this.#moving = true;
    await this.#next().finally(() => (this.#moving = false));
  }

  async #next(): Promise<void> {
    const run = this.visit.run();
    if (!run || !this.visit.answered()) return;
    if (this.mode?.correction) this.#sending.read();
    // One less than in #begin(), as this looks at the question before the locked one: with 10 free
    // questions, index 9 already asks to sign up.
    if (this.#isGuest && this.visit.index() >= FREE_QUESTIONS - 1)
      return this.pitches.askToSignUp();
    const link = nextQuestion(run, this.visit.right());
    if (link) return this.turns.isReady(link) ? this.#turn() : this.#goOn(link);
    this.#steps.complete(run);
    // At the end of the very first training series the prompt takes the place of the results,
    // which its button can still open.
    if (!(await this.whileHere(this.#steps.firstSession(run)))) return this.#results(run);
    this.pitches.cheer('endFirstSerie');
  }

  async #turn(): Promise<void> {
    // The same element shows the next question, so it would otherwise keep the scroll of the
    // correction.
    this.#element.scrollTop = 0;
    // False means that the student went elsewhere during the turn; the new question is then not
    // begun.
    if (!(await this.whileHere(this.turns.turn()))) return;
    void this.#begin(this.visit);
    // The page stays in place during a turn, so its view is sent from here.
    this.sendPageView();
  }

  protected quit(): void {
    const { type } = this.visit;
    // Back does not lead into a run that was given up.
    const replace = type === 'crashtest';
    // An exam asks first, with its time paused; the other types leave at once.
    if (type !== 'examens') return void this.openLink(this.mode?.back ?? 'code', { replace });
    this.time.pause();
    this.pitches.prompt.set('quitExam');
  }

  protected async toggleSound(): Promise<void> {
    this.visit.muted.update((muted) => !muted);
    await this.#sound.mute(this.visit.muted());
  }

  protected heard(): void {
    this.visit.heard.set(true);
    // In a mode with a countdown it starts when the media or the reading time is over, unless an
    // answer is already on its way.
    if (this.mode?.countdown && !this.visit.sending()) this.time.start();
  }
  protected mediaFailed(): void {
    if (this.#network.isOffline()) void this.navigationService.saveLinkToReload();
  }

  /** A button of the prompt that is showing, or its cross. */
  protected async choose(choice: Choice): Promise<void> {
    const run = this.visit.run();
    // True means the pitches have dealt with the choice themselves.
    if (this.pitches.choose(choice)) return;
    // Comes before the prompt is cleared, so the prompt stays up during the update.
    if (choice === 'update') return this.#updateBank();
    this.pitches.prompt.set(null);
    // Takes up the countdown that quit() paused.
    if (choice === 'close') return this.time.resume();
    if (choice === 'quit') {
      this.time.stop();
      return this.openLink('series/examens');
    }
    if (!run) return;
    if (choice === 'restart') {
      // The lost session has to be gone before the student returns to the list, or it could be
      // taken up again.
      await this.whileHere(this.#steps.forget(run));
      return this.openLink(this.mode!.back);
    }
    if (choice === 'details') {
      this.#steps.complete(run);
      return this.#results(run);
    }
    const next = await this.whileHere(this.#steps.nextSerie(run));
    if (!next.ok) {
      const text = 'Une erreur est survenue\u00a0!';
      return void this.launchToaster({ text, kind: 'failed' });
    }
    // A null value is a success too: the next series exists for others but not for this student,
    // who is told so.
    if (next.value) return this.#goOn(next.value);
    this.pitches.reserved();
  }

  async #judged(verdict: CrashTestResult): Promise<void> {
    // Index 3 answered rightly leads to series/crashtest/0/4/0; a wrong answer ends the run.
    if (verdict.correct) return this.#goOn(`series/crashtest/0/${this.visit.index() + 1}/0`);
    // The verdict is handed over before the move, so that it is there when the results open.
    this.#sending.end(verdict);
    await this.#goOn('series/crashtest/0/results/0');
  }

  async #updateBank(): Promise<void> {
    this.updating.set(true);
    const updated = await this.whileHere(this.#bank.handleMajCode2023());
    this.updating.set(false);
    // After a failure the prompt changes to bankFailed, whose one button starts the update again.
    this.pitches.prompt.set(updated ? null : 'bankFailed');
    if (updated) await this.openLink('code');
  }

  /** Newcomers learn about the sound at their fourth question. */
  async #greet(visit: QuestionVisit, run: Run): Promise<void> {
    const first = await this.whileHere(this.#steps.firstSession(run));
    // Three answers mean the fourth question is on screen. Outside the first training series there
    // is no session here, and the comparison ends the greeting.
    if (first?.answersCount !== 3 || this.#isGuest) return;
    this.after(300, () => {
      // Checked when the delay is over, as a quick student may have answered by then.
      if (!visit.answered()) this.pitches.prompt.set('sound');
    });
  }

  async #cheer(visit: QuestionVisit, session: Session): Promise<void> {
    const first = await this.whileHere(this.#steps.firstSession(visit.run()!));
    // The student may have gone on during the wait; a cheer would then cover the next question.
    if (visit !== this.visit) return;
    visit.firstAnswer.set(first?.answersCount === 1);
    // Null or false both mean no cheer: not the first series, a guest, or a run of another length.
    // Then the pitches get their turn, so the two never compete.
    const length = first && !this.#isGuest && cheeredRun(first.answers);
    if (length) this.pitches.cheer(`run${length}`);
    else await this.pitches.afterAnswer(visit, session);
  }

  #results(run: Run): Promise<void> {
    // A null question index asks for the link to the results.
    return this.#goOn(linkOf({ ...run, questionIndex: null }));
  }

  /** Back leads out of the series, not from question to question. */
  async #goOn(link: string): Promise<void> {
    // True ends the move here: the storage check has stepped in and the link is not followed.
    if (await this.navigationService.checkStorageLock(link, this.storageNotice)) return;
    await this.navigationService.goOn(link);
  }
}
