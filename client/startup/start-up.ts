// The two start-ups. `startProgram` runs once and registers screens and services. `startGame` runs each time the player
// leaves the sign-in screen: it reads the tables, creates the models, registers the commands and connects.

import type { Feature, FeatureProxy } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import { APP_NOTIFY, EnumCoreNotify } from '../app/notifications.ts';
import type { Command } from '../facade/facade.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { UIManager } from '../ui/UIManager.ts';
import { takeCoreFiles } from './core-files.ts';

/** The models of the running game. After a sign-out they remain until the next start replaces them. */
let models: readonly FeatureProxy[] = [];

/** Registers all screens, the services that last as long as the program, and the life-cycle commands. */
export function startProgram(features: readonly Feature[]): void {
  GameTool.log('StartUpCommand excute');
  const ordered = features.toSorted((a, b) => (a.order ?? 0) - (b.order ?? 0));
  GameData.facade.registerCommand(APP_NOTIFY.CORE_STARTUP, () => startGame(ordered));
  GameData.facade.registerCommand(APP_NOTIFY.CORE_SHUTDOWN, () => shutDownGame(ordered));
  GameData.facade.registerCommand(APP_NOTIFY.SHUTDOWN, () => GameTool.log('ShutDownCommand excute'));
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
  const level = on ? 1 : 0;
  globalThis.nativeShell?.setDebugLevel?.(level);
  if (globalThis.playRuntime) globalThis.playRuntime.consoleLogging = level;
}

/** An app has no console to look at, so in debug mode it shows the line as an alert. */
function logLifecycle(line: string): void {
  GameTool.info(line);
  if (GameTool.DEBUG_MODE && globalThis.nativeShell) UIManager.showAlert(line);
}

function enterBackground(): void {
  logLifecycle('===进入后台===');
  GameData.SoundProxy.toggleSound(false, false, true);
  // An adventure goes on in a hidden tab, and would start new music and sounds.
  GameData.SoundProxy.setMute(true, true);
}

function enterForeground(): void {
  logLifecycle('===回到前台===');
  // A suspended app's socket may look open and be dead. A browser tab's socket tells the truth.
  if (globalThis.nativeShell) SocketManager.reconnect();
  else SocketManager.checkAlive();
  GameData.SoundProxy.setMute(false, false);
  GameData.SoundProxy.toggleSound(true, true, true);
}

/** Starts the game: reads the schema and tables, creates fresh models, registers the commands, and connects. */
function startGame(features: readonly Feature[]): void {
  GameTool.log('CoreStartUpCommand excute');
  try {
    leaveGame();
    const { tables, filter } = takeCoreFiles(schema => SocketManager.setProto(schema));
    GameData.tables = tables;
    GameData.sensitiveWords = filter;
    models = features.flatMap(({ proxies = [] }) => proxies.map(Model => new Model()));
    for (const model of models) GameData.registerProxy(model);
    for (const [name, command] of commandsOf(features)) GameData.facade.registerCommand(name, command);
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

/** Undoes `startGame`, except for the connection and the schema. */
function shutDownGame(features: readonly Feature[]): void {
  GameTool.log('CoreShutDownCommand excute');
  leaveGame();
  for (const [name, command] of commandsOf(features)) GameData.facade.removeCommand(name, command);
  for (const model of models) GameData.removeProxy(model);
  models = [];
}

const commandsOf = (features: readonly Feature[]) =>
  features.flatMap(({ commands = {} }) => Object.entries(commands) as [string, Command<string>][]);

/** Resets the models' daily state. If nobody is signed in, the next sign-in brings the new day's values instead. */
function newDay(): void {
  if (SocketManager.hasLogin) for (const model of models) model.newDay();
}

/** Tells every model that the player is leaving, so that it cancels what it was about to show or send. */
export function leaveGame(): void {
  for (const model of models) model.leave();
}
