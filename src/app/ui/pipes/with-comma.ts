/*
 * Makes the shared `withComma` function usable in templates, adding nothing to it.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { withComma } from '../../core/util/with-comma';

/** `teacher.rating | comma`: "4,9". */
@Pipe({ name: 'comma' })
export class CommaPipe implements PipeTransform {
  readonly transform = withComma;
}
