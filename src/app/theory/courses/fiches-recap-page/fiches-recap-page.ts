/*
 * Switches between the list of recap sheets and a single sheet without a change of route. The
 * sheet signal decides which one shows; show() is where it is set, together with the strip and the
 * header's state. Swipes and arrow keys go through processSwipe() to the neighbouring sheet, and
 * the page's scroll events fold or unfold the header.
 */
import { Component, computed, ElementRef, inject, signal } from '@angular/core';
import { fromEvent } from 'rxjs';
import { TraceMethods } from '../../../core/debug/trace-methods';
import { Device } from '../../../platform/device/device';
import { BasePage } from '../../../shell/page/base-page';
import { PageFrame } from '../../../shell/page/page-frame/page-frame';
import { QrnIcon, Screen } from '../../../ui';
import { SwipeDirective } from '../../../ui/gestures/swipe-directive';
import { onArrowKeys, type Swipe } from '../on-arrow-keys';
import { RecapSheet } from '../recap-sheet/recap-sheet';
import { SheetText } from '../recap-sheet/sheet-text';
import { SheetRow } from '../sheet-row/sheet-row';
import type { Sheet } from '../sheets/sheet';
import { following, groupList, waysFrom } from '../sheets/sheet-order';

/** The sixteen recap sheets: their list, or one of them. They ship with the application. */
@TraceMethods('FichesRecapPage')
@Component({
  selector: 'fiches-recap-page',
  imports: [PageFrame, QrnIcon, RecapSheet, SheetRow, SheetText, SwipeDirective],
  templateUrl: './fiches-recap-page.html',
  styleUrl: './fiches-recap-page.css',
  host: { '[class.reading]': 'sheet()', '[class.fix-top]': 'isPhone' },
})
export class FichesRecapPage extends BasePage {
  readonly #page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * The position at the last scroll event, from which the next one tells its direction.
   */
  #scrollTop = 0;

  protected readonly isPhone = inject(Device).isPhone;
  protected readonly desktop = inject(Screen).desktop;
  protected readonly groupList = groupList;
  /** Null while the list shows. */
  protected readonly sheet = signal<Sheet | null>(null);
  /**
   * Null while the list shows, which is how processSwipe() knows to do nothing there.
   */
  protected readonly ways = computed(() => {
    const sheet = this.sheet();
    return sheet && waysFrom(sheet);
  });
  protected readonly strip = signal<Sheet[]>([]);
  /** On a narrow screen the sheet's header makes room while the student scrolls down. */
  protected readonly folded = signal(false);
  /** A sheet on a narrow screen has its own header in place of the bar. */
  protected readonly hasBar = computed(() => !this.sheet() || this.desktop());

  protected override readonly loadsAfter = 2;
  /**
   * The list is the first screen, with null as its name; going back from any sheet leads to the
   * list, not to the sheet seen before.
   */
  protected override readonly screens = {
    isBook: true,
    current: () => this.sheet()?.name ?? null,
    isFirst: () => !this.sheet(),
    back: () => this.show(null),
  };

  constructor() {
    super();
    onArrowKeys((direction) => this.processSwipe(direction));
    this.follow(fromEvent(this.#page, 'scroll').subscribe(() => this.#onScroll()));
  }

  protected load(): void {
    // All is here.
  }

  protected show(sheet: Sheet | null): void {
    this.sheet.set(sheet);
    // The screen's width is read at this moment, so a window resized later keeps its strip until
    // the next sheet is shown.
    this.strip.set(sheet ? following(sheet, this.desktop() ? 4 : 3) : []);
    this.folded.set(false);
  }

  protected processSwipe(direction: Swipe): void {
    const ways = this.ways();
    if (ways) this.show(ways[direction === 'left' ? 'next' : 'previous'].to);
  }

  #onScroll(): void {
    const { scrollTop } = this.#page;
    // An event with the same scrollTop leaves the header as it is. The lower bound of 0 is for the
    // bounce at the top of a page, where scrollTop can be negative: coming back from -20 to 0
    // would otherwise count as scrolling down and fold the header.
    if (scrollTop !== this.#scrollTop) this.folded.set(scrollTop > Math.max(0, this.#scrollTop));
    this.#scrollTop = scrollTop;
  }
}
