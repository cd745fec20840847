import { ConfigService } from './core/config/config-service';
import { ConfigUserService } from './core/config/config-user-service';
import { AppErrorHandler } from './core/errors/app-error-handler';
import { UserErrorHandlerService } from './core/errors/user-error-handler-service';
import { NetworkService } from './core/network/network-service';
import { task, type StartUpTable } from './core/start-up/app-init-service';
import { AssetsService } from './core/store/assets-service';
import { StorageService } from './core/store/storage-service';
import { StudentService } from './core/student/student-service';

/** What start-up does: six steps, one after the other; the tasks of a step side by side. */
export const startUp: StartUpTable = [
  [
    task(StorageService, (it) => it.init()),
    task(NetworkService, (it) => it.init()),
    task(UserErrorHandlerService, () => undefined),
  ],
  [task(ConfigService, (it) => it.init())],
  [task(StudentService, (it) => it.onInit())],
  [
    (injector) =>
      injector
        .get(AppErrorHandler)
        .init(injector.get(NetworkService), injector.get(StudentService)),
    task(ConfigUserService, (it) => it.init()),
    task(AssetsService, (it) => it.init()),
  ],
  [],
  [],
];
