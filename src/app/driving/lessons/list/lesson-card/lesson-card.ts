import { Component, computed, input, output } from '@angular/core';
import { QrnIcon } from '../../../../ui';
import { DateAsPipe } from '../../../../ui/pipes/french-dates';
import { GearboxChip } from '../../../../ui/chip/gearbox-chip';
import type { LessonView, StatusCode } from '../../offered/lesson-view';

const LABELS: Record<StatusCode, { text: string; tint: string } | null> = {
  0: null,
  1: { text: 'Réalisée', tint: 'sky' },
  2: { text: 'Confirmée', tint: 'mint' },
  3: { text: 'Annulée (non due)', tint: 'red' },
  4: { text: 'Annulée (due)', tint: 'red' },
  5: { text: 'En attente de validation', tint: '' },
  6: { text: 'En attente de crédit', tint: 'red' },
  7: { text: "En attente d'un enseignant", tint: '' },
};

/** A lesson of the list, to open; or a proposal, to answer. */
@Component({
  selector: 'lesson-card',
  imports: [DateAsPipe, GearboxChip, QrnIcon],
  templateUrl: './lesson-card.html',
  styleUrl: './lesson-card.css',
  host: { class: 'card', role: 'listitem', '[class.proposal]': 'view().waitingConfirm' },
})
export class LessonCard {
  readonly view = input.required<LessonView>();
  /** In place of the meeting point. */
  readonly place = input<string | null>();
  readonly opened = output();
  readonly answered = output<'accept' | 'refuse'>();

  protected readonly label = computed(() => LABELS[this.view().statusCode]);
}
