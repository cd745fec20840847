/*
 * Turns the names in the route into a view of the course and steps the reader through a lesson.
 * The route is read once into plain fields; load() waits for the course and the reading history,
 * then copies the lessons into a signal from which blocks, paragraphs and missing are computed.
 * Swipes and arrow keys both end in processSwipe(), which moves selected; the progress bar and the
 * history entry follow that same number. A step past either end of the lesson opens another link
 * instead.
 */
import { afterRenderEffect, Component, computed, ElementRef, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { fromEvent } from 'rxjs';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { ServiceError } from '../../../core/errors/service-error';
import { NetworkService } from '../../../core/network/network-service';
import { failure } from '../../../core/result';
import { getPercent, ucfirst } from '../../../core/util/utils';
import { GamificationService } from '../../../engagement/offered/gamification-service';
import { BasePage, type Loaded } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnIcon, QrnPicture, Screen } from '../../../ui';
import { SwipeDirective } from '../../../ui/gestures/swipe-directive';
import { LoaderBarComponent } from '../../../ui/loading/loader-bar-component';
import { linkAfter, subthemeBlocks, themeBlocks } from '../course-outline';
import { LessonLists } from '../lesson-lists/lesson-lists';
import { LessonParagraph } from '../lesson-paragraph/lesson-paragraph';
import { courseLink } from '../offered/course-links';
import { rankOf, themeIllustration } from '../offered/course-themes';
import { ReadingHistory } from '../offered/reading-history';
import { entryFor } from '../offered/reading-rules';
import { paragraphsOf, type ZazLesson } from '../offered/zaz-lesson';
import { ZazLessonsService } from '../offered/zaz-lessons-service';
import { onArrowKeys, type Swipe } from '../on-arrow-keys';
import { encodeStrictly } from '../strict-encoding';
import { ThemeTiles } from '../theme-tiles/theme-tiles';

/** The course reader: all themes, one theme, one subtheme or one lesson, as far as the route goes. */
@TraceMethods('CoursPage')
@Component({
  selector: 'cours-page',
  imports: [
    LessonLists,
    LessonParagraph,
    LoaderBarComponent,
    PageFrame,
    QrnIcon,
    QrnPicture,
    SwipeDirective,
    ThemeTiles,
  ],
  templateUrl: './cours-page.html',
  styleUrl: './cours-page.css',
})
export class CoursPage extends BasePage {
  readonly #courses = inject(ZazLessonsService);
  readonly #history = inject(ReadingHistory);
  readonly #badges = inject(GamificationService);
  readonly #network = inject(NetworkService);
  readonly #page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Read once, when the page is created: a later change of parameters on the same instance would
   * not reach the fields below.
   */
  readonly #route = inject(ActivatedRoute).snapshot;
  readonly #theme = this.#route.paramMap.get('theme') ?? '';
  readonly #subtheme = this.#route.paramMap.get('subtheme') ?? '';
  /**
   * The route parameter is called paragraph but holds a lesson's id. In cours/route/Nuit/2?cours=1
   * the theme is route, the subtheme Nuit, the lesson 2, and the 1 is the paragraph.
   */
  readonly #lessonId = this.#route.paramMap.get('paragraph') ?? '';
  /** The paragraph, or on a wide screen the block, that the link asks for. */
  readonly #asked = this.#route.queryParamMap.get('cours');

  protected readonly desktop = inject(Screen).desktop;
  protected readonly isHome = !this.#theme;
  protected readonly isTheme = !this.isHome && !this.#subtheme;
  protected readonly isLesson = this.#lessonId !== '';
  protected readonly themeName = ucfirst(this.#theme);
  protected readonly illustration = themeIllustration(rankOf(this.#theme));
  protected readonly heading = this.isLesson
    ? 'Retour'
    : ucfirst(this.#subtheme || this.#theme || 'Cours de code');
  /**
   * A lesson goes back to its theme, as a subtheme does: from cours/route/Nuit/2 to cours/route.
   */
  protected readonly back = this.isHome ? 'code' : this.isTheme ? 'cours' : courseLink(this.#theme);

  /** The course as it was when the page opened: nothing changes under the reader's eyes. */
  protected readonly lessons = signal<readonly ZazLesson[]>([]);
  protected readonly blocks = computed(() =>
    this.isTheme
      ? themeBlocks(this.lessons(), this.#theme)
      : subthemeBlocks(this.lessons(), this.#theme, this.#subtheme),
  );
  /**
   * The lesson is found by its id alone; the theme and subtheme of the route play no part. An
   * unknown id gives an empty list, which missing reports.
   */
  protected readonly paragraphs = computed(() =>
    this.lessons()
      .filter((it) => it.remoteId === this.#lessonId)
      .flatMap(paragraphsOf),
  );
  protected readonly lessonName = computed(() => ucfirst(this.paragraphs()[0]?.lessonName));
  /** The paragraph that a narrow screen shows, counted from 1. */
  protected readonly selected = signal(Number(this.#asked || 1));
  protected readonly isLast = computed(() => this.selected() === this.paragraphs().length);
  protected readonly progress = computed(() => ({
    percent: getPercent(this.selected(), this.paragraphs().length),
    rounded: true,
  }));
  /** The route names something that the course doesn't have. */
  protected readonly missing = computed(() => {
    // Until load() has filled the lessons this is true for all but the home view, so it tells
    // something only afterwards. On a wide screen a lesson needs just a first paragraph; on a
    // narrow one the selected paragraph must exist, so ?cours=9 in a lesson of three is missing.
    if (!this.isLesson) return !this.isHome && !this.blocks().length;
    return !this.paragraphs()[this.desktop() ? 0 : this.selected() - 1];
  });
  /** A lesson is being read paragraph by paragraph, under a bar of its own. */
  protected readonly stepping = computed(() => this.isLesson && !this.desktop() && !this.missing());
  protected readonly scrolled = signal(false);

  protected override readonly loadsAfter = 3;
  protected override readonly loadsAgain = false;
  protected override readonly screens = {
    isBook: true,
    current: this.selected,
    // Paragraphs don't count as screens to go back through: each is a first one, and stepping back
    // is left to processSwipe().
    isFirst: () => true,
    back: () => undefined,
  };

  constructor() {
    super();
    encodeStrictly();
    onArrowKeys((direction) => this.processSwipe(direction));
    this.follow(
      fromEvent(this.#page, 'scroll').subscribe(() => this.scrolled.set(this.#page.scrollTop > 0)),
    );
    // Runs after rendering because the element to scroll to exists only once the lessons are
    // drawn. Without a cours in the link the page stays at its top.
    afterRenderEffect(() => {
      if (!this.#asked || !this.desktop() || this.pageState() !== 'ready') return;
      document.getElementById(`cours${this.selected()}`)?.scrollIntoView({ behavior: 'smooth' });
    });
  }

  protected async load(): Promise<Loaded> {
    await this.whileHere(Promise.all([this.#courses.whenLoaded(), this.#history.load()]));
    // Must come before the two checks below: paragraphs is computed from this signal and would
    // still be empty.
    this.lessons.set(this.#courses.zazLessons);
    if (!this.lessons().length) return this.#unavailable();
    if (this.paragraphs().length) this.#beginLesson();
  }

  override retry(): Promise<void> {
    // The course has to be asked for anew before the base class tries again, or load() could meet
    // the same empty answer.
    this.#courses.askAgain();
    return super.retry();
  }

  /**
   * Left goes forward, right goes back. In a lesson of three, left on 3 opens what linkAfter()
   * finds and right on 1 opens the back link; neither changes selected, so it stays between 1 and
   * the number of paragraphs. While the page loads stepping is false and the swipe is ignored.
   */
  protected processSwipe(direction: Swipe): void {
    if (!this.stepping()) return;
    if (direction === 'left' && this.isLast()) return this.nextCours();
    if (direction === 'right' && this.selected() === 1) return void this.openLink(this.back);
    this.selected.update((number) => number + (direction === 'left' ? 1 : -1));
    this.#record();
  }

  protected nextCours(): void {
    void this.openLink(linkAfter(this.lessons(), this.#theme, this.#subtheme, this.#lessonId));
  }

  protected goTop(): void {
    this.#page.scrollTo({ top: 0, behavior: 'smooth' });
  }

  #unavailable(): Loaded {
    if (this.#network.isOffline()) {
      // For when the student comes back from the offline page.
      this.#courses.askAgain();
      void this.navigationService.saveLinkToReload();
    }
    return failure(new ServiceError('E101', 'The course has no lesson'));
  }

  /**
   * Opening a lesson already records the paragraph it opens at. None of the three calls is
   * awaited, so the page shows without waiting for them.
   */
  #beginLesson(): void {
    this.#record();
    void this.#courses.keepOnDevice();
    void this.#earnBadge();
  }

  async #earnBadge(): Promise<void> {
    // The badge is looked up only after the record has loaded; obtained_at then keeps it from
    // being granted a second time.
    await this.whileHere(this.#badges.badgesRecord.whenLoaded());
    const badge = this.#badges.getBadgeByName('access_zaz_lesson');
    if (badge && !badge.obtained_at) await this.#badges.grant(badge.name);
  }

  #record(): void {
    // An impossible number makes entryFor() return null, which the history ignores, as it ignores
    // every entry on a wide screen.
    void this.#history.record(entryFor(this.#theme, this.paragraphs(), this.selected()));
  }
}
