/** Pricing zones: 1 is Île-de-France, 2 the big cities' departments, 3 the rest. */
export interface Department {
  department: string;
  /**
   * Two characters with the leading zero kept, such as "06", because it is compared as text with
   * the start of a postal code.
   */
  number: string;
  pricing_zone_id: number;
}

export interface Town {
  name: string;
  pc_value: string;
  /**
   * The place in the list, counted from 1: Paris takes 1 to 20, so the first Lyon entry is 21. A
   * town inserted in the middle renumbers those after it.
   */
  pc_id: number;
  /**
   * The first two digits of the postal code as a number, so Nice has 6 where its department has
   * "06".
   */
  prefecture_id: number;
}

/**
 * Entries are parted by a bar or a line break, never both, and lines have no indentation: either
 * would shift the fixed positions at which each entry is cut.
 */
const NAMES = `01 Ain|02 Aisne|03 Allier|04 Alpes-de-Haute-Provence|05 Hautes-Alpes|06 Alpes-Maritimes
07 Ardèche|08 Ardennes|09 Ariège|10 Aube|11 Aude|12 Aveyron|13 Bouches-du-Rhône|14 Calvados|15 Cantal
16 Charente|17 Charente-Maritime|18 Cher|19 Corrèze|20 Corse|21 Côte-d'Or|22 Côtes-d'Armor|23 Creuse
24 Dordogne|25 Doubs|26 Drôme|27 Eure|28 Eure-et-Loir|29 Finistère|30 Gard|31 Haute-Garonne|32 Gers
33 Gironde|34 Hérault|35 Ille-et-Vilaine|36 Indre|37 Indre-et-Loire|38 Isère|39 Jura|40 Landes
41 Loir-et-Cher|42 Loire|43 Haute-Loire|44 Loire-Atlantique|45 Loiret|46 Lot|47 Lot-et-Garonne
48 Lozère|49 Maine-et-Loire|50 Manche|51 Marne|52 Haute-Marne|53 Mayenne|54 Meurthe-et-Moselle
55 Meuse|56 Morbihan|57 Moselle|58 Nièvre|59 Nord|60 Oise|61 Orne|62 Pas-de-Calais|63 Puy-de-Dôme
64 Pyrénées-Atlantiques|65 Hautes-Pyrénées|66 Pyrénées-Orientales|67 Bas-Rhin|68 Haut-Rhin|69 Rhône
70 Haute-Saône|71 Saône-et-Loire|72 Sarthe|73 Savoie|74 Haute-Savoie|75 Paris|76 Seine-Maritime
77 Seine-et-Marne|78 Yvelines|79 Deux-Sèvres|80 Somme|81 Tarn|82 Tarn-et-Garonne|83 Var|84 Vaucluse
85 Vendée|86 Vienne|87 Haute-Vienne|88 Vosges|89 Yonne|90 Territoire de Belfort|91 Essonne
92 Hauts-de-Seine|93 Seine-Saint-Denis|94 Val-de-Marne|95 Val-d'Oise|97 Outre-mer`;

const ZONE_1 = ['75', '77', '78', '91', '92', '93', '94', '95'];
/**
 * A number found in neither list falls into zone 3.
 */
const ZONE_2 = ['06', '13', '31', '33', '34', '35', '38', '44', '59', '67', '69'];

/**
 * Each entry is cut by position: "06 Alpes-Maritimes" gives the number "06", the name from the
 * fourth character on, and zone 2.
 */
export const departments: Department[] = NAMES.split(/[|\n]/).map((line) => {
  const number = line.slice(0, 2);
  const pricing_zone_id = ZONE_1.includes(number) ? 1 : ZONE_2.includes(number) ? 2 : 3;
  return { number, department: line.slice(3), pricing_zone_id };
});

/**
 * Yields entries in the same form as the written list, "69001 Lyon" to "69009 Lyon" for a count of
 * 9, so that one mapping can cut up both.
 */
const arrondissements = (name: string, first: number, count: number): string[] =>
  Array.from({ length: count }, (_, i) => `${first + i} ${name}`);

/** The larger towns, Paris, Lyon and Marseille by arrondissement. */
export const towns: Town[] = [
  ...arrondissements('Paris', 75001, 20),
  ...arrondissements('Lyon', 69001, 9),
  ...arrondissements('Marseille', 13001, 16),
  ...`06000 Nice|06400 Cannes|13100 Aix-en-Provence|14000 Caen|17000 La Rochelle|21000 Dijon
25000 Besançon|29200 Brest|30000 Nîmes|31000 Toulouse|33000 Bordeaux|33600 Pessac|34000 Montpellier
35000 Rennes|37000 Tours|38000 Grenoble|42000 Saint-Étienne|44000 Nantes|45000 Orléans|49000 Angers
51100 Reims|54000 Nancy|57000 Metz|59000 Lille|59100 Roubaix|59200 Tourcoing|62000 Arras
63000 Clermont-Ferrand|64000 Pau|66000 Perpignan|67000 Strasbourg|68100 Mulhouse|69100 Villeurbanne
69200 Vénissieux|72000 Le Mans|73000 Chambéry|74000 Annecy|76000 Rouen|76600 Le Havre|77100 Meaux
78000 Versailles|80000 Amiens|83000 Toulon|84000 Avignon|86000 Poitiers|87000 Limoges|91000 Évry
92000 Nanterre|92100 Boulogne-Billancourt|92400 Courbevoie|93100 Montreuil|93110 Rosny-sous-Bois
93200 Saint-Denis|94000 Créteil|94200 Ivry-sur-Seine|95000 Cergy`.split(/[|\n]/),
].map((line, i) => ({
  name: line.slice(6),
  pc_value: line.slice(0, 5),
  pc_id: i + 1,
  prefecture_id: Number(line.slice(0, 2)),
}));

export function departmentOf(postalCode: string | null | undefined): Department | null {
  // Exactly five digits are needed; the text isn't trimmed, so a trailing space also gives null.
  if (!postalCode || !/^\d{5}$/.test(postalCode)) return null;
  // Two digits decide, so any code from 97000 to 97999 gives Outre-mer, while 98000 matches no
  // entry and gives null.
  return departments.find(({ number }) => number === postalCode.slice(0, 2)) ?? null;
}

/** Without accents, capitals and signs. */
export const plain = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .replace(/[^a-z0-9]+/gi, ' ')
    .trim()
    .toLowerCase();

/** Towns whose name or postal code begins with the text, whatever its accents and hyphens. */
export function findTowns(text: string): Town[] {
  // Both sides go through plain, so "Saint-É" becomes "saint e" and finds "saint etienne".
  const wanted = plain(text);
  // Counted after the cleaning: text made only of signs ends up empty, and would otherwise be the
  // beginning of every name.
  if (wanted.length < 2) return [];
  return towns
    .filter(({ name, pc_value }) => plain(name).startsWith(wanted) || pc_value.startsWith(wanted))
    .slice(0, 20);
}
