/*
 * Joins the question lists of the miscellaneous theme into one array, with an alias for each
 * import since the exported names are identical.
 */
import { questions as controleTechnique } from './controle-technique.ts';
import { questions as papiers } from './papiers.ts';
import { questions as permis } from './permis.ts';
import { questions as points } from './points.ts';
import { questions as radars } from './radars.ts';

/**
 * The lists follow one another in the order written here, inspections first and radars last, and
 * the entries themselves are passed on as the same objects, not copies.
 */
export const questions = [...controleTechnique, ...papiers, ...permis, ...points, ...radars];
