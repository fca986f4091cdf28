// The map of one series: islands from the first achievement at the bottom to the last at the top. The slider beside it
// scrolls the map, and shows how far the player and the nearest friend have come.
import type { AchievementTplInfo } from '../../../common/tables/achievement.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { Handler } from '../../engine/core/handler.ts';
import { box, image, slider } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { PlayerInfo } from '../../model/PlayerInfo.ts';
import { AvatarUI } from '../../ui/common/AvatarUI.ts';
import { AchievementMapItemView, ROUTE_OVERHANG_PX } from './AchievementMapItemView.ts';

const SLIDER_HEIGHT_PX = 303;
const SLIDER_MAX = 100;

const mark = (arrow: string) =>
  box(
    { x: -52, width: 52, height: 40, anchorY: 0.5, mouseEnabled: false },
    {
      img_arrow: image({ skin: `res/achievement/${arrow}.png`, right: -2, centerY: 0 }),
      box_avatar: view(() => AvatarUI, { scaleX: 0.2, scaleY: 0.2 }),
    },
  );

const AchievementMapUI = layout('ui.Achievement.AchievementMapUI', {
  img_bg: image({ skin: 'res/scenebg/chengjiu.jpg', sizeGrid: '30,30,30,30', fill: true }),
  panel_achievement: list(() => AchievementMapItemView, { columns: 1, top: 3, bottom: 3 }),
  box_slider: box(
    { right: 6, y: 44, width: 30, height: SLIDER_HEIGHT_PX, mouseThrough: true },
    {
      slider_progress: slider({ skin: 'res/achievement/huagan.png', thumbSkin: 'res/achievement/huakuai.png' }),
      box_avatar_friend: mark('jiantou-haoyou'),
      box_avatar_self: mark('jiantou-ziji'),
    },
  ),
});

export class AchievementMapView extends viewOf(() => AchievementMapUI) {
  private series: readonly AchievementTplInfo[] = [];
  /** How many nodes in a row, from the bottom, the player has reached. */
  private reachedCount = 0;
  private markedFriend: PlayerInfo | undefined;
  /** Keeps the map and the slider from answering the echo of their own change. */
  private isSyncing = false;

  protected override createChildren(): void {
    const { panel_achievement, slider_progress } = this;
    const { scrollBar } = panel_achievement;
    panel_achievement.overhang = ROUTE_OVERHANG_PX;
    scrollBar.on('change', this, () =>
      this.sync(slider_progress, (scrollBar.value / (scrollBar.max || 1)) * SLIDER_MAX),
    );
    slider_progress.changeHandler = value => this.sync(scrollBar, (scrollBar.max * value) / SLIDER_MAX);
  }

  /** With `keepsScroll` the map stays where it is; otherwise it scrolls to the player. */
  show(series: readonly AchievementTplInfo[], keepsScroll: boolean): void {
    const firstRunning = series.findIndex(({ id }) => !GameData.AchievementProxy.isReached(id));
    this.series = series;
    this.reachedCount = firstRunning < 0 ? series.length : firstRunning;
    this.panel_achievement.show(series, (row, _, index) =>
      row.show(series, series.length - 1 - index, this.reachedCount - 1),
    );
    this.box_avatar_self.y = this.markY(this.reachedCount);
    GameData.UserProxy.userInfo.setAvatar(this.box_avatar_self.in.box_avatar.img_avatar);
    this.markNearestFriend();
    if (!keepsScroll) clock.atFrameEnd(this, this.scrollToPlayer);
  }

  private markY(nodes: number): number {
    return SLIDER_HEIGHT_PX * (1 - nodes / this.series.length);
  }

  /** Marks the closest friend ahead of the player or, if there is none, the closest one behind. */
  private markNearestFriend(): void {
    const { AchievementProxy, FriendProxy } = GameData;
    const occupied = this.series.filter(({ id }) => AchievementProxy.getFriendAtAchieve(id));
    const node =
      occupied.find(({ positionIndex }) => positionIndex > this.reachedCount) ??
      occupied.findLast(({ positionIndex }) => positionIndex < this.reachedCount);
    const friend = node && FriendProxy.getOrCreatePlayer(AchievementProxy.getFriendAtAchieve(node.id)!);
    this.markedFriend = friend;
    this.box_avatar_friend.visible = false;
    if (!friend) return;
    this.box_avatar_friend.y = this.markY(node.positionIndex);
    const show = () => {
      if (this.destroyed || this.markedFriend !== friend) return;
      this.box_avatar_friend.visible = true;
      friend.setAvatar(this.box_avatar_friend.in.box_avatar.img_avatar);
    };
    friend.hasBasicData(true, new Handler(this, show));
  }

  private scrollToPlayer(): void {
    this.panel_achievement.scrollTo(this.series.length - Math.max(1, this.reachedCount));
  }

  private sync(follower: { value: number }, value: number): void {
    if (this.isSyncing) return;
    this.isSyncing = true;
    follower.value = value;
    this.isSyncing = false;
  }
}
