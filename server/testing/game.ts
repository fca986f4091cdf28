// A fresh server in development mode for each test of a file.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, vi } from 'vitest';
import type { PlayerProfile } from '../core/player-profile.ts';
import { type DevClient, devClient } from '../dev-client.ts';
import { type GameServer, type ServerOptions, startServer } from '../main.ts';
import { copyOldFolder } from './data-folders.ts';
import { TestPlayer } from './player.ts';

export class TestGame {
  readonly dataDir = mkdtempSync(join(tmpdir(), 'game-'));
  readonly #players: TestPlayer[] = [];
  server!: GameServer;
  dev!: DevClient;

  /** The dice are seeded, so that a test which depends on chance ends the same way in every run. */
  async start(options: ServerOptions = { dev: true }): Promise<void> {
    this.server = await startServer({ port: 0, dataDir: this.dataDir, seed: 1, ...options });
    this.dev = devClient(`http://127.0.0.1:${this.server.port}`);
  }

  /**
   * Restarts on a data folder that was written before stored data had a version. It holds the simulated players and
   * the account "veteran1": level 35, with two heroes, a talisman, a pet, a friend and a mail.
   */
  async restartOnOldFolder(): Promise<void> {
    await this.server.close();
    copyOldFolder(this.dataDir);
    await this.start();
  }

  connect(account: string, forwardedFor?: string): TestPlayer {
    const player = new TestPlayer(this.server.port, account, forwardedFor);
    this.#players.push(player);
    return player;
  }

  /** Registers a new account and signs it in. */
  async enter(account: string): Promise<TestPlayer> {
    const player = this.connect(account);
    expect(await player.register()).toBe(0);
    expect(await player.signIn()).toBe(0);
    return player;
  }

  /** Signs in a player who is far into the game: level 60 with heroes, gear and riches unless the profile differs. */
  async enterPrepared(account: string, profile?: Partial<PlayerProfile>): Promise<TestPlayer> {
    await this.dev.createPlayer(account, profile);
    const player = this.connect(account);
    expect(await player.signIn()).toBe(0);
    return player;
  }

  async end(): Promise<void> {
    for (const player of this.#players) player.socket.terminate();
    await this.server.close();
    rmSync(this.dataDir, { recursive: true });
  }
}

/** The game of the running test: `const game = useGame()`, then `game().enter('abc123')`. */
export function useGame(options?: ServerOptions): () => TestGame {
  let game: TestGame;
  beforeEach(async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    game = new TestGame();
    await game.start({ dev: true, ...options });
  });
  afterEach(async () => {
    vi.restoreAllMocks();
    await game.end();
  });
  return () => game;
}
