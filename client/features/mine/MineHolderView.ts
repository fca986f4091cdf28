import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { AvatarUI } from '../../ui/common/AvatarUI.ts';
import type { ShownPlayer } from '../../ui/common/player-head.ts';
import { CREAM, onPaper, TEXT_POWER } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { isOwnHold, type MineNotifyInfo } from './GrabbingMineProxy.ts';

/** A longer name or power is shrunk to this width. */
const TEXT_WIDTH_PX = 126;

const MineHolderUI = layout(
  'ui.GrabbingMine.MineHolderUI',
  {
    img_bg: image({ skin: 'res/grabbingmine/holder.png' }),
    box_avatar: view(() => AvatarUI, { x: 2, y: -2, scaleX: 0.31, scaleY: 0.31 }),
    img_level: image(
      { skin: 'res/grabbingmine/level.png', y: 52 },
      { lab_lv: label({ ...onPaper(18, CREAM), centerX: 0, centerY: 0 }) },
    ),
    lab_name: label({ ...onPaper(21), x: 66, y: 10 }),
    lab_fighting: label({ ...onPaper(18, TEXT_POWER), x: 66, y: 38 }),
  },
  { width: 200, height: 74 },
);

/** The name plate of a mine's holder, on the map and in the detail panel. The player's own is green. */
export class MineHolderView extends viewOf(() => MineHolderUI) {
  private hold: MineNotifyInfo | undefined;

  /** Without a hold the plate is hidden. */
  show(hold: MineNotifyInfo | undefined, powerCaption: string): void {
    this.hold = hold;
    this.visible = !!hold;
    if (!hold) return;
    const isOwn = isOwnHold(hold);
    this.img_bg.skin = isOwn ? 'res/grabbingmine/holder_own.png' : 'res/grabbingmine/holder.png';
    if (isOwn) {
      this.fillIn(GameData.UserProxy.userInfo, powerCaption, GameData.BattleArrayProxy.getBattleArray().getFighting());
      return;
    }
    const holder = GameData.FriendProxy.getOrCreatePlayer(hold.playerId);
    holder.showIn(this, () => {
      // By the time the profile comes, the plate may show the player's own hold.
      if (this.hold === hold) this.fillIn(holder, powerCaption, holder.battleValue);
    });
  }

  private fillIn(holder: ShownPlayer, powerCaption: string, power: number): void {
    holder.setAvatar(this.box_avatar.img_avatar);
    this.lab_name.text = holder.name;
    this.lab_lv.text = holder.lv ? `LV:${holder.lv}` : '';
    this.lab_fighting.text = power ? `${powerCaption}${formatNum2Str(power)}` : '';
    for (const line of [this.lab_name, this.lab_fighting]) line.scaleX = Math.min(1, TEXT_WIDTH_PX / line.width);
  }
}
