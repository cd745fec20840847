import { ratingWindow } from './lessons-service';

test('lessons can be rated for three months of the Paris calendar', () => {
  expect(ratingWindow(Date.parse('2026-05-31T10:00:00+02:00'))).toBe(
    '&ends_at_ge=2026-02-28T09:00:00.000Z&ends_at_le=2026-05-31T08:00:00.000Z',
  );
});
