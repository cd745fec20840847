import { NgComponentOutlet } from '@angular/common';
import { Component, inject, Injector, linkedSignal, signal, type Type } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { PageLoaderService } from '../core/loading/page-loader-service';
import { BasePage } from '../shell/page/base-page';
import { RadialProgressComponent } from '../ui/gauge/radial-progress-component';
import { bringIcons } from '../ui/icon/icon-sprite';
import { SceneComponent } from '../ui/scene/scene';
import { FIRST_SENTENCE, LAST_SENTENCE, Sentences } from './sentences';

/** What the page waits for on purpose, in milliseconds. */
const TIMES = { sentence: 3000, longSentence: 4000, tooLong: 15_000, launch: 1200, exit: 300 };

const introductions = {
  welcome: () =>
    import('../engagement/presentation-slider/presentation-slider-component').then(
      (it) => it.PresentationSliderComponent,
    ),
  opening: () =>
    import('../engagement/opening-slider/opening-slider-component').then(
      (it) => it.OpeningSliderComponent,
    ),
};

const firstScreenService = () => import('./first-screen-service');

interface Next {
  link?: string;
  introduction?: Type<unknown>;
}

/** The first thing that everyone sees, while start-up runs; then it chooses the first screen. */
@Component({
  selector: 'splash-page',
  host: { role: 'main' },
  imports: [NgComponentOutlet, RadialProgressComponent, SceneComponent],
  templateUrl: './splash-page.html',
  styleUrl: './splash-page.css',
})
export class SplashPage extends BasePage {
  protected override readonly loadsAfter = 2;
  protected override readonly loadsAgain = false;
  readonly #injector = inject(Injector);
  readonly #router = inject(Router);
  readonly #title = inject(Title);
  readonly #loader = inject(PageLoaderService);
  readonly #sentences = new Sentences();
  readonly #waits = [
    this.after(TIMES.tooLong, () => this.#tooLong()),
    this.after(TIMES.sentence, () => this.#nextSentence()),
  ];
  #sentenceTime = TIMES.sentence;

  /** It never goes back. */
  protected readonly percent = linkedSignal<number, number>({
    source: () => (this.loaded() ? 100 : this.#loader.percent()),
    computation: (now, before) => Math.max(now, before?.value ?? 0),
  });
  /** The sentences on the front and the back of the box, and how often it has turned. */
  protected readonly faces = signal({ front: FIRST_SENTENCE, back: '', turns: 0 });
  protected readonly leaving = signal(false);
  protected readonly introduction = signal<Type<unknown> | null>(null);

  constructor() {
    super();
    // What comes next needs both; on a poor network each trip counts.
    void bringIcons();
    void firstScreenService().catch(() => undefined);
  }

  protected load(): void {
    for (const stop of this.#waits) stop();
    this.#say(LAST_SENTENCE);
    void this.#launch();
  }

  async #launch(): Promise<void> {
    const launched = new Promise<void>((resolve) => this.after(TIMES.launch, resolve));
    // What comes next is fetched while the page still shows.
    const next = await this.whileHere(this.#prepare().catch((): Next => ({ link: 'code' })));
    await launched;
    // Another page was asked for meanwhile, and is on its way.
    if (this.#router.currentNavigation()) return;
    this.leaving.set(true);
    const { lastLink, universalLink } = this.navigationService;
    // A link that has led here would do so for ever.
    const link = universalLink === lastLink ? next.link : (universalLink ?? next.link);
    if (link) return this.openLink(link, { replace: true });
    this.after(TIMES.exit, () => {
      this.introduction.set(next.introduction ?? null);
      this.#title.setTitle('Bienvenue');
    });
  }

  async #prepare(): Promise<Next> {
    const next = await (await this.#service()).choose();
    if (next === 'welcome') new Image().src = 'quorna-assets/mascot-joy.svg';
    if (typeof next === 'string') return { introduction: await introductions[next]() };
    const page = this.#router.config.find(({ path }) => path === next.link);
    void Promise.resolve(page?.loadComponent?.()).catch(() => undefined);
    return next;
  }

  #tooLong(): void {
    this.#sentences.waitLonger();
    this.#sentenceTime = TIMES.longSentence;
    void this.#service().then((it) => it.reportSlowStart());
  }

  #nextSentence(): void {
    this.#say(this.#sentences.next());
    this.#waits.push(this.after(this.#sentenceTime, () => this.#nextSentence()));
  }

  #say(sentence: string): void {
    this.faces.update(({ front, back, turns }) =>
      turns % 2
        ? { front: sentence, back, turns: turns + 1 }
        : { front, back: sentence, turns: turns + 1 },
    );
  }

  async #service() {
    const { FirstScreenService } = await firstScreenService();
    return this.#injector.get(FirstScreenService);
  }
}
