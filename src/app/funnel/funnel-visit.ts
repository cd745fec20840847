import { Location } from '@angular/common';
import { DestroyRef, inject, Injectable, Injector } from '@angular/core';
import { Router, type Params } from '@angular/router';
import { environment } from '../../environments/environment';
import { StatsService } from '../core/outlets/stats-service';
import { Notices, type Notice, type ToasterOptions } from '../core/ports/notices';
import { JWT_TOKEN } from '../core/http/http-service';
import { AppInitService } from '../core/start-up/app-init-service';
import { StorageService } from '../core/store/storage-service';
import { CurrentStudent } from '../core/student/current-student';
import { escapeHtml } from '../core/util/escape-html';
import { until } from '../core/util/until';
import { pause } from '../core/util/waits';
import { Device } from '../platform/device/device';
import { NavigationService } from '../shell/navigation/navigation-service';
import type { TunnelDataLayer } from './tunnel-contract';

/** What a funnel does outside its screens: the address bar, the analytics, toasts, the ways out. */
@Injectable()
export class FunnelVisit {
  readonly #location = inject(Location);
  readonly #navigation = inject(NavigationService);
  readonly #stats = inject(StatsService);
  readonly #notices = inject(Notices);
  readonly #storage = inject(StorageService);
  readonly #student = inject(CurrentStudent);
  readonly #injector = inject(Injector);
  readonly #life = inject(DestroyRef);
  readonly #isPhone = inject(Device).isPhone;
  readonly #withInit = !inject(AppInitService).done || !inject(Router).navigated;
  #told: Notice | null = null;
  /** The next page's code is on its way, which takes long on a poor line. */
  isLeaving = false;

  /** The student came from the public site, and goes back there. */
  readonly cameFromSite =
    !this.#isPhone && `${document.referrer}/`.startsWith(`${environment.cmsBase}/`);

  /** The value of a wait, if the student is still here; else nothing more happens. */
  async whileHere<T>(work: Promise<T>): Promise<T> {
    const value = await work;
    return this.#life.destroyed ? new Promise<T>(() => undefined) : value;
  }

  pause(time: number): Promise<unknown> {
    return this.whileHere(pause(time));
  }

  started(dataLayer: TunnelDataLayer | null, offerType: string | null): void {
    this.#stats.send({ name: 'page:tunnel', payload: { ...dataLayer } });
    if ((offerType ?? 'big_pack') === 'big_pack')
      this.#stats.send({ name: 'add_to_cart:big_pack' });
  }

  /** No navigation, and no new entry in the history. `wish` stays with the entry, through a reload. */
  writeAddress(path: string, wish?: Params): void {
    this.#location.replaceState(path, '', { ...this.#entry, wish });
  }

  /** What was written with the address, before a reload or a visit to the checkout. */
  get keptWish(): Params | undefined {
    return this.#entry?.wish;
  }

  /** A student's session has ended on the way: a funnel asks them to sign in by itself. */
  async hasExpired(): Promise<boolean> {
    if (await this.#storage.get(JWT_TOKEN)) return false;
    await until(() => this.#student.isGuest(), this.#injector);
    return true;
  }

  get #entry() {
    return this.#location.getState() as { wish?: Params } | null;
  }

  countView(page: string, dataLayer: TunnelDataLayer | null, name = 'page:view'): void {
    const { timestamp, lastLink } = this.#navigation;
    if (timestamp === null || !lastLink) return;
    const view = { page, loadTime: Date.now() - timestamp, withInit: this.#withInit };
    this.#stats.send({ name, payload: { ...view, ...dataLayer } });
  }

  tell(text: string, kind: ToasterOptions['kind'] = 'failed'): void {
    this.hush();
    const toast = { text: escapeHtml(text), kind, duration: 8000, position: 'tl' } as const;
    this.#told = this.#notices.toast(toast);
  }

  /** The student tries again: what went wrong before must not stand over the payment. */
  hush(): void {
    this.#told?.close();
  }

  /** Back does not lead into a funnel that was left. */
  async leave(link: string): Promise<void> {
    this.isLeaving = true;
    await this.#navigation.open(link, { replace: true }).finally(() => (this.isLeaving = false));
  }
}
