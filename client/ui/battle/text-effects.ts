// The numbers and words that rise over fighters. Several for one fighter show one after the other, on battle time. Numbers
// and words queue apart from each other. A text that would cover a lower one quickly rises out of its way.
import { HitType } from '../../../common/enums/battle.ts';
import { GameData } from '../../app/GameData.ts';
import { clamp, Point } from '../../engine/core/geometry.ts';
import type { Node } from '../../engine/display/node.ts';
import { Label } from '../../engine/text/label.ts';
import { Image } from '../../engine/widgets/image.ts';
import type { BattleActionDamageInfo } from '../../model/BattleInfo.ts';
import { DamageColor, dmgColor } from '../../model/battle-templates.ts';
import { getSkillTxtEffect } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { BattleEffect } from './BattleEffect.ts';

const SPACING_MS = 400;
const CRITICAL_SPACING_MS = 600;
const NUMBER_MS = 1000;
const WORD_MS = 500;
const RISE_PX_PER_MS = 0.08;
const PUSH_PX_PER_MS = 0.4;
const FONT_SIZE = 44;
const CRITICAL_FONT_SIZE = 62;

const FONTS: Readonly<Record<number, string>> = {
  [DamageColor.Hurt]: 'kouxue-export',
  [DamageColor.Heal]: 'huixue-export',
  [DamageColor.Poison]: 'zhongdu-export',
};
/** These hits show a word in place of a number. */
const HIT_WORDS: Readonly<Record<number, string>> = { [HitType.DODGE]: 'shanbi', [HitType.IMMUNE]: 'mianyi' };

/** What waits or shows over one fighter. */
interface Queue {
  /** The battle time for which the latest one was scheduled. */
  prevTime: number;
  viewNum: number;
}
/** By position. A queue exists only while it holds something, so ending a fight's effects empties these too. */
const numberQueues = new Map<number, Queue>();
const wordQueues = new Map<number, Queue>();

const middle = { anchorX: 0.5, anchorY: 0.5 };

abstract class QueuedEffect extends BattleEffect {
  protected abstract readonly queues: Map<number, Queue>;
  protected readonly img_special = this.addChild(Object.assign(new Image(), middle));
  private key = 0;
  private textWidth = 0;
  private textHeight = 0;
  /** Counts the uses of this pooled object, so that the timer of an earlier use shows nothing. */
  private use = 0;

  protected enqueue(key: number, at: Point, text: Node, spacingMs: number, lifeTime: number): this {
    const { BattleFieldProxy } = GameData;
    const now = BattleFieldProxy.frameTimer;
    const queue = this.queues.get(key) ?? { prevTime: now - spacingMs, viewNum: 0 };
    this.queues.set(key, queue);
    this.key = key;
    queue.prevTime += spacingMs;
    queue.viewNum++;

    const layer = UIManager.battleTextLayer;
    const { x, y } = layer.fromStage(new Point().copy(at));
    this.pos(clamp(x, text.width / 2, layer.width - text.width / 2), y);
    this.textWidth = text.width;
    this.textHeight = text.height;
    this.alpha = 1;
    this.begin(lifeTime);
    const use = ++this.use;
    const show = () => {
      if (this.isAlive && use === this.use) layer.addChild(this);
    };
    // A timer would only run in the next frame.
    if (queue.prevTime <= now) show();
    else BattleFieldProxy.setFrameTimer(queue.prevTime - now, show);
    return this;
  }

  protected override process(deltaTime: number): void {
    this.y -= Math.max(RISE_PX_PER_MS, PUSH_PX_PER_MS * this.countCovered()) * deltaTime;
    // Fading late keeps the text readable for most of its short life.
    this.alpha = Math.max(0, 1 - (this.passTime / this.lifeTime) ** 4);
  }

  /**
   * The number of texts that this covers and that stand lower, or at the same height. Of texts that come at once, the first
   * to be updated covers the most and rises fastest, so all of them move apart.
   */
  private countCovered(): number {
    return this.parent!.children.filter(other => {
      if (!(other instanceof QueuedEffect) || other === this || other.y < this.y) return false;
      const isBeside = 2 * Math.abs(other.x - this.x) >= this.textWidth + other.textWidth;
      return !isBeside && 2 * (other.y - this.y) < this.textHeight + other.textHeight;
    }).length;
  }

  protected override cleanUp(): void {
    if (--this.queues.get(this.key)!.viewNum === 0) this.queues.delete(this.key);
  }
}

export class BattleDamageEffect extends QueuedEffect {
  protected override readonly queues = numberQueues;
  readonly lab_effect = this.addChild(Object.assign(new Label(), middle));

  /** Shows a damage or a heal at a point of the stage. */
  init(damageInfo: BattleActionDamageInfo, at: Point): this {
    const { hitType, damage, isCure, dstPos } = damageInfo;
    const { lab_effect, img_special } = this;
    const word = HIT_WORDS[hitType];
    const isCritical = hitType === HitType.CRITICAL;
    img_special.skin = word ? getSkillTxtEffect(word) : '';
    img_special.visible = !!word;
    lab_effect.font = isCritical ? 'baoji-export' : (FONTS[dmgColor(damageInfo)] ?? FONTS[DamageColor.Hurt]!);
    lab_effect.fontSize = isCritical ? CRITICAL_FONT_SIZE : FONT_SIZE;
    lab_effect.text = word ? '' : `${isCure || !damage ? '+' : '-'}${damage}`;
    const spacingMs = isCritical ? CRITICAL_SPACING_MS : SPACING_MS;
    return this.enqueue(dstPos, at, word ? img_special : lab_effect, spacingMs, NUMBER_MS);
  }
}

export class BattleFlyWordEffect extends QueuedEffect {
  protected override readonly queues = wordQueues;

  /** Shows the word picture of that name for the fighter on `posID`, at a point of the stage. */
  init(word: string, posID: number, at: Point): this {
    this.img_special.skin = getSkillTxtEffect(word);
    return this.enqueue(posID, at, this.img_special, SPACING_MS, WORD_MS);
  }
}
