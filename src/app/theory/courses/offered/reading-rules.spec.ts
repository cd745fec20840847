/*
 * Checks which paragraph the student is sent back to, by replaying short reading histories through
 * the same functions that record them. Histories are written as "lesson.paragraph", both counted
 * from 1.
 */
import { lessonDocument } from '../testing';
import { entryFor, historyFrom, toResume, withEntry } from './reading-rules';
import { buildZAZLessonsFromRawData, paragraphsOf } from './zaz-lesson';

/**
 * Lessons 2 and 3 differ in name only by case, and lessons 1 and 4 both begin with a paragraph A.
 */
const lessons = buildZAZLessonsFromRawData({
  data: [
    lessonDocument(1, 'Route > Nuit > Feux', ['A', 'B', 'C']),
    lessonDocument(2, 'Route > Nuit > Pluie', ['D', 'E']),
    lessonDocument(3, 'Route > Nuit > PLUIE', ['F', 'G']),
    lessonDocument(4, 'Route > Nuit > Vent', ['A', 'H']),
  ],
});

/** The history after reading "lesson.paragraph", one after the other. */
function after(read: string, theme = 'route') {
  return read.split(' ').reduce((history, place) => {
    const [lesson = 0, number = 0] = place.split('.').map(Number);
    const entry = entryFor(theme, paragraphsOf(lessons[lesson - 1]!), number);
    return entry ? withEntry(history, entry) : history;
  }, historyFrom(undefined));
}

// Reading 2.1, 2.2 and 3.1 leaves three entries under one name with a total of 2: 150 percent
// isn't 100, so the newest is resumed. In the case after it, 4.1 has the title "1. A" again and is
// dropped.
test.each([
  ['half way', '1.1 1.2', '1?cours=2'],
  ['going back records nothing', '1.1 1.2 1.1', '1?cours=2'],
  ['a finished lesson is passed over', '1.1 2.1 2.2', '1?cours=1'],
  ['all finished', '1.1 1.2 1.3 2.1 2.2', undefined],
  ['more entries under a name than the lesson has', '2.1 2.2 3.1', '3?cours=1'],
  ['a title is recorded once, whatever its lesson', '1.1 4.1', '1?cours=1'],
  ['no such paragraph', '1.9', undefined],
])('what to resume: %s', (_case, read, end) => {
  expect(toResume(after(read), lessons)?.url).toBe(end && `cours/route/Nuit/${end}`);
});

test('nothing is resumed of a theme that the course no longer has', () => {
  expect(toResume(after('1.1', 'marine'), lessons)).toBeNull();
});

// Null is no record, and the second item lacks a lesson name and a theme.
test('what is damaged in a stored history is left out', () => {
  expect(historyFrom([null, { title: 'x' }, ...after('1.2')])).toMatchObject([{ title: '2. B' }]);
});
