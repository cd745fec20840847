import { inject, Service } from '@angular/core';
import { NetworkService } from '../../../core/network/network-service';
import { Device } from '../../../platform/device/device';
import type { Question } from '../../engine/offered/question';
import { QuestionsService } from '../../engine/offered/questions-service';
import { sourcesOf, type MediaScope } from './media/media-sources';

/** Browsers keep a picture ready to draw as long as somebody holds it. */
const HELD = 6;

interface Played {
  sound: boolean;
  /** Each answer is followed by its correction. */
  corrects: boolean;
}

/** Fetches what comes next while the student reads. */
@Service()
export class QuestionsAhead {
  readonly #questions = inject(QuestionsService);
  readonly #network = inject(NetworkService);
  readonly #isPhone = inject(Device).isPhone;
  readonly #fetched = new Set<string>();
  #pictures: HTMLImageElement[] = [];
  #wanted: readonly string[] = [];

  /**
   * The next question, and the present one's correction. A phone fetches the media of the whole
   * series, those of its corrections too, to go on when the network is gone.
   */
  async fetch(
    present: Question,
    next: readonly string[],
    { sound, corrects }: Played,
  ): Promise<void> {
    const wanted = this.#isPhone ? next : next.slice(0, 1);
    this.#wanted = wanted;
    if (corrects) void this.#media(present, 'answer', sound);
    for (const id of wanted) {
      const question = await this.#questions.getQuestion(id);
      // The student is at another question by now, which looks ahead by itself.
      if (this.#wanted !== wanted) return;
      if (!question.ok) continue;
      await this.#media(question.value, 'question', sound);
      if (this.#isPhone && corrects) await this.#media(question.value, 'answer', sound);
    }
  }

  /** It comes while the launch counts down, not after it. */
  async fetchFirst(id: string): Promise<void> {
    const question = await this.#questions.getQuestion(id);
    if (question.ok) await this.#media(question.value, 'question', false);
  }

  async #media(question: Question, scope: MediaScope, sound: boolean): Promise<void> {
    const { pictures, audio, video } = sourcesOf(question, scope);
    const files = [video, sound ? audio : null].filter((one) => one !== null);
    await Promise.all([
      ...pictures.map((address) => this.#picture(address)),
      ...files.map((address) => this.#file(address)),
    ]);
  }

  async #picture(address: string): Promise<void> {
    const picture = new Image();
    picture.src = address;
    this.#pictures = [...this.#pictures, picture].slice(-HELD);
    await picture.decode().catch(() => undefined);
  }

  /** Into the browser's own store, from which the player takes it. */
  async #file(address: string): Promise<void> {
    if (this.#fetched.has(address) || this.#network.isOffline()) return;
    this.#fetched.add(address);
    await fetch(address, { mode: 'no-cors', priority: 'low' }).catch(() =>
      this.#fetched.delete(address),
    );
  }
}
