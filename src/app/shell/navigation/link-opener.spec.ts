/*
 * Runs the real LinkOpener and NavigationService against fakes for the router, storage, network,
 * dialogues and window. `phone` builds them afresh for each test and hands back the object that
 * steers them: a test changes its fields or spies, opens a link, then reads what was shown, stored
 * or reported. Pushing into `events` plays what the window tells after it has opened.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Subject } from 'rxjs';
import { ConfigUserService } from '../../core/config/config-user-service';
import { ServiceError } from '../../core/errors/service-error';
import { UserErrorHandlerService } from '../../core/errors/user-error-handler-service';
import { NetworkService } from '../../core/network/network-service';
import { StatsService } from '../../core/outlets/stats-service';
import { ZendeskService } from '../../core/outlets/zendesk-service';
import { Notices } from '../../core/ports/notices';
import { failure, success } from '../../core/result';
import { StorageService } from '../../core/store/storage-service';
import { provideStudent } from '../../core/student/testing';
import { Device } from '../../platform/device/device';
import { ToasterService } from '../../ui/toast/toaster-service';
import type { SiteOpenerReturn } from './in-app-visit';
import { LinkOpener } from './link-opener';
import { NavigationService } from './navigation-service';
import { SiteOpener } from './site-opener';

/**
 * A failure handed back as a result, not a rejected promise; it serves both for the secured
 * address and for the opening itself.
 */
const broken = failure(new ServiceError('E301', 'Token failed', undefined, 500));

/** An Android phone whose servers answer as the test says. */
function phone() {
  const events = new Subject<SiteOpenerReturn>();
  const store = new Map<string, unknown>();
  // Hides the test function `it` within this scope. `offline` is read at each call and may be
  // reassigned, but the spies are handed over once: a test must reprogram them, not replace them.
  const it = {
    offline: false,
    store,
    events,
    secured: vi.fn().mockResolvedValue(success('https://ecole.test/cgu')),
    opened: vi.fn().mockResolvedValue(success(null)),
    shown: vi.fn().mockResolvedValue(true),
    reported: vi.fn(),
    closePage: () => undefined as void,
    modal: vi.fn(() => {
      // Each modal puts its own resolver into `closePage`, so `close` settles the `closed` promise
      // of the newest one.
      const closed = new Promise<void>((resolve) => (it.closePage = resolve));
      return { closed, close: () => it.closePage() };
    }),
  };
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(Router, { url: '/code', events: new Subject(), navigateByUrl: it.shown }),
      provide(Device, { kind: 'android', isPhone: true }),
      provide(NetworkService, { isOffline: () => it.offline }),
      provideStudent({ remoteId: '12', status: 'registered' }),
      provide(ConfigUserService, { update: () => Promise.resolve(null) }),
      provide(ZendeskService, { fetchZendeskMessagingUserJWT: async () => success('secret') }),
      provide(Notices, { modal: it.modal }),
      provide(ToasterService, { removeSticky: () => undefined }),
      provide(StatsService, { send: () => undefined }),
      provide(UserErrorHandlerService, { addError: it.reported }),
      provide(SiteOpener, { return$: events, getSecuredUrl: it.secured, open: it.opened }),
      provide(StorageService, {
        get: async (key: string) => store.get(key) ?? null,
        set: async (key: string, value: unknown) => void store.set(key, value),
        // The phone counts as full in all these tests; the last one relies on it.
        checkEnoughSpace: async () => false,
      }),
    ],
  });
  // Both come from one injector, so what the opener does shows in the navigation that a test
  // reads.
  return { it, opener: TestBed.inject(LinkOpener), navigation: TestBed.inject(NavigationService) };
}

describe('LinkOpener on an Android phone', () => {
  it('leaves a page behind that the student came back from', async () => {
    const { it, navigation } = phone();
    // The present page, code, is last in the list: going back drops it and shows offres. Then
    // nothing earlier is left, and the second call falls back to profil.
    for (const link of ['offres', 'code']) navigation.remember(link);
    await navigation.back('profil');
    expect(it.shown).toHaveBeenCalledWith('/offres');
    expect(navigation.userNavigation.map(({ link }) => link)).toEqual(['offres']);
    await navigation.back('profil');
    expect(it.shown).toHaveBeenLastCalledWith('/profil');
  });

  it('shows one web page at a time over ours, and tells when the student is back', async () => {
    const { it, opener, navigation } = phone();
    const back = vi.fn();
    navigation.closedIframeObs$.subscribe(back);
    // The second call starts before the first has its address, so the opening must be marked
    // before anything is awaited.
    await Promise.all([opener.open('cgu'), opener.open('cgu')]);
    expect(it.modal.mock.calls).toMatchObject([['iframe', { url: 'https://ecole.test/cgu' }]]);
    expect(navigation.iframeAlreadyOpen()).toBe(true);
    expect(opener.closeEmbeddedPage()).toBe(true);
    // The news follows the `closed` promise, thus a little after `closeEmbeddedPage` has returned.
    await vi.waitFor(() => expect(back).toHaveBeenCalledTimes(1));
    expect(navigation.iframeAlreadyOpen()).toBe(false);
    expect(opener.closeEmbeddedPage()).toBe(false);
  });

  it('reports an address that did not come, and tries again next time', async () => {
    const { it, opener, navigation } = phone();
    // Fails for one call only; the second opening gets the usual address and accounts for the
    // single modal.
    it.secured.mockResolvedValueOnce(broken);
    await opener.open('dossier');
    expect(it.reported.mock.calls).toMatchObject([
      [{ errorCode: 'nsgsu', service: 'getSecuredUrl' }],
    ]);
    expect(navigation.iframeAlreadyOpen()).toBe(false);
    await opener.open('dossier');
    expect(it.modal).toHaveBeenCalledTimes(1);
  });

  it('keeps a link without its secrets while there is no connection', async () => {
    const { it, opener } = phone();
    it.offline = true;
    await opener.open('zendesk');
    expect(it.shown).toHaveBeenLastCalledWith('/disconnected');
    expect(it.store.get('12-OfflineLastLink')).toMatchObject({
      type: 'siteopener',
      from: 'code',
      link: 'zendesk',
    });
    // Spread into a list first, because a Map turns into an empty object in JSON and the check
    // would then pass whatever was stored.
    expect(JSON.stringify([...it.store])).not.toContain('secret');
    it.offline = false;
    // The token is fetched anew here, which is why the kept link can do without it.
    await opener.reloadLink();
    expect(it.opened).toHaveBeenCalledWith('zendeskContactPage', {
      target: '_system',
      zendeskToken: 'secret',
    });
  });

  it('keeps the link of a window that found no connection', async () => {
    const { it, opener } = phone();
    // On Android the `_system` target rules out embedding, so this goes to the SiteOpener and not
    // to a modal.
    await opener.open('paiement', { target: '_system', paiementId: 3 });
    it.events.next({ type: 'error', close: false, code: -1009 });
    // The event handler stores and navigates asynchronously, and nothing it returns can be
    // awaited.
    await vi.waitFor(() => expect(it.shown).toHaveBeenCalledWith('/disconnected'));
    expect(it.store.get('12-OfflineLastLink')).toMatchObject({
      link: 'paiement',
      options: { paiementId: 3 },
    });
  });

  it('fails for a direct address that nothing opens, and reports no such thing', async () => {
    const { it, opener } = phone();
    // The caller learns of this failure by the rejection; the error handler hears nothing, unlike
    // with a secured address that did not come.
    it.opened.mockResolvedValue(broken);
    await expect(opener.open('market://details', { isDirectUrl: true })).rejects.toThrow();
    expect(it.reported).not.toHaveBeenCalled();
  });

  it('says that a full phone has no room for a series', async () => {
    const { it, opener } = phone();
    expect(await opener.checkStorageLock('series/examens', 'modalStorage1')).toBe(true);
    // Storage is just as full, but this page needs no room: no second modal appears.
    expect(await opener.checkStorageLock('cours', 'modalStorage1')).toBe(false);
    expect(it.modal.mock.calls).toEqual([['modalStorage1']]);
  });
});
