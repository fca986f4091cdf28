import { GameTool } from '../../app/GameTool.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { BattleMarkView } from '../battle/BattleMarkView.ts';
import { showHeroStars, stars } from '../common/stars.ts';
import { onColor } from '../common/styles.ts';
import {
  getAttributeIcon,
  getHeroAnim,
  getHeroPath,
  getHeroQuality,
  getHeroQualityColor,
  getHeroQualityLight,
  getOccupationPath,
} from '../res/paths.ts';
import { HeroAnimation } from '../widgets/HeroAnimation.ts';
import { HeroAction } from '../widgets/hero-actions.ts';
import { type Animation, PoolManager } from '../widgets/PoolManager.ts';

export const SLOT_SIZE = { width: 218, height: 312 };
const FEET = { x: SLOT_SIZE.width / 2, y: 192 };
const NAME_SIZE_PX = 26;
/** The room on the name plate. The long names of monsters are set smaller to fit. */
const NAME_WIDTH_PX = 146;
const SKELETON_SCALE = 0.6;
/** A portrait of the skeleton's size, anchored at its feet. */
export const STILL_FIGURE = { scaleX: 0.85, scaleY: 0.85, anchorX: 0.5, anchorY: 0.95 };

const BattleArrayHeroUI = layout(
  'ui.BattleArray.BattleArrayHeroUI',
  {
    img_platform: image({ skin: 'res/battlearray/zhantai.png', centerX: 0, y: 158 }),
    img_add: image({ skin: 'res/common/icon/buzhenjia.png', centerX: 0, y: 124 }),
    box_hero: box(
      { fill: true },
      {
        img_qualitylight: image({ centerX: 0, centerY: -34 }),
        img_hero: image({ ...STILL_FIGURE, ...FEET }),
        box_figure: box(FEET),
        img_plate: image(
          { skin: 'res/battlearray/mingpai.png', centerX: 0, y: 224 },
          { lab_heroname: label({ fontSize: NAME_SIZE_PX, centerX: 14, centerY: -1 }) },
        ),
        img_occupation: image({ width: 38, height: 38, x: 16, y: 224 }),
        img_quality: image({ left: 4, y: 186, scaleX: 0.72, scaleY: 0.72 }),
        list_star: stars(0.6, { centerX: 0, y: 263 }),
        box_health: view(() => BattleMarkView, { centerX: 0, y: 263, scaleX: 1.3, scaleY: 1.15 }),
        row_attack: row(
          { centerX: 0, y: 262, gap: 4, align: 'middle' },
          { img_attack: image({ skin: getAttributeIcon(1) }), lab_attackvalue: label(onColor(26)) },
        ),
      },
    ),
  },
  SLOT_SIZE,
);

/** What a slot shows in place of the hero's stars. */
export interface SlotDetail {
  /** `share` runs from 0 to 1. A hero without health leaves its stand looking empty. */
  readonly health?: { readonly share: number; readonly anger: number };
  readonly attack?: number;
}

/** One position of a formation: a stand, and the hero on it. */
export class BattleArrayHeroView extends viewOf(() => BattleArrayHeroUI) {
  private skeleton: Animation | null = null;
  private heroID = 0;

  protected override createChildren(): void {
    this.mouseEnabled = true;
  }

  /** `canAdd` puts a plus on the stand while it is empty. */
  show(hero: HeroInfo | undefined, canAdd: boolean, detail: SlotDetail = {}): void {
    this.box_hero.visible = !!hero && detail.health?.share !== 0;
    this.img_add.visible = !hero && canAdd;
    if (!hero) return;
    this.showDetail(detail);
    const template = hero.getTpl()!;
    const { name, res_id, occupation } = template;
    // The arena's guards are monsters, which have no quality and only a still picture.
    const quality = 'quality' in template ? template.quality : 0;
    this.lab_heroname.text = name;
    this.lab_heroname.fontSize = Math.min(NAME_SIZE_PX, Math.floor(NAME_WIDTH_PX / name.length));
    this.lab_heroname.color = getHeroQualityColor(quality);
    this.img_occupation.skin = getOccupationPath(occupation);
    this.img_quality.skin = getHeroQuality(quality);
    this.img_qualitylight.skin = getHeroQualityLight(quality);
    showHeroStars(this.list_star, hero.star);
    this.box_figure.visible = GameTool.EnableSkeleton && quality > 0;
    this.img_hero.skin = this.box_figure.visible ? '' : getHeroPath(res_id);
    if (this.box_figure.visible) this.showSkeleton(hero.id);
  }

  protected override onDestroy(): void {
    PoolManager.recoverSkeleton(this.skeleton);
  }

  private showDetail({ health, attack }: SlotDetail): void {
    this.box_health.visible = !!health;
    this.row_attack.visible = attack !== undefined;
    this.list_star.visible = !health && attack === undefined;
    if (health) this.box_health.show(health.share, health.anger);
    this.lab_attackvalue.text = `${attack ?? ''}`;
  }

  /** A hero who stays on the stand goes on breathing without a jerk. */
  private showSkeleton(heroID: number): void {
    if (heroID === this.heroID) return;
    this.heroID = heroID;
    const skeleton = PoolManager.updateSkeleton(this.skeleton, getHeroAnim(heroID), loaded =>
      HeroAnimation.play(loaded, HeroAction.STAND, true),
    );
    this.skeleton = this.box_figure.addChild(skeleton.scale(SKELETON_SCALE));
  }
}
