// Measures sign-in and answer times with two hundred players online.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { SystemID } from '../../common/ids.ts';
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

export function answerFigures(timesMs: readonly number[], limitMs = 50): Figure[] {
  const slow = timesMs.toSorted((a, b) => a - b)[Math.floor(timesMs.length * 0.99)] ?? Number.NaN;
  return [
    atMost('99 of 100 answers within', slow, limitMs, 'ms'),
    atMost('lost answers', timesMs.filter(time => !Number.isFinite(time)).length, 0),
  ];
}

const dice = new Dice(3);
/** What an active player asks for: about half of it changes something. */
const REQUESTS: ((player: TestPlayer) => Promise<unknown>)[] = [
  player => player.ask('c2s_hero_level_up_request', { id: 901001, lev_up_count: 1 }),
  player => player.ask('c2s_update_battlearray_request', { heros: [{ pos: dice.number(3, 6), hero_id: 901001 }] }),
  player => player.ask('c2s_given_player_data_req', { player_id: dice.pick(simulatedPlayers) }),
  player => player.ask('c2s_normal_friends_info_req', { player_id: simulatedPlayers.slice(0, 20) }),
  player => player.ask('c2s_heartbeat_req'),
];

/** Has all players send requests, several a second, until `end` resolves. Returns the times of the answers. */
export async function playUntil(end: Promise<unknown>, players: readonly TestPlayer[]): Promise<number[]> {
  const times: number[] = [];
  let isOver = false;
  const stop = () => {
    isOver = true;
  };
  end.then(stop, stop);
  const play = async (player: TestPlayer) => {
    for (;;) {
      await sleep(dice.number(0, 300));
      if (isOver) return;
      times.push(await answerTimeMs(dice.pick(REQUESTS)(player)));
    }
  };
  await Promise.all([end, ...players.map(play)]);
  return times;
}

export default async function measure(): Promise<Figure[]> {
  const dataDir = mkdtempSync(join(tmpdir(), 'game-'));
  const server = await spawnServer({ port: 0, dataDir, dev: true });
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

  const times = await playUntil(sleep(SECONDS * 1000), players);
  for (const player of players) player.socket.terminate();
  await kill(server);
  rmSync(dataDir, { recursive: true });

  return [
    atMost(`signing in ${PLAYERS} players`, signedIn, 5, 's'),
    `${times.length} requests in ${SECONDS} s, half answered within ${median(times).toFixed(1)} ms`,
    ...answerFigures(times),
  ];
}
