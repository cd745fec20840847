import { Component, input, output } from '@angular/core';
import { QrnIcon, QrnPicture } from '../../../ui';

/**
 * What surrounds the screens of a funnel. From 768 px it is a card on the sky, or the left half of
 * the window beside a picture. What is marked `headerEnd` stands opposite the arrow.
 */
@Component({
  selector: 'funnel-frame',
  imports: [QrnIcon, QrnPicture],
  templateUrl: './funnel-frame.html',
  styleUrls: ['./funnel-frame.css', './landscape.css'],
  host: { '[class]': 'layout()', '[class.scene]': 'scene()', '[class.broad]': 'broad()' },
})
export class FunnelFrame {
  readonly layout = input<'on-sky' | 'halves'>('on-sky');
  /** The name of the step, above its question. */
  readonly name = input('');
  /** On a phone Kivo stands above the question. */
  readonly scene = input(false);
  /** The content takes the whole card. */
  readonly broad = input(false);
  /** The pictogram of the right half. */
  readonly picture = input<string>();
  readonly showBack = input(true);
  readonly showClose = input(false);

  readonly backClicked = output();
  readonly closeClicked = output();
}
