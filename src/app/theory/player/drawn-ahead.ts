import {
  Directive,
  inject,
  input,
  TemplateRef,
  ViewContainerRef,
  type EmbeddedViewRef,
  type OnChanges,
  type OnDestroy,
} from '@angular/core';

/**
 * Shows its template for one value, and draws it for the next one outside the document, where no
 * keyboard and no screen reader finds it. When that one is wanted, it only has to be put in place.
 */
@Directive({ selector: 'ng-template[drawnAhead]' })
export class DrawnAhead<T> implements OnChanges, OnDestroy {
  readonly shown = input.required<T | null>();
  readonly drawnAhead = input.required<T | null>();

  readonly #template = inject<TemplateRef<{ $implicit: T }>>(TemplateRef);
  readonly #place = inject(ViewContainerRef);
  readonly #views = new Map<T, EmbeddedViewRef<unknown>>();

  ngOnChanges(): void {
    const [shown, ahead] = [this.shown(), this.drawnAhead()];
    for (const [value, view] of this.#views) {
      if (value === shown || value === ahead) continue;
      view.destroy();
      this.#views.delete(value);
    }
    if (shown && !this.#place.length) this.#place.insert(this.#viewOf(shown));
    if (ahead) this.#viewOf(ahead).detectChanges();
  }

  ngOnDestroy(): void {
    for (const view of this.#views.values()) view.destroy();
  }

  #viewOf(value: T): EmbeddedViewRef<unknown> {
    const view = this.#views.get(value) ?? this.#template.createEmbeddedView({ $implicit: value });
    this.#views.set(value, view);
    return view;
  }
}
