import { image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { Box } from '../../engine/widgets/box.ts';

/** Inside the frame's ring. */
const SIZE = 156;

const PlayerAvatarUI = layout(
  'ui.Common.AvatarUI',
  {
    img_frame: image({ skin: 'res/common/bg/touxiandi.png', fill: true }),
    /** Players' records fill it: `userInfo.setAvatar(img_avatar)`. */
    img_avatar: image({ width: SIZE, height: SIZE, centerX: 0, centerY: 0 }),
  },
  { width: 200, height: 200 },
);

/** A player's picture, round whatever it is. */
export class AvatarUI extends viewOf(() => PlayerAvatarUI) {
  protected override createChildren(): void {
    const disc = new Box();
    disc.graphics.circle(SIZE / 2, SIZE / 2, SIZE / 2).fill(0xffffff);
    this.img_avatar.mask = disc;
  }
}
