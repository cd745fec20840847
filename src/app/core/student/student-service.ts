import { inject, Service } from '@angular/core';
import { TraceMethods } from '../debug/trace-methods';
import { HttpService } from '../http/http-service';
import { accountBase, contentBase, lookUp, segment } from '../http/own-servers';
import { SharedSession } from '../http/shared-session';
import { NetworkService } from '../network/network-service';
import { success, type Result } from '../result';
import { DateService } from '../util/date-service';
import { fieldsOf } from '../util/json';
import { AuthService } from './auth-service';
import { SessionService } from './session-service';
import type { Student } from './student';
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
    return this.#http.put(`${studentBase(remoteId)}/profile`, body, { name: 'Update Profile' });
  }

  /** Chooses the driving department; all else goes back as it is stored. */
  async updateCP(postalCode: string): Promise<Result<unknown>> {
    const stored = await this.#store.getProfil();
    const form = { ...profileFormOf(stored), driving_departmentPostalCode: postalCode };
    return this.updateProfile(form, stored.remoteId);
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

  updateEmail(
    form: { email: string; password: string },
    remoteId: string,
  ): Promise<Result<{ status?: number }>> {
    return this.#http.put(`${studentBase(remoteId)}/email`, form, { name: 'Update Email' });
  }
  updateEmailProfil(email: string): Promise<Student> {
    return this.#store.change({ email });
  }

  /** `picture`: a JPEG as a "data:" address. */
  uploadProfilePic(picture: string, remoteId: string): Promise<Result<{ picture_url?: string }>> {
    const body = { student_id: remoteId, picture };
    return this.#http.put(`${studentBase(remoteId)}/profilepic`, body, { name: 'Upload Picture' });
  }
  updateLocalPic(answer: { picture_url?: string }): Promise<Student> {
    return this.#store.change({ picUrl: answer.picture_url ?? null });
  }

  validateEmail(remoteId: string): Promise<Result<unknown>> {
    const address = `${studentBase(remoteId)}/validate_email`;
    return this.#http.post(address, { validate_email: true }, { name: 'Validate Email' });
  }

  acceptCgaac(remoteId: string): Promise<Result<{ cgaac_accepted_at?: string }>> {
    return this.#http.post(
      `${studentBase(remoteId)}/cgaac`,
      { cgaac: true },
      { name: 'Accept Terms' },
    );
  }
  updateUserCgaac(answer: { cgaac_accepted_at?: string }): Promise<Student> {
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
    const body = form.reason ? { reason: form.reason } : {};
    const answer = await this.#shared.leaving(
      this.#http.post(`${accountBase()}/account/delete`, body, { name: 'Delete' }),
    );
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
      signal: AbortSignal.timeout(PATIENCE.emailCheck),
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
      signal: AbortSignal.timeout(PATIENCE.lastAnswers),
      name: 'Post Registration',
    });
    return answer.ok && 'registred_with_driving_school' in fieldsOf(answer.value);
  }

  /** Midnight in Paris. */
  #sentDate({ day, month, year }: ProfileForm['birthday']): string | null {
    if (!year) return null;
    const born = { year: +year, month: +month, day: +day };
    return this.#dates.write(born, 'Tue Mar 05 2024 09:05:00 GMT+0100');
  }
}

const studentBase = (remoteId: string) => `${accountBase()}/students/${segment(remoteId)}`;
