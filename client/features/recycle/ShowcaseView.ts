import { getSystemType } from '../../../common/ids.ts';
import type { Recyclable } from '../../../common/rules/recycle.ts';
import { treasureTable } from '../../../common/rules/treasure.ts';
import { GameData } from '../../app/GameData.ts';
import { box, frames, image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { player } from '../../model/player.ts';
import { HeroAniItemView } from '../../ui/common/HeroAniItemView.ts';
import { showHeroStars, stars } from '../../ui/common/stars.ts';
import { onColor } from '../../ui/common/styles.ts';
import { getHeroQuality, getOccupationPath, getPetIcon, getTalismanIcon, lookOf } from '../../ui/res/paths.ts';
import { treasureStars } from './kinds.ts';
import { burst } from './RecycleItemView.ts';

const ShowcaseUI = layout(
  'ui.Recycle.RecycleShowcaseUI',
  {
    img_pedestal: image({ skin: 'res/recycle/huishou1.png', centerX: 0, y: 340 }),
    box_thing: box(
      { fill: true },
      {
        img_qualitylight: image({ centerX: 0, centerY: -20, scaleX: 1.7, scaleY: 1.7 }),
        box_hero: view(() => HeroAniItemView, { x: 119, y: 152, scaleX: 0.38, scaleY: 0.38 }),
        box_float: box(
          { width: 190, height: 190, centerX: 0, y: 150 },
          {
            ani_light: frames({
              source: 'res/atlas/res/skilleffect/209037.atlas',
              interval: 120,
              loop: true,
              autoPlay: true,
              centerX: 0,
              centerY: 0,
            }),
            img_treasure: image({ fill: true }),
          },
        ),
        row_name: row(
          { centerX: 0, y: 20, gap: 10, align: 'middle' },
          { img_occupation: image(), lab_heroname: label(onColor(32)), img_quality: image() },
        ),
        img_plate: image(
          { skin: 'res/recycle/huishou2.png', centerX: 0, y: 446 },
          {
            list_star: stars(0.8, { centerX: 0, centerY: 0 }),
            lab_step: label({ ...onColor(28), color: '#ffe14d', centerX: 0, centerY: -1 }),
          },
        ),
      },
    ),
    ani_reborn: burst(3),
  },
  {
    width: 390,
    height: 520,
    timelines: { floatAni: { fps: 60, loop: true, keys: { box_float: { y: { 0: 150, 45: 130, 90: 150 } } } } },
  },
);

/** The pedestal of a rebirth, and above it the chosen hero, talisman or pet in the light of its quality. */
export class ShowcaseView extends viewOf(() => ShowcaseUI) {
  protected override createChildren(): void {
    this.floatAni.play();
  }

  show(thing?: Recyclable): void {
    const look = thing && lookOf(thing.tplId);
    this.box_thing.visible = !!look;
    if (!look) return;
    const isHero = getSystemType(thing.tplId) === 'HERO';
    const { lv, quality } = isHero ? this.showHero(thing) : this.showTreasure(thing);
    this.box_hero.visible = this.img_occupation.visible = isHero;
    this.box_float.visible = !isHero;
    this.img_qualitylight.skin = look.glow;
    this.lab_heroname.text = `${look.name}LV.${lv}`;
    this.lab_heroname.color = look.color;
    this.img_quality.skin = getHeroQuality(quality);
  }

  private showHero({ id }: Recyclable) {
    const { lv, star } = player.heroes.get(id)!;
    const { quality, occupation } = GameData.tables.hero.information.named(id)!;
    this.box_hero.reset(id);
    this.img_occupation.skin = getOccupationPath(occupation);
    showHeroStars(this.list_star, star);
    return { lv, quality };
  }

  private showTreasure({ id, tplId }: Recyclable) {
    const isPet = getSystemType(tplId) === 'PET';
    const { lv, step } = player[isPet ? 'pets' : 'talismans'].get(id)!;
    const { quality, icon } = treasureTable(GameData.tables, tplId).templates.named(tplId)!;
    this.img_treasure.skin = isPet ? getPetIcon(icon) : getTalismanIcon(icon);
    if (isPet) this.lab_step.text = step ? `${step}阶` : '未升阶';
    else showHeroStars(this.list_star, treasureStars(step));
    return { lv, quality };
  }
}
