import { GameData } from '../../app/GameData.ts';
import { image } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getHeroQualityText } from '../res/paths.ts';
import { HeroAniItemView } from './HeroAniItemView.ts';

const rankPicture = (part: 'light' | 'stand', quality?: number) =>
  `res/herorank/${part}_${getHeroQualityText(quality)}.png`;
const scaled = (scale: number) => ({ anchorX: 0.5, anchorY: 0.5, scaleX: scale, scaleY: scale, mouseEnabled: false });

const RankedHeroUI = layout(
  'ui.Common.RankedHeroUI',
  {
    img_light: image({ skin: rankPicture('light'), x: 200, y: 310, ...scaled(2.4) }),
    img_stand: image({ skin: rankPicture('stand'), x: 200, y: 580, ...scaled(1.5) }),
    box_figure: view(() => HeroAniItemView),
  },
  {
    width: 400,
    height: 600,
    timelines: { ani_light: { fps: 30, loop: true, keys: { img_light: { rotation: { 0: 0, 1200: 360 } } } } },
  },
);

/** A large hero with the light and the stand of its rank. The ranks of a cat share one figure, so these tell them apart. */
export class RankedHeroView extends viewOf(() => RankedHeroUI) {
  reset(...figure: Parameters<HeroAniItemView['reset']>): void {
    // Monsters have no rank.
    const quality = GameData.tables.hero.information.get(figure[0])?.quality;
    this.img_light.visible = this.img_stand.visible = !!quality;
    this.img_light.skin = rankPicture('light', quality);
    this.img_stand.skin = rankPicture('stand', quality);
    this.box_figure.reset(...figure);
  }
}
