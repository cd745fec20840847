/*
 * Turns the route's parameters into one serie to announce, and opens the player on it when asked.
 * load() starts a search by LaunchFinder and a catch-up with what other devices have played, and
 * an event of `synced$` queues a further search behind the one under way. The results land in
 * `#found`, from which the state, title and texts are computed. launchSerie() first waits for the
 * catch-up and the latest search, so that it prepares the newest session rather than the one on
 * screen, then goes to the player directly or through a countdown.
 */
import { Component, computed, inject, Injector, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { ServiceError } from '../../../core/errors/service-error';
import { failure } from '../../../core/result';
import { CurrentStudent } from '../../../core/student/current-student';
import { fetchPage } from '../../../shell/navigation/fetch-page';
import { BasePage, type Loaded } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { salesBanner } from '../../../shell/sales-banner';
import { ModalComponent, QrnIcon, QrnPicture, Screen } from '../../../ui';
import { PageLoaderComponent } from '../../../ui/loading/page-loader';
import { EmojiText } from '../../../ui/text/emoji-text';
import { FREE_QUESTIONS } from '../../engine/offered/free-questions';
import { nameVisit } from '../../engine/offered/name-visit';
import { isOpenTo } from '../../engine/offered/serie';
import { linkOf, SerieLauncher, type Run } from '../../engine/offered/serie-launcher';
import { themeOf } from '../../engine/offered/serie-themes';
import { SessionsContext } from '../../engine/offered/sessions-context';
import { SessionsService } from '../../engine/offered/sessions-service';
import { SessionsSync } from '../../engine/offered/sessions-sync';
import { isRouteType, theoryModes, type RouteType } from '../../engine/offered/theory-modes';
import { askForRating } from '../../../engagement/offered/ask-for-rating';
import { QuestionsAhead } from '../../player/offered/questions-ahead';
import type { Launch } from '../launch';
import { LaunchCountdown } from '../launch-countdown/launch-countdown';
import { LaunchFinder, type Found } from '../launch-finder';
import { descriptionOf, subtitleOf } from '../launch-texts';
import { MistakesReset } from '../mistakes-reset/mistakes-reset';
import { PLAYER_PAGE, RESULTS_PAGE } from '../page-ahead';

const pictures: Partial<Record<RouteType, string>> = {
  entrainements: 'vertical-traffic-light',
  examens: 'stopwatch',
  thematiques: 'puzzle-piece',
  erreurs: 'adhesive-bandage',
};

const unavailable = failure(new ServiceError('E101', 'Launch page: no serie to launch'));

/** Stands before a serie: what it is, where the student is in it, and the button that plays it. */
@Component({
  selector: 'buffer-page',
  imports: [
    EmojiText,
    LaunchCountdown,
    MistakesReset,
    ModalComponent,
    PageFrame,
    PageLoaderComponent,
    QrnIcon,
    QrnPicture,
  ],
  templateUrl: './buffer-page.html',
  styleUrl: './buffer-page.css',
})
export class BufferPage extends BasePage {
  readonly #injector = inject(Injector);
  readonly #router = inject(Router);
  readonly #students = inject(CurrentStudent);
  readonly #sessions = inject(SessionsService);
  readonly #sync = inject(SessionsSync);
  readonly #kept = inject(SessionsContext);
  readonly #finder = inject(LaunchFinder);
  readonly #launcher = inject(SerieLauncher);
  readonly #ahead = inject(QuestionsAhead);
  readonly #desktop = inject(Screen).desktop;

  readonly #address = inject(ActivatedRoute).snapshot.paramMap;
  /** "serie-discovery": the first serie of a new student. */
  readonly #isWelcome = !this.#address.has('type');
  readonly #asked = this.#isWelcome ? 'entrainements' : this.#address.get('type');
  /**
   * A crash test has no launch to announce, so it becomes null just like an unknown type, and
   * `#look()` then answers 'unavailable' without a search.
   */
  readonly #type = isRouteType(this.#asked) && this.#asked !== 'crashtest' ? this.#asked : null;

  /**
   * Field initialisers run from top to bottom: this has to stay below `#address` and `#type`,
   * which `#backLink()` reads.
   */
  protected readonly back = this.#backLink();

  /**
   * Either a launch or a word that says why there is none. `state` and `launch` split the two by
   * `typeof`, so a new outcome in `Found` has to stay a string.
   */
  readonly #found = signal<Found>('unavailable');
  protected readonly state = computed(() => {
    const found = this.#found();
    return typeof found === 'string' ? found : 'ready';
  });
  protected readonly launch = computed(() => {
    const found = this.#found();
    return typeof found === 'string' ? null : found;
  });
  protected readonly isMistakes = this.#type === 'erreurs';
  protected readonly isExam = this.#type === 'examens';
  protected readonly picture = this.#type && pictures[this.#type];
  /**
   * Mistakes, and a page whose launch is not found yet, take the title of the mode. Positions
   * count from 0, so a serie at position 4 is called "Série 5".
   */
  protected readonly title = computed(() => {
    const launch = this.launch();
    if (!launch || launch.type === 'erreurs')
      return this.#type ? theoryModes[this.#type].title : '';
    const { serie } = launch;
    return serie.type === 'Thematic' ? themeOf(serie) : `Série ${Number(serie.position) + 1}`;
  });
  protected readonly subtitle = computed(() => this.launch() && subtitleOf(this.launch()!));
  protected readonly description = computed(() =>
    this.#type ? descriptionOf(this.#type, this.launch()?.serie, this.#isWelcome) : [],
  );

  protected readonly waitingForApi = signal(false);
  protected readonly serieError = signal(false);
  /** Counts down before it opens this link. */
  protected readonly counting = signal<string | null>(null);

  /**
   * The latest search, as a promise. Each further one is chained to it, so an older result cannot
   * overwrite a newer one in `#found`.
   */
  #looking: Promise<Found> = Promise.resolve('unavailable');
  #catchingUp = Promise.resolve();

  constructor() {
    super();
    const lookAgain = () => void (this.#looking = this.#looking.then(() => this.#look()));
    this.follow(this.#sync.synced$.subscribe(lookAgain));
  }

  protected async load(): Promise<Loaded> {
    const { student } = this.#students;
    // Kept as a promise, because the search and the request for a rating share this one reading.
    const sessions = this.#sessions.readSessions(student);
    // Assigned before the catch-up starts: a `synced$` event that arrives meanwhile then queues
    // its search behind this one.
    this.#looking = this.#look(sessions);
    // What other devices have played since corrects what is shown.
    this.#catchingUp = this.#sync.catchUp(student);
    const found = await this.#looking;
    // Of the three words, 'unavailable' alone makes the load fail. 'reserved' and 'nothing' are
    // proper outcomes, which the page can tell apart through `state`.
    if (typeof found === 'string') return found === 'unavailable' ? unavailable : undefined;
    fetchPage(this.#router, PLAYER_PAGE);
    fetchPage(this.#router, RESULTS_PAGE);
    // "Dernier résultat" needs its answers.
    if (found.results) void this.#kept.getSession(found.results.lastSession.id, student);
    nameVisit(this.navigationService, found.serie);
    if (found.type !== 'erreurs') void askForRating(this.#injector, student, await sessions);
  }

  protected async launchSerie(): Promise<void> {
    const shown = this.launch();
    // A second tap does nothing while a launch is being prepared or the countdown runs.
    if (!shown || this.waitingForApi() || this.counting()) return;
    const isGuest = this.#students.isGuest();
    if (!isOpenTo(shown.serie, isGuest)) return void this.openModalPack('marketingRegister');
    // `questionIndex` counts from 0, so it is compared with the number of free questions without
    // adding 1: if 10 were free, index 9 would still pass and index 10 would not.
    if (isGuest && shown.questionIndex >= FREE_QUESTIONS) {
      return void this.openModalPack('modalSeriesGuest');
    }
    // Set before the first await, so that no other tap gets through the guard above. The `finally`
    // takes it back on the early return too.
    this.waitingForApi.set(true);
    try {
      const { type, serie, session, questionIndex } = await this.#newest(shown);
      // Finished elsewhere, as the page says by now: to begin anew takes another tap.
      if (shown.questionIndex && !questionIndex) return;
      // Without a session to go on with, the id is undefined and the launcher gets the serie
      // alone.
      const run = await this.whileHere(
        this.#launcher.prepare(type, serie.id, this.#students.student, session?.id),
      );
      // The session that comes back may hold more answers than the page knew of, so the limit for
      // guests is checked again on its own count.
      if (!run.ok) this.serieError.set(true);
      else if (isGuest && run.value.session.answersCount >= FREE_QUESTIONS) {
        this.openModalPack('modalSeriesGuest');
      } else if (this.#countsDown(run.value)) {
        this.counting.set(linkOf(run.value));
        // The countdown leaves time to fetch the first question. Outside the mistakes it runs just
        // for sessions without answers, which begin there. The serie must have at least one
        // question.
        void this.#ahead.fetchFirst(run.value.serie.questions[0]!);
      } else await this.openLink(linkOf(run.value));
    } finally {
      this.waitingForApi.set(false);
    }
  }

  protected async countedDown(link: string): Promise<void> {
    try {
      await this.openLink(link);
    } finally {
      // Cleared even when the link fails to open: a link left here would make launchSerie() return
      // at its guard from then on.
      this.counting.set(null);
    }
  }

  /** For those who may not play it yet. */
  protected unlock(): void {
    if (this.#students.isGuest()) this.openModalPack('marketingRegister');
    else this.openModalPack('marketingRegular', salesBanner('marketingregular'));
  }

  protected showLastResults({ type, results }: Launch): void {
    // Call this with a launch that has past results; it does not check for null.
    const { serieId, id } = results!.lastSession;
    void this.openLink(`series/${type}/${serieId}/last-results/${id}`);
  }

  /**
   * load() hands over the sessions it is already reading. A search after a sync passes none, and
   * so reads them afresh.
   */
  async #look(sessions = this.#sessions.readSessions(this.#students.student)): Promise<Found> {
    const type = this.#type;
    if (!type) return 'unavailable';
    const serieId = this.#isWelcome ? await this.#finder.discovery() : this.#address.get('serieId');
    const sessionId = this.#address.get('sessionId');
    const found = await this.whileHere(this.#finder.find({ type, serieId, sessionId }, sessions));
    this.#found.set(found);
    return found;
  }

  /** The session that goes on may have been finished on another device, or begun there. */
  async #newest(shown: Launch): Promise<Launch> {
    // Mistakes have one session, which never ends.
    if (shown.type === 'erreurs') return shown;
    // The order matters. `#looking` is read after the catch-up has ended, so a search queued in
    // the meantime is the one awaited here. Should that search find no launch, the one on screen
    // is used.
    await this.whileHere(this.#catchingUp);
    const found = await this.whileHere(this.#looking);
    return typeof found === 'string' ? shown : found;
  }

  #countsDown({ type, session }: Run): boolean {
    // On small screens, a run that begins counts down and one that goes on does not: 0 answers
    // give a countdown, 3 answers open the player directly. Mistakes count down whatever their
    // number of answers.
    return !this.#desktop() && (type === 'erreurs' || session.answersCount === 0);
  }

  #backLink(): string {
    // Going back to a login, registration or splash page would make no sense here, so those
    // addresses are passed over. An exam with a serie id then leads to `series/examens`, and a
    // page without such an id to `code`.
    const before = this.navigationService.checkUserNavigation()?.url;
    if (before && !/login|register|splash/.test(before)) return before;
    return this.#type && this.#address.has('serieId') ? `series/${this.#type}` : 'code';
  }
}
