/*
 * Draws one badge as an image whose file name is worked out from the badge itself, and greys it
 * under a lock icon while `locked` is set. The host's width and height come from the
 * `--badge-size` variable, which `size` sets in pixels; without `size` the variable is inherited
 * or falls back to 64px.
 */
import { Component, computed, input } from '@angular/core';
import { QrnIcon } from '../../../ui/icon/qrn-icon';
import type { Badge } from '../badge';

/** A badge's picture; under a lock while it is still to earn. */
@Component({
  selector: 'badge-picture',
  imports: [QrnIcon],
  template: `
    <img [src]="address()" alt="" [class.faded]="locked()" width="64" height="64" />
    @if (locked()) {
      <span class="closed"><qrn-icon name="Lock" size="smallIcon" /></span>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      flex: none;
      width: var(--badge-size, 64px);
      height: var(--badge-size, 64px);
    }
    img {
      width: 100%;
      height: 100%;
    }
    .faded {
      filter: grayscale(1) contrast(0.5) brightness(1.4);
    }
    .closed {
      position: absolute;
      right: 0;
      bottom: 0;
      display: grid;
      place-items: center;
      width: max(24px, 34%);
      height: max(24px, 34%);
      border-radius: 50%;
      background: var(--color-white);
      box-shadow: var(--shadow-card);
      color: var(--color-neutral-2);
    }
  `,
  host: { '[style.--badge-size]': 'size() && size() + "px"' },
})
export class BadgePicture {
  readonly badge = input.required<Badge>();
  readonly locked = input(false);
  /** In pixels. */
  readonly size = input<number>();

  /** A badge that this version does not know takes the picture of its category. */
  protected readonly address = computed(() => {
    const { name, cta, category } = this.badge();
    // A badge with a `cta` text uses its own name, another the `classId` of its category, and one
    // without a category the plain `badge` picture. An empty `cta` with the category `code` gives
    // `badges/code.svg`.
    const picture = cta ? name : (category?.classId ?? 'badge');
    return `quorna-assets/badges/${picture}.svg`;
  });
}
