/*
 * Shows a banner with a retry button as long as the record of all lessons holds an error, and
 * nothing otherwise. The record belongs to `LessonsService`, so a retry here renews the list for
 * its other readers too.
 */
import { Component, inject, signal } from '@angular/core';
import { LessonsService } from './offered/lessons-service';

/** Says that the lessons which show are those that the device had kept. */
@Component({
  selector: 'stale-lessons',
  template: `
    @if (record.error()) {
      <p class="banner butter" role="status">
        <span>Impossible d’actualiser tes leçons&nbsp;: elles ont peut-être changé.</span>
        <button
          type="button"
          class="btn small white"
          [attr.aria-disabled]="asking()"
          (click)="retry()"
        >
          Réessayer
        </button>
      </p>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .banner {
      align-items: center;
      justify-content: space-between;
    }
  `,
})
export class StaleLessons {
  protected readonly record = inject(LessonsService).lessonsRecord;
  protected readonly asking = signal(false);

  protected async retry(): Promise<void> {
    // `aria-disabled` only announces the state and doesn't stop clicks, so a second tap is turned
    // away here.
    if (this.asking()) return;
    this.asking.set(true);
    await this.record.reload();
    this.asking.set(false);
  }
}
