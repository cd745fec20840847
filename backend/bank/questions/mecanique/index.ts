/*
 * Joins the five question lists of this folder into one flat array, in spread order.
 */
import { questions as capot } from './capot.ts';
import { questions as electrique } from './electrique.ts';
import { questions as feux } from './feux.ts';
import { questions as pneus } from './pneus.ts';
import { questions as voyants } from './voyants.ts';

export const questions = [...voyants, ...feux, ...pneus, ...capot, ...electrique];
