/*
 * Checks that a change whose answer got lost is still reported by what the account holds
 * afterwards. A table row gives the fields the account then differs by, the call to make and the
 * expected result; `outcome` makes every `put` and `post` fail, so the fetched profile alone
 * decides. A separate test covers how a stored birth date is split for the form.
 */
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../errors/service-error';
import { SharedSession } from '../http/shared-session';
import { recordsTestBed } from '../records/testing';
import { failure, success } from '../result';
import { AuthService } from './auth-service';
import { SessionService } from './session-service';
import { profileFormOf, StudentService } from './student-service';
import { studentFromProfile, Student } from './student';
import { provideStudent } from './testing';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const PROFILE = {
  first_name: 'Lucas',
  last_name: 'Petit',
  dob: '1990-01-05T00:00:00Z',
  gender: 'm',
  phone: '0612345678',
  email: 'lucas@ecole.test',
  picture_url: '/old',
  driving_department: { number: '69', department: 'Rhône', pricing_zone_id: 2 },
};
const student = studentFromProfile(PROFILE, '7', Student.fromStore(null), {});
/**
 * Only the last name differs in substance: both ways of writing the phone end in the same nine
 * digits, 612345678, and those are what the service compares.
 */
const form = { ...profileFormOf(student), lName: 'Grand', phone: '+33 6 12 34 56 78' };

/** The answer is lost; the account holds `change` afterwards. */
async function outcome(change: object, act: (service: StudentService) => Promise<unknown>) {
  const lose = async () => failure(new ServiceError('E301', 'Lost', undefined, 504));
  // An empty `change` gives back the profile as it was, which stands for a change that never
  // arrived.
  const auth = { fetchProfile: async () => success({ ...PROFILE, ...change }) };
  TestBed.configureTestingModule({
    providers: [
      ...provideStudent(student),
      { provide: AuthService, useValue: auth },
      { provide: SessionService, useValue: {} },
      { provide: SharedSession, useValue: {} },
    ],
  });
  recordsTestBed({ put: lose, post: lose } as never);
  const acting = act(TestBed.inject(StudentService));
  // Pauses under fake timers end only when run here, so `acting` is started first and awaited
  // last.
  await vi.runAllTimersAsync();
  return acting;
}

test('the day of birth goes back as it is stored', () => {
  expect(profileFormOf(student).birthday).toEqual({ day: '05', month: '01', year: '1990' });
});

/**
 * 20000 fits department 2A because the letter is read as 0, giving the prefix 20; 75011 doesn't
 * begin with 69.
 */
const corsica = { number: '2A', department: 'Corse-du-Sud', pricing_zone_id: 4 };
const save = (it: StudentService) => it.updateProfile(form, '7');
const choose = (code: string) => (it: StudentService) => it.updateCP(code);
const move = (it: StudentService) =>
  it.updateEmail({ email: 'new@ecole.test', password: 'x' }, '7');
const picture = (it: StudentService) => it.uploadProfilePic('data:', '7');

test.each([
  ['the profile as typed', { last_name: 'Grand' }, save, { ok: true }],
  ['the profile as before', {}, save, { ok: false }],
  ['the chosen zone', { driving_department: corsica }, choose('20000'), { ok: true }],
  ['the zone from before', {}, choose('75011'), { ok: false }],
  ['the new address', { email: 'new@ecole.test' }, move, { ok: true }],
  ['a new picture', { picture_url: '/new' }, picture, { ok: true, value: { picture_url: '/new' } }],
  ['the old picture', {}, picture, { ok: false }],
])('an answer that was lost is read from the account: %s', async (_, change, act, ended) => {
  expect(await outcome(change, act)).toMatchObject(ended);
});
