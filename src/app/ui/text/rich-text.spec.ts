/*
 * Feeds texts to the cutter and compares each segment as text, joined classes and link.
 */
import { richTextSegments } from './rich-text';

test.each([
  ['', [['', 'caption medium', '']]],
  [
    'a***{"content":"b","classes":[]}***c',
    [
      ['a', 'caption medium', ''],
      ['b', 'caption', ''],
      ['c', 'caption medium', ''],
    ],
  ],
  [
    '***{"content":"<b>Ajouter</b>","classes":["underline"],"link":"documents"}',
    [
      ['', 'caption medium', ''],
      ['<b>Ajouter</b>', 'caption underline', 'documents'],
    ],
  ],
  [
    'a***pas du JSON***',
    [
      ['a', 'caption medium', ''],
      ['pas du JSON', 'caption medium', ''],
      ['', 'caption medium', ''],
    ],
  ],
])('cuts %j', (text, expected) => {
  // "medium" stays on plain pieces; a marked piece that parses takes its own classes after
  // "caption", and one that fails to parse counts as plain.
  const segments = richTextSegments(text, 'caption', ['medium']);
  expect(segments.map((s) => [s.text, s.classes.join(' '), s.link])).toEqual(expected);
});
