/*
 * Turns the name of a prompt into its content and its modal settings, and hands the student's
 * choice to the parent. It keeps no state: the parent sets the name, hears the choice and decides
 * what follows.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { ModalComponent, QrnIcon, QrnPicture, Screen } from '../../../ui';
import { LoadingButtonComponent } from '../../../ui/loading-button/loading-button-component';
import { VideoComponent, type VideoEvent } from '../offered/video/video-component';
import { prompts, type Choice, type Prompt, type PromptName } from '../prompts';

/** One of the player's prompts; closing it is a choice too. */
@Component({
  selector: 'player-prompt',
  imports: [LoadingButtonComponent, ModalComponent, QrnIcon, QrnPicture, VideoComponent],
  templateUrl: './player-prompt.html',
  styleUrl: './player-prompt.css',
})
export class PlayerPrompt {
  readonly name = input.required<PromptName>();
  readonly busy = input(false);
  readonly film = input('');
  readonly chosen = output<Choice>();
  readonly filmEvent = output<VideoEvent>();

  readonly #desktop = inject(Screen).desktop;
  protected readonly prompt = computed<Prompt>(() => prompts[this.name()]);
  protected readonly modal = computed(() => {
    const { id, sizes, closable = false } = this.prompt();
    // The pair holds the phone's size first and the desktop's second: endFirstSerie is 'large' on
    // a phone and has no size of its own on a desktop.
    const size = sizes?.[this.#desktop() ? 1 : 0];
    return { id, size, dynamicHeight: true, closable };
  });
  protected readonly video = computed(() => ({
    src: this.film(),
    withSound: true,
    timer: true,
    duration: 5,
  }));

  /** Escape and Back take the second way, which says no. */
  protected decline(): void {
    // For an offer this emits 'nextSerie', for quitExam 'close'. A prompt with a single way, such
    // as newBank, has no second, and nothing is emitted.
    const [, no] = this.prompt().ways;
    if (no) this.chosen.emit(no.choice);
  }
}
