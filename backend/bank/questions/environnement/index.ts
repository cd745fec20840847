/*
 * Spreads five topic arrays into one flat list, eco-driving first, renaming each import because
 * every module exports `questions`.
 */
import { questions as air } from './air.ts';
import { questions as consommation } from './consommation.ts';
import { questions as deplacements } from './deplacements.ts';
import { questions as ecoConduite } from './eco-conduite.ts';
import { questions as nuisances } from './nuisances.ts';

export const questions = [...ecoConduite, ...consommation, ...air, ...nuisances, ...deplacements];
