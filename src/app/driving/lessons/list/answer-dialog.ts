import { Component, input, output } from '@angular/core';
import { ActButton } from '../../../ui/act-button/act-button';
import { DateAsPipe } from '../../../ui/pipes/french-dates';
import { LessonDialog } from '../lesson-dialog';
import { GearboxChip } from '../../../ui/chip/gearbox-chip';
import type { LessonView } from '../offered/lesson-view';

export type Answer = 'accept' | 'refuse';

/** Shows a proposal once more before it is accepted or refused. */
@Component({
  selector: 'answer-dialog',
  imports: [ActButton, DateAsPipe, GearboxChip, LessonDialog],
  template: `
    @let lesson = view();
    @let accept = answer() === 'accept';
    @let verb = accept ? 'Accepter' : 'Refuser';
    <lesson-dialog
      #dialog
      [modalId]="accept ? 'customModalAcceptLesson' : 'customModalRefuseLesson'"
      [heading]="verb + ' la leçon'"
      (closed)="closed.emit()"
    >
      <div class="facts">
        <p>
          Type : <b>{{ lesson.examId ? 'Examen' : 'Leçon' }}</b>
        </p>
        <p>
          Enseignant : <b>{{ lesson.teacherName }}</b>
        </p>
        <p>Boîte de vitesses : <gearbox-chip [automatic]="lesson.automatic" /></p>
        <p>
          Durée : <b>{{ lesson.credits }}H</b>
        </p>
        <p>
          Date : <b>{{ lesson.start | dateAs: 'mardi 05 mars 2024' }}</b>
        </p>
        <p>
          Heure : <b>{{ lesson.start | dateAs: '09h05' }}</b>
        </p>
        <p>
          Lieu : <b>{{ lesson.location }}</b>
        </p>
        <p>
          Crédits : <b>{{ lesson.credits }}</b>
        </p>
      </div>
      <div class="ways">
        <button type="button" class="btn secondary" (click)="dialog.close()">Retour</button>
        <act-button [label]="verb" [busy]="sending()" (act)="confirmed.emit()" />
      </div>
    </lesson-dialog>
  `,
  styleUrl: '../facts.css',
  styles: `
    .ways {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(128px, 1fr));
      gap: var(--space-3);
    }
  `,
})
export class AnswerDialog {
  readonly view = input.required<LessonView>();
  readonly answer = input.required<Answer>();
  readonly sending = input(false);
  readonly confirmed = output();
  readonly closed = output();
}
