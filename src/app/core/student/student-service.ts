import { inject, Service } from '@angular/core';
import { TraceMethods } from '../debug/trace-methods';
import { ServiceError } from '../errors/service-error';
import { HttpService } from '../http/http-service';
import { accountBase, contentBase, lookUp, segment } from '../http/own-servers';
import { settle } from '../http/settle';
import { SharedSession } from '../http/shared-session';
import { NetworkService } from '../network/network-service';
import { failure, success, type Result } from '../result';
import { DateService } from '../util/date-service';
import { fieldsOf } from '../util/json';
import { AuthService } from './auth-service';
import { CurrentStudent } from './current-student';
import { SessionService } from './session-service';
import { type DrivingDepartment, type Student, studentFromProfile } from './student';
import { StudentStore } from './student-store';

/** What the profile pages fill in. */
export interface ProfileForm {
  fName: string | null;
  lName: string | null;
  /** Texts; an empty year means no date. */
  birthday: { year: string; month: string; day: string };
  gender: string | null;
  phone: string | null;
  postalCode: string | null;
  driving_departmentPostalCode?: string;
}

/** Neither is worth holding a sign-up for longer, in milliseconds. */
const PATIENCE = { emailCheck: 3000, lastAnswers: 6000 };

/** The profile as it stands: the server takes only a whole one. */
export function profileFormOf(student: Student): ProfileForm {
  const { firstName, lastName, gender, phone, postalCode } = student;
  const [day = '', month = '', year = ''] = student.dob?.split(/[/-]/) ?? [];
  const birthday = { day, month, year };
  return { fName: firstName, lName: lastName, birthday, gender, phone, postalCode };
}

/** For a comparison: the servers may write a day or a number their own way. */
function plainly({ fName, lName, birthday, gender, phone, postalCode }: ProfileForm): string {
  const born = [birthday.year, birthday.month, birthday.day].map(Number);
  const number = phone?.replace(/\D/g, '').slice(-9);
  return JSON.stringify([fName, lName, born, gender, number, postalCode].map((it) => it || null));
}

/** Corsica's two departments share the beginning of their postal codes. */
const liesIn = (postalCode: string, department: DrivingDepartment | null): boolean =>
  department !== null && postalCode.startsWith(String(department.number).replace(/[AB]$/, '0'));

/** Saves what the student changes in the account. */
@TraceMethods('StudentService', { secret: ['updatePassword', 'updateEmail', 'uploadProfilePic'] })
@Service()
export class StudentService {
  readonly #http = inject(HttpService);
  readonly #network = inject(NetworkService);
  readonly #auth = inject(AuthService);
  readonly #session = inject(SessionService);
  readonly #shared = inject(SharedSession);
  readonly #store = inject(StudentStore);
  readonly #current = inject(CurrentStudent);
  readonly #dates = inject(DateService);

  updateProfile(form: ProfileForm, remoteId: string): Promise<Result<unknown>> {
    const body = {
      first_name: form.fName,
      last_name: form.lName,
      dob: this.#sentDate(form.birthday),
      gender: form.gender,
      phone: form.phone,
      postal_code: form.postalCode,
      driving_department_postal_code: form.driving_departmentPostalCode || null,
    };
    const sent = this.#http.put(`${studentBase(remoteId)}/profile`, body, {
      name: 'Update Profile',
    });
    const zone = form.driving_departmentPostalCode;
    return this.#settled<unknown>(sent, remoteId, (held) => {
      const isSaved = zone
        ? liesIn(zone, held.driving_department)
        : plainly(profileFormOf(held)) === plainly(form);
      return isSaved || null;
    });
  }

  /** Chooses the driving department; all else goes back as it is stored. */
  async updateCP(postalCode: string): Promise<Result<unknown>> {
    const stored = await this.#store.getProfil();
    const form = { ...profileFormOf(stored), driving_departmentPostalCode: postalCode };
    return this.updateProfile(form, stored.remoteId);
  }

  /** Prices are those of the department: it shows at once, be the profile late. */
  updateUserZone(driving_department: DrivingDepartment): Promise<Student> {
    return this.#store.change({ driving_department });
  }

  async updateUserProfil(form: ProfileForm): Promise<Student> {
    const { day, month, year } = form.birthday;
    const dob = year ? `${day.padStart(2, '0')}/${month.padStart(2, '0')}/${year}` : null;
    return this.#store.change({
      firstName: form.fName,
      lastName: form.lName,
      gender: form.gender,
      dob,
      postalCode: form.postalCode,
      phone: form.phone,
    });
  }

  async updateEmail(
    form: { email: string; password: string },
    remoteId: string,
  ): Promise<Result<unknown>> {
    const { email } = await this.#store.getProfil();
    const name = 'Update Email';
    const request = this.#http.put<{ status?: number } | null>(
      `${studentBase(remoteId)}/email`,
      form,
      { name },
    );
    const sent = request.then((answer) =>
      answer.ok && answer.value?.status !== 200
        ? failure(new ServiceError('E202', name, undefined, undefined, answer.value))
        : answer,
    );
    return this.#settled<unknown>(
      sent,
      remoteId,
      (held) => (held.email === form.email && email !== form.email) || null,
    );
  }
  updateEmailProfil(email: string): Promise<Student> {
    return this.#store.change({ email });
  }

  /** `picture`: a JPEG as a "data:" address. */
  async uploadProfilePic(
    picture: string,
    remoteId: string,
  ): Promise<Result<{ picture_url?: string | null }>> {
    const before = await this.#store.getProfil();
    const body = { student_id: remoteId, picture };
    // A picture takes its time on a poor line: before it is there, a look tells nothing.
    const answer = await this.#http.put<{ picture_url?: string | null }>(
      `${studentBase(remoteId)}/profilepic`,
      body,
      { name: 'Upload Picture' },
    );
    return this.#settled(Promise.resolve(answer), remoteId, ({ picUrl }) =>
      picUrl === before.picUrl ? null : { picture_url: picUrl },
    );
  }
  updateLocalPic(answer: { picture_url?: string | null }): Promise<Student> {
    return this.#store.change({ picUrl: answer.picture_url ?? null });
  }

  /** For the sticky toast that asks to confirm the address; nothing shows it so far. */
  validateEmail(remoteId: string): Promise<Result<unknown>> {
    const address = `${studentBase(remoteId)}/validate_email`;
    return this.#http.post(address, { validate_email: true }, { name: 'Validate Email' });
  }

  async acceptCgaac(remoteId: string): Promise<Result<{ cgaac_accepted_at?: string | null }>> {
    const before = await this.#store.getProfil();
    const sent = this.#http.post<{ cgaac_accepted_at?: string | null }>(
      `${studentBase(remoteId)}/cgaac`,
      { cgaac: true },
      { name: 'Accept Terms' },
    );
    return this.#settled(sent, remoteId, ({ cgaacAcceptedAt }) =>
      cgaacAcceptedAt === before.cgaacAcceptedAt ? null : { cgaac_accepted_at: cgaacAcceptedAt },
    );
  }
  updateUserCgaac(answer: { cgaac_accepted_at?: string | null }): Promise<Student> {
    return this.#store.change({ cgaacAcceptedAt: answer.cgaac_accepted_at ?? null });
  }

  forgotPassword(email: string): Promise<Result<unknown>> {
    return this.#auth.forgotPassword(email);
  }
  updatePassword(
    password: string,
    confirmation: string,
    oldPassword: string,
  ): Promise<Result<unknown>> {
    return this.#auth.updatePassword(password, confirmation, oldPassword);
  }

  /** The device keeps nothing of a deleted account; a refused deletion changes nothing. */
  async deleteAccount(
    form: { reason?: string | null },
    remoteId: string,
  ): Promise<Result<unknown>> {
    // Whose session is good now, and refused afterwards, has no account any more.
    const known = await this.#auth.fetchProfile(remoteId);
    if (!known.ok) {
      const status = known.error.status === 401 ? 401 : undefined;
      return failure(new ServiceError('E301', 'Delete was not asked', known.error, status));
    }
    const body = form.reason ? { reason: form.reason } : {};
    const sent = this.#http.post(`${accountBase()}/account/delete`, body, { name: 'Delete' });
    const isGone = async () => {
      const profile = await this.#auth.fetchProfile(remoteId);
      const isRefused = !profile.ok && [401, 404].includes(profile.error.status ?? 0);
      return profile.ok || isRefused ? success(isRefused) : profile;
    };
    const answer = await this.#shared.leaving(settle(sent, isGone));
    if (!answer.ok) return answer;
    await this.#shared.end();
    await this.#store.removeUserData(remoteId);
    await this.#session.leave();
    return answer;
  }

  /** Null when it can't be asked; a taken address is answered with `data.error`. */
  async isEmailAvailable(email: string): Promise<Result<{ data?: { error?: string } } | null>> {
    if (!email || this.#network.isOffline()) return success(null);
    const address = `${accountBase()}/users/check_email`;
    return this.#http.get(address, {
      ...lookUp('check_email', { email }),
      patience: PATIENCE.emailCheck,
      name: 'StudentService isEmailAvailable',
    });
  }

  /** True when the school has kept the answers, which it shows by sending them back. */
  async postRegistration(hasSchool: boolean, motivation: string): Promise<boolean> {
    const answers = {
      registred_with_driving_school: String(hasSchool),
      code_motivation: motivation,
    };
    const answer = await this.#http.post(`${contentBase()}/tunnel_answers`, answers, {
      patience: PATIENCE.lastAnswers,
      name: 'Post Registration',
    });
    return answer.ok && 'registred_with_driving_school' in fieldsOf(answer.value);
  }

  /**
   * How a change of the account ended. Where the answer does not tell, the profile does:
   * `lostAnswer` reads it there, and gives null while the change has not arrived.
   */
  async #settled<T>(
    sent: Promise<Result<T>>,
    remoteId: string,
    lostAnswer: (held: Student) => T | null,
  ): Promise<Result<T>> {
    let found: T | null = null;
    const isHeld = async () => {
      const profile = await this.#auth.fetchProfile(remoteId);
      if (!profile.ok) return profile;
      const before = await this.#store.getProfil();
      found = lostAnswer(studentFromProfile(profile.value, remoteId, before, {}));
      return success(found !== null);
    };
    const outcome = await settle(sent, isHeld, { isHere: this.#current.presence() });
    return outcome.ok ? success((outcome.value ?? found) as T) : outcome;
  }

  /** Midnight in Paris. */
  #sentDate({ day, month, year }: ProfileForm['birthday']): string | null {
    if (!year) return null;
    const born = { year: +year, month: +month, day: +day };
    return this.#dates.write(born, 'Tue Mar 05 2024 09:05:00 GMT+0100');
  }
}

const studentBase = (remoteId: string) => `${accountBase()}/students/${segment(remoteId)}`;
