import {
  Component,
  DestroyRef,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { QrnIcon } from '../../../../ui';
import { Countdown } from './countdown';

/**
 * Plays one sound and says once when it has ended; one that can't play is over. Without sound the
 * end comes at once, or after `readingTime`.
 */
@Component({
  selector: 'audio-comp',
  imports: [QrnIcon],
  template: `
    @if (refused()) {
      <button type="button" aria-label="Écouter la question" (click)="play()">
        <span class="disc"><qrn-icon name="SpeakerOff" /></span>
      </button>
    }
  `,
  styles: `
    button {
      position: absolute;
      inset: 0;
      z-index: 2;
      display: grid;
      place-items: center;
      width: 100%;
      background: rgb(27 29 34 / 45%);
    }
    .disc {
      width: 64px;
      height: 64px;
      background: var(--color-white);
    }
  `,
})
export class AudioComponent {
  readonly src = input.required<string>();
  readonly mute = input(false);
  readonly pause = input(false);
  /** Milliseconds that a muted sound takes; null: none. */
  readonly readingTime = input<number | null>(null);
  readonly soundEnded = output();
  readonly failed = output();

  /** The browser plays no sound before the student has touched the page. */
  protected readonly refused = signal(false);
  #sound: HTMLAudioElement | null = null;
  #reading: Countdown | null = null;
  #over = false;

  constructor() {
    effect(() => {
      const [mute, pause] = [this.mute(), this.pause()];
      untracked(() => this.#follow(mute, pause));
    });
    inject(DestroyRef).onDestroy(() => {
      this.#over = true;
      this.#reading?.pause();
      this.#sound?.pause();
      this.#sound?.removeAttribute('src');
    });
  }

  protected async play(): Promise<void> {
    try {
      await this.#sound?.play();
      this.refused.set(false);
    } catch (error) {
      const name = error instanceof DOMException ? error.name : '';
      this.refused.set(name === 'NotAllowedError');
      if (name === 'NotAllowedError') this.#end();
      // A pause cuts the start short, and the sound goes on after it.
      else if (name !== 'AbortError') this.#fail();
    }
  }

  #follow(mute: boolean, pause: boolean): void {
    if (mute) this.#read(pause);
    else if (!this.#sound) this.#load();
    if (!this.#sound) return;
    this.#sound.muted = mute;
    if (mute) this.refused.set(false);
    if (pause) this.#sound.pause();
    else if (!mute && this.#sound.paused && !this.#sound.ended) void this.play();
  }

  #load(): void {
    this.#sound = new Audio(this.src());
    this.#sound.addEventListener('ended', () => this.#end());
    this.#sound.addEventListener('error', () => this.#fail());
  }

  #fail(): void {
    if (!this.#over) this.failed.emit();
    this.#end();
  }

  #read(pause: boolean): void {
    const time = this.readingTime();
    if (time === null) return queueMicrotask(() => this.#end());
    this.#reading ??= new Countdown(time, () => this.#end());
    if (pause) this.#reading.pause();
    else this.#reading.resume();
  }

  #end(): void {
    if (this.#over) return;
    this.#over = true;
    this.soundEnded.emit();
  }
}
