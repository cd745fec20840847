import { Component } from '@angular/core';

/** The shape of a screen that is still to come. */
@Component({
  selector: 'step-bones',
  template: `
    <i class="bone line"></i>
    <i class="bone line"></i>
    <i class="bone line short"></i>
    <i class="bone"></i>
    <i class="bone button"></i>
  `,
  styleUrl: './step.css',
  styles: `
    i.line {
      height: 24px;
    }
    .short {
      width: 70%;
    }
    .button {
      margin-top: var(--space-12);
    }
    @media (width < 768px) {
      .button {
        display: none;
      }
    }
  `,
  host: { role: 'status', 'aria-label': 'Chargement' },
})
export class StepBones {}
