import { randomName } from '../../common/rules/rename.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { GameTool, SDKType } from '../app/GameTool.ts';

export class NameProxy extends FeatureProxy {
  static override readonly NAME = 'NameProxy';

  /** Suggests a player name. On Wanyiwan it is the player's platform name plus two digits. */
  getRandomName(): string {
    if (GameTool.SDK_TYPE === SDKType.Wanyiwan) {
      const digits = `${Math.floor(Math.random() * 100)}`.padStart(2, '0');
      return GameData.UserProxy.userInfo.name + digits;
    }
    return randomName(GameData.tables, names => names[Math.floor(Math.random() * names.length)]!);
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    NameProxy: NameProxy;
  }
}
