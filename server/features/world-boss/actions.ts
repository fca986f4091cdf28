// What humans and simulated players do alike: join, fire and open boxes; and the mails at the window's end.

import { MessageEventID } from '../../../common/enums/inbox.ts';
import type { world_boss_treasure_record } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { BattleArrayType, lineup } from '../../../common/rules/player.ts';
import { heroStatistics } from '../../../common/rules/statistics.ts';
import {
  isBoxPeriod,
  isWindowOpen,
  placeReward,
  shotDamage,
  shotReward,
  type Volley,
  volleysAfterShot,
  windowOf,
} from '../../../common/rules/world-boss.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { setDeadline } from '../../core/deadlines.ts';
import type { Player } from '../../core/player.ts';
import { EVERYONE, refuse, type Transaction } from '../../core/transaction.ts';
import { sendMail } from '../inbox/mail.ts';
import { playerBrief } from '../user/profiles.ts';
import { type BoxOpening, boxLogOf, byDamage, emptyStandings, gunnerOf, planetOf, standingsOf } from './records.ts';

export const WINDOW_END = 'world boss window ends';
/** How many of the day's box openings are kept. */
const KEPT_OPENINGS = 200;

export const gunLineup = ({ record }: Player) => lineup(record, BattleArrayType.WorldBoss);

function checkWindow({ tables, transaction }: Player): void {
  if (!isWindowOpen(tables, transaction.now)) refuse(MSG_ERROR_CODE.eEC_WorldBoss_NotOpen);
}

/** The record of a player who has joined the running window. Refuses any other player. */
export function activeGunner(player: Player) {
  checkWindow(player);
  const gunner = gunnerOf(player);
  return gunner.hasJoined ? gunner : refuse(MSG_ERROR_CODE.eEC_WorldBoss_NotJoined);
}

export function join(player: Player): void {
  const { tables, transaction } = player;
  const gunner = gunnerOf(player);
  if (player.lv < tables.world_boss.openLv) refuse(MSG_ERROR_CODE.eEC_LessLevel);
  checkWindow(player);
  if (gunner.hasJoined) refuse(MSG_ERROR_CODE.eEC_WorldBoss_AlreadyJoined);
  if (!gunLineup(player).size) refuse(MSG_ERROR_CODE.eEC_BattleArray_EmptyIsInvalid);
  gunner.hasJoined = true;
  gunner.boxes = tables.world_boss.boxes.participate;
  beginStandings(transaction);
}

/** The first player to join a window replaces the standings of the last one. */
function beginStandings(transaction: Transaction): void {
  const { begin, end } = windowOf(transaction.game.tables, transaction.now);
  if (standingsOf.read(transaction).opened === begin) return;
  // After a day's downtime, a join may come before the old window's deadline has run.
  mailRewards(transaction);
  Object.assign(standingsOf(transaction), emptyStandings(), { opened: begin });
  setDeadline(transaction, WINDOW_END, 'all', end);
}

/** The volleys that a shot now would lead to; none while all heroes rest. */
export function volleysIfFired(player: Player): Volley[] {
  const { volleys, lastShotTime } = gunnerOf(player);
  return volleysAfterShot(player.tables, gunLineup(player), volleys, lastShotTime, player.transaction.now);
}

export function fire(player: Player, shellID: number): { damage: number; isLastHit: boolean } {
  const { tables, transaction, record } = player;
  const gunner = activeGunner(player);
  if (!tables.world_boss.shell.has(shellID)) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
  gunner.volleys = volleysIfFired(player);
  gunner.lastShotTime = transaction.now;
  const { position } = gunner.volleys[0] ?? refuse(MSG_ERROR_CODE.eEC_WorldBoss_Cooldown);
  const { atk } = heroStatistics(tables, record, player.hero(gunLineup(player).get(position)!));
  const damage = shotDamage(tables, atk, gunner.inspires, shellID);
  player.give(shotReward(tables, player.lv));

  const standings = standingsOf(transaction);
  if (damage) standings.damage.set(player.id, (standings.damage.get(player.id) ?? 0) + damage);
  const isLastHit = damagePlanet(transaction, damage);
  if (isLastHit) {
    standings.lastHits.push(player.id);
    gunner.boxes += tables.world_boss.boxes.final;
  }
  return { damage, isLastHit };
}

/** Returns whether the planet is destroyed. The next one then takes its place; the last one of the table comes again. */
function damagePlanet(transaction: Transaction, damage: number): boolean {
  const planet = planetOf(transaction);
  planet.hp -= damage;
  if (planet.hp > 0) return false;
  const { boss } = transaction.game.tables.world_boss;
  const { lv, hp } = boss.get(planet.lv + 1) ?? boss.get(planet.lv)!;
  transaction.sendAfterReply(EVERYONE, 's2c_world_boss_dead_notify', { dead_boss_lev: planet.lv, next_boss_lev: lv });
  Object.assign(planet, { lv, hp });
  return true;
}

/** Mails the rewards for places and last hits, unless that has been done. */
export function mailRewards(transaction: Transaction): void {
  const { tables } = transaction.game;
  const standings = standingsOf(transaction);
  if (standings.isPaid) return;
  standings.isPaid = true;
  const mail = (id: string, event: number, items: readonly ItemInfo[], ...more: number[]) =>
    sendMail(transaction.player(id)!, {
      event,
      titleParams: [],
      params: [standings.opened, ...more].map(String),
      items,
    });
  for (const [index, [id]] of byDamage(standings.damage).entries()) {
    const items = placeReward(tables, index + 1);
    if (items.length) mail(id, MessageEventID.WORLD_BOSS_PLACE, items, index + 1);
  }
  for (const id of standings.lastHits) mail(id, MessageEventID.WORLD_BOSS_LAST_HIT, tables.world_boss.finalReward);
}

export function openBox(player: Player): ItemInfo {
  const { tables, transaction } = player;
  const gunner = gunnerOf(player);
  if (!isBoxPeriod(tables, transaction.now) || !gunner.boxes) refuse(MSG_ERROR_CODE.eEC_WorldBoss_NoTreasure);
  gunner.boxes--;
  const dice = player.dice('world boss box');
  const { id, least, most } = dice.draw(tables.world_boss.boxReward);
  const prize = { id, amount: dice.number(least, most) };
  player.give([prize]);

  const opening = { time: transaction.now, playerID: player.id, prize };
  const log = boxLogOf(transaction);
  log.openings = [...log.openings, opening].slice(-KEPT_OPENINGS);
  transaction.send(EVERYONE, 's2c_world_boss_treasure_reward_notify', { record: openingData(transaction, opening) });
  return prize;
}

export function openingData(transaction: Transaction, opening: BoxOpening): world_boss_treasure_record {
  const { time, playerID, prize } = opening;
  return { time, player_info: playerBrief(transaction, playerID), item_id: prize.id, item_num: prize.amount };
}
