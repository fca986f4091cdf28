// What is stored of families. A family's main record holds its members and applicants; its log, chat, donations and
// dungeon are records of their own (`familyRecord`), which are loaded only when needed and end with the family.
import { FamilyMemberType } from '../../../common/enums/family.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { familyLevel } from '../../../common/rules/family.ts';
import { dailyRecord, type Player, playerRecord } from '../../core/player.ts';
import type { Frozen } from '../../core/records.ts';
import { refuse, sharedRecord, type Transaction } from '../../core/transaction.ts';

export interface Member {
  type: FamilyMemberType;
  /** The contribution that the member has earned in this family. */
  activity: number;
  joinTime: number;
}

export interface Family {
  /** Ids are never reused. */
  readonly id: number;
  readonly name: string;
  /** All activity ever earned. It orders the list of families and decides the level. */
  activity: number;
  notice: string;
  /** When the family will be dissolved; 0 if it will not. */
  destroyTime: number;
  /** By player id. */
  readonly members: Map<string, Member>;
  /** Player ids, in the order of their applications. */
  readonly applicants: Set<string>;
}

export type ReadonlyFamily = Frozen<Family>;

const FAMILY_PREFIX = 'family/';
const recordsPrefix = (familyID: number) => `family records/${familyID}/`;

const lastFamily = sharedRecord('last family', () => ({ id: 0 }));

export const membership = playerRecord(
  'membership',
  () => ({
    /** 0 for none. */
    familyID: 0,
    /** When the player last left a family by choice; 0 for never. */
    leaveTime: 0,
    /** The ids of the families that the player has applied to. */
    applications: [] as number[],
  }),
  ['leaveTime'],
);

/** A player's own donations and claimed progress boxes of the day, in whichever family. */
export const donorToday = dailyRecord('donor', () => ({ count: 0, claimedBoxes: [] as number[] }));

export const findFamily = (transaction: Transaction, id: number): Family | undefined =>
  transaction.find<Family>(FAMILY_PREFIX + id);

export const familyOf = (player: Player): Family | undefined =>
  findFamily(player.transaction, membership.read(player).familyID);

/** The player's family. Refuses a player who has none. */
export const ownFamily = (player: Player): Family => familyOf(player) ?? refuse(MSG_ERROR_CODE.eEC_Family_NotInFamily);

/** All families, the most active first. */
export function rankedFamilies(transaction: Transaction): ReadonlyFamily[] {
  const families = transaction.keys(FAMILY_PREFIX).map(key => transaction.read<Family>(key)!);
  return families.sort((a, b) => b.activity - a.activity || a.id - b.id);
}

export const levelOf = ({ game }: Transaction, family: ReadonlyFamily): number =>
  familyLevel(game.tables, family.activity).lv;

export const chiefOf = ({ members }: ReadonlyFamily): string =>
  [...members.keys()].find(id => members.get(id)!.type === FamilyMemberType.Chief)!;

export function createFamilyRecord(transaction: Transaction, name: string): Family {
  const id = ++lastFamily(transaction).id;
  const family = { id, name, activity: 0, notice: '', destroyTime: 0 };
  return transaction.put<Family>(FAMILY_PREFIX + id, { ...family, members: new Map(), applicants: new Set() });
}

export function deleteFamilyRecords(transaction: Transaction, familyID: number): void {
  for (const key of [FAMILY_PREFIX + familyID, ...transaction.keys(recordsPrefix(familyID))]) transaction.delete(key);
}

/** Called, it gives the draft of a family's record. `read` gives the same record without drafting it. */
export interface FamilyRecordAccess<T> {
  (transaction: Transaction, familyID: number): T;
  read(transaction: Transaction, familyID: number): Frozen<T>;
}

/** Declares a record that each family has. It is deleted when the family is dissolved. */
export function familyRecord<T extends object>(name: string, initial: () => T): FamilyRecordAccess<T> {
  const key = (familyID: number) => recordsPrefix(familyID) + name;
  return Object.assign((transaction: Transaction, familyID: number) => transaction.open(key(familyID), initial), {
    read: (transaction: Transaction, familyID: number) => transaction.readOr(key(familyID), initial),
  });
}
