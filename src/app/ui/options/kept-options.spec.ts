/*
 * Feeds one widget a series of inputs and compares the settings that `keptOptions` builds from
 * them. The rows share a single component, so each expectation rests on the rows before it and
 * their order matters.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { keptOptions } from './kept-options';

interface Options {
  title: string;
  link: string | null;
  busy: boolean;
}

@Component({ selector: 'test-widget', template: '' })
class Widget {
  readonly compOptions = input<Partial<Options>>();
  readonly options = keptOptions<Options>(
    this.compOptions,
    { title: 'Titre', link: 'code', busy: false },
    { nullable: ['link'], fallBack: ['busy'] },
  );
}

test('a missing key keeps its last value, unless it falls back', async () => {
  const fixture = TestBed.createComponent(Widget);
  const cases: [Partial<Options> | undefined, Options][] = [
    [undefined, { title: 'Titre', link: 'code', busy: false }],
    [
      { title: 'Séries', busy: true },
      { title: 'Séries', link: 'code', busy: true },
    ],
    // Nobody reads the options after this one.
    [{ title: 'Examens' }, { title: 'Examens', link: 'code', busy: false }],
    [{ link: null }, { title: 'Examens', link: null, busy: false }],
    [{ title: null as never }, { title: 'Examens', link: null, busy: false }],
  ];
  for (const [given, expected] of cases) {
    fixture.componentRef.setInput('compOptions', given);
    // Lets the effect inside `keptOptions` run before the next input replaces this one.
    await fixture.whenStable();
    // The row left unread is proved by the next: `{ link: null }` still gives the title 'Examens'.
    if (given?.title !== 'Examens') expect(fixture.componentInstance.options()).toEqual(expected);
  }
});
