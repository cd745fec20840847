/*
 * Tries the tracking prompt with fake settings, statistics and phone, while `TrackingConsent`
 * between them is the real one. `prompt` sets the status that the phone answers, or the error it
 * throws, and keeps the settings in a plain object for the tests to read afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { ConfigService, type AppConfig } from '../../../core/config/config-service';
import { StatsService } from '../../../core/outlets/stats-service';
import { ATTRIBUTION } from '../../../platform/attribution/attribution';
import { IosAttSliderComponent } from './ios-att-slider-component';

type Change = Partial<AppConfig> | ((now: AppConfig) => Partial<AppConfig>);

async function prompt(status: number | Error, stored: Partial<AppConfig> = {}) {
  const config = { iOSATTFirstTime: true, iOSATTFromRegister: false, ...stored } as AppConfig;
  // Writes into the one `config` object, so a test sees there what the component has stored.
  const update = async (change: Change) =>
    Object.assign(config, typeof change === 'function' ? change(config) : change);
  const send = vi.fn();
  const requestTracking = async () => {
    if (status instanceof Error) throw status;
    return status;
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ConfigService, useValue: { update } },
      { provide: StatsService, useValue: { send } },
      { provide: ATTRIBUTION, useValue: { requestTracking } },
    ],
  });
  const fixture = TestBed.createComponent(IosAttSliderComponent);
  const closed = vi.fn();
  fixture.componentInstance.outputIOSATT.subscribe(closed);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  return { config, send, closed, element, fixture };
}

// Left is the phone's status, right the value told to the statistics: 2 gives false and 3 gives
// true, while 0, 1 and a failed request send nothing.
test.each([
  [0, null],
  [1, null],
  [2, false],
  [3, true],
  [new Error('no such plugin'), null],
])('the answer %s is told as %s, and the student goes on', async (status, told) => {
  const { config, send, closed, element, fixture } = await prompt(status);
  element.querySelector('button')?.click();
  await fixture.whenStable();
  // Holds for the error as well: a request that fails must not keep the student on this page.
  await vi.waitFor(() => expect(closed).toHaveBeenCalledExactlyOnceWith('close'));
  expect(Boolean(config.iOSATTAnswered)).toBe(told !== null);
  expect(send.mock.calls.map(([event]) => event.payload.value)).toEqual(
    told === null ? [] : [told],
  );
});

test('a student who comes back is greeted as such', async () => {
  const first = await prompt(0);
  expect(first.element.textContent).toContain('Avant de continuer...');
  expect(first.config.iOSATTFirstTime).toBe(false);
  // TestBed refuses to be configured again once it has created something, so the second `prompt`
  // needs a reset.
  TestBed.resetTestingModule();
  const later = await prompt(0, { iOSATTFirstTime: false });
  expect(later.element.textContent).toContain('Ravis de te revoir !');
});
