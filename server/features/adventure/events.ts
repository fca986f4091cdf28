// What each adventure event does. The notices that an event's screen needs are sent here, and so before the reply.
import { EVENT_ID } from '../../../common/enums/adventure.ts';
import { SystemID } from '../../../common/ids.ts';
import { eventGold, rowAtLevel } from '../../../common/rules/adventure.ts';
import { sumItems } from '../../../common/rules/items.ts';
import { lineup } from '../../../common/rules/player.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import type { EventInfo } from '../../../common/tables/adventure.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Dice } from '../../core/dice.ts';
import type { Player } from '../../core/player.ts';
import { fight, monsterSide, playerSide } from '../battle/index.ts';
import { drawTokens } from '../time-activity/drops.ts';
import { neighboursOf } from './neighbours.ts';
import { lampData, planetLevel, progressOf, takeOrder } from './progress.ts';
import { canBeRaided, offerRaid } from './raids.ts';

interface EventResult {
  is_win: boolean;
  gold_mul?: number;
  reward?: readonly ItemInfo[];
}

/** Returns nothing, and changes nothing, when the event cannot happen to this player now. */
type EventHandler = (player: Player, event: EventInfo, dice: Dice) => EventResult | undefined;

/** Wild monsters are met often, so they are weak enough to fall quickly. */
const WILD_POWER_SHARE = 0.5;
const WILD_DROPS = 3;
const FOUND_DROPS = 2;
const GUESS_CANDIDATES = 3;
/** Among how many players of similar power an opponent is drawn. */
const DUEL_POOL_SIZE = 5;
const RAID_POOL_SIZE = 30;

const outcomeOf = (event: EventInfo, isWin: boolean) => event.rewardStatuses.get(Number(isWin))!;

export function drawMultiplier(player: Player, event: EventInfo, isWin: boolean, dice: Dice): number {
  const { least, most } = outcomeOf(event, isWin);
  return takeOrder(player, 'multiplier') ?? dice.number(least, most);
}

export function giveEventGold(player: Player, multiplier: number): void {
  player.give([{ id: SystemID.GOLD, amount: eventGold(player.tables, planetLevel(player)) * multiplier }]);
}

function drawGoods(player: Player, count: number, dice: Dice): ItemInfo[] {
  const { goods } = rowAtLevel(player.tables.adventure.eventGoods, planetLevel(player));
  return sumItems(Array.from({ length: count }, () => dice.draw(goods)));
}

const findGold: EventHandler = (player, event, dice) => {
  const gold_mul = drawMultiplier(player, event, true, dice);
  giveEventGold(player, gold_mul);
  return { is_win: true, gold_mul };
};

const findTreat: EventHandler = (player, event) => {
  player.give(outcomeOf(event, true).rewards);
  return { is_win: true };
};

export const eventHandlers: Readonly<Record<number, EventHandler>> = {
  [EVENT_ID.TREASURE_BOX]: findGold,
  [EVENT_ID.TREASURY]: findGold,
  [EVENT_ID.FORTUNE_CAT]: findGold,
  [EVENT_ID.DRUM_STICK]: findTreat,
  [EVENT_ID.BEAUTY_SHOWER]: findTreat,

  [EVENT_ID.DROP_ITEM](player, _event, dice) {
    const reward = drawGoods(player, FOUND_DROPS, dice);
    player.give(reward);
    return { is_win: true, reward };
  },

  [EVENT_ID.BOSS](player) {
    progressOf(player).isGuardWaiting = true;
    player.sendAfterReply('s2c_lamp_data_notify', lampData(player));
    return { is_win: true };
  },

  [EVENT_ID.BATTLE](player, _event, dice) {
    const { tables, record, lv } = player;
    const heroCount = lineup(record).size;
    if (!heroCount) return undefined;
    const packs = tables.adventure.wildPacks.filter(({ lamp_lv }) => lamp_lv <= planetLevel(player));
    const pack = dice.pick(packs).monsters.slice(0, heroCount);
    const combat = Math.ceil((lineupPower(tables, record) * WILD_POWER_SHARE) / pack.length);
    const monsters = pack.map(monster => ({ ...monster, combat }));
    const battle = fight(player, monsterSide(tables, monsters, { name: '野怪', lv }));
    const reward = battle.isWin ? [...drawGoods(player, WILD_DROPS, dice), ...drawTokens(player)] : [];
    player.give(reward);
    battle.send(reward);
    return { is_win: battle.isWin, reward };
  },

  [EVENT_ID.PK](player, event, dice) {
    const [opponent] = neighboursOf(player, DUEL_POOL_SIZE, dice);
    if (!opponent || !lineup(player.record).size) return undefined;
    const battle = fight(player, playerSide(player.transaction.player(opponent)!));
    const reward = outcomeOf(event, battle.isWin).rewards;
    player.give(reward);
    battle.send(reward);
    return { is_win: battle.isWin, reward };
  },

  [EVENT_ID.ATTACK_FRIEND](player, _event, dice) {
    const { transaction } = player;
    const target = neighboursOf(player, RAID_POOL_SIZE, dice).find(id => canBeRaided(transaction.player(id)!));
    if (!target) return undefined;
    offerRaid(player, transaction.player(target)!);
    return { is_win: false };
  },

  [EVENT_ID.GUESS_RICH](player, _event, dice) {
    const candidates = neighboursOf(player, RAID_POOL_SIZE, dice).slice(0, GUESS_CANDIDATES);
    if (candidates.length < GUESS_CANDIDATES) return undefined;
    progressOf(player).pending = { kind: 'guess', candidates, richest: dice.pick(candidates) };
    const player_info = candidates.map(player_id => {
      const candidate = player.transaction.player(player_id)!;
      const { name, avatar } = candidate.record.user;
      return { player_id, planet_lev: planetLevel(candidate), player_name: name, figure_url: avatar };
    });
    player.send('s2c_adventure_rich_target_info_notify', { player_info });
    return { is_win: false };
  },
};
