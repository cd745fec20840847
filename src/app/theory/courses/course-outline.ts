import { courseLink, paragraphLink } from './offered/course-links';
import { paragraphsOf, type ZazLesson } from './offered/zaz-lesson';

export interface Row {
  name: string;
  link: string;
}

/** A subtheme with its lessons, or a lesson with its paragraphs. */
export interface Block {
  name: string;
  rows: Row[];
  /** Of a subtheme: its lessons, also those that have no row. */
  count?: number;
  /** Of a lesson: its beginning. */
  link?: string;
}

/** Items of one name together, in the order in which the names first appear. */
function grouped<T>(items: readonly T[], nameOf: (item: T) => string): [string, [T, ...T[]]][] {
  const groups = new Map<string, [T, ...T[]]>();
  for (const item of items) {
    const group = groups.get(nameOf(item));
    if (group) group.push(item);
    else groups.set(nameOf(item), [item]);
  }
  return [...groups];
}

const byLessonName = (lessons: readonly ZazLesson[]) =>
  grouped(lessons.flatMap(paragraphsOf), (it) => it.lessonName);

/** A lesson without paragraphs has no row; lessons of one name share that of the first. */
export function themeBlocks(all: readonly ZazLesson[], theme: string): Block[] {
  const lessons = all.filter((it) => it.theme === theme);
  const beginnings = byLessonName(lessons).map(([, [first]]) => first);
  return grouped(lessons, (it) => it.subtheme).map(([name, { length }]) => ({
    name,
    count: length,
    rows: beginnings
      .filter((it) => it.lessonSubtheme === name)
      .map((it) => ({ name: it.lessonName, link: courseLink(theme, name, it.parentRemoteId) })),
  }));
}

/** The lessons of a subtheme, whatever their theme. */
export function subthemeBlocks(
  all: readonly ZazLesson[],
  theme: string,
  subtheme: string,
): Block[] {
  return byLessonName(all.filter((it) => it.subtheme === subtheme)).map(([name, paragraphs]) => ({
    name,
    link: paragraphLink(theme, subtheme, paragraphs[0].parentRemoteId, 1),
    rows: paragraphs.map(({ title, parentRemoteId }, index) => ({
      name: title,
      link: paragraphLink(theme, subtheme, parentRemoteId, index + 1),
    })),
  }));
}

/** The subtheme's next lesson that has something to read; after its last, the theme. */
export function linkAfter(
  all: readonly ZazLesson[],
  theme: string,
  subtheme: string,
  lessonId: string,
): string {
  const lessons = all.filter((it) => it.subtheme === subtheme && paragraphsOf(it).length);
  const next = lessons[lessons.findLastIndex((it) => it.remoteId === lessonId) + 1];
  return next ? courseLink(theme, subtheme, next.remoteId) : courseLink(theme);
}

const TILE = 150;

/** How many themes stand in a row, and how large, in a window of this width. */
export function tileLayout(width: number): { perRow: number; size: number } {
  if (width >= 768) return { perRow: 4, size: TILE };
  const size = (perRow: number) => Math.ceil((width - 16) / perRow - 17);
  const perRow = size(3) < TILE ? 2 : 3;
  return { perRow, size: size(perRow) };
}
