/** Escapes what `encodeURIComponent` lets through: the router reads parentheses as its own syntax. */
export function escapeMarks(encoded: string): string {
  return encoded.replace(/[!'()*]/g, (mark) => `%${mark.charCodeAt(0).toString(16)}`);
}

/** The route of a theme, of one of its subthemes, or of a lesson by its id. */
export function courseLink(...names: [theme: string, subtheme?: string, lesson?: string]): string {
  return ['cours', ...names.map((name = '') => escapeMarks(encodeURIComponent(name)))].join('/');
}

/** The route of a lesson at a paragraph, counted from 1. */
export function paragraphLink(
  theme: string,
  subtheme: string,
  lessonId: string,
  number: number,
): string {
  return `${courseLink(theme, subtheme, lessonId)}?cours=${number}`;
}
