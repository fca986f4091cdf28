import { ShopItemListType } from '../../common/enums/shop.ts';
import { fitsName, NAME_WIDTH, renameCost } from '../../common/rules/rename.ts';
import type { RenameInfo } from '../../common/tables/rename.ts';
import { FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { UIManager } from '../ui/UIManager.ts';

export class RenameProxy extends FeatureProxy {
  static override readonly NAME = 'RenameProxy';
  /** How often the player has chosen a name, the first time included. */
  recount = 0;

  /** The cost of the next rename; undefined if renaming is free. */
  get cost(): RenameInfo | undefined {
    return GameTool.EnableRenameCost ? renameCost(GameData.tables, this.recount) : undefined;
  }

  /** Requests a rename, or shows why the name is not accepted. Returns whether the request was sent. */
  requestRename(name: string): boolean {
    if (SocketManager.isAwaited('c2s_player_rename_req')) return false;
    const { userInfo } = GameData.UserProxy;
    if (name && name === userInfo.name) {
      UIManager.showToast('名字重复，请重新输入');
    } else if (userInfo.money < (this.cost?.number ?? 0)) {
      UIManager.showToast('钻石不足');
      UIManager.startup('ShopView', { shopType: ShopItemListType.RECHARGE });
    } else if (!fitsName(name)) {
      const { least, most } = NAME_WIDTH;
      UIManager.showToast(`名字字符长度为：${least}~${most}字符，中文占两个字符`);
    } else {
      return SocketManager.sendMsg('c2s_player_rename_req', { name });
    }
    return false;
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    RenameProxy: RenameProxy;
  }
}
