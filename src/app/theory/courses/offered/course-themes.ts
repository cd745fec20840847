/** The eleven themes in their fixed order, as the server names them, each with its illustration. */
export const courseThemes = [
  ['signalisation', 'signalisation'],
  ['circulation', 'circulation'],
  ['route', 'route'],
  ['autres usagers', 'autres-usagers'],
  ['conducteur', 'conducteur'],
  ['divers', 'divers'],
  ['prendre/quitter le véhicule', 'prendre-quitter-le-vehicule'],
  ['sécurité passagers/véhicule', 'securite'],
  ['mécanique/équipement', 'mecanique-equipement'],
  ['environnement', 'environnement'],
  ['accidents/secours', 'accident-secours'],
] as const;

/** The place of a lower-case theme among the eleven. */
export function rankOf(theme: string): number | undefined {
  const rank = courseThemes.findIndex(([name]) => name === theme);
  return rank < 0 ? undefined : rank;
}

/** The address of a theme's illustration; a book for a place beyond the eleven. */
export function themeIllustration(place: number | undefined): string {
  return `quorna-assets/courses/${courseThemes[place ?? -1]?.[1] ?? 'autre'}.svg`;
}

/** One theme a rank, in order; those outside the eleven share a last place, named by the first. */
export function themesOf(lessons: readonly { theme: string; rank?: number }[]): string[] {
  const ranks = [...courseThemes.keys(), undefined];
  return ranks.flatMap((rank) => lessons.find((lesson) => lesson.rank === rank)?.theme ?? []);
}
