// How a player appears in any list, card or chat line: the head with its level, and the name with its VIP badge.
import { serverOf } from '../../../common/player-id.ts';
import { VIPBuffType, vipPrivilege } from '../../../common/rules/recharge-vip.ts';
import { NAME_WIDTH } from '../../../common/rules/rename.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { Label } from '../../engine/text/label.ts';
import type { PlayerInfo } from '../../model/PlayerInfo.ts';
import type { UserInfo } from '../../model/UserProxy.ts';
import { getSystemAvatar } from '../res/paths.ts';
import { AvatarUI } from './AvatarUI.ts';
import { onColor, onPaper } from './styles.ts';

/** Another player, or the one who is signed in. */
export type ShownPlayer = PlayerInfo | UserInfo;

export const NAME_COLOR = '#ff6600';
export const VIP_NAME_COLOR = '#ff0000';

/** The VIP level to show. The arena's guards have none. */
export function vipOf(player: ShownPlayer): number {
  if ('getVip' in player) return player.getVip();
  return serverOf(player.id) ? player.vip : 0;
}

export const hasRedName = (vip: number): boolean => vipPrivilege(GameData.tables, VIPBuffType.Name, vip) > 0;

export const nameColor = (vip: number): string => (hasRedName(vip) ? VIP_NAME_COLOR : NAME_COLOR);

/** Layouts leave room for the longest name in Chinese characters. A wider one, such as twelve W's, is squeezed. */
export function writeName(label: Label, name: string): void {
  const roomPx = (label.fontSize * NAME_WIDTH.most) / 2;
  label.text = name;
  label.scaleX = Math.min(1, roomPx / label.width);
}

/** Writes a player's name in the colour of the player's VIP level. */
export function showPlayerName(label: Label, player: ShownPlayer): void {
  label.color = nameColor(vipOf(player));
  writeName(label, player.name);
}

export const HEAD_PX = 108;

const PlayerHeadUI = layout(
  'ui.Common.PlayerHeadUI',
  {
    box_avatar: view(() => AvatarUI, { scaleX: 0.54, scaleY: 0.54 }),
    box_level: image(
      { skin: 'res/common/bg/dengji.png', centerX: 0, bottom: -8, visible: false },
      { lab_level: label({ ...onColor(20), centerX: 0, centerY: -1 }) },
    ),
  },
  { width: HEAD_PX, height: HEAD_PX },
);

/** A player's round picture, with the level on a plate once it is known. */
export class PlayerHeadView extends viewOf(() => PlayerHeadUI) {
  show(player: ShownPlayer, { withLevel = true } = {}): void {
    player.setAvatar(this.box_avatar.img_avatar);
    this.box_level.visible = withLevel && player.lv > 0;
    this.lab_level.text = `LV${player.lv}`;
  }

  /** Shows the face of the game itself, which speaks notices and announcements. */
  showSystem(): void {
    this.box_avatar.img_avatar.skin = getSystemAvatar();
    this.box_level.visible = false;
  }
}

const PlayerNameUI = layout('ui.Common.PlayerNameUI', {
  row_name: row(
    { gap: 10, align: 'middle' },
    { lab_name: label(onPaper(28)), lab_vip: label({ font: 'vip-export', fontSize: 22 }) },
  ),
});

/** A player's name on paper, red by the VIP privilege, followed by the VIP badge. It is as wide as both. */
export class PlayerNameView extends viewOf(() => PlayerNameUI) {
  show(player: ShownPlayer): void {
    const vip = vipOf(player);
    showPlayerName(this.lab_name, player);
    this.lab_vip.visible = vip > 0;
    this.lab_vip.text = `VIP${vip}`;
  }
}
