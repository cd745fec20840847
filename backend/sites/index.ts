import { ancien } from './ancien.ts';
import { autre } from './autre.ts';
import { ecole } from './ecole.ts';
import type { Site } from './site.ts';

/** The school's web sites, and one that is not the school's. */
export const sites: Site[] = [ecole, ancien, autre];
