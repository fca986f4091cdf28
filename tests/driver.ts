// Plays the game as a person does, in a headless browser, from a test or from a script run with tsx:
//
//   const player = await open();
//   await player.tap('LoginView', 'btn_login');
//   await player.close();
//
// Views go by the name of their class, controls by their member name, entries of a list or tab bar by their index:
// `list_hero[2].btn_up`. What isn't there yet is waited for; what stays out of reach is an error that names the reason.
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { chromium, type Page } from 'playwright';
import type { RequestName } from '../common/wire.ts';
import type { PlayerProfile } from '../server/core/player-profile.ts';
import { devClient } from '../server/dev-client.ts';
import type { ServerOptions } from '../server/main.ts';
import { browserOptions } from '../tools/browser.ts';
import type { Probe } from './probe.ts';

export interface OpenOptions {
  /** Where the game runs; another player's `address` brings two together. Unset: a fresh server with nothing stored. */
  address?: string;
  /** How that fresh server is set up. */
  server?: ServerOptions;
  size?: { width: number; height: number };
  /** How long to wait for what is not there yet, in ms. */
  patience?: number;
  /** Leaves the tutorial's steps on. Without it a newcomer only sees the story and gives a name. */
  hasTutorial?: boolean;
}

/** A small window. Without a graphics card the game runs several times faster in it than at full size. */
export const SMALL = { width: 360, height: 640 };

declare global {
  var probe: Probe;
}

type Seen<T> = { found: T } | { fault: string };
type Spot = { x: number; y: number };

/** Far from where anybody tests, because dates and days must follow the server and never the browser. */
const BROWSER_TIME_ZONE = 'Pacific/Kiritimati';
/** For what Playwright waits for, such as the page to load. Long enough for a busy machine. */
export const PAGE_TIMEOUT_MS = 150_000;
const FRAME_MS = 16;
/** A control that moves further than this between two frames is not tapped yet. */
const STILL_PX = 8;
const LIMITED_DRAWING_MS = 10_000;
/** Longer than a popup takes to close, so that a second tap does not hit what lies beneath it. */
const DISMISS_INTERVAL_MS = 500;

export async function open(options: OpenOptions = {}): Promise<Player> {
  const { address, server, size = { width: 720, height: 1280 }, patience = 5000, hasTutorial } = options;
  const game = address ? { address, close: async () => {} } : await host(server);
  const browser = await chromium.launch(browserOptions());
  const close = async () => {
    await browser.close();
    await game.close();
  };
  try {
    const page = await browser.newPage({ viewport: size, timezoneId: BROWSER_TIME_ZONE });
    page.setDefaultTimeout(PAGE_TIMEOUT_MS);
    page.on('pageerror', error => console.error(error));
    page.on('console', message => message.type() === 'error' && console.error(message.text(), message.location().url));
    const url = new URL(game.address);
    if (!hasTutorial) url.searchParams.set('zorv_normalguide', '0');
    await page.goto(url.href);
    await page.waitForFunction(() => 'probe' in window);
    return new Player(game.address, page, patience, close);
  } catch (error) {
    await close();
    throw error;
  }
}

export interface AtHomeOptions extends OpenOptions, Partial<PlayerProfile> {
  /** Also the password. "player1" unless given. */
  account?: string;
}

/**
 * A player who is far into the game and stands at home: level 60 with heroes, gear and riches unless the options differ.
 * The window is small, and is redrawn only now and then (and for each `shot`), which makes a journey much cheaper.
 */
export async function openAtHome(options: AtHomeOptions = {}): Promise<Player> {
  const { account = 'player1', address, server, size = SMALL, patience = 30_000, hasTutorial, ...profile } = options;
  const player = await open({ address, server, size, patience, hasTutorial });
  try {
    await player.limitDrawing();
    await devClient(player.address).createPlayer(account, profile);
    await player.signIn(account);
    return player;
  } catch (error) {
    await player.close();
    throw error;
  }
}

/** Starts a server in development mode with an empty data folder, which is removed when the server closes. */
export async function host(options?: ServerOptions) {
  // Imported late, because a player who joins a running game or a test page needs neither.
  const [{ build }, { startServer }] = await Promise.all([import('../tools/build.ts'), import('../server/main.ts')]);
  if (!options?.client) await build('content', 'art', 'driver');
  const dataDir = await mkdtemp(join(tmpdir(), 'tindrel-'));
  const server = await startServer({ port: 0, dataDir, client: 'build/driver', dev: true, seed: 1, ...options });
  return {
    address: `http://localhost:${server.port}`,
    async close() {
      await server.close();
      await rm(dataDir, { recursive: true });
    },
  };
}

export class Player {
  readonly address: string;
  /** Playwright's page, for anything that the driver does not offer. */
  readonly page: Page;
  /** Leaves the game, and ends the server that was started for this player. */
  readonly close: () => Promise<void>;
  private readonly patience: number;
  private isDrawingLimited = false;

  constructor(address: string, page: Page, patience: number, close: () => Promise<void>) {
    this.address = address;
    this.page = page;
    this.patience = patience;
    this.close = close;
  }

  /** Taps a control once, or several times in quick succession. */
  tap(view: string, control: string, times = 1): Promise<void> {
    return this.hold(view, control, 2 * FRAME_MS, times);
  }

  async hold(view: string, control: string, ms: number, times = 1): Promise<void> {
    await this.touch(view, control, ({ x, y }) => this.page.mouse.click(x, y, { delay: ms, clickCount: times }));
    await this.nextFrame();
  }

  /** Drags to another control of the view, or by an offset in design px, and rests before letting go. */
  async drag(view: string, control: string, to: string | Spot): Promise<void> {
    const { mouse } = this.page;
    const from = await this.locate(view, control);
    const scale = await this.page.evaluate(() => probe.scale());
    const end =
      typeof to === 'string' ? await this.locate(view, to) : { x: from.x + to.x * scale, y: from.y + to.y * scale };
    await this.touch(view, control, async ({ x, y }) => {
      await mouse.move(x, y);
      await mouse.down();
    });
    for (let share = 0.1; share < 1.05; share += 0.1) {
      await mouse.move(from.x + (end.x - from.x) * share, from.y + (end.y - from.y) * share);
      await sleep(FRAME_MS);
    }
    // A list flies on with the speed of the last three frames.
    for (let frame = 0; frame < 5; frame++) await this.nextFrame();
    await mouse.up();
    await this.nextFrame();
  }

  /** Replaces the text of an input field. */
  async type(view: string, control: string, text: string): Promise<void> {
    await this.tap(view, control);
    await this.until(async () => {
      const isWriting = await this.page.evaluate(() => !!document.activeElement?.matches('input, textarea'));
      return isWriting ? { found: true } : { fault: `${view}.${control} is nothing to write in` };
    });
    await this.page.keyboard.press('ControlOrMeta+A');
    await this.page.keyboard.press('Delete');
    await this.page.keyboard.type(text);
    await this.nextFrame();
  }

  /** Waits for a popup, and closes it by tapping beside it. It may ignore taps until it has made its entrance. */
  async dismiss(view: string): Promise<void> {
    await this.waitFor(view);
    const { width, height } = this.page.viewportSize()!;
    await this.until(async () => {
      if (!(await this.views()).includes(view)) return { found: true };
      // While it closes, a tap would hit the popup that follows.
      if (await this.page.evaluate(name => probe.isMoving(name), view)) return { fault: `${view} keeps moving` };
      await this.page.mouse.click(width - 2, height / 4);
      await sleep(DISMISS_INTERVAL_MS);
      return { fault: `${view} doesn't close` };
    });
  }

  /** Waits until a view is open and visible. */
  async waitFor(view: string): Promise<void> {
    await this.text(view, '');
  }

  text(view: string, control: string): Promise<string> {
    return this.until(() => this.page.evaluate(names => probe.read(...names), [view, control] as const));
  }

  /** The open views, the lowest first. */
  views(): Promise<string[]> {
    return this.page.evaluate(() => probe.views());
  }

  async shot(file: string): Promise<void> {
    await this.page.evaluate(() => probe.drawPictures());
    await this.page.screenshot({ path: file });
  }

  /** Gives the window another size, and waits until the game has taken its shape. */
  async resize(size: { width: number; height: number }): Promise<void> {
    await this.page.setViewportSize(size);
    await this.page.waitForFunction(() => probe.fillsPage());
  }

  async reload(): Promise<void> {
    await this.page.reload();
    await this.page.waitForFunction(() => 'probe' in window);
    if (this.isDrawingLimited) await this.limitDrawing();
  }

  /** Goes from the sign-in screen to the home of a player who is past the tutorial. Also after a `reload`. */
  async signIn(account = 'player1', password = account): Promise<void> {
    await this.type('LoginView', 'input_account', account);
    await this.type('LoginView', 'input_pwd', password);
    await this.tap('LoginView', 'btn_login');
    await this.waitFor('HomeView');
    await this.waitFor('MoreView');
  }

  /** Loses the line after the server has handled the request that `act` sends, and with it all that the server tells. */
  async loseAnswer(request: RequestName, act: () => Promise<void>, account = 'player1'): Promise<void> {
    const server = devClient(this.address);
    await server.forgetTraffic();
    await this.page.evaluate(() => {
      const { send } = WebSocket.prototype;
      WebSocket.prototype.send = function (frame) {
        WebSocket.prototype.send = send;
        this.onmessage = null;
        this.send(frame);
      };
    });
    await act();
    await this.until(async () => {
      const { length } = await server.traffic(request);
      return length > 0 ? { found: length } : { fault: `${request} is not sent` };
    });
    await server.drop(account);
  }

  /** From now on the stage is drawn only every few seconds, and for each `shot`. */
  async limitDrawing(): Promise<void> {
    this.isDrawingLimited = true;
    await this.page.waitForFunction(() => probe.views().length > 0);
    await this.page.evaluate(ms => {
      probe.limitDrawing(ms);
      probe.keepToasts();
    }, LIMITED_DRAWING_MS);
  }

  /** Waits for the next frame, since a busy page may not handle a touch before then. */
  private async nextFrame(): Promise<void> {
    await this.page.evaluate(() => new Promise(requestAnimationFrame));
  }

  /** Aims at a control and presses it. If the control is locked or covered at that very moment, it aims again. */
  private async touch(view: string, control: string, press: (at: Spot) => Promise<void>): Promise<void> {
    await this.until(async () => {
      const at = await this.locate(view, control);
      await this.page.evaluate(names => probe.watchTouch(...names), [view, control] as const);
      await press(at);
      const seen = await this.page.evaluate(() => probe.endWatch());
      if ('fault' in seen) await this.page.mouse.up();
      return seen;
    });
  }

  /** Waits until a control stands still, and returns the page position at which to touch it. */
  private locate(view: string, control: string): Promise<Spot> {
    let last: Spot | undefined;
    return this.until(async () => {
      const seen = await this.page.evaluate(
        async names => {
          await new Promise(requestAnimationFrame);
          return probe.locate(...names);
        },
        [view, control] as const,
      );
      const spot = 'found' in seen ? seen.found : undefined;
      const isStill = spot && last && Math.hypot(spot.x - last.x, spot.y - last.y) <= STILL_PX;
      last = spot;
      return !spot || isStill ? seen : { fault: `${view}.${control} doesn't stand still` };
    });
  }

  private async until<T>(look: () => Promise<Seen<T>>): Promise<T> {
    const end = Date.now() + this.patience;
    for (;;) {
      // On a busy machine one look may outlast the patience, and a control is only still when it is seen twice.
      const isLast = Date.now() >= end;
      const seen = await look();
      if ('found' in seen) return seen.found;
      if (isLast) throw new Error(seen.fault);
      await sleep(2 * FRAME_MS);
    }
  }
}
