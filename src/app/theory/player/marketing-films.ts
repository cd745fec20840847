import { environment } from '../../../environments/environment';
import { callBackForm } from '../../../environments/films-and-forms';
import { promotionalFilms, type FilmKind } from '../../../environments/promotional-films';
import type { BannerInfo } from '../../shell/marketing-modal/modal-marketing-component';

/** A film that takes the place of an offer, and the offer that follows it. */
export interface Film {
  kind: FilmKind;
  src: string;
  item: BannerInfo;
}

export const films: readonly Film[] = promotionalFilms.map(({ kind, name, src }) => ({
  kind,
  src,
  item: {
    item_id: kind === 'cpf' ? 'permis_cpf' : 'big_pack',
    item_promo_type: 'regular',
    item_location_format: 'video',
    item_promo_content: name,
  },
}));

const { cmsBase, webApp } = environment;

/** Where the offer after a film leads: outside the application, so that the series stays open. */
export const offerPages: Readonly<Record<FilmKind, string>> = {
  cpf: `${cmsBase}/demarches-et-informations/cpf-permis`,
  bva: `${webApp}/tunnelpaiementv2/BVA/big_pack/1`,
  bdc: callBackForm,
  permis: `${webApp}/tunnelpaiementv2`,
};
