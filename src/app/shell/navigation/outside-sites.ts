import { environment } from '../../../environments/environment';

/** A deployment names the real addresses here; a developer's machine plays them all. */
const at = (name: string): string =>
  environment.env === 'local'
    ? `${environment.cmsBase}/ailleurs/${name}`
    : `https://${name}.quorna.example`;

/** Web sites to which we send students, besides the school's own two. */
export const outsideSites = {
  help: at('aide'),
  forms: at('formulaires'),
  documents: at('documents'),
  teachers: at('enseignants'),
  drive: at('fichiers'),
  maps: at('cartes'),
  notes: at('notes'),
  officialJournal: at('journal-officiel'),
  publisher: at('editeur'),
  videos: at('videos'),
  shortVideos: at('videos-courtes'),
  cars: at('voitures'),
  licenceAgency: at('agence-permis'),
  trainingAccount: at('compte-formation'),
  candidates: at('candidats'),
} as const;

/** They always open in the device's own browser. */
export const browserSites: readonly string[] = [
  outsideSites.help,
  outsideSites.forms,
  outsideSites.documents,
  outsideSites.teachers,
  outsideSites.drive,
  outsideSites.maps,
  outsideSites.notes,
  outsideSites.officialJournal,
  outsideSites.publisher,
  outsideSites.videos,
  outsideSites.shortVideos,
];
