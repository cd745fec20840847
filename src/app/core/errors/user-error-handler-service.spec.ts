import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { Device } from '../../platform/device/device';
import { NetworkService } from '../network/network-service';
import { Notices } from '../ports/notices';
import { AppInitService } from '../start-up/app-init-service';
import { ServiceError } from './service-error';
import { UserErrorHandlerService } from './user-error-handler-service';

test('missing data are told of, but not because a session has ended', () => {
  const toast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: Device, useValue: { isPhone: true } },
      { provide: NetworkService, useValue: { isOffline: () => false } },
      { provide: Notices, useValue: { modalOpen: false, toast } },
      { provide: AppInitService, useValue: { onStepChange: () => of({ initDone: true }) } },
    ],
  });
  const errors = TestBed.inject(UserErrorHandlerService);
  const fail = (status: number) => {
    const data = new ServiceError('E301', 'payments did not come', undefined, status);
    errors.addError({ criticity: 1, service: 'payments', platform: 'both', data, errorCode: 'x' });
  };
  fail(401);
  expect(toast).not.toHaveBeenCalled();
  fail(500);
  expect(toast).toHaveBeenCalledOnce();
});
