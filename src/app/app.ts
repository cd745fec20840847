import { Location } from '@angular/common';
import { Component, inject, signal, type OnInit } from '@angular/core';
import { NavigationEnd, NavigationError, Router, RouterOutlet } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { AppInitService } from './core/start-up/app-init-service';
import { Device } from './platform/device/device';
import { LoadBar } from './ui/loading/load-bar';

/** They bring up the keyboard. */
const TYPED_IN =
  'textarea, select, input:not([type="checkbox"], [type="radio"], [type="button"], [type="range"])';

/** It takes no longer, in milliseconds. */
const PRESS = 300;

/** The document itself has the button: on a connection that was cut there may be nothing else. */
export function offerNewStart(): void {
  document.getElementById('no-start')?.removeAttribute('hidden');
}

@Component({
  selector: 'app-root',
  imports: [IonApp, LoadBar, RouterOutlet],
  template: `
    <qrn-load-bar />
    <ion-app [class.device]="isPhone" [class.hideFooterNav]="hideFooterNav()">
      <div id="ion-view-container-root"><router-outlet /></div>
    </ion-app>
  `,
  host: {
    '(focusin)': 'typedIn($event.target) && hideFooterNav.set(true)',
    '(focusout)': 'left()',
  },
})
export class App implements OnInit {
  readonly #appInitService = inject(AppInitService);
  protected readonly isPhone = inject(Device).isPhone;
  /** The bar at the bottom makes room for the keyboard. */
  protected readonly hideFooterNav = signal(false);
  #press?: ReturnType<typeof setTimeout>;

  constructor() {
    const router = inject(Router);
    const location = inject(Location);
    router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.hideFooterNav.set(false);
      if (!(event instanceof NavigationError) || router.navigated) return;
      // Nothing is on screen, and the router has taken the address back.
      location.replaceState(event.url);
      offerNewStart();
    });
  }

  ngOnInit(): void {
    void this.#appInitService.run();
  }

  /** Not while a press that left the field is on its way: the bar would come up under it. */
  protected left(): void {
    clearTimeout(this.#press);
    const decide = () => this.hideFooterNav.set(this.typedIn(document.activeElement));
    this.#press = setTimeout(decide, PRESS);
  }

  protected typedIn(field: EventTarget | null): boolean {
    return field instanceof Element && field.matches(TYPED_IN);
  }
}
