/*
 * Drives PointSearch with answers that each test releases by hand, so that they can come late or
 * in the wrong order. Every search adds one resolver to a list, and the index in that list is the
 * order of the searches.
 */
import { ServiceError } from '../../../core/errors/service-error';
import { failure, success, type Result } from '../../../core/result';
import { PointSearch, type FoundPoint } from './point-search';

const [lyon, paris] = [45, 48].map((lat) => ({ lat, lng: 4 })) as [Spot, Spot];
type Spot = FoundPoint['position'];
const point = (id: string) => ({ id, name: id, position: lyon });

function slowSearch() {
  const answers: ((answer: Result<FoundPoint[]>) => void)[] = [];
  // The lookup is called before the search first awaits, so its resolver is in the list as soon as
  // search() returns.
  const search = new PointSearch<FoundPoint>(() => new Promise((give) => answers.push(give)));
  return { search, answers };
}

describe('PointSearch', () => {
  it('shows the last search, whichever answers last', async () => {
    const { search, answers } = slowSearch();
    const both = [search.search(lyon), search.search(paris)];
    // Paris, the second search, is answered first; Lyon's answer then carries number 1 while the
    // count stands at 2, and is dropped.
    answers[1]!(success([point('paris')]));
    answers[0]!(success([point('lyon')]));
    await Promise.all(both);
    expect(search.results()).toEqual([point('paris')]);
    expect(search.here()).toBe(paris);
  });

  it('stays empty when the answer comes after the field was cleared', async () => {
    const { search, answers } = slowSearch();
    const late = search.search(lyon);
    // Clearing also counts up, which makes the pending answer outdated.
    search.clear();
    answers[0]!(success([point('lyon')]));
    await late;
    expect([search.state(), search.results(), search.frame().points]).toEqual(['none', [], []]);
  });

  it('tells a failure from an empty answer, and tries the same place again', async () => {
    const { search, answers } = slowSearch();
    const first = search.search(paris);
    answers[0]!(failure(new ServiceError('E301', 'down')));
    await first;
    expect([search.state(), search.here()]).toEqual(['failed', null]);
    // A failure empties here but keeps the searched place, so the retry needs no position.
    const second = search.again();
    answers[1]!(success([]));
    await second;
    expect([search.state(), search.frame().points]).toEqual(['found', [paris]]);
  });
});
