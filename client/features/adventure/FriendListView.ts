/*
 * Shows the raid's target at the top of the screen and lets a list of enemies or friends slide
 * down over it. Choosing a tab fills the list and opens it; choosing a row hands the id to
 * selectHandler and closes it again. The header does not follow the choice by itself: the owner
 * calls refreshView once the target has changed. The owner also plays the timelines and moves
 * box_ani when a raid is won.
 */
import type { PlayerId } from '../../../common/player-id.ts';
import { GameData } from '../../app/GameData.ts';
import { backOut } from '../../engine/core/ease.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image, label, tabs } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { AvatarUI } from '../../ui/common/AvatarUI.ts';
import { listField } from '../../ui/common/frames.ts';
import { board, onColor, onPaper, TEXT_BAD } from '../../ui/common/styles.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const ENEMIES_TAB = 0;
const SLIDE_MS = 500;
/**
 * backOut overshoots its goal a little and comes back.
 */
const slideEase = backOut(0.8);
const PANEL_Y = 176;

const AttackFriendItemUI = layout(
  'ui.Adventure.AttackFriendItemUI',
  {
    img_row: image({ skin: 'res/common/bg/yulan.png', sizeGrid: '30,30,30,30', fill: true }),
    box_avatar: view(() => AvatarUI, { x: 18, y: 12, scaleX: 0.54, scaleY: 0.54 }),
    lab_name: label({ ...onPaper(30), x: 144, centerY: -22 }),
    lab_lv: label({ ...onPaper(26), x: 144, centerY: 20 }),
    lab_sign: label({ text: '（我的掌柜）', ...onPaper(26, TEXT_BAD), x: 240, centerY: 20 }),
    btn_attack: scaleButton({ skin: 'res/friendlist/gongji.png', right: 20, centerY: 0 }),
  },
  { width: 616, height: 136 },
);

class AttackFriendItemView extends viewOf(() => AttackFriendItemUI) {
  show(id: PlayerId, choose: () => void): void {
    const player = GameData.FriendProxy.getOrCreatePlayer(id);
    this.btn_attack.clickHandler = choose;
    // The player's data may not be there yet. Until he has a name his attack button stays hidden,
    // and a missing level leaves its label blank instead of showing a zero.
    player.showIn(this, () => {
      this.lab_name.text = player.name;
      this.lab_lv.text = player.lv ? `LV ${player.lv}` : '';
      this.lab_sign.visible = id === GameData.WorkProxy.master;
      this.btn_attack.visible = player.name !== '';
      player.setAvatar(this.box_avatar.img_avatar);
    });
  }
}

/**
 * Shared by the avatar and its flying copy, so that the copy starts exactly on top of the
 * original. The timelines repeat y 76 and scale 0.68 as plain numbers and must be changed together
 * with these.
 */
const headerAvatar = { x: 360, y: 76, anchorX: 0.5, anchorY: 0.5, scaleX: 0.68, scaleY: 0.68 };
const tab = (name: string, x: number) => scaleButton({ skin: `res/friendlist/${name}.png`, stateNum: 2, x });

const FriendListUI = layout(
  'ui.Adventure.FriendListUI',
  {
    box_list: image(
      { ...board, x: 14, y: PANEL_Y, width: 692, height: 1000, visible: false },
      {
        img_field: listField(30, 124),
        box_empty: box(
          { fill: true },
          {
            img_bg: image({ skin: 'res/friendlist/youxiankong.png', centerX: 0, y: 220 }),
            lab_empty: label({ text: '人品逆天了，还没有人敢惹你哦~', ...onPaper(30), centerX: 0, y: 560 }),
          },
        ),
        list_friend: list(() => AttackFriendItemView, { columns: 1, gap: 6, centerX: 0, top: 42, bottom: 136 }),
        btn_back: scaleButton({ skin: 'res/friendlist/9.png', centerX: 0, bottom: 36 }),
      },
    ),
    tab_change: tabs({ x: 40, y: 20 }, { item0: tab('fuchou', 0), item1: tab('haoyou_1', 440) }),
    box_avatar: view(() => AvatarUI, headerAvatar),
    lab_name: label({ ...onColor(30), centerX: 0, y: 141 }),
    lab_lv: label({ font: 'mingci1', fontSize: 26, centerX: 0, y: 106 }),
    /** The copy of the avatar that flies to the dessert shop. */
    box_ani: view(() => AvatarUI, { ...headerAvatar, visible: false }),
  },
  {
    width: 720,
    height: 1280,
    timelines: {
      winAni: { fps: 24, keys: { box_ani: { y: { 0: 76, 2: 68, 6: 84, 10: 68, 12: 76 } } } },
      attackAni: {
        fps: 24,
        keys: { box_avatar: { scaleX: { 0: 0.68, 5: 1.2, 10: 0.68 }, scaleY: { 0: 0.68, 5: 1.2, 10: 0.68 } } },
      },
    },
  },
);

/** The raid's target, and the lists of enemies and friends from which the player may choose another. */
export class FriendListView extends viewOf(() => FriendListUI) {
  /**
   * Set by the owner. While it is null, a choice merely closes the list.
   */
  selectHandler: ((id: PlayerId) => void) | null = null;
  /**
   * Switches when a slide starts, not when it ends, so a list still on its way down already counts
   * as open.
   */
  private openList = false;

  protected override createChildren(): void {
    // The view covers 720 by 1280, so its empty areas must let clicks through to what lies
    // beneath.
    this.mouseThrough = this.tab_change.mouseThrough = true;
    this.tab_change.selectHandler = () => this.refreshList();
    this.btn_back.clickHandler = () => this.closeList();
    // The master heads the enemies tab and is marked in the rows, so the work data is asked for
    // before any list is opened.
    GameData.WorkProxy.requestWorkData();
    this.refreshView();
  }

  refreshView(): void {
    const target = GameData.AdventureProxy.adventureTargetInfo;
    this.lab_name.text = target.name;
    this.lab_lv.text = `LV ${target.lv}`;
    target.setAvatar(this.box_avatar.img_avatar);
  }

  private refreshList(): void {
    const { selectedIndex } = this.tab_change;
    // closeList sets the index to -1; this return keeps such a change from filling and reopening
    // the list.
    if (selectedIndex < 0) return;
    const { FriendProxy, WorkProxy } = GameData;
    const master = WorkProxy.master ? [WorkProxy.master] : [];
    const isEnemies = selectedIndex === ENEMIES_TAB;
    // The master comes first, and the Set drops his second entry if he is an enemy too: master A
    // with enemies B and A gives A, B.
    const ids = isEnemies ? [...new Set([...master, ...FriendProxy.enemys])] : [...FriendProxy.friends];
    // The picture and its text speak of enemies, so an empty friends list shows just the bare
    // panel.
    this.box_empty.visible = isEnemies && !ids.length;
    this.list_friend.show(ids, (row, id) => row.show(id, () => this.choose(id)));
    // Changing tabs while the list is down only swaps the rows.
    if (!this.openList) this.slide(true);
  }

  private choose(id: PlayerId): void {
    this.selectHandler?.(id);
    this.closeList();
  }

  closeList(): void {
    if (this.openList) this.slide(false);
    // Leaves no tab selected, so either one can be picked to open the list again.
    this.tab_change.selectedIndex = -1;
  }

  private slide(isDown: boolean): void {
    // Far enough up to hide the whole panel: with a height of 1280 it is -1920, which puts the
    // lower edge of the 1000 px panel at -920.
    const above = -1.5 * UIManager.realH;
    this.openList = isDown;
    // An unfinished slide would keep writing y and visible against the new one. The panel then
    // starts from the far end, wherever it had got to.
    tweens.stop(this.box_list);
    Object.assign(this.box_list, { visible: true, y: isDown ? above : PANEL_Y });
    tweens.to<Node>(this.box_list, { y: isDown ? PANEL_Y : above, visible: isDown }, SLIDE_MS, slideEase);
  }
}
