/*
 * Joins the five lists in the order of use: settling in, leaving, places, parking, getting out.
 */
import { questions as depart } from './depart.ts';
import { questions as installation } from './installation.ts';
import { questions as places } from './places.ts';
import { questions as sortie } from './sortie.ts';
import { questions as stationnement } from './stationnement.ts';

export const questions = [...installation, ...depart, ...places, ...stationnement, ...sortie];
