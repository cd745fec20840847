import { TestBed } from '@angular/core/testing';
import { EventOutlets } from './event-outlets';
import { StatsService, type StatsEvent } from './stats-service';

test('a page view from before start-up counts once; other early events do not', async () => {
  const taken: string[] = [];
  const take = ({ name }: StatsEvent) => taken.push(name);
  TestBed.configureTestingModule({ providers: [{ provide: EventOutlets, useValue: { take } }] });
  const stats = TestBed.inject(StatsService);
  stats.send({ name: 'item:viewed' });
  stats.send({ name: 'page:view' });
  stats.onInit();
  // The second call must not send the early page view again.
  stats.onInit();
  stats.send({ name: 'item:clicked' });
  // The outlets are loaded asynchronously, hence the wait; sorting keeps the order of arrival out
  // of the test.
  await vi.waitFor(() => expect(taken.toSorted()).toEqual(['item:clicked', 'page:view']));
});
