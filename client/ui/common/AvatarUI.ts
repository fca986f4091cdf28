import { image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { Box } from '../../engine/widgets/box.ts';

/** The diameter of the picture inside the frame's ring. */
const DIAMETER_PX = 156;

const PlayerAvatarUI = layout(
  'ui.Common.AvatarUI',
  {
    img_frame: image({ skin: 'res/common/bg/touxiandi.png', fill: true }),
    /** Filled by the owner with `userInfo.setAvatar(img_avatar)`. */
    img_avatar: image({ width: DIAMETER_PX, height: DIAMETER_PX, centerX: 0, centerY: 0 }),
  },
  { width: 200, height: 200 },
);

/** A player's picture, masked to a circle and framed. */
export class AvatarUI extends viewOf(() => PlayerAvatarUI) {
  protected override createChildren(): void {
    const disc = new Box();
    disc.graphics.circle(DIAMETER_PX / 2, DIAMETER_PX / 2, DIAMETER_PX / 2).fill(0xffffff);
    this.img_avatar.mask = disc;
  }
}
