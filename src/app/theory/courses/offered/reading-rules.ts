import type { CoursProgression } from '../../../core/config/config-user-service';
import { isRecord } from '../../../core/util/json';
import { paragraphLink } from './course-links';
import { rankOf } from './course-themes';
import type { ZazLesson, ZazLessonParagraph } from './zaz-lesson';

export type CoursProgressionEntry = CoursProgression;

/** Where the student goes on reading. */
export interface Resume {
  lessonName: string;
  theme: string;
  /** The theme's place among the eleven. */
  rank: number | undefined;
  /** The route of the paragraph last read. */
  url: string;
}

/** The entry for a paragraph, counted from 1; null when the lesson has no such paragraph. */
export function entryFor(
  theme: string,
  paragraphs: readonly ZazLessonParagraph[],
  number: number,
): CoursProgressionEntry | null {
  const paragraph = paragraphs[number - 1];
  if (!paragraph) return null;
  const { lessonName, lessonSubtheme, parentRemoteId, title } = paragraph;
  return {
    lessonName,
    lessonSubtheme,
    theme,
    title: `${number}. ${title}`,
    total: paragraphs.length,
    url: paragraphLink(theme, lessonSubtheme, parentRemoteId, number),
  };
}

/** The history holds a title once, whatever its lesson. */
export function withEntry(stored: unknown, entry: CoursProgressionEntry): CoursProgressionEntry[] {
  const history = historyFrom(stored);
  return history.some(({ title }) => title === entry.title) ? history : [...history, entry];
}

/** The entries of a stored history that can be read. */
export function historyFrom(stored: unknown): CoursProgressionEntry[] {
  return (Array.isArray(stored) ? stored : []).filter(
    (entry) =>
      isRecord(entry) &&
      typeof entry['lessonName'] === 'string' &&
      typeof entry['theme'] === 'string',
  );
}

/**
 * The newest entry whose lesson has not been read through, if the course still has its theme.
 * While the course is coming it is taken to have it: a card that came late would move the others.
 */
export function toResume(
  history: readonly CoursProgressionEntry[],
  lessons: readonly ZazLesson[] | 'coming',
): Resume | null {
  const entry = history.findLast(({ lessonName, total }) => {
    const name = lessonName.toLowerCase();
    const read = history.filter((other) => other.lessonName.toLowerCase() === name).length;
    return Math.ceil((read / total) * 100) !== 100;
  });
  if (!entry) return null;
  const { lessonName, theme, url } = entry;
  if (lessons !== 'coming' && !lessons.some((it) => it.theme === theme.toLowerCase())) return null;
  return { lessonName, theme, rank: rankOf(theme.toLowerCase()), url: url || 'cours' };
}
