// How a family gains activity, and its members contribution.
import { FamilyEventID } from '../../../common/enums/family.ts';
import { SystemID } from '../../../common/ids.ts';
import type { FamilyGain } from '../../../common/rules/family.ts';
import type { TaskInfo } from '../../../common/tables/welfare.ts';
import type { Player } from '../../core/player.ts';
import type { Transaction } from '../../core/transaction.ts';
import { recordEvent } from './events.ts';
import { sendAttributes, sendFamilyInfo } from './notices.ts';
import { type Family, familyOf, levelOf } from './records.ts';

/** Books a member's gain in the family's record alone. This is all that a simulated member needs. */
export function addActivity(transaction: Transaction, family: Family, memberID: string, gain: FamilyGain): void {
  const lv = levelOf(transaction, family);
  family.activity += gain.contribution;
  family.members.get(memberID)!.activity += gain.personalContribution;
  if (levelOf(transaction, family) !== lv) sendFamilyInfo(transaction, family);
}

/** Books a member's gain and pays the contribution. The new balance follows the reply, at which clients add it. */
export function contribute(player: Player, family: Family, gain: FamilyGain): void {
  addActivity(player.transaction, family, player.id, gain);
  player.giveAfterReply([{ id: SystemID.FamilyContribution, amount: gain.personalContribution }]);
  sendAttributes(player);
}

/** Rewards a claimed daily task, if the player is in a family. */
export function contributeTask(player: Player, task: TaskInfo): void {
  const family = familyOf(player);
  if (!family || !task.contribution) return;
  contribute(player, family, task);
  const params = [player.record.user.name, task.id, task.contribution, task.personalContribution];
  recordEvent(player.transaction, family, FamilyEventID.DailyTask, ...params);
}
