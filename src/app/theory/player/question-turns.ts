import { inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { StorageService } from '../../core/store/storage-service';
import { Device } from '../../platform/device/device';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { isRouteType } from '../engine/offered/theory-modes';
import { QuestionLoading } from './question-loading';
import { QuestionVisit } from './question-visit';

const drawn = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

/** The question on screen, and the one that is made ready while its correction is read. */
@Injectable()
export class QuestionTurns {
  readonly #questions = inject(QuestionLoading);
  readonly #navigation = inject(NavigationService);
  readonly #storage = inject(StorageService);
  readonly #isPhone = inject(Device).isPhone;
  readonly #type = inject(ActivatedRoute).snapshot.paramMap.get('type');
  #link: string | null = null;

  readonly now = signal(new QuestionVisit(isRouteType(this.#type) ? this.#type : null));
  readonly ahead = signal<QuestionVisit | null>(null);

  async prepare(link: string): Promise<void> {
    const now = this.now();
    // A full phone is told so on the usual way.
    if (this.#isPhone && !(await this.#storage.checkEnoughSpace())) return;
    const [, , serieId = '', place = '', sessionId = ''] = link.split('/');
    const opened = await this.#questions.open(now.type!, serieId, place, sessionId);
    if (!('question' in opened)) return;
    const next = new QuestionVisit(now.type);
    next.show(opened);
    this.#link = link;
    this.ahead.set(next);
  }

  isReady(link: string): boolean {
    return this.ahead() !== null && this.#link === link;
  }

  /** The question that is ready shows at once, and its address follows. False: the student has left. */
  async turn(): Promise<boolean> {
    const [next, link] = [this.ahead()!, this.#link!];
    next.muted.set(this.now().muted());
    this.now.set(next);
    this.ahead.set(null);
    this.#navigation.asked(link);
    await drawn();
    if (this.#navigation.lastLink !== link) return false;
    await this.#navigation.rename(link);
    return this.#navigation.lastLink === link;
  }
}
