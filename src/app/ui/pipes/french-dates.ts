import { inject, Pipe, type PipeTransform } from '@angular/core';
import { isValid } from 'date-fns';
import type { DateForm } from '../../core/util/date-forms';
import { type DateInput, DateService } from '../../core/util/date-service';
import { format } from '../../core/util/format-date';

const PARTS = { j: 'EEEE', d: 'd', m: 'MMMM', y: 'yyyy' };

/** "15 mars 2024" in the device's own time; `wanted` names the parts to show: j, d, m, y. */
@Pipe({ name: 'frenchDatePipe' })
export class FrenchDatePipe implements PipeTransform {
  transform(value: string | number | Date | null | undefined, wanted = 'dmy'): string {
    if (!value) return '';
    const date = new Date(value);
    const parts = Object.entries(PARTS).filter(([letter]) => wanted.includes(letter));
    if (!isValid(date) || parts.length === 0) return '';
    return format(date, parts.map(([, part]) => part).join(' '));
  }
}

/** "15/03/2024", as it is in Paris. */
@Pipe({ name: 'frenchDatePipeCustom' })
export class FrenchDatePipeCustom implements PipeTransform {
  readonly #dates = inject(DateService);

  transform(value: DateInput): string | null {
    return value ? this.#dates.format(value, 'dd/MM/yyyy') : null;
  }
}

/** `lesson.start | dateAs: 'mardi 05 mars'`, as it is in Paris. */
@Pipe({ name: 'dateAs' })
export class DateAsPipe implements PipeTransform {
  readonly #dates = inject(DateService);

  transform(value: DateInput, form: DateForm): string {
    return this.#dates.write(value, form);
  }
}
