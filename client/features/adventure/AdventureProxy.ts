import { EVENT_ID } from '../../../common/enums/adventure.ts';
import { BattleType } from '../../../common/enums/battle.ts';
import type { Messages } from '../../../common/messages.ts';
import { eventGold, guardStep } from '../../../common/rules/adventure.ts';
import type { EventInfo } from '../../../common/tables/adventure.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import type { Callback } from '../../engine/core/handler.ts';
import { PlayerInfo } from '../../model/PlayerInfo.ts';
import { itemOf } from '../../model/rewards.ts';

const SIMULATED_REWARD = { id: 600050, amount: 1 };

/** The present step of the adventure, as the server has decided it. */
export class AdventureProxy extends FeatureProxy {
  static override readonly NAME = 'AdventureProxy';
  /** True from a step's or a seal's request to the end of its show. Menus and counters hold still meanwhile. */
  isAdventuring = false;
  /** The steps taken on this planet level. */
  adventureCount = 0;
  /** Unset after a refused step, and after an event that the table lacks. */
  currentEvent: EventInfo | undefined;
  isWin = false;
  goldMul = 0;
  eventRewards: readonly ItemInfo[] = [];

  /** A raid's target or a guess's candidates have arrived. */
  hasAdventureTarget = false;
  adventureTargetInfo = new PlayerInfo(0);
  /** The template ids of the raid target's heroes. */
  targetHeroIDs: readonly number[] = [];
  /** The candidates of a guess. */
  adventureTargetInfos: readonly PlayerInfo[] = [];
  /** Whom the last raid caught. It is the player when the raid set the player free. */
  catchEmployee: PlayerInfo | undefined;

  /** The id of the adventure card. */
  get cardID(): number {
    return GameData.tables.adventure.cost[0]!.id;
  }

  canAdventure(): boolean {
    return GameData.ItemProxy.hasEnoughItems(GameData.tables.adventure.cost);
  }

  getEventGold(planetLv = GameData.LampProxy.planetLv): number {
    return eventGold(GameData.tables, planetLv);
  }

  getRewardGold(): number {
    return this.getEventGold() * this.goldMul;
  }

  /** The number of steps after which the guard comes. */
  getSpecificEventRequireAdventureTimes(): number | undefined {
    return guardStep(GameData.tables, GameData.LampProxy.planetLv);
  }

  /** Asks for a step. Returns false without a card. `failHandler` runs when no event will come. */
  requestAdventure(failHandler?: Callback): boolean {
    if (!GameTool.SIMULATE_LOGIN && !this.canAdventure()) return false;
    GameTool.log('前进');
    this.isAdventuring = true;
    if (GameTool.SIMULATE_LOGIN) {
      const reply = { result: 0, event_id: EVENT_ID.DRUM_STICK, is_win: true, reward: [SIMULATED_REWARD] };
      this.sendNotification('s2c_enter_adventure_response', reply);
    } else {
      const { BattleFieldProxy, ItemProxy } = GameData;
      const { answered, failed } = ItemProxy.expectGains(null, failHandler);
      const request = 'c2s_enter_adventure_request';
      BattleFieldProxy.requestBattle(BattleType.ADVENTURE, request, {}, answered, undefined, failed);
    }
    return true;
  }

  /** Frees the adventure for the next step, however the present one has ended. */
  endEvent(): void {
    this.isAdventuring = this.hasAdventureTarget = false;
    this.catchEmployee = undefined;
    this.sendNotification('ADVENTURE_EVENT_OVER');
  }

  enterEvent({
    result,
    event_id = 0,
    is_win = false,
    gold_mul = 0,
    reward,
  }: Messages['s2c_enter_adventure_response']): void {
    this.currentEvent = result ? undefined : GameData.tables.adventure.events.get(event_id);
    if (result) return;
    this.adventureCount++;
    this.isWin = is_win;
    this.goldMul = gold_mul;
    this.eventRewards = reward.map(itemOf);
  }

  finishEvent({ is_win = false, gold_mul = 0, extra = {} }: Messages['s2c_finish_adventure_response']): void {
    const { player_id, name = '', figure_url: avatar = '' } = extra;
    this.isWin = is_win;
    this.goldMul = gold_mul;
    this.catchEmployee = player_id ? Object.assign(profile(player_id), { name, avatar }) : undefined;
  }

  setTarget(notice: Messages['s2c_adventure_target_info_notify']): void {
    const { target_id = 0, target_lev: lv = 0, target_name: name = '', figure_url: avatar = '' } = notice;
    this.adventureTargetInfo = Object.assign(profile(target_id), { lv, name, avatar });
    this.targetHeroIDs = notice.hero_id;
    this.hasAdventureTarget = true;
  }

  setCandidates({ player_info }: Messages['s2c_adventure_rich_target_info_notify']): void {
    this.adventureTargetInfos = player_info.map(
      ({ player_id = 0, planet_lev: planetLv = 1, player_name: name = '', figure_url: avatar = '' }) =>
        Object.assign(profile(player_id), { planetLv, name, avatar }),
    );
    this.hasAdventureTarget = player_info.length > 0;
  }

  override simulateInit(): void {
    this.targetHeroIDs = [901002, 901005, 901006, 901007, 901008, 901009];
    this.adventureTargetInfos = [0, 1, 2].map(number =>
      Object.assign(new PlayerInfo(`PlayerID_${number}`), {
        name: `PlayerName_${number}`,
        avatar: `${1001 + number}`,
        planetLv: 1 + Math.round(Math.random() * 10),
      }),
    );
    this.eventRewards = [SIMULATED_REWARD];
  }
}

const profile = (id: PlayerInfo['id']) => GameData.FriendProxy.getOrCreatePlayer(id);

declare module '../../app/GameData.ts' {
  interface Proxies {
    AdventureProxy: AdventureProxy;
  }
}
