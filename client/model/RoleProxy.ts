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
import type { SendSteps } from './StepProxy.ts';

const sendLevelUps: SendSteps = (id, lev_up_count, okHandler) =>
  SocketManager.sendMsg('c2s_hero_level_up_request', { id, lev_up_count }, okHandler);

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

  /** A new array of all the player's heroes, which the caller may sort. */
  get heroInfos(): HeroInfo[] {
    return [...this.heroInfoDic.values()];
  }

  getHero(id: number): HeroInfo | undefined {
    return this.heroInfoDic.get(id);
  }

  getRoleTemplate(id: number): RoleTemplateInfo | undefined {
    return roleTemplate(GameData.tables, id);
  }

  /** A hero without a table row cannot be shown, so it stays out of the roster. */
  addHero(hero: HeroInfo): void {
    if (!GameData.tables.hero.information.named(hero.id)) return;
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

  /** Applies a hero's data from the server, and keeps the level-ups that it may not know of yet. */
  updateHero(data: hero_data): void {
    const hero = this.getHero(data.id ?? 0);
    const lev = hero && data.lev && GameData.StepProxy.levelOf(sendLevelUps, hero.id, hero.lv, data.lev);
    hero?.update({ ...data, lev });
  }

  /**
   * Levels a hero up immediately and queues the request. Returns false if that is not allowed, and tells the player why
   * unless `isCallback` (a retry after a purchase). `noShow` suppresses all toasts and sounds.
   */
  requestHeroLvUp(heroID: number, isCallback = false, noShow = false): boolean {
    const hero = this.getHero(heroID);
    const tryAgain = () => this.requestHeroLvUp(heroID, true);
    if (!hero?.canUpgradeLV(!isCallback && !noShow, tryAgain)) return false;
    GameData.StepProxy.take(sendLevelUps, heroID, levelCost(GameData.tables, hero.lv));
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
