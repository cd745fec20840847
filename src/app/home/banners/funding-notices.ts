import type { CPFSubscription } from '../../core/records/cpf-subscription';
import type { DateService } from '../../core/util/date-service';

/** What the student should know of training that a training account (CPF) pays. */
export function fundingNotices(
  subscriptions: readonly CPFSubscription[],
  dates: Pick<DateService, 'now' | 'dateToMoment'>,
) {
  const now = dates.now();
  const starts = (date: string) => {
    const [day = 0, month = 0, year = 0] = date.split('/').map(Number);
    return dates.dateToMoment({ year, month, day });
  };
  const dated = subscriptions.filter(({ session_start_date }) => session_start_date);
  const isToCome = (one: CPFSubscription) => starts(one.session_start_date) > now;
  return {
    startingSoon: dated.filter(isToCome),
    /** Begun by its date, but the training account's site has not let the credits go yet. */
    inProcess: dated.filter(
      (one) =>
        !isToCome(one) && one.state === 'accepted' && Boolean(one.cpf_subscription_displayed_at),
    ),
  };
}
