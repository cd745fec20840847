import { LocationStrategy } from '@angular/common';
import {
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
  type ApplicationConfig,
} from '@angular/core';
import { REMOVE_STYLES_ON_COMPONENT_DESTROY } from '@angular/platform-browser';
import {
  provideRouter,
  RouteReuseStrategy,
  UrlSerializer,
  withRouterConfig,
} from '@angular/router';
import { BrowserBack } from './shell/navigation/browser-back';
import { provideIonic } from './ui/ionic/provide-ionic';
import { environment } from '../environments/environment';
import { offerNewStart } from './app';
import { applyStartParameters } from './core/config/start-parameters';
import { AppErrorHandler } from './core/errors/app-error-handler';
import { Links } from './core/ports/links';
import { LessonsToRate } from './core/ports/lessons-to-rate';
import { Notices } from './core/ports/notices';
import { START_UP } from './core/start-up/app-init-service';
import { RouteHistoryService } from './core/start-up/route-history-service';
import { Arrival } from './core/student/arrival';
import { UnratedLessons } from './driving/lessons/offered/unrated-lessons';
import { providePlatform } from './platform/provide-platform';
import { whereWeRun } from './platform/where';
import { routes } from './routes';
import { AppNotices } from './shell/app-notices';
import { NavigationService } from './shell/navigation/navigation-service';
import { OnePageUrls } from './shell/navigation/one-page-urls';
import { OneVisit } from './shell/page/one-visit';

const where = whereWeRun(environment.env !== 'production');
applyStartParameters(environment, location.search, where.kind !== 'web');
if (environment.env === 'local') Object.assign(globalThis, { routes });

/**
 * Asked for at once, so that it arrives while the first page is drawn; but not by the outermost code:
 * the browser notes who asks, and would read the whole script again to find the line.
 */
const startUp = Promise.resolve()
  .then(() => import('./start-up'))
  .then((module) => module.startUp);
startUp.catch(offerNewStart);

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useExisting: AppErrorHandler },
    provideIonic(),
    // A page seen before finds its styles there: about a tenth less from a tap to its picture.
    { provide: REMOVE_STYLES_ON_COMPONENT_DESTROY, useValue: false },
    provideRouter(
      routes,
      // After a page whose code did not come the button that led there works again.
      withRouterConfig({ onSameUrlNavigation: 'reload', resolveNavigationPromiseOnError: true }),
    ),
    { provide: RouteReuseStrategy, useExisting: OneVisit },
    { provide: UrlSerializer, useExisting: OnePageUrls },
    { provide: LocationStrategy, useExisting: BrowserBack },
    providePlatform(where),
    { provide: START_UP, useValue: () => startUp },
    { provide: Notices, useExisting: AppNotices },
    { provide: Links, useExisting: NavigationService },
    { provide: LessonsToRate, useExisting: UnratedLessons },
    provideAppInitializer(() => void [inject(Arrival), inject(RouteHistoryService)]),
  ],
};
