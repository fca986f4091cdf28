// The running game: its store, tables, clock and schedule, and who is online.
import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { BANNED_WORDS_FILE, DATA_FOLDER } from '../../common/data-files.ts';
import { SensitiveWordFilter } from '../../common/SensitiveWordFilter.ts';
import { readTables, type Tables } from '../../common/tables.ts';
import { MINUTE } from '../../common/time.ts';
import { createWire, type Wire } from '../../common/wire.ts';
import { ClientLog, createAddressLimits } from './address-limits.ts';
import { type Announcement, Announcements } from './announcements.ts';
import type { Connection } from './connection.ts';
import type { Controls } from './controls.ts';
import { Dice } from './dice.ts';
import type { Command, Feature, Requests } from './feature.ts';
import { GameClock } from './game-clock.ts';
import { TimeShare } from './request-queue.ts';
import { Schedule } from './schedule.ts';
import type { Settings } from './settings.ts';
import { Store } from './store.ts';
import { EVERYONE, type OutgoingMessage, sharedRecord, Transaction } from './transaction.ts';
import { upgradePlayers, upgradeWorld } from './upgrades.ts';

const clock = sharedRecord('clock', ({ game }) => {
  const now = Date.now();
  const opened = game.settings.openingTime ?? now;
  return { opened, ahead: opened - now, lastRun: now };
});
const drawSecret = sharedRecord('draw secret', () => ({ secret: randomUUID() }));

type NamedHooks = 'jobs' | 'deadlines' | 'upgrades' | 'commands';

export class Game {
  readonly settings: Settings;
  readonly features: readonly Feature[];
  /** The features whose player hooks run: none during the player upgrades, as hooks expect upgraded records. */
  readonly activeFeatures: readonly Feature[] = [];
  /** The test driver's controls; present in development mode only. */
  readonly controls: Controls | undefined;
  readonly wire: Wire = createWire(readFileSync('res/protobuf/client_message.proto', 'utf8'));
  /** The spread reads every table now, so that a missing one stops the start. */
  readonly tables: Tables = { ...readTables(name => JSON.parse(readFileSync(`res/data/${name}.json`, 'utf8'))) };
  readonly sensitiveWords = SensitiveWordFilter.fromLines(readFileSync(DATA_FOLDER + BANNED_WORDS_FILE, 'utf8'));
  readonly requests: Requests;
  readonly commands: ReadonlyMap<string, Command>;
  readonly store: Store;
  readonly schedule: Schedule;
  /** Chance for jobs and simulated players. What a player's request draws comes from `player.dice`. */
  readonly dice: Dice;
  /** Keeps the seeds of `player.dice` from being guessed. */
  readonly drawSecret: string;
  readonly online = new Map<string, Connection>();
  readonly #announcements = new Announcements(
    () => this.now(),
    announcement => this.#announce(announcement),
  );
  readonly addressLimits = createAddressLimits();
  readonly cuts = new ClientLog();
  readonly unnamedProxies = new ClientLog(Number.POSITIVE_INFINITY);
  /** Shared by all connections that have not signed in. */
  readonly guestShare = new TimeShare();
  readonly #clock = new GameClock(() => this.#followClock());
  #opened: number;
  /** How far the game's time was moved in development. */
  #aheadMs = 0;
  readonly #clockTimer: NodeJS.Timeout;

  constructor(settings: Settings, features: readonly Feature[], controls?: Controls) {
    this.settings = settings;
    this.features = features;
    this.controls = controls;
    this.requests = Object.assign({}, ...features.map(feature => feature.requests));
    this.commands = new Map(Object.entries(this.merged('commands')));
    const seed = controls && settings.seed;
    this.dice = new Dice(seed);
    this.store = new Store(settings.dataDir);
    try {
      const { opened, ahead, lastRun } = this.inspect(clock.read);
      this.#clock.resume(lastRun, opened - ahead);
      this.schedule = new Schedule(this);
      ({ opened: this.#opened, ahead: this.#aheadMs } = this.run(clock));
      this.drawSecret = String(seed ?? this.run(drawSecret).secret);
      upgradePlayers(this);
      this.activeFeatures = features;
      for (const feature of features) feature.load?.(this);
      for (const feature of features) this.run(transaction => feature.start?.(transaction));
      upgradeWorld(this);
      this.schedule.start();
      this.#checkClock();
      this.#clockTimer = setInterval(() => this.#checkClock(), MINUTE);
    } catch (error) {
      void this.store.close();
      throw error;
    }
    if (!controls && this.#aheadMs !== 0) {
      const time = new Date(this.now()).toLocaleString('sv');
      console.warn(`The clock of ${settings.dataDir} was moved in development and stays moved: it reads ${time}.`);
    }
  }

  /** One table of all features' jobs, deadlines, upgrades or commands. Throws if two features use the same name. */
  merged<K extends NamedHooks>(kind: K): NonNullable<Feature[K]> {
    const entries = this.features.flatMap(feature => Object.entries(feature[kind] ?? {}));
    const names = entries.map(([name]) => name);
    const repeated = names.find((name, index) => names.indexOf(name) !== index);
    if (repeated) throw new Error(`two features have ${kind} named "${repeated}"`);
    return Object.fromEntries(entries) as NonNullable<Feature[K]>;
  }

  /** The time of the first start on this data folder. */
  get opened(): number {
    return this.#opened;
  }

  now(): number {
    return this.#clock.now() + this.#aheadMs;
  }

  /** Sets the game's clock, and runs at once all that has fallen due. */
  setTime(time: number): void {
    this.moveClock(time);
    this.schedule.runDue();
  }

  /** Sets the game's clock and tells all clients. What has fallen due is left to the schedule's timer. */
  moveClock(time: number): void {
    this.#aheadMs = time - this.#clock.now();
    this.run(transaction => {
      clock(transaction).ahead = this.#aheadMs;
    });
    this.#tellTime(time);
  }

  /** Tells everybody the time after the machine's clock was set. */
  #followClock(): void {
    const now = this.now();
    this.#tellTime(now);
    if (now >= this.#opened) return;
    // The world was opened while the clock was ahead, so it opens now.
    this.#opened = now;
    this.run(transaction => {
      clock(transaction).opened = now;
    });
    this.schedule.restartJobs();
    // Clients learn the opening when they sign in, which they do again at once.
    for (const connection of this.online.values()) connection.end();
  }

  #tellTime(time: number): void {
    this.#deliver({ to: EVERYONE, frame: this.wire.encode('l2c_sync_server_info', { time }) });
  }

  /** Also records when the game last ran, so that a restart with an earlier clock repeats no day. */
  #checkClock(): void {
    this.#clock.check();
    this.run(transaction => {
      clock(transaction).lastRun = this.#clock.now();
    });
  }

  /** Runs `work` as one transaction. `stored` is called once its changes are on disk, just before its messages leave. */
  run<T>(work: (transaction: Transaction) => T, stored?: () => void): T {
    const transaction = new Transaction(this);
    const result = work(transaction);
    const { changes, outgoing, announcements, changedPlayers } = transaction.end();
    this.store.write(changes, () => {
      stored?.();
      for (const message of outgoing) this.#deliver(message);
      for (const announcement of announcements) this.#announcements.add(announcement);
    });
    this.schedule.track(changes);
    for (const player of changedPlayers) {
      try {
        for (const feature of this.activeFeatures) feature.changed?.(player);
      } catch (error) {
        // The transaction has succeeded, so its caller must not see a failure.
        console.error(`Player ${player.id} could not be indexed:`, error);
      }
    }
    return result;
  }

  /** Runs `work` in a transaction that is thrown away: nothing is stored or sent. */
  inspect<T>(work: (transaction: Transaction) => T): T {
    return work(new Transaction(this));
  }

  /** Ends all connections, and waits until everything is stored. */
  async close(): Promise<void> {
    this.schedule.stop();
    clearInterval(this.#clockTimer);
    this.#checkClock();
    for (const connection of this.online.values()) connection.end();
    await this.store.close();
    this.#announcements.stop();
  }

  #deliver({ to, frame, request }: OutgoingMessage): void {
    if (to === EVERYONE) for (const connection of this.online.values()) connection.send(frame);
    else if (typeof to === 'string') this.online.get(to)?.send(frame);
    else to.send(frame, request);
  }

  #announce({ frame, about }: Announcement): void {
    for (const [id, connection] of this.online) if (id !== about) connection.send(frame);
  }
}
