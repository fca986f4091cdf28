// The two start-ups. `startProgram` runs once and registers screens and services. `startGame` runs each time the player
// leaves the sign-in screen: it reads the tables, creates the models, registers the commands and connects.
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

/** The models of the running game. After a sign-out they remain until the next start replaces them. */
let models: readonly FeatureProxy[] = [];

/** Registers all screens, the services that last as long as the program, and the life-cycle commands. */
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

/** Starts the game: reads the schema and tables, creates fresh models, registers the commands, and connects. */
function startGame(features: readonly Feature[]): void {
  try {
    leaveGame();
    consumeFile(schemaPath, schema => SocketManager.setProto(schema as string));
    const documents = new Map(tableNames.map(name => [name, consumeFile(tablePath(name), withRoot)]));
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

/** Reads a loaded file and releases it from the loader. An error is rethrown with the file's path. */
function consumeFile<T>(path: string, read: (file: unknown) => T): T {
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

/** Resets the models' daily state. If nobody is signed in, the next sign-in brings the new day's values instead. */
function newDay(): void {
  if (SocketManager.hasLogin) for (const model of models) model.newDay();
}

/** Tells every model that the player is leaving, so that it cancels what it was about to show or send. */
export function leaveGame(): void {
  for (const model of models) model.leave();
}
