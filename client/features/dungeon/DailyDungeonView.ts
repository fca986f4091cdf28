// The equipment dungeon and the soul dungeon: one screen that lists all checkpoints of its kind, the first at the bottom.
import { DungeonType } from '../../../common/enums/battle.ts';
import type { GuideStep } from '../../../common/enums/guide.ts';
import { chapterLock, MAX_STARS, PlayType } from '../../../common/rules/dungeon.ts';
import { isBagFull } from '../../../common/rules/items.ts';
import type { CheckPointInfo } from '../../../common/tables/dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { player } from '../../model/player.ts';
import { screen } from '../../ui/Screen.ts';
import { ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { HINT_DELAY_FRAMES, NO_PLAYS_LEFT, onPlaysChanged, showCard } from './checkpoint-card.ts';
import { DailyDungeonUI } from './DailyDungeonUI.ts';
import { resumeTutorial } from './tutorial-steps.ts';

/** The toast about a full bag is shown so long before the recycling screen opens. */
const RECYCLE_DELAY_MS = 500;

/** All that differs between the two dungeons. */
interface Kind {
  readonly type: DungeonType;
  readonly title: string;
  /** The tutorial's step that points at the first checkpoint. */
  readonly tutorialStep: GuideStep;
  readonly openTrackingID: number;
  /** Added to a checkpoint's id, this gives the statistics event of playing it. */
  readonly playTrackingOffset: number;
  readonly needsBagRoom: boolean;
}

interface Params {
  /** Leads to the checkpoint that drops this item. */
  findItemID?: number;
}

type Cell = DailyDungeonView['list_checkPoint']['cells'][number];

abstract class DailyDungeonView extends screen(() => DailyDungeonUI)<Params> {
  protected abstract readonly kind: Kind;
  /** The checkpoint that drops the item that the player is looking for. */
  private foundID: number | undefined;
  /** The hint finger has pointed at that checkpoint. */
  private findOnce = false;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.box_bg.on('click', this, () => this.leave());
  }

  protected override onOpen(): void {
    const { findItemID } = this.params;
    const { type, title } = this.kind;
    this.lab_title.text = title;
    this.foundID = findItemID && GameData.DungeonProxy.getFindItemCheckPointId(findItemID, type);
    // The list can scroll only when the screen has its size.
    clock.atFrameEnd(this, this.refreshView);
  }

  protected override onOpened(): void {
    resumeTutorial();
    GameData.SDKProxy.statEventTracking(this.kind.openTrackingID, 0);
  }

  protected override onClosed(): void {
    resumeTutorial();
  }

  refreshView(): void {
    const { DungeonProxy } = GameData;
    const { type } = this.kind;
    const checkpoints = [...DungeonProxy.getDungeonInfo(type).checkPoint.values()].reverse();
    const targetID = this.foundID ?? DungeonProxy.getCurCheckPoint(type).id;
    this.list_checkPoint.show(checkpoints, (cell, checkpoint) => this.showCheckpoint(cell, checkpoint));
    this.list_checkPoint.scrollTo(checkpoints.findIndex(({ id }) => id === targetID));
  }

  private showCheckpoint(cell: Cell, checkpoint: CheckPointInfo): void {
    const { DungeonProxy, GuideProxy, UserProxy, tables } = GameData;
    const { type, tutorialStep } = this.kind;
    const { id, chapterID, getItem } = checkpoint;
    const chapter = DungeonProxy.getChapter(chapterID, type)!;
    const lock = chapterLock(tables, DungeonProxy, UserProxy.userInfo.lv, chapter);
    const { btn_challenge, btn_quick } = cell;
    btn_quick.visible = showCard(cell, type, checkpoint) === MAX_STARS;
    btn_quick.clickHandler = () => this.play(id, PlayType.Sweep);
    btn_challenge.clickHandler = () => this.play(id, PlayType.Fight);

    cell.gray = !!lock;
    cell.box_lock.visible = lock === 'level';
    cell.lab_limit.text = `${chapter.limitLv}级开放`;
    for (const control of [btn_challenge, cell.box_reward, cell.lab_times, cell.lab_addTimes]) control.visible = !lock;
    if (lock) cell.img_new.visible = false;
    cell.list_reward.show([...getItem, ...GameData.TimeDropProxy.dungeonDropItems], (item, itemID) =>
      item.setItem(itemID),
    );
    cell.lab_times.text = `今日挑战：${DungeonProxy.getUsedTimes(type)}/${DungeonProxy.getTimes(type)}`;
    cell.lab_addTimes.text = DungeonProxy.getLeftTimes(type) ? '' : this.vipHint();

    GuideProxy.unregisterGuide(btn_challenge);
    if (id === 1) GuideProxy.registerGuide(tutorialStep, btn_challenge);
    if (id !== this.foundID || this.findOnce) return;
    this.findOnce = true;
    clock.afterFrames(HINT_DELAY_FRAMES, this, () => GuideProxy.startupSpecialGuide(btn_challenge));
  }

  /** Tells which VIP level has more plays a day; empty if none has. */
  private vipHint(): string {
    const better = GameData.DungeonProxy.getBetterVipForRefresh(this.kind.type);
    return better ? `VIP${better.vip}提升${better.more}次` : '';
  }

  private play(checkpointID: number, playType: PlayType): void {
    const { DungeonProxy, SDKProxy, tables } = GameData;
    const { type, needsBagRoom, playTrackingOffset } = this.kind;
    if (DungeonProxy.getLeftTimes(type) === 0) {
      const hint = this.vipHint();
      UIManager.showToast(hint ? `今日挑战次数不足，${hint}` : NO_PLAYS_LEFT);
    } else if (needsBagRoom && isBagFull(tables, player, 'EQUIPMENT')) {
      UIManager.showToast('背包已满，请回收闲置装备');
      clock.after(RECYCLE_DELAY_MS, this, openRecycling);
    } else if (DungeonProxy.requestPlayDungeon(type, checkpointID, playType)) {
      SDKProxy.statEventTracking(playTrackingOffset + checkpointID, 0);
    }
  }
}

function openRecycling(): void {
  UIManager.startup('RecycleEquipView');
}

export class EquipDungeonView extends DailyDungeonView {
  protected override readonly kind: Kind = {
    type: DungeonType.EQUIP,
    title: '装备副本',
    tutorialStep: 'equipDungeon.first',
    openTrackingID: 107001,
    playTrackingOffset: 107100,
    needsBagRoom: true,
  };
}

export class SoulDungeonView extends DailyDungeonView {
  protected override readonly kind: Kind = {
    type: DungeonType.SOUL,
    title: '魂魄副本',
    tutorialStep: 'soulDungeon.first',
    openTrackingID: 108001,
    playTrackingOffset: 108100,
    needsBagRoom: false,
  };
}

export class DailyDungeonViewMediator extends ScreenMediator<DailyDungeonView> {
  override interests = onPlaysChanged(() => this.view.refreshView());
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    EquipDungeonView: Params;
    SoulDungeonView: Params;
  }
}
