// No question of the bank is broken: letters, media, themes, series, sound that says the present text.
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { bank, drawing, questionById, questionDocument } from '../../backend/bank/documents.ts';
import { THEMES } from '../../backend/bank/question.ts';
import { bankSeries } from '../../backend/bank/series.ts';
import { speechOf, spokenQuestions } from '../../backend/bank/speech.ts';

const media = fileURLToPath(new URL('../../backend/bank/media/', import.meta.url));
const faults: string[] = [];
const fault = (id: number | string, what: string) => faults.push(`${id}: ${what}`);

function double(values: readonly (string | number)[]): (string | number)[] {
  return values.filter((value, i) => values.indexOf(value) !== i);
}

for (const id of double(bank.map((question) => question.id)))
  fault(id, 'two questions have this id');
for (const text of double(
  bank.map(({ text, answers }) => [text, ...answers].join('|').toLowerCase()),
)) {
  fault('twice', String(text));
}

for (const question of bank) {
  const { id, theme, text, parts, answers, right, why } = question;
  const letters = 'ABCD'.slice(0, answers.length);
  if (!THEMES.includes(theme)) fault(id, `unknown theme ${theme}`);
  if (!text.trim() || why.length === 0) fault(id, 'no text or no reason');
  if (answers.length < 2 || answers.length > 4) fault(id, `${answers.length} answers`);
  const choices = parts ? [answers.slice(0, 2), answers.slice(2)] : [answers];
  if (choices.some((some) => double(some).length)) fault(id, 'the same answer twice');
  if (!right || [...right].some((letter) => !letters.includes(letter)))
    fault(id, `right: "${right}"`);
  if (right !== [...new Set(right)].sort().join('')) fault(id, `letters out of order: ${right}`);
  if (parts && (answers.length !== 4 || !/[AB]/.test(right) || !/[CD]/.test(right))) {
    fault(id, 'each of two parts has two answers, one of them right at least');
  }
  if (/ [:;?!»]|« /.test([text, ...answers, ...why].join(' '))) fault(id, 'a space that may break');
  try {
    if ((drawing(String(id), '1')?.length ?? 0) > 30_000) fault(id, 'a picture over 30 kB');
  } catch (error) {
    fault(id, String(error));
  }
  const { question_video, answer_video } = questionDocument(question, '').attributes;
  for (const film of [question_video, answer_video]) {
    const file = film?.data.links.url.replace('/media/video/original/', 'video/');
    if (file && !existsSync(media + file)) fault(id, `${file} is missing`);
  }
}

const played = bankSeries.flatMap((serie) => serie.questions);
for (const id of double(played)) fault(id, 'in two series');
for (const id of played) if (!questionById(id)) fault(id, 'in a series, but not in the bank');
for (const { id, type, questions } of bankSeries) {
  if (questions.length !== (type === 'Discovery' ? 10 : 40))
    fault(`series ${id}`, `${questions.length} questions`);
}

const recorded = JSON.parse(readFileSync(`${media}sound/texts.json`, 'utf8')) as Record<
  string,
  string
>;
for (const id of spokenQuestions()) {
  const text = createHash('sha256')
    .update(speechOf(questionById(id)!))
    .digest('hex')
    .slice(0, 12);
  if (recorded[id] !== text) fault(id, 'its sound says something else: run tools/bank/speak.ts');
  if (!existsSync(`${media}sound/${id}.mp3`)) fault(id, 'its sound is missing');
}

const files = readdirSync(media, { recursive: true }).map((file) => statSync(media + String(file)));
const size = files.reduce((sum, file) => sum + (file.isFile() ? file.size : 0), 0) / 1e6;
if (size > 25) fault('media', `${size.toFixed(1)} MB`);

faults.forEach((line) => console.error(line));
console.log(`${bank.length} questions, ${size.toFixed(1)} MB of media, ${faults.length} faults`);
process.exit(faults.length ? 1 : 0);
