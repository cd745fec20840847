/*
 * Decides whether to open the modal that invites a student to rate lessons. `check` passes a row
 * of gates: page, network and standing first, then the number of lessons, then the hour since the
 * last invitation, which is kept in the user's stored config. Loading and storing both take time,
 * so what may have changed meanwhile is looked at again after each wait.
 */
import { inject, Service } from '@angular/core';
import { ConfigUserService } from '../../core/config/config-user-service';
import { NetworkService } from '../../core/network/network-service';
import { LessonsToRate } from '../../core/ports/lessons-to-rate';
import { Notices } from '../../core/ports/notices';
import { CurrentStudent } from '../../core/student/current-student';
import { HOUR } from '../../core/util/durations';
import { NavigationService } from '../navigation/navigation-service';
import { ScreenCover } from '../screen-cover';

const MAPS = ['gmap', 'gmap-non-desservies', 'gmap-new'];

/** Invites a driving student to rate the last lessons, at most once an hour. */
@Service()
export class LessonsRating {
  readonly #lessons = inject(LessonsToRate);
  readonly #student = inject(CurrentStudent);
  readonly #config = inject(ConfigUserService);
  readonly #network = inject(NetworkService);
  readonly #navigation = inject(NavigationService);
  readonly #cover = inject(ScreenCover);
  readonly #notices = inject(Notices);

  /** `force`: also when the last invitation was a moment ago. */
  async check(force = false): Promise<void> {
    // Asked before loading, so that a student who cannot be invited costs no request.
    if (!this.#mayAsk()) return;
    await this.#lessons.load();
    // Read after `load`, since destructuring copies the number as it is at that moment.
    const { count } = this.#lessons;
    const { student } = this.#student;
    // The lessons may have come late: nothing opens over what the student answers or pays now.
    if (!count || this.#cover.isCovered || !this.#mayAsk()) return;

    // Set inside the callback, where the stored date is at hand, so one step both decides and
    // writes. After 59 minutes, 3,540,000 ms, it returns an empty change and the old date stands;
    // after 60 it writes `now`. No date at all counts as due.
    let due = false;
    const now = Date.now();
    await this.#config.update(student, ({ notationModalShownLastDate: last }) => {
      due = force || !last || now - last >= HOUR;
      return due ? { notationModalShownLastDate: now } : {};
    });
    // Storing took time as well, and something may have come up over the page since.
    if (!due || this.#cover.isCovered) return;
    this.#notices.modal('modalNotationLessons', {
      nbGoodAnswers: String(count),
      bannerInfo: {
        item_id: 'rating_lesson',
        item_promo_type: 'regular',
        item_location_id: 'notation',
        item_location_format: 'modale',
        item_promo_content: '',
      },
    });
  }

  #mayAsk(): boolean {
    // Only the page's name counts: `notation?utm_source=mail` gives `notation`, which is refused
    // like the bare route.
    const [page = ''] = this.#navigation.route.split(/[?#]/);
    if (this.#network.isOffline() || [...MAPS, 'notation'].includes(page)) return false;
    const { isUserCanDrive, isUserDrivingSuccess } = this.#student.lifeCycle;
    return isUserCanDrive || isUserDrivingSuccess;
  }
}
