import type { Statistics } from '../../../common/rules/player.ts';
import { FeatureProxy } from '../../app/feature.ts';

export class AchievementProxy extends FeatureProxy {
  static override readonly NAME = 'AchievementProxy';
  /** What the claimed achievements add to the hero on a position. */
  readonly positionBonuses = new Map<number, Statistics>();
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    AchievementProxy: AchievementProxy;
  }
}
