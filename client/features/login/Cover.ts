// The animated meadow behind the sign-in and loading screens. They all share one instance, so that the scene does not
// jump when one replaces another.
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { make, viewOf } from '../../engine/layout/view.ts';
import { FEET, HeroAniItemView } from '../../ui/common/HeroAniItemView.ts';
import { ResManifest } from '../../ui/res/manifest.ts';

/** The cats on the meadow from back to front, with the positions of their feet. */
const catPlaces: readonly (readonly [hero: number, x: number, y: number, scale: number])[] = [
  [901015, 150, 724, 0.25],
  [901003, 566, 728, 0.25],
  [901014, 254, 772, 0.27],
  [901011, 470, 772, 0.27],
  [901009, 99, 822, 0.29],
  [901007, 634, 822, 0.29],
  [901001, 360, 830, 0.38],
];
/** The delay between two cats jumping in. After that, one of them plays an idle clip every `ACT_EVERY_MS`. */
const ARRIVAL_INTERVAL_MS = 140;
const ACT_EVERY_MS = 2600;

const cloud = { skin: 'res/login/yun.png' };
const balloon = { skin: 'res/login/reqiqiu.png', anchorX: 0.5, anchorY: 0.5 };

export const CoverUI = layout(
  'ui.Login.CoverUI',
  {
    img_maskbg: image({ skin: ResManifest.logo_bg, centerX: 0, centerY: 0 }),
    box_scene: box(
      { width: 720, height: 1280, centerX: 0, centerY: 0 },
      {
        img_cloudFar: image({ ...cloud, y: 372, scaleX: 0.6, scaleY: 0.6, alpha: 0.8 }),
        img_balloonFar: image({ ...balloon, x: 96, y: 500, scaleX: 0.55, scaleY: 0.55 }),
        img_cloud: image({ ...cloud, y: 20 }),
        img_balloon: image({ ...balloon, x: 628, y: 452 }),
        img_cloudNear: image({ ...cloud, y: 210, scaleX: 1.25, scaleY: 1.25 }),
        img_logo: image({
          skin: ResManifest.logo,
          x: 360,
          y: 232,
          anchorX: 0.5,
          anchorY: 0.5,
          scaleX: 0.84,
          scaleY: 0.84,
        }),
        box_cats: box(),
      },
    ),
  },
  {
    timelines: {
      /** The clouds drift across the widest possible window, each at its own speed. */
      wind: {
        loop: true,
        keys: {
          img_cloud: { x: { 0: 500, 719: 980, 720: -320, 1919: 500 } },
          img_cloudNear: { x: { 0: -60, 959: 980, 960: -360, 1919: -60 } },
          img_cloudFar: { x: { 0: 90, 1439: 920, 1440: -240, 1919: 90 } },
        },
      },
      lift: {
        loop: true,
        keys: {
          img_balloon: {
            y: { 0: [452, 'sineInOut'], 60: [434, 'sineInOut'], 120: 452 },
            rotation: { 0: [-3, 'sineInOut'], 60: [3, 'sineInOut'], 120: -3 },
          },
          img_balloonFar: { y: { 0: [492, 'sineInOut'], 60: [506, 'sineInOut'], 120: 492 } },
        },
      },
    },
  },
);

class Cover extends viewOf(() => CoverUI) {
  private readonly cats: HeroAniItemView[] = [];

  protected override createChildren(): void {
    this.fill = true;
    // On the first visit the page's placeholder already shows the logo, so it needs no entrance.
    const isNew = !document.getElementById('preload-box');
    if (isNew) tweens.from(this.img_logo, { scaleX: 0.3, scaleY: 0.3, alpha: 0 }, 500, 'backOut');
    for (const [i, place] of catPlaces.entries())
      clock.after(300 + i * ARRIVAL_INTERVAL_MS, this, this.addCat, place, false);
    clock.every(ACT_EVERY_MS, this, this.playRandomIdle);
  }

  private addCat(hero: number, x: number, y: number, scale: number): void {
    const cat = make(HeroAniItemView);
    cat.scale(scale).pos(x - FEET.x * scale, y - FEET.y * scale);
    cat.reset(hero);
    this.box_cats.addChild(cat);
    tweens.from(cat, { y: cat.y - 60, alpha: 0 }, 420, 'bounceOut');
    this.cats.push(cat);
  }

  private playRandomIdle(): void {
    this.cats[Math.floor(Math.random() * this.cats.length)]?.act();
  }
}

/** The views that want the cover behind them. It is attached to the last one. */
const holders: Node[] = [];
let cover: Cover | null = null;

export function takeCover(view: Node): void {
  holders.push(view);
  attachCover();
}

export function leaveCover(view: Node): void {
  holders.splice(0, holders.length, ...holders.filter(each => each !== view));
  attachCover();
}

function attachCover(): void {
  const holder = holders.at(-1);
  if (holder) {
    cover ??= make(Cover);
    holder.addChildAt(cover, 0);
  } else {
    cover?.destroy();
    cover = null;
  }
}
