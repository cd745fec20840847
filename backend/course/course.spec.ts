/*
 * Asks the application for the whole course, as a guest would, and checks the answer rather than
 * the lesson sources. The lessons are fetched once, while the module loads, and the tests only
 * read them; if that request fails, no test can run. Texts are therefore tested as served, with
 * line marks, bold tags and no-break spaces already in place. The last test goes back to the
 * server, following the picture addresses found in the lessons.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { THEMES } from '../bank/question.ts';
import { Client, type Json } from '../tests/testing.ts';

const client = new Client();
const lessons: Json[] = (await client.ask('GET /api/v1/zaz_lessons')).body.data;
const paragraphsOf = (lesson: Json): Json[] =>
  lesson.attributes.paragraphs.data.map((it: Json) => it.attributes);
/**
 * Keeps each occurrence after the first, so a, b, a gives a. Comparing the result with an empty
 * list makes a failure show which values are repeated.
 */
const twice = (all: string[]) => all.filter((one, index) => all.indexOf(one) !== index);

test('a guest gets every theme, in lessons of two to five paragraphs that end with a memory aid', () => {
  // A Set keeps the order of first appearance, so this checks the order of the themes as well as
  // their presence.
  assert.deepEqual([...new Set(lessons.map((it) => it.attributes.theme))], THEMES);
  for (const lesson of lessons) {
    const paragraphs = paragraphsOf(lesson);
    assert.ok(paragraphs.length >= 2 && paragraphs.length <= 5, lesson.id);
    // The pattern looks for a backslash followed by the letter n, not a real line break, and for
    // the no-break space that serving puts before the colon.
    assert.match(paragraphs.at(-1).text, /\\n<b>À retenir\u00a0:<\/b> /);
    for (const { text } of paragraphs) {
      // Neither an unpaired bold star, nor a real line break, nor an ordinary space before a
      // punctuation mark may be left once a text has been served.
      assert.doesNotMatch(text, /[*\n]| [:;!?]/);
      // The application takes every dash before a space for an item, once a text has a list.
      assert.doesNotMatch(text, /(?<!\\n)-\s/);
      // An item implies an introduction: a text with a list must have at least one item straight
      // after a line that ends in a colon.
      assert.equal(text.includes('\\n- '), text.includes(':\\n- '), text);
    }
  }
});

test('a reading history can tell all lessons and all paragraphs apart', () => {
  // The prefix is the paragraph's place, from 0, so two lessons may share a title as long as it
  // stands at different places.
  const titles = lessons.flatMap((it) => paragraphsOf(it).map(({ title }, i) => `${i}. ${title}`));
  assert.deepEqual(twice(titles), []);
  assert.deepEqual(twice(lessons.map((it) => it.id)), []);
  assert.deepEqual(twice(lessons.map((it) => it.attributes.name.toLowerCase())), []);
});

test('every picture can be drawn, in the size that the application asks for', async () => {
  for (const { photo } of lessons.flatMap(paragraphsOf).filter(({ photo }) => photo.data)) {
    // The lesson gives the address of the "original" size; only the path is kept, with the size
    // replaced, since the client is asked by path.
    const path = new URL(photo.data.links.url).pathname.replace('original', 'medium');
    const { status, body } = await client.ask(`GET ${path}`);
    assert.equal(status, 200, path);
    // A scene with a missing measure could still be answered with 200, so the drawing itself is
    // searched for the traces of a failed calculation.
    assert.doesNotMatch(body, /NaN|undefined/, path);
  }
  assert.equal((await client.ask('GET /media/courses/medium/9.svg')).status, 404);
});
