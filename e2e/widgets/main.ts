/*
 * Boots a small application that has one lazy route for each family of widgets and a row of links
 * above the outlet. The paths are the keys of one table, and the links are read back from the
 * router's configuration, so a new family needs just an entry in that table. The providers replace
 * start-up with an empty result and record links instead of following them.
 */
import { Component, type Type } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, Router, RouterLink, RouterOutlet } from '@angular/router';
import { inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { provideIonic } from '../../src/app/ui/ionic/provide-ionic';
import { Links } from '../../src/app/core/ports/links';
import { Notices } from '../../src/app/core/ports/notices';
import { START_UP } from '../../src/app/core/start-up/app-init-service';
import { provideStudent } from '../../src/app/core/student/testing';
import { AppNotices } from '../../src/app/shell/app-notices';

/** One family of widgets a file, each shown in all its states. */
const families: Record<string, () => Promise<Type<unknown>>> = {
  // The import sits inside a function so that a family's module runs when its route is first
  // visited. Modules that compute dates on loading, such as the lesson calendar, take their "now"
  // from that moment.
  cards: () => import('./cards').then((m) => m.CardsWidgets),
  'date-picker': () => import('./date-picker').then((m) => m.DatePickerWidgets),
  design: () => import('./design').then((m) => m.DesignWidgets),
  errors: () => import('./errors').then((m) => m.ErrorsWidgets),
  fields: () => import('./fields').then((m) => m.FieldsWidgets),
  forms: () => import('./forms').then((m) => m.FormsWidgets),
  gestures: () => import('./gestures').then((m) => m.GesturesWidgets),
  'lesson-calendar': () => import('./lesson-calendar').then((m) => m.LessonCalendarWidgets),
  modals: () => import('./modals').then((m) => m.ModalsWidgets),
  streaks: () => import('./streaks').then((m) => m.StreaksWidgets),
  toasts: () => import('./toasts').then((m) => m.ToastsWidgets),
  'top-navigation': () => import('./top-navigation').then((m) => m.TopNavigationWidgets),
};

/** Remembers what was opened, for checks to read. */
class OpenedLinks extends Links {
  /**
   * Checks read this very array through `globalThis.openedLinks`, so links must be pushed into it;
   * assigning a new array would leave them with the old one.
   */
  readonly opened: string[] = [];
  constructor() {
    super();
    Object.assign(globalThis, { openedLinks: this.opened });
  }
  /**
   * Resolves at once and goes nowhere, so a check can go on with the same page after a link was
   * opened.
   */
  open(link: string): Promise<void> {
    this.opened.push(link);
    return Promise.resolve();
  }
}

@Component({
  selector: 'widgets-page',
  imports: [RouterLink, RouterOutlet],
  template: `
    <nav style="display: flex; flex-wrap: wrap; gap: 16px; padding: 8px 16px">
      @for (name of names; track name) {
        <a class="link" [routerLink]="name">{{ name }}</a>
      }
    </nav>
    <router-outlet />
  `,
})
class WidgetsPage {
  protected readonly names = inject(Router).config.map((route) => route.path);
}

// `useExisting` makes `Notices` the same instance as `AppNotices`, where `useClass` would create a
// second one. Each table entry becomes a route: the key is its `path`, the function its
// `loadComponent`.
bootstrapApplication(WidgetsPage, {
  providers: [
    provideIonic(),
    ModalController,
    provideRouter(
      Object.entries(families).map(([path, loadComponent]) => ({ path, loadComponent })),
    ),
    provideStudent({}),
    { provide: START_UP, useValue: () => Promise.resolve([]) },
    { provide: Notices, useExisting: AppNotices },
    { provide: Links, useClass: OpenedLinks },
  ],
}).catch(console.error);
