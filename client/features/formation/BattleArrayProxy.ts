import { isDeployed } from '../../../common/rules/formation.ts';
import { BattleArrayType, type Lineup } from '../../../common/rules/player.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { player } from '../../model/player.ts';
import { BattleArrayInfo } from './BattleArrayInfo.ts';

/** The player's formations and assistants. */
export class BattleArrayProxy extends FeatureProxy {
  static override readonly NAME = 'BattleArrayProxy';
  /** The formations by `BattleArrayType`, in the order in which they were first filled. */
  readonly formations = new Map<BattleArrayType, Lineup>();
  /** Hero ids by site: they assist the default formation. */
  assistants: Lineup = new Map();

  override simulateInit(): void {
    const heroes = [
      [1, 901003],
      [3, 901007],
      [4, 901002],
      [5, 901001],
      [6, 901005],
    ] as const;
    this.formations.set(BattleArrayType.Default, new Map(heroes));
  }

  getBattleArray(type: BattleArrayType = BattleArrayType.Default): BattleArrayInfo {
    return new BattleArrayInfo(type);
  }

  /** Whether the hero fights or assists in the default formation. */
  isInBattleArray(heroID: number): boolean {
    return isDeployed(player, heroID);
  }

  /** Adds a newly won hero to each formation that has room. */
  checkBattleArray(heroID: number): void {
    this.getBattleArray(BattleArrayType.Default).requestAddHero(heroID);
    this.getBattleArray(BattleArrayType.WorldBoss).requestAddHero(heroID);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    BattleArrayProxy: BattleArrayProxy;
  }
}
