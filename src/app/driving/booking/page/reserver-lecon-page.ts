/*
 * Joins the steps of booking a lesson and decides which of them is open. The place, the slots and
 * the order each live in a service provided here, so the child components share them and they last
 * as long as the page. Loading sets the page up once per student: it either opens the instructor
 * that another screen asked for, or picks the starting gearbox from the student's credits. After
 * that the handlers pass each choice on to the services, and a change of student closes all steps
 * first.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { gearboxes } from '../../../core/records/gearbox';
import type { GearboxType } from '../../../core/meeting-points/meeting-point';
import { PaymentsService } from '../../../core/records/payments-service';
import { CreditStocksService } from '../../../core/student/credit-stocks-service';
import { CurrentStudent } from '../../../core/student/current-student';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame, type Tab } from '../../../shell/page/page-frame/page-frame';
import { wideMap } from '../map/map-layout';
import { MeetingPointMap } from '../map/meeting-point-map/meeting-point-map';
import { PointResults } from '../map/point-results/point-results';
import { ReserverLeconService } from '../offered/reserver-lecon-service';
import { type AvailablePoint, type Id, sameId } from '../offered/teachers';
import { BookedLesson } from './booked-lesson';
import { creditsFor } from './credit-rules';
import { LessonOrder } from './lesson-order';
import { LessonRecap } from './lesson-recap/lesson-recap';
import { type OpenPoint, PlaceChoice } from './place-choice';
import { PointChooser } from './point-chooser';
import { PointPanel } from './point-panel/point-panel';
import { SlotChoice } from './slot-choice';
import { SlotList } from './slot-list/slot-list';
import type { TeacherDetails } from './teacher-details';
import { TeacherSheet } from './teacher-sheet/teacher-sheet';

const TABS: readonly Tab[] = ['dashboard', 'code', 'offres', 'profil'];

/** Booking a lesson: a place on the map, an instructor, an hour, the recap. Each lies over the one before. */
@TraceMethods('ReserverLeconPage')
@Component({
  selector: 'reserver-lecon-page',
  imports: [
    BookedLesson,
    LessonRecap,
    MeetingPointMap,
    PageFrame,
    PointChooser,
    PointPanel,
    PointResults,
    SlotList,
    TeacherSheet,
  ],
  providers: [PlaceChoice, SlotChoice, LessonOrder],
  templateUrl: './reserver-lecon-page.html',
  styles: `
    page-frame {
      padding-top: var(--ion-safe-area-top, 0px);
    }
  `,
})
export class ReserverLeconPage extends BasePage {
  readonly #service = inject(ReserverLeconService);
  readonly #current = inject(CurrentStudent);
  readonly #stocks = inject(CreditStocksService);
  readonly #payments = inject(PaymentsService);
  /** For whom the page was set up. */
  #remoteId: string | null = null;
  #gearboxChosen = false;

  protected readonly place = inject(PlaceChoice);
  protected readonly slots = inject(SlotChoice);
  protected readonly order = inject(LessonOrder);
  protected readonly wide = wideMap();
  protected readonly tab =
    TABS.find((tab) => tab === this.navigationService.checkUserNavigation()?.url) ?? 'conduite';
  protected readonly choosingPoint = signal(false);
  /** A point that opens beneath the sheet waits for it to close: it would take the focus, and Back. */
  protected readonly pointShown = linkedSignal<{ open: boolean; covered: boolean }, boolean>({
    source: () => ({ open: this.place.point() !== null, covered: this.place.sheet() !== null }),
    // A panel that was already shown stays when a sheet opens over it, thanks to the earlier
    // value. A point opened under a sheet gives open and covered with an earlier false, so it
    // stays hidden until the sheet closes and covered turns false.
    computation: ({ open, covered }, before) => open && (!covered || Boolean(before?.value)),
  });
  protected readonly resultsHeading = computed(
    () =>
      `Les ${this.place.search.results().length} points de rendez-vous les plus proches de cette adresse`,
  );

  constructor() {
    super();
    // Lower-cased, so 'BVA' in the address matches 'bva'. A missing or unknown value matches
    // nothing and leaves the gearbox as it is.
    const asked = inject(ActivatedRoute).snapshot.paramMap.get('gearbox_type')?.toLowerCase();
    const gearbox = gearboxes.find((one) => one === asked);
    if (gearbox) this.place.setGearBoxType(gearbox);
  }

  /** The map and the search work before this, and without it. */
  protected async load(): Promise<void> {
    // Loading again for the same student skips the set-up and keeps the steps that are open.
    if (this.#remoteId !== this.#current.remoteId) this.#initStudent();
    await this.place.locationsLoaded;
  }

  protected chooseGearbox(gearbox: GearboxType): void {
    this.#gearboxChosen = true;
    // 'all' is no gearbox a lesson can have, so the earlier one stays, but it still counts as a
    // choice and stops the credits from deciding.
    if (gearbox !== 'all') this.place.setGearBoxType(gearbox);
  }

  protected chooseResult(point: AvailablePoint): void {
    this.place.search.show(point);
    void this.place.openPoint(point);
  }

  protected chooseTeacher(id: Id | null): void {
    if (id === null) this.showSlots(null);
    else void this.place.openSheet(id);
  }

  /** Who came for the instructor goes back to where they came from. */
  protected leaveSheet(): void {
    // With a point open, the sheet lies over its panel and closing it is enough. Without one there
    // is nothing beneath to return to, so the page is left.
    if (this.place.point()) this.place.closeSheet();
    else void this.openLink('conduite', { replace: true });
  }

  protected showSlots(teacher: TeacherDetails | null): void {
    const point = this.place.point();
    // Slots need a meeting point. Without one the chooser opens instead and no hours are fetched;
    // with one the chooser closes.
    this.choosingPoint.set(!point);
    if (point) void this.slots.open({ point, teacher, gearbox: this.place.gearboxType() });
  }

  protected showSlotsAt(point: OpenPoint, teacher: TeacherDetails): void {
    // Must come before showSlots: goToPoint sets the point before its first wait, so showSlots
    // finds it at once. The other way round, the chooser would open again.
    void this.place.goToPoint(point);
    this.showSlots(teacher);
  }

  #initStudent(): void {
    // At the first set-up the id is still null and there is nothing to close. Later, the steps of
    // the student before must not stay open.
    if (this.#remoteId !== null) this.#closeAll();
    this.#remoteId = this.#current.remoteId;
    // The recap will want them.
    void this.#payments.creditsProvisionsHistoryRecord.whenLoaded();
    const { teacherId, locationId } = this.#service.reserverLeconAction;
    if (!teacherId) return void this.#followCredits();
    // Emptied once read, so the same request doesn't open the instructor again at a later set-up.
    this.#service.reserverLeconAction = {};
    void this.#openTeacher(teacherId, locationId);
  }

  /**
   * Closing also drops answers still on their way for the sheet, the slots and the point, as those
   * compare the current state with the one they started from.
   */
  #closeAll(): void {
    this.order.close();
    this.slots.close();
    this.choosingPoint.set(false);
    this.place.closeSheet();
    this.place.closePoint();
  }

  /** Who has more automatic credits starts with that gearbox, unless they have begun to choose. */
  async #followCredits(): Promise<void> {
    await this.whileHere(this.#stocks.progress.whenLoaded());
    // Checked after the wait, since the student may have chosen meanwhile. Changing the gearbox
    // would also close a point they had opened.
    if (this.#gearboxChosen || this.place.point()) return;
    const stocks = this.#current.creditStocks;
    // Only a strict lead switches: 4 automatic against 2 manual gives 'bva', while 3 against 3
    // changes nothing.
    if (creditsFor(stocks, 'bva') > creditsFor(stocks, 'bvm')) this.place.setGearBoxType('bva');
  }

  async #openTeacher(teacherId: Id, locationId?: Id): Promise<void> {
    const teacher = await this.whileHere(this.place.openSheet(teacherId));
    if (!teacher) return;
    // Has to precede showSlotsAt, because a change of gearbox closes the open point. The sheet
    // stays open through it.
    this.place.setGearBoxType(teacher.automatic ? 'bva' : 'bvm');
    // The instructor's own locations come first, so they win over the same point in the general
    // list. If neither has the point, the sheet simply stays open.
    const known = [...teacher.locations, ...this.place.locations()];
    const point = known.find(({ id }) => sameId(id, locationId));
    if (point) this.showSlotsAt(point, teacher);
  }
}
