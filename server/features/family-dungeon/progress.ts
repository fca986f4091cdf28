// A family's way through the dungeon, and the steps that change it, for humans and simulated members alike.
// The steps check nothing and give nothing: the request handlers do.
import { FamilyDungeonType } from '../../../common/enums/family.ts';
import type { family_dungeon_history } from '../../../common/messages.ts';
import {
  type BoxClaim,
  currentCheckpoint,
  isChapterPassed,
  passedAfterReset,
} from '../../../common/rules/family-dungeon.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { startOfDay } from '../../../common/time.ts';
import { dailyRecord, type Player } from '../../core/player.ts';
import type { Transaction } from '../../core/transaction.ts';
import { type Fight, fight, monsterSide, withStart } from '../battle/index.ts';
import { nextRecordTime } from '../family/events.ts';
import { sendToMembers } from '../family/notices.ts';
import { familyRecord, type ReadonlyFamily } from '../family/records.ts';
import { addDamage, recordPass } from './rankings.ts';

/** The chat shows all tries that are kept, so more would bury what the members have said. */
const KEPT_TRIES = 20;

const newRound = (passed = 0) => ({
  /** The id of the highest checkpoint that was passed or skipped; 0 for none. */
  passed,
  /** By chapter id. A chapter that the reset skipped whole has no time, and so no box. */
  completeTimes: new Map<number, number>(),
  /** What the members drew: by chapter id, then by player id. */
  boxes: new Map<number, Map<string, ItemInfo>>(),
});
type Round = ReturnType<typeof newRound>;

export const dungeonOf = familyRecord('dungeon', () => ({
  /** This round and the last one, indexed by `FamilyDungeonRound`. */
  rounds: [newRound(), newRound()] as [Round, Round],
  /** The current guards' health by position; empty until somebody has fought them. */
  monsterHp: new Map<number, number>(),
  /** The damage of this round: by checkpoint id, then by player id. */
  damage: new Map<number, Map<string, number>>(),
  resetTime: 0,
  /** Newest first. */
  history: [] as family_dungeon_history[],
}));

/** A player's tries of the day, in whichever family. */
export const triesToday = dailyRecord('family dungeon tries', () => ({ times: 0, buyTimes: 0 }));

export const passedBy = (transaction: Transaction, { id }: ReadonlyFamily): number =>
  dungeonOf.read(transaction, id).rounds[0].passed;

export const wasResetToday = (transaction: Transaction, { id }: ReadonlyFamily): boolean =>
  startOfDay(dungeonOf.read(transaction, id).resetTime) === startOfDay(transaction.now);

export function dungeonInfo(transaction: Transaction, family: ReadonlyFamily) {
  const { rounds, monsterHp } = dungeonOf.read(transaction, family.id);
  return {
    type: FamilyDungeonType.Normal,
    pass: rounds.map(({ passed }, reward_type) => ({
      reward_type,
      pass_lv: Array.from({ length: passed }, (_, index) => index + 1),
    })),
    mon_hp: Array.from(monsterHp, ([pos, hp]) => ({ pos, hp })),
    reset_count: Number(wasResetToday(transaction, family)),
    chapter_info: rounds.map(({ completeTimes }, round) => ({
      type: round,
      chapter: Array.from(completeTimes, ([id, complete_time]) => ({ id, complete_time })),
    })),
  };
}

/** Spends one of a member's tries on the current guards, whose wounds stay. */
export function attackGuards(player: Player, family: ReadonlyFamily): Fight {
  const { transaction, tables } = player;
  const dungeon = dungeonOf(transaction, family.id);
  const { id, name, monsters } = currentCheckpoint(tables, dungeon.rounds[0].passed);
  const guards = withStart(monsterSide(tables, monsters, { name }), ({ site }) => ({
    hp: dungeon.monsterHp.get(site),
  }));
  const battle = fight(player, guards);
  const { combatants, hpLost } = battle.defender;

  triesToday(player).times++;
  const damage = dungeon.damage.get(id) ?? new Map<string, number>();
  dungeon.damage.set(id, damage.set(player.id, (damage.get(player.id) ?? 0) + hpLost));
  addDamage(player, hpLost);
  const entry = { name: player.record.user.name, time: nextRecordTime(transaction, family.id) };
  dungeon.history = [entry, ...dungeon.history].slice(0, KEPT_TRIES);
  dungeon.monsterHp = new Map(combatants.map(({ site, hp }) => [site, hp]));
  if (battle.isWin) passCheckpoint(transaction, family);
  return battle;
}

export function passCheckpoint(transaction: Transaction, family: ReadonlyFamily): void {
  const { tables } = transaction.game;
  const { rounds, monsterHp } = dungeonOf(transaction, family.id);
  const [round] = rounds;
  const { id, chapterID } = currentCheckpoint(tables, round.passed);
  round.passed = id;
  monsterHp.clear();
  if (isChapterPassed(tables, chapterID, id)) round.completeTimes.set(chapterID, transaction.now);
  recordPass(transaction, family, id);
}

/** Starts the dungeon anew, and shows the new guards to the members who are online. */
export function startNewRound(transaction: Transaction, family: ReadonlyFamily): void {
  const dungeon = dungeonOf(transaction, family.id);
  const [ended] = dungeon.rounds;
  dungeon.rounds = [newRound(passedAfterReset(transaction.game.tables, ended.passed)), ended];
  dungeon.monsterHp.clear();
  dungeon.damage.clear();
  dungeon.resetTime = transaction.now;
  sendToMembers(transaction, family, 's2c_family_dungeon_info_ret', dungeonInfo(transaction, family));
}

export function boxClaim(
  { transaction, id }: Player,
  family: ReadonlyFamily,
  chapter: number,
  round: number,
): BoxClaim {
  const state = dungeonOf.read(transaction, family.id).rounds[round];
  return {
    round,
    isTaken: !!state?.boxes.get(chapter)?.has(id),
    completeTime: state?.completeTimes.get(chapter) ?? 0,
    joinTime: family.members.get(id)!.joinTime,
  };
}

/** Draws a member's item from a chapter's box, and records it for the others to see. */
export function openBox(player: Player, family: ReadonlyFamily, chapter: number, round: number): ItemInfo {
  const { boxItems } = player.tables.family_chapter.chapter.get(chapter)!;
  const { id, amount } = player.dice('family dungeon box').draw(boxItems);
  const { boxes } = dungeonOf(player.transaction, family.id).rounds[round]!;
  boxes.set(chapter, (boxes.get(chapter) ?? new Map()).set(player.id, { id, amount }));
  return { id, amount };
}
