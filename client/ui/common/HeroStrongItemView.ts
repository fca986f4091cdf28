import { image } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { HeroNameView } from './HeroNameView.ts';
import { RankedHeroView } from './RankedHeroView.ts';
import { showHeroStars, stars } from './stars.ts';

const HeroStrongItemUI = layout(
  'ui.Hero.HeroStrongItemUI',
  {
    box_hero: view(() => RankedHeroView, { x: 104, y: 176, scaleX: 0.48, scaleY: 0.48 }),
    img_plate: image(
      { skin: 'res/herodetail/mingzi.png', centerX: 0 },
      { box_name: view(() => HeroNameView, { centerX: 0, centerY: -3 }) },
    ),
    list_star: stars(0.86, { centerX: 0, y: 70 }),
  },
  { width: 400, height: 500 },
);

/** A hero with its name and stars, as the upgrade tabs and the resonance screen show it. */
export class HeroStrongItemView extends viewOf(() => HeroStrongItemUI) {
  private heroID = 0;

  /** Shows a hero. Its animation restarts only if the hero has changed. */
  show(heroID: number, star: number): void {
    showHeroStars(this.list_star, star);
    if (heroID === this.heroID) return;
    this.heroID = heroID;
    this.box_hero.reset(heroID);
    this.box_name.show(heroID);
  }
}
