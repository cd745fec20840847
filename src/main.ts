/*
 * Starts the application and, if that fails, offers a new start before failing again.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { App, offerNewStart } from './app/app';
import { appConfig } from './app/app-config';

bootstrapApplication(App, appConfig).catch((error: unknown) => {
  offerNewStart();
  // Thrown again so that the failure still surfaces; `cause` keeps the first error.
  throw new Error(`main bootstrapApplication: ${String(error)}`, { cause: error });
});
