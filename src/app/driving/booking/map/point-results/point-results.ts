import { Component, inject, input, output } from '@angular/core';
import { DateService } from '../../../../core/util/date-service';
import { QrnIcon } from '../../../../ui/icon/qrn-icon';
import { QrnPicture } from '../../../../ui/picture/qrn-picture';
import { CommaPipe } from '../../../../ui/pipes/with-comma';
import { HalfDays } from '../half-days';
import type { FoundPoint, PointSearch } from '../point-search';

/** What a search found, as rows to choose from; or that it waits, found nothing, or failed. */
@Component({
  selector: 'point-results',
  imports: [CommaPipe, HalfDays, QrnIcon, QrnPicture],
  templateUrl: './point-results.html',
  styleUrl: './point-results.css',
})
export class PointResults<T extends FoundPoint> {
  readonly search = input.required<PointSearch<T>>();
  readonly heading = input.required<string>();
  /** The results to show, where they are not all of them. */
  readonly rows = input<readonly T[]>();
  readonly chosen = output<T>();

  protected readonly dates = inject(DateService);
}
