/*
 * Gathers the question lists of six driving topics into one array, aliasing each import because
 * they all export the same name.
 */
import { questions as depassement } from './depassement.ts';
import { questions as intersections } from './intersections.ts';
import { questions as placement } from './placement.ts';
import { questions as stationnement } from './stationnement.ts';
import { questions as vitesse } from './vitesse.ts';
import { questions as voiesRapides } from './voies-rapides.ts';

/**
 * Spreading keeps this order and would keep a repeated question twice.
 */
export const questions = [
  ...depassement,
  ...intersections,
  ...placement,
  ...stationnement,
  ...vitesse,
  ...voiesRapides,
];
