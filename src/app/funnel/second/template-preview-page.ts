/*
 * Renders one fixed funnel screen, with a header, the frame and a step action that gets no inputs
 * or handlers. Its texts stand in the template, so changes to the real steps do not show here. No
 * funnel state or service is injected by this class, so the layout can be viewed without answers
 * or an offer. The header disappears on screens narrower than 768 pixels.
 */
import { Component } from '@angular/core';
import { BasePage } from '../../shell/page/base-page';
import { FunnelFrame } from '../kit/funnel-frame/funnel-frame';
import { StepAction } from '../kit/step-action';

/** Shows those who design the funnel a step that does nothing. */
@Component({
  selector: 'app-template-preview',
  imports: [FunnelFrame, StepAction],
  template: `
    <header><img src="quorna-assets/logo.svg" alt="Quorna" height="48" draggable="false" /></header>
    <funnel-frame name="Code de la route" [scene]="true" [showClose]="true">
      <div class="step">
        <h1>As-tu déjà obtenu ton code ?</h1>
        <p>
          Pas de jugement, que du love. Nous, on veut juste pouvoir te proposer l'accompagnement le
          plus adapté à ta situation !
        </p>
        <step-action />
      </div>
    </funnel-frame>
  `,
  styles: `
    header {
      position: sticky;
      top: 0;
      z-index: 11;
      padding: var(--space-3) var(--space-4);
      background: var(--color-white);
      box-shadow: var(--shadow-card);
    }
    .step {
      flex: 1;
      display: flex;
      flex-direction: column;
      gap: var(--space-4);
    }
    @media (width < 768px) {
      header {
        display: none;
      }
    }
  `,
})
export class TemplatePreviewPage extends BasePage {
  /**
   * There is no data to wait for, as load() is empty.
   */
  protected override readonly loadsAfter = 'nothing';

  protected load(): void {
    // It shows nothing of the student's.
  }
}
