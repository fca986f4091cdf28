// The gallery's half in Node: one browser, with the servers and pages in which sessions run (see page.ts).
import { readFileSync } from 'node:fs';
import { createFont, woff2 } from 'fonteditor-core';
import { type Browser, chromium, type Page } from 'playwright';
import { browserOptions } from '../../tools/browser.ts';
import { build } from '../../tools/build.ts';
import { host, SMALL } from '../driver.ts';
import { type Look, OPENING_TIME, type Plan, type Session } from './types.ts';

interface Size {
  width: number;
  height: number;
  /** The screen's px per px of the page; 1 unless given. */
  deviceScaleFactor?: number;
}

export class GalleryRunner {
  readonly #browser: Browser;
  /** The game in which `check` runs one session after another. */
  #shared: ReturnType<GalleryRunner['open']> | undefined;
  readonly #glyphs: string;

  private constructor(browser: Browser, glyphs: string) {
    this.#glyphs = glyphs;
    this.#browser = browser;
  }

  static async start(...browserFlags: string[]): Promise<GalleryRunner> {
    await build('content', 'art', 'gallery');
    const glyphs = await fontGlyphs();
    return new GalleryRunner(await chromium.launch(browserOptions(...browserFlags)), glyphs);
  }

  /** For the features and screens that are named, or for all. */
  plan(names: readonly string[] = []): Promise<Plan> {
    return this.withPage(SMALL, page => page.evaluate(names => gallery.plan(names), names));
  }

  /** Each session has a fresh server and page, so that no picture depends on others. */
  photograph(session: Session, size: Size, keepPicture: (label: string, png: Buffer) => void): Promise<Look[]> {
    return this.withPage(size, async page => {
      await page.exposeFunction('savePicture', async (label: string) => keepPicture(label, await page.screenshot()));
      return this.#run(page, session);
    });
  }

  /** Draws nothing. Most sessions run one after another in the same game, since loading it takes longer than they do. */
  async check(session: Session): Promise<Look[]> {
    if (session.isAlone) return this.withPage(SMALL, page => this.#run(page, session));
    this.#shared ??= this.open(SMALL);
    return this.#run((await this.#shared).page, session);
  }

  #run(page: Page, session: Session): Promise<Look[]> {
    return page
      .evaluate(args => gallery.run(...args), [session, this.#glyphs] as const)
      .catch(error => [{ label: 'sign-in failed', findings: [`${error}`] }]);
  }

  async withPage<T>(viewport: Size, use: (page: Page) => Promise<T>): Promise<T> {
    const game = await this.open(viewport);
    try {
      return await use(game.page);
    } finally {
      await game.close();
    }
  }

  private async open(viewport: Size) {
    const server = await host({ client: 'build/gallery', seed: 1, openingTime: OPENING_TIME });
    const { deviceScaleFactor } = viewport;
    const page = await this.#browser.newPage({ viewport, deviceScaleFactor });
    const close = async () => {
      await page.close();
      await server.close();
    };
    try {
      page.setDefaultTimeout(90_000);
      const crash = new Promise<never>((_, failed) => page.once('pageerror', failed));
      await Promise.race([
        crash,
        page.goto(server.address).then(() => page.waitForFunction(() => 'gallery' in window)),
      ]);
      return { page, close };
    } catch (error) {
      await close();
      throw error;
    }
  }

  async close(): Promise<void> {
    await (await this.#shared)?.close();
    await this.#browser.close();
  }
}

async function fontGlyphs(): Promise<string> {
  await woff2.init();
  const { cmap } = createFont(readFileSync('res/font/fzcy-full.ttf'), { type: 'woff2' }).get();
  return Object.keys(cmap)
    .map(code => String.fromCodePoint(Number(code)))
    .join('');
}

/** Works through the items in order, a few at a time. */
export async function inParallel<T>(items: readonly T[], atOnce: number, work: (item: T) => Promise<void>) {
  const queue = items.values();
  await Promise.all(
    Array.from({ length: atOnce }, async () => {
      for (const item of queue) await work(item);
    }),
  );
}

export const findingLines = (where: string, looks: readonly Look[]): string[] =>
  looks.flatMap(({ label, findings }) => findings.map(finding => `${where}, ${label}: ${finding}`));

export const uncoveredLines = ({ uncovered }: Plan): string[] =>
  uncovered.map(({ feature, screen }) => `${feature}: no gallery.ts tells how ${screen} is reached`);
