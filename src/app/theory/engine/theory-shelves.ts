import { inject, Service } from '@angular/core';
import { AppInitService } from '../../core/start-up/app-init-service';
import { StorageService } from '../../core/store/storage-service';
import { GUEST_ID, type Student } from '../../core/student/student';
import { isRecord } from '../../core/util/json';
import { Device } from '../../platform/device/device';
import { Kept, some, type Place } from './kept';
import { Serie, type Theme } from './offered/serie';
import type { Session } from './offered/session';
import { StoredSessions } from './stored-sessions';

/**
 * Where the student's sessions and series lie: on the device for phones, for the guest's sessions and
 * for a replayed support snapshot; else in memory, over the server. Each run of start-up that may
 * bring another student, or other data, begins anew.
 */
@Service()
export class TheoryShelves {
  readonly #storage = inject(StorageService);
  readonly #isPhone = inject(Device).isPhone;
  readonly #kept = new Map<string, Kept<never>>();

  #beginnings = 0;

  constructor() {
    inject(AppInitService)
      .onStepChange()
      .subscribe(({ init, stepDone }) => {
        if (init === 2 && !stepDone) this.renew();
      });
  }

  /** How many times all has begun anew. */
  get beginnings(): number {
    return this.#beginnings;
  }

  renew(): void {
    this.#beginnings++;
    for (const kept of this.#kept.values()) kept.giveUp();
    this.#kept.clear();
  }

  sessions(student: Student): Kept<readonly Session[]> {
    const place = () => new StoredSessions(this.#storage, student.remoteId);
    return this.#at(student, 'Sessions', place, student.remoteId === GUEST_ID);
  }
  /** With its answers, where it was played on this device; else null. */
  session(student: Student, id: string): Promise<Session | null> {
    return new StoredSessions(this.#storage, student.remoteId).session(id);
  }
  /** All series, without their questions. */
  seriesList(student: Student): Kept<readonly Serie[]> {
    return this.#value(student, 'SeriesList', {
      toStore: (series) => series.map((serie) => serie.toStore()),
      fromStore: (stored) => some(stored, serieFromStore),
    });
  }
  /** One serie with its questions. */
  serie(student: Student, id: string): Kept<Serie> {
    return this.#value(student, `Serie-${id}`, {
      toStore: (serie) => serie.toStore(),
      fromStore: (stored) => (isRecord(stored) ? serieFromStore(stored) : null),
    });
  }
  themes(student: Student): Kept<readonly Theme[]> {
    return this.#value(student, 'Themes', {
      toStore: (themes) => themes,
      fromStore: (stored) => some(stored, (theme) => theme as unknown as Theme),
    });
  }

  #value<T>(student: Student, name: string, { toStore, fromStore }: Form<T>): Kept<T> {
    const key = `${student.remoteId}-${name}`;
    return this.#at(student, name, () => ({
      read: async () => {
        const stored = await this.#storage.get(key);
        return stored === null ? undefined : fromStore(stored);
      },
      write: (value) => this.#storage.set(key, toStore(value)),
    }));
  }

  #at<T>({ remoteId }: Student, name: string, place: () => Place<T>, always = false): Kept<T> {
    const key = `${remoteId}-${name}`;
    const found = this.#kept.get(key) as Kept<T> | undefined;
    if (found) return found;
    const lasting =
      this.#isPhone || always
        ? Promise.resolve(true)
        : this.#storage.get('transformed').then(Boolean);
    const kept = new Kept<T>(place(), lasting, !this.#isPhone);
    this.#kept.set(key, kept as Kept<never>);
    return kept;
  }
}

interface Form<T> {
  toStore(value: T): unknown;
  fromStore(stored: unknown): T | null;
}

function serieFromStore(stored: object): Serie {
  const serie = new Serie(stored);
  return serie.with({ questions: serie.questions ?? [] });
}
