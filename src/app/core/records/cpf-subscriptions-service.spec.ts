/*
 * Tests the subscriptions service against a small fake server that remembers whether the welcome
 * was acknowledged. `setUp` wires that server in, follows an account and waits for the first load,
 * so each test starts from a loaded list. The tests then check what was sent, what came back and
 * which errors were reported.
 */
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../errors/service-error';
import { failure, success, type Result } from '../result';
import { Student } from '../student/student';
import { AccountRecords } from './account-record';
import { CPFSubscriptionsService } from './cpf-subscriptions-service';
import { recordsTestBed } from './testing';

const student = new Student({ remoteId: '12' });
/**
 * The offer's empty `attributes` are needed: the builder throws for a subscription whose offer has
 * none, and the list would not load.
 */
const subscription = (video_displayable: boolean) => ({
  id: '801',
  attributes: { video_displayable, cpf_offer: { data: { id: '81', attributes: {} } } },
});

/** A server that knows one subscription, whose welcome is due until it was seen. */
async function setUp({ offline = false, answer = success({}) as Result<unknown> } = {}) {
  const sent: unknown[] = [];
  let seen = false;
  const { reports } = recordsTestBed(
    {
      // Only the step request gets the configured `answer`; the list loads even in tests where
      // that answer is a failure.
      get: (address: string) =>
        Promise.resolve(
          address.endsWith('/step') ? answer : success({ data: [subscription(!seen)] }),
        ),
      post: (_address: string, body: unknown) => {
        sent.push(body);
        // The fake server counts the welcome as seen only if it accepted the request, so a refusal
        // leaves `video_displayable` true at the next load.
        seen = answer.ok;
        return Promise.resolve(answer);
      },
    } as never,
    { offline },
  );
  const service = TestBed.inject(CPFSubscriptionsService);
  TestBed.inject(AccountRecords).follow('12');
  await service.CPFSubscriptionsRecord.whenLoaded();
  // A function, so that each call reads the record as it is by then, after a reload too.
  const due = () => service.CPFSubscriptions.map((one) => one.video_displayable);
  return { service, sent, due, reports };
}

const gone = failure(new ServiceError('E301', 'Request failed', undefined, 404));

test('once the welcome was seen the subscriptions are asked again', async () => {
  const { service, sent, due } = await setUp();
  expect(due()).toEqual([true]);
  expect((await service.updateExamReservationDisplayed(student, ['801'])).ok).toBe(true);
  expect(sent).toEqual([{ cpf_subscription_ids: ['801'] }]);
  // The service doesn't wait for its reload, so the list may still be the old one when the call
  // returns.
  await vi.waitFor(() => expect(due()).toEqual([false]));
});

test('a refused acknowledgement comes back as such; offline none is sent', async () => {
  const { service, due } = await setUp({ answer: gone });
  // `toBe` asks for the very same object: the service hands the failure on without wrapping it.
  expect(await service.updateExamReservationDisplayed(student, ['801'])).toBe(gone);
  expect(due()).toEqual([true]);

  // The first `setUp` has already created the injector; a second configuration needs a fresh test
  // module.
  TestBed.resetTestingModule();
  const offline = await setUp({ offline: true });
  expect(await offline.service.updateExamReservationDisplayed(student, ['801'])).toEqual(
    success(null),
  );
  expect(offline.sent).toEqual([]);
});

test('the step of a request for funding, or why it did not come', async () => {
  const step = { status: 'validated' };
  const known = await setUp({ answer: success({ data: step }) });
  expect(await known.service.getCPFEligibilitySteps('secure')).toEqual(success(step));
  // The server would answer this with the step too, so null shows that an empty id is never sent.
  expect(await known.service.getCPFEligibilitySteps('')).toEqual(success(null));

  TestBed.resetTestingModule();
  const { service, reports } = await setUp({ answer: gone });
  expect(await service.getCPFEligibilitySteps('secure')).toBe(gone);
  // The array must match in length as well: the failure is reported exactly once.
  expect(reports).toMatchObject([{ service: 'cpf-subscriptions', errorCode: 'gsfgbuid' }]);
});
