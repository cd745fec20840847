/*
 * Checks which advertising ids `AdjustService` leaves in `DeviceId`, and the header made from
 * them, in a browser and on both kinds of phone. The attribution stub refuses to start and refuses
 * the first id, so the phone cases also show that one failure does not hold back the rest.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { environment } from '../../../environments/environment';
import { ATTRIBUTION } from '../../platform/attribution/attribution';
import { Device } from '../../platform/device/device';
import { DeviceId } from '../http/device-id';
import { AdjustService } from './adjust-service';

const zeros = '00000000-0000-0000-0000-000000000000';

test.each([
  ['web', [zeros, zeros, zeros], ':', 0],
  ['ios', [zeros, 'my-adid', 'my-googleAdId'], 'ADID:my-adid', 1],
  ['android', [zeros, 'my-adid', 'my-googleAdId'], 'GAID:my-googleAdId', 1],
])('on %s, where the first id can not be read', async (kind, ids, header, errors) => {
  environment.adjustTokens = { app: 'abcdef123456' };
  const handleError = vi.fn();
  const identifier = (id: string) =>
    id === 'idfa' ? Promise.reject(new Error('denied')) : Promise.resolve(`my-${id}`);
  // This failure is swallowed, so on phones the single reported error is the one for `idfa`.
  const start = () => Promise.reject(new Error('no network'));
  TestBed.configureTestingModule({
    providers: [
      { provide: Device, useValue: { kind, isPhone: kind !== 'web' } },
      { provide: ATTRIBUTION, useValue: { start, identifier } },
      { provide: ErrorHandler, useValue: { handleError } },
    ],
  });
  TestBed.inject(AdjustService);
  const device = TestBed.inject(DeviceId);
  // The constructor starts the work without anybody awaiting it, so the test waits until an id has
  // been filled in.
  await vi.waitFor(() => expect(device.googleAdId).not.toBeNull());
  expect([device.idfa, device.adid, device.googleAdId]).toEqual(ids);
  expect(device.headerValue()).toBe(header);
  expect(handleError).toHaveBeenCalledTimes(errors);
});
