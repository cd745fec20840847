import {
  afterNextRender,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  untracked,
} from '@angular/core';
import { BackStack } from '../../core/ports/back-stack';
import { contentOf } from '../../ui/scroll-bar/content-of';
import { tapsBelongTo } from '../../ui/taps/tap-guard';
import { NavigationService } from '../navigation/navigation-service';

/** The screens of a page that has several: a funnel, a wizard, a detail over its list. */
export interface PageScreens {
  /** Names the screen that shows, from signals; when it changes the page goes to its top. */
  current: () => string | number | null;
  /** Back leaves the page from here. From signals too. */
  isFirst: () => boolean;
  /** Shows the screen before; may do nothing, while something is being sent. */
  back: () => void;
  /** Where the page's and the phone's Back lead from the first screen, if not where they always do. */
  leave?: () => void;
  /** The pages of a book: quick taps leaf through them, and none is a mistake. */
  isBook?: boolean;
}

/** Takes over Back, the scroll position and the focus; in an injection context of the page. */
export function followScreens({ current, isFirst, back, leave, isBook }: PageScreens): void {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const stack = inject(BackStack);
  const injector = inject(Injector);
  const navigation = inject(NavigationService);

  const hasEarlier = computed(() => !isFirst());
  effect((onCleanup) => {
    if (hasEarlier()) onCleanup(untracked(() => stack.add(back, { beneath: true })));
  });

  navigation.wayOut = leave;
  inject(DestroyRef).onDestroy(() => {
    if (navigation.wayOut === leave) navigation.wayOut = undefined;
  });

  const screen = computed(current);
  if (!isBook) tapsBelongTo(screen);
  let shown = untracked(screen);
  effect(() => {
    if (screen() === shown) return;
    shown = screen();
    const tapped = document.activeElement;
    untracked(() => afterNextRender(() => toTheTop(page, tapped), { injector }));
  });
}

/** The keyboard and a screen reader go on at the top, unless the new screen took the focus. */
function toTheTop(page: HTMLElement, tapped: Element | null): void {
  page.scrollTop = 0;
  const at = document.activeElement;
  if (at === tapped || at === document.body) contentOf(page).focus({ preventScroll: true });
}
