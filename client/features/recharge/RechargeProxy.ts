import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool, SDKType } from '../../app/GameTool.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

export class RechargeProxy extends FeatureProxy {
  static override readonly NAME = 'RechargeProxy';
  /** The total that the player has ever paid, in fen. */
  rechargeValues = 0;
  /** The pay ids that the player has bought before. The first purchase of a pack gives a bonus. */
  readonly rechargeHistory = new Set<number>();

  /** Starts a payment. The server sends a notice when it has gone through. */
  requestRecharge(payID: number, number = 1): void {
    if (!GameTool.EnableRecharge || GameTool.SDK_TYPE !== SDKType.None) UIManager.showAlert('充值系统还未开放哦~');
    else if (!GameData.tables.pay.goods.has(payID)) UIManager.showToast('未找到可购买信息');
    else SocketManager.sendMsg('c2s_gm_command_request', { name: 'recharge', arg: `${payID} ${number}` });
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    RechargeProxy: RechargeProxy;
  }
}
