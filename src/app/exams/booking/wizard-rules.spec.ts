/*
 * Pins the rules of the booking wizard as tables of input and expected result: the progress bar,
 * the steps after and before a given one, which errors count as a reasoned refusal, and the
 * outcome a refusal ends in. The rules are plain functions, so the tests call them directly, with
 * a ServiceError built around the body in question.
 */
import { ServiceError } from '../../core/errors/service-error';
import { hasReason, percentOf, refusalOutcome, stepAfter, stepBefore, STEPS } from './wizard-rules';

describe('the booking of a theory test', () => {
  it('fills its bar step by step', () => {
    // Eight steps, rounded down: the third gives 300 / 8 = 37.5, so 37.
    expect(STEPS.map(percentOf)).toEqual([12, 25, 37, 50, 62, 75, 87, 100]);
  });

  it.each([
    ['slot', 'eligible', 'phone'],
    ['slot', 'undeclared', 'neph'],
    ['slot', 'underAge', 'neph'],
    ['slot', 'unknown', 'neph'],
    ['neph', 'eligible', 'recap'],
    ['neph', 'underAge', 'neph'],
    ['phone', 'eligible', 'recap'],
  ] as const)('goes from %s, %s, to %s', (step, candidate, next) => {
    expect(stepAfter(step, candidate)).toBe(next);
  });

  // The order of the checks matters: "booked" leaves even when the choice was restored, because
  // the outcome is looked at before the basket.
  it.each([
    ['address', null, false, 'leave'],
    ['neph', null, false, 'slot'],
    ['phone', null, false, 'slot'],
    ['recap', null, false, 'phone'],
    ['recap', null, true, 'reset'],
    ['result', 'slot_gone', false, 'reset'],
    ['result', 'booked', true, 'leave'],
    ['result', 'other', false, 'leave'],
  ] as const)('goes back from %s (%s, restored: %s) to %s', (step, outcome, restored, way) => {
    expect(stepBefore(step, outcome, restored)).toBe(way);
  });

  // The error is built with 500 in each row, so only the body can make the difference.
  it.each([
    [{ msg: 'Le service est indisponible' }, true],
    [{ fields_in_error: ['neph'] }, true],
    [{ status: 500, error: 'Internal Server Error' }, false],
    ['<h1>504 Gateway Time-out</h1>', false],
    [null, false],
  ])('takes %j for a refusal, whatever its status: %s', (body, is) => {
    expect(hasReason(new ServiceError('E301', '', undefined, 500, body))).toBe(is);
  });

  // "Complet" wins over the field "neph" beside it. Without a message the fields are searched from
  // the end: "foo" is unknown and skipped, so "neph" decides in the fourth row and "genre" in the
  // fifth.
  it.each([
    [{ msg: 'Désolé. Le service est indisponible.' }, 'poste_unavailable'],
    [{ msg: 'Le service est momentanément indisponible' }, 'poste_unavailable'],
    [{ msg: 'Complet', fields_in_error: ['neph'] }, 'slot_gone'],
    [{ fields_in_error: ['nom', 'neph', 'foo'] }, 'neph_error'],
    [{ fields_in_error: ['neph', 'genre'] }, 'neph_form_error'],
    [{ fields_in_error: ['foo'] }, 'slot_gone'],
    [null, 'slot_gone'],
  ])('refused with %j ends as %s', (body, outcome) => {
    expect(refusalOutcome(new ServiceError('E301', '', undefined, 422, body))).toBe(outcome);
  });
});
