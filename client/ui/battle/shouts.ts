// Now and then a hero shouts one of its lines while it casts. Shouts run on real time and never change the fight.
import { BattleFieldHeroEffectPos } from '../../../common/enums/battle.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { isOffense } from '../../model/BattleInfo.ts';
import { onPaper } from '../common/styles.ts';
import { PoolManager } from '../widgets/PoolManager.ts';
import type { BattleHeroView } from './BattleHeroView.ts';

/** The bubble's foot is this far above the head, clear of the bars and the name. */
const RISE_PX = 56;
/** The distance from the tail to the bubble's nearer end. */
const TAIL_INSET_PX = 30;
/** The tail stands this far from the head towards the middle, clear of the fighter in the row behind. */
const ASIDE_PX = 56;
const PADDING_PX = 20;

const ShoutUI = layout('ui.Battle.ShoutUI', {
  img_bubble: image(
    { skin: 'res/common/bg/zhandouqipao1.png', sizeGrid: '0,24,0,24', anchorY: 1 },
    { lab_shout: label({ ...onPaper(22), centerX: 0, centerY: -1 }) },
  ),
  img_tail: image({ skin: 'res/common/bg/zhandouqipao.png', anchorX: 0.5, y: -8 }),
});

export class ShoutView extends viewOf(() => ShoutUI) {
  /** The bubble reaches towards the middle of the stage. */
  show(line: string, actor: BattleHeroView): void {
    const { img_bubble, img_tail, lab_shout } = this;
    const isLeft = isOffense(actor.posID);
    lab_shout.text = line;
    img_bubble.width = lab_shout.width + 2 * PADDING_PX;
    img_bubble.x = isLeft ? -TAIL_INSET_PX : TAIL_INSET_PX - img_bubble.width;
    img_tail.scaleX = isLeft ? 1 : -1;
    const { x, y } = actor.getEffectPoint(BattleFieldHeroEffectPos.TOP);
    this.zOrder = 100;
    actor.addChild(this.pos(x + (isLeft ? ASIDE_PX : -ASIDE_PX), y - RISE_PX));
  }
}

/** The shouts of one fight. */
export class Shouts {
  /** Who was chosen during the running key frame. */
  private readonly picked = new Set<BattleHeroView>();
  private readonly bubbles = new Map<BattleHeroView, ShoutView>();
  /** Until when each hero who has shouted keeps quiet, on the engine's clock. */
  private readonly quietUntil = new Map<BattleHeroView, number>();

  /** Gives a caster its chance to shout. Monsters have no lines. */
  pick(actor: BattleHeroView): void {
    const { heroNumber, shoutProbability, content } = GameData.tables.shout;
    const hasRoom = this.picked.size + this.bubbles.size < heroNumber;
    const mayShout = content.get(actor.heroID)?.length && clock.now >= (this.quietUntil.get(actor) ?? 0);
    if (hasRoom && mayShout && Math.random() * 10_000 < shoutProbability) this.picked.add(actor);
  }

  showPicked(): void {
    const { content, continueTime, intervalTime } = GameData.tables.shout;
    for (const actor of this.picked) {
      const lines = content.get(actor.heroID)!;
      const bubble = PoolManager.get(ShoutView);
      bubble.show(lines[Math.floor(Math.random() * lines.length)]!, actor);
      this.bubbles.set(actor, bubble);
      this.quietUntil.set(actor, clock.now + continueTime + intervalTime);
      clock.after(continueTime, bubble, () => this.closeBubble(actor));
    }
    this.picked.clear();
  }

  /** The hero has fallen or been silenced. */
  interrupt(actor: BattleHeroView): void {
    this.picked.delete(actor);
    this.quietUntil.delete(actor);
    this.closeBubble(actor);
  }

  clear(): void {
    for (const actor of this.bubbles.keys()) this.closeBubble(actor);
  }

  private closeBubble(actor: BattleHeroView): void {
    const bubble = this.bubbles.get(actor);
    if (!bubble) return;
    this.bubbles.delete(actor);
    clock.cancelAll(bubble);
    // An empty label gives up its texture, which would otherwise lie idle in the pool.
    bubble.lab_shout.text = '';
    PoolManager.recover(bubble, undefined, true);
  }
}
