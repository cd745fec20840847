/** A lesson as the server writes it, with paragraphs of these titles. */
export function lessonDocument(id: number, path: string, titles: string[] = ['Un']) {
  const [theme, subtheme, name] = path.split(' > ');
  const data = titles.map((title, index) => ({ id: `${id}${index}`, attributes: { title } }));
  return { id, type: 'zaz_lesson', attributes: { name, theme, subtheme, paragraphs: { data } } };
}
