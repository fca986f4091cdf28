import { SystemID } from '../../../common/ids.ts';
import type { EventInfo } from '../../../common/tables/adventure.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { Skeleton } from '../../engine/anim/skeleton.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { onColor } from '../../ui/common/styles.ts';
import { getAdventureEventSound, getUIEffectSkeleton } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { type Animation, PoolManager } from '../../ui/widgets/PoolManager.ts';
import type { EventShow } from './events.ts';

const PLAYBACK_RATE = 2;
const SOUND_DELAY_MS = 500;
/** An animation that has not loaded and stopped by then is given up. */
const GIVE_UP_MS = 5000;
const POP_MS = 250;
/** The event's cloud is shrunk to fit between the top bar and the toasts. */
const CLOUD_SCALE = 0.8;

const EventEffectUI = layout(
  'ui.Adventure.EventEffectUI',
  {
    /** Its origin is where the figures stand on the cloud. */
    box_effectani: box({ x: 360, y: 272 }, { img_cloud: image({ skin: 'res/adventure/cloud.png', x: -310, y: -70 }) }),
    lab_eventdesc: label({ ...onColor(34), centerX: 0, y: 0 }),
  },
  { width: 720, height: 360 },
);

/** An event's joke, which plays on a cloud above the road, with its sound, its line of text and its coins. */
export class EventEffectView extends viewOf(() => EventEffectUI) {
  private skeleton: Animation | null = null;
  private endLoading = () => {};
  private doneHandler: (() => void) | null = null;
  /** The coins that are still to burst. */
  private gold: { amount: number; criticalMul: number } | null = null;

  /** Calls `doneHandler` when the animation is over, or at once for an event that has none. */
  play(event: EventInfo, { effectScale, goldDelayMs }: EventShow, doneHandler: () => void): void {
    const { AdventureProxy, SoundProxy } = GameData;
    const sound = getAdventureEventSound(event.event);
    if (sound) clock.after(SOUND_DELAY_MS, SoundProxy, () => SoundProxy.playSound(sound));
    this.clear();
    this.doneHandler = doneHandler;
    if (goldDelayMs && AdventureProxy.isWin) {
      this.gold = { amount: AdventureProxy.getRewardGold(), criticalMul: AdventureProxy.goldMul };
    }
    if (!effectScale || !GameTool.EnableSkeleton) {
      this.finish();
      return;
    }
    this.lab_eventdesc.text = event.name;
    this.endLoading = UIManager.startSimpleLoading('加载动画中...');
    clock.after(GIVE_UP_MS, this, this.finish);
    this.skeleton = PoolManager.getSkeleton(getUIEffectSkeleton(`${event.effectID}`), skeleton => {
      this.start(skeleton.scale(effectScale));
      if (goldDelayMs) clock.after(goldDelayMs, this, this.showGold);
    });
  }

  override destroy(): void {
    this.clear();
    super.destroy();
  }

  private start(skeleton: Animation): void {
    this.endLoading();
    this.visible = true;
    this.box_effectani.addChild(skeleton);
    tweens.from(this.box_effectani.scale(CLOUD_SCALE), { scaleX: 0.4, scaleY: 0.4 }, POP_MS, 'backOut');
    if (skeleton instanceof Skeleton) skeleton.playbackRate = PLAYBACK_RATE;
    skeleton.on('stopped', this, this.finish);
    skeleton.play(0, false);
  }

  private showGold(): void {
    if (!this.gold) return;
    const { amount, criticalMul } = this.gold;
    this.gold = null;
    // The coins burst from the road, so that they do not hide the joke.
    UIManager.showGoldSplash(amount, UIManager.realW / 2, UIManager.realH * 0.7);
    UIManager.startup('CriticalAnimationView', { criticalMul });
    UIManager.showToastProperty(SystemID.GOLD, amount, true);
  }

  private finish(): void {
    const { doneHandler } = this;
    this.showGold();
    this.clear();
    doneHandler?.();
  }

  private clear(): void {
    clock.cancelAll(this);
    this.endLoading();
    this.visible = false;
    // The pool hands the lucky cat to other screens too.
    if (this.skeleton instanceof Skeleton) this.skeleton.playbackRate = 1;
    PoolManager.recoverSkeleton(this.skeleton);
    this.skeleton = this.doneHandler = this.gold = null;
  }
}
