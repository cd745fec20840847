// No question of the bank is broken: letters, pictures, series, sounds and films that say the present text.
//   --figures   also prints what each theme holds
import { readdirSync, statSync } from 'node:fs';
import { bank, drawing, questionById } from '../../backend/bank/documents.ts';
import { THEMES, type BankQuestion } from '../../backend/bank/question.ts';
import { bankSeries } from '../../backend/bank/series.ts';
import { figures, shortfalls } from './figures.ts';
import { films, MEDIA, sounds } from './media.ts';

/** While the edition is being written, what it still lacks is only printed; true makes that a fault. */
const EDITION_COMPLETE = true;
const MOST_MEGABYTES = 40;
const MOST_PICTURE_BYTES = 45_000;

const faults: string[] = [];
/**
 * Only collects. The checks go on after a fault, so one run shows them all, and the last lines
 * print them and set the exit code.
 */
const fault = (id: number | string, what: string) => faults.push(`${id}: ${what}`);

/**
 * Gives the second and later occurrences, not the first: a, b, a, a yields a, a. A number and a
 * string that look alike count as different.
 */
function double(values: readonly (string | number)[]): (string | number)[] {
  return values.filter((value, i) => values.indexOf(value) !== i);
}

/**
 * Anchored at both ends, so a kind that merely contains one of these words does not match.
 */
const BLOCKS =
  /^(cones|works-barrier|works-chevrons|digger|rocks|branch|crate|barrier|crash|electric-crash)$/;

/** What stands in our lane, nearer than we stop at the speed shown. Corrections may show a surprise. */
function seenTooLate({ picture }: BankQuestion): string[] {
  // The lane and speed that this check compares exist only for road pictures.
  if (picture.view !== 'road') return [];
  const {
    lane: ours = 1,
    speed = 0,
    things = [],
    people = [],
    lights = [],
    vehicles = [],
  } = picture;
  // Things and vehicles without a lane count as lane 1, but a light without one counts as ours, as
  // do people on the crossing.
  const standing = [
    ...things.filter(({ kind, lane = 1 }) => BLOCKS.test(kind) && lane === ours),
    ...people.filter(({ where }) => where === ours || where === 'crossing'),
    ...lights.filter(
      ({ colour, kind = 'car', lane = ours }) =>
        colour === 'red' && /^(car|bike-go|lane-closed)$/.test(kind) && lane === ours,
    ),
    ...vehicles.filter(({ indicator, lane = 1 }) => indicator === 'hazard' && lane === ours),
  ];
  // The stopping distance is the square of a tenth of the speed: at 50 it is 25, so an obstacle at
  // 20 is reported and one at 25 is not. Without `at`, 10 is assumed, which passes at 30 (9) and
  // fails at 40 (16). Without a speed nothing is reported.
  return standing
    .filter(({ at = 10 }) => at < (speed / 10) ** 2)
    .map(({ kind = 'light' }) => `${kind} too near to stop at ${speed} km/h`);
}

for (const id of double(bank.map((question) => question.id)))
  fault(id, 'two questions have this id');
// `variant` is set to 0 before comparing, so two questions that differ only in its number still
// count as the same.
for (const text of double(
  bank.map(({ text, answers, picture }) =>
    [text, ...answers, JSON.stringify({ ...picture, variant: 0 })].join('|'),
  ),
)) {
  fault('twice', String(text));
}

for (const question of bank) {
  const { id, theme, text, parts, answers, right, why, law, checked, twinOf } = question;
  // Three answers allow the letters ABC.
  const letters = 'ABCD'.slice(0, answers.length);
  if (!THEMES.includes(theme)) fault(id, `unknown theme ${theme}`);
  if (!text.trim() || why.length === 0) fault(id, 'no text or no reason');
  if (answers.length < 2 || answers.length > 4) fault(id, `${answers.length} answers`);
  // With two parts each pair is checked alone, so both may offer the same two answers.
  const choices = parts ? [answers.slice(0, 2), answers.slice(2)] : [answers];
  if (choices.some((some) => double(some).length)) fault(id, 'the same answer twice');
  if (!right || [...right].some((letter) => !letters.includes(letter)))
    fault(id, `right: "${right}"`);
  // Other checks compare `right` as a plain string, such as 'AD', so it must be sorted and free of
  // repeats: 'CA' and 'AA' are both refused.
  if (right !== [...new Set(right)].sort().join('')) fault(id, `letters out of order: ${right}`);
  if (parts && (answers.length !== 4 || !/[AB]/.test(right) || !/[CD]/.test(right))) {
    fault(id, 'each of two parts has two answers, one of them right at least');
  }
  if (law && !/^20\d\d-[01]\d-[0-3]\d$/.test(checked ?? ''))
    fault(id, 'a law without the day it was checked');
  // `law` may name several sources separated by " ; "; one without the mark is enough to pass.
  if (law?.split(' ; ').every((source) => source.endsWith('(de mémoire)')))
    fault(id, 'rests only on a rule that was not compared with its text');
  for (const what of seenTooLate(question)) fault(id, what);
  // Twins may share the right letters if their answers differ, or the answers if the letters
  // differ. When no twin is found, the comparison fails and nothing is reported.
  const twin = questionById(String(twinOf));
  if (twin?.right === right && twin.answers.join() === answers.join())
    fault(id, 'the same answer as its twin');
  // A place without a drawing weighs 0. A drawing that throws becomes a fault of its question
  // instead of ending the run. "NaN" in the text betrays a failed calculation.
  for (const place of ['1', '2', 'reponse'] as const) {
    try {
      const bytes = drawing(String(id), place)?.length ?? 0;
      if (bytes > MOST_PICTURE_BYTES) fault(id, `picture ${place} weighs ${bytes} bytes`);
      if (drawing(String(id), place)?.includes('NaN'))
        fault(id, `picture ${place} has a broken figure`);
    } catch (error) {
      fault(id, String(error));
    }
  }
}

/**
 * Flattened over all series, so a question repeated within one series is caught as well as one
 * shared by two.
 */
const played = bankSeries.flatMap((serie) => serie.questions);
for (const id of double(played)) fault(id, 'in two series');
for (const id of played) if (!questionById(id)) fault(id, 'in a series, but not in the bank');
for (const { id, type, questions } of bankSeries) {
  if (questions.length !== (type === 'Discovery' ? 10 : 40))
    fault(`series ${id}`, `${questions.length} questions`);
}

for (const name of [...sounds.stale(), ...sounds.unused()])
  fault(name, 'its sound is out of date: run npx node tools/bank/speak.ts');
for (const name of [...films.stale(), ...films.unused()])
  fault(name, 'the film is out of date: run npx node tools/bank/videos.ts');
for (const name of films.sources.keys()) {
  if (!bank.some(({ film }) => film === name)) fault(name, 'a film without a question');
}

/**
 * The recursive listing also returns folders, so only files enter the sum. Names are joined
 * directly to `MEDIA`, which must therefore end with a slash.
 */
const files = readdirSync(MEDIA, { recursive: true }).map((file) => statSync(MEDIA + String(file)));
const size = files.reduce((sum, file) => sum + (file.isFile() ? file.size : 0), 0) / 1e6;
if (size > MOST_MEGABYTES) fault('media', `${size.toFixed(1)} MB`);

if (process.argv.includes('--figures')) console.log(figures().join('\n'));
for (const line of shortfalls()) {
  if (EDITION_COMPLETE) fault('edition', line);
  else console.log(`Still to do: ${line}`);
}

faults.forEach((line) => console.error(line));
console.log(`${bank.length} questions, ${size.toFixed(1)} MB of media, ${faults.length} faults`);
// Must stay last, since it ends the process at once.
process.exit(faults.length ? 1 : 0);
