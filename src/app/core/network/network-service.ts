import { inject, Service } from '@angular/core';
import { BehaviorSubject, filter, skip } from 'rxjs';
import { Device } from '../../platform/device/device';
import { Connection } from '../../platform/network/connection';
import { Notices, type Notice, type ToasterOptions } from '../ports/notices';

export enum ConnectionState {
  Online = 0,
  Offline = 1,
}

@Service()
export class NetworkService {
  readonly #connection = inject(Connection);
  readonly #device = inject(Device);
  readonly #notices = inject(Notices);
  #following = false;
  #told: Notice | null = null;

  networkStatus = ConnectionState.Online;
  /** True when the connection comes back, false when it goes. */
  readonly networkStatusObs$ = new BehaviorSubject(true);
  /** What could not come without a network can be asked for again. */
  readonly isBack$ = this.networkStatusObs$.pipe(skip(1), filter(Boolean));
  readonly offToastConf: ToasterOptions = {
    text: 'Tu es hors ligne : certaines actions sont indisponibles',
    kind: 'failed',
    duration: 5000,
  };
  readonly onToastConf: ToasterOptions = {
    text: 'Tu es de retour en ligne !',
    kind: 'done',
    duration: 5000,
  };

  /** Only a phone can be offline: a browser asks and sees. */
  isOffline(): boolean {
    return this.#device.isPhone && !this.#connection.online;
  }

  /** To who asks for what needs a network. */
  tellOffline(): void {
    this.#tell(this.offToastConf);
  }

  async init(): Promise<ConnectionState> {
    if (!this.#following) {
      this.#following = true;
      this.#connection.changes.subscribe((online) => this.#changed(online));
      await this.#connection.start();
    }
    this.networkStatus = this.isOffline() ? ConnectionState.Offline : ConnectionState.Online;
    if (this.isOffline()) this.tellOffline();
    return this.networkStatus;
  }

  #changed(online: boolean): void {
    const state = online ? ConnectionState.Online : ConnectionState.Offline;
    if (state === this.networkStatus) return;
    this.networkStatus = state;
    this.networkStatusObs$.next(online);
    this.#tell(online ? this.onToastConf : this.offToastConf);
  }

  /** What was true a moment ago goes. */
  #tell(toast: ToasterOptions): void {
    this.#told?.close();
    this.#told = this.#notices.toast(toast);
  }
}
