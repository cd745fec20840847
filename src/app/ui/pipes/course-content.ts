import { Pipe, type PipeTransform } from '@angular/core';

/** The address of a smaller copy of a picture. */
@Pipe({ name: 'changeOriginalTo' })
export class ChangeOriginalToPipe implements PipeTransform {
  transform(address: string | null | undefined, size: string): string | null {
    return address ? address.replace('original', () => size) : null;
  }
}

/** Course texts write a line break as a backslash and an "n". */
const LIST_HEAD = ':\\n-';
const DASH = '<span class="margin-right-10 margin-left-20">-</span>';

/** A course text as markup for `[innerHTML]`, which cleans it. */
@Pipe({ name: 'formatZazLesson' })
export class FormatZazLessonPipe implements PipeTransform {
  transform(text: string | null | undefined): string | null {
    if (!text) return null;
    const listed = text.includes(LIST_HEAD) ? text.replace(/-\s/g, DASH) : text;
    return listed.replace(/(\\n)+/g, '<br><br>');
  }
}
