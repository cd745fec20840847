/*
 * Shows a guest a scene with an animation and two buttons, and passes each tap on to the shared
 * navigation service. The template hands `open` the path for signing in or registering, while
 * `skip` goes to 'code'. The component keeps no state and waits for no navigation to end.
 */
import { Component, inject } from '@angular/core';
import { NavigationService } from '../../shell/navigation/navigation-service';
import { CelebrationAnimation } from '../../ui/celebration/celebration-animation';
import { SceneComponent } from '../../ui/scene/scene';

/** Welcomes a guest: sign in, create an account, or go straight to the training. */
@Component({
  selector: 'presentation-slider-comp',
  imports: [CelebrationAnimation, SceneComponent],
  template: `
    <qrn-scene>
      <button sky type="button" class="skip link" (click)="skip()">Ignorer</button>
      <celebration-animation stand name="heureux-kivo" />
      <section>
        <h1>Décrocher ton permis n’a jamais été aussi simple</h1>
        <p>Crée ton compte et commence à t'entraîner dès maintenant.</p>
        <div>
          <button type="button" class="btn secondary" (click)="open('login/signIn')">
            Me connecter
          </button>
          <button type="button" class="btn primary" (click)="open('login/register')">
            Créer mon compte gratuit
          </button>
        </div>
      </section>
    </qrn-scene>
  `,
  styleUrls: ['../../ui/scene/words-below.css', './presentation-slider-component.css'],
})
export class PresentationSliderComponent {
  readonly #navigation = inject(NavigationService);

  protected open(link: string): void {
    void this.#navigation.open(link);
  }

  protected skip(): void {
    // Asks to take the place of this page, so that Back does not lead a guest who skipped it here
    // again; `open` asks for no such thing.
    void this.#navigation.open('code', { replace: true });
  }
}
