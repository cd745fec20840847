/*
 * Runs packPrice over a table of students and offer lists and compares the whole sentence, so the
 * opening words, the choice of offer and the number format are checked together.
 */
import type { Offer } from '../../core/records/offer';
import type { Student } from '../../core/student/student';
import { DateService } from '../../core/util/date-service';
import { packPrice } from './pack-price';

const pack = (amount: number) => ({ offer_type: 'big_pack', amount }) as Offer;
const hour = { offer_type: 'hour', amount: 45 } as Offer;
const lyon = { driving_department: { pricing_zone_id: 2 } } as Student;
const nowhere = { driving_department: null } as Student;

// In the first row 749 comes from the catalogue's cheaper pack; in the last two it is the usual
// price, and the catalogue's 899 does not count for a student with a zone.
test.each<[string, Student, Offer[], Offer[], string]>([
  ['the cheapest of the catalogue', nowhere, [pack(899), hour, pack(749)], [], 'À partir de 749€'],
  ['the first of their zone', lyon, [pack(749)], [hour, pack(1049.5)], 'Pour seulement 1049,50€'],
  ['the usual price without a catalogue', nowhere, [hour], [], 'À partir de 749€'],
  ['the usual price in their zone', lyon, [pack(899)], [], 'Pour seulement 749€'],
])('students read %s', (_, student, offers, studentCustomOffers, text) => {
  expect(packPrice(student, { offers, studentCustomOffers }, new DateService())).toBe(text);
});
