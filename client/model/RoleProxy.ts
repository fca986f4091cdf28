import type { hero_data } from '../../common/messages.ts';
import { levelCost } from '../../common/rules/hero-growth.ts';
import { roleTemplate } from '../../common/rules/statistics.ts';
import type { RoleTemplateInfo } from '../../common/tables/hero.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { OwnedRecords } from '../app/OwnedRecords.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { showGain } from './gains.ts';
import { HeroInfo } from './HeroInfo.ts';

const tellLevels = (id: number, lev_up_count: number) =>
  SocketManager.sendMsg('c2s_hero_level_up_request', { id, lev_up_count });

/** The player's heroes. */
export class RoleProxy extends FeatureProxy {
  static override readonly NAME = 'RoleProxy';
  readonly heroInfoDic = new OwnedRecords<HeroInfo>();
  protected override readonly ownedRecords = [this.heroInfoDic];

  override simulateInit(): void {
    for (const [index, id] of [...GameData.tables.hero.information.keys()].entries()) {
      const upTo = (most: number) => Math.ceil(Math.random() * most);
      this.heroInfoDic.set(id, index % 5 ? new HeroInfo(id, upTo(20), upTo(5)) : new HeroInfo(id, 20));
    }
  }

  /** All of them, in a list of the caller's own. */
  get heroInfos(): HeroInfo[] {
    return [...this.heroInfoDic.values()];
  }

  getHero(id: number): HeroInfo | undefined {
    return this.heroInfoDic.get(id);
  }

  getRoleTemplate(id: number): RoleTemplateInfo | undefined {
    return roleTemplate(GameData.tables, id);
  }

  addHero(hero: HeroInfo): void {
    this.heroInfoDic.set(hero.id, hero);
    GameData.ReminderProxy.changeValue('HERO_LIST');
  }

  initHeroes(heroes: readonly hero_data[]): void {
    for (const data of heroes) {
      const { id = 0 } = data;
      this.addHero(this.getHero(id) ?? new HeroInfo(id));
      this.updateHero(data);
    }
  }

  /** Takes over what the server tells. Of the latest steps it doesn't know yet. */
  updateHero(data: hero_data): void {
    const hero = this.getHero(data.id ?? 0)?.update(data);
    if (hero && data.lev) hero.lv += GameData.StepProxy.count(tellLevels, hero.id);
  }

  /**
   * Raises a hero by a level, at once. False when it can't be, and then the player hears why, unless `isCallback`: the
   * player has just bought what was short. With `noShow` nothing is seen or heard at all.
   */
  requestHeroLvUp(heroID: number, isCallback = false, noShow = false): boolean {
    const hero = this.getHero(heroID);
    const tryAgain = () => this.requestHeroLvUp(heroID, true);
    if (!hero?.canUpgradeLV(!isCallback && !noShow, tryAgain)) return false;
    GameData.StepProxy.take(tellLevels, heroID, levelCost(GameData.tables, hero.lv));
    hero.lv++;
    const tpl = hero.getTpl();
    if (tpl && !noShow) showGain({ hp: tpl.grow_up_hp, atk: tpl.grow_up_atk, def: tpl.grow_up_def });
    GameData.ReminderProxy.changeValue('HERO_LV');
    return true;
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    RoleProxy: RoleProxy;
  }
}
