// Measures sign-in and answer times with two hundred players online.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { SystemID } from '../../common/ids.ts';
import type { RequestName } from '../../common/wire.ts';
import { atMost, type Figure, median } from '../../tools/figures.ts';
import { Dice } from '../core/dice.ts';
import { devClient } from '../dev-client.ts';
import { simulatedPlayers } from '../features/simulated/index.ts';
import { TestPlayer } from './player.ts';
import { kill, spawnServer } from './process.ts';

const PLAYERS = 200;
const SECONDS = 5;
const LOST_AFTER_MS = 10_000;

/** How long an answer takes from now; infinite if it does not come. */
export function answerTimeMs(answer: Promise<unknown>): Promise<number> {
  const start = performance.now();
  const lost = sleep(LOST_AFTER_MS, Number.POSITIVE_INFINITY, { ref: false });
  return Promise.race([answer.then(() => performance.now() - start), lost]);
}

export function answerFigures(timesMs: readonly number[]): Figure[] {
  const slow = timesMs.toSorted((a, b) => a - b)[Math.floor(timesMs.length * 0.99)] ?? Number.NaN;
  return [
    atMost('99 of 100 answers within', slow, 50, 'ms'),
    atMost('lost answers', timesMs.filter(time => !Number.isFinite(time)).length, 0),
  ];
}

export default async function measure(): Promise<Figure[]> {
  const dataDir = mkdtempSync(join(tmpdir(), 'game-'));
  const server = await spawnServer({ port: 0, dataDir, dev: true });
  const dice = new Dice(3);
  const accounts = Array.from({ length: PLAYERS }, (_, index) => `player${index}`);
  for (const account of accounts) {
    const player = new TestPlayer(server.port, account);
    await player.register();
    player.socket.terminate();
    const gains = [
      { id: SystemID.LEVEL, amount: 95 },
      { id: SystemID.FOOD, amount: 100_000_000 },
      { id: SystemID.GOLD, amount: 100_000_000 },
    ];
    await devClient(`http://127.0.0.1:${server.port}`).give(account, gains);
  }

  const begin = performance.now();
  const players = accounts.map(account => new TestPlayer(server.port, account));
  await Promise.all(players.map(player => player.signIn()));
  const signedIn = (performance.now() - begin) / 1000;

  const times: number[] = [];
  const ask = async (player: TestPlayer, ...request: Parameters<typeof player.ask<RequestName>>) => {
    times.push(await answerTimeMs(player.ask(...request)));
  };
  const mixedLoad: ((player: TestPlayer) => Promise<void>)[] = [
    player => ask(player, 'c2s_hero_level_up_request', { id: 901001, lev_up_count: 1 }),
    player => ask(player, 'c2s_update_battlearray_request', { heros: [{ pos: dice.number(3, 6), hero_id: 901001 }] }),
    player => ask(player, 'c2s_given_player_data_req', { player_id: dice.pick(simulatedPlayers) }),
    player => ask(player, 'c2s_normal_friends_info_req', { player_id: simulatedPlayers.slice(0, 20) }),
    player => ask(player, 'c2s_heartbeat_req'),
  ];
  const end = performance.now() + SECONDS * 1000;
  await Promise.all(
    players.map(async player => {
      while (performance.now() < end) {
        await sleep(dice.number(0, 300));
        await dice.pick(mixedLoad)(player);
      }
    }),
  );
  for (const player of players) player.socket.terminate();
  await kill(server);
  rmSync(dataDir, { recursive: true });

  return [
    atMost(`signing in ${PLAYERS} players`, signedIn, 5, 's'),
    `${times.length} requests in ${SECONDS} s, half answered within ${median(times).toFixed(1)} ms`,
    ...answerFigures(times),
  ];
}
