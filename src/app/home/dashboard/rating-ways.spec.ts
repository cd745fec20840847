/*
 * Checks the helpers of the rating page without a device: the system read from a browser, the
 * address of a form, and whether a phone has shown its question.
 */
import { EMPTY, of, throwError } from 'rxjs';
import { Student } from '../../core/student/student';
import type { ReviewStatus } from '../../platform/review/store-review';
import { buildTypeformUrl, systemOf, wasShown } from './rating-ways';

it.each([
  ['Mozilla/5.0 (Linux; Android 14)', 5, 'android'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)', 5, 'ios'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X)', 5, 'ios'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X)', 0, 'other'],
])('%s with %i fingers is %s', (userAgent, maxTouchPoints, system) => {
  expect(systemOf('web', { userAgent, maxTouchPoints })).toBe(system);
});

// The empty phone and the absent last name are left out altogether, not sent as blank values.
it('tells a form what is known of the student, encoded', () => {
  const student = new Student({
    remoteId: '42',
    firstName: 'Léa & co',
    dob: '01/02/2006',
    phone: '',
  });
  expect(buildTypeformUrl('f', student, 'hours')).toBe(
    'f#id=42&first_name=L%C3%A9a+%26+co&dob=01%2F02%2F2006&client_type=hours',
  );
  expect(buildTypeformUrl('f', null, undefined)).toBe('f#');
});

// A later status cancels the 5 ms timer that "requested" starts; alone, "requested" lets it run
// out and gives false. EMPTY gives the default, true.
it.each([
  ['shows its question', of<ReviewStatus[]>('requested', 'shown'), true],
  ['says that it was closed', of<ReviewStatus[]>('dismissed'), true],
  ['takes the request and can tell no more', EMPTY, true],
  ['stays silent', of<ReviewStatus[]>('requested'), false],
  ['refuses', throwError(() => new Error('no')), false],
])('knows whether a phone has asked that %s', async (_, review, shown) => {
  expect(await wasShown(review, 5)).toBe(shown);
});
