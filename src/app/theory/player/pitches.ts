/*
 * Decides what to offer or praise between questions and carries out the student's reply. An offer
 * takes one of two ways: a modal through Notices or, when the experiment is on, a film through the
 * prompt signal, after which the film's own kind becomes the prompt. After an answer the functions
 * of pitch-rules say whether praise is due, and what they remember goes into the student's config.
 * The current film and the position set through in() go into the statistics.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { ConfigUserService } from '../../core/config/config-user-service';
import { NetworkService } from '../../core/network/network-service';
import { KameleoonService } from '../../core/outlets/kameleoon-service';
import { StatsService } from '../../core/outlets/stats-service';
import type { ModalType } from '../../core/ports/modal-types';
import { Notices, type Notice } from '../../core/ports/notices';
import { StorageService } from '../../core/store/storage-service';
import { PurchasesState } from '../../core/student/purchases-state';
import { CurrentStudent } from '../../core/student/current-student';
import { randomMinMax } from '../../core/util/utils';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { salesBanner } from '../../shell/sales-banner';
import type { Untaken } from '../engine/offered/answer';
import type { Question } from '../engine/offered/question';
import type { Session } from '../engine/offered/session';
import type { RouteType } from '../engine/offered/theory-modes';
import { films, offerPages } from './marketing-films';
import type { VideoEvent } from './offered/video/video-component';
import { mistakesPitch, trainingPitch, type Pitch, type PitchPlace } from './pitch-rules';
import { isOffer, type Choice, type PromptName } from './prompts';
import type { QuestionVisit } from './question-visit';

/**
 * Suffixes for the banner name that #praise builds. A type not listed falls back to simples:
 * examens gives question_examen, entrainements gives question_simples.
 */
const places: Partial<Record<RouteType, string>> = {
  erreurs: 'erreurs',
  examens: 'examen',
  thematiques: 'thematique',
};

const anyFilm = () => films[randomMinMax(0, films.length - 1)]!;

/** What the player offers between questions, and the prompt that is showing; for one page. */
@Injectable()
export class Pitches {
  readonly #config = inject(ConfigUserService);
  readonly #stats = inject(StatsService);
  readonly #notices = inject(Notices);
  readonly #purchases = inject(PurchasesState);
  readonly #storage = inject(StorageService);
  readonly #student = inject(CurrentStudent);
  readonly #navigation = inject(NavigationService);

  readonly prompt = signal<PromptName | null>(null);
  /**
   * A plain field, drawn anew by #showFilm. It holds a film from the start because choose() can
   * send its item even when no film has been shown.
   */
  film = anyFilm();
  readonly hasExperts = computed(() => this.#purchases.summary().canZendesk());
  /** An experiment shows a film in the place of offers and cheers. */
  #withFilms = false;
  #position: number | null = null;
  #unsent: Notice | null = null;

  constructor() {
    const network = inject(NetworkService);
    const asked = inject(KameleoonService).testABVideoPub$.subscribe(({ withPub }) => {
      const { isUserDrivingSuccess } = this.#student.lifeCycle;
      // Any value but true leaves the flag as it was. Network and student are looked at when the
      // value comes, not at each offer.
      if (withPub === true) this.#withFilms = !network.isOffline() && !isUserDrivingSuccess;
    });
    inject(DestroyRef).onDestroy(() => asked.unsubscribe());
  }

  in(position: number | null): void {
    this.#position = position;
  }

  cheer(name: PromptName): void {
    // The end of the first series offers ways on, which a film would hide.
    if (this.#withFilms && name !== 'endFirstSerie') this.#showFilm();
    else this.prompt.set(name);
  }

  /** The answer counts nowhere. */
  notTaken(why: Untaken): void {
    if (why === 'launchMaj') this.prompt.set('newBank');
    else if (why === 'delSession') this.prompt.set('lostSession');
    else if (why === 'error') {
      this.#unsent = this.#notices.toast({
        text: 'Ta réponse n’est peut-être pas enregistrée. Vérifie ta connexion, puis valide à nouveau.',
        kind: 'told',
      });
    }
  }

  /** What was said of the try before no longer holds. */
  triesAgain(): void {
    this.#unsent?.close();
    this.#unsent = null;
  }

  /** Afterwards the student comes back to this series. */
  async askToSignUp(): Promise<void> {
    // Stored before the offer opens, so the way back is known by the time the student can follow
    // it.
    await this.#storage.set('redirectAfterLogIn', this.#navigation.route);
    this.#offer('modalSeriesGuest');
  }
  /** A series that the account does not open. */
  reserved(): void {
    this.#offer('marketingRegular', salesBanner('marketingregular'));
  }

  /** Opens the way to the school's experts, or the offer that they are part of. */
  askExperts(question: Question): void {
    const item = { item_id: 'zaz_serie_help_click', zaz_question_id: question.id };
    this.#stats.send({ name: 'item:clicked', payload: { item } });
    const isFree = this.#student.mayAskExperts;
    if (isFree) void this.#navigation.open('zendesk');
    else this.#notices.modal('marketingZendesk', salesBanner('marketingzendesk'));
  }

  /** After an answer, now and then. */
  async afterAnswer({ type, run, index }: QuestionVisit, session: Session): Promise<void> {
    const serie = run()?.serie;
    const cycle = this.#student.lifeCycle;
    // Unknown purchases count as no lack: without known() a student who owns the pack could be
    // offered it before the purchases have come.
    const lacksPack = this.#purchases.known() && !this.#purchases.summary().isPackPermis();
    const mayBuy = cycle.isUserEngaged && !cycle.isUserDrivingSuccess && lacksPack;
    if (!type || !serie || serie.type === 'Discovery') return;
    const place: PitchPlace = { serieId: serie.id, sessionId: session.id, type };
    if (type === 'erreurs' && mayBuy) {
      // Here nbQuestions serves as the number of mistakes left. The first answer just notes it,
      // say 40; on the fifteenth after that, with 33 left, 7 is praised and 33 becomes the new
      // mark. No drop gives 0 and no modal.
      const praised = await this.#remember((now) => mistakesPitch(now, place, serie.nbQuestions));
      if (praised) this.#praise(type, praised);
    } else if (type !== 'erreurs' && (mayBuy || cycle.isUserRegistered)) {
      const played = {
        drawn: randomMinMax(1, serie.nbQuestions) === index() + 1,
        answered: session.answersCount,
        questions: serie.nbQuestions,
        good: session.stats.goodAnswers,
      };
      const praised = await this.#remember((now) => trainingPitch(now, place, played));
      if (praised && this.#withFilms) this.#showFilm();
      else if (praised) this.#praise(type, praised);
    }
  }

  followFilm({ clicked, ended, close }: VideoEvent): void {
    // A press after the countdown brings clicked and then close; the second finds the prompt
    // already changed, and #endFilm leaves it alone.
    if (clicked) this.#buy();
    else if (ended || close) this.#endFilm();
  }

  /** True when the choice was one of ours. */
  choose(choice: Choice): boolean {
    // Read before the prompt is cleared, since the details page is looked up by it.
    const name = this.prompt();
    if (choice === 'film') this.#buy();
    else if (isOffer(name)) {
      this.prompt.set(null);
      const options = { target: '_system', forceOutLink: true };
      if (choice === 'details') {
        this.#send('item:clicked');
        void this.#navigation.open(offerPages[name], options);
      } else if (this.#student.student?.isGuest()) {
        void this.#navigation.open('series/entrainements');
      }
    } else return false;
    return true;
  }

  #offer(type: ModalType, properties?: Record<string, unknown>): void {
    if (this.#withFilms) this.#showFilm();
    else this.#notices.modal(type, properties);
  }

  async #remember(pitch: (now: Pitch['series']) => Pitch): Promise<number> {
    let praised = 0;
    // The callback has to return the config to store, so the number to praise leaves through the
    // outer variable. It holds only once the update has been awaited.
    await this.#config.update(this.#student.student, ({ modalSeries }) => {
      const next = pitch(modalSeries ?? []);
      praised = next.praised;
      return { modalSeries: [...next.series] };
    });
    return praised;
  }

  #praise(type: RouteType, nbGoodAnswers: number): void {
    this.#notices.modal('modalPubEntrainenements', {
      nbGoodAnswers,
      ...salesBanner(`question_${places[type] ?? 'simples'}`, 'pret_conduite'),
    });
  }

  #showFilm(): void {
    // The film comes first: it is no signal, so the prompt's change is what can make the view read
    // it, and #send needs the new film's item.
    this.film = anyFilm();
    this.prompt.set('film');
    this.#send('item:viewed');
  }
  #endFilm(): void {
    if (this.prompt() === 'film') this.prompt.set(this.film.kind);
  }
  #buy(): void {
    this.#endFilm();
    this.#send('item:clicked');
    void this.#navigation.open('permis');
  }
  #send(name: 'item:viewed' | 'item:clicked'): void {
    // Spread in after the film's item, so this id wins over one of the same name; position 3 gives
    // liste_serie_simples_3.
    const item_location_id = `liste_serie_simples_${this.#position}`;
    this.#stats.send({ name, payload: { item: { ...this.film.item, item_location_id } } });
  }
}
