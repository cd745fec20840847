import { Component, input } from '@angular/core';

/** Sky above, a round hill below: for screens that stand alone. What is marked `stand` stands on the hill. */
@Component({
  selector: 'qrn-scene',
  templateUrl: './scene.html',
  styleUrl: './scene.css',
  host: { '[class.road]': 'road()' },
})
export class SceneComponent {
  /** A deep blue hill with a road and trees, in place of one of paper. */
  readonly road = input(false);
}
