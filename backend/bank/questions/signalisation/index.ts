/*
 * Joins the ten question lists of this folder into one array, which callers import under the same
 * name `questions`.
 */
import { questions as acces } from './acces.ts';
import { questions as chaussee } from './chaussee.ts';
import { questions as dangers } from './dangers.ts';
import { questions as feux } from './feux.ts';
import { questions as indications } from './indications.ts';
import { questions as interdictions } from './interdictions.ts';
import { questions as marquages } from './marquages.ts';
import { questions as obligations } from './obligations.ts';
import { questions as priorites } from './priorites.ts';
import { questions as zones } from './zones.ts';

/**
 * The result follows the order of the spreads, not of the imports; a new list must be added in
 * both places.
 */
export const questions = [
  ...dangers,
  ...feux,
  ...indications,
  ...interdictions,
  ...marquages,
  ...obligations,
  ...priorites,
  ...zones,
  ...chaussee,
  ...acces,
];
