import { Component, inject } from '@angular/core';
import { TraceMethods } from '../../core/debug/trace-methods';
import { BasePage } from '../../shell/page/base-page';
import { PageFrame } from '../../shell/page/page-frame/page-frame';
import { QrnPicture } from '../../ui';
import { ExamenCodeService } from '../offered/examen-code-service';

/** Stands where the notice of a theory test would be, while a credit for it is unspent. */
@TraceMethods('ConvocationPage')
@Component({
  selector: 'convocation-page',
  imports: [PageFrame, QrnPicture],
  templateUrl: './convocation-page.html',
  styleUrl: './convocation-page.css',
})
export class ConvocationPage extends BasePage {
  protected readonly tests = inject(ExamenCodeService);

  /** Who has a test booked finds its notice on the theory home. */
  protected async load(): Promise<void> {
    // The profile may tell it already.
    if (!this.tests.needsNone()) await this.whileHere(this.tests.examensRecord.refresh());
    if (this.tests.needsNone()) await this.openLink('code', { replace: true });
  }
}
