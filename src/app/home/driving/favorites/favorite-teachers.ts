/*
 * Shows the favourite instructors as tiles, wrapped on a wide window and in a sliding strip on a
 * narrow one; both layouts render the same template, fed by shown. Tapping a tile sets selected,
 * which mounts TeacherShortcuts; its closed event clears the selection and its booked event is
 * passed on to the parent. While no instructor is there but some are awaited, a placeholder stands
 * in the section and the heading takes its singular or plural from the awaited number.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { gearboxOf } from '../../../core/records/gearbox';
import { Screen } from '../../../ui';
import { SliderDirective } from '../../../ui/slider/slider-directive';
import { InstructorPhoto } from '../../../ui/map/instructor-photo';
import { ReserverLeconService } from '../../../driving/booking/offered/reserver-lecon-service';
import type { FavoriteTeacher } from '../../../driving/booking/offered/teachers';
import { TeacherShortcuts } from './teacher-shortcuts';

/** The group of the student's favourite instructors; nothing for who has none. */
@Component({
  selector: 'favorite-teachers',
  imports: [InstructorPhoto, NgTemplateOutlet, SliderDirective, TeacherShortcuts],
  template: `
    @if (teachers().length || awaited(); as count) {
      <section>
        <header>
          <h2>{{ count > 1 ? 'Enseignants favoris' : 'Enseignant favori' }}</h2>
          @if (desktop() && teachers().length > 4) {
            <button type="button" class="link" (click)="expanded.set(!expanded())">
              {{ expanded() ? 'Voir moins' : 'Voir tout' }}
            </button>
          }
        </header>
        @if (!teachers().length) {
          <i class="bone"></i>
        } @else if (desktop()) {
          <div class="wrapped"><ng-container [ngTemplateOutlet]="tiles" /></div>
        } @else {
          <div class="strip" [appSlider]="strip"><ng-container [ngTemplateOutlet]="tiles" /></div>
        }
      </section>
    }
    <ng-template #tiles>
      @for (teacher of shown(); track teacher.id) {
        <button type="button" class="card" (click)="selected.set(teacher)">
          <instructor-photo [picture]="teacher.picture_url" />
          <b>{{ teacher.first_name }}</b>
          <small>{{ gearboxOf(teacher.automatic_car).name }}</small>
        </button>
      }
    </ng-template>
    @if (selected(); as teacher) {
      <teacher-shortcuts
        [teacher]="teacher"
        (booked)="booked.emit($event)"
        (closed)="selected.set(null)"
      />
    }
  `,
  styleUrls: ['../home-group.css', './favorite-teachers.css'],
})
export class FavoriteTeachers {
  /** How many are expected to come: their room is held. */
  readonly awaited = input(0);
  /** So many show on a wide window before "Voir tout". */
  readonly firstRow = input.required<number>();
  /** With the link of the booking page, whose intent is set. */
  readonly booked = output<string>();

  readonly #booking = inject(ReserverLeconService);

  protected readonly desktop = inject(Screen).desktop;
  /**
   * A template reaches only members of its class, so the imported function is exposed here.
   */
  protected readonly gearboxOf = gearboxOf;
  protected readonly strip = {
    inline: true,
    bounce: true,
    decelerate: true,
    forceRemoveArrows: true,
  };
  /**
   * Matters on a wide window only: the narrow strip holds every favourite.
   */
  protected readonly expanded = signal(false);
  /**
   * Null when no shortcuts are open. Setting it back to null destroys the mounted TeacherShortcuts
   * together with its state.
   */
  protected readonly selected = signal<FavoriteTeacher | null>(null);
  /**
   * A computed is renewed only by signals read inside it, so this follows the service as long as
   * favoriteTeachers reads one.
   */
  protected readonly teachers = computed(() => this.#booking.favoriteTeachers);
  /**
   * With firstRow at 4 and six favourites, a wide window shows four tiles, then six once expanded.
   * A list shorter than firstRow comes out whole, as slice stops at its end.
   */
  protected readonly shown = computed(() =>
    this.desktop() && !this.expanded()
      ? this.teachers().slice(0, this.firstRow())
      : this.teachers(),
  );
}
