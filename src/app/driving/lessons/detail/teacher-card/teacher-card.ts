import { Component, input } from '@angular/core';
import { QrnPicture } from '../../../../ui';
import { GearboxChip } from '../../../../ui/chip/gearbox-chip';
import type { LessonView } from '../../offered/lesson-view';
import { TeacherPortrait } from '../../teacher-portrait';
import { PhoneLink } from '../phone-link';

/** The instructor and the car. */
@Component({
  selector: 'teacher-card',
  imports: [GearboxChip, PhoneLink, QrnPicture, TeacherPortrait],
  templateUrl: './teacher-card.html',
  styleUrl: '../../facts.css',
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 260px), 1fr));
      align-items: start;
      gap: var(--space-6);
    }
    .titled {
      margin-bottom: var(--space-2);
    }
  `,
  host: { class: 'card' },
})
export class TeacherCard {
  readonly view = input.required<LessonView>();
}
