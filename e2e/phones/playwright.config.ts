/*
 * Takes over the main settings and replaces folder, workers, time limit and projects, so the rest
 * holds here too.
 */
import { defineConfig } from '@playwright/test';
import journeys from '../playwright.config';

export default defineConfig({
  ...journeys,
  testDir: '.',
  workers: 2,
  timeout: 120_000,
  projects: [
    { name: 'phones', testMatch: 'projects.phone.ts', outputDir: '../../dist/results/phones' },
    { name: 'webkit', testMatch: '*.webkit.ts', outputDir: '../../dist/results/webkit' },
  ],
});
