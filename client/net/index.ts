// Handlers for the sign-in messages, result codes and connection errors.

import { MSG_ERROR_CODE } from '../../common/result.ts';
import { setTimeZone } from '../../common/time.ts';
import type { Feature } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import { type ConnectionLoss, EnumCoreNotify } from '../app/notifications.ts';
import { UIManager } from '../ui/UIManager.ts';
import { resultText } from './resultTexts.ts';
import { SocketManager } from './SocketManager.ts';

function connectionLost({ title, content }: ConnectionLoss): void {
  UIManager.showAlert(
    content || '您前往喵星球的途中迷路了\n请检查网络是否正常。',
    () => GameData.AppProxy.back2Login(),
    title || '迷路了',
  );
  SocketManager.resetAll();
}

/** Shows the connection alert after a refused sign-in, unless the result code has already ended the session. */
function refused(): void {
  if (SocketManager.isConnected) GameData.facade.sendNotification(EnumCoreNotify.SOCKET_CLOSE, {});
}

export const net: Feature = {
  /** Starts early, so that the server's time is set before other features handle the sign-in messages. */
  order: -100,
  commands: {
    SOCKET_CLOSE: connectionLost,
    SOCKET_ERROR: connectionLost,

    RESOLVE_ERROR_CODE(code) {
      if (code === MSG_ERROR_CODE.eEC_Sucess) return;
      const { text, endsSession } = resultText(code);
      if (endsSession) GameData.facade.sendNotification(EnumCoreNotify.SOCKET_CLOSE, { content: text });
      else UIManager.showToast(text);
    },

    l2c_player_regist_ret({ result }) {
      if (result !== MSG_ERROR_CODE.eEC_Sucess) return refused();
      SocketManager.isRegister = false;
      SocketManager.connect();
    },

    c2l_player_login_response({ result }) {
      if (result === MSG_ERROR_CODE.eEC_Sucess) return;
      // Forget a wrong password, so that it is not filled in for the next attempt.
      if (result === MSG_ERROR_CODE.eEC_Login_PasswordError) SocketManager.forgetPassword();
      refused();
    },

    c2g_player_handshake_response({ result, player_id }) {
      GameTool.log('LoginHandShakeResponseCommand excute');
      if (result === MSG_ERROR_CODE.eEC_Sucess) GameData.UserProxy.signedIn(player_id ?? 0);
    },

    s2c_player_login_begin_notify({ server_time, open_server_time, offset_times, offset_minutes }) {
      setTimeZone(offset_times.map((beginTime, i) => ({ beginTime, minutes: offset_minutes[i] ?? 0 })));
      GameData.updateServerTime(server_time);
      GameData.serverOpenTime = open_server_time ?? 0;
    },

    s2c_player_login_complete_notify() {
      SocketManager.loggedIn();
    },

    l2c_sync_server_info({ time }) {
      GameData.followClockJump(time);
    },
  },
};
