/*
 * Drives the header as a page would: options go in through a signal, taps go to real buttons, and
 * what comes out is collected. `Links` is replaced by a recorder, so a test can tell a page being
 * opened from an output being emitted.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Links } from '../../core/ports/links';
import { BlocHeaderComponent, type BlocHeaderOptions } from './bloc-header-component';

/**
 * Builds the header with its first options, which may be null.
 */
function header(first: Partial<BlocHeaderOptions> | null) {
  const opened: unknown[] = [];
  const told: unknown[] = [];
  // Keeps the arguments of each call as one list, and answers with a promise as a caller may await
  // it.
  const open = (...asked: unknown[]) => Promise.resolve(void opened.push(asked));
  TestBed.configureTestingModule({ providers: [{ provide: Links, useValue: { open } }] });
  const options = signal(first);
  const fixture = TestBed.createComponent(BlocHeaderComponent, {
    bindings: [
      inputBinding('compOptions', options),
      outputBinding('outputHeader', (it) => told.push(it)),
    ],
  });
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  return {
    opened,
    told,
    element,
    // Replaces the whole options object; what the header keeps of the former one is its own doing.
    give(next: Partial<BlocHeaderOptions>) {
      options.set(next);
      fixture.detectChanges();
    },
    // Does nothing when the selector finds no element, so a test must check what the tap caused.
    tap(selector: string) {
      element.querySelector<HTMLElement>(selector)?.click();
      fixture.detectChanges();
    },
  };
}

const url = 'profil';
// The order of precedence: a close output wins over a back output, which wins over opening the
// url. The last row has a close output but no url, and nothing happens.
test.each([
  { given: { url }, opened: [[url, {}]], told: [] },
  { given: { url, navigate: 'root' }, opened: [[url, { forceRoot: true }]], told: [] },
  { given: { url, withOutputBack: 'back' }, opened: [], told: ['back'] },
  {
    given: { url, withOutputClose: 'quitSerie', withOutputBack: 'back' },
    opened: [],
    told: [{ action: 'quitSerie', value: true }],
  },
  { given: { withOutputClose: 'quitSerie' }, opened: [], told: [] },
])('a tap on the button with $given', ({ given, opened, told }) => {
  const bar = header({ isBackBtn: true, ...given });
  bar.tap('.back');
  expect(bar.opened).toEqual(opened);
  expect(bar.told).toEqual(told);
});

test('shows its content once it has options that do not say "loading"', () => {
  const bar = header(null);
  expect(bar.element.querySelector('.bone')).toBeTruthy();
  bar.give({ title: 'Mes réussites', loading: true });
  expect(bar.element.querySelector('.bone')).toBeTruthy();
  // Neither title nor `loading` is given here: the title is kept from before, while `loading` is
  // not.
  bar.give({ isBackBtn: true });
  expect(bar.element.querySelector('.bone')).toBeNull();
  expect(bar.element.textContent).toContain('Mes réussites');
});

test('the sound switches at once, and the page has the last word', () => {
  const bar = header({ showMute: true });
  bar.tap('.sound');
  // An option unrelated to the sound must not undo the first tap, or the second would send `true`
  // again.
  bar.give({ title: 'Question 2' });
  bar.tap('.sound');
  expect(bar.told).toEqual([
    { action: 'mute', value: true },
    { action: 'mute', value: false },
  ]);
  // After two taps the sound is on; the page now mutes it, and a pressed button stands for sound
  // that is on.
  bar.give({ muted: true });
  expect(bar.element.querySelector('.sound')?.ariaPressed).toBe('false');
});
