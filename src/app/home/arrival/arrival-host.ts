/*
 * Leaves the outlet empty until `ArrivalPrompts` has fetched the code of the windows, so a visit
 * that needs none of them draws only the video panel here.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, inject } from '@angular/core';
import { VideoPanel } from '../../shell/video/video-panel';
import { ArrivalPrompts } from './arrival-prompts';

/** Draws the page's `ArrivalPrompts` and its `VideoOverlay`; stands after the frame. */
@Component({
  selector: 'arrival-host',
  imports: [NgComponentOutlet, VideoPanel],
  template: `
    <ng-container [ngComponentOutlet]="prompts.windows()" />
    <video-panel />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ArrivalHost {
  /**
   * The page must provide this service, and must call `run` on the same instance.
   */
  protected readonly prompts = inject(ArrivalPrompts);
}
