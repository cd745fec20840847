/*
 * Three boxes that show a title, the last one a subtitle too. Each hands its input and its
 * defaults to `keptOptions`, and the templates read the resulting signal instead of the input.
 */
import { Component, input } from '@angular/core';
import { keptOptions } from '../options/kept-options';

export interface PlainCardOptions {
  debug: boolean;
  /**
   * Interpolated as text, so markup in a title appears as plain characters.
   */
  title: string;
  canClick: boolean;
}

/**
 * The first two cards pass this very object and the third spreads it, so a change here reaches all
 * three.
 */
const defaults = { debug: false, title: 'Sans titre !', canClick: true };

@Component({
  selector: 'cours-card-comp',
  template: `<div class="card cours-card">{{ options().title }}</div>`,
  styles: `
    .cours-card {
      min-height: 200px;
      overflow-wrap: anywhere;
    }
  `,
})
export class CoursCardComponent {
  readonly compOptions = input<Partial<PlainCardOptions> | null>();
  protected readonly options = keptOptions<PlainCardOptions>(this.compOptions, defaults);
}

@Component({
  selector: 'simple-card-comp',
  template: `
    <div class="card qrn-card simple-card margin-bottom-0 padding-25">{{ options().title }}</div>
  `,
  styles: `
    .simple-card {
      padding: 24px;
      overflow-wrap: anywhere;
    }
  `,
})
export class SimpleCardComponent {
  readonly compOptions = input<Partial<PlainCardOptions> | null>();
  protected readonly options = keptOptions<PlainCardOptions>(this.compOptions, defaults);
}

@Component({
  selector: 'notification-card-comp',
  template: `
    <div class="card list-row marked notification-card">
      <p>
        <b>{{ options().title }}</b>
        <span>{{ options().subtitle }}</span>
      </p>
    </div>
  `,
  styles: `
    .notification-card {
      padding-left: 20px;
      overflow-wrap: anywhere;
    }
    b,
    span {
      display: block;
    }
  `,
})
export class NotificationCardComponent {
  /**
   * Partial and nullable: a host may bind null or name just the options it wants to set.
   */
  readonly compOptions = input<Partial<PlainCardOptions & { subtitle: string }> | null>();
  /**
   * The spread makes a new object, which keeps `subtitle` out of the defaults that the other cards
   * share.
   */
  protected readonly options = keptOptions(this.compOptions, {
    ...defaults,
    subtitle: 'Sans titre !',
  });
}
