/*
 * Tests how the offers service combines storage, network and late answers. `setUp` replaces the
 * HTTP service with a table of answers and notes each request in `asked`; the storage it returns
 * lets a test read what was saved or prepare what a later `onInit` will find.
 */
import { TestBed } from '@angular/core/testing';
import { ServiceError } from '../errors/service-error';
import { failure, success, type Result } from '../result';
import { OffersService } from './offers-service';
import { recordsTestBed } from './testing';

const offers = (...names: string[]) => ({
  data: names.map((name, id) => ({ id, attributes: { name } })),
});
const refused = failure(new ServiceError('E301', 'Offers Service failed', undefined, 500));

type Answer = Result<unknown> | Promise<Result<unknown>>;

/**
 * Keys of `answers` are the last part of the address, then the postal code if there is one:
 * 'offers' or 'offers 75011'. A request that isn't in the table is refused.
 */
function setUp(answers: Record<string, Answer>, { offline = false } = {}) {
  const asked: string[] = [];
  const get = (address: string, { query }: { query?: { postal_code?: string | null } }) => {
    // `filter(Boolean)` drops the null postal code of a plain request, so its key is 'offers'
    // without a trailing space.
    const what = [address.split('/').at(-1), query?.postal_code].filter(Boolean).join(' ');
    asked.push(what);
    return Promise.resolve(answers[what] ?? refused);
  };
  const { storage } = recordsTestBed({ get } as never, { offline });
  const service = TestBed.inject(OffersService);
  const names = () => service.offers.map(({ name }) => name);
  return { service, storage, names, asked };
}

test('the catalogue and the gearbox come at the start; a gearbox once known is not asked again', async () => {
  const { service, storage, names, asked } = setUp({
    offers: success(offers('Pack')),
    user_custom_info: success({ default_offer_credit_type: 'BVA' }),
  });
  await service.onInit();
  expect([names(), service.gearType]).toEqual([['Pack'], 'BVA']);
  // Storage holds the raw answer, not the built offers; it goes through the same builder when it
  // is read back.
  expect(await storage.get('offers')).toEqual(offers('Pack'));
  service.gearType = 'BVM';
  await service.onInit();
  expect([service.gearType, await storage.get('gearType')]).toEqual(['BVM', 'BVM']);
  // The second start finds 'BVM' in storage, so only the catalogue is asked again.
  expect(asked).toEqual(['offers', 'user_custom_info', 'offers']);
});

test.each([
  ['offline', { offline: true }],
  ['with a server that fails', { offline: false }],
])('%s the stored catalogue and gearbox hold', async (_, where) => {
  // With an empty table each request fails, so both cases have nothing but storage to rely on.
  const { service, storage, names } = setUp({}, where);
  await service.onInit();
  expect([names(), service.gearType]).toEqual([[], null]);
  await storage.set('offers', offers('Pack'));
  // The gearbox may be stored as the server's answer or as plain text; here it is the answer, and
  // 'BVA' is read out of it.
  await storage.set('gearType', { default_offer_credit_type: 'BVA' });
  await service.onInit();
  expect([names(), service.gearType]).toEqual([['Pack'], 'BVA']);
});

test('the postal code last asked for decides, whichever answer comes last; a failure changes nothing', async () => {
  // The promise below puts its own resolver here as soon as it is created, so the test decides
  // when Paris answers.
  let late: (answer: Result<unknown>) => void = () => undefined;
  const { service, names } = setUp({
    'offers 75011': new Promise((answers) => (late = answers)),
    'offers 69003': success(offers('Lyon')),
  });
  const paris = service.fetchOffers('75011');
  await service.fetchOffers('69003');
  // Paris was request 1 and Lyon request 2. As 1 is no longer the newest, its answer goes to its
  // caller but leaves the shared catalogue alone.
  late(success(offers('Paris')));
  await paris;
  expect(names()).toEqual(['Lyon']);
  // 'offers 2' isn't in the table, so it is refused, and Lyon's offers stay.
  expect((await service.fetchOffers('2')).ok).toBe(false);
  expect(names()).toEqual(['Lyon']);
});
