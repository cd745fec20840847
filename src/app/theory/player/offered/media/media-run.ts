/*
 * Decides which of a question's media are on the page at a given moment. Two signals, filmed and
 * seen, move it forward: the picture loads hidden behind a video, and the sound is created when
 * the picture has loaded and the video, if there is one, has ended. Neither signal is set back, so
 * a replay needs a new instance, which MediaComponent gets by its key.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import type { Question } from '../../../engine/offered/question';
import { VideoComponent, type VideoEvent } from '../video/video-component';
import { AudioComponent } from './audio-component';
import { GifComponent } from './gif-component';
import { ImageComponent } from './image-component';
import type { MediaOptions } from './media-component';
import { readingTime, type MediaSources } from './media-sources';

/** One run through the media: the video, then the picture, then the sound. */
@Component({
  selector: 'media-run',
  imports: [AudioComponent, GifComponent, ImageComponent, VideoComponent],
  template: `
    @let media = sources();
    @if (media.video && !filmed()) {
      <video-comp
        [compOptions]="{ src: media.video, pause: options().pause, stop: options().stop }"
        (videoEvent)="follow($event)"
      />
    }
    @if (media.pictures.length > 1 && !media.video) {
      <gif-comp
        alt="Image de la question"
        [pictures]="media.pictures"
        [stop]="options().stop"
        (imageLoaded)="seen.set(true)"
        (failed)="failed.emit('gif')"
      />
    } @else if (media.pictures[0]) {
      <image-comp
        alt="Image de la question"
        [src]="media.pictures[0]"
        [class.behind]="media.video && !filmed()"
        (imageLoaded)="seen.set(true)"
        (failed)="failed.emit('image')"
      />
    }
    @if (media.audio && seen() && (!media.video || filmed()) && !options().stop) {
      <audio-comp
        [src]="media.audio"
        [mute]="options().mute"
        [pause]="options().pause"
        [readingTime]="muteTime()"
        (soundEnded)="soundEnded.emit()"
        (failed)="failed.emit('audio')"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-rows: 100%;
      height: 100%;
    }
    video-comp,
    gif-comp,
    image-comp {
      grid-area: 1 / 1;
      min-height: 0;
    }
    video-comp {
      background: var(--color-black);
    }
    .behind {
      visibility: hidden;
    }
  `,
})
export class MediaRun {
  readonly sources = input.required<MediaSources>();
  readonly question = input.required<Question>();
  readonly options = input.required<MediaOptions>();
  readonly soundEnded = output();
  readonly failed = output<'image' | 'gif' | 'audio'>();

  protected readonly filmed = signal(false);
  protected readonly seen = signal(false);
  /**
   * The series type examens alone has a reading time: 4 letters in the question's texts give 750
   * ms. For other types it is null.
   */
  protected readonly muteTime = computed(() =>
    this.options().serieType === 'examens' ? readingTime(this.question()) : null,
  );

  protected follow({ ended }: VideoEvent): void {
    // Events such as started or clicked change nothing. Once filmed is true the video leaves the
    // page and the picture behind it shows.
    if (ended) this.filmed.set(true);
  }
}
