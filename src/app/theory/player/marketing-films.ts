import { environment } from '../../../environments/environment';
import type { BannerInfo } from '../../shell/marketing-modal/modal-marketing-component';
import { outsideSites } from '../../shell/navigation/outside-sites';
import { filmAddress } from '../../shell/video/film-address';

export type FilmKind = 'cpf' | 'bva' | 'bdc' | 'permis';

/** A short portrait film that takes the place of an offer, and the offer that follows it. */
export interface Film {
  kind: FilmKind;
  src: string;
  item: BannerInfo;
}

const film = (kind: FilmKind, content: string): Film => ({
  kind,
  src: filmAddress(content),
  item: {
    item_id: kind === 'cpf' ? 'permis_cpf' : 'big_pack',
    item_promo_type: 'regular',
    item_location_format: 'video',
    item_promo_content: content,
  },
});

export const films: readonly Film[] = [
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

/** A deployment names the real address here. */
const webApp = {
  production: 'https://app.quorna.example',
  preproduction: 'https://app.preprod.quorna.example',
  development: 'https://app.preprod.quorna.example',
  local: location.origin,
}[environment.env];

/** Where the offer after a film leads: outside the application, so that the series stays open. */
export const offerPages: Readonly<Record<FilmKind, string>> = {
  cpf: `${environment.cmsBase}/demarches-et-informations/cpf-permis`,
  bva: `${webApp}/tunnelpaiementv2/BVA/big_pack/1`,
  bdc: `${outsideSites.forms}/rendez-vous-telephonique`,
  permis: `${webApp}/tunnelpaiementv2`,
};
