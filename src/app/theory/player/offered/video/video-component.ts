import {
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { keptOptions, QrnIcon } from '../../../../ui';

export interface VideoOptions {
  src: string;
  fullscreen: boolean;
  withSound: boolean;
  controls: boolean;
  /** Counts down in the corner; then the student may close the video. */
  timer: boolean;
  /** Of the countdown: seconds below 1000, else milliseconds. */
  duration: number;
  pause: boolean;
  stop: boolean;
}

/** Exactly one of them is there. */
export interface VideoEvent {
  started?: true;
  ended?: true;
  /** The student pressed on the video. */
  clicked?: true;
  /** The student wants it to close, after the countdown. */
  close?: true;
}

/** A video that starts by itself, as far as the browser lets it. */
@Component({
  selector: 'video-comp',
  imports: [QrnIcon],
  templateUrl: './video-component.html',
  styleUrl: './video-component.css',
})
export class VideoComponent {
  readonly compOptions = input<Partial<VideoOptions> | null>();
  readonly videoEvent = output<VideoEvent>();

  protected readonly options = keptOptions<VideoOptions>(
    this.compOptions,
    {
      src: '',
      fullscreen: false,
      withSound: false,
      controls: false,
      timer: false,
      duration: 5000,
      pause: false,
      stop: false,
    },
    { fallBack: ['pause'] },
  );
  protected readonly refused = signal(false);
  protected readonly ended = signal(false);
  protected readonly src = computed(() =>
    this.options().stop ? null : this.options().src || null,
  );
  private readonly video = viewChild<ElementRef<HTMLVideoElement>>('video');

  readonly #seconds = computed(() => {
    const { duration } = this.options();
    return Math.ceil(duration < 1000 ? duration : duration / 1000);
  });
  /** What the badge shows; null before the first second, 0 at the end. */
  protected readonly left = linkedSignal<number, number | null>({
    source: this.#seconds,
    computation: () => null,
  });
  #clock: ReturnType<typeof setInterval> | undefined;
  #started = false;

  constructor() {
    effect(() => {
      const { pause, timer } = this.options();
      untracked(() => {
        if (timer) this.#clock ??= setInterval(() => this.#tick(), 1000);
        if (pause) this.video()?.nativeElement.pause();
        else if (this.#started && !this.ended()) void this.play();
      });
    });
    inject(DestroyRef).onDestroy(() => {
      clearInterval(this.#clock);
      this.video()?.nativeElement.pause();
    });
  }

  protected async play(): Promise<void> {
    this.refused.set(false);
    try {
      await this.video()?.nativeElement.play();
      if (!this.#started) this.videoEvent.emit({ started: true });
      this.#started = true;
    } catch (error) {
      this.refused.set(error instanceof DOMException && error.name === 'NotAllowedError');
    }
  }

  /** It has played, or it can't be had: what follows it is not held up. */
  protected finish(): void {
    this.ended.set(true);
    this.videoEvent.emit({ ended: true });
  }

  protected press(): void {
    this.videoEvent.emit({ clicked: true });
    this.close();
  }

  protected close(): void {
    if (this.left() !== 0) return;
    this.video()?.nativeElement.pause();
    this.videoEvent.emit({ close: true });
  }

  #tick(): void {
    const left = this.left();
    this.left.set(left === null ? this.#seconds() : left - 1);
    if (this.left() === 0) clearInterval(this.#clock);
  }
}
