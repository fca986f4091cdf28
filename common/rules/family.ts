// Families: rights by rank, limits, waiting times and the gains of donations.
import { FamilyMemberType } from '../enums/family.ts';
import type { Tables } from '../tables.ts';

const { Chief, Assistant, Normal } = FamilyMemberType;

/** The unit of the donation table's chance and multiplier. */
export const DONATE_RATIO_UNIT = 10_000;

/** Managers answer applicants, edit the notice and may cancel a dissolution. */
export const isManager = (rank: FamilyMemberType | undefined): boolean => rank === Chief || rank === Assistant;

/** The chief may expel anybody else, an assistant only normal members. */
export const canExpel = (rank: FamilyMemberType, target: FamilyMemberType): boolean => rank < target;

/** Whether one more member may get a rank, given the ranks that all members hold now. */
export function hasVacancy({ family }: Tables, ranks: readonly FamilyMemberType[], rank: FamilyMemberType): boolean {
  return ranks.filter(each => each === rank).length < (family.specialLimit.get(rank) ?? Number.POSITIVE_INFINITY);
}

export const canBeAppointed = (rank: number): rank is FamilyMemberType => rank === Assistant || rank === Normal;

export const memberLimit = ({ family }: Tables, lv: number): number => family.familyLvConfig.get(lv)?.memberLimit ?? 0;

/** The level that a family's activity has raised it to, and the experience towards the next one. */
export function familyLevel({ family }: Tables, activity: number): { lv: number; exp: number } {
  let exp = activity;
  for (const { lv, exp: needed } of family.familyLvConfig.values()) {
    if (!needed || exp < needed) return { lv, exp };
    exp -= needed;
  }
  return { lv: family.familyLvConfig.size, exp };
}

/** The ms until a player who left at `leaveTime` (0 for never) may join or found a family; negative once over. */
export const joinCooldownLeft = ({ family }: Tables, leaveTime: number, now: number): number =>
  leaveTime + family.joinCD - now;

/** Members are neither admitted nor managed in the last minute before a dissolution. */
export const isFrozen = ({ family }: Tables, destroyTime: number, now: number): boolean =>
  destroyTime !== 0 && destroyTime - family.ignoreTime <= now && now <= destroyTime;

/** The activity that the family gains, and the contribution that the member gains. */
export interface FamilyGain {
  readonly contribution: number;
  readonly personalContribution: number;
}

export interface Donation {
  readonly name: string;
  readonly type: number;
  readonly isCrit: boolean;
  readonly time: number;
}

export function donationGain({ donate }: Tables, { type, isCrit }: Pick<Donation, 'type' | 'isCrit'>): FamilyGain {
  const { contribution, personalContribution, crits } = donate.donate.get(type)!;
  const factor = isCrit ? crits / DONATE_RATIO_UNIT : 1;
  return { contribution: contribution * factor, personalContribution: personalContribution * factor };
}

/** The total of a day's donations, which opens the progress boxes. */
export const donationProgress = ({ donate }: Tables, donations: readonly Donation[]): number =>
  donations.reduce((sum, { type }) => sum + (donate.donate.get(type)?.progressValue ?? 0), 0);
