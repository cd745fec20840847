/*
 * Drives the accordion through its real buttons and reads the state back from `aria-expanded`. One
 * test walks through a single sequence, so each step starts from the rows the previous one left
 * open.
 */
import { TestBed } from '@angular/core/testing';
import { QrnAccordion } from './qrn-accordion';

test('one row is open at a time, and only links reach the host', async () => {
  const fixture = TestBed.createComponent(QrnAccordion);
  const host = fixture.nativeElement as HTMLElement;
  const links: string[] = [];
  fixture.componentInstance.clickHandler.subscribe((link) => links.push(link));
  fixture.componentRef.setInput('titles', ['a', 'b', 'c']);
  // One body fewer than titles: the third row must still appear, with an empty body.
  fixture.componentRef.setInput('contents', ['A', '***{"content":"B","classes":[],"link":"faq"}']);
  fixture.componentRef.setInput('opens', [true]);
  const open = async (row?: number) => {
    if (row !== undefined) host.querySelectorAll('button')[row]?.click();
    await fixture.whenStable();
    return [...host.querySelectorAll('button')].map((b) => b.getAttribute('aria-expanded'));
  };
  expect(await open()).toEqual(['true', 'false', 'false']);
  expect(await open(1)).toEqual(['false', 'true', 'false']);
  host.querySelector<HTMLElement>('[role=link]')?.click();
  // The tap on row 1 came before this, so its "open" would be in the list too if it had reached
  // the host.
  expect(links).toEqual(['faq']);
  expect(await open(1)).toEqual(['false', 'false', 'false']);
});
