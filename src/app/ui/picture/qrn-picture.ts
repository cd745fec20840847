import { Component, input } from '@angular/core';

/** A pictogram of our set (see pictures.txt). On a tile it takes the size that the tile asks for. */
@Component({
  selector: 'qrn-picture',
  template: `
    <img
      [src]="'quorna-assets/pictures/' + name() + '.svg'"
      [alt]="alt()"
      loading="lazy"
      width="32"
      height="32"
    />
  `,
  styles: `
    :host {
      display: block;
      flex: none;
      width: var(--picture, 28px);
      height: var(--picture, 28px);
    }
    :host-context(.tile) {
      --picture: 36px;
    }
    :host-context(.tile.small) {
      --picture: 28px;
    }
    :host-context(.tile.big) {
      --picture: 52px;
    }
    img {
      width: 100%;
      height: 100%;
    }
  `,
  host: { '[style.--picture]': 'size() && size() + "px"' },
})
export class QrnPicture {
  readonly name = input.required<string>();
  /** In pixels. */
  readonly size = input<number>();
  /** Empty for a picture that only decorates. */
  readonly alt = input('');
}
