import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { Device } from '../../platform/device/device';
import { NetworkService } from '../network/network-service';
import { Notices } from '../ports/notices';
import { AppInitService } from '../start-up/app-init-service';
import type { FailedService } from './failed-service';
import { ServiceError } from './service-error';
import { UserErrorHandlerService } from './user-error-handler-service';

function handler(isPhone: boolean) {
  const close = vi.fn();
  const toast = vi.fn(() => ({ close }));
  const modal = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: Device, useValue: { isPhone } },
      { provide: NetworkService, useValue: { isOffline: () => false } },
      { provide: Notices, useValue: { modalOpen: false, toast, modal } },
      { provide: AppInitService, useValue: { onStepChange: () => of({ initDone: true }) } },
    ],
  });
  const errors = TestBed.inject(UserErrorHandlerService);
  const fail = (service: FailedService, status = 500) => {
    const data = new ServiceError('E301', `${service} did not come`, undefined, status);
    errors.addError({ criticity: 1, service, platform: 'both', data, errorCode: 'x' });
  };
  return { fail, toast, close, modal };
}

test('missing data are told of, but not because a session has ended', () => {
  const { fail, toast } = handler(true);
  fail('payments', 401);
  expect(toast).not.toHaveBeenCalled();
  fail('payments');
  expect(toast).toHaveBeenCalledOnce();
});

test('in a maintenance nobody is blocked, nor told of every list that did not come', () => {
  const { fail, toast, modal } = handler(false);
  fail('payments', 503);
  fail('badges', 503);
  expect(modal).not.toHaveBeenCalled();
  expect(toast).not.toHaveBeenCalled();
  fail('siteOpener', 503);
  expect(modal).toHaveBeenCalledOnce();
});

test('an error that blocks takes the place of a lesser one', () => {
  const { fail, close, modal } = handler(false);
  fail('badges');
  expect(close).not.toHaveBeenCalled();
  fail('payments');
  expect(close).toHaveBeenCalledOnce();
  expect(modal.mock.calls).toMatchObject([['critical', { closable: false }]]);
});
