/*
 * Hosts the card and panel components on one page, with sample data that the template hands them.
 * What the components report goes through tap() into one signal, in order of arrival, and is kept
 * as JSON text. The styles lay the sections out in as many columns as fit, down to a single one on
 * a narrow screen.
 */
import { Component, signal } from '@angular/core';
import { QrnIcon, QrnPicture } from '../../src/app/ui';
import { CardComponent } from '../../src/app/ui/cards/card-component';
import { CheckboxesSerieComponent } from '../../src/app/ui/cards/checkboxes-serie-component';
import { ExpandResultsComponent } from '../../src/app/ui/cards/expand-results-component';
import {
  CoursCardComponent,
  NotificationCardComponent,
  SimpleCardComponent,
} from '../../src/app/ui/cards/plain-cards';
import { SvgIconComponent } from '../../src/app/ui/cards/svg-icon-component';
import { FormatZazLessonPipe } from '../../src/app/ui/pipes/course-content';
import { SliderDirective } from '../../src/app/ui/slider/slider-directive';

/** Cards and panels. */
@Component({
  selector: 'cards-widgets',
  imports: [
    CardComponent,
    CheckboxesSerieComponent,
    CoursCardComponent,
    ExpandResultsComponent,
    NotificationCardComponent,
    QrnIcon,
    QrnPicture,
    SimpleCardComponent,
    SliderDirective,
    SvgIconComponent,
    FormatZazLessonPipe,
  ],
  templateUrl: './cards.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 420px), 1fr));
      gap: 32px 24px;
      align-items: start;
      padding: 16px;
    }
    section {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
    }
  `,
})
export class CardsWidgets {
  protected readonly long = 'Anticonstitutionnellement-interdépartementalisation';
  /**
   * The doubled backslashes leave a backslash and an n in the string; single ones would put real
   * line breaks there.
   */
  protected readonly course = 'À bord :\\n- un gilet\\n- un triangle';
  protected readonly canClick = signal(true);
  protected readonly taps = signal<string[]>([]);
  protected readonly themes = {
    field_name: 'themes',
    possible_values: [
      { value: 1, text: 'La route' },
      { value: 2, text: 'Le conducteur' },
    ],
  };

  protected tap(what: unknown): void {
    // JSON keeps the kinds apart: 3 gives 3, while '3' keeps its quotes. The array is copied
    // because a signal compares by reference, so pushing into the old one would notify nobody.
    this.taps.update((taps) => [...taps, JSON.stringify(what)]);
  }
}
