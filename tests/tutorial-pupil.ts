// A player who does what the tutorial says: taps what is framed, and closes popups.
import { setTimeout as sleep } from 'node:timers/promises';
import type { Player } from './driver.ts';

/** The control that closes each popup which the tutorial leaves to the player; '' is a tap beside it. */
const POPUPS: readonly (readonly [view: string, control: string])[] = [
  ['BattleVictoryView', ''],
  ['GetItemView', ''],
  ['UpgradeSuccessView', ''],
  ['ShowHeroView', 'btn_confirm'],
  ['RescueHeroTipView', 'btn_confirmHero'],
  ['MessageView', 'btn_close'],
];
const STUCK_AFTER_MS = 60_000;

export class Pupil {
  /** The steps tapped so far, such as "FirstFight home.map". */
  readonly steps: string[] = [];
  /** Every toast that was seen. */
  readonly toasts = new Set<string>();
  /** Runs when a step is framed, before it is tapped. */
  onStep: ((step: string) => Promise<unknown>) | undefined;
  private readonly player: Player;

  constructor(player: Player) {
    this.player = player;
  }

  /** Follows the tutorial until a step is framed, and leaves that step untapped. */
  async followUntil(goal: string): Promise<void> {
    let lastStepTime = Date.now();
    for (;;) {
      const lesson = await this.player.page.evaluate(() => probe.lesson());
      if (lesson?.fault) throw new Error(`Step ${lesson.step}: ${lesson.fault}`);
      if (lesson?.step === goal) return;
      if (lesson) {
        await this.tapFrame(lesson.step);
        lastStepTime = Date.now();
      } else await this.closePopup();
      if (Date.now() - lastStepTime > STUCK_AFTER_MS) {
        throw new Error(`Stuck after ${this.steps.at(-1)} with ${await this.player.views()}`);
      }
    }
  }

  /** Follows the tutorial up to and including a step. */
  async followThrough(goal: string): Promise<void> {
    while (this.steps.at(-1) !== goal) {
      await this.followUntil(goal);
      await this.tapFrame(goal);
    }
  }

  /** Closes the topmost popup, if there is one that can be closed now. */
  async closePopup(): Promise<void> {
    const { page } = this.player;
    const views = await this.player.views();
    const toast = await page.evaluate(() => probe.read('ToastView', 'lab_content'));
    if ('found' in toast) this.toasts.add(toast.found);
    const [view, control] = POPUPS.find(([name]) => views.includes(name)) ?? [];
    if (view && control) await this.tapIfThere(view, control);
    else if (view) await page.mouse.click(page.viewportSize()!.width - 2, page.viewportSize()!.height / 4);
    await sleep(view ? 300 : 50);
  }

  private async tapFrame(step: string): Promise<void> {
    await this.onStep?.(step);
    await this.tapIfThere('GuideView', 'box_blend');
    const next = await this.player.page.evaluate(() => probe.lesson());
    if (next?.step !== step && this.steps.at(-1) !== step) this.steps.push(step);
  }

  private async tapIfThere(view: string, control: string): Promise<void> {
    const { page } = this.player;
    const spot = await page.evaluate(names => probe.locate(...names), [view, control] as const);
    if ('found' in spot) await page.mouse.click(spot.found.x, spot.found.y);
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
}
