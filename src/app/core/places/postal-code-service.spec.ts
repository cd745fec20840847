/*
 * Checks the town lookup against a mocked `HttpService`. `towns.get` sends its request only when
 * `firstValueFrom` subscribes, so a `mockResolvedValueOnce` must be queued before each lookup.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { ServiceError } from '../errors/service-error';
import { HttpService } from '../http/http-service';
import { failure, success } from '../result';
import { PostalCodeService } from './postal-code-service';

test('towns carry their postal code; a failure gives null', async () => {
  const get = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: HttpService, useValue: { get } }] });
  const towns = TestBed.inject(PostalCodeService);
  const lyon = { name: 'Lyon', pc_value: '69003', pc_id: 3, prefecture_id: 69 };
  get.mockResolvedValueOnce(success([lyon, { ...lyon, pc_value: '' }]));
  const found = await firstValueFrom(towns.get('l y&'));
  expect(found?.map(({ name }) => name)).toEqual(['Lyon (69003)', 'Lyon']);
  // The typed text must reach the query as it is, space and ampersand included, not already
  // escaped.
  expect(get.mock.lastCall?.[1]).toMatchObject({ query: { q: 'l y&' } });
  get.mockResolvedValueOnce(failure(new ServiceError('E301', 'offline')));
  // A failed request arrives as a null value, not as an error of the stream.
  expect(await firstValueFrom(towns.get('Lyon'))).toBeNull();
});
