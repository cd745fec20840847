/*
 * Renders the button from a record and checks what a user or a screen reader gets from it. Each
 * step passes a whole new record, so nothing of the previous one may linger.
 */
import { TestBed } from '@angular/core/testing';
import { type ButtonData, QrnButton } from './qrn-button';

test('follows its record: waiting, then the label again; the icon stays', async () => {
  const fixture = TestBed.createComponent(QrnButton);
  const host = fixture.nativeElement as HTMLElement;
  const show = async (data: ButtonData | null) => {
    fixture.componentRef.setInput('buttonData', data);
    await fixture.whenStable();
  };
  await show(null);
  expect(host.querySelector('button')).toBeNull();

  await show({ type: 'primaryButton', label: 'Valider', iconName: 'Bell', loading: true });
  expect(host.textContent?.trim()).toBe('');
  expect(host.querySelector('.spinner')).not.toBeNull();
  // The spinner takes the place of the visible text, so the name has to come from `aria-label`.
  expect(host.querySelector('button')?.getAttribute('aria-label')).toBe('Valider');

  await show({ type: 'primaryButton', label: 'Valider' });
  expect(host.textContent?.trim()).toBe('Valider');
  expect(host.querySelector('use')?.getAttribute('href')).toBe('#icon-Bell');
});

test('tells its host of taps even when it is disabled', async () => {
  const fixture = TestBed.createComponent(QrnButton);
  const host = fixture.nativeElement as HTMLElement;
  // Has no label, so the spoken name 'Retour' can't come from the record's text.
  const data: ButtonData = { type: 'navigationButton', iconName: 'ArrowLeft', disable: true };
  fixture.componentRef.setInput('buttonData', data);
  await fixture.whenStable();
  let taps = 0;
  host.addEventListener('click', () => taps++);
  // A natively disabled button would swallow `click()`, and the host would count 0. `disable` must
  // therefore not set the `disabled` attribute.
  host.querySelector('button')?.click();
  expect(taps).toBe(1);
  expect(host.querySelector('button')?.getAttribute('aria-label')).toBe('Retour');
});
