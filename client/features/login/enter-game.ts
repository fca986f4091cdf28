// The way from the sign-in screens into the game.
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { coreFiles } from '../../startup/start-up.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** Loads what the game can't do without; then the connection signs in with the account, or registers it first. */
export function enterGame(account: string, pwd: string, { isNew = false, isSimulated = false } = {}): void {
  Object.assign(GameData.UserProxy.userInfo, { account, pwd });
  GameTool.SIMULATE_LOGIN = isSimulated;
  SocketManager.isRegister = isNew;
  const url = [...coreFiles, ResManifest.toastAtlas];
  UIManager.startup('LoadingView', { loadingInfo: { url }, needConnect: true });
}
