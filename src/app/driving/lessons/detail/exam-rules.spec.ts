import { Offer } from '../../../core/records/offer';
import type { DrivingExam } from '../../../exams/offered/driving-exam';
import { type ExamCandidate, examDocuments, hourOffer } from './exam-rules';

describe('an exam accompaniment', () => {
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

  it.each([
    [['BVM', null, 'BVA'], 2],
    [['BVM', null], 1],
    [['BVM'], 0],
    [[], undefined],
  ])('buys an automatic hour among %j', (types, id) => {
    const offers = types.map(
      (offer_credit_type, id) => new Offer({ id, offer_type: 'hour', offer_credit_type }),
    );
    const pack = new Offer({ id: 9, offer_type: 'big_pack', offer_credit_type: 'BVA' });
    expect(hourOffer([pack, ...offers], true)?.id).toBe(id);
  });
});
