/*
 * Shows one assistant at a time, the bonuses of the present and the next resonance level, and the
 * action that is due: raising the assistants or paying for the unlock. Drawing starts in
 * refreshView, which gets both levels from resonanceLevels and passes them to its helpers. When
 * next is the same object as current, the last level has been reached. Raising works through the
 * heroes and redraws at once, while unlocking only sends a request and leaves the redraw to the
 * messages that follow.
 */
import { assistantLevelsCost, RESONANT_ASSISTANTS, resonanceLevels } from '../../../common/rules/hero-fetters.ts';
import type { ResonateInfo } from '../../../common/tables/hero.ts';
import { GameData } from '../../app/GameData.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { player } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { playOnce } from '../../ui/effects.ts';
import { numberFormat } from '../../ui/numbers.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { assistantMessages } from './AssistantView.ts';
import { ResonateUI } from './ResonateUI.ts';

/**
 * Sending and the check for an awaited reply must use the same name, so it is kept in one place.
 */
const UNLOCK = 'c2s_hero_resonate_lev_upgrade_request';
const AT_MAXIMUM = '已达到最大等级';

const condition = ({ openLv }: ResonateInfo) => `10名小伙伴等级达到${openLv}级`;

/** Raises the assistants to the next resonance level's threshold, and unlocks that level. */
export class ResonateView extends screen(() => ResonateUI) {
  /** The place among the assistants of the one on the stage. */
  private heroIndex = 0;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.btn_left.clickHandler = () => this.step(-1);
    this.btn_right.clickHandler = () => this.step(1);
    this.btn_lv_up.clickHandler = () => this.raiseAll();
    this.btn_unlock.clickHandler = () => this.unlock();
    this.refreshView();
  }

  /**
   * Built anew at each read, in the order of the assistants. Ids for which getHero finds nothing
   * are dropped, so the list can be shorter than player.assistants; heroIndex counts in this list.
   */
  private get assistants(): HeroInfo[] {
    return [...player.assistants.values()].flatMap(id => GameData.RoleProxy.getHero(id) ?? []);
  }

  /**
   * Without a current level the left column shows a hint and the sleeping picture instead of
   * bonuses. next is used without a check, since it equals current at the top and is not left
   * empty.
   */
  refreshView(): void {
    const { current, next } = resonanceLevels(GameData.tables, player);
    this.lab_lv_befor.text = current ? condition(current) : '升级小伙伴解锁属性';
    this.lab_unlock.text = current ? `已解锁${current.openLv}级` : '';
    this.lab_lv_after.text = condition(next);
    this.lab_lock.visible = current !== next;
    this.img_asleep.visible = !current;
    this.showBonuses(this.list_property_befor, current);
    this.showBonuses(this.list_property_after, next);
    this.showAction(next, current === next);
    this.refreshHero(next.openLv);
  }

  /**
   * Without a level the rows are empty, which clears the list. Object.entries keeps the order
   * written here, so health, attack and defence stay in place.
   */
  private showBonuses(list: ResonateView['list_property_after'], level: ResonateInfo | undefined): void {
    const rows = level ? Object.entries({ 生命: level.hp, 攻击: level.atk, 防御: level.def }) : [];
    list.show(rows, ({ in: cell }, [name, value]) => {
      cell.lab_property.text = name;
      cell.lab_num.text = `+${value}`;
    });
  }

  private showAction(next: ResonateInfo, isAtMaximum: boolean): void {
    const { tables, ItemProxy } = GameData;
    const levelCosts = assistantLevelsCost(tables, player, next.openLv);
    const isEmpty = player.assistants.size === 0;
    // With no assistants there are no levels to pay for, and that must not pass as ready. Having
    // fewer than RESONANT_ASSISTANTS does not matter here; unlock checks it on the tap.
    const isReady = !isEmpty && levelCosts.length === 0;
    const need = isReady ? '解锁共鸣等级所需' : `所有小伙伴提升至${next.openLv}级所需`;
    this.lab_need.text = isAtMaximum ? AT_MAXIMUM : need;
    this.btn_unlock.visible = isReady;
    this.btn_unlock.gray = isAtMaximum;
    this.btn_lv_up.visible = !isReady;
    this.btn_lv_up.gray = isEmpty;
    this.list_cost.visible = !isAtMaximum;
    // The costs belong to the button on show: the price of the unlock when ready, otherwise that
    // of the missing levels.
    this.list_cost.show(isReady ? next.costs : levelCosts, ({ in: cell }, { id, amount }) => {
      cell.img_cost.skin = getItemIcon(id);
      cell.lab_cost.text = `${numberFormat(ItemProxy.getItemCount(id))}/${numberFormat(amount)}`;
      cell.lab_cost.color = ItemProxy.hasEnoughItem(id, amount) ? '#ffffff' : '#ff0400';
    });
  }

  private refreshHero(targetLv: number): void {
    const { box_hero } = this;
    const hero = this.assistants[this.heroIndex];
    box_hero.visible = !!hero;
    this.img_nobody.visible = !hero;
    if (!hero) return;
    box_hero.box_figure.show(hero.id, hero.star);
    // The bar measures against the next threshold, so level 30 with a target of 40 gives 0.75. A
    // hero beyond the target gives more than 1.
    box_hero.progress_lv.value = hero.lv / targetLv;
    box_hero.lab_lv.text = `${hero.lv}/${targetLv}`;
  }

  private step(by: 1 | -1): void {
    const count = this.assistants.length;
    // Adding count keeps the remainder from going negative: with 3 assistants, a step of -1 from 0
    // gives (0 - 1 + 3) % 3 = 2, and +1 from 2 gives 0. With no assistants the step is skipped, as
    // % 0 would yield NaN.
    if (count) this.heroIndex = (this.heroIndex + by + count) % count;
    this.refreshView();
  }

  /** Raises each assistant as far as the player's level and purse allow. */
  private raiseAll(): void {
    const { openLv } = resonanceLevels(GameData.tables, player).next;
    let hasRisen = false;
    for (const hero of this.assistants) {
      // Ends at the threshold or at the first refused request, then the next hero has its turn, so
      // earlier heroes draw on the purse first. The loop relies on a granted request raising
      // hero.lv at once.
      while (hero.lv < openLv && GameData.RoleProxy.requestHeroLvUp(hero.id, false, true)) hasRisen = true;
    }
    if (!hasRisen) return;
    // Called once for the whole batch, and not at all when no hero rose.
    GameData.StepProxy.send();
    this.refreshView();
    playOnce(this.ani_lvup);
    GameData.SoundProxy.playSound(ResManifest.lvUpSound);
  }

  private unlock(): void {
    // Ignore taps until the reply has come and the effect has ended, or a double tap would pay for two levels.
    if (SocketManager.isAwaited(UNLOCK) || this.ani_unlock.visible) return;
    const { current, next } = resonanceLevels(GameData.tables, player);
    // The number of assistants is checked first, so a player with too few is asked for more even
    // at the last level.
    if (player.assistants.size < RESONANT_ASSISTANTS) UIManager.showToast('请先让10个小伙伴出来助阵');
    else if (current === next) UIManager.showToast(AT_MAXIMUM);
    else if (GameData.ItemProxy.hasEnoughItems(next.costs, true)) {
      // If the message cannot be sent, neither effect nor sound may suggest an unlock.
      if (!SocketManager.sendMsg(UNLOCK, {})) return;
      // Starts with the sending and not with the reply. While it is visible, the guard at the top
      // turns further taps away.
      playOnce(this.ani_unlock);
      GameData.SoundProxy.playSound(ResManifest.masterUpSound);
    }
  }
}

/**
 * Adds hero and player attribute changes to the shared messages, because the stage, the costs and
 * the choice of button depend on the heroes' levels.
 */
export class ResonateViewMediator extends ScreenMediator<ResonateView> {
  override interests = [
    on([...assistantMessages, 's2c_hero_data_modified', 's2c_update_player_attribute_notify'], () =>
      this.view.refreshSoon(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ResonateView: object;
  }
}
