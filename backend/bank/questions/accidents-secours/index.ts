/*
 * Joins five lists of road-accident questions into one flat array, which importers read as this
 * topic's questions.
 */
import { questions as alerter } from './alerter.ts';
import { questions as constat } from './constat.ts';
import { questions as panne } from './panne.ts';
import { questions as proteger } from './proteger.ts';
import { questions as secourir } from './secourir.ts';

/**
 * The spread order fixes the final order and differs from the import order. Nothing here sorts or
 * removes duplicates, so a repeated id would stay in twice.
 */
export const questions = [...proteger, ...panne, ...alerter, ...secourir, ...constat];
