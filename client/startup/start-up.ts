// The two starts: of the program, once, and of the game, at each sign-in.
import { readTables, type TableName, tableNames } from '../../common/tables.ts';
import type { Feature, FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import { APP_NOTIFY, EnumCoreNotify } from '../app/notifications.ts';
import { loader } from '../engine/load/loader.ts';
import type { Command } from '../facade/facade.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { UIManager } from '../ui/UIManager.ts';

const schemaPath = 'res/protobuf/client_message.proto';
const tablePath = (name: TableName) => `res/data/${name}.json`;

/** What must be loaded before the game can start. */
export const coreFiles: readonly string[] = [schemaPath, ...tableNames.map(tablePath)];

/** The models of the running game, and of the last one while the player signs in again. */
let models: readonly FeatureProxy[] = [];

/** Makes the screens known, and what lasts as long as the program. */
export function startProgram(features: readonly Feature[]): void {
  const ordered = features.toSorted((a, b) => (a.order ?? 0) - (b.order ?? 0));
  GameData.facade.registerCommand(APP_NOTIFY.CORE_STARTUP, () => startGame(ordered));
  GameData.facade.registerCommand(APP_NOTIFY.TOGGLE_DEBUG, setDebugMode);
  GameData.facade.registerCommand(APP_NOTIFY.EnterBackground, enterBackground);
  GameData.facade.registerCommand(APP_NOTIFY.EnterForeground, enterForeground);
  GameData.facade.registerCommand(EnumCoreNotify.NEW_DAY_COME, newDay);
  GameData.facade.registerCommand('s2c_player_login_begin_notify', () => {
    for (const model of models) model.signInBegins();
  });
  GameData.facade.registerCommand('s2c_player_login_complete_notify', () => {
    for (const model of models) model.signInEnds();
  });
  for (const { screens = [], services = [] } of ordered) {
    for (const screen of screens) UIManager.registerViewData(screen);
    for (const Service of services) GameData.registerProxy(new Service());
  }
  GameData.facade.sendNotification(APP_NOTIFY.TOGGLE_DEBUG, GameTool.DEBUG_MODE);
}

function setDebugMode(on: boolean): void {
  GameTool.DEBUG_MODE = on;
}

function enterBackground(): void {
  GameTool.info('===进入后台===');
  GameData.SoundProxy.toggleSound(false, false, true);
}

function enterForeground(): void {
  GameTool.info('===回到前台===');
  SocketManager.checkAlive();
  GameData.SoundProxy.toggleSound(true, true, true);
}

/** Turns a completed sign-in into a running game: fresh models, all commands, and then the connection. */
function startGame(features: readonly Feature[]): void {
  try {
    leaveGame();
    take(schemaPath, schema => SocketManager.setProto(schema as string));
    const documents = new Map(tableNames.map(name => [name, take(tablePath(name), withRoot)]));
    GameData.tables = readTables(name => documents.get(name));
    models = features.flatMap(({ proxies = [] }) => proxies.map(Model => new Model()));
    for (const model of models) GameData.registerProxy(model);
    for (const { commands = {} } of features) {
      for (const [name, command] of Object.entries(commands)) {
        GameData.facade.registerCommand(name, command as Command<string>);
      }
    }
  } catch (error) {
    GameTool.error('The game could not start:', error);
    const { message } = error as Error;
    UIManager.showAlert(`喵喵读不懂这份资料：\n${message}`, () => GameData.AppProxy.back2Login(), '资料损坏啦');
    return;
  }
  if (GameTool.SIMULATE_LOGIN) {
    for (const model of models) model.simulateInit();
    GameData.GuideProxy.initFirst();
  } else {
    SocketManager.connect();
  }
}

/** Takes a file out of the loader, which needn't keep it any longer. A fault names the file. */
function take<T>(path: string, read: (file: unknown) => T): T {
  try {
    return read(loader.get(path));
  } catch (cause) {
    throw new Error(path, { cause });
  } finally {
    loader.release(path);
  }
}

function withRoot(document: unknown): unknown {
  if (typeof (document as { root?: unknown } | undefined)?.root !== 'object') throw new Error('no root');
  return document;
}

/** While no player is signed in, the next sign-in brings the day's values. */
function newDay(): void {
  if (SocketManager.hasLogin) for (const model of models) model.newDay();
}

/** What was still to be shown or sent ends with the player's leaving. */
export function leaveGame(): void {
  for (const model of models) model.leave();
}
