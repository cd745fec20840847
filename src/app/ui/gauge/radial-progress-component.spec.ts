/*
 * Checks the figures of `drawRing` without a component, then how the component treats options that
 * arrive in parts.
 */
import { TestBed } from '@angular/core/testing';
import { drawRing, RadialProgressComponent, type GaugeOptions } from './radial-progress-component';

const usual: GaugeOptions = {
  size: 100,
  score: 0,
  scoreMax: 40,
  color: '',
  showData: true,
  border: 12,
};

// Each row changes some of the usual options, and only the figures it names are compared. 22 of 40
// gives 56, not 55: the floating-point product lies just above 55 and is rounded up.
test.each<[Partial<GaugeOptions>, Partial<ReturnType<typeof drawRing>>]>([
  [{ score: 22 }, { percent: 56, length: 628, side: 212, arcWidth: 8 }],
  [{ score: 0.1 }, { percent: 1 }],
  [{ score: 50 }, { score: 40, percent: 100, offset: 0 }],
  [
    { size: 60, score: 35 },
    { percent: 88, length: 376, offset: 45 },
  ],
  [
    { size: 22, score: 57, scoreMax: 100, border: 5 },
    { length: 138, offset: 59, side: 49, arcWidth: 3 },
  ],
  [{ border: 30 }, { arcWidth: 22, turn: 'rotate(-90deg) translate(-215px, 15px)' }],
])('the ring of %j', (options, expected) => {
  expect(drawRing({ ...usual, ...options })).toMatchObject(expected);
});

// The second set of options is empty: the maximum of 10 stays, while score and size return to 0
// and 100. With a score of 0 no arc is drawn at all.
test('score and size go back to their defaults, the rest keeps its last value', async () => {
  const fixture = TestBed.createComponent(RadialProgressComponent);
  const element = fixture.nativeElement as HTMLElement;
  const shown = () => element.querySelector('.number')?.textContent?.trim();
  fixture.componentRef.setInput('compOptions', { size: 35, score: 7, scoreMax: 10 });
  await fixture.whenStable();
  expect(shown()).toBe('7/10');
  fixture.componentRef.setInput('compOptions', {});
  await fixture.whenStable();
  expect(shown()).toBe('0/10');
  expect(element.querySelector('[data-size="100"]')).not.toBeNull();
  expect(element.querySelector('.percent-bar')).toBeNull();
});
