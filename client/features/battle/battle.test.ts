// The road of a fight without a stage: requests and their flags, the queue of records, the replay's pace, quick runs.
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { BattleType, DungeonType, BattleHeroRoundSegment as Segment } from '../../../common/enums/battle.ts';
import type { s2c_battle_notify } from '../../../common/messages.ts';
import { action, attack, recordOf } from '../../../tests/battle-records.ts';
import { next, open, pass, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { sendCommand } from '../operator/console.ts';
import { battleKinds, currentGround } from './kinds.ts';

const ACCOUNT = 'fighter1';
const SKILL = 801001;

let server: TestServer;
const replay = () => GameData.BattleFieldProxy;
const notify = (record: s2c_battle_notify) => GameData.facade.sendNotification('s2c_battle_notify', record);

/** Has the fight asked for without the server, and answers it with the record. */
function fight(type: BattleType, record: s2c_battle_notify): void {
  vi.spyOn(SocketManager, 'sendMsg').mockReturnValue(true);
  replay().requestBattle(type, 'c2s_play_dungeon_req');
  notify(record);
}

function closeScreens(): void {
  seen.open.clear();
  replay().endBattle();
}

beforeAll(async () => {
  server = await open(features);
  await server.createPlayer(ACCOUNT, {});
  await signIn(ACCOUNT, { password: ACCOUNT });
  await next('s2c_player_login_complete_notify');
  await settled();
});
beforeEach(() => {
  seen.screens.length = seen.toasts.length = 0;
});
afterEach(() => {
  vi.restoreAllMocks();
  closeScreens();
  GameData.DungeonProxy.type = DungeonType.NORMAL;
  expect(replay().hasBattle).toBe(false);
});
afterAll(() => server.close());

test('two duels asked for at once play one after the other, and the opponent is remembered', async () => {
  sendCommand('duel 1');
  sendCommand('duel 2');
  expect(replay().hasBattle).toBe(true);
  await settled();
  const first = replay().battleInfo;
  const { cmderID, cmderName } = first.defCampInfo;
  expect(GameData.FriendProxy.playerInfoDic.get(cmderID)?.name).toBe(cmderName);
  replay().start();
  replay().skipToEnd();
  replay().skipToEnd();
  await pass(10);
  expect(seen.screens).toEqual(['BattleFieldView', first.isWin ? 'BattleVictoryView' : 'BattleDefeatView']);

  // The first battle screen is still under its curtain.
  replay().endBattle();
  await pass(10);
  expect(replay()).toMatchObject({ hasBattle: true, inBattle: false, battleInfo: first });
  seen.open.clear();
  replay().playNextSoon();
  await pass(10);
  expect(replay().battleInfo.defCampInfo.cmderID).not.toBe(cmderID);
  expect(seen.screens.at(-1)).toBe('BattleFieldView');
});

test('a request that is refused, brings no fight, times out or loses its line leaves no flag behind', async () => {
  sendCommand('guard 99999');
  await settled();
  expect(replay().hasBattle).toBe(false);

  replay().requestBattle(BattleType.COPY, 'c2s_heartbeat_req');
  await settled();
  expect(replay().hasBattle).toBe(false);

  await server.delay('c2s_play_dungeon_req', null);
  replay().requestBattle(BattleType.COPY, 'c2s_play_dungeon_req');
  await pass(9000);
  expect(replay().hasBattle).toBe(true);
  await pass(1000);
  expect(replay().hasBattle).toBe(false);

  GameData.PlanetAdventureProxy.requestQuick(1);
  SocketManager.readyForReconnect(true);
  expect([replay().hasBattle, GameData.PlanetAdventureProxy.isInQuick]).toEqual([false, false]);
  await next('s2c_player_login_complete_notify');
  expect(seen.screens).not.toContain('BattleFieldView');
  await settled();
});

test('a record without rounds is refused with a toast', () => {
  fight(BattleType.COPY, recordOf([]));
  expect(seen.toasts).toEqual(['获取战斗数据失败，检查是否有英雄']);
  expect([replay().hasBattle, seen.screens]).toEqual([false, []]);
});

test.each([
  ['a normal attack at X2', attack(1, 7), 2, [10, 10, 100, 100, 300]],
  ['a normal attack at X1', attack(1, 7), 1, [10, 10, 200, 400, 600]],
  ['a skill at close quarters', attack(1, 7, {}, SKILL), 2, [10, 250, 150, 10, 300]],
  ['an unknown skill', attack(1, 7, {}, 123), 2, [10, 10, 10, 10, 300]],
  ['an action without a cast', action({}), 1, [10, 10, 10, 10, 600]],
])('the segments of %s last their real ms', (_, step, speed, expected) => {
  fight(BattleType.PK, recordOf([step]));
  replay().battleFrameTimeScale = speed;
  replay().start();
  const lengths = Object.values(Segment).map(() => 0);
  while (replay().battleState === 'RUNNING') {
    lengths[replay().battleHeroRoundSegment]! += 10;
    replay().update(10);
  }
  expect(lengths).toEqual(expected);
});

test('the result of a fight that plays to its end waits until the last loser has fallen', async () => {
  fight(BattleType.PK, recordOf([attack(1, 7)]));
  replay().start();
  while (replay().battleState === 'RUNNING') replay().update(10);
  await pass(600);
  expect(seen.screens).toEqual(['BattleFieldView']);
  await pass(200);
  expect(seen.screens.at(-1)).toBe('BattleVictoryView');
});

test('a dream-land checkpoint opens late, on its own ground, and asks for the formation when it stops', async () => {
  Object.assign(GameData.DungeonProxy, { type: DungeonType.DRAEM, challengeCheckPoint: 1 });
  fight(BattleType.COPY, recordOf([attack(1, 7)]));
  await pass(800);
  expect(seen.screens).toEqual([]);
  await pass(200);
  expect([seen.screens, currentGround()]).toEqual([['BattleFieldView'], 'res/scenebg/fubenmap_dream.jpg']);
  replay().skipToEnd();
  expect(SocketManager.sendMsg).toHaveBeenLastCalledWith('c2s_dungeon_formation_req', { type: 5 });
  await pass(300);
  expect(seen.screens).toHaveLength(1);
  await pass(200);
  expect(seen.screens[1]).toBe('BattleVictoryView');
});

test('the return to sign-in ends a fight whose popup is about to open', async () => {
  fight(BattleType.PK, recordOf([attack(1, 7)]));
  replay().skipToEnd();
  replay().leave();
  await pass(1000);
  expect(seen.screens).toEqual(['BattleFieldView']);
});

test.each([
  ['DreamLandProxy', [true, true, true], 'BattleVictoryView'],
  ['DreamLandProxy', [true, false], 'BattleDefeatView'],
  ['PlanetAdventureProxy', [true, true, true], 'BattleVictoryView'],
] as const)('a quick run of %s with the wins %j ends in %s and shows all it won', (name, wins, popup) => {
  const run = GameData[name];
  const send = vi.spyOn(SocketManager, 'sendMsg').mockReturnValue(true);
  Object.assign(run, { quickLimitLv: 5, quickReward: [], chapterReward: [{ id: 3, amount: 7 }] });
  run.requestQuick(3);
  for (const is_win of wins) notify(recordOf([attack(1, 7)], { is_win, drop_info: [{ id: 2, amount: 100 }] }));

  const plays = send.mock.calls.filter(([request]) => request === 'c2s_play_dungeon_req');
  expect(plays.map(([, fields]) => fields)).toMatchObject(wins.map((_, index) => ({ level: 3 + index })));
  expect([seen.screens, run.isInQuick]).toEqual([[popup], false]);
  expect(battleKinds[replay().battleType].defeat!().rewards).toEqual([
    { id: 2, amount: 100 * wins.length },
    { id: 3, amount: 7 },
  ]);
  expect([run.quickReward, run.chapterReward]).toEqual([[], []]);
});
