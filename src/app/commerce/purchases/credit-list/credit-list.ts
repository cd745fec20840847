/*
 * Turns the student's credit stocks into rows: how many credits are free, how many are kept for
 * the exam and, where there is an offer, a button to buy more. A click does no more than emit the
 * offer's id. Whoever listens passes the id back through an input, and the button of that row then
 * shows as loading.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { CreditStocksService } from '../../../core/student/credit-stocks-service';
import { counted, plural } from '../../../core/util/plural';
import { ExamenCodeService } from '../../../exams/offered/examen-code-service';
import { QrnButton } from '../../../ui/button/qrn-button';

/**
 * Keyed by the subname exactly as it is displayed. If that wording changes, the chip still shows
 * but without a tint.
 */
const TINTS: Record<string, string | undefined> = {
  'Boîte automatique': 'sky',
  'Boîte manuelle': 'peach',
};

/** The student's credits of each kind, with the way to more of them. */
@Component({
  selector: 'credit-list',
  imports: [QrnButton],
  template: `
    <ul>
      @for (row of rows(); track row.key) {
        <li>
          <div>
            <h3>{{ row.stock.name }}</h3>
            <p>
              <b>{{ row.free }}</b> {{ row.words }}
            </p>
            @if (row.blocked) {
              <p>{{ row.blocked }}</p>
            }
            @if (row.stock.subname; as subname) {
              <span class="chip text" [class]="row.tint">{{ subname }}</span>
            }
          </div>
          @if (row.offerId; as offerId) {
            <qrn-button
              [buttonData]="{
                type: 'secondaryButton',
                label: 'Acheter',
                loading: buying() === offerId,
              }"
              (click)="chosen.emit(offerId)"
            />
          }
        </li>
      }
    </ul>
  `,
  styles: `
    li {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-3);
      padding-block: var(--space-3);
    }
    li + li {
      border-top: 1px solid var(--color-neutral-4);
    }
    li:last-child {
      padding-bottom: 0;
    }
    div {
      flex: 1;
    }
    .chip {
      margin-top: var(--space-1);
    }
    qrn-button {
      flex: none;
      min-width: 112px;
    }
  `,
})
export class CreditList {
  /** The offer that is being opened. */
  readonly buying = input<number | null>(null);
  readonly chosen = output<number>();

  readonly #stocks = inject(CreditStocksService);
  readonly #tests = inject(ExamenCodeService);

  /**
   * The filter keeps a row that can be bought or that still holds credits. It looks at the total
   * and not at the free ones: with 2 credits, both blocked, the row stays and shows 0.
   */
  protected readonly rows = computed(() =>
    this.#stocks
      .getCreditStocksAsOrderedArray()
      .map(({ key, value: stock }) => {
        // Stocks without details count as 0 on both sides, so such a row stays only if it has an
        // offer.
        const { total = 0, blocked_for_exam: kept = 0 } = stock.quantityDetails ?? {};
        const free = total - kept;
        // The codeExam row loses its button when needsNone() is true, and disappears if it has no
        // credits either. When nothing is kept, `blocked` is false and the template skips the
        // paragraph.
        return {
          key,
          stock,
          total,
          free,
          offerId: key === 'codeExam' && this.#tests.needsNone() ? null : stock.redirectOfferId,
          words: `crédit${plural(free)} disponible${plural(free)}`,
          blocked: kept > 0 && `${counted(kept, 'crédit réservé')} pour ton examen`,
          tint: TINTS[stock.subname ?? ''] ?? '',
        };
      })
      .filter(({ offerId, total }) => offerId || total > 0),
  );
}
