/*
 * Feeds small hand-written records to the readers and checks what comes out, above all where
 * fields are missing, null or numbers in place of strings. The readers are plain functions, so no
 * Angular set-up is needed.
 */
import { questionFrom, serieFrom, sessionFrom, sessionsFrom, themesFrom } from './theory-documents';

/**
 * The `!` holds because an id and attributes are given here; without either, `questionFrom`
 * returns null.
 */
const question = (attributes: object) => questionFrom({ id: '1', attributes })!;

test('the lines of a question', () => {
  const cases: [string | null, (string | null)[]][] = [
    ['Je tourne :\\nÀ droite :', ['Je tourne:', 'À droite :']],
    ['Je tourne  :', ['Je tourne :', null]],
    ['Une\\nDeux\\nTrois', ['Une', 'Deux']],
    ['Une\nDeux', ['Une\nDeux', null]],
    [null, [null, null]],
  ];
  for (const [text_1, expected] of cases) {
    const { question_text, text1 } = question({ text_1 });
    expect([question_text, text1], String(text_1)).toEqual(expected);
  }
});

test('the media of a question, whatever is missing', () => {
  const image = {
    data: { links: { url: 'u' }, attributes: { type: 'image', attachment_file_size: 1000 } },
  };
  // This sound has a size but no link: its field stays null, yet its 500 bytes count, hence 1000 +
  // 500 = 1500 below.
  const sound = { data: { attributes: { attachment_file_size: 500 } } };
  const found = question({ question_img_1: image, question_audio: sound });
  expect(found.question_img1).toBe('u');
  expect(found.question_img1_type).toBe('image');
  expect(found.question_audio).toBeNull();
  expect(found.assets_size).toBe(1500);
  expect(found.correctAnswers).toEqual([]);
  expect(question({}).assets_size).toBeNull();
});

test('sessions, series and themes', () => {
  // The numeric id 5 must come out as '5', and the null count as 0. Its neighbour, id 6, has no
  // attributes and is dropped.
  const session = { id: 5, attributes: { type: 'Zaz::ExamSession', answers_count: null } };
  const [found] = sessionsFrom([
    { serie_id: 12, serie_type: 'Zaz::StaticSerie', sessions: { data: [session, { id: 6 }] } },
  ]);
  expect(found).toMatchObject({ id: '5', serieId: '12', type: 'StaticSerie', answersCount: 0 });
  // Read alone, the session finds no serie id in its own attributes, so it is refused.
  expect(sessionFrom(session)).toBeNull();

  const last_session = { training: { data: { id: '5' } } };
  const serie = serieFrom({ id: '12', attributes: { position: 0, last_session } });
  expect(serie).toMatchObject({ position: 0, lastSessions: ['5', null], questions: [] });
  expect(serieFrom({ id: '12' })).toBeNull();
  expect(themesFrom([{ attributes: {} }])).toEqual([{ name: 'Autres', questions: [] }]);
});
