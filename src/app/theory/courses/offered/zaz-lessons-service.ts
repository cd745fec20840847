import { inject, Service, signal } from '@angular/core';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { HttpService } from '../../../core/http/http-service';
import { accountBase } from '../../../core/http/own-servers';
import { NetworkService } from '../../../core/network/network-service';
import { readAnswer } from '../../../core/records/documents';
import { success, type Result } from '../../../core/result';
import { StorageService } from '../../../core/store/storage-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { Device } from '../../../platform/device/device';
import { courseKey } from '../../engine/offered/course-key';
import { buildZAZLessonsFromRawData, type ZazLesson } from './zaz-lesson';

/**
 * The whole theory course, fetched at every start-up. A phone on which the student has opened a
 * lesson keeps a copy, and reads that when the network gives nothing.
 */
@TraceMethods('ZazLessonsService')
@Service()
export class ZazLessonsService {
  readonly #http = inject(HttpService);
  readonly #network = inject(NetworkService);
  readonly #storage = inject(StorageService);
  readonly #current = inject(CurrentStudent);
  readonly #device = inject(Device);
  readonly #lessons = signal<readonly ZazLesson[]>([]);
  #loading: Promise<void> | null = null;
  #started = false;
  /** The server's answer of this run, and the key under which the device has it. */
  #fresh: { answer: unknown; keptUnder?: string } | null = null;

  /** In the server's order; empty until they have come, and when they did not. */
  get zazLessons(): readonly ZazLesson[] {
    return this.#lessons();
  }

  /** Fetches the lessons anew; the list stays as it is meanwhile. Never fails. */
  onInit(): Promise<void> {
    this.#started = true;
    return (this.#loading ??= this.#load().finally(() => (this.#loading = null)));
  }

  /** Ends when there are lessons to show, or none will come. */
  async whenLoaded(): Promise<void> {
    if (!this.#started) void this.onInit();
    if (this.zazLessons.length || !this.#loading) return;
    await Promise.race([this.#loading, this.#showCopy(this.#loading)]);
  }

  /** The next `whenLoaded()` asks the server again. */
  askAgain(): void {
    this.#started = false;
  }

  /** From now on this student can read the course on this phone without a network. */
  async keepOnDevice(): Promise<void> {
    const [fresh, key] = [this.#fresh, this.#storageKey()];
    if (!fresh || !key || fresh.keptUnder === key) return;
    fresh.keptUnder = key;
    await this.#storage.set(key, fresh.answer);
  }

  async #load(): Promise<void> {
    const answer = this.#network.isOffline() ? success(null) : await this.#fetch();
    const lessons = read(answer);
    this.#fresh = answer.ok && lessons.length ? { answer: answer.value } : null;
    this.#lessons.set(lessons.length ? lessons : await this.#copy());
  }

  #fetch(): Promise<Result<unknown>> {
    return this.#http.get(`${accountBase()}/zaz_lessons`, { name: 'Fetch Lessons' });
  }

  /** On a slow line the copy is read while the answer comes; without one, waits for the answer. */
  async #showCopy(loading: Promise<void>): Promise<void> {
    const copy = await this.#copy();
    if (copy.length && this.#loading === loading) this.#lessons.set(copy);
    else await loading;
  }

  async #copy(): Promise<readonly ZazLesson[]> {
    const key = this.#storageKey();
    return key ? read(success(await this.#storage.get(key))) : [];
  }

  #storageKey(): string | null {
    const remoteId = this.#current.student?.remoteId;
    return this.#device.isPhone && remoteId ? courseKey(remoteId) : null;
  }
}

function read(answer: Result<unknown>): readonly ZazLesson[] {
  const lessons = readAnswer(answer, buildZAZLessonsFromRawData, 'Fetch Lessons');
  return lessons.ok ? lessons.value : [];
}
