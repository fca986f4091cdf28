import { Rectangle } from '../../engine/core/geometry.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { board, field, onColor, onPaper, shade, title } from '../../ui/common/styles.ts';
import { FormationSlotsView } from '../../ui/formation/FormationSlotsView.ts';
import { HeroPickItemView } from '../../ui/formation/HeroPickItemView.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { HeroSkillsView } from './HeroSkillsView.ts';

const GROUND = { x: 20, y: 22, width: 670, height: 716 };
/** Where the skill view stands while it is shown. */
export const SKILL_VIEW_Y = 58;

export const BattleArrayUI = layout('ui.BattleArray.BattleArrayUI', {
  box_bg: box({}, { img_bg: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 710, height: 1196, centerX: 0, centerY: 14 },
        {
          img_board: image({ ...board, fill: true }),
          box_ground: box(
            { ...GROUND, clip: new Rectangle(0, 0, GROUND.width, GROUND.height) },
            { img_ground: image({ skin: 'res/scenebg/zhandoudi.jpg', centerX: 0, y: -600 }) },
          ),
          img_rim: image({
            skin: 'res/battlearray/kuang.png',
            sizeGrid: '30,30,30,30',
            x: GROUND.x - 8,
            y: GROUND.y - 8,
            width: GROUND.width + 16,
            height: GROUND.height + 16,
          }),
          img_roster: image({ ...field, left: 24, right: 24, top: 816, bottom: 28 }),
          list_hero: list(() => HeroPickItemView, { repeatX: 5, gap: 2, centerX: 0, top: 822, bottom: 34 }),
          btn_goSkill: scaleButton({ skin: 'res/battlearray/jineng.png', right: 26, y: 748 }),
          box_battle: box(
            { left: 0, right: 0, height: 816, mouseThrough: true },
            {
              img_front: image({ skin: 'res/battlearray/qianpai.png', x: 44, y: 250 }),
              box_fighting: image(
                { skin: 'res/battlearray/zhanlidi.png', sizeGrid: '0,40,0,40', centerX: 0, y: 54 },
                {
                  row_fighting: row(
                    { centerX: 0, centerY: -2, gap: 12, align: 'middle' },
                    {
                      lab_caption: label({ ...onColor(28), text: '战斗力' }),
                      lab_fighting: label({ ...onColor(36), color: '#ffe14d' }),
                    },
                  ),
                },
              ),
              lab_hint: label({ ...onPaper(26), text: '点击头像即可上下阵', centerX: 0, y: 766 }),
              btn_achievementaddition: scaleButton({ skin: 'res/battlearray/jiachenganniu.png', left: 28, y: 58 }),
              btn_assistant: scaleButton({ skin: 'res/battlearray/zhuzhenanniu.png', right: 28, y: 58 }),
              box_slots: view(() => FormationSlotsView, { centerX: 0, y: 180, scaleX: 0.9, scaleY: 0.9 }),
            },
          ),
          box_skill: view(() => HeroSkillsView, { centerX: 0, y: SKILL_VIEW_Y, visible: false }),
          img_title: title('布 阵'),
          btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', right: -2, top: -30 }),
        },
      ),
    },
  ),
});
