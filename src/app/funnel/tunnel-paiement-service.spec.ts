/*
 * Checks what fetchTunnelNodes answers offline. The fake HttpService has no methods, so an
 * attempted request would throw and fail the test.
 */
import { TestBed } from '@angular/core/testing';
import { HttpService } from '../core/http/http-service';
import { NetworkService } from '../core/network/network-service';
import { provideStudent } from '../core/student/testing';
import { TunnelPaiementService } from './tunnel-paiement-service';

test('without network questions can be answered, but nothing is sold that the server did not name', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideStudent({ remoteId: '12' }),
      { provide: HttpService, useValue: {} },
      { provide: NetworkService, useValue: { isOffline: () => true } },
    ],
  });
  const service = TestBed.inject(TunnelPaiementService);
  const product = { gearboxType: 'bvm', offerType: 'hour', quantity: null };
  // The first slug is a question and gets an empty node. The other two are on the service's list
  // of screens that need the server, so they have to fail.
  const slugs = ['already_drive', 'select_hour', 'save_data'];
  const nodes = await Promise.all(slugs.map((slug) => service.fetchTunnelNodes(slug, product)));
  expect(nodes.map(({ ok }) => ok)).toEqual([true, false, false]);
});
