/*
 * Confirms a booked lesson and offers to book another or go home. The texts and the photo come
 * from the lesson that the student chose, corrected by what the servers hold at that hour when
 * `found` is given. Both are computed from the inputs, so a `found` that arrives or changes later
 * updates the view. The component books nothing itself: it just reports the student's choice to
 * its parent.
 */
import { Component, computed, input, output } from '@angular/core';
import { InstructorPhoto } from '../../../ui/map/instructor-photo';
import { EmojiText } from '../../../ui/text/emoji-text';
import type { DrivingLesson } from '../../lessons/offered/driving-lesson';
import { teacherPicture } from '../../lessons/offered/lesson-display';
import { BookingLayer } from './booking-layer/booking-layer';
import type { ChosenLesson } from './slot-rules';

@Component({
  selector: 'booked-lesson',
  imports: [BookingLayer, EmojiText, InstructorPhoto],
  template: `
    <booking-layer label="Leçon confirmée" header="none" (closed)="again.emit()">
      <div class="cheer">
        <h2><emoji-text text="Leçon confirmée 🎉" /></h2>
        @if (photo(); as photo) {
          <instructor-photo [picture]="photo" />
        }
        <p>{{ question() }}</p>
        <!-- Not where "Valider" was: a second tap would land on them. -->
        <button type="button" class="btn primary" (click)="again.emit()">
          Réserver une nouvelle leçon
        </button>
        <button type="button" class="btn secondary" (click)="home.emit()">
          Retour à l’accueil
        </button>
      </div>
    </booking-layer>
  `,
  styles: `
    :host {
      --window-height: auto;
      --body-align: safe center;
      --emoji: 28px;
    }
    .cheer {
      display: grid;
      justify-items: center;
      gap: var(--space-3);
      padding-top: var(--space-4);
      text-align: center;
    }
    h2 {
      font: var(--type-title);
    }
    instructor-photo.tile {
      width: 96px;
      height: 96px;
      border-radius: var(--radius);
    }
    p {
      margin-bottom: var(--space-4);
      font: var(--type-lead);
      text-wrap: balance;
    }
  `,
})
export class BookedLesson {
  readonly lesson = input.required<ChosenLesson>();
  /** What the servers hold at that hour, where it is known from there: it may be another tab's. */
  readonly found = input<DrivingLesson>();
  /**
   * Sent by the first button and also when the layer is closed, so Escape or Back lead to the next
   * booking, not home.
   */
  readonly again = output();
  readonly home = output();

  protected readonly photo = computed(() => {
    const { teacher } = this.lesson();
    // With no instructor in the chosen lesson there is no photo, even if `found` has one.
    // Otherwise the photo from the servers goes first, then the chosen one.
    return teacher && (teacherPicture(this.found()?.teacher) ?? teacher.photo);
  });
  protected readonly question = computed(() => {
    const { teacher, point } = this.lesson();
    // Renamed because `with` is a reserved word; the empty object allows for `found` being
    // undefined.
    const { teacher: with_, departure_point: at } = this.found() ?? {};
    const who = teacher ? ` avec ${with_?.first_name || teacher.first_name}` : '';
    // `||` also replaces an empty name, which `??` would let through.
    return `Souhaites-tu réserver une autre leçon${who} à ${at?.name || point.name}\u00a0?`;
  });
}
