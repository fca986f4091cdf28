// Raids: who may be raided, what a raid does to both shops, the enemies that it makes, and the raids that simulated
// players make on humans.
import { EVENT_ID } from '../../../common/enums/adventure.ts';
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { playerKey } from '../../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { lootParams } from '../../../common/rules/adventure.ts';
import { MAX_ENEMIES } from '../../../common/rules/friend.ts';
import { itemCount } from '../../../common/rules/items.ts';
import { lineup } from '../../../common/rules/player.ts';
import type { Tables } from '../../../common/tables.ts';
import { HOUR } from '../../../common/time.ts';
import { setDeadline } from '../../core/deadlines.ts';
import { Dice } from '../../core/dice.ts';
import type { Feature } from '../../core/feature.ts';
import { dailyRecord, type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { isFriend } from '../friend/index.ts';
import { leaveMessage } from '../inbox/messages.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { friendInfo, profileOf } from '../user/profiles.ts';
import { dismiss, employ, plunderShop, staffOf } from '../work/index.ts';
import { neighboursOf } from './neighbours.ts';
import { progressOf } from './progress.ts';

const SHIELD = 600011;
const MAX_RAIDS_SUFFERED_A_DAY = 3;
/** The share of the uncollected shop income that the loser of a raid loses. */
const PLUNDER_SHARE = 0.1;
const SIMULATED_RAID = 'simulated raid';
const SIMULATED_RAID_GAP_MS = { least: 18 * HOUR, most: 30 * HOUR };
/** Among how many players of similar power a simulated raider is looked for. */
const RAIDER_POOL_SIZE = 20;
const SIMULATED_MASTERS = 20;
const SIMULATED_WORKERS = 50;

interface RaidResult {
  isWin: boolean;
  caught?: Player;
}

/** Who has raided the player, the latest first. */
const enemiesOf = playerRecord('enemies', () => ({ ids: [] as string[] }));
const sufferedToday = dailyRecord('raids suffered', () => ({ count: 0 }));

export const canBeRaided = (target: Player): boolean => sufferedToday(target).count < MAX_RAIDS_SUFFERED_A_DAY;

/** Makes a player the target of the pending raid, and shows it to the raider. */
export function offerRaid(raider: Player, { id, lv, record }: Player): void {
  progressOf(raider).pending = { kind: 'raid', target: id };
  raider.send('s2c_adventure_target_info_notify', {
    target_id: id,
    target_lev: lv,
    target_name: record.user.name,
    hero_id: [...lineup(record).values()],
    figure_url: record.user.avatar,
  });
}

export function drawRaidOutcome(tables: Tables, dice: Dice): boolean {
  const { rewardStatuses } = tables.adventure.events.get(EVENT_ID.ATTACK_FRIEND)!;
  return dice.draw([...rewardStatuses.values()]).status === 1;
}

function addEnemy(player: Player, enemy: Player): void {
  const { transaction } = player;
  const enemies = enemiesOf(player);
  enemies.ids = [enemy.id, ...enemies.ids.filter(id => id !== enemy.id)].slice(0, MAX_ENEMIES);
  const info = friendInfo(profileOf(transaction, enemy.id)!);
  player.send('s2c_enemy_add_notify', { enemy: { ...info, add_time: transaction.now } });
}

/** Whom a won raid catches. A raider who beats its own master catches itself, and so is free. */
function chooseCatch(raider: Player, target: Player, dice: Dice): Player | undefined {
  const [own, theirs] = [staffOf(raider), staffOf(target)];
  if (own.master === target.id) return raider;
  if (!own.hasRoom) return undefined;
  if (!theirs.master) return target;
  return theirs.employees.length ? raider.transaction.player(dice.pick(theirs.employees)) : undefined;
}

/**
 * Does to the target, and to the workers, what a raid does. A shield of the target turns a hit into a lost raid, and is
 * used up. The caller pays the raider.
 */
export function settleRaid(raider: Player, target: Player, isHit: boolean, dice: Dice): RaidResult {
  sufferedToday(target).count++;
  addEnemy(target, raider);
  if (!isHit) {
    leaveMessage(target, MessageEventID.RAID_MISSED, raider);
    return { isWin: false };
  }
  if (itemCount(target.record, SHIELD) > 0) {
    target.take([{ id: SHIELD, amount: 1 }]);
    leaveMessage(target, MessageEventID.RAID_REPELLED, raider);
    return { isWin: false };
  }
  const losses = lootParams(plunderShop(target, PLUNDER_SHARE));
  const tellTarget = (event: number, ...names: string[]) =>
    leaveMessage(target, event, raider, [], [...names, ...losses]);
  const caught = chooseCatch(raider, target, dice);
  if (caught === raider) dismiss(target, raider);
  else if (caught) employ(raider, caught);

  if (!caught) tellTarget(MessageEventID.BE_PLUNDERED);
  else if (caught === raider) tellTarget(MessageEventID.WORKER_ESCAPED);
  else if (caught === target) tellTarget(MessageEventID.BE_CAUGHT);
  else {
    tellTarget(MessageEventID.WORKER_TAKEN, caught.record.user.name);
    leaveMessage(caught, MessageEventID.NEW_MASTER, raider, [], [target.record.user.name]);
  }
  return { isWin: true, caught };
}

/** Plans the next raid of a simulated player on this one. Counting from now makes days of downtime bring one raid. */
export function planSimulatedRaid(player: Player): void {
  const { transaction } = player;
  const gap = player.dice('raid gap').number(SIMULATED_RAID_GAP_MS.least, SIMULATED_RAID_GAP_MS.most);
  setDeadline(transaction, SIMULATED_RAID, player.id, transaction.now + gap);
}

export const raids: Feature = {
  signIn(player) {
    // The latest goes last: the client adds new enemies at the end, and drops the first when its list is full.
    player.send('s2c_enemy_list_notify', { player_id: enemiesOf.read(player).ids.toReversed() });
  },

  upgrades: {
    'simulated players work for each other': {
      world(transaction) {
        const ids = new Dice(1).several(simulatedPlayers, SIMULATED_MASTERS + SIMULATED_WORKERS);
        const players = ids.map(id => transaction.player(id)!).sort((a, b) => b.lv - a.lv);
        for (const [index, worker] of players.slice(SIMULATED_MASTERS).entries()) {
          const master = players[index % SIMULATED_MASTERS]!;
          if (!staffOf(worker).master && staffOf(master).hasRoom) employ(master, worker);
        }
      },
    },
  },

  deadlines: {
    [SIMULATED_RAID](transaction, id) {
      const target = transaction.player(id)!;
      const dice = target.dice(SIMULATED_RAID);
      planSimulatedRaid(target);
      if (!canBeRaided(target)) return;
      const neighbour = neighboursOf(target, RAIDER_POOL_SIZE, dice).find(other => simulatedPlayers.includes(other));
      const raider = transaction.player(neighbour ?? dice.pick(simulatedPlayers))!;
      settleRaid(raider, target, drawRaidOutcome(target.tables, dice), dice);
    },
  },

  requests: {
    c2s_adventure_select_target_request(player, { target_id = 0 }) {
      if (progressOf(player).pending?.kind !== 'raid') refuse(MSG_ERROR_CODE.eEC_Adventure_NotInAdventure);
      const id = playerKey(target_id);
      const isKnown = isFriend(player, id) || enemiesOf.read(player).ids.includes(id) || staffOf(player).master === id;
      const target = (isKnown && player.transaction.player(id)) || refuse(MSG_ERROR_CODE.eEC_Friend_NotMyFriend);
      if (!canBeRaided(target)) refuse(MSG_ERROR_CODE.eEC_Adventure_TargetHasBeenStolenMuchTimes);
      offerRaid(player, target);
      return {};
    },
  },
};
