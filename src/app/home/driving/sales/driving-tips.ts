/*
 * Shows a fixed list of tips as tiles and emits the link of the one pressed, leaving it to the
 * parent to open it. The tiles are written once, as a template, and placed either in a wrapping
 * block on desktop or in a sliding strip elsewhere, so both layouts share their markup and click
 * handling.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, output } from '@angular/core';
import { QrnPicture, Screen } from '../../../ui';
import { SliderDirective } from '../../../ui/slider/slider-directive';

/**
 * The link is both what is emitted and the key of the loop, so it has to be unique. The order sets
 * the colours too: the second and fourth tiles, at the odd indexes 1 and 3, are dark.
 */
const TIPS = [
  { link: 'programmeFormation', icon: 'motorway', text: 'Le programme de formation' },
  { link: 'avis-cms', icon: 'woman-teacher', text: 'Nos enseignants notés 4,8/5' },
  { link: 'livretApprentissageAide', icon: 'open-book', text: 'Le livret d’apprentissage' },
  { link: 'questionsExamen', icon: 'speech-balloon', text: 'Les questions à l’examen' },
  { link: 'blog3Conseils', icon: 'light-bulb', text: 'Les conseils de Quorna' },
];

/**
 * Only one of the two layouts exists at a time, so the tiles are built anew when the screen
 * crosses the desktop width.
 */
@Component({
  selector: 'driving-tips',
  imports: [NgTemplateOutlet, QrnPicture, SliderDirective],
  template: `
    <section>
      <h2>Pour devenir balèze</h2>
      <p>Tous nos conseils pour devenir un pro du créneau&nbsp;!</p>
      @if (desktop()) {
        <div class="wrapped"><ng-container [ngTemplateOutlet]="tiles" /></div>
      } @else {
        <div class="strip" [appSlider]="{ inline: true, bounce: true, decelerate: true }">
          <ng-container [ngTemplateOutlet]="tiles" />
        </div>
      }
    </section>
    <ng-template #tiles>
      @for (tip of tips; track tip.link) {
        <button type="button" [class.dark]="$odd" (click)="opened.emit(tip.link)">
          <qrn-picture [name]="tip.icon" [size]="52" />
          {{ tip.text }}
        </button>
      }
    </ng-template>
  `,
  styleUrl: '../home-group.css',
  styles: `
    button {
      display: grid;
      place-items: center;
      align-content: center;
      gap: var(--space-2);
      width: 140px;
      min-width: min-content;
      min-height: 140px;
      padding: var(--space-1);
      border-radius: var(--radius);
      background: var(--color-secondary-2);
      color: var(--color-white);
      font: var(--type-strong);
    }
    .dark {
      background: var(--color-secondary-1);
    }
    .wrapped button {
      flex: 1;
      min-height: 175px;
    }
  `,
})
export class DrivingTips {
  /** With its link. */
  readonly opened = output<string>();

  protected readonly tips = TIPS;
  /**
   * The signal itself, not its value, so the layout follows a resized window.
   */
  protected readonly desktop = inject(Screen).desktop;
}
