import type { TreasureState } from '../../../common/rules/player.ts';
import { treasureStatistics } from '../../../common/rules/treasure.ts';
import { GameData } from '../../app/GameData.ts';
import { box, html, image, label, panel } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { StatisticView } from '../../ui/common/bag-rows.ts';
import { field, onColor, onPaper } from '../../ui/common/styles.ts';
import type { Kind } from './kinds.ts';
import {
  levelTalents,
  STATISTIC_ORDER,
  skillText,
  spaced,
  stepTalents,
  stepText,
  type Talent,
  templateOf,
} from './presentation.ts';

const WIDTH_PX = 580;
const GAP_PX = 10;
const REACHED_COLOR = '#007055';

const heading = (text = '') =>
  image(
    { skin: 'res/talisman/zhuangbeixinxi-1.png' },
    { lab_heading: label({ text, ...onColor(28), centerX: 0, centerY: -1 }) },
  );
const paragraph = (color?: string) => label({ ...onPaper(26, color), width: WIDTH_PX, wordWrap: true, leading: 6 });
const talentList = () => html({ ...onPaper(26), width: WIDTH_PX, leading: 8 });

const TreasureFactsUI = layout('ui.Treasure.TreasureFactsUI', {
  img_field: image({ ...field, fill: true }),
  panel_view: panel(
    { left: 0, right: 0, top: 12, bottom: 12 },
    {
      box_sections: box(
        { width: WIDTH_PX, centerX: 0 },
        {
          box1: heading(),
          box_lv_step: box(
            { width: WIDTH_PX, height: 34 },
            { lab_lv: label({ ...onPaper(26), left: 50 }), lab_step: label({ ...onPaper(26), right: 50 }) },
          ),
          list_property: list(() => StatisticView, { repeatY: 1, gap: 30, x: 50, mouseEnabled: false }),
          box2: heading(),
          lab_description: paragraph(),
          box3: heading(),
          lab_skill: paragraph('#D7331F'),
          box4: heading(),
          lab_lvs: talentList(),
          box5: heading('修炼天赋'),
          lab_steps: talentList(),
        },
      ),
    },
  ),
});

const toMarkup = (talents: readonly Talent[]) =>
  talents
    .filter(({ text }) => text)
    .map(({ text, isReached }) => (isReached ? `<font style="color:${REACHED_COLOR};">${text}</font>` : text))
    .join('<br>');

/** The scrolling facts of a talisman or pet: statistics, description, skill and talents. */
export class TreasureFactsView extends viewOf(() => TreasureFactsUI) {
  /** The preview names level and step in place of the description; the tip writes its headings without a gap. */
  show(kind: Kind, treasure: TreasureState, place: 'detail' | 'tip' | 'preview'): void {
    const statistics = treasureStatistics(GameData.tables, treasure);
    const skill = skillText(treasure);
    const gap = place === 'tip' ? '' : undefined;
    this.box1.in.lab_heading.text = spaced('属性', gap);
    this.box2.in.lab_heading.text = spaced('特质', gap);
    this.box3.in.lab_heading.text = spaced('技能', gap);
    this.box4.in.lab_heading.text = `${kind.levelWord}天赋`;
    this.box_lv_step.visible = place === 'preview';
    this.box2.visible = this.lab_description.visible = place !== 'preview';
    for (const part of [this.box3, this.lab_skill, this.box5, this.lab_steps]) part.visible = !!skill;

    this.lab_lv.text = `${kind.levelWord}等级：${treasure.lv}`;
    this.lab_step.text = stepText(kind, treasure.step);
    this.list_property.show(STATISTIC_ORDER, (cell, which) => cell.show(statistics, which));
    this.lab_description.text = templateOf(treasure.tplId).desc;
    this.lab_skill.text = skill ? `被动技能：${skill}` : '';
    this.lab_lvs.text = toMarkup(levelTalents(treasure));
    this.lab_steps.text = toMarkup(stepTalents(treasure));
    this.stackSections();
  }

  /** Unlike a column, this leaves no room for the hidden sections. */
  private stackSections(): void {
    let y = 0;
    for (const section of this.box_sections.children) {
      section.y = section.visible ? y : 0;
      if (section.visible) y += section.height + GAP_PX;
    }
    this.box_sections.height = y;
  }
}
