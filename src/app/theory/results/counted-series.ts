import { inject, Service } from '@angular/core';
import { StoredConfig } from '../../core/config/stored-config';
import { StorageService } from '../../core/store/storage-service';
import { CurrentStudent } from '../../core/student/current-student';
import { GamificationService } from '../../engagement/offered/gamification-service';
import type { Serie } from '../engine/offered/serie';
import type { Session } from '../engine/offered/session';
import type { Score } from './score';

/** Results of older sessions are no longer opened as fresh ones. */
const KEPT = 100;

/** Counts finished series for the badges: each once, however often its results are loaded. */
@Service()
export class CountedSeries {
  readonly #student = inject(CurrentStudent);
  readonly #badges = inject(GamificationService);
  readonly #counted = new StoredConfig<{ sessions: string[] }>(inject(StorageService), () => ({
    sessions: [],
  }));

  /** False when it was counted before. A guest's series don't count. */
  async count(serie: Serie, session: Session, score: Score): Promise<boolean> {
    const { student } = this.#student;
    if (!student || student.isGuest() || session.state === 'pending') return true;
    let isNew = false;
    await this.#counted.update(`${student.remoteId}-countedSeries`, ({ sessions }) => {
      isNew = !sessions.includes(session.id);
      return isNew ? { sessions: [...sessions, session.id].slice(-KEPT) } : {};
    });
    const isDiscovery = serie.type === 'Discovery';
    if (isNew) await this.#badges.countSerie({ id: serie.id, isDiscovery, score: score.value });
    return isNew;
  }
}
