// The gift for putting the game on the desktop.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { collectionTable } from '../common/tables/shortcut.ts';
import { list } from './reward-lists.ts';

const { GOLD, VITALITY } = SystemID;

export const collection: DraftOf<typeof collectionTable> = {
  content: `将游戏发送到桌面
下次可以方便进入游戏哦
首次发送奖励30体力+5万金币
添加成功后返回界面领取奖励`,
  reward: list([VITALITY, 30], [GOLD, 50000]),
};
