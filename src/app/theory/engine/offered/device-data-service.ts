/*
 * Clears a student's stored data and has start-up load it afresh, on request or after the server
 * has erased the answers. Both ways meet in renew, which resetStats calls once the reset has gone
 * through; if renew fails, resetStats removes the theory records itself. Keys in the store begin
 * with the remote id and a hyphen, which is how one student's records are told from another's.
 */
import { inject, Service } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { ServiceError } from '../../../core/errors/service-error';
import { HttpService } from '../../../core/http/http-service';
import { accountBase } from '../../../core/http/own-servers';
import { settle } from '../../../core/http/settle';
import { failure, success, type Result } from '../../../core/result';
import { AppInitService } from '../../../core/start-up/app-init-service';
import { StorageService } from '../../../core/store/storage-service';
import { AuthService } from '../../../core/student/auth-service';
import { GUEST_ID, type Student } from '../../../core/student/student';
import { CurrentStudent } from '../../../core/student/current-student';
import { StudentStore } from '../../../core/student/student-store';
import { TheoryApi } from '../theory-api';
import { courseKey } from './course-key';

/**
 * Tested against a key without its student prefix. The anchors make it match whole names:
 * "Serie-12" matches, "Config" and "zazLessons" do not.
 */
const THEORY = /^(Sessions|Session-.*|SeriesList|Serie-.*|Themes)$/;

/** Empties the device of what the servers know better. */
@TraceMethods('DeviceDataService')
@Service()
export class DeviceDataService {
  readonly #storage = inject(StorageService);
  readonly #auth = inject(AuthService);
  readonly #student = inject(CurrentStudent);
  readonly #store = inject(StudentStore);
  readonly #start = inject(AppInitService);
  readonly #http = inject(HttpService);
  readonly #api = inject(TheoryApi);

  /**
   * The profile is fetched first: without it nothing changes. Then all that is the student's goes but
   * the settings and the course, and start-up loads the data again.
   */
  async renew(): Promise<Result<Student>> {
    const { student } = this.#student;
    if (!student?.remoteId || student.remoteId === GUEST_ID) {
      return failure(new ServiceError('E101', 'There is no account to fetch the data of'));
    }
    const { remoteId } = student;
    const profile = await this.#auth.fetchProfile(remoteId);
    if (!profile.ok) return profile;
    const kept = [`${remoteId}-Config`, courseKey(remoteId)];
    const isTheirs = (key: string) => key.startsWith(`${remoteId}-`);
    // The hyphen belongs to the prefix: for student "7" it takes "7-Sessions" but leaves
    // "71-Sessions".
    await this.#storage.removeWhere((key) => isTheirs(key) && !kept.includes(key));
    const renewed = await this.#store.fillAccount(profile.value, remoteId);
    await this.#start.init2();
    return success(renewed);
  }

  /** All series begin anew. Once the server has done it, it is done, whatever fails afterwards. */
  async resetStats(): Promise<Result<null>> {
    // Read before the first wait, since the student may change while the request is under way; the
    // removal below must concern the one who asked.
    const { remoteId } = this.#student;
    const isHere = this.#student.presence();
    const request = this.#http.post(`${accountBase('3')}/sessions/reset`, undefined, {
      name: 'resetStats Service',
    });
    const reset = await settle(request, () => this.#isErased(), { isHere });
    if (!reset.ok) return reset;
    if (!(await this.renew()).ok) {
      // Somebody else may be here by now.
      const prefix = `${remoteId}-`;
      // For "7", "7-Serie-12" goes, while "7-Config" and "7-zazLessons" stay.
      await this.#storage.removeWhere(
        (key) => key.startsWith(prefix) && THEORY.test(key.slice(prefix.length)),
      );
      if (isHere()) await this.#start.init2();
    }
    return success(null);
  }

  async #isErased(): Promise<Result<boolean>> {
    const student = this.#student.student!;
    const sessions = await this.#api.sessions(student);
    if (!sessions.ok) return sessions;
    // One session with answers is enough to say no, and spares the second request.
    if (sessions.value.some(({ answersCount }) => answersCount)) return success(false);
    return this.#api.isUnplayed(student);
  }
}
