// The numbers and words that rise over fighters. Several for one fighter show one after the other, on battle time, and rise
// faster the more there are. Numbers and words queue apart from each other.
import { HitType } from '../../../common/enums/battle.ts';
import { GameData } from '../../app/GameData.ts';
import { clamp, Point } from '../../engine/core/geometry.ts';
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
const RISE_PX_PER_MS = 0.04;
const MAX_HURRY = 4;
const FONT_SIZE = 50;
const CRITICAL_FONT_SIZE = 74;
const NUMBER_HEIGHT_PX = 60;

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
  /** Counts the uses of this pooled object, so that the timer of an earlier use shows nothing. */
  private use = 0;

  protected enqueue(key: number, at: Point, halfWidth: number, spacingMs: number, lifeTime: number): this {
    const { BattleFieldProxy } = GameData;
    const now = BattleFieldProxy.frameTimer;
    const queue = this.queues.get(key) ?? { prevTime: now - spacingMs, viewNum: 0 };
    this.queues.set(key, queue);
    this.key = key;
    queue.prevTime += spacingMs;
    queue.viewNum++;

    const layer = UIManager.battleTextLayer;
    const { x, y } = layer.fromStage(new Point().copy(at));
    this.pos(clamp(x, halfWidth, layer.width - halfWidth), y);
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
    const hurry = Math.min(this.queues.get(this.key)!.viewNum, MAX_HURRY);
    this.y -= RISE_PX_PER_MS * deltaTime * (1 + hurry);
    // Fading late keeps the text readable for most of its short life.
    this.alpha = Math.max(0, 1 - (this.passTime / this.lifeTime) ** 4);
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
    const { width } = word ? img_special : lab_effect;
    return this.enqueue(dstPos, at, width / 2, isCritical ? CRITICAL_SPACING_MS : SPACING_MS, NUMBER_MS);
  }
}

export class BattleFlyWordEffect extends QueuedEffect {
  protected override readonly queues = wordQueues;

  /** Shows the word picture of that name for the fighter on `posID`, at a point of the stage. */
  init(word: string, posID: number, at: Point): this {
    this.img_special.skin = getSkillTxtEffect(word);
    // Whoever has just been struck may act next, and must not cover the number.
    const y = at.y - (numberQueues.has(posID) ? NUMBER_HEIGHT_PX : 0);
    return this.enqueue(posID, new Point(at.x, y), this.img_special.width / 2, SPACING_MS, WORD_MS);
  }
}
