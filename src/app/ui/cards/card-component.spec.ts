/*
 * Clicks a rendered card once for each set of options and compares the ids it emits with those
 * expected.
 */
import { TestBed } from '@angular/core/testing';
import { CardComponent, type CardOptions } from './card-component';

// An id of 0 is reported, because the card compares with `undefined` and not for truth; `locked`
// alone blocks nothing.
test.each<[Partial<CardOptions>, (number | string)[]]>([
  [{}, []],
  [{ canClick: true }, []],
  [{ id: 0 }, [0]],
  [{ id: 'exam', locked: true }, ['exam']],
  [{ id: 'exam', canClick: false }, []],
])('a card with %j reports %j', async (options, expected) => {
  const fixture = TestBed.createComponent(CardComponent);
  const reported: unknown[] = [];
  fixture.componentInstance.cardClicked.subscribe((id) => reported.push(id));
  fixture.componentRef.setInput('compOptions', options);
  await fixture.whenStable();
  (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('.card')?.click();
  expect(reported).toEqual(expected);
});
