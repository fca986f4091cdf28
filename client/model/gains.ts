import type { Statistics } from '../../common/rules/player.ts';
import { GameData } from '../app/GameData.ts';
import { ResManifest } from '../ui/res/manifest.ts';
import { UIManager } from '../ui/UIManager.ts';

const pictures = [
  ['atk', 'res/common/icon/gongji-1.png'],
  ['def', 'res/common/icon/fanyu-1.png'],
  ['hp', 'res/common/icon/xue-1.png'],
] as const;

/** Plays the level-up sound and shows a toast for each statistic gained. */
export function showGain(gain: Statistics, sound: string = ResManifest.lvUpSound): void {
  GameData.SoundProxy.playSound(sound);
  for (const [statistic, picture] of pictures) UIManager.showToastProperty(picture, Math.round(gain[statistic]));
}
