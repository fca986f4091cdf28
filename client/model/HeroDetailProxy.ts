import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { type SortKey, sortArrayWithKeys } from '../app/lists.ts';
import type { HeroInfo } from './HeroInfo.ts';

/** Who fights comes first, then who assists, then the best. Power is dear to compute: it decides among equals only. */
const order: readonly SortKey<HeroInfo>[] = [
  ({ id }) => -Number(GameData.BattleArrayProxy.getBattleArray().hasHero(id)),
  ({ id }) => -Number(GameData.BattleArrayProxy.getBattleArray().hasAssistantHero(id)),
  ({ id }) => -(GameData.tables.hero.information.get(id)?.quality ?? 0),
  hero => -hero.star,
  hero => -hero.lv,
  hero => -hero.getFighting(),
];

/** The one hero whom all hero screens are about, and the order in which they list the others. */
export class HeroDetailProxy extends FeatureProxy {
  static override readonly NAME = 'HeroDetailProxy';
  detailHero: HeroInfo | undefined;
  /** Who it was before the last `prev` or `next`. */
  oldHero: HeroInfo | undefined;
  heros: HeroInfo[] = [];

  sortHeroList(): void {
    this.heros = GameData.RoleProxy.heroInfos;
    sortArrayWithKeys(this.heros, order);
  }

  /** Goes to the hero before; false when there is none. */
  prev(): boolean {
    return this.go(-1);
  }

  next(): boolean {
    return this.go(1);
  }

  private go(by: 1 | -1): boolean {
    this.oldHero = this.detailHero;
    this.detailHero = this.heros[this.heros.indexOf(this.detailHero!) + by] ?? this.detailHero;
    return this.detailHero !== this.oldHero;
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    HeroDetailProxy: HeroDetailProxy;
  }
}
