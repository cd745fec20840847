/*
 * Draws one full round of sentences, then switches to the long wait and goes once around its fixed
 * list.
 */
import { Sentences } from './sentences';

test('no sentence comes twice before all have come; a long wait has its own, in order', () => {
  const sentences = new Sentences();
  const drawn = Array.from({ length: 21 }, () => sentences.next());
  expect(new Set(drawn).size).toBe(21);
  // The first round is used up, so this draw comes from a refilled one.
  expect(drawn).toContain(sentences.next());
  sentences.waitLonger();
  const long = Array.from({ length: 6 }, () => sentences.next());
  expect(long[0]).toBe('Chargement en cours, on fait chauffer le moteur');
  expect(new Set(long).size).toBe(5);
  // Five sentences make a round, so the sixth draw starts over.
  expect(long[5]).toBe(long[0]);
});
