/*
 * Shows the series or themes of one training mode with the student's progress, and opens the one
 * that is tapped. load() reads series, sessions and, for 'thematiques', themes through `#read()`,
 * adds the big cards and lets the list grow piece by piece. When the stored series are refreshed
 * later, `#update()` reads again and renews the rows in place. openSerie() leads to the launch
 * page of a serie, and for a theme without one has a serie created first.
 */
import { Component, computed, inject, Injector, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { ServiceError } from '../../../core/errors/service-error';
import { UserErrorHandlerService } from '../../../core/errors/user-error-handler-service';
import { NetworkService } from '../../../core/network/network-service';
import { StatsService } from '../../../core/outlets/stats-service';
import { failure, success } from '../../../core/result';
import { CurrentStudent } from '../../../core/student/current-student';
import { fetchPage } from '../../../shell/navigation/fetch-page';
import { BasePage, type Loaded } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnIcon } from '../../../ui';
import { EmojiText } from '../../../ui/text/emoji-text';
import { isOpenTo } from '../../engine/offered/serie';
import { SeriesService } from '../../engine/offered/series-service';
import { SessionsService } from '../../engine/offered/sessions-service';
import { isRouteType, theoryModes, type RouteType } from '../../engine/offered/theory-modes';
import { askForRating } from '../../../engagement/offered/ask-for-rating';
import { itemOf, withBigCards, type SeriesBigCard } from '../big-cards';
import { LAUNCH_PAGE } from '../page-ahead';
import { PreparingSerie } from '../offered/preparing-serie/preparing-serie';
import { StatsReset } from '../offered/stats-reset/stats-reset';
import { seriesRows, themeRows, type SeriesListRow } from '../series-rows';

/** A long list comes in pieces, so that taps never wait for all of it. */
const PIECE = 20;
const noSeries = failure(new ServiceError('E101', 'Series page: no series to show'));

/** The series of a training mode, and how far the student is in each. */
@Component({
  selector: 'series-page',
  imports: [EmojiText, PageFrame, PreparingSerie, QrnIcon, StatsReset],
  templateUrl: './series-page.html',
  styleUrl: './series-page.css',
})
export class SeriesPage extends BasePage {
  readonly #injector = inject(Injector);
  readonly #router = inject(Router);
  readonly #students = inject(CurrentStudent);
  readonly #series = inject(SeriesService);
  readonly #sessions = inject(SessionsService);
  readonly #network = inject(NetworkService);
  readonly #stats = inject(StatsService);
  readonly #errors = inject(UserErrorHandlerService);

  readonly #asked = inject(ActivatedRoute).snapshot.paramMap.get('type');
  protected readonly serieType = isRouteType(this.#asked) ? this.#asked : null;
  protected readonly heading = this.serieType ? theoryModes[this.serieType].title : 'Séries';
  protected readonly shapes = Array.from({ length: 10 }, (_, i) => i);

  protected readonly rows = signal<readonly SeriesListRow[]>([]);
  /**
   * How many rows may be drawn so far. It grows and does not shrink. With 45 rows it goes from 20
   * to 40 to 60, and stops there because all rows fit.
   */
  readonly #drawn = signal(PIECE);
  protected readonly drawnRows = computed(() => this.rows().slice(0, this.#drawn()));
  /**
   * Starts as true, so until load() knows better a tap is treated as a guest's and no reset is
   * offered.
   */
  protected readonly isGuest = signal(true);
  /**
   * Waits until the last piece is drawn, so the reset is not offered beneath a list that is still
   * growing.
   */
  protected readonly canReset = computed(
    () => !this.isGuest() && this.rows().length > 0 && this.rows().length <= this.#drawn(),
  );
  /** A serie of a theme is being drawn. */
  protected readonly preparing = signal(false);

  constructor() {
    super();
    // A phone begins with its own copy.
    this.follow(this.#series.seriesContext.refreshed$.subscribe(() => void this.#update()));
  }

  protected async load(): Promise<Loaded> {
    const { student } = this.#students;
    const type = this.serieType;
    if (!type) return noSeries;
    const { series, sessions, rows: plain } = await this.whileHere(this.#read(type));
    // A failed list is reported but does not end the load: the big cards may still give the page
    // something to show.
    if (!series.ok) {
      this.#errors.addError({
        criticity: 20,
        service: 'getSeriesList',
        platform: 'both',
        data: series.error,
        errorCode: 'ssfss',
      });
    }
    const rows = withBigCards(plain, type, this.#students.lifeCycle);
    this.isGuest.set(this.#students.isGuest());
    this.rows.set(rows);
    // Has to follow `rows.set()`, because it compares `#drawn` with the number of rows and would
    // stop at once on an empty list.
    this.#drawMore();
    for (const { bigCard } of rows) if (bigCard) this.#send('item:viewed', bigCard);
    // With no row at all the load fails, either with the error of the list or, if that was read,
    // with `noSeries`. Offline, the link is saved first for a reload.
    if (!rows.length) {
      if (this.#network.isOffline()) await this.navigationService.saveLinkToReload();
      return series.ok ? noSeries : series;
    }
    fetchPage(this.#router, LAUNCH_PAGE);
    void askForRating(this.#injector, student, sessions);
  }

  async #read(type: RouteType) {
    const { student } = this.#students;
    const { seriesContext } = this.#series;
    const isThematic = type === 'thematiques';
    const [series, sessions, themes] = await Promise.all([
      seriesContext.getSeriesList(student),
      this.#sessions.readSessions(student),
      isThematic ? seriesContext.getThemes(student) : success([]),
    ]);
    const all = series.ok ? series.value : [];
    // Rows of themes need both lists. If either one fails, the themes count as empty.
    const rows = isThematic
      ? themeRows(series.ok && themes.ok ? themes.value : [], all, sessions)
      : seriesRows(type, all, sessions);
    return { series, sessions, rows };
  }

  /** How far the student is; no row moves. */
  async #update(): Promise<void> {
    // Until load() has filled the rows there is nothing to renew, so an early refresh is ignored.
    if (!this.serieType || !this.rows().length) return;
    const { rows } = await this.whileHere(this.#read(this.serieType));
    const fresh = new Map(rows.map((row) => [row.id, row]));
    // Fresh values are laid over each shown row by id, which keeps the order under the student's
    // finger. A row without a fresh counterpart stays as it is, since spreading undefined adds
    // nothing, and rows that are new in this reading are not added.
    this.rows.update((shown) => shown.map((row) => ({ ...row, ...fresh.get(row.id) })));
  }

  protected async openSerie(row: SeriesListRow): Promise<void> {
    const { theme, serieDetails: serie } = row;
    // A guest is turned away from themes, from rows without a serie, and from series that are not
    // open to guests.
    if (this.isGuest() && (theme || !serie || !isOpenTo(serie, true))) {
      this.openModalPack('marketingRegister');
      return;
    }
    // A theme that already has a serie opens it below; one without gets a new serie first. A row
    // that has no theme must therefore bring its `serieDetails`.
    if (theme && !serie) return this.#openNew(theme);
    await this.openLink(`series/${this.serieType}/${serie!.id}/buffer`);
  }

  protected openCard(card: SeriesBigCard): void {
    this.#send('item:clicked', card);
    // The link of a card can be the name of this modal instead of an address.
    if (card.link === 'modalSeriesGuest') this.openModalPack(card.link);
    else void this.openLink(card.link);
  }

  async #openNew(theme: string): Promise<void> {
    this.preparing.set(true);
    const { student } = this.#students;
    const questions = await this.whileHere(this.#series.generateThematicSerie(theme, student));
    const serie = await this.whileHere(this.#series.createSerie('Thematic', questions, student));
    // Opened while `preparing` is still true, so the cover stays until the launch page has been
    // asked for.
    if (serie.ok) await this.openLink(`series/${this.serieType}/${serie.value.id}/buffer`);
    this.preparing.set(false);
    if (serie.ok) return;
    // Offline comes before the toast, so a lost connection is not blamed on the theme. The toast
    // then uses the number of questions to tell a theme with none from any other failure.
    if (this.#network.isOffline()) return this.navigationService.saveLinkToReload();
    this.launchToaster({
      text: questions.length
        ? 'Une erreur est survenue !'
        : 'Ce thème n’a pas encore assez de questions pour une série.',
      kind: 'failed',
      duration: 3000,
    });
  }

  #drawMore(): void {
    if (this.#drawn() >= this.rows().length) return;
    // The pause between two pieces lets the browser handle taps. The method then calls itself
    // until all rows fit.
    this.after(30, () => {
      this.#drawn.update((drawn) => drawn + PIECE);
      this.#drawMore();
    });
  }

  #send(name: 'item:viewed' | 'item:clicked', card: SeriesBigCard): void {
    // Relies on a known type: cards come from rows, and load() fills those after it has ruled out
    // null.
    this.#stats.send({ name, payload: { item: itemOf(card, this.serieType!) } });
  }
}
