import { CPFOfferType } from '../records/cpf-subscription';
import { OfferType } from '../records/offer';
import type { Payment } from '../records/payment';

type Content = 'theory' | 'experts';

/** What each offer gives for the theory: who has it already is not sold it again. */
const contents: Partial<Record<string, readonly Content[]>> = {
  [OfferType.Code]: ['theory'],
  [OfferType.CodePremium]: ['theory', 'experts'],
  [OfferType.BigPack]: ['theory', 'experts'],
  [CPFOfferType.ETGPackHours]: ['theory', 'experts'],
};

/** As purchases name them. */
const LICENCE_PACKS = [
  'big_pack',
  'pack_permis',
  'permis_complet',
  'pack_permis_sans_code',
  'conduite_seule',
  'sans_code',
];

interface Named {
  offer_type?: string | null;
  offer_name?: string | null;
}
type Bought = Pick<Payment, 'offer_name'> & { offer_type?: string | null };

const small = (text: unknown) => String(text ?? '').toLowerCase();
const isWithoutTheory = ({ offer_name }: Named) => small(offer_name).includes('sans code');

export const isLicencePack = (bought: Bought): boolean =>
  isWithoutTheory(bought) || LICENCE_PACKS.includes(small(bought.offer_type));

const contentsOf = (one: Named): readonly Content[] =>
  isWithoutTheory(one) ? [] : (contents[one.offer_type ?? ''] ?? []);

/** Whether all that `wanted` gives is among what was bought. */
export function isContained(wanted: OfferType, bought: readonly Named[]): boolean {
  const [owned, gives] = [bought.flatMap(contentsOf), contents[wanted] ?? []];
  return gives.length > 0 && gives.every((one) => owned.includes(one));
}
