/*
 * Fills the school on a first start by running the seeds one after the other. `seedPapers` goes
 * through the accounts that exist at that moment, so an account that needs papers has to be
 * created before it.
 */
import type { School } from '../school/school.ts';
import { seedBadges } from './badges.ts';
import { seedEngagedLearner, seedReturningLearner } from './engaged-learner.ts';
import { seedFavorites } from './favorites.ts';
import { seedOffers } from './offers.ts';
import { seedPapers } from './papers.ts';
import { seedSamples } from './samples.ts';
import { seedSteadyLearner } from './steady-learner.ts';

/** The data of a first start; its dates are relative to the clock. */
export function seed(school: School): void {
  seedOffers(school);
  seedSamples(school);
  seedSteadyLearner(school);
  seedEngagedLearner(school);
  seedReturningLearner(school);
  seedPapers(school);
  seedFavorites(school);
  seedBadges(school);
}
