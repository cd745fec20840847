/*
 * Checks with plain account objects, without any Angular set-up, who is asked for an opinion, who
 * may call, and what the survey is told of a student.
 */
import { maySayMore, mayCall, surveySettings } from './survey-rules';

// A registered student needs more than three series started or one completed: 3 and 0 are refused,
// 4 is enough.
test.each([
  [{}, false],
  [
    { status: 'registered', user_series_session_started: 3, user_series_session_completed: 0 },
    false,
  ],
  [{ status: 'registered', user_series_session_started: 4 }, true],
  [
    { status: 'registered', user_series_session_started: 1, user_series_session_completed: 1 },
    true,
  ],
  [{ status: 'driving_training', user_series_session_started: 1 }, true],
  [{ status: 'driving_training', user_series_session_started: 0 }, false],
  [{ status: 'teacher', user_series_session_started: 9 }, false],
])('%o is asked for an opinion: %s', (account, asked) => {
  expect(maySayMore(account)).toBe(asked);
});

// The last row shows that a declared driving school refuses even a type from the list.
test.each([
  [{ client_type: 'code' }, true],
  [{ client_type: '' }, true],
  [{ client_type: 'permis' }, false],
  [{ client_type: 'code', declared_registered_in_driving_school: true }, false],
])('%o may call: %s', (account, called) => {
  expect(mayCall(account)).toBe(called);
});

test('the survey gets no e-mail address', () => {
  const account = { confirmed_at: '2024-03-03T14:04:05.600Z', email: 'lea@ecole.test' };
  const settings = surveySettings('12', account, 'ios');
  // The confirmation at 14:04:05.600 is rounded up to the next full second.
  expect(settings).toMatchObject({ email: '12', external_id: '12', created_at: 1709474646 });
  expect(JSON.stringify(settings)).not.toContain('lea');
  // Without a confirmation date the given time counts: 5400 ms become 5 s.
  expect(surveySettings('12', {}, 'web', 5400).created_at).toBe(5);
});
