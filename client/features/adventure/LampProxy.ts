import { BattleType } from '../../../common/enums/battle.ts';
import type { active_hero_record } from '../../../common/messages.ts';
import { sealCost } from '../../../common/rules/adventure.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import type { Callback } from '../../engine/core/handler.ts';
import { HeroInfo } from '../../model/HeroInfo.ts';
import { SocketManager } from '../../net/SocketManager.ts';

interface SaveHeroInfo {
  readonly heroID: number;
  readonly saveTime: number;
}

/** The seven-star lamp: beating the prison guard lights it, and a full lamp frees a hero. */
export class LampProxy extends FeatureProxy {
  static override readonly NAME = 'LampProxy';
  /** One more than the number of heroes freed. */
  planetLv = 1;
  /** The lit stars. */
  lampCount = 0;
  /** The level of the guard who waits; 0 when none does. */
  currBossLv = 0;
  /** The hero of the last rescue, for display only. */
  lampHero: HeroInfo | undefined;
  /** Not 0 when that hero was a duplicate, which the server has turned into materials. */
  repeatStar = 0;
  /** The rescues by planet level. */
  readonly saveHeroRecord = new Map<number, SaveHeroInfo>();

  canRescueHero(): boolean {
    return this.lampCount >= GameData.tables.lamp.maxDipperLv;
  }

  canChallengeBoss(): boolean {
    return this.currBossLv !== 0;
  }

  /** Challenges the waiting guard. Returns whether the request was sent. */
  requestChanllengeBoss(): boolean {
    const { AdventureProxy, BattleFieldProxy, ItemProxy, tables } = GameData;
    const { id, amount } = sealCost(tables, this.planetLv);
    if (!this.canChallengeBoss() || !ItemProxy.hasEnoughItem(id, amount, true)) return false;
    AdventureProxy.isAdventuring = true;
    // The record comes before the reply, so without one by then no fight will end the event.
    const settle = () => {
      if (!BattleFieldProxy.hasBattle) AdventureProxy.endEvent();
    };
    const isSent = BattleFieldProxy.requestBattle(
      BattleType.LAMP,
      'c2s_lamp_seal_boss_request',
      {},
      settle,
      undefined,
      settle,
    );
    if (!isSent) settle();
    return isSent;
  }

  /** Asks for the free rescue. Returns whether the request was sent. */
  requestRescueHero(failHandler?: Callback): boolean {
    return (
      this.canRescueHero() &&
      SocketManager.sendMsg('c2s_lamp_draw_hero_request', { type: 0 }, null, undefined, failHandler)
    );
  }

  addRecord({ planet_lev = -1, hero_id = 0, time = 0 }: active_hero_record): void {
    this.saveHeroRecord.set(planet_lev, { heroID: hero_id, saveTime: time });
  }

  override simulateInit(): void {
    Object.assign(this, { lampCount: 7, planetLv: 20, currBossLv: 3, lampHero: new HeroInfo(901003, 1, 1) });
    this.addRecord({ planet_lev: 1, hero_id: 901006, time: Date.now() });
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    LampProxy: LampProxy;
  }
}
