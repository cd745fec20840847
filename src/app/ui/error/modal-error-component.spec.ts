import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { Links } from '../../core/ports/links';
import { ModalErrorComponent } from './modal-error-component';

// The path the user is on, then the links expected to open: someone already at the login page is
// sent nowhere.
test.each([
  ['/code', ['login/signIn']],
  ['/login/signIn', []],
])('from %s the next page opens only when the modal has gone', async (here, next) => {
  const opened: string[] = [];
  const links: Links = { open: (link) => Promise.resolve(void opened.push(link)) };
  const location = { path: () => here };
  TestBed.configureTestingModule({
    providers: [
      { provide: Links, useValue: links },
      { provide: Location, useValue: location },
    ],
  });
  const fixture = TestBed.createComponent(ModalErrorComponent);
  const host = fixture.nativeElement as HTMLElement;
  // Replaced by the promise's resolver once `dismiss` is called, so the test decides when the
  // modal has gone.
  let gone: () => void = () => undefined;
  const modal = Object.assign(document.createElement('ion-modal'), {
    dismiss: () => new Promise<void>((resolve) => (gone = resolve)),
  });
  modal.append(host);

  fixture.componentRef.setInput('type', 'critical');
  fixture.componentRef.setInput('error', { errorCode: 'ssfup' });
  await fixture.whenStable();
  expect(host.textContent).toContain('Code erreur : ssfup');
  expect(host.querySelector('.cross')).toBeNull();

  const [login] = [...host.querySelectorAll('button')];
  expect(login?.textContent?.trim()).toBe('Me connecter');
  login?.click();
  await Promise.resolve();
  expect(opened).toEqual([]);
  gone();
  // A timer runs after the pending promise callbacks, so the link has been opened by then if it
  // ever will be.
  await new Promise((resolve) => setTimeout(resolve));
  expect(opened).toEqual(next);
});
