import { TestBed } from '@angular/core/testing';
import { Links } from '../../core/ports/links';
import { ModalErrorComponent } from './modal-error-component';

test('the next page opens only when the modal has gone', async () => {
  const opened: string[] = [];
  const links: Links = { open: (link) => Promise.resolve(void opened.push(link)) };
  TestBed.configureTestingModule({ providers: [{ provide: Links, useValue: links }] });
  const fixture = TestBed.createComponent(ModalErrorComponent);
  const host = fixture.nativeElement as HTMLElement;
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
  await vi.waitFor(() => expect(opened).toEqual(['login/signIn']));
});
