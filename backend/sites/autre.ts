import { ecole } from './ecole.ts';
import type { Site } from './site.ts';

/** A site that looks like the school's and says the same, but that nobody should believe. */
export const autre: Site = { ...ecole, name: 'autre', title: 'Un autre site' };
