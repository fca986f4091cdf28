import { box } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { shade, title } from '../../ui/common/styles.ts';
import { LINEUP_PANEL, lineupBoard, lineupStage } from '../../ui/formation/lineup-controls.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { HeroSkillsView } from './HeroSkillsView.ts';

/** Where the skill view stands while it is shown. */
export const SKILL_VIEW_Y = 58;

export const BattleArrayUI = layout('ui.BattleArray.BattleArrayUI', {
  box_bg: box({}, { img_bg: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(LINEUP_PANEL, {
        ...lineupBoard(),
        btn_goSkill: scaleButton({ skin: 'res/battlearray/jineng.png', right: 26, y: 748 }),
        box_battle: box(
          { left: 0, right: 0, height: 816, mouseThrough: true },
          {
            ...lineupStage('战斗力'),
            btn_assistant: scaleButton({ skin: 'res/battlearray/zhuzhenanniu.png', right: 28, y: 58 }),
          },
        ),
        box_skill: view(() => HeroSkillsView, { centerX: 0, y: SKILL_VIEW_Y, visible: false }),
        img_title: title('布 阵'),
        btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', right: -2, top: -30 }),
      }),
    },
  ),
});
