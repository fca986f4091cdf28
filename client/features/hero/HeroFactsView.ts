/*
 * Fills the hub's two boards from the hero passed to `show`: statistics first, then combinations,
 * then skills. That order matters, because the skill column is placed below the combination text,
 * whose height depends on the hero. Small factories build the boards, rows and headings, so that
 * they share one width. The view listens for no changes itself and relies on its owner to call
 * `show` again.
 */
import { combinations, missingHeroes } from '../../../common/rules/hero-fetters.ts';
import { skillStar } from '../../../common/rules/hero-growth.ts';
import { GameData } from '../../app/GameData.ts';
import { box, column, html, image, label, panel } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { player } from '../../model/player.ts';
import { SkillItemView } from '../../ui/common/SkillItemView.ts';
import { onColor, onPaper } from '../../ui/common/styles.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/** The width of the content inside a board. */
const WIDTH_PX = 304;
/**
 * The height at which the rows keep their basic gap. `HeroDetailView` starts from the same 404, so
 * the two must be changed together.
 */
const HEIGHT_PX = 404;

/**
 * Pinned to the top and bottom, so a board grows with the view. The left board spans x 12 to 356,
 * which leaves 8 px before the right one at 364.
 */
const board = (x: number, title: string) =>
  box(
    { x, width: 344, top: 0, bottom: 0 },
    {
      img_board: image({
        skin: 'res/herodetail/xinxi.png',
        sizeGrid: '44,44,48,44',
        left: 0,
        right: 0,
        top: 20,
        bottom: 0,
        mouseEnabled: true,
      }),
      img_ribbon: image(
        { skin: 'res/herodetail/biaoti.png', centerX: 0 },
        { lab_title: label({ text: title, ...onColor(27), centerX: 0, centerY: -3 }) },
      ),
    },
  );

/**
 * Banded and plain rows have the same size, so the column's spacing does not depend on the band.
 * `show` fills in `lab_value`.
 */
const fact = (icon: string, name: string, isBanded = false, color = '#3f7a1c') =>
  image(
    { skin: isBanded ? 'res/herodetail/hang.png' : '', sizeGrid: '0,16,0,16', width: WIDTH_PX, height: 54 },
    {
      img_icon: image({ skin: `res/common/icon/${icon}.png`, x: 10, centerY: 0, width: 40, height: 40 }),
      lab_caption: label({ text: name, ...onPaper(26), x: 58, centerY: 0 }),
      lab_value: label({ ...onPaper(28), color, right: 12, centerY: 0 }),
    },
  );

const heading = (text: string) =>
  box(
    { width: WIDTH_PX, height: 34 },
    {
      img_left: image({ skin: 'res/herodetail/hengxian.png', left: 0, centerY: 0 }),
      lab_heading: label({ text, fontSize: 26, color: '#c4553a', centerX: 0, centerY: 0 }),
      img_right: image({ skin: 'res/herodetail/hengxian.png', right: 0, centerY: 0 }),
    },
  );

/**
 * The two columns in `panel_detail` do not stack by themselves; `showCombinations` sets the y of
 * the second. `box_gap` ends the first column, so the text is followed by 8 + 4 = 12 px before the
 * skills.
 */
const HeroFactsUI = layout(
  'ui.Hero.HeroFactsUI',
  {
    box_left: board(12, '信息'),
    column_facts: column(
      { x: 32, centerY: 20, gap: 6 },
      {
        box_lv: fact('lvsejiantou', '等级', true),
        box_battleVaule: fact('zhanlibipin', '战力', false, '#e07a1a'),
        box_hp: fact('xue', '生命', true),
        box_atk: fact('gongji', '攻击'),
        box_def: fact('fanyu', '防御', true),
      },
    ),
    box_right: board(364, '详情'),
    panel_detail: panel(
      { x: 384, width: WIDTH_PX, top: 66, bottom: 24 },
      {
        column_fetter: column(
          { gap: 8 },
          {
            box_combinationTitle: heading('羁 绊'),
            lab_combination: html({ fontSize: 23, color: '#424242', width: WIDTH_PX, align: 'center', leading: 8 }),
            box_gap: box({ width: WIDTH_PX, height: 4 }),
          },
        ),
        column_skill: column(
          { gap: 10 },
          {
            box_skillTitle: heading('技 能'),
            list_skill: list(() => SkillItemView, { repeatX: 4 }),
            lab_next: label({ fontSize: 20, color: '#a5713a', width: WIDTH_PX, align: 'center' }),
          },
        ),
      },
    ),
    img_detail: scaleButton({ skin: 'res/common/btn/xiangqing.png', x: 652, y: 2 }),
  },
  { width: 720, height: HEIGHT_PX },
);

/** The hero hub's two boards: statistics on the left, bonds and skills on the right. */
export class HeroFactsView extends viewOf(() => HeroFactsUI) {
  protected override createChildren(): void {
    this.img_detail.clickHandler = () => {
      // Read at the tap, so the preview opens for the hero selected at that time.
      const { id: heroID } = GameData.HeroDetailProxy.detailHero!;
      UIManager.startup('HeroPreviewView', { heroID, viewType: 'Detail' });
    };
  }

  /** On a tall phone, the extra height is spread between the rows. */
  protected override onResized(_width: number, height: number): void {
    // At a height of 504 the gap is 6 + 100 / 5 = 26. Five rows have four gaps, so they take 80 of
    // the 100 px and the rest stays around the centred column.
    this.column_facts.gap = 6 + (height - HEIGHT_PX) / 5;
  }

  /** Shows a hero. With `isUpdate` the numbers count from their previous values. */
  show(hero: HeroInfo, isUpdate: boolean): void {
    const { hp, atk, def } = hero.getStatistics(true);
    const facts = [
      [this.box_battleVaule, hero.getFighting(true, true)],
      [this.box_hp, hp],
      [this.box_atk, atk],
      [this.box_def, def],
    ] as const;
    for (const [row, value] of facts) {
      // Rounded first, because a calculated statistic can have a fraction. The scale of -1 is for
      // a newly shown hero, whose numbers should not count up from another hero's.
      UIManager.addNumberChangeEffect(row.in.lab_value, Math.round(value), { stepScale: isUpdate ? 0 : -1 });
    }
    // The second number is the player's level: a level 12 hero of a level 30 player reads 12/30.
    this.box_lv.in.lab_value.text = `${hero.lv}/${GameData.UserProxy.userInfo.lv}`;
    this.showCombinations(hero);
    this.showSkills(hero);
  }

  /** Lists the hero's combinations, two to a line, with the active ones highlighted. */
  private showCombinations({ id }: HeroInfo): void {
    // A hero that belongs to no combination gets an empty list, which hides the whole column
    // below.
    const own = combinations(GameData.tables).byHero.get(id) ?? [];
    const names = own.map((combination, i) => {
      // A combination is active when the player lacks none of its heroes.
      const isInEffect = missingHeroes(player, combination).length === 0;
      const name = isInEffect ? `<font style="color:#007055;">${combination.name}</font>` : combination.name;
      // An even index is followed by spaces and an odd one by a line break, so three names give
      // two on the first line and one on the second.
      return name + (i % 2 ? '<br>' : '&nbsp;&nbsp;');
    });
    this.lab_combination.text = names.join('');
    this.column_fetter.visible = own.length > 0;
    // Read after the text is set, since the text decides the column's height. Without combinations
    // the skills move to the top instead of leaving a hole.
    this.column_skill.y = own.length ? this.column_fetter.height : 0;
  }

  private showSkills({ id, star }: HeroInfo): void {
    const { tables } = GameData;
    const { skills } = tables.hero.information.named(id)!;
    this.list_skill.show(skills, (cell, skill, i) => {
      // Skills are numbered from 1 in the rules. At star 3, a skill that needs 5 is passed 5, and
      // one that needs 2 is passed 0 because it is already unlocked.
      const needed = skillStar(tables, i + 1);
      cell.show(skill, needed > star ? needed : 0);
    });
    // `numSkill` is the number of skills open at this star, so one more is the first locked skill.
    // With 2 of 4 open the hint names skill 3; with 4 open, `next` is 5 and the hint is cleared.
    const next = (tables.hero.star.named(star)?.numSkill ?? 0) + 1;
    const isLast = next > skills.length;
    this.lab_next.text = isLast ? '' : `升到${skillStar(tables, next)}星解锁第${next}个技能`;
  }
}
