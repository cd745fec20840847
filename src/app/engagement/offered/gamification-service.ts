import { inject, Service } from '@angular/core';
import { theoryTest } from '../../../environments/exam-rules';
import { StoredConfig } from '../../core/config/stored-config';
import { TraceMethods } from '../../core/debug/trace-methods';
import { HttpService } from '../../core/http/http-service';
import { accountBase, segment } from '../../core/http/own-servers';
import { NetworkService } from '../../core/network/network-service';
import { AccountRecord, ofAccount } from '../../core/records/account-record';
import { success, type Result } from '../../core/result';
import { StorageService } from '../../core/store/storage-service';
import { GUEST_ID } from '../../core/student/student';
import { CurrentStudent } from '../../core/student/current-student';
import { DateService } from '../../core/util/date-service';
import { Device } from '../../platform/device/device';
import * as rules from '../badge-rules';
import {
  daysWithin,
  longestRun,
  noStreak,
  readStreak,
  type DailyStreakInfo,
  type StreakRange,
} from '../streak-rules';
import {
  afterAnswer,
  afterSerie,
  earnedBadges,
  noTraining,
  type BadgesSerieInfo,
  type FinishedSerie,
} from '../training-counters';
import type { Badge } from './badge';

const badgesAddress = () => `${accountBase()}/badges`;
const COUNTERS = 'badgesSerieInfo';

/**
 * Badges, training counters and the daily streak of the present account. The server grants a
 * student's badges; a guest earns some on the device, and takes them along at the sign-in.
 */
@TraceMethods('GamificationService')
@Service()
export class GamificationService {
  readonly #http = inject(HttpService);
  readonly #storage = inject(StorageService);
  readonly #network = inject(NetworkService);
  readonly #student = inject(CurrentStudent);
  readonly #dates = inject(DateService);
  readonly #isPhone = inject(Device).isPhone;
  readonly #counters = new StoredConfig<BadgesSerieInfo>(this.#storage, noTraining);
  #handOver: Promise<Result<unknown>> | null = null;

  readonly badgesRecord = new AccountRecord<Badge>({
    address: badgesAddress,
    key: 'badges',
    build: rules.buildBadges,
    guestToo: 'once',
    report: { service: 'badges', errorCode: 'gsfb', criticity: 40 },
  });
  readonly streakRecord = new AccountRecord<DailyStreakInfo>({
    address: ofAccount('daily_streaks'),
    key: 'dailyStreakInfo',
    build: readStreak,
    kept: ([streak]) => streak,
  });

  readonly categories = rules.categories;
  get badges(): readonly Badge[] {
    return this.badgesRecord.list();
  }
  /** For a profile that tells them; no page does so far. */
  get studentRank(): string {
    return rules.rankOf(this.badges);
  }
  get obtainedBadgesInPercentage(): number {
    return rules.obtainedPercent(this.badges);
  }

  /** After start-up has found the student, whose records load by themselves. */
  async start(): Promise<void> {
    await this.badgesRecord.whenLoaded();
    if (this.#student.isGuest()) await this.#earnByAnswers();
    else await this.syncGuestBadgesFromLoginOrRegistration();
    await this.#grantApp();
    // Left by an earlier release.
    await this.#storage.remove('-badgesObtainedOffline');
  }

  /** Asks again, after something that may have earned a badge or a day. */
  async onInit(options?: { quietly: boolean }): Promise<void> {
    await Promise.all([this.badgesRecord.reload(options), this.streakRecord.reload(options)]);
    await this.#grantApp();
  }

  getBadgeByName(name: string | null): Badge | null {
    return this.badges.find((badge) => badge.name === name) ?? null;
  }
  getAllBadgesByCategories() {
    return rules.byCategory(this.badges);
  }
  getBadgesInCategory(classId: string): readonly Badge[] {
    return this.badges.filter(({ category }) => category?.classId === classId);
  }
  getSortedByLastObtainedBadges(badges = this.badges): readonly Badge[] {
    return rules.lastObtainedFirst(badges);
  }
  getBadgesInGroup(group: string): readonly Badge[] {
    return rules.levelsOf(this.badges, group);
  }
  getNextBadgeInGroup({ group_name, group_position }: Badge): Badge | null {
    const levels = group_name === null ? [] : this.getBadgesInGroup(group_name);
    return levels.find((badge) => badge.group_position === group_position + 1) ?? null;
  }

  /** The badge, when it was obtained in the last seconds: the page celebrates it. */
  async newBadge(name: string): Promise<Badge | null> {
    await this.onInit({ quietly: true });
    // Start-up may have asked again meanwhile, and only its answer counts then.
    await this.badgesRecord.whenLoaded();
    return this.#obtainedWithin(5000, this.getBadgeByName(name));
  }
  /** The same for what a serie may have earned, which takes longer to play through. */
  async newCodeBadge(): Promise<Badge | null> {
    await this.onInit({ quietly: true });
    const [last] = this.getSortedByLastObtainedBadges(this.getBadgesInCategory('code'));
    return this.#obtainedWithin(150_000, last);
  }

  /** Asks the server to grant a student's badge. Whether it did shows after the next `onInit`. */
  async validateBadge(name: string): Promise<void> {
    const badge = this.getBadgeByName(name);
    if (!badge || badge.obtained_at || this.#network.isOffline()) return;
    await this.#http.get(`${badgesAddress()}/${segment(badge.id)}/grant_on`, {
      name: 'Grant Badge',
      quietly: true,
    });
  }
  /** Grants a badge on this device, to the account of the moment, once its badges are there. */
  async unlockBadgeInStorage(name: string): Promise<void> {
    const isHere = this.#student.presence();
    await this.badgesRecord.whenLoaded();
    if (isHere()) await this.#unlock([name]);
  }
  /** For what guests and students earn alike. */
  async grant(name: string): Promise<void> {
    if (this.#student.isGuest()) return this.unlockBadgeInStorage(name);
    await this.validateBadge(name);
    await this.onInit({ quietly: true });
  }

  /** An answer that was given and judged; the run-out countdown gives none. */
  async countAnswer(right: boolean): Promise<void> {
    await this.#count((now) => afterAnswer(now, right));
    await this.#earnByAnswers();
  }
  /** A student's finished serie; neither mistakes nor sudden death. */
  async countSerie(serie: FinishedSerie): Promise<void> {
    if (this.#student.isGuest()) return;
    await this.#count((now) => afterSerie(now, serie, theoryTest.passMark));
  }

  /**
   * Hands the badges that a guest earned here to the student who has signed in. What the server
   * does not take stays, and is sent again at the next start-up.
   */
  syncGuestBadgesFromLoginOrRegistration(): Promise<Result<unknown>> {
    this.#handOver ??= this.#giveGuestBadges().finally(() => (this.#handOver = null));
    return this.#handOver;
  }

  /** Nothing before it is loaded, after a failure, and for a guest. */
  get dailyStreaks(): DailyStreakInfo {
    const [streak] = this.streakRecord.error() ? [] : this.streakRecord.list();
    return streak ?? noStreak;
  }
  async fetchDailyStreaks(): Promise<Result<DailyStreakInfo>> {
    const streak = await this.streakRecord.refresh();
    return streak.ok ? success(streak.value[0] ?? noStreak) : streak;
  }
  getRangedDailyStreaks(range: StreakRange): readonly string[] {
    return daysWithin(this.dailyStreaks.dates, range, this.#dates.now());
  }
  /** The longest run of days in a row, never below 1. */
  streakDays(range: StreakRange = 'Tout'): number {
    return longestRun(this.getRangedDailyStreaks(range));
  }

  async #count(change: (now: BadgesSerieInfo) => Partial<BadgesSerieInfo>): Promise<void> {
    await this.#counters.update(`${this.#student.remoteId}-${COUNTERS}`, change);
  }

  async #earnByAnswers(): Promise<void> {
    if (!this.#student.isGuest()) return;
    const counted = await this.#counters.read(`${GUEST_ID}-${COUNTERS}`);
    if (this.#student.isGuest()) await this.#unlock(earnedBadges(counted));
  }

  #unlock(names: readonly string[]): Promise<void> {
    return this.badgesRecord.changeDocuments((all) => rules.withObtained(all, names, new Date()));
  }

  async #grantApp(): Promise<void> {
    if (this.#isPhone) await this.unlockBadgeInStorage('download_app');
  }

  #obtainedWithin(time: number, badge: Badge | null | undefined): Badge | null {
    if (!badge?.obtained_at) return null;
    const age = Date.now() - this.#dates.dateToFormatFr(badge.obtained_at).getTime();
    return age > 0 && age < time ? badge : null;
  }

  async #giveGuestBadges(): Promise<Result<unknown>> {
    const ids = rules.obtainedIds(await this.#storage.get(`${GUEST_ID}-badges`));
    if (!ids.length || this.#student.isGuest() || this.#network.isOffline()) return success(null);
    const answer = await this.#http.post(
      `${badgesAddress()}/grant_on`,
      { badges_id: ids },
      { name: 'Hand Over Badges', quietly: true },
    );
    if (!answer.ok) return answer;
    await this.#storage.remove(`${GUEST_ID}-badges`);
    await this.#storage.remove(`${GUEST_ID}-${COUNTERS}`);
    await this.badgesRecord.reload();
    return answer;
  }
}
