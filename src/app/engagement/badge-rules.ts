/*
 * Turns the server's catalogue into `Badge` objects and answers questions about them.
 * `buildBadges` drops what is not enabled, sorts by position and then marks, in a second pass,
 * which level of each group shows; lists, percentages, ranks and categories are computed from such
 * badges. `withObtained` and `obtainedIds` work on the server documents instead, withdrawn ones
 * included. Arrays passed in keep their order, since sorting is done on fresh ones.
 */
import { documentsOf, type ServerDocument } from '../core/records/documents';
import { fieldsOf, isRecord } from '../core/util/json';
import { getPercent } from '../core/util/utils';
import { badgeActions } from './badge-actions';
import { Badge, type BadgeCategory, type BadgesByCategory } from './offered/badge';

/**
 * `buildBadge` finds a category by its `classId`, and `byCategory` then compares by identity, so
 * badges must refer to these very objects. Their order is also the order of the groups in
 * `byCategory`.
 */
export const categories: readonly BadgeCategory[] = [
  { id: 1, text: 'Mon compte', classId: 'account' },
  { id: 2, text: "M'inscrire en préfecture", classId: 'prefecture-registration' },
  { id: 3, text: 'Réviser le code', classId: 'code' },
  { id: 4, text: "Passer l'examen du code", classId: 'code-exam' },
  { id: 5, text: 'Apprendre à conduire', classId: 'driving-lesson' },
  { id: 6, text: 'Passer le permis', classId: 'driving-exam' },
];

/** From this percentage of the catalogue on. */
const ranks = [
  [100, 'Moniteur de la conduite ?!'],
  [80, "Mordu de l'asphalte"],
  [60, 'Pilote confirmé'],
  [40, 'Mécano du dimanche'],
  [20, 'Pilote en herbe'],
  [10, 'Apprenti chauffeur'],
  [5, 'Autostoppeur débrouillard'],
  [0, 'Passager curieux'],
] as const;

/**
 * The first threshold reached wins, so `ranks` has to run from high to low: 42 fails 100, 80 and
 * 60 and stops at 40. The closing 0 is what lets the `!` hold, for an empty catalogue too.
 */
export const rankOf = (badges: readonly Badge[]): string =>
  ranks.find(([from]) => obtainedPercent(badges) >= from)![1];

export const obtainedPercent = (badges: readonly Badge[]): number =>
  getPercent(obtained(badges).length, badges.length);

/** The badges that are on offer, in their order. */
export function buildBadges(answer: unknown): readonly Badge[] {
  const badges = documentsOf(answer)
    .filter((resource) => customFields(resource)['enabled'] === true)
    .map(buildBadge)
    .sort((a, b) => a.position - b.position);
  return badges.map((badge) => {
    const { group_name } = badge;
    // A level can be judged only against its whole group, hence the second pass. The test is by
    // identity and works because `levelsOf` filters the same `badges`, not the results of `with`.
    const displayable = group_name === null || shownLevel(levelsOf(badges, group_name)) === badge;
    return badge.with({ displayable });
  });
}

function buildBadge(resource: ServerDocument): Badge {
  const { id, attributes } = resource;
  const { name, description, obtained_at } = attributes;
  const { title, subtitle, category, premium, position, group } = customFields(resource);
  // The server writes 'code_exam' where `classId` has 'code-exam'. A string pattern replaces the
  // first underscore only, which is enough for these names; a value that matches nothing gives a
  // null category.
  const classId = String(category).replace('_', '-');
  const level = isRecord(group) ? group : null;
  return new Badge({
    id,
    name,
    title,
    subtitle,
    description: description || null,
    category: categories.find((one) => one.classId === classId) ?? null,
    obtained_at: obtained_at || null,
    premium: Boolean(premium),
    ...(badgeActions.get(String(name)) ?? { cta: '', cta_path: '' }),
    position: Number(position),
    group_name: level?.['name'] || null,
    group_position: Number(level?.['position'] ?? 0),
  });
}

const customFields = ({ attributes }: ServerDocument) => fieldsOf(attributes['custom_fields']);

/**
 * Without a date a badge ranks below every real moment. Two such badges are equal, so
 * `shownLevel`, which asks for strictly later, stays with the lowest level.
 */
const obtainedTime = ({ obtained_at }: Badge): number =>
  obtained_at ? Date.parse(obtained_at) : -Infinity;

export const obtained = (badges: readonly Badge[]): readonly Badge[] =>
  badges.filter(({ obtained_at }) => obtained_at);

export const lastObtainedFirst = (badges: readonly Badge[]): readonly Badge[] =>
  [...obtained(badges)].sort((a, b) => obtainedTime(b) - obtainedTime(a));

export const levelsOf = (badges: readonly Badge[], group: string): readonly Badge[] =>
  badges
    .filter(({ group_name }) => group_name === group)
    .sort((a, b) => a.group_position - b.group_position);

/** The level obtained last; of several at the same moment, and with none, the lowest. */
const shownLevel = (levels: readonly Badge[]): Badge =>
  levels.reduce((shown, level) => (obtainedTime(level) > obtainedTime(shown) ? level : shown));

export function byCategory(badges: readonly Badge[]): readonly BadgesByCategory[] {
  return categories.map((category) => {
    // A badge whose category is null falls into no group, so the totals can add up to less than
    // the catalogue.
    const own = badges.filter((badge) => badge.category === category);
    const totalObtainedBadges = obtained(own).length;
    return { category, badges: own, totalBadges: own.length, totalObtainedBadges };
  });
}

/** The catalogue as the device keeps it, with these badges obtained; those that were keep their date. */
export function withObtained(
  all: readonly ServerDocument[],
  names: readonly string[],
  now: Date,
): readonly ServerDocument[] {
  // A name outside the catalogue matches nothing, and a badge that has a date is passed over, so
  // repeating a name changes nothing.
  const due = ({ attributes }: ServerDocument) =>
    names.includes(String(attributes['name'])) && !attributes['obtained_at'];
  // The same array comes back when nothing is due, so a caller can tell by identity that there is
  // no change.
  if (!all.some(due)) return all;
  const obtained_at = now.toISOString();
  return all.map((one) =>
    due(one) ? { ...one, attributes: { ...one.attributes, obtained_at } } : one,
  );
}

/** Withdrawn badges count too. */
export function obtainedIds(answer: unknown): string[] {
  return documentsOf(answer)
    .filter(({ attributes }) => attributes['obtained_at'])
    .map(({ id }) => id);
}
