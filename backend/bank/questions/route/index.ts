/*
 * Joins the questions of the eight imported files into one flat array, in import order; a new file
 * counts only once it is both imported and spread.
 */
import { questions as autoroute } from './autoroute.ts';
import { questions as hiver } from './hiver.ts';
import { questions as meteo } from './meteo.ts';
import { questions as montagne } from './montagne.ts';
import { questions as nuit } from './nuit.ts';
import { questions as passagesANiveau } from './passages-a-niveau.ts';
import { questions as travaux } from './travaux.ts';
import { questions as tunnels } from './tunnels.ts';

export const questions = [
  ...autoroute,
  ...hiver,
  ...meteo,
  ...montagne,
  ...nuit,
  ...passagesANiveau,
  ...travaux,
  ...tunnels,
];
