/*
 * Checks that the box takes its place from the anchor and raises it on a wide window only, and
 * that closing undoes this.
 */
import { TestBed } from '@angular/core/testing';
import { Screen } from '../../../ui';
import { FavTeacherModalComponent } from './fav-teacher-modal-component';

describe('the box of a favourite instructor', () => {
  it.each([
    [true, '148px', '300px', '6001'],
    [false, '', '', ''],
  ])('stands below its anchor on a wide window only (%s)', async (wide, top, width, level) => {
    const anchor = document.body.appendChild(document.createElement('div'));
    anchor.id = 'anchor';
    // A fixed rectangle makes the result predictable: bottom 140 plus the gap of 8 gives the
    // expected top of 148px.
    anchor.getBoundingClientRect = () => ({ bottom: 140, left: 20, width: 300 }) as DOMRect;
    TestBed.overrideProvider(Screen, { useValue: { desktop: () => wide } });
    const fixture = TestBed.createComponent(FavTeacherModalComponent);
    fixture.componentRef.setInput('compOptions', { data: { id: 'anchor' } });
    await fixture.whenStable();
    const { style } = fixture.nativeElement.querySelector('[role=dialog]');
    expect([style.top, style.width, anchor.style.zIndex]).toEqual([top, width, level]);

    // Subscribed before closing, so the emission cannot be missed. The style is checked without
    // waiting, as the anchor is released before the fade ends.
    const closed = new Promise((resolve) => fixture.componentInstance.canClose.subscribe(resolve));
    fixture.componentInstance.closeModal();
    expect(anchor.style.zIndex).toBe('');
    expect(await closed).toBe(true);
    anchor.remove();
  });
});
