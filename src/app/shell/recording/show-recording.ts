import { ApplicationRef, createComponent, EnvironmentInjector, type Injector } from '@angular/core';
import { RecordingComponent } from './recording-component';

/** Puts the bar over the application; from then on it follows the recording by itself. */
export function showRecording(injector: Injector): void {
  const application = injector.get(ApplicationRef);
  const environmentInjector = injector.get(EnvironmentInjector);
  const bar = createComponent(RecordingComponent, { environmentInjector });
  document.body.append(bar.location.nativeElement as HTMLElement);
  application.attachView(bar.hostView);
}
