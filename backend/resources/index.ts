import type { Resource } from '../server/api.ts';
import { accountLessonsResource } from './account-lessons.ts';
import { accountResource } from './account.ts';
import { badgesResource } from './badges.ts';
import { bookingResource } from './booking/booking.ts';
import { teachersResource } from './booking/teachers.ts';
import { bookletResource } from './booklet.ts';
import { creditStocksResource } from './credit-stocks.ts';
import { dailyStreaksResource } from './daily-streaks.ts';
import { examsResource } from './exams.ts';
import { funnelsResource } from './funnels.ts';
import { giftsResource } from './gifts.ts';
import { locationsResource } from './locations.ts';
import { offersResource } from './offers.ts';
import { ownOffersResource } from './own-offers.ts';
import { papersResource } from './papers/papers.ts';
import { paymentsResource } from './payments.ts';
import { practiceExamsResource } from './practice-exams.ts';
import { profileResource } from './profile.ts';
import { propertiesResource } from './properties.ts';
import { sessionsResource } from './sessions.ts';
import { courseResource } from './theory/course.ts';
import { theoryQuestionsResource } from './theory/questions.ts';
import { theorySeriesResource } from './theory/series.ts';
import { theorySessionsResource } from './theory/sessions.ts';
import { theoryTestsResource } from './theory-tests/theory-tests.ts';
import { trainingAccountResource } from './training-account.ts';
import { versionsResource } from './versions.ts';

/** Everything that the API answers, an entry a line. */
export const resources: Resource[] = [
  sessionsResource,
  profileResource,
  accountResource,
  propertiesResource,
  creditStocksResource,
  locationsResource,
  offersResource,
  ownOffersResource,
  funnelsResource,
  paymentsResource,
  giftsResource,
  trainingAccountResource,
  accountLessonsResource,
  bookingResource,
  teachersResource,
  bookletResource,
  papersResource,
  theoryTestsResource,
  examsResource,
  practiceExamsResource,
  badgesResource,
  dailyStreaksResource,
  versionsResource,
  theorySeriesResource,
  theorySessionsResource,
  theoryQuestionsResource,
  courseResource,
];
