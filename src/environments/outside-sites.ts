import { environment } from './environment';

/** `name`: under which the stand-in plays the site on a developer's machine. */
const site = (name: string, address: string): string =>
  environment.env === 'local' ? `${environment.cmsBase}/ailleurs/${name}` : address;

/** Web sites to which we send students, besides the school's own two. */
export const outsideSites = {
  help: site('aide', 'https://aide.quorna.example'),
  forms: site('formulaires', 'https://formulaires.quorna.example'),
  documents: site('documents', 'https://documents.quorna.example'),
  teachers: site('enseignants', 'https://enseignants.quorna.example'),
  drive: site('fichiers', 'https://fichiers.quorna.example'),
  maps: site('cartes', 'https://cartes.quorna.example'),
  notes: site('notes', 'https://notes.quorna.example'),
  officialJournal: site('journal-officiel', 'https://journal-officiel.quorna.example'),
  publisher: site('editeur', 'https://editeur.quorna.example'),
  videos: site('videos', 'https://videos.quorna.example'),
  shortVideos: site('videos-courtes', 'https://videos-courtes.quorna.example'),
  cars: site('voitures', 'https://voitures.quorna.example'),
  licenceAgency: site('agence-permis', 'https://agence-permis.quorna.example'),
  trainingAccount: site('compte-formation', 'https://compte-formation.quorna.example'),
  candidates: site('candidats', 'https://candidats.quorna.example'),
} as const;

/** What named links lead to there: forms, documents, pages, videos. */
export const outsideIds = {
  unhappyForm: 'avis-decu',
  happyForm: 'avis-content',
  fiveHoursForm: 'experience-5',
  twentyHoursForm: 'experience-20',
  situationForm: 'situation',
  programme: 'programme-de-formation',
  examCentresNote: '1',
  eLearningNote: '2',
  waitingTimeNote: '3',
  playlist: 'conduite',
  licenceVideo: 'tuto-permis',
  shortVideosAccount: 'quorna',
};
