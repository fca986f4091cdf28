/*
 * Compares a hero at its present level with the next one, shows the cost in gold and food, and
 * raises the level on a tap. `show` draws the hero it is given; `raise` takes the selected one
 * from `HeroDetailProxy` and leaves the level-up to `RoleProxy`. When that succeeds, the effect
 * plays and `growthHandler` tells the owner. Unlike `HeroBreakTab`, it does not hold back taps
 * while an effect is playing, so quick taps can raise several levels.
 */
import { SystemID } from '../../../common/ids.ts';
import { levelCost } from '../../../common/rules/hero-growth.ts';
import { heroHints } from '../../../common/rules/hero-hints.ts';
import { heroStatistics } from '../../../common/rules/statistics.ts';
import { GameData } from '../../app/GameData.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import { frames, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { player } from '../../model/player.ts';
import { mark } from '../../ui/badges.ts';
import { HeroStrongItemView } from '../../ui/common/HeroStrongItemView.ts';
import { board, onPaper, TEXT_BAD, TEXT_PLAIN } from '../../ui/common/styles.ts';
import { playOnce } from '../../ui/effects.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { GrowthRow, showGrowth } from './GrowthRow.ts';
import type { GrowthTab } from './growth.ts';

const level = (color: string) => label({ ...onPaper(38), color });
/**
 * The icon is fixed by `id` when the layout is built, so `show` only has to fill in `lab_cost`.
 * The two boxes have centres 286 px apart and are 270 px wide, which leaves 16 px between them.
 */
const cost = (id: number, centerX: number) =>
  image(
    { skin: 'res/herostrong/xiaohao.png', sizeGrid: '0,20,0,20', width: 270, centerX, top: 248 },
    {
      img_item: image({ skin: getItemIcon(id), x: 12, centerY: 0, width: 54, height: 54 }),
      lab_cost: label({ ...onPaper(28), centerX: 26, centerY: 0 }),
    },
  );

const HeroLevelTabUI = layout(
  'ui.Hero.HeroLevelTabUI',
  {
    box_lvHero: view(() => HeroStrongItemView, { centerX: 0, centerY: -220 }),
    ani_lvup: frames({
      source: ResManifest.heroLvUpAtlas,
      interval: 60,
      centerX: 0,
      centerY: -180,
      scaleX: 1.5,
      scaleY: 1.5,
      visible: false,
    }),
    box_panel: image(
      { ...board, width: 640, height: 440, centerX: 0, bottom: 0 },
      {
        row_lv: row(
          { centerX: 0, top: 26, gap: 24, align: 'middle' },
          {
            lab_lvBefor: level('#7c3c00'),
            img_arrow: image({ skin: 'res/common/icon/jiantou_1.png' }),
            lab_lvAfter: level('#3f7a1c'),
          },
        ),
        list_property: list(() => GrowthRow, { columns: 1, gap: 8, centerX: 0, top: 82 }),
        box_gold: cost(SystemID.GOLD, -143),
        box_food: cost(SystemID.FOOD, 143),
        btn_lv: scaleButton({ skin: 'res/herostrong/shengji.png', centerX: 0, bottom: 24 }),
      },
    ),
  },
  { width: 720 },
);

export class HeroLevelTab extends viewOf(() => HeroLevelTabUI) implements GrowthTab {
  readonly items = [SystemID.GOLD, SystemID.FOOD] as const;
  /**
   * Set by the owner of the tab and run after each successful level-up.
   */
  growthHandler?: Callback;

  protected override createChildren(): void {
    this.btn_lv.clickHandler = () => this.raise();
    GameData.GuideProxy.registerGuide('heroLevels.raise', this.btn_lv);
  }

  show(hero: HeroInfo): void {
    const { tables, ItemProxy } = GameData;
    // Held at the highest level: with a maximum of 100, level 99 gives 100 and level 100 stays
    // 100, where both columns show the same values.
    const next = Math.min(hero.lv + 1, tables.lv.maxLv);
    this.box_lvHero.show(hero.id, hero.star);
    this.lab_lvBefor.text = `LV${hero.lv}`;
    this.lab_lvAfter.text = `LV${next}`;
    // The other level is put into a copy, so the preview does not raise the real hero.
    const statisticsAt = (lv: number) => heroStatistics(tables, player, { ...hero, lv }, true);
    showGrowth(this.list_property, statisticsAt(hero.lv), statisticsAt(next));
    // The cost belongs to the present level, the one being left.
    for (const { id, amount } of levelCost(tables, hero.lv)) {
      // Whatever is not gold goes into the food box, so this relies on the cost consisting of gold
      // and food. An item absent from the cost would leave its box with the previous text.
      const { lab_cost } = (id === SystemID.GOLD ? this.box_gold : this.box_food).in;
      lab_cost.text = formatNum2Str(amount);
      lab_cost.color = ItemProxy.hasEnoughItem(id, amount) ? TEXT_PLAIN : TEXT_BAD;
    }
    // Affects the button's look; whether a level-up goes through is decided in `raise` by
    // `RoleProxy`.
    this.btn_lv.gray = hero.lv === tables.lv.maxLv;
    mark(this.btn_lv, heroHints(tables, player, hero).level);
  }

  /** Levels the hero up immediately. `StepProxy` sends the level-ups to the server in batches. */
  private raise(): void {
    const hero = GameData.HeroDetailProxy.detailHero!;
    // A refused level-up stops here, without the effect or a call to the owner.
    if (!GameData.RoleProxy.requestHeroLvUp(hero.id)) return;
    playOnce(this.ani_lvup);
    // Comes after the level has changed, so the owner can redraw from the new values.
    call(this.growthHandler);
  }
}
