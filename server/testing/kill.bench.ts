// Kills a busy server at random moments. An answered request must have happened once; an unanswered one at most once.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { SystemID } from '../../common/ids.ts';
import { levelsCost } from '../../common/rules/hero-growth.ts';
import { atMost, type Figure } from '../../tools/figures.ts';
import { Dice } from '../core/dice.ts';
import { devClient } from '../dev-client.ts';
import { TestPlayer } from './player.ts';
import { kill, spawnServer } from './process.ts';
import { builtTables } from './tables.ts';

const KILLS = 100;
const SERVERS = 4;
const PLAYERS = 10;
const RICHES = 1_000_000_000;
const HERO = 901001;

const dice = new Dice(9);

const actions = ['levels', 'purchases', 'rewards'] as const;
type Count = Record<(typeof actions)[number], number>;
const none = (): Count => ({ levels: 0, purchases: 0, rewards: 0 });

/** A player who keeps count of requests across all kills of the server. */
class Survivor {
  readonly account: string;
  readonly asked = none();
  readonly granted = none();
  readonly faults: string[] = [];
  #client!: TestPlayer;
  /** The player's gold, diamonds and food before the first request. */
  #riches: Map<number, number> | undefined;

  constructor(account: string) {
    this.account = account;
  }

  async connect(port: number): Promise<void> {
    this.#client = new TestPlayer(port, this.account);
    await this.#client.signIn();
  }

  /** Sends random requests, one at a time, until the server dies. */
  async play(): Promise<void> {
    const client = this.#client;
    const requests = {
      levels: async () => (await client.ask('c2s_hero_level_up_request', { id: HERO, lev_up_count: 1 })).result,
      purchases: async () =>
        (await client.ask('c2s_player_rename_req', { name: `${this.account}${this.asked.purchases}` })).err_code,
      rewards: async () =>
        (await client.ask('c2s_gm_command_request', { name: 'add_item', arg: `${SystemID.HORN} 1` })).result,
    };
    const died = client.closed.then(() => 'died');
    for (;;) {
      const action = this.asked.levels < 90 ? dice.pick(actions) : dice.pick(actions.slice(1));
      this.asked[action]++;
      const result = await Promise.race([requests[action](), died]);
      if (result === 'died') return;
      if (result === 0) this.granted[action]++;
      else this.faults.push(`${action} refused`);
    }
  }

  /** Compares what the server remembers with what it granted, and what was paid with what was bought. */
  check(): void {
    const had = none();
    const left = new Map<number, number>();
    for (const { name, fields } of this.#client.received) {
      if (name === 's2c_hero_list_notify') had.levels = fields.hero[0]!.lev! - 1;
      if (name === 's2c_player_attribute_notify') {
        had.purchases = fields.rename_count!;
        left.set(SystemID.GOLD, fields.gold!).set(SystemID.MONEY, fields.money!);
      }
      if (name === 's2c_player_item_notify') {
        const counts = new Map(fields.data.map(({ id, count }) => [id, count!]));
        had.rewards = counts.get(SystemID.HORN) ?? 0;
        left.set(SystemID.FOOD, counts.get(SystemID.FOOD)!);
      }
    }
    for (const action of actions) {
      if (had[action] < this.granted[action]) this.faults.push(`${action} lost`);
      if (had[action] > this.asked[action]) this.faults.push(`${action} doubled`);
      this.asked[action] = had[action];
      this.granted[action] = had[action];
    }
    this.#riches ??= left;
    const price = new Map(levelsCost(builtTables, 1, had.levels).map(({ id, amount }) => [id, amount]));
    price.set(SystemID.MONEY, 30 * Math.max(0, had.purchases - 1));
    for (const [id, amount] of left) {
      if (amount + (price.get(id) ?? 0) !== this.#riches.get(id)) this.faults.push(`item ${id} wrongly charged`);
    }
  }
}

async function killAgainAndAgain(lane: number): Promise<Survivor[]> {
  const dataDir = mkdtempSync(join(tmpdir(), 'game-'));
  const options = { port: 0, dataDir, dev: true };
  const survivors = Array.from({ length: PLAYERS }, (_, index) => new Survivor(`cat${lane}${index}x`));
  let server = await spawnServer(options);
  for (const { account } of survivors) {
    const client = new TestPlayer(server.port, account);
    await client.register();
    client.socket.terminate();
    const riches = [SystemID.FOOD, SystemID.GOLD, SystemID.MONEY].map(id => ({ id, amount: RICHES }));
    await devClient(`http://127.0.0.1:${server.port}`).give(account, [{ id: SystemID.LEVEL, amount: 95 }, ...riches]);
  }
  await Promise.all(survivors.map(survivor => survivor.connect(server.port)));
  for (const survivor of survivors) survivor.check();
  for (let kills = 0; kills < KILLS / SERVERS; kills++) {
    const over = Promise.all(survivors.map(survivor => survivor.play()));
    await sleep(dice.number(1, 300));
    await kill(server);
    await over;
    server = await spawnServer(options);
    await Promise.all(survivors.map(survivor => survivor.connect(server.port)));
    for (const survivor of survivors) survivor.check();
  }
  await kill(server);
  rmSync(dataDir, { recursive: true });
  return survivors;
}

export default async function measure(): Promise<Figure[]> {
  const lanes = await Promise.all(Array.from({ length: SERVERS }, (_, lane) => killAgainAndAgain(lane)));
  const survivors = lanes.flat();
  const faults = survivors.flatMap(survivor => survivor.faults);
  const sum = (action: keyof Count) => survivors.reduce((total, { granted }) => total + granted[action], 0);
  return [
    `killed ${KILLS} times between ${actions.map(action => `${sum(action)} ${action}`).join(', ')}`,
    atMost('lost, doubled or wrongly charged', faults.length, 0),
    ...new Set(faults),
  ];
}
