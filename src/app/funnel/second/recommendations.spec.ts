/*
 * Tests what Recommendations keeps of an answer and when it asks again. A helper builds the class
 * around a fake get, and the tests drive it through follow() and read its signals. The table
 * covers prices and problems; the last test lets two answers arrive in reverse order.
 */
import { TestBed } from '@angular/core/testing';
import { SentryService } from '../../core/errors/sentry-service';
import { HttpService } from '../../core/http/http-service';
import { success } from '../../core/result';
import { CurrentStudent } from '../../core/student/current-student';
import { Recommendations } from './recommendations';

const criteria = {
  zipcode: '69003',
  offer_type: 'big_pack',
  gearbox_type: 'bvm',
  has_code: false,
} as const;

function recommended(get: () => Promise<unknown>) {
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpService, useValue: { get } },
      { provide: SentryService, useValue: {} },
      { provide: CurrentStudent, useValue: {} },
    ],
  });
  // The class calls inject() in its field initialisers, so a bare new would throw here.
  return TestBed.runInInjectionContext(() => new Recommendations());
}

// A row holds the server's offers, the expected pairs of price and quantity, and the expected
// passing flag, where undefined means no problem. In the first row '809' becomes 809 and a null
// quantity becomes 1; in the second the offer without a price drops out.
it.each([
  [[{ id: 1, offer_amount: '809', quantity: null }], [[809, 1]], undefined],
  [
    [
      { id: 1, offer_amount: null },
      { id: 2, offer_amount: 39, quantity: 5 },
    ],
    [[39, 5]],
    undefined,
  ],
  [[{ id: 1, quantity: 1 }], [], true],
  [[], [], false],
])('of %j it sells %j', async (offers, sold, mayAskAgain) => {
  const get = vi.fn(async () => success({ data: { offers } }));
  const recommendations = recommended(get);
  await recommendations.follow(criteria);
  const prices = recommendations.offers().map((one) => [one.offer_amount, one.quantity]);
  expect(prices).toEqual(sold);
  expect(recommendations.problem()?.passing).toBe(mayAskAgain);
  // With the same criteria only a passing problem leads to a second request.
  await recommendations.follow(criteria);
  expect(get).toHaveBeenCalledTimes(mayAskAgain ? 2 : 1);
});

it('keeps the price of the newest address when an earlier answer comes late', async () => {
  // Collects one resolver per request, so that the test chooses which answer arrives first.
  const answers: ((offers: object[]) => void)[] = [];
  const recommendations = recommended(
    () =>
      new Promise((resolve) => answers.push((offers) => resolve(success({ data: { offers } })))),
  );
  const earlier = recommendations.follow(criteria);
  const newest = recommendations.follow({ ...criteria, zipcode: '75001' });
  answers[1]!([{ id: 2, offer_amount: 900 }]);
  await newest;
  // The late 800 has to be dropped, because its request is no longer the newest.
  answers[0]!([{ id: 1, offer_amount: 800 }]);
  await earlier;
  expect(recommendations.offers().map(({ offer_amount }) => offer_amount)).toEqual([900]);
});
