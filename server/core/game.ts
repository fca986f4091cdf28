// The game as it stands: what is stored, what time it is, who is online.
import { readFileSync } from 'node:fs';
import { readTables, type Tables } from '../../common/tables.ts';
import { createWire, type Wire } from '../../common/wire.ts';
import type { Connection } from './connection.ts';
import type { Controls } from './controls.ts';
import { Dice } from './dice.ts';
import type { Feature, Requests } from './feature.ts';
import { Schedule } from './schedule.ts';
import type { Settings } from './settings.ts';
import { Store } from './store.ts';
import { EVERYONE, type OutgoingMessage, sharedRecord, Transaction } from './transaction.ts';

const clock = sharedRecord('clock', () => ({ opened: Date.now(), ahead: 0 }));

export class Game {
  readonly settings: Settings;
  readonly features: readonly Feature[];
  /** In development mode only. */
  readonly controls: Controls | undefined;
  readonly wire: Wire = createWire(readFileSync('res/protobuf/client_message.proto', 'utf8'));
  /** Read at once, so that a missing table shows at the start. */
  readonly tables: Tables = { ...readTables(name => JSON.parse(readFileSync(`res/data/${name}.json`, 'utf8'))) };
  readonly requests: Requests;
  readonly store: Store;
  readonly dice: Dice;
  readonly online = new Map<string, Connection>();
  /** When this server was opened for the first time. */
  readonly opened: number;
  /** How far the game's clock is ahead of the machine's. */
  #ahead = 0;
  readonly #schedule: Schedule;

  constructor(settings: Settings, features: readonly Feature[], controls?: Controls) {
    this.settings = settings;
    this.features = features;
    this.controls = controls;
    this.requests = Object.assign({}, ...features.map(feature => feature.requests));
    this.store = new Store(settings.dataDir);
    this.dice = new Dice(controls && settings.seed);
    ({ opened: this.opened, ahead: this.#ahead } = this.run(clock));
    for (const feature of features) this.run(transaction => feature.start?.(transaction));
    this.#schedule = new Schedule(this);
  }

  now(): number {
    return Date.now() + this.#ahead;
  }

  /** Sets the clock, and that of every client with it. */
  setTime(time: number): void {
    this.#ahead = time - Date.now();
    this.run(transaction => {
      clock(transaction).ahead = this.#ahead;
      transaction.send(EVERYONE, 'l2c_sync_server_info', { time });
    });
    this.#schedule.runDue();
  }

  /** Does something whole or not at all. `stored` runs just before the messages leave. */
  run<T>(work: (transaction: Transaction) => T, stored?: () => void): T {
    const transaction = new Transaction(this);
    const result = work(transaction);
    const { changes, outgoing } = transaction.end();
    this.store.write(changes, () => {
      stored?.();
      for (const message of outgoing) this.#deliver(message);
    });
    return result;
  }

  /** Ends all connections, and waits until everything is stored. */
  async close(): Promise<void> {
    this.#schedule.end();
    for (const connection of this.online.values()) connection.end();
    await this.store.close();
  }

  #deliver({ to, frame, request }: OutgoingMessage): void {
    if (to === EVERYONE) for (const connection of this.online.values()) connection.send(frame);
    else if (typeof to === 'string') this.online.get(to)?.send(frame);
    else to.send(frame, request);
  }
}
