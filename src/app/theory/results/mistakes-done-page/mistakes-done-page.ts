/*
 * Congratulates the student with an animation drawn from those that have not had their turns.
 * `load` hands the config service an updater, in which the stored counters decide the draw. Its
 * result then goes two ways: the new counters to the settings, the drawn animation to the signal
 * that the template waits for.
 */
import { Component, inject, signal } from '@angular/core';
import { ConfigUserService } from '../../../core/config/config-user-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { BlocHeaderComponent, SceneComponent } from '../../../ui';
import { CelebrationAnimation } from '../../../ui/celebration/celebration-animation';
import { firstCelebration, nextCelebration, type Celebration } from '../celebrations';
import { ResultsBar } from '../results-bar/results-bar';

/** The student has corrected the last mistake. */
@Component({
  selector: 'mistakes-done-page',
  imports: [BlocHeaderComponent, CelebrationAnimation, PageFrame, ResultsBar, SceneComponent],
  template: `
    <page-frame [page]="this" tab="code" bars="top" width="full"
      ><qrn-scene>
        <bloc-header-comp sky [compOptions]="header" />
        @if (celebration(); as chosen) {
          <celebration-animation stand [name]="chosen.anim" [startAt]="chosen.delay" />
        }
        <section>
          <h1>Félicitations</h1>
          <p>Tu as corrigé toutes tes erreurs&nbsp;!</p>
        </section>
      </qrn-scene>
      <results-bar label="Revenir au menu" (chosen)="openLink('code')"
    /></page-frame>
  `,
  styles: `
    qrn-scene {
      flex: 1 0 auto;
      min-height: 0;
    }
    bloc-header-comp {
      position: absolute;
      top: var(--space-3);
      width: min(100% - 32px, var(--width-hub));
      background: none;
    }
    section {
      display: grid;
      gap: var(--space-2);
      padding: var(--space-3) var(--space-6) var(--space-6);
      text-align: center;
    }
    h1 {
      color: var(--color-primary-2);
      font: var(--type-cheer);
    }
    @media (width >= 768px) {
      h1 {
        font-size: 48px;
        line-height: 52px;
      }
    }
  `,
})
export class MistakesDonePage extends BasePage {
  protected override readonly countsAsView = false;
  protected override readonly loadsAgain = false;

  readonly #student = inject(CurrentStudent);
  readonly #config = inject(ConfigUserService);

  protected readonly header = {
    title: 'Mes erreurs',
    isMobile: false,
    isBackBtn: true,
    url: 'code',
    navigate: 'root',
  };
  /**
   * Null until `load` has waited for the update, so no animation starts that would have to be
   * swapped for another.
   */
  protected readonly celebration = signal<Celebration | null>(null);

  protected async load(): Promise<void> {
    // Remains the choice if the updater does not run, so there is still something to show.
    let chosen = firstCelebration;
    // The draw sits in the updater so that it and the new count start from the same counters. With
    // 5, 4 and 2 stored, only thumbs-up is left, and 5, 5 and 2 are written back.
    const counted = this.#config.update(this.#student.student, ({ celebrationAnimShown }) => {
      const next = nextCelebration(celebrationAnimShown);
      chosen = next.celebration;
      return { celebrationAnimShown: next.shown };
    });
    // The updater assigns `chosen`, perhaps after this method has gone on; read before the wait,
    // it could still be the first celebration while another one was counted.
    await this.whileHere(counted);
    this.celebration.set(chosen);
  }
}
