import { BaseModel } from './base-model';
import { documents, withNumbers } from './documents';
import type { GearType } from './gearbox';

export enum OfferType {
  /** The licence pack. */
  BigPack = 'big_pack',
  SmallPack = 'small_pack',
  /** Driving hours, bought one by one. */
  Hour = 'hour',
  Eval = 'eval',
  Code = 'code',
  CodePremium = 'code_premium',
  CodeExam = 'code_exam',
  DrivingExam = 'driving_exam',
  /** Packs of `min_quantity` driving hours. */
  HourPack = 'hour_pack',
}

export interface OfferCampaign {
  name: string;
  starts_at: string;
  ends_at: string;
}

const NUMBERS = ['amount', 'discount', 'credits', 'min_quantity', 'max_quantity'];

/** Something that the school sells. */
export class Offer extends BaseModel {
  declare readonly id: string;
  declare readonly offer_type: OfferType;
  /** In euros, like the discount, which holds during the campaign. */
  declare readonly amount: number;
  declare readonly max_quantity: number;
  declare readonly min_quantity: number;
  declare readonly discount: number;
  declare readonly offer_campaign: readonly OfferCampaign[];
  /** For the school's own use. */
  declare readonly name: string;
  /** Driving hours. */
  declare readonly credits: number;
  declare readonly code: unknown;
  declare readonly code_exam_credits: number;
  declare readonly active: unknown;
  /** Empty for offers without driving. */
  declare readonly offer_credit_type: GearType | '' | null;
  declare readonly title: string;
  declare readonly description: string;
  declare readonly text: string;
  declare readonly display_offer_type: 'code' | 'conduite';
  declare readonly price_desc: number | string | null;
  declare readonly ranking: unknown;
  declare readonly key_points: unknown;
  declare readonly displayable: boolean;
  declare readonly special_offer: boolean;
  declare readonly created_at: string;
  declare readonly updated_at: string;
}

const allOffers = documents(
  ({ id, attributes }) => new Offer({ ...withNumbers(attributes, NUMBERS), id }),
);

/** Without those that the school keeps for its own tests. */
export function buildOffersFromRawData(answer: unknown): readonly Offer[] {
  return allOffers(answer).filter(({ name }) => !String(name).startsWith('Sample'));
}
