import { DungeonType } from '../../../common/enums/battle.ts';
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import { checkpointsOf, MAX_STARS, type StarBox } from '../../../common/rules/dungeon.ts';
import type { CheckPointInfo } from '../../../common/tables/dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { showStars } from '../../ui/common/stars.ts';
import { getHeroPath } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { HINT_DELAY_FRAMES, onPlaysChanged, showCard } from './checkpoint-card.ts';
import { DungeonUI } from './DungeonUI.ts';
import { bindFirstStarBox, bindLadderButton, bindLadderClose, resumeTutorial } from './tutorial-steps.ts';

const BOX_SKINS = ['copper', 'silver', 'gold'] as const;
/** Added to a chapter's id, this gives the statistics event of opening it. */
const TRACKING_OFFSETS: Readonly<Record<number, number>> = {
  [DungeonType.NORMAL]: 102000 - 100,
  [DungeonType.ELITE]: 104000 - 200,
};

type Cell = DungeonView['list_checkpoint']['cells'][number];

interface Params {
  /** Despite its name, the checkpoint to point at: the one that drops the item that the player is looking for. */
  findItemID?: number;
}

/** The chapter `DungeonProxy.detailLV` as a ladder of checkpoints, the first at the bottom, with its star boxes. */
export class DungeonView extends screen(() => DungeonUI)<Params> {
  private readonly chapterID = GameData.DungeonProxy.detailLV;
  private readonly type = GameData.DungeonProxy.getDungeonType(this.chapterID);
  /** The hint finger has pointed at the searched checkpoint. */
  private findOnce = false;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
    this.box_topmenu.setItem(SystemID.GOLD, SystemID.VITALITY);
    bindLadderClose(this.btn_close, () => UIManager.startup('HomeView'));
  }

  protected override onOpen(): void {
    // The list can scroll only when the screen has its size.
    clock.atFrameEnd(this, this.refreshView, [this.params.findItemID]);
  }

  protected override onOpened(): void {
    resumeTutorial();
    GameData.SDKProxy.statEventTracking(TRACKING_OFFSETS[this.type]! + this.chapterID, 0);
  }

  protected override onClosed(): void {
    resumeTutorial();
  }

  /** Redraws, and scrolls to a checkpoint: by default the current one, or the top if that is in another chapter. */
  refreshView(checkpointID = GameData.DungeonProxy.getCurCheckPoint(this.type).id): void {
    const { DungeonProxy } = GameData;
    const { chapterID, type } = this;
    this.lab_title.text = DungeonProxy.getChapter(chapterID, type)!.name;
    const checkpoints = checkpointsOf(DungeonProxy.getDungeonInfo(type), chapterID).reverse();
    this.list_checkpoint.show(checkpoints, (cell, checkpoint) => this.showCheckpoint(cell, checkpoint));
    this.list_checkpoint.scrollTo(checkpoints.findIndex(({ id }) => id === checkpointID));

    const { stars, maxStars, boxes } = DungeonProxy.getChapterStars(chapterID);
    this.lab_num.text = `${stars}/${maxStars}`;
    this.progress_star.value = stars / maxStars;
    this.list_reward.show(boxes, ({ box_reward, lab_num }, box, index) => {
      lab_num.text = `${box.threshold}`;
      box_reward.setState(box.status, BOX_SKINS[index]);
      box_reward.btn_icon.clickHandler = () => this.onBtnIconClick(box);
      if (index === 0) bindFirstStarBox(box_reward, () => this.onBtnIconClick(box));
    });
    this.box_topmenu.refreshView();
  }

  /** Points an idle player at the checkpoint to play next, or in a finished chapter at the way out to a due lesson. */
  checkCustomGuide(): void {
    const { GuideProxy } = GameData;
    const cell = this.list_checkpoint.cells.find(({ img_new }) => img_new.visible);
    const target = cell?.btn_challenge ?? (GuideProxy.isLessonDue ? this.btn_close : undefined);
    if (target && !this.params.findItemID) GuideProxy.startupSpecialGuide(target, { isIdle: true });
  }

  private showCheckpoint(cell: Cell, checkpoint: CheckPointInfo): void {
    const { DungeonProxy, GuideProxy, tables } = GameData;
    const { id, times, monsters } = checkpoint;
    const { btn_challenge } = cell;
    GuideProxy.unregisterGuide(btn_challenge);
    showStars(cell.list_star, showCard(cell, this.type, checkpoint), MAX_STARS);
    const leader = monsters.reduce((strongest, each) => (each.combat > strongest.combat ? each : strongest));
    cell.img_enemy.skin = getHeroPath(tables.monster.information.named(leader.id)!.res_id);
    cell.disabled = id > DungeonProxy.getCurCheckPoint(this.type).id;
    cell.lab_times.visible = this.type === DungeonType.ELITE;
    cell.lab_times.text = `今日挑战：${DungeonProxy.getCheckPointTimes(id, this.type)}/${times}`;
    btn_challenge.clickHandler = () => UIManager.startup('CheckPointView', { type: this.type, checkPointID: id });
    if (!cell.disabled) bindLadderButton(this.type, id, btn_challenge);
    if (id !== this.params.findItemID || this.findOnce) return;
    this.findOnce = true;
    clock.afterFrames(HINT_DELAY_FRAMES, this, () => GuideProxy.startupSpecialGuide(btn_challenge));
  }

  private onBtnIconClick({ threshold, status }: StarBox): void {
    if (status === TaskStatus.FinishNotRewarded) GameData.DungeonProxy.requestStarReward(this.chapterID, threshold);
    else UIManager.startup('DungeonRewardView');
  }
}

export class DungeonViewMediator extends ScreenMediator<DungeonView> {
  override interests = [
    ...onPlaysChanged(() => this.view.refreshView()),
    on(['s2c_shop_buy_goods_response', 's2c_get_dungeon_star_reward_ret', 's2c_buy_vitality_response'], () =>
      this.view.refreshView(),
    ),
    on('StartWeakUI', () => this.view.checkCustomGuide()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    DungeonView: Params;
  }
}
