/*
 * Gathers the question lists of the driver theme into one array, renaming each import because the
 * modules all export the same name.
 */
import { questions as alcoolEtProduits } from './alcool-et-produits.ts';
import { questions as attention } from './attention.ts';
import { questions as debuter } from './debuter.ts';
import { questions as distances } from './distances.ts';
import { questions as observer } from './observer.ts';

/**
 * Spreading keeps the order written here and the order inside each list. A new topic file joins
 * the array only once it has both an import above and a spread on this line.
 */
export const questions = [...alcoolEtProduits, ...attention, ...debuter, ...distances, ...observer];
