/*
 * Draws one card of the driving home as a single button and reports a tap through opened, leaving
 * its meaning to the host. It keeps no state: the look follows from the inputs alone. The mark at
 * the end has a fixed order: busy comes before failed, failed before leads, and the plain chevron
 * shows only when none of these holds and there is no count.
 */
import { Component, input, output } from '@angular/core';
import { QrnIcon, QrnPicture } from '../../../ui';
import { QrnMinichips } from '../../../ui/chip/qrn-minichips';
import type { ConduiteHomeCard } from '../home-cards';

/**
 * The count badge is separate from the end mark: a count of 3 on a busy card shows both the badge
 * and the spinner. A failed card gets the warning only when its link is 'notation'; another failed
 * card shows no end mark. Without an icon the words come first, and the :first-child rule gives
 * them their left padding.
 */
@Component({
  selector: 'home-card',
  imports: [QrnIcon, QrnMinichips, QrnPicture],
  template: `
    @let it = card();
    <button type="button" class="card list-row" [attr.aria-busy]="busy()" (click)="opened.emit()">
      @if (it.icon) {
        <span class="tile small" [class]="it.tint"><qrn-picture [name]="it.icon" /></span>
      }
      <span class="words">
        <span class="title">
          <b>{{ it.title }}</b>
          @if (it.status; as status) {
            <qrn-minichips
              radius="square"
              [label]="status.label"
              [iconName]="status.icon"
              [color]="status.color"
            />
          }
        </span>
        @if (it.subTitle) {
          <small>{{ it.subTitle }}</small>
        }
      </span>
      @if (count()) {
        <span class="count-badge">{{ count() }}</span>
      }
      @if (busy()) {
        <i class="spinner orange"></i>
      } @else if (failed()) {
        @if (it.link === 'notation') {
          <qrn-icon name="Warning" color="error-1" role="img" aria-label="Indisponible" />
        }
      } @else if (leads()) {
        <span class="round-arrow"><qrn-icon name="ArrowRight" /></span>
      } @else if (!count()) {
        <qrn-icon name="Chevron" />
      }
    </button>
  `,
  styles: `
    button {
      width: 100%;
      height: 100%;
    }
    .words {
      flex: 1;
      display: grid;
      gap: 2px;
      min-width: 0;
    }
    .words:first-child {
      padding-left: var(--space-1);
    }
    .title {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 2px var(--space-2);
      min-width: 0;
      font: var(--type-strong);
    }
    small {
      color: var(--color-neutral-2);
      font: var(--type-label);
    }
    [role='img'] {
      animation: pulse 1.2s 3;
    }
    @keyframes pulse {
      50% {
        opacity: 0.4;
      }
    }
  `,
})
export class HomeCard {
  readonly card = input.required<ConduiteHomeCard>();
  /** How many things wait behind it. */
  readonly count = input(0);
  /** The page's one strong action. */
  readonly leads = input(false);
  /** The lessons did not come. */
  readonly failed = input(false);
  /**
   * Shows the spinner and sets aria-busy but does not disable the button: opened is still emitted,
   * so the listener has to drop repeated taps.
   */
  readonly busy = input(false);
  readonly opened = output();
}
