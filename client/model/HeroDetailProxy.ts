import { refuseEquipStep } from '../../common/rules/equipment.ts';
import { WEAPON_SLOT, wornEquips } from '../../common/rules/equipment-best.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { type SortKey, sortArrayWithKeys } from '../app/lists.ts';
import type { HeroInfo } from './HeroInfo.ts';
import { player } from './player.ts';

/** The heroes' sort order: fighters, then assistants, then the best. Power is costly to compute, so it comes last. */
const order: readonly SortKey<HeroInfo>[] = [
  ({ id }) => -Number(GameData.BattleArrayProxy.getBattleArray().hasHero(id)),
  ({ id }) => -Number(GameData.BattleArrayProxy.getBattleArray().hasAssistantHero(id)),
  ({ id }) => -(GameData.tables.hero.information.get(id)?.quality ?? 0),
  hero => -hero.star,
  hero => -hero.lv,
  hero => -hero.getFighting(),
];

/** The hero that the hero screens currently show, and the order in which they page through all heroes. */
export class HeroDetailProxy extends FeatureProxy {
  static override readonly NAME = 'HeroDetailProxy';
  detailHero: HeroInfo | undefined;
  /** The hero that was shown before the last `prev` or `next`. */
  oldHero: HeroInfo | undefined;
  heros: HeroInfo[] = [];

  sortHeroList(): void {
    this.heros = GameData.RoleProxy.heroInfos;
    sortArrayWithKeys(this.heros, order);
  }

  /** A hero whose weapon can be stepped up now, or else any who wears one. */
  findArmedHero(): HeroInfo | undefined {
    const { tables } = GameData;
    const weaponOf = ({ id }: HeroInfo) => wornEquips(tables, player, id).get(WEAPON_SLOT);
    const armed = this.heros.filter(weaponOf);
    return armed.find(hero => !refuseEquipStep(tables, player, weaponOf(hero)!)) ?? armed[0];
  }

  /** Selects the previous hero. Returns false if there is none. */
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
