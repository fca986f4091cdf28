/*
 * Shows one hero of the ten-draw result and plays the entrance of its card. show fills in the
 * picture, name and quality colours from the hero table but leaves the transparency alone.
 * DrawSuccessView sets the card to alpha 0 after show, and reveal brings it back when its turn
 * comes.
 */
import { GameData } from '../../app/GameData.ts';
import { tweens } from '../../engine/core/tween.ts';
import { frames, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { onColor } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getHeroPath, getHeroQuality, getHeroQualityColor, getHeroQualityText } from '../../ui/res/paths.ts';

const POP_MS = 320;

/**
 * The hero's anchor is near the bottom of the picture, so in reveal it grows upwards from the
 * stand.
 */
const DrawSuccessItemUI = layout(
  'ui.Draw.DrawSuccessItemUI',
  {
    img_stand: image({ centerX: 0, y: -8 }),
    img_hero: image({ x: 82, y: 176, anchorX: 0.5, anchorY: 0.95, scaleX: 0.66, scaleY: 0.66 }),
    img_quality: image({ x: 36, y: 8, anchorX: 0.5, anchorY: 0.5, scaleX: 0.85, scaleY: 0.85 }),
    lab_heroName: label({ ...onColor(25), centerX: 0, y: 200 }),
    ani_hero: frames({ interval: 50, centerX: 0, centerY: -20 }),
  },
  { width: 164, height: 232 },
);

/** One hero of a ten-draw, unseen until `reveal`. */
export class DrawSuccessItemView extends viewOf(() => DrawSuccessItemUI) {
  show(heroID: number): void {
    const { name, res_id, quality } = GameData.tables.hero.information.get(heroID)!;
    this.img_stand.skin = `res/draw/stand-${getHeroQualityText(quality)}.png`;
    this.img_hero.skin = getHeroPath(res_id);
    this.img_quality.skin = getHeroQuality(quality);
    this.lab_heroName.text = name;
    this.lab_heroName.color = getHeroQualityColor(quality);
  }

  /**
   * Meant to run once per card, because the light animation is destroyed when it completes.
   */
  reveal(): void {
    const { ani_hero } = this;
    this.alpha = 1;
    GameData.SoundProxy.playSound(ResManifest.getBuffSound);
    // Only the starting scale is given. The picture grows from 0.1 to the 0.66 set in the layout.
    tweens.from(this.img_hero, { scaleX: 0.1, scaleY: 0.1 }, POP_MS, 'backOut');
    ani_hero.source = ResManifest.drawHeroLightStartUPAni;
    ani_hero.once('complete', ani_hero, ani_hero.destroy);
    ani_hero.play(0, false);
  }
}
