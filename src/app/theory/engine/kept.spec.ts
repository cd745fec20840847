/*
 * Checks that calls made together share one load and its failure, and that a failure is not kept.
 */
import { ServiceError } from '../../core/errors/service-error';
import { failure, success } from '../../core/result';
import { Kept } from './kept';

it('asks once for all who wait, and again for who comes later', async () => {
  const place = { read: vi.fn(), write: vi.fn() };
  const kept = new Kept<string>(place, Promise.resolve(false), false);
  const lost = failure(new ServiceError('E301', 'lost'));
  const load = vi.fn().mockResolvedValueOnce(lost).mockResolvedValue(success('here'));
  const three = () => Promise.all([1, 2, 3].map(() => kept.get(load)));
  expect(await three()).toEqual([lost, lost, lost]);
  expect(load).toHaveBeenCalledTimes(1);
  // Nothing was held after the failure, so the first call loads again and the other two find the
  // value it kept.
  expect(await three()).toEqual([1, 2, 3].map(() => success('here')));
  expect(load).toHaveBeenCalledTimes(2);
});
