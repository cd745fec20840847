/*
 * Checks what the button shows and what it reports by changing its options on a live fixture and
 * reading the rendered page. In both tests one fixture serves all steps, so the order of the steps
 * matters.
 */
import { TestBed } from '@angular/core/testing';
import { LoadingButtonComponent, type LoadingButtonOptions } from './loading-button-component';

test('shows its text, its spinner or both', async () => {
  const fixture = TestBed.createComponent(LoadingButtonComponent);
  const host = fixture.nativeElement as HTMLElement;
  // Options not named in a case keep their value from the cases before. In the fourth, `loading`
  // is still true, so the text stays "Envoi…" while `disabled` stops the spinner; the sixth
  // enables the button and the spinner is back.
  const cases: [Partial<LoadingButtonOptions>, string, boolean][] = [
    [{}, 'Valider', false],
    [{ loading: true }, 'Valider', true],
    [{ loadingText: 'Envoi…' }, 'Envoi…', true],
    [{ disabled: true }, 'Envoi…', false],
    [{ showText: false }, '', false],
    [{ disabled: false }, '', true],
    [{ loading: false }, 'Valider', false],
  ];
  for (const [more, text, turns] of cases) {
    fixture.componentRef.setInput('compOptions', more);
    await fixture.whenStable();
    const label = host.querySelector('.label:not(.display-none)')?.textContent ?? '';
    const seen = [label, !!host.querySelector('ion-spinner')];
    expect(seen, JSON.stringify(more)).toEqual([text, turns]);
  }
});

test('a tap while it waits is neither told nor passed on to its form', async () => {
  const fixture = TestBed.createComponent(LoadingButtonComponent);
  const button = () => (fixture.nativeElement as HTMLElement).querySelector('button')!;
  let told = 0;
  fixture.componentInstance.loadingButtonClicked.subscribe(() => told++);
  for (const loading of [true, false]) {
    fixture.componentRef.setInput('compOptions', { type: 'submit', loading });
    await fixture.whenStable();
    // Without `cancelable`, `preventDefault` would have no effect and `defaultPrevented` would
    // stay false.
    const tap = new MouseEvent('click', { bubbles: true, cancelable: true });
    button().dispatchEvent(tap);
    expect([tap.defaultPrevented, told]).toEqual(loading ? [true, 0] : [false, 1]);
  }
});
