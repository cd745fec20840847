/*
 * Shows who teaches at the open meeting point and lets a student ask for an alert there. The
 * instructors come from the shared PlaceChoice, which fetches them when a point opens, while the
 * alert's state lives here and belongs to one point. Asking for an alert goes from a guest check
 * through the statistics to the server, and the answer picks one of several toasts.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { GEARBOX_KINDS, gearboxOf, isAutomatic } from '../../../../core/records/gearbox';
import { ratingOrNew } from '../../../../core/meeting-points/formats';
import { mayHaveArrived } from '../../../../core/http/settle';
import { StatsService } from '../../../../core/outlets/stats-service';
import { CurrentStudent } from '../../../../core/student/current-student';
import { counted } from '../../../../core/util/plural';
import { QrnIcon, QrnPicture } from '../../../../ui';
import { DateAsPipe } from '../../../../ui/pipes/french-dates';
import { InstructorPhoto } from '../../../../ui/map/instructor-photo';
import { EmojiText } from '../../../../ui/text/emoji-text';
import { CommaPipe } from '../../../../ui/pipes/with-comma';
import { LessonActions } from '../../../lessons/offered/lesson-actions';
import { HalfDays } from '../../map/half-days';
import { wideMap } from '../../map/map-layout';
import type { Id, LocationTeacher } from '../../offered/teachers';
import { BookingToasts, serverText } from '../booking-toasts';
import { type OpenPoint, PlaceChoice } from '../place-choice';

/**
 * Compared word for word with the server's text, so it must stay exactly as the server writes it.
 * Any difference turns "already asked" into an ordinary refusal.
 */
const ALERT_EXISTS =
  'An active period alert request already exists for this student, location and gearbox';
const NOT_KNOWN =
  'Nous ne savons pas encore si ton alerte est enregistrée. Réessaie\u00a0: elle ne comptera qu’une fois.';
const FOR_STUDENTS = 'Connecte-toi pour recevoir une alerte.';
const WHEN = 'prévenu si un moniteur ajoute des disponibilités sur ce point de RDV';

/** Who teaches at a meeting point; where nobody does, the alert. */
@Component({
  selector: 'point-panel',
  imports: [CommaPipe, DateAsPipe, EmojiText, HalfDays, InstructorPhoto, QrnIcon, QrnPicture],
  templateUrl: './point-panel.html',
  styleUrls: ['../steps.css', './point-panel.css'],
})
export class PointPanel {
  readonly point = input.required<OpenPoint>();
  /** Null for any instructor. */
  readonly chosen = output<Id | null>();

  readonly #actions = inject(LessonActions);
  readonly #current = inject(CurrentStudent);
  readonly #stats = inject(StatsService);
  readonly #toasts = new BookingToasts();
  protected readonly place = inject(PlaceChoice);
  protected readonly wide = wideMap();
  protected readonly alert = linkedSignal<OpenPoint, 'none' | 'sending' | 'sent'>({
    source: this.point,
    // Another point brings the state back to 'none', so 'sent' at one point doesn't block the
    // alert at the next.
    computation: () => 'none',
  });
  protected readonly countLine = computed(() => {
    const teachers = this.place.teachers();
    // Entries without an id are not counted. The count is also 0 while the list loads or after it
    // failed.
    const count = teachers?.ok ? teachers.value.filter(({ id }) => id).length : 0;
    return `${counted(count, 'moniteur')} à ce point de rendez-vous`;
  });

  protected rating(teacher: LocationTeacher): string {
    return ratingOrNew({ ...teacher, gender: teacher.gender || 'm' });
  }

  protected gearbox({ id, automatic_car }: LocationTeacher): string {
    // With an id the instructor's car decides; an entry without one shows the gearbox now chosen
    // on the page.
    return (id ? gearboxOf(automatic_car) : GEARBOX_KINDS[this.place.gearboxType()]).name;
  }

  protected async createAlert(): Promise<void> {
    // Blocks a second request while one is on its way or has succeeded. A failure sets 'none'
    // again, which allows another try.
    if (this.alert() !== 'none') return;
    if (this.#current.isGuest()) return this.#toasts.show(FOR_STUDENTS, 'told');
    this.alert.set('sending');
    const point = this.point();
    // The server numbers its meeting points.
    const id = Number(point.id) || point.id;
    // A numeric id goes out as a number, '12' as 12, and one that is not a number stays the string
    // it was.
    this.#stats.send({ name: 'lessons:map_dispo_alert', payload: { driving_location_id: id } });
    const automatic = isAutomatic(this.place.gearboxType());
    const answer = await this.#actions.sendLessonDispoAlert({ id }, automatic);
    // The student may have opened another point during the wait; its state must not take this
    // answer. The toasts below are still shown, as the request was made either way.
    if (this.point() === point) this.alert.set(answer.ok ? 'sent' : 'none');
    if (answer.ok) this.#toasts.show(`Tu seras ${WHEN}`, 'done');
    else if (mayHaveArrived(answer.error)) this.#toasts.show(NOT_KNOWN, 'told');
    else if (serverText(answer.error) !== ALERT_EXISTS) this.#toasts.refused(answer.error);
    else this.#toasts.show(`Tu as déjà demandé à être ${WHEN}`, 'told');
  }
}
