/*
 * Drives the radio group through its input and real clicks, and collects what it emits in one
 * running list.
 */
import { TestBed } from '@angular/core/testing';
import { CustomRadioComponent } from './custom-radio-component';

test('reports what is selected, at the start and at every tap', async () => {
  const fixture = TestBed.createComponent(CustomRadioComponent);
  const host = fixture.nativeElement as HTMLElement;
  const heard: unknown[] = [];
  fixture.componentInstance.userSelection.subscribe((value) => heard.push(value));
  const options = ['a', 'b', 'c'].map((value) => ({ value, text: value.toUpperCase() }));
  fixture.componentRef.setInput('compOptions', { options });
  await fixture.whenStable();
  // Twice, because `ngOnChanges` and `ngOnInit` both call `select()`.
  expect(heard).toEqual(['a', 'a']);

  const third = host.querySelectorAll('input')[2]!;
  third.click();
  third.click();
  await fixture.whenStable();
  expect(heard.slice(2)).toEqual(['c', 'c']);
  expect(host.querySelector('.cr-selected')?.textContent?.trim()).toBe('C');
  const highlight = host.querySelector<HTMLElement>('.cr-bg-color')!;
  // Three options give 10000 / 3, rounded to 3333, then 33.33; index 2 moves the highlight by two
  // of its own widths.
  expect([highlight.style.width, highlight.style.transform]).toEqual([
    '33.33%',
    'translateX(200%)',
  ]);

  // With no option, `select()` returns before it emits, so the count stays at 4.
  fixture.componentRef.setInput('compOptions', { options: [] });
  await fixture.whenStable();
  expect([host.textContent?.trim(), heard.length]).toEqual(['', 4]);
});
