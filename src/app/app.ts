import { Component, inject, type OnInit } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { IonApp } from '@ionic/angular';
import { AppInitService } from './core/start-up/app-init-service';
import { LoadBar } from './ui/loading/load-bar';

@Component({
  selector: 'app-root',
  imports: [IonApp, LoadBar, RouterOutlet],
  template: `
    <qrn-load-bar />
    <ion-app>
      <div id="ion-view-container-root"><router-outlet /></div>
    </ion-app>
  `,
})
export class App implements OnInit {
  readonly #appInitService = inject(AppInitService);

  ngOnInit(): void {
    void this.#appInitService.run();
  }
}
