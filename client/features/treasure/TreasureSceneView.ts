import type { TreasureTemplateInfo } from '../../../common/tables/treasure.ts';
import type { FrameAnimation } from '../../engine/anim/frame-animation.ts';
import { clock } from '../../engine/core/clock.ts';
import { Rectangle } from '../../engine/core/geometry.ts';
import { box, frames, image, label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { onPaper } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getHeroQuality, getQualityColorOnPaper } from '../../ui/res/paths.ts';
import type { Kind } from './kinds.ts';

const SIZE = { width: 640, height: 440 };
/** When each of the four twinkles starts; the last one also starts the next round. */
const TWINKLE_TIMES_MS = [800, 1400, 2000, 2500];
/** On the level and step tabs the scene moves down and the figure shrinks, to make room for a line above it. */
const POSES = { large: { sceneY: -100, scale: 1 }, small: { sceneY: -50, scale: 0.9 } };
/** Where the figure's feet are in the scene picture. */
const FOOT_Y = 440;

const middle = { anchorX: 0.5, anchorY: 0.5 };
const twinkle = (x: number, y: number) => frames({ ...middle, x, y, interval: 200 });

const TreasureSceneUI = layout(
  'ui.Treasure.TreasureSceneUI',
  {
    box_window: box(SIZE, {
      img_bg: image({}),
      box_figure: box(
        { x: SIZE.width / 2 },
        {
          ani_nomal: frames({ ...middle, y: -130, scaleX: 1.6, scaleY: 1.6, loop: true }),
          ani_paws: frames({ ...middle, y: -170, scaleX: 1.7, scaleY: 1.7, loop: true }),
          img_figure: image({ width: 270, height: 270, anchorX: 0.5, anchorY: 1 }),
          ani_nomal1: twinkle(-130, -230),
          ani_nomal2: twinkle(140, -70),
          ani_nomal3: twinkle(120, -210),
          ani_nomal4: twinkle(-140, -60),
          ani_starUp: frames({
            ...middle,
            y: -135,
            scaleX: 2.5,
            scaleY: 2.5,
            source: ResManifest.talismanStarUpAni,
            visible: false,
          }),
        },
      ),
    }),
    img_frame: image({
      skin: 'res/talisman/xuxian.png',
      sizeGrid: '30,30,30,30',
      left: -6,
      right: -6,
      top: -6,
      bottom: -6,
    }),
    img_plate: image(
      { skin: 'res/talisman/tongyonxiadi.png', centerX: 0, bottom: -28 },
      {
        box_name: row(
          { centerX: 0, centerY: -1, gap: 10, align: 'middle' },
          { lab_name: label(onPaper(34)), img_quality: image({ scaleX: 0.7, scaleY: 0.7 }) },
        ),
      },
    ),
  },
  {
    ...SIZE,
    timelines: {
      breathAni: {
        fps: 30,
        loop: true,
        keys: { img_figure: { scaleX: { 0: 1, 30: 1.1, 60: 1 }, scaleY: { 0: 1, 30: 1.1, 60: 1 } } },
      },
    },
  },
);

/** The files that the scene needs beyond those of its layout. */
export const sceneResources = (kind: Kind): string[] =>
  [kind.scene, kind.pictureAtlas, kind.glowEffect, kind.pawEffect, kind.twinkleEffect].filter(path => path);

/** A talisman in its shrine or a pet in its garden, with its effects and its name. */
export class TreasureSceneView extends viewOf(() => TreasureSceneUI) {
  protected override createChildren(): void {
    this.box_window.clip = new Rectangle(0, 0, SIZE.width, SIZE.height);
    this.ani_starUp.on('complete', this, () => {
      this.ani_starUp.visible = false;
    });
    this.setPose('large');
  }

  show(kind: Kind, { icon, name, quality }: TreasureTemplateInfo): void {
    this.img_bg.skin = kind.scene;
    this.img_figure.skin = kind.getPicture(icon);
    this.lab_name.text = name;
    this.lab_name.color = getQualityColorOnPaper(quality + 1);
    this.img_quality.skin = getHeroQuality(quality);
    play(this.ani_nomal, kind.glowEffect, kind.effectFrameMs);
    if (kind.pawEffect) play(this.ani_paws, kind.pawEffect, kind.effectFrameMs);
    if (kind.twinkleEffect) this.scheduleTwinkle(kind.twinkleEffect, 0);
  }

  setPose(pose: keyof typeof POSES): void {
    const { sceneY, scale } = POSES[pose];
    this.img_bg.y = sceneY;
    this.box_figure.scale(scale).y = FOOT_Y + sceneY;
  }

  /** Plays the effect of a gained level or step. */
  burst(): void {
    this.ani_starUp.visible = true;
    this.ani_starUp.play(0, false);
  }

  protected override onDestroy(): void {
    super.onDestroy();
    clock.cancelAll(this);
  }

  private scheduleTwinkle(source: string, index: number): void {
    clock.after(TWINKLE_TIMES_MS[index]! - (TWINKLE_TIMES_MS[index - 1] ?? 0), this, this.twinkle, [source, index]);
  }

  private twinkle(source: string, index: number): void {
    const stars = [this.ani_nomal1, this.ani_nomal2, this.ani_nomal3, this.ani_nomal4];
    play(stars[index]!, source);
    this.scheduleTwinkle(source, (index + 1) % stars.length);
  }
}

function play(animation: FrameAnimation, source: string, frameMs = animation.interval): void {
  animation.source = source;
  animation.interval = frameMs;
  animation.play();
}
