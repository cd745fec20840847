/*
 * Shows the tabs that suit the current student as links, and hands clicks to NavState, which opens
 * the page inside the application unless a modifier key asks the browser for another tab. The top
 * bar follows the same NavState, so both bars change audience together. Until the audience is
 * known four placeholders hold the room of the tabs.
 */
import { Component, computed, inject, input, ViewEncapsulation } from '@angular/core';
import { QrnIcon } from '../../ui/icon/qrn-icon';
import { keptOptions } from '../../ui/options/kept-options';
import { tabItems } from './nav-items';
import { NavState } from './nav-state';
import type { BarOptions } from './top-nav-component';

/** The tabs at the bottom of a page, on phones. Last child of the page. */
@Component({
  selector: 'footer-nav-component',
  imports: [QrnIcon],
  template: `
    <nav class="tabbar" aria-label="Onglets">
      @for (item of items(); track item.link) {
        @let active = item.link === options().active;
        <a
          [href]="'/' + item.link"
          [attr.aria-current]="active ? 'page' : null"
          (click)="state.follow($event, item.link)"
        >
          <span><qrn-icon [name]="active ? item.icon + 'Fill' : item.icon" /></span>
          <div>{{ item.title }}</div>
        </a>
      } @empty {
        @for (bone of [1, 2, 3, 4]; track bone) {
          <i class="bone"></i>
        }
      }
    </nav>
  `,
  styleUrl: './footer-nav-component.css',
  // It also lays out the page around it.
  encapsulation: ViewEncapsulation.None,
})
export class FooterNavComponent {
  readonly compOptions = input<Partial<BarOptions> | null>();

  protected readonly state = inject(NavState);
  /**
   * `active` has to equal a tab's link exactly: "code" marks that tab and turns its icon from
   * TrafficSignal into TrafficSignalFill.
   */
  protected readonly options = keptOptions<BarOptions>(this.compOptions, {
    active: 'Dashboard',
    page: '',
  });
  /**
   * Null while the audience is, and the loop in the template then takes its empty branch.
   */
  protected readonly items = computed(() => {
    const audience = this.state.audience();
    return audience && tabItems[audience];
  });
}
