/*
 * Shows projected content as a dialog and, on a wide window, sets it under an anchor element that
 * it raises above the dimmed page. The anchor is looked up and measured once, after the first
 * render. Every way of closing goes through closeModal, which starts the fade, releases the anchor
 * and emits canClose when the timer ends. Destruction clears the timer and releases the anchor
 * too, in case the host removes the box early.
 */
import {
  afterNextRender,
  Component,
  DestroyRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { HoldFocus, keptOptions, Screen } from '../../../ui';

export interface FavTeacherModalOptions {
  id: string;
  /** With the id of an element: on a wide window the box stands below that, which stays lit. */
  data: { id: string | null } | null;
  /** What a screen reader calls it. */
  label: string;
}

const FADE = 300;
const GAP = 8;

/** A bare box over a dimmed page. Its host removes it when `canClose` says so. */
@Component({
  selector: 'fav-teacher-modal-comp',
  imports: [HoldFocus],
  template: `
    <div class="root" [id]="options().id" [class.closing]="closing()">
      <button type="button" tabindex="-1" aria-hidden="true" (click)="closeModal()"></button>
      <div
        holdFocus
        class="box"
        role="dialog"
        aria-modal="true"
        [attr.aria-label]="options().label"
        [style]="place()"
        (escaped)="closeModal()"
      >
        <ng-content />
      </div>
    </div>
  `,
  styleUrl: './fav-teacher-modal-component.css',
})
export class FavTeacherModalComponent {
  readonly compOptions = input<Partial<FavTeacherModalOptions> | null>();
  readonly canClose = output<true>();

  protected readonly options = keptOptions<FavTeacherModalOptions>(this.compOptions, {
    id: '',
    data: null,
    label: '',
  });
  protected readonly closing = signal(false);
  protected readonly place = signal<Record<string, string>>({});
  #anchor: HTMLElement | null = null;
  #timer?: ReturnType<typeof setTimeout>;

  constructor() {
    const { desktop } = inject(Screen);
    afterNextRender(() => {
      const id = this.options().data?.id;
      this.#anchor = id && desktop() ? document.getElementById(id) : null;
      if (!this.#anchor) return;
      // z-index does nothing on a statically positioned element, hence the relative position.
      Object.assign(this.#anchor.style, { position: 'relative', zIndex: '6001' });
      const { bottom, left, width } = this.#anchor.getBoundingClientRect();
      // An anchor with bottom 200, left 24 and width 320 puts the box at top 208px, left 24px,
      // 320px wide. Without an anchor, place stays empty and the stylesheet alone decides.
      const top = `${bottom + GAP}px`;
      this.place.set({ position: 'absolute', top, left: `${left}px`, width: `${width}px` });
    });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.#timer);
      this.#release();
    });
  }

  closeModal(): void {
    this.closing.set(true);
    this.#release();
    // The first timer is kept, so closing twice neither restarts the fade nor emits twice.
    this.#timer ??= setTimeout(() => this.canClose.emit(true), FADE);
  }

  #release(): void {
    if (this.#anchor) Object.assign(this.#anchor.style, { position: '', zIndex: '' });
  }
}
