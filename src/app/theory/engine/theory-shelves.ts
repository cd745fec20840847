import { inject, Service } from '@angular/core';
import { AppInitService } from '../../core/start-up/app-init-service';
import { StorageService } from '../../core/store/storage-service';
import { GUEST_ID, type Student } from '../../core/student/student';
import { isRecord } from '../../core/util/json';
import { Device } from '../../platform/device/device';
import { Kept, type Place } from './kept';
import { Serie, type Theme } from './offered/serie';
import { Session } from './offered/session';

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
    return this.#at(student, 'Sessions', student.remoteId === GUEST_ID, {
      toStore: (sessions) => sessions.map((session) => session.toStore()),
      fromStore: (stored) => some(stored, (session) => Session.fromStore(session)),
    });
  }
  /** All series, without their questions. */
  seriesList(student: Student): Kept<readonly Serie[]> {
    return this.#at(student, 'SeriesList', false, {
      toStore: (series) => series.map((serie) => serie.toStore()),
      fromStore: (stored) => some(stored, serieFromStore),
    });
  }
  /** One serie with its questions. */
  serie(student: Student, id: string): Kept<Serie> {
    return this.#at(student, `Serie-${id}`, false, {
      toStore: (serie) => serie.toStore(),
      fromStore: (stored) => (isRecord(stored) ? serieFromStore(stored) : null),
    });
  }
  themes(student: Student): Kept<readonly Theme[]> {
    return this.#at(student, 'Themes', false, {
      toStore: (themes) => themes,
      fromStore: (stored) => some(stored, (theme) => theme as unknown as Theme),
    });
  }

  #at<T>(
    { remoteId }: Student,
    name: string,
    always: boolean,
    form: Pick<Place<T>, 'toStore' | 'fromStore'>,
  ): Kept<T> {
    const key = `${remoteId}-${name}`;
    const found = this.#kept.get(key) as Kept<T> | undefined;
    if (found) return found;
    const lasting =
      this.#isPhone || always
        ? Promise.resolve(true)
        : this.#storage.get('transformed').then(Boolean);
    const kept = new Kept<T>({
      key,
      lasting,
      storage: this.#storage,
      shared: !this.#isPhone,
      ...form,
    });
    this.#kept.set(key, kept as Kept<never>);
    return kept;
  }
}

/** An empty list says no more than none: the server is asked again. */
function some<T>(stored: unknown, read: (value: Record<string, unknown>) => T): T[] | null {
  const list = Array.isArray(stored) ? stored.filter(isRecord).map(read) : [];
  return list.length ? list : null;
}

function serieFromStore(stored: object): Serie {
  const serie = new Serie(stored);
  return serie.with({ questions: serie.questions ?? [] });
}
