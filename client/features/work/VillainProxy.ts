import { RankingType } from '../../../common/enums/ranking.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import type { RankingInfo } from '../../model/RankingInfo.ts';

/** The board of the worst villains. Unlike the other boards it has a fixed length and is loaded once a sign-in. */
export class VillainProxy extends FeatureProxy {
  static override readonly NAME = 'VillainProxy';
  private needUpdata = true;

  get allMax(): number {
    return GameData.tables.villain_ranking.allMax;
  }

  get villain(): RankingInfo {
    return GameData.RankingProxy.getRanking(RankingType.Villain);
  }

  override signInBegins(): void {
    this.needUpdata = true;
  }

  load(): void {
    if (!this.needUpdata) return;
    this.needUpdata = false;
    this.villain.total = this.allMax;
    this.villain.requestFirstPage();
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    VillainProxy: VillainProxy;
  }
}
