import { BaseModel } from '../../core/records/base-model';

export interface BadgeCategory {
  readonly id: number;
  readonly text: string;
  readonly classId: string;
}

/** Something to achieve, and whether this account has. */
export class Badge extends BaseModel {
  declare readonly id: string;
  /** What everybody calls it by, such as "download_app". */
  declare readonly name: string;
  /** May hold markup. */
  declare readonly title: string;
  /** What to do for it. */
  declare readonly subtitle: string;
  declare readonly description: string | null;
  /** Null for one that this version does not know: no list by category shows it. */
  declare readonly category: BadgeCategory | null;
  declare readonly obtained_at: string | null;
  declare readonly premium: boolean;
  /** What the button that leads to it says and opens; empty without one. */
  declare readonly cta: string;
  declare readonly cta_path: string;
  declare readonly position: number;
  /** Badges of one group are the levels of one achievement. */
  declare readonly group_name: string | null;
  /** The level, from 1. */
  declare readonly group_position: number;
  /** Lists show one level of a group: the one obtained last, else the first. */
  declare readonly displayable: boolean;
}

export interface BadgesByCategory {
  readonly category: BadgeCategory;
  /** Every level counts. */
  readonly badges: readonly Badge[];
  readonly totalBadges: number;
  readonly totalObtainedBadges: number;
}
