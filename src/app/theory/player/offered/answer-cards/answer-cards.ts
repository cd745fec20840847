/*
 * Shows a question's answers grouped by the parts that `partsOf` returns. The computed `parts`
 * derives what the template draws from the three inputs: it either keeps the right answers without
 * marks, or gives every answer the look, icon and spoken words chosen by `markOf`. An empty look
 * makes the template leave the mark out.
 */
import { Component, computed, input } from '@angular/core';
import { QrnIcon } from '../../../../ui';
import type { Question } from '../../../engine/offered/question';
import { partsOf } from './question-parts';

/** The answers of a question once it has been answered, each with its mark; or the right ones alone. */
@Component({
  selector: 'answer-cards',
  imports: [QrnIcon],
  template: `
    @for (part of parts(); track part.name) {
      <div>
        @if (part.text && (parts().length > 1 || !onlyRight())) {
          <h3>{{ part.text }}</h3>
        }
        <ul class="answers">
          @for (answer of part.answers; track answer.letter) {
            <li class="answer" [class]="answer.look">
              <i>{{ answer.letter }}</i>
              <span>{{ answer.text }}</span>
              @if (answer.look) {
                <em>
                  <qrn-icon [name]="answer.right ? 'Check' : 'Times'" size="smallIcon" />
                  <span class="spoken">{{ answer.words }}</span>
                </em>
              }
            </li>
          }
        </ul>
      </div>
    }
  `,
  styleUrl: '../../../../ui/answer/answer.css',
  styles: `
    :host,
    div {
      display: grid;
      align-content: start;
      gap: 12px;
    }
    ul {
      gap: 12px;
      list-style: none;
    }
    .answer {
      overflow-wrap: anywhere;
    }
    em span {
      flex: none;
    }
    @media (width >= 768px) and (height >= 500px) {
      ul,
      :host(.beside) {
        grid-template-columns: 1fr 1fr;
      }
      :host(.beside) ul {
        grid-template-columns: 1fr;
      }
    }
  `,
  host: { '[class.beside]': 'onlyRight() && parts().length > 1' },
})
export class AnswerCards {
  readonly question = input.required<Question>();
  /** The letters that the student ticked. */
  readonly chosen = input<readonly string[]>([]);
  /** Without marks, and without the answers that are wrong. */
  readonly onlyRight = input(false);

  protected readonly parts = computed(() => {
    // Both sets are put in upper case because `partsOf` names its answers 'A' to 'D'; a lower-case
    // 'b' would match none of them.
    const right = new Set(this.question().correctAnswers.map((it) => it.toUpperCase()));
    const chosen = new Set(this.chosen().map((it) => it.toUpperCase()));
    // A part whose answers are all filtered out stays in the list, so its heading is still drawn
    // when there are two parts.
    return partsOf(this.question()).map((part) => ({
      ...part,
      answers: part.answers
        .filter(({ letter }) => !this.onlyRight() || right.has(letter))
        .map((answer) => {
          const marks = markOf(right.has(answer.letter), chosen.has(answer.letter));
          return { ...answer, ...(this.onlyRight() ? plain : marks) };
        }),
    }));
  });
}

const plain = { look: '', right: false, words: '' };

/**
 * With A and C right, and A and B ticked: A is 'right', C 'missed', B 'wrong', and D stays plain.
 */
function markOf(right: boolean, chosen: boolean): typeof plain {
  if (right && chosen) return { look: 'right', right, words: 'Bonne réponse, cochée' };
  if (right) return { look: 'missed', right, words: 'Bonne réponse, non cochée' };
  return chosen ? { look: 'wrong', right, words: 'Mauvaise réponse, cochée' } : plain;
}
