/*
 * Checks when a modal reports its closing and which ways of closing its options allow. The helper
 * `modal` builds one under fake timers and collects what it emits, so each test acts, moves the
 * clock and counts.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalComponent, type ModalOptions } from './modal-component';

function modal(given: Partial<ModalOptions>) {
  // Has to come before the modal exists, so that its timers are the fake ones.
  vi.useFakeTimers();
  const closed: true[] = [];
  const escaped = vi.fn();
  const fixture = TestBed.createComponent(ModalComponent, {
    bindings: [
      inputBinding('compOptions', signal(given)),
      outputBinding<true>('canClose', (it) => closed.push(it)),
      outputBinding('escaped', escaped),
    ],
  });
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  // A missing element is simply not clicked, which then counts as no closing.
  const tap = (selector: string) => element.querySelector<HTMLElement>(selector)?.click();
  const escape = () => {
    const event = new KeyboardEvent('keydown', { key: 'Escape', cancelable: true });
    document.dispatchEvent(event);
    return event.defaultPrevented;
  };
  return { fixture, closed, escaped, tap, escape };
}
afterEach(() => vi.useRealTimers());

test('tells the page 300 ms after each closing', () => {
  const { fixture, closed } = modal({ closable: false });
  fixture.componentInstance.closeModal();
  vi.advanceTimersByTime(100);
  // Called at 0 and 100 ms: nothing by 299, the first report at 300, the second at 400. The second
  // call neither delays nor replaces the first.
  fixture.componentInstance.closeModal();
  vi.advanceTimersByTime(199);
  expect(closed).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(closed).toEqual([true]);
  vi.advanceTimersByTime(100);
  expect(closed).toEqual([true, true]);
});

test.each([
  { given: {}, background: 1, cross: 1, key: 1 },
  { given: { closable: false }, background: 0, cross: 0, key: 0 },
  { given: { typing: false }, background: 1, cross: 1, key: 0 },
])('who may close it with $given', ({ given, background, cross, key }) => {
  const { closed, escaped, tap, escape } = modal(given);
  const closings = (act: () => unknown) => {
    // Empties the shared array in place, since the output's callback keeps pushing to that same
    // one.
    closed.length = 0;
    act();
    vi.advanceTimersByTime(300);
    return closed.length;
  };
  expect(closings(() => tap('.qrn_modal_bg'))).toBe(background);
  expect(closings(() => tap('.qrn_modal_close_btn'))).toBe(cross);
  // The key's default is expected to be prevented just where Escape doesn't close the modal.
  expect(closings(() => expect(escape()).toBe(!key))).toBe(key);
  // Its host decides, where it does not close by itself.
  expect(escaped).toHaveBeenCalledTimes(1 - key);
});

test('a page that removes it early hears nothing more', () => {
  const { fixture, closed } = modal({});
  fixture.componentInstance.closeModal();
  // Destroyed with its report still pending, which must then not arrive.
  fixture.destroy();
  vi.advanceTimersByTime(300);
  expect(closed).toEqual([]);
});
