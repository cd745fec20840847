import { Component } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, RouterOutlet } from '@angular/router';
import { IonApp, provideIonicAngular } from '@ionic/angular';

/** The least that an application of this stack is: what ours weighs more is our own doing. */
@Component({ selector: 'first-page', template: `<h1 class="first">Bonjour</h1>` })
class FirstPage {}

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
