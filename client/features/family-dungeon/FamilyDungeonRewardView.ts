// The vault: a chapter's boxes of this round or the last, one for each place in the family.
import { FamilyMemberType } from '../../../common/enums/family.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { memberLimit } from '../../../common/rules/family.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { Handler } from '../../engine/core/handler.ts';
import { image, label, tabs } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { mark } from '../../ui/badges.ts';
import { popup } from '../../ui/common/frames.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { onColor, onPaper, textButton } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { arrowUnderTabs, tab } from './controls.ts';
import { NORMAL } from './FamilyDungeonProxy.ts';

/** Sorts the box of somebody who has left the family after those of all ranks. */
const FORMER_MEMBER = FamilyMemberType.Normal + 1;

interface OpenedBox {
  readonly playerID: PlayerId;
  readonly item: ItemInfo;
}

const FamilyDungeonRewardItemUI = layout(
  'ui.FamilyDungeon.FamilyDungeonRewardItemUI',
  {
    img_shelf: image({ skin: 'res/familydungeonreward/shelf.png', bottom: 0 }),
    img_can: scaleButton({ skin: 'res/familydungeonreward/closed.png', centerX: 0, y: 4 }),
    img_get: image(
      { skin: 'res/familydungeonreward/open.png', centerX: 0, y: 4 },
      {
        box_reward: view(() => GetItemRenderView, { scaleX: 0.6, scaleY: 0.6, centerX: 0, y: 12 }),
        lab_player: label({ ...onColor(22), centerX: 0, y: 143 }),
      },
    ),
  },
  { width: 204, height: 180 },
);

class FamilyDungeonRewardItemView extends viewOf(() => FamilyDungeonRewardItemUI) {
  /** Without `opened` the box is closed, and a tap calls `open`. */
  show(opened: OpenedBox | undefined, open: () => void): void {
    this.img_can.visible = !opened;
    this.img_can.clickHandler = open;
    this.img_get.visible = !!opened;
    if (!opened) return;
    this.box_reward.setItem(opened.item.id, opened.item.amount);
    this.lab_player.text = GameData.FriendProxy.getOrCreatePlayer(opened.playerID).name;
  }
}

const FamilyDungeonRewardUI = layout(
  'ui.FamilyDungeon.FamilyDungeonRewardUI',
  popup('藏宝阁', 692, 1060, {
    img_vault: image({ skin: 'res/familydungeonreward/vault.png', centerX: 0, y: 140 }),
    tab_times: tabs(
      { centerX: 0, y: 56 },
      {
        item0: tab('本次奖励', 0),
        item1: tab('上次奖励', 1),
        img_arrow: image({ skin: 'res/ranking/jiantou.png', y: 68 }),
      },
    ),
    list_reward: list(() => FamilyDungeonRewardItemView, {
      columns: 3,
      spaceY: 10,
      width: 612,
      height: 752,
      centerX: 0,
      y: 150,
    }),
    lab_rule: label({
      text: '击败所有关卡，每人有一次机会从宝箱中随机收取一种奖励',
      ...onPaper(26),
      wordWrap: true,
      width: 400,
      x: 44,
      y: 938,
    }),
    btn_perview: scaleButton({ ...textButton('预 览', 'blue'), width: 180, right: 40, y: 932 }),
  }),
  { timelines: { ani_arrow: arrowUnderTabs } },
);

export class FamilyDungeonRewardView extends screen(() => FamilyDungeonRewardUI)<{ chapterId: number }> {
  private readonly maxNum = memberLimit(GameData.tables, GameData.FamilyProxy.familyInfo.lv);

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.btn_perview.clickHandler = () => this.openPreview();
    this.tab_times.selectHandler = round => this.onRoundSelected(round);
  }

  protected override onOpen(): void {
    this.tab_times.selectedIndex = 0;
  }

  private onRoundSelected(round: number): void {
    this.load();
    this.ani_arrow.index = round;
    this.refreshView();
  }

  /** Asks who has opened which box of the shown round. */
  load(): void {
    const reward_type = this.tab_times.selectedIndex;
    const chapter = this.params.chapterId;
    SocketManager.sendMsg('c2s_family_chapter_reward_info_req', { ...NORMAL, chapter, reward_type });
  }

  refreshView(): void {
    const model = GameData.FamilyDungeonProxy;
    const { chapterId } = this.params;
    const round = this.tab_times.selectedIndex;
    const opened = this.openedBoxes(round);
    const closed = Array.from({ length: Math.max(0, this.maxNum - opened.length) }, () => undefined);
    this.list_reward.show([...closed, ...opened], (cell, box) =>
      cell.show(box, () => model.requestReward(chapterId, round)),
    );
    for (const [index, item] of this.tab_times.items.entries()) mark(item, model.canGetReward(chapterId, index));
  }

  /** The family's record names only its members, so the names of those who have left are asked for. */
  fetchMissingNames(): void {
    for (const { playerID } of this.openedBoxes(this.tab_times.selectedIndex)) {
      const player = GameData.FriendProxy.getOrCreatePlayer(playerID);
      if (!player.name) player.hasBasicData(true, new Handler(this, this.refreshView));
    }
  }

  private openedBoxes(round: number): OpenedBox[] {
    const items = GameData.FamilyDungeonProxy.getRewardInfo(this.params.chapterId, round);
    const rankOf = (id: PlayerId) => GameData.FamilyProxy.familyInfo.members.get(id)?.type ?? FORMER_MEMBER;
    const openers = items.keys.toSorted((a, b) => rankOf(a) - rankOf(b));
    return openers.map(playerID => ({ playerID, item: items.get(playerID)! }));
  }

  private openPreview(): void {
    const { boxItems } = GameData.FamilyDungeonProxy.getChapter(this.params.chapterId);
    UIManager.startup('RewardPreviewView', { rewards: boxItems.map(({ id }) => ({ id, amount: 0 })) });
  }
}

export class FamilyDungeonRewardViewMediator extends ScreenMediator<FamilyDungeonRewardView> {
  override interests = [
    on(
      [
        's2c_family_chapter_reward_info_ret',
        's2c_family_dungeon_chapter_reward_ret',
        's2c_family_dungeon_reward_info_ret',
      ],
      () => this.view.refreshView(),
    ),
    on('s2c_family_chapter_reward_info_ret', () => this.view.fetchMissingNames()),
    // The reply may have been lost with the connection, and so may that to an opened box.
    on('s2c_player_login_complete_notify', () => this.view.load()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyDungeonRewardView: { chapterId: number };
  }
}
