import { image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';

/** The diameter of the picture inside the frame's ring. */
const DIAMETER_PX = 156;

const PlayerAvatarUI = layout(
  'ui.Common.AvatarUI',
  {
    img_frame: image({ skin: 'res/common/bg/touxiandi.png', fill: true }),
    /** Filled by the owner with `userInfo.setAvatar(img_avatar)`. */
    img_avatar: image({ width: DIAMETER_PX, height: DIAMETER_PX, centerX: 0, centerY: 0, isRound: true }),
  },
  { width: 200, height: 200 },
);

/** A player's picture, cut to a circle and framed. */
export class AvatarUI extends viewOf(() => PlayerAvatarUI) {}
