import { questionById } from './documents.ts';
import type { BankQuestion } from './question.ts';
import { bankSeries } from './series.ts';

/** The series whose corrections are read aloud as well: the short one and the first two. */
const SPOKEN_CORRECTIONS = ['5', '1', '2'];

const spoken = (text: string): string =>
  text
    .replace(/\u202f|\u00a0/g, ' ')
    .replace(/ ?km\/h/g, ' kilomètres-heure')
    .replace(/(\d) (\d{3})\b/g, '$1$2')
    .replace(/(\d) ?m\b/g, '$1 mètres')
    .replace(/(\d),(\d)/g, '$1 virgule $2')
    .replace(/g\/l/g, 'gramme par litre')
    .replace(/\b1 h(?= )/g, 'une heure')
    .replace(/(\d) h(?![\p{L}’])/gu, '$1 heures')
    .replace(/cm³/g, 'centimètres cubes')
    .replace(/°C/g, 'degrés')
    .replace(/\bABS\b/g, 'a-bé-esse')
    .replace(/\b(AM|BE)\b/g, (letters) => [...letters].join('.'))
    .replace(/[«»]/g, ' ')
    .trim();

/** What is read aloud: the question, then each answer after its letter. */
function speechOf({ text, parts, answers }: BankQuestion): string {
  const answer = (i: number) => `Réponse ${'ABCD'[i]}. ${spoken(answers[i] ?? '')}.`;
  const all = answers.map((_, i) => answer(i));
  if (!parts) return [spoken(text), ...all].join('\n');
  return [
    spoken(text),
    spoken(parts[0]),
    ...all.slice(0, 2),
    spoken(parts[1]),
    ...all.slice(2),
  ].join('\n');
}

function correctionOf({ right, why }: BankQuestion): string {
  const letters = new Intl.ListFormat('fr').format([...right]);
  return [`${right.length > 1 ? 'Réponses' : 'Réponse'} ${letters}.`, ...why.map(spoken)].join(
    '\n',
  );
}

/** What each sound says, by its name. All that a mock exam may ask is spoken: its time runs from the end of the sound. */
export function speeches(): Map<string, string> {
  const all = new Map<string, string>();
  for (const serie of bankSeries) {
    for (const question of serie.questions.flatMap((id) => questionById(id) ?? [])) {
      all.set(String(question.id), speechOf(question));
      if (SPOKEN_CORRECTIONS.includes(serie.id))
        all.set(`${question.id}-reponse`, correctionOf(question));
    }
  }
  return all;
}
