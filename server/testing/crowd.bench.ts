// Measures a server with 20,000 stored players: for how long it keeps two hundred active ones waiting when much falls
// due at once, and what honest players notice of one client that floods it and another that never reads.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { RankingType } from '../../common/enums/ranking.ts';
import { HOUR, MINUTE, startOfDay } from '../../common/time.ts';
import { atMost, type Figure, median } from '../../tools/figures.ts';
import { md5, playerOf, register } from '../core/accounts.ts';
import { Game } from '../core/game.ts';
import { DEFAULT_PROFILE } from '../core/player-profile.ts';
import { readSettings } from '../core/settings.ts';
import { devClient } from '../dev-client.ts';
import { holderOf, isGuard, seat } from '../features/arena/ladder.ts';
import { features } from '../features.ts';
import { answerFigures, answerTimeMs, playUntil } from './load.bench.ts';
import { TestPlayer } from './player.ts';
import { kill, longestStallMs, memoryMB, spawnServer, type TestServer } from './process.ts';

const STORED_PLAYERS = 20_000;
const HONEST_PLAYERS = 50;
const ACTIVE_PLAYERS = 200;
/** Every place of the arena that has a daily reward. */
const ARENA_PLACES = 5000;
const NIGHTS = 5;
const ATTACK_MS = 8000;
const WHOLE_BOARD = { rank_type: RankingType.battleValue, begin_idx: 0, end_idx: 99 };

async function storePlayers(dataDir: string): Promise<void> {
  const game = new Game({ ...readSettings({}), dataDir }, features);
  for (let number = 0; number < STORED_PLAYERS; number++) {
    const account = `player${number}`;
    game.run(transaction => {
      register(transaction, { account_name: account, password: md5(account) });
      const player = transaction.player(playerOf(transaction, account)!)!;
      player.record.user.name = account;
      if (number < ACTIVE_PLAYERS) for (const feature of features) feature.prepare?.(player, DEFAULT_PROFILE);
    });
  }
  game.run(transaction => {
    for (let index = 0; index < ARENA_PLACES; index++) {
      if (isGuard(holderOf(transaction, index)!)) seat(transaction, playerOf(transaction, `player${index}`)!, index);
    }
  });
  await game.close();
}

async function signIn({ port }: TestServer, number: number): Promise<TestPlayer> {
  const player = new TestPlayer(port, `player${number}`);
  await player.signIn();
  return player;
}

const signInMany = (server: TestServer, count: number) =>
  Promise.all(Array.from({ length: count }, (_, number) => signIn(server, number)));

/** Each night the clock jumps to midnight, and from there by twelve hours to noon, while all players go on playing. */
async function measureMidnights(dataDir: string): Promise<Figure[]> {
  const server = await spawnServer({ port: 0, dataDir, dev: true });
  const players = await signInMany(server, ACTIVE_PLAYERS);
  const longestStallAt = async (time: number) => {
    await longestStallMs(server);
    await devClient(`http://127.0.0.1:${server.port}`).wakeAt(time);
    await players[0]!.ask('c2s_get_rank_list_request', WHOLE_BOARD);
    return longestStallMs(server);
  };
  const midnightsMs: number[] = [];
  const noonsMs: number[] = [];
  const measureNights = async () => {
    for (let night = 1; night <= NIGHTS; night++) {
      const midnight = startOfDay(Date.now(), night);
      midnightsMs.push(await longestStallAt(midnight + MINUTE));
      noonsMs.push(await longestStallAt(midnight + 12 * HOUR + MINUTE));
    }
  };
  const timesMs = await playUntil(measureNights(), players);
  await kill(server);
  return [
    `${STORED_PLAYERS} players, ${ACTIVE_PLAYERS} of them active:`,
    atMost('longest stall at midnight', median(midnightsMs), 100, 'ms'),
    atMost('longest stall after the clock has moved by twelve hours', median(noonsMs), 100, 'ms'),
    ...answerFigures(timesMs, 100),
  ];
}

/** Keeps about a megabyte of ranking requests on its way, and signs in again whenever it is cut. */
async function attack(server: TestServer, number: number, reads: boolean, end: number): Promise<void> {
  while (performance.now() < end) {
    const attacker = await signIn(server, number);
    const { socket } = attacker;
    socket.removeAllListeners('message').on('error', () => {});
    if (!reads) socket.pause();
    for (let sent = 0; socket.readyState === socket.OPEN && performance.now() < end; sent += 200) {
      if (sent < 70_000) for (let i = 0; i < 200; i++) attacker.send('c2s_get_rank_list_request', WHOLE_BOARD);
      await sleep(10);
    }
    socket.terminate();
  }
}

async function measureAttack(dataDir: string): Promise<Figure[]> {
  const server = await spawnServer({ port: 0, dataDir });
  const honest = await signInMany(server, HONEST_PLAYERS);
  const memoryBeforeMB = await memoryMB(server);
  const end = performance.now() + ATTACK_MS;
  const timesMs: number[] = [];
  const play = async (player: TestPlayer, index: number) => {
    for (let round = 0; performance.now() < end; round++) {
      await sleep(100 + index);
      timesMs.push(await answerTimeMs(player.ask('c2s_set_allow_pvp_request', { allow_pvp: round % 2 })));
    }
  };
  // The attack outlasts the honest players, so that memory is measured while it goes on.
  const attacks = [true, false].map((reads, index) => attack(server, HONEST_PLAYERS + index, reads, end + 1000));
  await Promise.all(honest.map(play));
  const growthMB = (await memoryMB(server)) - memoryBeforeMB;
  await Promise.all(attacks);
  await kill(server);
  return [
    'beside a flooding and a never-reading client:',
    ...answerFigures(timesMs),
    atMost('growth of memory', growthMB, 20, 'MB'),
  ];
}

export default async function measure(): Promise<Figure[]> {
  const dataDir = mkdtempSync(join(tmpdir(), 'game-'));
  await storePlayers(dataDir);
  const figures = [...(await measureAttack(dataDir)), ...(await measureMidnights(dataDir))];
  rmSync(dataDir, { recursive: true });
  return figures;
}
