/*
 * Runs the planet adventure's main screen: it draws the current chapter from the shared proxy, and
 * sends taps on to the difficulty choice, the quick chain, the reset or the box preview. Server
 * replies change the proxy first and then reach `refreshView` through the mediator, which puts off
 * the redraw while a fight is on. A redraw also schedules the offer of a waiting bonus, and that
 * bonus holds back new fights and quick chains until it is chosen.
 */
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import { checkpointsOf } from '../../../common/rules/dungeon.ts';
import { sumStars } from '../../../common/rules/expedition.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { format } from '../../ui/richText.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { AlertInfoType, type ScreenName, UIManager } from '../../ui/UIManager.ts';
import { FIGHT_POLL_MS } from './ExpeditionProxy.ts';
import { PlanetAdventureUI } from './PlanetAdventureUI.ts';

const BONUS_DELAY_MS = 500;
/** The star stands in the blank before the closing bracket, this far from the line's end. */
const STAR_FROM_END_PX = 53;
/** The bonus choice waits while one of these is open, and is offered when it closes. */
const BEFORE_BONUS: readonly ScreenName[] = ['BattleFieldView', 'BattleVictoryView', 'BattleDefeatView', 'GetItemView'];

/** The planet adventure: a chapter's three bosses, the run's stars and its bonuses. */
export class PlanetAdventureView extends screen(() => PlanetAdventureUI) {
  private readonly model = GameData.PlanetAdventureProxy;
  /**
   * In the order of the chapter's checkpoints, since `redraw` pairs them by index. A chapter with
   * more checkpoints than nodes would fail there.
   */
  private readonly nodes = [this.box_node0, this.box_node1, this.box_node2];

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.btn_shop.clickHandler = () => UIManager.startup('PetShopView');
    this.btn_ranking.clickHandler = () => UIManager.startup('PlanetAdventureRankingView');
    this.btn_reset.clickHandler = () => this.askReset();
    this.btn_quick.clickHandler = () => this.startQuick();
    this.box_reward.btn_icon.clickHandler = () => this.previewBox();
    this.box_reward.setState(TaskStatus.Running);
    this.box_topmenu.setItem(SystemID.PET_ESSENCE, SystemID.MONEY);
    UIManager.addTipHelp(this.btn_help, this.model.dungeonInfo.extra.helpTip);
  }

  protected override onOpen(): void {
    this.model.requestCounts();
    this.requestStars();
    // Drawn directly from what the model holds, without the wait in `refreshView`; the replies to
    // the requests above bring later redraws.
    this.redraw();
    GameData.SoundProxy.refreshPrimaryMusic();
  }

  protected override onClosed(): void {
    GameData.SoundProxy.refreshPrimaryMusic();
  }

  requestStars(): void {
    this.model.requestBonuses();
    this.model.requestDifficulties();
  }

  /** While a bonus waits, the screen stays in the chapter that has earned it. */
  private get chapterID(): number {
    // If checkpoints 1 to 3 form a chapter and the current one is 4, a waiting bonus keeps the
    // first chapter on screen, and choosing it lets the next chapter appear.
    const { needSelectAttribute, previousChapterID, type } = this.model;
    return needSelectAttribute ? previousChapterID : GameData.DungeonProxy.getCurChapter(type).id;
  }

  refreshView(): void {
    // A fight that ends 2.5 seconds after the first look is noticed at the third poll, and the
    // redraw then shows everything that has changed meanwhile.
    if (this.model.isFighting) clock.after(FIGHT_POLL_MS, this, this.refreshView);
    else this.redraw();
  }

  private redraw(): void {
    const { model } = this;
    for (const [index, checkpoint] of checkpointsOf(model.dungeonInfo, this.chapterID).entries()) {
      const { id } = checkpoint;
      const node = this.nodes[index]!;
      node.show(checkpoint, model.status.get(id) ?? 0, id === model.progress.curLv);
      // The nodes are reused from chapter to chapter, so the handler must be set again with the
      // new checkpoint id.
      node.btn_challenge.clickHandler = () => this.challenge(id);
    }
    this.lab_free.visible = model.hasTimes() > 0;
    this.row_cost.visible = !this.lab_free.visible;
    this.lab_cost.text = `${model.getCost()}`;
    this.refreshStar();
    this.refreshStatus();
    if (model.needSelectAttribute) clock.after(BONUS_DELAY_MS, this, this.offerBonus);
  }

  private refreshStar(): void {
    const current = sumStars(this.model.status.values());
    this.lab_curr.text = `${current}`;
    // The history may lag behind the run. With 40 stars in the history and 45 in this run the best
    // is 45; with 12 in this run it stays 40.
    this.lab_best.text = `${Math.max(current, sumStars(this.model.history.values()))}`;
  }

  private refreshStatus(): void {
    const { lab_status, model } = this;
    lab_status.text = format('当前属性加成：（当前可用{number}      ）', { number: model.canUseStar });
    // The width is read after the new text is set, since the number changes it. With the label at
    // x 26 and a width of 360, the star goes to 333.
    this.box_star3.x = lab_status.x + lab_status.width - STAR_FROM_END_PX;
    this.box_property.show(model.extraAttribute);
  }

  onViewClosed(name: ScreenName): void {
    if (BEFORE_BONUS.includes(name)) this.refreshView();
  }

  /**
   * The conditions are tested here again because things may have changed during the delay. If one
   * of the listed views is open, nothing is offered now; closing it leads through `onViewClosed`
   * to a redraw, which schedules another try.
   */
  private offerBonus(): void {
    const { needSelectAttribute, previousChapterID: chapter } = this.model;
    const mustWait = GameData.BattleFieldProxy.hasBattle || BEFORE_BONUS.some(name => UIManager.has(name));
    if (needSelectAttribute && !mustWait) UIManager.startup('SelectBuffView', { chapter });
  }

  /**
   * Taps on checkpoints other than the current one are ignored, as are taps during a quick chain.
   * A full pet bag is reported before a waiting bonus is offered.
   */
  private challenge(checkPoint: number): void {
    const { progress, isInQuick, needSelectAttribute } = this.model;
    if (checkPoint !== progress.curLv || isInQuick) return;
    if (GameData.ItemProxy.isBagFull('PET')) UIManager.showToast('背包已满，请回收闲置宠物');
    else if (needSelectAttribute) this.offerBonus();
    else UIManager.startup('SelectDifficultyView', { checkPoint });
  }

  /** A chain that set out before the waiting bonus was chosen would leave it behind for good. */
  private startQuick(): void {
    if (this.model.needSelectAttribute) this.offerBonus();
    else this.model.startQuick();
  }

  private askReset(): void {
    const { model } = this;
    if (model.isInQuick) return;
    // Confirming goes through `requestGo`, so with no runs left it leads to the offer to buy one
    // instead of a reset.
    UIManager.showAlert('是否重置当前关卡探索进度', () => model.requestGo(), model.title, AlertInfoType.CANCEL_CONFIRM);
  }

  private previewBox(): void {
    const { model, chapterID: chapter } = this;
    if (model.needSelectAttribute) return;
    UIManager.startup('PlanetAdventureRewardPreviewView', { chapter, star: model.getChapterStars(chapter) });
  }
}

/**
 * A play reply does not redraw directly. It asks for the bonuses and stars again, and the replies
 * to those trigger the redraw with fresh numbers. The same happens once a login is complete.
 */
export class PlanetAdventureViewMediator extends ScreenMediator<PlanetAdventureView> {
  override interests = [
    on(
      [
        's2c_dungeon_refresh_info_ret',
        's2c_dungeon_refresh_ret',
        's2c_dungeon_extra_attr_ret',
        's2c_dungeon_difficulty_ret',
        'QUICK_RUN_OVER',
        'NEW_DAY_COME',
      ],
      () => this.view.refreshView(),
    ),
    on(['s2c_play_dungeon_ret', 's2c_player_login_complete_notify'], () => this.view.requestStars()),
    on('ON_VIEW_CLOSED', ({ name }) => this.view.onViewClosed(name)),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    PlanetAdventureView: object;
  }
}
