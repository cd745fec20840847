/*
 * Turns the choice of a card into the card that is shown. The wording is looked up by `cardName`,
 * then its endings and figures are filled from the choice, the student and the first lesson, and
 * that lesson's id is added to the link. The choice itself travels along in `card`, so that a
 * later tap can still reach facts such as `lastPendingSerie`.
 */
import type { Student } from '../../core/student/student';
import type { DateService } from '../../core/util/date-service';
import { escapeHtml } from '../../core/util/escape-html';
import { plural } from '../../core/util/plural';
import type { DrivingLesson } from '../../driving/lessons/offered/driving-lesson';
import type { BigCardChoice } from './big-card-choice';
import { bigCardsDefinitions, type BigCardContent } from './big-card-definitions';

/** A card as it is shown, and kept on the device. */
export interface CachedBigCard extends BigCardContent {
  icon: '';
  card: BigCardChoice;
}

type Reader = Pick<Student, 'firstName' | 'lastName' | 'gender'>;

export function replacePlaceholdersByContents(
  card: BigCardChoice,
  { firstName, lastName, gender }: Reader,
  dates: DateService,
): CachedBigCard {
  const content = bigCardsDefinitions[card.cardName];
  const lesson = card.lesson?.[0];
  // An empty first name falls back to the last name: '' and 'Petit' give "Bravo Petit,".
  const figures: Record<string, unknown> = {
    ...card,
    firstName: firstName || lastName,
    nbHeures: lesson?.credits,
  };
  const inBold: Record<string, string | undefined> = lesson
    ? {
        dateTime: dates.write(lesson.starts_at, 'mar. 05 mars à 09h05'),
        enseignant: teacher(lesson),
      }
    : {};
  // Endings are replaced before the figures go in, so a name that contains "[e]" stays as typed.
  // An unknown gender gives "Prêt∙e".
  const text = content.text
    .replaceAll('[e]', gender ? (gender === 'f' ? 'e' : '') : '∙e')
    .replaceAll('[s]', plural(card.nbSeriesThisWeek ?? card.nbPendingSeries ?? 0))
    .replace(/##(\w+)##/g, (_, name: string) => {
      // The value comes from a function, so "$&" in a name is plain text and not a replacement
      // pattern. Escaping comes before the bold tags, which must survive.
      const value = escapeHtml(String(inBold[name] ?? figures[name] ?? ''));
      return inBold[name] ? `<b>${value}</b>` : value;
    });
  const link = lesson ? `${content.link}/${encodeURIComponent(lesson.id)}` : content.link;
  return { ...content, text, link, icon: '', card };
}

/**
 * "Julie" and "martin" give "Julie M."; without a first name the last name is not used either.
 */
function teacher(lesson: DrivingLesson): string {
  const { first_name, last_name } = lesson.teacher ?? {};
  if (!first_name) return 'ton enseignant';
  return last_name ? `${first_name} ${last_name.charAt(0).toUpperCase()}.` : first_name;
}
