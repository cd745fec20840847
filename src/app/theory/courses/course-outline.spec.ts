/*
 * Checks how lessons are grouped into blocks, linked and laid out as tiles. Most tests share one
 * small course whose entries each carry an edge case: a theme in capitals, a lesson without
 * paragraphs, a lesson name used twice, a theme with a leading blank.
 */
import { linkAfter, subthemeBlocks, themeBlocks, tileLayout } from './course-outline';
import { courseLink } from './offered/course-links';
import { themesOf } from './offered/course-themes';
import { buildZAZLessonsFromRawData } from './offered/zaz-lesson';
import { lessonDocument } from './testing';

const lessons = buildZAZLessonsFromRawData({
  data: [
    lessonDocument(1, 'Mecanique > Divers > Sans accent'),
    lessonDocument(2, 'ROUTE > Nuit > Feux', ['Voir', 'Être vu']),
    lessonDocument(3, 'Route > Nuit > Vide', []),
    lessonDocument(4, 'Route > Pluie > Feux'),
    lessonDocument(5, 'Route > Pluie > Pneus'),
    lessonDocument(6, 'Signalisation > Nuit > Balises'),
    lessonDocument(7, ' route > Divers > Avec un blanc'),
  ],
});

test('themes come in their fixed order, and those outside it share the last place', () => {
  expect(themesOf(lessons)).toEqual(['signalisation', 'route', 'mecanique']);
});

// Lesson 3 has no paragraphs, so it counts but has no row. Lesson 4 is also called Feux and shares
// the row of lesson 2, which stands under Nuit; Pluie therefore counts 2 and shows only Pneus.
test('a theme counts all its lessons, and gives a row to each name that has paragraphs', () => {
  expect(themeBlocks(lessons, 'route')).toEqual([
    { name: 'Nuit', count: 2, rows: [{ name: 'Feux', link: 'cours/route/Nuit/2' }] },
    { name: 'Pluie', count: 2, rows: [{ name: 'Pneus', link: 'cours/route/Pluie/5' }] },
  ]);
});

// Lesson 6 belongs to signalisation, yet its links keep the theme route from which the student
// came.
test('a subtheme lists the paragraphs of its lessons from every theme', () => {
  const blocks = subthemeBlocks(lessons, 'route', 'Nuit');
  expect(blocks.map(({ link, rows }) => [link, rows.at(-1)])).toEqual([
    ['cours/route/Nuit/2?cours=1', { name: 'Être vu', link: 'cours/route/Nuit/2?cours=2' }],
    ['cours/route/Nuit/6?cours=1', { name: 'Un', link: 'cours/route/Nuit/6?cours=1' }],
  ]);
});

// Lesson 3 is skipped because it has nothing to read. Lesson 5 isn't in Nuit: its index is -1, and
// one more gives the first lesson, 2.
test.each([
  ['2', 'cours/route/Nuit/6'],
  ['6', 'cours/route'],
  ['5', 'cours/route/Nuit/2'],
])('after lesson %s comes %s', (id, link) => {
  expect(linkAfter(lessons, 'route', 'Nuit', id)).toBe(link);
});

test('a link escapes all that the router would read as its own', () => {
  expect(courseLink('a/b', "l'eau (*!?)")).toBe('cours/a%2Fb/l%27eau%20%28%2a%21%3F%29');
});

// The widths sit on both sides of each switch. At 514 three tiles would be 498 / 3 - 17 = 149 px,
// under 150, so there are two; at 515 the size rounds up to 150 and three fit.
test.each([
  [320, 2, 135],
  [375, 2, 163],
  [514, 2, 232],
  [515, 3, 150],
  [767, 3, 234],
  [768, 4, 150],
])('%i px hold %i tiles of %i px', (width, perRow, size) => {
  expect(tileLayout(width)).toEqual({ perRow, size });
});
