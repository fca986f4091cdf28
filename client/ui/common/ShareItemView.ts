// A hero's full description: name, stars, statistics, skills and bonds with other heroes.
import { combinations } from '../../../common/rules/hero-fetters.ts';
import { skillStar } from '../../../common/rules/hero-growth.ts';
import { GameData } from '../../app/GameData.ts';
import { box, column, image, label, panel, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { RoleInfo } from '../../model/RoleInfo.ts';
import { formatNum2Str } from '../numbers.ts';
import { getSkillIcon } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { CombinationView } from './CombinationView.ts';
import { HeroNameView } from './HeroNameView.ts';
import { showHeroStars, stars } from './stars.ts';
import { board, onPaper, TEXT_POWER } from './styles.ts';

/** The width of the scrolling content. */
const WIDTH_PX = 600;

/**
 * Spans the full content width, because `align: 'center'` centres the text only within the label's
 * own width.
 */
const heading = (text: string) => label({ ...onPaper(30), text, width: WIDTH_PX, align: 'center', color: '#c2452d' });
const fact = (text: string) => label({ ...onPaper(26), text });
/**
 * Starts without text; `show` fills each of these for the hero at hand.
 */
const value = () => label({ ...onPaper(26), color: '#3f7a1c' });
const statistic = (name: string) => image({ skin: `res/common/icon/${name}.png`, mouseEnabled: true });
/**
 * The fixed width lines up the columns of the two rows of facts: three pairs and two gaps of 20
 * take 3 * 180 + 2 * 20 = 580 px, which fits in the 600 px of `WIDTH_PX`. A wider pair or a fourth
 * one would overflow.
 */
const pair = { gap: 8, align: 'middle', width: 180 } as const;

const ShareItemUI = layout('ui.Share.ShareItemUI', {
  img_plate: image({ ...board, centerX: 0, top: 0, width: 400, height: 70 }),
  box_name: view(() => HeroNameView, { centerX: 0, top: 10 }),
  list_star: stars(1, { centerX: 0, top: 76 }),
  img_board: image({ ...board, left: 30, right: 30, top: 480, bottom: 0 }),
  panel_view: panel(
    { width: WIDTH_PX, centerX: 0, top: 500, bottom: 28 },
    {
      column_all: column(
        { gap: 16 },
        {
          lab_facts: heading('属  性'),
          row_grades: row(
            { gap: 20 },
            {
              row_lv: row(pair, { lab_1: fact('等级:'), lab_lv: value() }),
              row_star: row(pair, { lab_2: fact('星级:'), lab_star: value() }),
              row_break: row(pair, { lab_3: fact('突破:'), lab_break: value() }),
            },
          ),
          row_statistics: row(
            { gap: 20 },
            {
              row_hp: row(pair, { icon_hp: statistic('xue'), lab_hp: value() }),
              row_atk: row(pair, { icon_attck: statistic('gongji'), lab_atk: value() }),
              row_def: row(pair, { icon_defense: statistic('fanyu'), lab_defence: value() }),
            },
          ),
          row_fighting: row(pair, { lab_4: fact('战力:'), lab_fighting: label(onPaper(32, TEXT_POWER)) }),
          lab_skills: heading('技  能'),
          list_skill: list(
            box(
              { width: WIDTH_PX, height: 126 },
              {
                img_skill: image({ width: 84, height: 84, y: 4, mouseEnabled: true }),
                lab_skillStar: label({ ...onPaper(26), x: 102 }),
                lab_skillTxt: label({
                  ...onPaper(22),
                  x: 102,
                  y: 36,
                  width: WIDTH_PX - 110,
                  wordWrap: true,
                  leading: 4,
                }),
              },
            ),
          ),
          lab_combination: heading('羁  绊'),
          list_combination: list(() => CombinationView, { gap: 10 }),
        },
      ),
    },
  ),
});

/**
 * `createChildren` sets up what is the same for every hero, and `show` refills the rest, so one
 * view can be shown for one hero after another.
 */
export class ShareItemView extends viewOf(() => ShareItemUI) {
  protected override createChildren(): void {
    // These texts depend on no hero, so they are registered once here, unlike the skill tooltips,
    // which `show` registers for each cell.
    UIManager.addTipText(this.icon_hp, '生命');
    UIManager.addTipText(this.icon_attck, '攻击');
    UIManager.addTipText(this.icon_defense, '防御');
  }

  /** With `showsProgress`, the combinations and members that the formation lacks are grey. */
  show(hero: RoleInfo, showsProgress = false): void {
    // An id without a row in the hero table ends the method before any control changes, so the
    // view keeps whatever it showed before.
    const template = GameData.tables.hero.information.get(hero.id);
    if (!template) return;
    const { quality, skills } = template;
    this.box_name.show(hero.id);
    showHeroStars(this.list_star, hero.star);

    // The statistics are rounded to whole numbers before `formatNum2Str` turns them into text.
    const { hp, atk, def } = hero.getStatistics();
    this.lab_lv.text = `${hero.lv}`;
    this.lab_star.text = `${hero.star}星`;
    this.lab_break.text = `${hero.breakStep}阶`;
    this.lab_hp.text = formatNum2Str(Math.round(hp));
    this.lab_atk.text = formatNum2Str(Math.round(atk));
    this.lab_defence.text = formatNum2Str(Math.round(def));
    this.lab_fighting.text = formatNum2Str(hero.getFighting());

    this.list_skill.show(skills, ({ in: cell }, id, index) => {
      const skill = GameData.tables.skill.skills.get(id);
      // The first line of a description is the kind of skill and the second its text: 'A\nB' is
      // shown as '[A]B'. Lines after the second are not shown here. The default for `text` covers
      // a description of a single line.
      const [kind, text = ''] = (skill?.description ?? '').split('\n');
      // `index` counts from 0 but `skillStar` is given a position that counts from 1, so the first
      // skill asks for position 1. The order of `skills` in the table therefore decides which star
      // each one needs.
      const star = skillStar(GameData.tables, index + 1);
      cell.img_skill.skin = getSkillIcon(id);
      cell.lab_skillStar.text = `${skill?.name}(${star}星激活)`;
      cell.lab_skillTxt.text = `[${kind}]${text}`;
      // The star is passed whatever `hero.star` is, so it states the requirement and not whether
      // this hero meets it. Registering here, with the icon, keeps the tooltip in step with the
      // skill that the cell shows now.
      UIManager.addTipSkill(cell.img_skill, id, star);
    });

    // A hero without bonds has no entry and gets an empty list. The heading is then hidden, and
    // the list is still refilled with nothing, so that no bonds of an earlier hero remain.
    const bonds = combinations(GameData.tables).byHero.get(hero.id) ?? [];
    this.lab_combination.visible = bonds.length > 0;
    this.list_combination.show(bonds, (cell, bond) => cell.show(bond, quality, showsProgress));
  }
}
