/*
 * Shows one course theme as a tile, or the promotional offer when its text equals PROMOTION. The
 * options come from a single input; the offer flag, the illustration and the pieces of the name
 * are computed from them, so they follow a new input value. Views and clicks go through one
 * private method that sends statistics for the offer alone, and a click then opens the tile's
 * link.
 */
import { Component, computed, inject, input, type OnChanges, type OnInit } from '@angular/core';
import { StatsService } from '../../../../core/outlets/stats-service';
import { Links } from '../../../../core/ports/links';
import { keptOptions, QrnIcon, QrnPicture } from '../../../../ui';
import { themeIllustration } from '../course-themes';

export interface SquareCardOptions {
  /** The theme's name; empty for a placeholder, `PROMOTION` for the offer. */
  text: string;
  link: string;
  /** Which of the themes' illustrations it shows. */
  index?: number;
  /** In pixels. */
  width?: number;
  /**
   * In pixels, bound as a minimum height, so a name that wraps can make the tile taller. Left out,
   * the binding sets no minimum.
   */
  height?: number;
}

export const PROMOTION = 'pubInApp';

const item = {
  item_id: 'big_pack',
  item_promo_type: 'regular',
  item_location_id: 'cours_themes',
  item_location_format: 'promo_card',
  item_promo_content: 'livret',
};

/** The tile of a course theme. */
@Component({
  selector: 'square-card-comp',
  imports: [QrnIcon, QrnPicture],
  templateUrl: './square-card-component.html',
  styleUrl: './square-card-component.css',
  host: { '[style.width.px]': 'options().width', '[style.min-height.px]': 'options().height' },
})
export class SquareCardComponent implements OnChanges, OnInit {
  readonly compOptions = input<Partial<SquareCardOptions> | null>();

  readonly #stats = inject(StatsService);
  readonly #links = inject(Links);

  /**
   * With the empty text, pieces is null because its pattern finds nothing; 'Route/Nuit' gives
   * 'Route/' and 'Nuit'.
   */
  protected readonly options = keptOptions<SquareCardOptions>(this.compOptions, {
    text: '',
    link: '',
  });
  protected readonly promotes = computed(() => this.options().text === PROMOTION);
  protected readonly illustration = computed(() => themeIllustration(this.options().index));
  /** A long name may break after its slash. */
  protected readonly pieces = computed(() => this.options().text.match(/[^/]+\/?|\//g));

  ngOnChanges(): void {
    this.#report('item:viewed');
  }
  ngOnInit(): void {
    this.#report('item:viewed');
  }

  protected open(): void {
    this.#report('item:clicked');
    // Nothing here waits for the link to open; the click has been reported by then.
    void this.#links.open(this.options().link);
  }

  #report(name: 'item:viewed' | 'item:clicked'): void {
    // An ordinary theme sends nothing, so callers report without checking first.
    if (this.promotes()) this.#stats.send({ name, payload: { item } });
  }
}
