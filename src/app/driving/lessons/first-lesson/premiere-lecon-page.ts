import { Component, signal } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnPicture } from '../../../ui';
import { FREE_HOURS } from '../offered/free-cancellation';

const ADVICE = [
  {
    emoji: '🚗',
    picture: 'automobile',
    tint: '',
    title: 'Conduire 2 à 3 heures par semaine',
    text: "Sur tes 10 premières heures de conduite, il vaut mieux privilégier la régularité que la quantité. Une fois ta formation bien entamée, ton enseignant t'aidera à trouver le bon rythme.",
  },
  {
    emoji: '👩‍🏫',
    picture: 'woman-teacher',
    tint: 'sky',
    title: 'Effectue ta formation avec 2 à 3 enseignants maximum',
    text: "Pour varier l'apprentissage tout en assurant un suivi régulier, il peut être intéressant de conduire avec 2 ou 3 enseignant-es différent-es.",
  },
  {
    emoji: '📅',
    picture: 'spiral-calendar',
    tint: 'butter',
    title: "S'inscrire à l'examen du permis",
    text: "Dès que tu es bien avancé(e) dans ta formation, discute avec ton enseignant et demande-lui de t'inscrire à l'examen du permis de conduire !",
  },
  {
    emoji: '⏰',
    picture: 'alarm-clock',
    tint: 'grey',
    title: `Annule ${FREE_HOURS}h à l'avance`,
    text: `En cas d'imprévu, pense à annuler plus de ${FREE_HOURS}h avant le début de ta leçon pour qu'elle ne te soit pas facturée.`,
  },
];

/** Four pieces of advice before the first lesson is booked. */
@TraceMethods('PremiereLeconPage')
@Component({
  selector: 'premiere-lecon-page',
  imports: [PageFrame, QrnPicture],
  template: `
    <page-frame [page]="this" heading="Première leçon" back="conduite" tab="conduite">
      <h2>Comment organiser ma formation ?</h2>
      @for (it of advice; track it.title) {
        <section class="card">
          <h3>
            <span class="tile small" [class]="it.tint"
              ><qrn-picture [name]="it.picture" [alt]="it.emoji"
            /></span>
            {{ it.title }}
          </h3>
          <p>{{ it.text }}</p>
        </section>
      }
      <ng-template #actions>
        <button type="button" class="btn primary" (click)="openLink('reserver-lecon')">
          Réserver ma leçon
        </button>
      </ng-template>
    </page-frame>
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-2);
      font: var(--type-title);
      text-align: center;
      text-wrap: balance;
    }
    h3 {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      margin-bottom: var(--space-2);
    }
    .card:last-of-type {
      margin-bottom: var(--space-3);
    }
  `,
})
export class PremiereLeconPage extends BasePage {
  protected override readonly loadsAfter = 3;
  /** Nothing on it waits for data. */
  override readonly pageState = signal('ready' as const);
  protected readonly advice = ADVICE;

  protected load(): void {}
}
