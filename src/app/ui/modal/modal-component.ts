import {
  afterEveryRender,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { HoldFocus } from '../dialog/hold-focus';
import { QrnIcon } from '../icon/qrn-icon';
import { keptOptions } from '../options/kept-options';

export interface ModalOptions {
  debug: boolean;
  id: string;
  title: string;
  footer: boolean;
  footertext: string | null;
  size?: 'small' | 'large' | 'full';
  /** By its close button, a tap outside or Escape. The page can always close it. */
  closable: boolean | null;
  position: 'top' | 'bottom' | '' | null;
  /** The content may grow to the window's height. */
  dynamicHeight: boolean | null;
  /** Escape closes a closable modal. */
  typing: boolean | null;
}

const FADE = 300;
let modals = 0;

/** Lays what stands between its tags over the page. The page removes it when `canClose` says so. */
@Component({
  selector: 'modal-comp',
  imports: [HoldFocus, QrnIcon],
  templateUrl: './modal-component.html',
  styleUrl: './modal-component.css',
})
export class ModalComponent {
  readonly compOptions = input<Partial<ModalOptions> | null>();
  readonly canClose = output<true>();
  /** Escape or Back, where they don't close it: for a window with a cross or a "Non" of its own. */
  readonly escaped = output();

  protected readonly options = keptOptions<ModalOptions>(
    this.compOptions,
    {
      debug: false,
      id: '',
      title: '',
      footer: false,
      footertext: 'Fermer',
      closable: true,
      position: '',
      dynamicHeight: false,
      typing: true,
    },
    { nullable: ['footertext', 'closable', 'position', 'dynamicHeight', 'typing'] },
  );
  protected readonly name = `qrn_modal_name_${++modals}`;
  /** The id of what names it without a title: the content's heading, or its first paragraph. */
  protected readonly firstWords = signal('');
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');
  protected readonly closing = signal(false);
  protected readonly classes = computed(() => {
    const { size, dynamicHeight } = this.options();
    return ['qrn_modal', size, dynamicHeight && 'dynamic-height'].filter(Boolean).join(' ');
  });
  protected readonly state = computed(() => (this.closing() ? 'close' : 'active'));

  readonly #timers = new Set<ReturnType<typeof setTimeout>>();

  constructor() {
    afterEveryRender(() => {
      const content = this.content().nativeElement;
      const first = content.querySelector('h1, h2, h3') ?? content.querySelector('p') ?? content;
      first.id ||= `qrn_modal_name_${++modals}`;
      this.firstWords.set(first.id);
    });
    inject(DestroyRef).onDestroy(() => this.#timers.forEach(clearTimeout));
  }

  /** Fades out, then tells the page. */
  closeModal(): void {
    this.closing.set(true);
    this.#timers.add(setTimeout(() => this.canClose.emit(true), FADE));
  }

  protected escape(event: Event): void {
    const { typing, closable } = this.options();
    if (typing && closable) return this.closeModal();
    event.preventDefault();
    this.escaped.emit();
  }
}
