/*
 * Pins which papers an exam day offers and which single hour a student can buy. Both are tables of
 * cases run against the pure functions, with real `Student` and `Offer` records for the second.
 */
import { Offer } from '../../../core/records/offer';
import { Student } from '../../../core/student/student';
import type { DrivingExam } from '../offered/driving-exam';
import { type ExamCandidate, examDocuments, hourOffer } from './exam-rules';

describe('an exam accompaniment', () => {
  // The third row is confirmed too, but has started, so the insurance paper is gone and the
  // convocation remains. In the last row the status no longer matters: a result is enough for the
  // Cerfa.
  it.each<[DrivingExam['attributes'], boolean, ExamCandidate, string[]]>([
    [{ status: 'confirmed' }, false, {}, ['insuranceFile']],
    [{ status: 'confirmed' }, false, { eligibleForRDVP: true }, []],
    [{ status: 'confirmed', convocation_url: 'a' }, true, {}, ['convocationDriving']],
    [{ status: 'awaiting user credit' }, false, {}, []],
    [{}, true, {}, ['cerfaFile']],
    [{}, true, { neph: '1' }, []],
    [{ cancelled_at: '2026-01-01' }, true, {}, []],
    [{ status: 'finished', result: 'failed' }, true, {}, ['cerfaFile']],
  ])('%j, started: %s, for %j offers %j', (attributes, started, candidate, links) => {
    const documents = examDocuments({ id: '1', type: '', attributes }, started, candidate);
    expect(documents.map(({ link }) => link)).toEqual(links);
  });

  // Asked for an automatic hour each time: BVA first, then an hour without a gearbox, then
  // whichever hour there is.
  it.each([
    [null, ['BVM', null, 'BVA'], 'public2'],
    [null, ['BVM', null], 'public1'],
    [null, ['BVM'], 'public0'],
    [null, [], undefined],
    [3, ['BVM', null, 'BVA'], 'own2'],
  ])('in zone %s buys an automatic hour among %j', (pricing_zone_id, types, id) => {
    // Ids join the list's name and the index, so "own2" proves both the list and the place. The
    // pack is BVA as well, to show that only hours count.
    const list = (whose: string) => [
      new Offer({ id: whose, offer_type: 'big_pack', offer_credit_type: 'BVA' }),
      ...types.map(
        (offer_credit_type, i) =>
          new Offer({ id: whose + i, offer_type: 'hour', offer_credit_type, amount: 45 }),
      ),
    ];
    const student = new Student({ driving_department: { pricing_zone_id } });
    const lists = { offers: list('public'), studentCustomOffers: list('own') };
    expect(hourOffer(student, lists, true)?.id).toBe(id);
  });
});
