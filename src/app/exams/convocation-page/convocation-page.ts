import { Component } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { BasePage } from '../../shell/page/base-page';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { QrnPicture } from '../../ui';

/** Stands where the notice of a theory test would be, while a credit for it is unspent. */
@TraceMethods('ConvocationPage')
@Component({
  selector: 'convocation-page',
  imports: [PageFrame, QrnPicture],
  templateUrl: './convocation-page.html',
  styleUrl: './convocation-page.css',
})
export class ConvocationPage extends BasePage {
  /** The page has no data of its own. */
  protected load(): void {}
}
