/*
 * Keeps a list of sentences still to be drawn and takes one out at each call, filling it again
 * when it is empty.
 */
import { loadingSentences } from '../ui/loading/loading-sentences';

export const FIRST_SENTENCE = 'Initialisation de l’application';
export const LAST_SENTENCE = 'Lancement de l’application';

const sentences = [FIRST_SENTENCE, ...loadingSentences];

const sentencesForLongWaiting = [
  'Chargement en cours, on fait chauffer le moteur',
  'Comme au feu rouge, un peu de patience :)',
  '1600 questions dans le coffre, les montées sont rudes !',
  '"On est bientôt arrivés ?"',
  'Le GPS dit qu’on touche au but, courage !',
];

/** Draws what the splash page says: at random and none twice, or in order once it takes too long. */
export class Sentences {
  /**
   * A copy, as drawing removes entries and the full list is needed for refilling.
   */
  #left = [...sentences];
  #tooLong = false;

  waitLonger(): void {
    this.#tooLong = true;
    // Drops what was left of the usual round, so the very next draw is the first long sentence.
    this.#left = [...sentencesForLongWaiting];
  }

  next(): string {
    if (this.#left.length === 0) {
      this.#left = [...(this.#tooLong ? sentencesForLongWaiting : sentences)];
    }
    // Random draws give 0 up to length - 1; in a long wait the head of the list is taken, which
    // keeps its order.
    const at = this.#tooLong ? 0 : Math.floor(Math.random() * this.#left.length);
    return this.#left.splice(at, 1)[0]!;
  }
}
