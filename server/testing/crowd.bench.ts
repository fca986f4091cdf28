// Measures a server with 20,000 stored players: the longest single piece of work, and what honest players notice of
// one client that floods it and another that never reads.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { RankingType } from '../../common/enums/ranking.ts';
import { HOUR, MINUTE, startOfDay } from '../../common/time.ts';
import { atMost, type Figure, median } from '../../tools/figures.ts';
import { md5, playerOf, register } from '../core/accounts.ts';
import { Game } from '../core/game.ts';
import { readSettings } from '../core/settings.ts';
import { devClient } from '../dev-client.ts';
import { holderOf, isGuard, seat } from '../features/arena/ladder.ts';
import { features } from '../features.ts';
import { answerFigures, answerTimeMs } from './load.bench.ts';
import { TestPlayer } from './player.ts';
import { kill, spawnServer, type TestServer, vitalSigns } from './process.ts';

const STORED_PLAYERS = 20_000;
const HONEST_PLAYERS = 50;
const ONLINE_AT_MIDNIGHT = 200;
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
      transaction.player(playerOf(transaction, account)!)!.record.user.name = account;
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

async function measureMidnights(dataDir: string): Promise<Figure[]> {
  const server = await spawnServer({ port: 0, dataDir, dev: true });
  const [player] = await signInMany(server, ONLINE_AT_MIDNIGHT);
  const longestStallAt = async (time: number) => {
    await devClient(`http://127.0.0.1:${server.port}`).wakeAt(time);
    await player!.ask('c2s_get_rank_list_request', WHOLE_BOARD);
    return (await vitalSigns(server)).longestStallMs;
  };
  const midnightsMs: number[] = [];
  const eveningsMs: number[] = [];
  await vitalSigns(server);
  for (let night = 1; night <= NIGHTS; night++) {
    midnightsMs.push(await longestStallAt(startOfDay(Date.now(), night) + MINUTE));
    // Before the arena's rewards, so that the next midnight has those to pay too.
    eveningsMs.push(await longestStallAt(startOfDay(Date.now(), night) + 20 * HOUR));
  }
  await kill(server);
  return [
    `${STORED_PLAYERS} players, ${ONLINE_AT_MIDNIGHT} of them online:`,
    atMost('longest stall by midnight and rankings', median(midnightsMs), 100, 'ms'),
    atMost("longest stall by the simulated players' catching up on a day", median(eveningsMs), 100, 'ms'),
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
  const before = await vitalSigns(server);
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
  const during = await vitalSigns(server);
  await Promise.all(attacks);
  await kill(server);
  return [
    'beside a flooding and a never-reading client:',
    ...answerFigures(timesMs),
    atMost('growth of memory', during.memoryMB - before.memoryMB, 20, 'MB'),
  ];
}

export default async function measure(): Promise<Figure[]> {
  const dataDir = mkdtempSync(join(tmpdir(), 'game-'));
  await storePlayers(dataDir);
  const figures = [...(await measureAttack(dataDir)), ...(await measureMidnights(dataDir))];
  rmSync(dataDir, { recursive: true });
  return figures;
}
