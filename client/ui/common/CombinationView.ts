/*
 * Draws one hero combination as a name, a bonus text and a row of member portraits. `show` fills
 * these from the table entry, and a single list of missing heroes, worked out from the player's
 * state, decides what is grey and whether the lit frame appears.
 */
import { missingHeroes } from '../../../common/rules/hero-fetters.ts';
import type { CombinationInfo } from '../../../common/tables/hero.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { player } from '../../model/player.ts';
import { getCommonHeroQualityBg, getHeroAvatar, getHeroQualityColor } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { field, forPaper, onPaper, TEXT_GOOD } from './styles.ts';

/** Five members, the most that a combination has, fit the narrow panel of the assistants' screen. */
const member = box(
  { width: 87, height: 68 },
  {
    img_bg: image({ width: 68, height: 68 }),
    img_hero: image({ width: 56, height: 56, x: 6, y: 6 }),
    img_add: image({ skin: 'res/combination/jia.png', x: 69, width: 17, height: 17, centerY: 0 }),
  },
);

const HeroPreviewItemUI = layout(
  'ui.HeroDetail.HeroPreviewItemUI',
  {
    img_field: image({ ...field, fill: true }),
    img_lit: image({ skin: 'res/combination/liang.png', sizeGrid: '36,36,36,36', fill: true }),
    box_status: row(
      { x: 16, y: 12, gap: 10, align: 'middle' },
      { lab_name: label(onPaper(24)), lab_property: label(onPaper(21, TEXT_GOOD)) },
    ),
    list_hero: list(member, { left: 16, right: 0, y: 52, height: 68, repeatY: 1 }),
  },
  { width: 600, height: 136 },
);

/** One combination: its name, its bonus and its members. */
export class CombinationView extends viewOf(() => HeroPreviewItemUI) {
  /** The name takes the colour of `quality`. With `showsProgress`, what the formation lacks is grey. */
  show(combination: CombinationInfo, quality: number, showsProgress: boolean): void {
    const { heros } = combination;
    // Stays empty without `showsProgress`, so nothing turns grey then.
    const missing = showsProgress ? missingHeroes(player, combination) : [];
    this.lab_name.text = combination.name;
    this.lab_name.color = forPaper(getHeroQualityColor(quality));
    this.lab_property.text = bonusText(combination);
    this.box_status.gray = missing.length > 0;
    // An empty list alone is not enough, since it is also empty when progress is not shown.
    this.img_lit.visible = showsProgress && missing.length === 0;
    this.list_hero.show(heros, ({ in: cell }, id, index) => {
      const template = GameData.tables.hero.information.get(id);
      // A hero id without a table entry leaves its cell as it was.
      if (!template) return;
      cell.img_bg.skin = getCommonHeroQualityBg(template.quality);
      cell.img_hero.skin = getHeroAvatar(template.res_id);
      cell.img_bg.gray = cell.img_hero.gray = missing.includes(id);
      // The plus sign joins a member to the next, so the last one has none: of three members,
      // indexes 0 and 1 show it and 2 does not.
      cell.img_add.visible = index < heros.length - 1;
      UIManager.addTipItem(cell.img_hero, id);
    });
  }
}

/**
 * Shares are in hundredths of a percent, and zero ones are left out. With hp 1500, atk 0 and def
 * 800 the result is 生命+15%,防御+8%.
 */
function bonusText({ hp, atk, def }: CombinationInfo): string {
  return Object.entries({ 生命: hp, 攻击: atk, 防御: def })
    .filter(([, share]) => share)
    .map(([name, share]) => `${name}+${share / 100}%`)
    .join(',');
}
