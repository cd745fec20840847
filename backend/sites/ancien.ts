import type { Site } from './site.ts';

/** The legacy site. */
export const ancien: Site = {
  name: 'ancien',
  title: 'Ancien site de l’école de conduite',
  about: 'Ici se trouvent ton dossier, ton livret et la boutique.',
  addPages() {},
};
