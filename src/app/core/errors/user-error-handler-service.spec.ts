import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { Device } from '../../platform/device/device';
import { NetworkService } from '../network/network-service';
import { Notices } from '../ports/notices';
import { AppInitService } from '../start-up/app-init-service';
import type { FailedService } from './failed-service';
import { ServiceError } from './service-error';
import { UserErrorHandlerService, type UserErrorReport } from './user-error-handler-service';

function handler(isPhone: boolean) {
  const close = vi.fn();
  const toast = vi.fn(() => ({ close }));
  // Closing the modal settles `closed`, as the service expects of a notice: it listens to that
  // promise to stop asking.
  let isGone = () => {};
  const closed = new Promise<void>((resolve) => (isGone = resolve));
  const modal = vi.fn(() => ({ close: () => isGone(), closed }));
  TestBed.configureTestingModule({
    providers: [
      { provide: Device, useValue: { isPhone } },
      { provide: NetworkService, useValue: { isOffline: () => false } },
      { provide: Notices, useValue: { modalOpen: false, toast, modal } },
      { provide: AppInitService, useValue: { onStepChange: () => of({ initDone: true }) } },
    ],
  });
  // `of` emits while the service is being built, so start-up counts as done before the first
  // report, and a report is handled as soon as it is added.
  const errors = TestBed.inject(UserErrorHandlerService);
  const fail = (service: FailedService, status = 500, more: Partial<UserErrorReport> = {}) => {
    const data = new ServiceError('E301', `${service} did not come`, undefined, status);
    // `more` comes last, so a test can override any default, such as adding `isKept` or `again`.
    errors.addError({ criticity: 1, service, platform: 'both', data, errorCode: 'x', ...more });
  };
  return { errors, fail, toast, close, modal, closed };
}

test('missing data are told of, but not because a session has ended', () => {
  const { fail, toast } = handler(true);
  // 401 is dropped before it is queued; the same service with 500 gets through, and a phone shows
  // a toast.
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
  // Something the student tapped: unlike the two lists above, it is told of even with 503.
  fail('siteOpener', 503);
  expect(modal).toHaveBeenCalledOnce();
});

test('an error that blocks takes the place of a lesser one', () => {
  const { fail, close, modal } = handler(false);
  fail('badges');
  expect(close).not.toHaveBeenCalled();
  fail('payments');
  // The toast about the badges is closed before the modal opens.
  expect(close).toHaveBeenCalledOnce();
  expect(modal.mock.calls).toMatchObject([['critical', { closable: false }]]);
});

test('a browser that has kept a copy is told, not blocked', () => {
  const { fail, toast, modal } = handler(false);
  fail('gifts', 500, { isKept: true });
  expect(toast).toHaveBeenCalledOnce();
  expect(modal).not.toHaveBeenCalled();
});

test('the notice that blocks goes once all that was missing has come', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { errors, fail, closed } = handler(false);
  const comes = { payments: false, gifts: false };
  fail('payments', 500, { again: async () => comes.payments });
  fail('gifts', 500, { again: async () => comes.gifts });
  // The service asks every 10 seconds, so a minute holds several rounds. After the first minute
  // payments come, after the second gifts; as long as one is missing, the block stays.
  for (const list of ['payments', 'gifts'] as const) {
    await vi.advanceTimersByTimeAsync(60_000);
    expect(errors.isCriticalFlow).toBe(true);
    comes[list] = true;
  }
  await vi.advanceTimersByTimeAsync(60_000);
  // Settles through the modal's `close`, which shows that the service closed it by itself.
  await closed;
  expect(errors.isCriticalFlow).toBe(false);
});
