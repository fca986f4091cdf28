import type { Statistics } from '../../../common/rules/player.ts';
import { FeatureProxy } from '../../app/feature.ts';

export class AchievementProxy extends FeatureProxy {
  static override readonly NAME = 'AchievementProxy';
  /** The statistics that claimed achievements add to the hero on each formation position. */
  readonly positionBonuses = new Map<number, Statistics>();
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    AchievementProxy: AchievementProxy;
  }
}
