/*
 * Runs the real AccountNotices against fakes and records, in order, which notices it shows. One
 * `config` object plays the student's stored flags, so what one raise writes is there for the
 * next. Two subjects play the buttons of the toasts, and `open` and `settle` tell where a press
 * leads.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ConfigUserService, type UserConfig } from '../../core/config/config-user-service';
import { PurchasesState } from '../../core/student/purchases-state';
import type { Student } from '../../core/student/student';
import { provideStudent } from '../../core/student/testing';
import { ToasterService } from '../../ui/toast/toaster-service';
import { NavigationService } from '../navigation/navigation-service';
import { UnpaidNotice } from '../unpaid-notice';
import { AccountNotices } from './account-notices';

/**
 * By default the student is on a page where an unpaid instalment is told of, and the purchases are
 * known and hold nothing paid by the state.
 */
function school(student: Partial<Student>, { route = 'code', subscriptions = 0, failed = false }) {
  const config = {} as UserConfig;
  // The reminder passes a function, the buttons a plain object. The function has to see the flags
  // before they are overwritten, or the contract would look as if it had been shown already.
  const update = async (
    _: unknown,
    change: Partial<UserConfig> | ((now: UserConfig) => Partial<UserConfig>),
  ) => Object.assign(config, typeof change === 'function' ? change(config) : change);
  const it = {
    config,
    shown: [] as string[],
    open: vi.fn(),
    settle: vi.fn(),
    sign: new Subject<true>(),
    pay: new Subject<true>(),
  };
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provideStudent({ remoteId: '12', ...student }),
      provide(PurchasesState, {
        whenLoaded: () => Promise.resolve(),
        known: () => !failed,
        // Only the length is read, so empty slots will do.
        summary: () => ({ cpfSubscriptions: Array(subscriptions) }),
      }),
      provide(ConfigUserService, { update }),
      provide(NavigationService, { route, open: it.open }),
      provide(UnpaidNotice, {
        // Both notices land in the same list, which lets the table check their order.
        remind: async () => void it.shown.push('unpaid'),
        settle: it.settle,
      }),
      provide(ToasterService, {
        create: ({ ctaLink }: { ctaLink: string }) => void it.shown.push(ctaLink),
        learningContractClicked$: it.sign,
        regulariserPaymentClicked$: it.pay,
      }),
    ],
  });
  return { it, notices: TestBed.inject(AccountNotices) };
}

const contract = { showLearningContract: true };
const owes = { status: 'frozen', subStatus: 'payment_failed' };

// In "both" the instalment comes first, because raise waits for that reminder before it turns to
// the contract. The route is compared whole, so "code?from=mail" does not count as "code".
test.each<[string, Partial<Student>, Parameters<typeof school>[1], string[]]>([
  ['a contract to sign', contract, {}, ['learningContract']],
  ['a signed one', { ...contract, learningContractAcceptedAt: '2026-01-01' }, {}, []],
  ['an evaluation that was not bought here', { ...contract, evalPostAchat: false }, {}, []],
  ['training that the state pays for', contract, { subscriptions: 1 }, []],
  ['records that did not come', contract, { failed: true }, []],
  ['both', { ...contract, ...owes }, {}, ['unpaid', 'learningContract']],
  ['an unpaid instalment, elsewhere', owes, { route: 'conduite' }, []],
  ['an unpaid instalment, with a query', owes, { route: 'code?from=mail' }, []],
])('%s', async (_, student, more, expected) => {
  const { it, notices } = school(student, more);
  await notices.raise();
  expect(it.shown).toEqual(expected);
});

test('the contract is told of again after a visit to it, the instalment has its page', async () => {
  const { it, notices } = school(contract, {});
  await notices.raise();
  await notices.raise();
  expect(it.shown).toHaveLength(1);
  it.sign.next(true);
  // The flag is cleared before the page opens, so once `open` has been called the next raise can
  // show the contract again.
  await vi.waitFor(() => expect(it.open).toHaveBeenCalled());
  expect(it.open.mock.calls[0]?.[0]).toBe('acceptLearningContact');
  await notices.raise();
  expect(it.shown).toHaveLength(2);
  it.pay.next(true);
  await vi.waitFor(() => expect(it.settle).toHaveBeenCalledWith({ forceRoot: true }));
});
