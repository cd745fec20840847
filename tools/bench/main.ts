import { Component, input, signal } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, RouterOutlet } from '@angular/router';
import { IonApp, provideIonicAngular } from '@ionic/angular';

const CARDS = 200;

@Component({
  selector: 'work-card',
  template: `
    <h2>Leçon {{ number() }}</h2>
    <p>Deux heures de conduite, <strong>place de la gare</strong></p>
    <button [attr.aria-label]="'Réserver la leçon ' + number()">Réserver</button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 8px;
      margin: 12px;
      padding: 12px;
      border-radius: 12px;
      box-shadow: 0 2px 8px #0003;
    }
  `,
})
class WorkCard {
  readonly number = input.required<number>();
}

@Component({
  selector: 'first-page',
  imports: [WorkCard],
  template: `
    <h1 class="first">Bonjour</h1>
    <button class="work" (click)="draw()">Dessiner</button>
    @for (number of cards(); track number) {
      <work-card [number]="number" />
    }
  `,
})
class FirstPage {
  readonly cards = signal<number[]>([]);

  /** The fixed piece of work that taps are compared with: other cards in place of the present ones. */
  draw(): void {
    const last = this.cards().at(-1) ?? 0;
    this.cards.set(Array.from({ length: CARDS }, (_, i) => last + i + 1));
  }
}

/** The least that an application of this stack is: what ours weighs more is our own doing. */
@Component({
  selector: 'app-root',
  imports: [IonApp, RouterOutlet],
  template: `<ion-app><router-outlet /></ion-app>`,
})
class Shell {}

void bootstrapApplication(Shell, {
  providers: [
    provideIonicAngular({ mode: 'md' }),
    provideRouter([{ path: '**', component: FirstPage }]),
  ],
});
