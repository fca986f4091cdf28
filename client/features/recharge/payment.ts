// How each edition starts a payment. None of them grants anything: the goods come with the server's success notice.
import type { PayInfo } from '../../../common/tables/recharge.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool, SDKType } from '../../app/GameTool.ts';
import { SocketManager } from '../../net/SocketManager.ts';

type Payment = (goods: PayInfo, count: number) => void;

const payThroughQuick: Payment = ({ payID, name, price }) => {
  const orderID = `${Math.floor(GameData.getNowTime())}_${`${Math.floor(Math.random() * 10_000)}`.padStart(4, '0')}`;
  // The last argument lets the server link the platform's payment to the pack and the player.
  GameData.QuickProxy.pay(orderID, name, `${payID}`, 1, price / 100, `${payID}@${GameData.UserProxy.userInfo.id}`);
};

const payments: Readonly<Record<SDKType, Payment | null>> = {
  [SDKType.None]: ({ payID }, count) => {
    if (SocketManager.isAwaited('c2s_gm_command_request')) return;
    SocketManager.sendMsg('c2s_gm_command_request', { name: 'recharge', arg: `${payID} ${count}` });
  },
  [SDKType.Wanyiwan]: ({ payID }, count) => GameData.QQWanProxy?.payPurchage(payID, count),
  [SDKType.Wanba]: ({ payID }) => GameData.SDKProxy.pay(payID, GameData.UserProxy.userInfo.id, SocketManager.serviceID),
  [SDKType.QVNE_IOS_PLTX]: ({ appleID }) => GameData.NativeProxy?.requestIAP(appleID),
  [SDKType.QVNE_IOS_KRBD]: null,
  [SDKType.QVNE_Android_Quick]: payThroughQuick,
  [SDKType.QVNE_IOS_Quick]: payThroughQuick,
};

export const startPayment: Payment = (goods, count) => payments[GameTool.SDK_TYPE]?.(goods, count);
