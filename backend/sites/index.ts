import { ancien } from './ancien.ts';
import { ecole } from './ecole.ts';
import type { Site } from './site.ts';

/** The school's web sites. */
export const sites: Site[] = [ecole, ancien];
