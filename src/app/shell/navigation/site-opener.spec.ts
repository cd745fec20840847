/*
 * Runs SiteOpener against fakes of the browser, the account and the storage, and checks which
 * address is opened and in which way. One helper sets up device, sign-in and replay, and hands
 * back the spies that the cases read. The table covers single openings; the tests after it cover
 * repeated ones, addresses from a replayed report, a refused token and the sign-out.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ServiceError } from '../../core/errors/service-error';
import { TokenService } from '../../core/http/token-service';
import type { NavigationOptions } from '../../core/ports/links';
import { Notices } from '../../core/ports/notices';
import { failure, success } from '../../core/result';
import { StorageService } from '../../core/store/storage-service';
import { AuthService } from '../../core/student/auth-service';
import { Student } from '../../core/student/student';
import { CurrentStudent } from '../../core/student/current-student';
import { SessionService } from '../../core/student/session-service';
import { Device } from '../../platform/device/device';
import { IN_APP_BROWSER } from '../../platform/phone-parts';
import type { DeviceKind } from '../../platform/where';
import { NavigationService } from './navigation-service';
import { SiteOpener } from './site-opener';

const { cmsBase, legacyBase } = environment;
/**
 * Ends at the open path parameter, so that a case can append the encoded page address and then
 * created_at. The token t comes from the token mock below, and 12 is the student's remoteId.
 */
const session = `${legacyBase}/api/v1/session/new?token=t&uid=12&client_id=12&path=`;
const cpf = `${cmsBase}/demarches-et-informations/cpf-permis`;
const file = 'https://fichiers.example/a.pdf?signature=1';

/**
 * PendingLink is not replaced, so its 700 ms rule for double taps holds here too. The empty
 * Notices suffices because the mocks answer before its 400 ms wait ends. Storage gives `replaying`
 * for whatever key it is asked.
 */
function opener(kind: DeviceKind, signedIn: boolean, replaying = false) {
  const shown = vi.fn();
  const signOut = vi.fn().mockResolvedValue(success(null));
  const token = vi.fn().mockResolvedValue(success({ token: 't', created_at: 'c' }));
  const student = new Student({ remoteId: signedIn ? '12' : 'GUEST' });
  const events = new Subject<{ type: 'exit' }>();
  const provide = (what: unknown, useValue: unknown) => ({ provide: what, useValue });
  TestBed.configureTestingModule({
    providers: [
      provide(Device, { kind, isPhone: kind !== 'web' }),
      provide(AuthService, { signedIn: async () => signedIn, signOut }),
      provide(TokenService, { getTokenForSiteOpen: token }),
      provide(CurrentStudent, { student }),
      provide(SessionService, { signOut }),
      provide(NavigationService, { cameBack: vi.fn(), iframeAlreadyOpen: () => false }),
      provide(StorageService, { get: async () => replaying }),
      provide(Notices, {}),
      provide(IN_APP_BROWSER, {
        open: (address: string) => {
          shown('window', address);
          return { events, close: vi.fn() };
        },
        openOutside: async (address: string) => shown('outside', address),
        replace: (address: string) => shown('here', address),
      }),
    ],
  });
  return { it: TestBed.inject(SiteOpener), shown, signOut, token, events };
}

describe('SiteOpener', () => {
  // Only the phone's window adds siteopener=true, and an address that ends in a slash, as home
  // does, goes without it. A guest's cpf stays bare on the web, where the account is added only
  // after sign-in, while the window adds user_id=GUEST. For livret the query stands before the
  // fragment; in the session link the # is encoded, so it stays part of path.
  it.each<[string, DeviceKind, boolean, NavigationOptions, string, string]>([
    ['cgu', 'ios', false, {}, 'window', `${cmsBase}/cgu?siteopener=true`],
    ['home', 'ios', false, {}, 'window', `${cmsBase}/`],
    ['cpf', 'ios', false, {}, 'window', `${cpf}?siteopener=true&user_id=GUEST`],
    ['cpf', 'web', false, {}, 'here', cpf],
    ['cpf', 'web', true, {}, 'here', `${cpf}?user_id=12`],
    [
      'livret',
      'web',
      true,
      {},
      'here',
      `${session}${encodeURIComponent(`${legacyBase}/dossier#info-section`)}&created_at=c`,
    ],
    ['livret', 'ios', false, {}, 'window', `${legacyBase}/dossier?siteopener=true#info-section`],
    ['cerfaFile', 'ios', true, { cerfaFileUrl: file }, 'window', file],
    [file, 'web', true, { forceOutLink: true, target: '_system' }, 'outside', file],
  ])('%s on %s, signed in: %s', async (link, kind, signedIn, options, where, address) => {
    const { it, shown } = opener(kind, signedIn);
    expect(await it.open(link, options)).toEqual(success(null));
    expect(shown.mock.calls).toEqual([[where, address]]);
  });

  it('opens a page once, and again after its window was closed', async () => {
    const { it, shown, events } = opener('ios', false);
    const now = vi.spyOn(performance, 'now').mockReturnValue(0);
    await it.open('cgu', {});
    // Long after what would be a double tap.
    now.mockReturnValue(10_000);
    await it.open('cgu', {});
    expect(shown).toHaveBeenCalledOnce();
    // The second opening was stopped before its time was noted, so the third, at 10,000 ms, is
    // measured against the first at 0 and is no double tap.
    events.next({ type: 'exit' });
    expect(it.isShowing).toBe(false);
    await it.open('cgu', {});
    expect(shown).toHaveBeenCalledTimes(2);
    now.mockRestore();
  });

  it('opens no address that only a replayed report knows', async () => {
    const { it, shown } = opener('web', true, true);
    // Forced out, the address has no named link behind it; as cerfaFile, the name without its
    // options does not lead to this address. The cpf below passes because its name alone gives the
    // same address.
    for (const [link, options] of [
      [file, { forceOutLink: true }],
      ['cerfaFile', { cerfaFileUrl: file }],
    ] as const) {
      expect((await it.open(link, options)).ok).toBe(false);
    }
    expect((await it.open('cpf', {})).ok).toBe(true);
    expect(shown.mock.calls).toEqual([['here', `${cpf}?user_id=12`]]);
  });

  it('opens nothing on the legacy site without a token, and runs no script', async () => {
    const { it, shown, token } = opener('web', true);
    token.mockResolvedValue(failure(new ServiceError('E301', 'no')));
    expect((await it.open('dossier', {})).ok).toBe(false);
    expect((await it.open('cgu', {})).ok).toBe(true);
    expect((await it.open('cerfaFile', { cerfaFileUrl: 'javascript:alert(1)' })).ok).toBe(false);
    // The one opening is cgu: dossier stops at the failed token, and the script address is turned
    // down before anything is shown.
    expect(shown).toHaveBeenCalledTimes(1);
    // The public site needs none.
    expect(token.mock.calls.map(([address]) => address)).toEqual([`${legacyBase}/dossier`]);
  });

  it('signs out here before the site does, and stays when that fails', async () => {
    const { it, shown, signOut } = opener('web', true);
    signOut.mockResolvedValueOnce(failure(new ServiceError('E301', 'no')));
    expect((await it.open('signOut', {})).ok).toBe(false);
    expect(shown).not.toHaveBeenCalled();
    // The mock fails only once, so this call succeeds. It may follow at once because sign-out
    // addresses skip the double-tap check.
    await it.open('signOut', {});
    expect(shown).toHaveBeenCalledWith('here', `${cmsBase}/user/delete_session`);
  });
});
