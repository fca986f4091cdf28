// Chooses the random player's next control, so that he gets into every corner of the game.
//
// It remembers how often each control was used and which new controls appeared then. A control is the likelier the less
// it was used, and the fewer steps it is away from one that was never used. Look-alikes, such as the cells of a list,
// lose their appeal together unless they lead to different screens.
import type { Dice } from '../../../server/core/dice.ts';
import type { Control } from './controls.ts';

/** The share of choices that ignore all experience. */
const BLIND_SHARE = 0.1;
/** The share of a control's appeal that passes on to the control that leads to it. */
const APPEAL_PER_STEP = 0.4;
const MAX_STEPS = 6;
/** How many choices are made before the appeal of far controls is worked out again. */
const CHOICES_PER_PLAN = 10;

const kindOf = (path: string) => path.replace(/\d+/g, '');

export class Explorer {
  readonly #dice: Dice;
  readonly #uses = new Map<string, number>();
  /** By kind of look-alike, how often one was used and which screens were open afterwards. */
  readonly #kinds = new Map<string, { uses: number; outcomes: Set<string> }>();
  /** By control, the controls that its latest use brought into reach. */
  readonly #leadsTo = new Map<string, readonly string[]>();
  #appeal = new Map<string, number>();
  #choices = 0;
  #last: { path: string; inReach: ReadonlySet<string> } | undefined;

  constructor(dice: Dice) {
    this.#dice = dice;
  }

  get usedControls(): number {
    return this.#uses.size;
  }

  usesOf(path: string): number {
    return this.#uses.get(path) ?? 0;
  }

  /** `screens` names the open screens, in any form. */
  choose(controls: readonly Control[], screens: string): Control {
    const paths = controls.map(({ path }) => path);
    this.#learn(paths, screens);
    if (this.#choices++ % CHOICES_PER_PLAN === 0) this.#plan();
    const isBlind = this.#dice.fraction() < BLIND_SHARE;
    const weightOf = (path: string) => (isBlind ? 1 : (this.#novelty(path) + this.#appealBehind(path)) ** 2);
    const chosen = this.#dice.draw(controls.map(control => ({ ...control, weight: weightOf(control.path) })));
    this.#uses.set(chosen.path, this.usesOf(chosen.path) + 1);
    this.#last = { path: chosen.path, inReach: new Set(paths) };
    return chosen;
  }

  /** Call it when something else than the last choice has changed the screens. */
  forgetLastChoice(): void {
    this.#last = undefined;
  }

  #learn(paths: readonly string[], screens: string): void {
    if (!this.#last) return;
    const { path, inReach } = this.#last;
    const appeared = paths.filter(each => !inReach.has(each));
    this.#leadsTo.set(path, appeared);
    const kind = this.#kinds.get(kindOf(path)) ?? { uses: 0, outcomes: new Set() };
    kind.uses++;
    kind.outcomes.add(screens);
    this.#kinds.set(kindOf(path), kind);
  }

  /** From 1 for a control that is like none used so far, down towards 0. */
  #novelty(path: string): number {
    const { uses = 0, outcomes } = this.#kinds.get(kindOf(path)) ?? {};
    const variety = Math.min(1, (1 + (outcomes?.size ?? 0)) / (1 + uses));
    return variety ** 2 / (1 + this.usesOf(path)) ** 3;
  }

  /** It fades with use, because what once lay behind a control may be gone for good. */
  #appealBehind(path: string): number {
    const best = Math.max(0, ...(this.#leadsTo.get(path) ?? []).map(next => this.#appeal.get(next) ?? 1));
    return (APPEAL_PER_STEP * best) / (1 + this.usesOf(path) / 10);
  }

  #plan(): void {
    const novelties = [...new Set([...this.#leadsTo.values()].flat())].map(
      path => [path, this.#novelty(path)] as const,
    );
    this.#appeal = new Map(novelties);
    for (let steps = 0; steps < MAX_STEPS; steps++) {
      for (const [path, novelty] of novelties) this.#appeal.set(path, Math.max(novelty, this.#appealBehind(path)));
    }
  }
}
