// The dream land: a bedroom while no run is under way, and a path of five clouds during one.
//
// When a fight completes a chapter, the models are in the next chapter long before the player has seen the fight. So the
// screen holds the finished chapter until the battle has closed, the hero has run to the chest and its popup has closed.
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { DREAM_CHEST, DREAM_CLOUDS } from '../../../common/expedition-map.ts';
import { checkpointsOf, PlayType } from '../../../common/rules/dungeon.ts';
import type { CheckPointInfo } from '../../../common/tables/dungeon.ts';
import type { ItemInfo } from '../../../common/tables/shared.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { AlertInfoType, type ScreenName, UIManager } from '../../ui/UIManager.ts';
import { DreamLandUI } from './DreamLandUI.ts';
import { FIGHT_POLL_MS } from './ExpeditionProxy.ts';

const RUN_TO_CLOUD_MS = 1000;
const RUN_TO_CHEST_MS = 800;
/** The height of a hero's cell, and what the frame around all of them adds. */
const HERO_CELL_PX = 116;
const HERO_FRAME_PX = 26;

/** Where the hero stands on a cloud whose monster is still there. */
const besideMonster = (index: number) => ({ x: DREAM_CLOUDS[index]!.x - 96, y: DREAM_CLOUDS[index]!.y });
const BESIDE_CHEST = { x: DREAM_CHEST.x - 116, y: DREAM_CHEST.y + 62 };

export class DreamLandView extends screen(() => DreamLandUI) {
  private readonly model = GameData.DreamLandProxy;
  private readonly nodes = [this.box_node0, this.box_node1, this.box_node2, this.box_node3, this.box_node4];
  /** The checkpoints of the chapter on show, the first one first. */
  private path: readonly CheckPointInfo[] = [];
  /** The hero is on the way to the chest, or its reward popup is open. */
  private isOpeningChest = false;
  /** What the chest holds, until it is shown. */
  private chest: readonly ItemInfo[] = [];

  protected override createChildren(): void {
    const { model } = this;
    this.btn_close.clickHandler = () => this.leave();
    this.btn_shop.clickHandler = () => UIManager.startup('TalismanShopView');
    this.btn_battlearray.clickHandler = () => UIManager.startup('DreamLandBattleArrayView');
    this.btn_add.clickHandler = () => model.buyAlert();
    this.btn_go.clickHandler = () => UIManager.startup('DreamLandPromptView');
    this.btn_quick.clickHandler = () => this.onBtnQuickClicked();
    this.btn_abandon.clickHandler = () => this.onBtnAbandonClicked();
    this.box_reward.btn_icon.clickHandler = () => this.onBoxRewardClicked();
    for (const [index, node] of this.nodes.entries()) {
      node.btn_challenge.clickHandler = () => this.onBtnChallengeClicked(index);
    }
    UIManager.addTipHelp(this.btn_help, model.dungeonInfo.extra.helpTip);
  }

  protected override onOpen(): void {
    this.model.requestFormation();
    this.model.requestCounts();
    this.redraw();
    GameData.SoundProxy.refreshPrimaryMusic();
  }

  /** A player who leaves before the hero has reached the chest still sees what it held. */
  protected override onClose(): void {
    this.showChest();
  }

  protected override onClosed(): void {
    GameData.SoundProxy.refreshPrimaryMusic();
  }

  refreshView(): void {
    if (this.model.isFighting) clock.after(FIGHT_POLL_MS, this, this.refreshView);
    else if (this.isOpeningChest) this.refreshPath();
    else this.redraw();
  }

  private redraw(): void {
    const { isInBattle } = this.model;
    this.box_normal.visible = !isInBattle;
    this.box_battle.visible = isInBattle;
    if (isInBattle) this.refreshBattle();
    else this.refreshNormal();
  }

  /** After a refused fight, the hero still reaches the monster before it is put back. */
  refreshAfterRun(): void {
    clock.after(RUN_TO_CLOUD_MS, this, this.refreshView);
  }

  private refreshNormal(): void {
    const { model } = this;
    const nameOf = (id: number) => model.dungeonInfo.checkPoint.get(id)?.name ?? '无';
    this.lab_times.text = `${model.hasTimes()}`;
    this.lab_best.text = nameOf(model.getMaxPassLevel());
    this.lab_curr.text = nameOf(model.getStartLevel());
  }

  private refreshBattle(): void {
    const { dungeonInfo, type, progress, battleArray } = this.model;
    this.path = checkpointsOf(dungeonInfo, GameData.DungeonProxy.getCurChapter(type).id);
    this.refreshPath();
    this.box_reward.setState(TaskStatus.Running);

    const heroIDs = [...battleArray.battleHeroes.values()];
    const hpOf = (id: number) => this.model.getAttributeByHeroID(id)?.hp ?? 0;
    this.box_listHero.height = heroIDs.length * HERO_CELL_PX + HERO_FRAME_PX;
    this.list_hero.show(
      heroIDs.toSorted((a, b) => hpOf(b) - hpOf(a)),
      (cell, id) => cell.show(id),
    );

    const current = this.path.findIndex(({ id }) => id === progress.curLv);
    if (heroIDs[0]) this.img_hero.show(heroIDs[0]);
    this.img_hero.standAt(DREAM_CLOUDS[current - 1] ?? besideMonster(0));
    this.img_hero.face(DREAM_CLOUDS[current]!.x);
  }

  private refreshPath(): void {
    const { lastWon } = this.model.progress;
    for (const [index, node] of this.nodes.entries()) node.show(this.path[index]!, lastWon);
  }

  private onBtnChallengeClicked(index: number): void {
    const { type, progress, isInQuick } = this.model;
    const { id } = this.path[index]!;
    if (id !== progress.lastWon + 1 || isInQuick || this.img_hero.isMoving) return;
    if (GameData.ItemProxy.isBagFull('TALISMAN')) UIManager.showToast('背包已满，请回收闲置宝物');
    else if (GameData.DungeonProxy.requestPlayDungeon(type, id, PlayType.Fight)) {
      this.img_hero.runTo(besideMonster(index), RUN_TO_CLOUD_MS);
    }
  }

  private onBtnQuickClicked(): void {
    if (!this.isOpeningChest) this.model.startQuick();
  }

  private onBtnAbandonClicked(): void {
    const abandon = () => {
      this.model.abandon();
      this.refreshView();
    };
    UIManager.showAlert('是否放弃本次挑战', abandon, this.model.title, AlertInfoType.CANCEL_CONFIRM);
  }

  private onBoxRewardClicked(): void {
    if (this.isOpeningChest) return;
    const { completeShowIDs } = GameData.DungeonProxy.getCurChapter(this.model.type);
    UIManager.startup('RewardPreviewView', { rewards: completeShowIDs.map(id => ({ id, amount: 0 })) });
  }

  onViewClosed(name: ScreenName): void {
    if (name === 'BattleFieldView') this.chapterPass();
    else if (name === 'GetItemView') this.isOpeningChest &&= this.img_hero.isMoving;
    else if (name !== 'DreamLandBattleArrayView') return;
    this.refreshView();
  }

  /** If the fight has completed a chapter, the hero runs to the chest and opens it. */
  private chapterPass(): void {
    const reward = this.model.takeChapterReward();
    if (!reward.length) return;
    // A player who left the screen before the fight has come back to the next chapter, where this chest does not stand.
    if (!this.path.some(({ id }) => id === GameData.DungeonProxy.challengeCheckPoint)) {
      GameData.ItemProxy.push(reward);
      return;
    }
    this.chest = reward;
    this.isOpeningChest = true;
    this.box_reward.setState(TaskStatus.FinishNotRewarded);
    this.img_hero.runTo(BESIDE_CHEST, RUN_TO_CHEST_MS, () => {
      this.box_reward.setState(TaskStatus.Rewarded);
      this.showChest();
    });
  }

  private showChest(): void {
    GameData.ItemProxy.push(this.chest);
    this.chest = [];
  }
}

export class DreamLandViewMediator extends ScreenMediator<DreamLandView> {
  override interests = [
    on(
      [
        's2c_dungeon_formation_ret',
        's2c_set_dungeon_formation_ret',
        's2c_dungeon_buy_refresh_time_ret',
        's2c_dungeon_refresh_info_ret',
        'QUICK_RUN_OVER',
        'NEW_DAY_COME',
      ],
      () => this.view.refreshView(),
    ),
    on('s2c_play_dungeon_ret', () => this.view.refreshAfterRun()),
    on('s2c_player_login_complete_notify', () => GameData.DreamLandProxy.requestFormation()),
    on('ON_VIEW_CLOSED', ({ name }) => this.view.onViewClosed(name)),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    DreamLandView: object;
  }
}
