import { ConfigService } from './core/config/config-service';
import { ConfigUserService } from './core/config/config-user-service';
import { AppErrorHandler } from './core/errors/app-error-handler';
import { UserErrorHandlerService } from './core/errors/user-error-handler-service';
import { UserSessionService } from './core/http/user-session-service';
import { NetworkService } from './core/network/network-service';
import { KameleoonService } from './core/outlets/kameleoon-service';
import { StatsService } from './core/outlets/stats-service';
import { OffersService } from './core/records/offers-service';
import { task, type StartUpTable } from './core/start-up/app-init-service';
import { AssetsService } from './core/store/assets-service';
import { StorageService } from './core/store/storage-service';
import { CurrentStudent } from './core/student/current-student';
import { PurchasesState } from './core/student/purchases-state';
import { LinkEntrance } from './core/student/link-entrance';
import { startBooking } from './driving/booking/offered/start-booking';
import { startBadges } from './engagement/offered/start-badges';
import { startReservation } from './exams/offered/start-reservation';
import { startBackground } from './shell/background/start-background';
import { startCheckouts } from './shell/checkout/start-checkouts';
import { Entrances } from './shell/navigation/entrances';
import { startCourses } from './theory/courses/offered/start-courses';
import { startTheorySync } from './theory/engine/offered/start-theory-sync';

/** What start-up does: six steps, one after the other; the tasks of a step side by side. */
export const startUp: StartUpTable = [
  [
    task(StorageService, (it) => it.init()),
    task(NetworkService, (it) => it.init()),
    task(UserErrorHandlerService, () => undefined),
    task(Entrances, (it) => it.init()),
    startBackground,
  ],
  [task(ConfigService, (it) => it.init())],
  [
    task(LinkEntrance, (it) => it.onInit()),
    task(PurchasesState, (it) => void it.whenLoaded()),
    task(OffersService, (it) => void it.onInit()),
  ],
  [
    (injector) =>
      injector.get(AppErrorHandler).init({
        network: injector.get(NetworkService),
        student: injector.get(CurrentStudent),
        stats: injector.get(StatsService),
      }),
    task(KameleoonService, (it) => it.init()),
    task(ConfigUserService, (it) => it.init()),
    task(AssetsService, (it) => it.init()),
    task(Entrances, (it) => it.markNewRegistration()),
    startBadges,
    startCourses,
    startBooking,
    startReservation,
    startCheckouts,
  ],
  [task(StatsService, (it) => it.onInit())],
  [task(UserSessionService, (it) => it.onInit()), startTheorySync],
];
