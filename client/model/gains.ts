import type { Statistics } from '../../common/rules/player.ts';
import { GameData } from '../app/GameData.ts';
import { UIManager } from '../ui/UIManager.ts';

const pictures = [
  ['atk', 'res/common/icon/gongji-1.png'],
  ['def', 'res/common/icon/fanyu-1.png'],
  ['hp', 'res/common/icon/xue-1.png'],
] as const;

/** Something has grown: a sound, and a toast for each statistic. */
export function showGain(gain: Statistics): void {
  GameData.SoundProxy.playSound('res/sound/mp3/up.mp3');
  for (const [statistic, picture] of pictures) UIManager.showToastProperty(picture, Math.round(gain[statistic]));
}
