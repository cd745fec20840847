/*
 * Joins five lists of questions about other road users into one flat array for importers to use.
 */
import { questions as cyclistes } from './cyclistes.ts';
import { questions as deuxRoues } from './deux-roues.ts';
import { questions as grosVehicules } from './gros-vehicules.ts';
import { questions as pietons } from './pietons.ts';
import { questions as prioritaires } from './prioritaires.ts';

/**
 * Questions keep the order of the spreads, and an empty list would simply add nothing. The entries
 * are the same objects as in the source lists, not copies.
 */
export const questions = [
  ...cyclistes,
  ...deuxRoues,
  ...grosVehicules,
  ...pietons,
  ...prioritaires,
];
