/*
 * Joins the lessons of each theme into one course and turns them into what the application
 * receives. The course is built once, at load, and each lesson is given its theme there. Lesson
 * documents and drawings are linked by the paragraph id: the document puts it in the picture's
 * address, and the drawing is found again by the same id. Texts are written with real line breaks
 * and stars, and become marked lines, bold tags and no-break spaces only when a document is made.
 */
import { THEMES, type ThemeName } from '../bank/question.ts';
import { draw } from '../bank/scenes/draw.ts';
import type { Lesson, Paragraph } from './lesson.ts';
import { lessons as accidents } from './lessons/accidents-secours.ts';
import { lessons as others } from './lessons/autres-usagers.ts';
import { lessons as traffic } from './lessons/circulation.ts';
import { lessons as driver } from './lessons/conducteur.ts';
import { lessons as various } from './lessons/divers.ts';
import { lessons as environment } from './lessons/environnement.ts';
import { lessons as mechanics } from './lessons/mecanique.ts';
import { lessons as leaving } from './lessons/prendre-quitter.ts';
import { lessons as road } from './lessons/route.ts';
import { lessons as safety } from './lessons/securite-passagers.ts';
import { lessons as signs } from './lessons/signalisation.ts';

/**
 * The Record type makes the compiler refuse a theme without lessons or an unknown one. The order
 * of the keys has no effect: the course follows THEMES.
 */
const byTheme: Record<ThemeName, Lesson[]> = {
  Signalisation: signs,
  Circulation: traffic,
  Route: road,
  'Autres usagers': others,
  Conducteur: driver,
  Divers: various,
  'Prendre/quitter le véhicule': leaving,
  'Sécurité passagers/véhicule': safety,
  'Mécanique/équipement': mechanics,
  Environnement: environment,
  'Accidents/secours': accidents,
};

/** The whole course, theme after theme. */
export const course = THEMES.flatMap((theme) => byTheme[theme].map((it) => ({ ...it, theme })));

/**
 * The place, from 1, is written after the lesson's id: the first paragraph of lesson 1101 is
 * 11011. This stays unambiguous with fewer than ten paragraphs a lesson; an eleventh in lesson 401
 * would be 40111, the same as the first of a lesson 4011. Moving a paragraph changes its id, and
 * so its picture's address.
 */
const paragraphId = (lesson: Lesson, index: number) => `${lesson.id}${index + 1}`;

/** A paragraph's picture; undefined when it has none. */
export function courseDrawing(id: string): string | undefined {
  for (const lesson of course) {
    // Ids are rebuilt and compared as text, never parsed, so an id of any shape is simply not
    // found. An unknown paragraph and one without a picture both end in undefined.
    const scene = lesson.paragraphs.find((_, index) => paragraphId(lesson, index) === id)?.picture;
    if (scene) return draw(scene);
  }
  return undefined;
}

/** No line begins with a punctuation mark or a unit, and no number breaks in two. */
const unbroken = (text: string): string =>
  text
    .replace(/ (?=[:;!?»%€])|(?<=«) /g, '\u00a0')
    .replace(/(?<=\d) (?=(\d{3}|km|m|cm|mm|kg|g|mg|t|h|bar|ans|points?)\b|°)/g, '\u00a0');

/** Lines are parted by a backslash and an "n", as the school's servers do. */
function served(text: string): string {
  // Trimming removes the indentation that the lesson files' template strings carry into each line;
  // without it, "- " would not directly follow the line mark.
  const lines = text.split('\n').map((line) => line.trim());
  // The lazy match closes bold at the nearest star, so two bold passages in one text stay apart:
  // "*15* : le SAMU" gives 15 alone in bold, then a no-break space before the colon.
  return unbroken(lines.join('\\n')).replace(/\*(.+?)\*/g, '<b>$1</b>');
}

/**
 * Decomposing to NFD parts letters from their accents, which are then dropped; without that, an
 * accented letter would cut a word, as \w knows only unaccented ones. "Camions, bus et tramways"
 * gives "camions-bus-et-tramways", and a name with no such character gives an empty slug.
 */
const slug = (name: string): string =>
  (name.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase().match(/\w+/g) ?? []).join('-');

/**
 * The origin is the start of the picture addresses, which are absolute. The memory aid is added to
 * the last paragraph's text before formatting, so its stars and its colon are handled like the
 * rest, and it follows by itself when a paragraph is added at the end.
 */
export function lessonDocument(lesson: (typeof course)[number], origin: string) {
  const { id, name, theme, subtheme, paragraphs, memo } = lesson;
  const paragraphDocument = ({ title, text, picture }: Paragraph, index: number) => {
    // Built for each paragraph, but sent only when there is a picture; otherwise the photo's data
    // is null, which is how the application learns that there is none.
    const url = `${origin}/media/courses/original/${paragraphId(lesson, index)}.svg`;
    const isLast = index === paragraphs.length - 1;
    return {
      id: paragraphId(lesson, index),
      type: 'zaz_paragraph',
      attributes: {
        title: unbroken(title),
        text: served(isLast ? `${text}\n*À retenir :* ${memo}` : text),
        photo: { data: picture ? { links: { url } } : null },
      },
    };
  };
  return {
    id: String(id),
    type: 'zaz_lesson',
    attributes: {
      name: unbroken(name),
      slug: slug(name),
      theme,
      subtheme,
      paragraphs: { data: paragraphs.map(paragraphDocument) },
    },
  };
}
