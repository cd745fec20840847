/*
 * Runs a real ExamWizard on stubbed services to show that slots arriving after back() are dropped
 * and the step stays where back() put it.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Subject } from 'rxjs';
import { NetworkService } from '../../core/network/network-service';
import { Notices } from '../../core/ports/notices';
import { success, type Result } from '../../core/result';
import { provideStudent } from '../../core/student/testing';
import { StudentDocumentsService } from '../offered/student-documents-service';
import { ExamBookingService } from './exam-booking-service';
import type { ExamCenter, SessionsByDay } from './exam-center';
import { ExamWizard } from './exam-wizard';

test('slots that come late do not lead on who has gone back', async () => {
  const center = { site_name: 'Lyon Gare', first_session: 'Lundi 05 février' } as ExamCenter;
  // Keeps the request for slots open until the test emits, so that back() can run in between.
  const slots = new Subject<Result<SessionsByDay>>();
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      ExamWizard,
      provideStudent({ remoteId: '7' }),
      provide(NetworkService, { isOffline: () => false }),
      provide(Notices, {}),
      provide(StudentDocumentsService, {}),
      provide(ExamBookingService, {
        fetchNearbyExamCentersByCoordinates: async () => success([center]),
        fetchExamCentersSessions: () => firstValueFrom(slots),
      }),
    ],
  });
  const wizard = TestBed.inject(ExamWizard);
  // Awaited because selectExamCenter ignores calls outside 'centers', the step this search leads
  // to.
  await wizard.selectAddress({ lat: 45, lng: 4 });
  wizard.selectExamCenter(center);
  // Not awaited: once back() has cleared the awaited request, this promise never settles and the
  // test would hang.
  void wizard.loadExamCenterSessions();
  wizard.back();
  slots.next(success({}));
  // The timer fires after the pending promise callbacks, so a late answer has had its chance to
  // move the step.
  await new Promise((done) => setTimeout(done));
  expect(wizard.step()).toBe('centers');
});
