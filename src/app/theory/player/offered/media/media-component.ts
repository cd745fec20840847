/*
 * Turns a question and its scope into one run of media, rendered by key so that another key
 * destroys the run and builds a fresh one. Pause, mute and stop reach the living run through the
 * options instead. The end of the sound and failures come back up as events, and a toast tells
 * when a question has no sound. The button switches the full-screen class.
 */
import { Component, computed, effect, inject, input, output, signal } from '@angular/core';
import { Notices } from '../../../../core/ports/notices';
import { keptOptions, QrnIcon } from '../../../../ui';
import { ZoomDirective } from '../../../../ui/gestures/zoom-directive';
import type { Question } from '../../../engine/offered/question';
import { MediaRun } from './media-run';
import { sourcesOf, type MediaScope } from './media-sources';

export interface MediaOptions {
  question: Question | null;
  scope: MediaScope | null;
  /** The kind of series; in "examens" a muted sound takes as long as reading does. */
  serieType: string | null;
  pause: boolean;
  mute: boolean;
  stop: boolean;
  /** Each change plays all from the start. */
  reload: boolean;
}

/** The pictures, the video and the sound of a question or of its correction. */
@Component({
  selector: 'media-comp',
  imports: [MediaRun, QrnIcon],
  template: `
    @for (run of runs(); track run.key) {
      <media-run
        [sources]="run.sources"
        [question]="run.question"
        [options]="options()"
        (soundEnded)="mediaEvent.emit({ ended: true })"
        (failed)="failEvent.emit({ type: 'media ' + $event, status: 'failed' })"
      />
    }
    <button
      type="button"
      class="enlarge"
      [attr.aria-label]="fullscreen() ? 'Réduire l’image' : 'Agrandir l’image'"
      (click)="flip()"
    >
      @if (fullscreen()) {
        <span class="disc"><qrn-icon name="Times" /></span>
      }
    </button>
  `,
  styleUrl: './media-component.css',
  hostDirectives: [ZoomDirective],
  host: { '[class.media-fullscreen]': 'fullscreen()' },
})
export class MediaComponent {
  readonly compOptions = input<(Partial<MediaOptions> & Record<string, unknown>) | null>();
  /** The sound has ended: once a run. */
  readonly mediaEvent = output<{ ended: true }>();
  readonly failEvent = output<{ type: string; status: 'failed' }>();
  readonly isFullscreen = output<boolean>();

  protected readonly options = keptOptions<MediaOptions>(this.compOptions, {
    question: null,
    scope: null,
    serieType: null,
    pause: false,
    mute: false,
    stop: false,
    reload: false,
  });
  protected readonly fullscreen = signal(false);
  /**
   * These single values pass on a change just when they differ themselves. So pausing or muting
   * gives a new options object but leaves runs as they are, and the media aren't built again.
   */
  readonly #question = computed(() => this.options().question);
  readonly #scope = computed(() => this.options().scope);
  readonly #reload = computed(() => this.options().reload);
  readonly #mute = computed(() => this.options().mute);

  /** Another question, scope or replay is a run of its own: nothing of the former one stays. */
  protected readonly runs = computed(() => {
    const [question, scope] = [this.#question(), this.#scope()];
    if (!question || !scope) return [];
    // Question 5001 in scope question has the key "5001 question false"; when reload turns true
    // the key ends in "true". Turning it back to false is a replay too.
    const key = `${question.id} ${scope} ${this.#reload()}`;
    return [{ key, question, sources: sourcesOf(question, scope) }];
  });

  constructor() {
    const notices = inject(Notices);
    // Holds the id, not the run, so a replay of the same question yields an equal value and the
    // effect below doesn't run again.
    const silent = computed(() => {
      const [run] = this.runs();
      return run && this.#scope() === 'question' && !run.sources.audio ? run.question.id : null;
    });
    effect(() => {
      // While muted nothing is told; mute is tracked here, so the toast comes once the student
      // turns the sound on.
      if (silent() === null || this.#mute()) return;
      notices.toast({
        text: 'Cette question n’a pas de son',
        duration: 2000,
        kind: 'told',
      });
    });
  }

  protected flip(): void {
    this.fullscreen.update((on) => !on);
    this.isFullscreen.emit(this.fullscreen());
  }
}
