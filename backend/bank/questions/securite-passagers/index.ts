/*
 * Joins four question lists into one array: ceintures, enfants, chargement, then aides.
 */
import { questions as aides } from './aides.ts';
import { questions as ceintures } from './ceintures.ts';
import { questions as chargement } from './chargement.ts';
import { questions as enfants } from './enfants.ts';

/**
 * The spread copies references, not questions, and a repeated id would pass through unnoticed.
 */
export const questions = [...ceintures, ...enfants, ...chargement, ...aides];
