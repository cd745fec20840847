import { BaseModel } from '../../../core/records/base-model';
import { documents } from '../../../core/records/documents';
import { rankOf } from './course-themes';

interface ParagraphDocument {
  id?: string;
  type?: string;
  attributes?: {
    title?: unknown;
    text?: unknown;
    photo?: { data?: { links?: { url?: unknown } } } | null;
  };
}

/** A lesson of the theory course. */
export class ZazLesson extends BaseModel {
  declare readonly remoteId: string;
  declare readonly type: string;
  declare readonly name: string;
  declare readonly slug: string;
  /** In lower case. */
  declare readonly theme: string;
  declare readonly subtheme: string;
  /** As received; `paragraphsOf` reads them. */
  declare readonly paragraphs?: { data?: (ParagraphDocument | null)[] } | null;
  /** The theme's place among the eleven. */
  declare readonly rank?: number;
}

export class ZazLessonParagraph extends BaseModel {
  declare readonly parentRemoteId: string;
  declare readonly remoteId: string;
  declare readonly lessonSubtheme: string;
  declare readonly lessonName: string;
  declare readonly type: string;
  declare readonly title: string;
  declare readonly text: string;
  /** The picture's address; empty without one. */
  declare readonly photo: string;
}

const words = (value: unknown): string => (typeof value === 'string' ? value : '');

/** The lessons of an answer, in its order. Fails for one that can't be read in full. */
export const buildZAZLessonsFromRawData = documents(({ id, type, attributes }) => {
  const { name, slug, theme, subtheme, paragraphs } = attributes;
  if (typeof theme !== 'string') throw new Error(`Lesson ${id} has no theme`);
  return new ZazLesson({
    remoteId: id,
    type,
    name: words(name),
    slug: words(slug),
    theme: theme.toLowerCase(),
    subtheme: words(subtheme),
    paragraphs,
    rank: rankOf(theme.toLowerCase()),
  });
});

/** None for a lesson whose paragraphs are damaged. */
export function paragraphsOf(lesson: ZazLesson): ZazLessonParagraph[] {
  const list = lesson.paragraphs?.data;
  return (Array.isArray(list) ? list : []).map(
    (paragraph) =>
      new ZazLessonParagraph({
        parentRemoteId: lesson.remoteId,
        remoteId: paragraph?.id,
        lessonSubtheme: lesson.subtheme,
        lessonName: lesson.name,
        type: paragraph?.type,
        title: words(paragraph?.attributes?.title),
        text: words(paragraph?.attributes?.text),
        photo: words(paragraph?.attributes?.photo?.data?.links?.url),
      }),
  );
}
