import { TestBed } from '@angular/core/testing';
import { BrowserDevice } from '../../platform/device/browser-device';
import { Device } from '../../platform/device/device';
import { KeyValueStore } from '../../platform/store/key-value-store';
import { MemoryStore } from '../../platform/store/memory-store';
import {
  UserErrorHandlerService,
  type UserErrorReport,
} from '../errors/user-error-handler-service';
import { HttpService } from '../http/http-service';
import { NetworkService } from '../network/network-service';
import { StorageService } from '../store/storage-service';

/** Records over an empty store and a server that the test plays. */
export function recordsTestBed(server: Partial<HttpService>, { offline = false } = {}) {
  const reports: UserErrorReport[] = [];
  // `isOffline` reads the field at each call, so a test can set `network.offline` midway.
  const network = { offline, isOffline: () => network.offline };
  const addError = (report: UserErrorReport) => void reports.push(report);
  TestBed.configureTestingModule({
    providers: [
      { provide: KeyValueStore, useClass: MemoryStore },
      { provide: Device, useClass: BrowserDevice },
      { provide: HttpService, useValue: server },
      { provide: NetworkService, useValue: network },
      { provide: UserErrorHandlerService, useValue: { addError } },
    ],
  });
  // Injecting creates the test module, so further providers must be configured before this call.
  return { reports, network, storage: TestBed.inject(StorageService) };
}
