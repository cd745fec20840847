import { filmAddress } from './films-and-forms';

/** What is offered after a film: training by a training account, on an automatic, a call, a licence. */
export type FilmKind = 'cpf' | 'bva' | 'bdc' | 'permis';

/** `name`: also that of the film for analytics. */
const film = (kind: FilmKind, name: string) => ({ kind, name, src: filmAddress(name) });

/** Short portrait films; one is drawn at random. */
export const promotionalFilms = [
  film('cpf', 'cpf-lea-finance-son-permis'),
  film('cpf', 'cpf-en-trois-etapes'),
  film('cpf', 'cpf-zero-euro-de-ta-poche'),
  film('cpf', 'cpf-les-questions-des-parents'),
  film('cpf', 'cpf-premier-emploi'),
  film('bdc', 'rappel-un-conseiller-au-telephone'),
  film('permis', 'permis-premiere-lecon'),
  film('permis', 'permis-pres-de-chez-toi'),
  film('permis', 'permis-le-soir-et-le-week-end'),
  film('permis', 'permis-sans-frais-caches'),
  film('permis', 'permis-les-enseignants'),
  film('permis', 'permis-le-jour-de-l-examen'),
  film('permis', 'permis-reussi'),
  film('bva', 'boite-auto-plus-simple'),
  film('bva', 'boite-auto-en-ville'),
  film('bva', 'boite-auto-treize-heures'),
];
