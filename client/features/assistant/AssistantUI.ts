import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { CombinationView } from '../../ui/common/CombinationView.ts';
import { board, field, onColor, onPaper, shade, TEXT_GOOD, title } from '../../ui/common/styles.ts';
import { HeroPickItemView } from '../../ui/formation/HeroPickItemView.ts';
import { customPanel, scaleButton } from '../../ui/widgets/controls.ts';

const PANEL_WIDTH_PX = 452;
const SITE_PX = 100;

const AssistantInBattleArrayItemUI = layout(
  'ui.Assistant.AssistantInBattleArrayItemUI',
  {
    img_bg: image({ fill: true }),
    img_hero: image({ width: 82, height: 82, centerX: 0, centerY: 0 }),
    img_add: image({ skin: 'res/assistant/jia.png', centerX: 0, centerY: 0 }),
    lab_lv: label({ ...onPaper(24), centerX: 0, centerY: 0, align: 'center' }),
  },
  { width: SITE_PX, height: SITE_PX },
);

/** An entry of the combination panel: either the heading with a fighter's name, or one of its combinations. */
export const AssistantCombinationItemUI = layout(
  'ui.Assistant.AssistantCombinationItemUI',
  {
    box_type: image(
      { skin: 'res/assistant/mingpai.png', centerX: 0 },
      { lab_hero: label({ ...onColor(26), centerX: 0, centerY: -3 }) },
    ),
    box_normal: view(() => CombinationView, { width: PANEL_WIDTH_PX }),
  },
  { width: PANEL_WIDTH_PX, height: 136 },
);

const AssistantItemUI = layout(
  'ui.Assistant.AssistantItemUI',
  {
    box_hero: view(() => HeroPickItemView, { centerX: 0 }),
    lab_combination: label({ ...onPaper(19, TEXT_GOOD), centerX: 0, y: 142 }),
  },
  { width: 130, height: 166 },
);

export const AssistantUI = layout('ui.Assistant.AssistantUI', {
  box_bg: box({}, { img_shade: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 710, height: 1196, centerX: 0, centerY: 14 },
        {
          list_battle_array: list(() => AssistantInBattleArrayItemUI, {
            repeatX: 2,
            repeatY: 5,
            spaceX: PANEL_WIDTH_PX + 12,
            spaceY: 28,
            centerX: 0,
            y: 66,
          }),
          panel_combination: customPanel({ width: PANEL_WIDTH_PX, height: 624, centerX: 0, y: 58 }),
          img_cheer: image({ skin: 'res/assistant/laladui.png', x: 28, y: 686 }),
          lab_hint: label({ ...onPaper(26), text: '点击头像即可上下阵', centerX: 0, y: 728 }),
          img_roster: image({ ...field, left: 20, right: 20, top: 790, bottom: 28 }),
          list_hero: list(() => AssistantItemUI, { repeatX: 5, centerX: 0, top: 796, bottom: 34 }),
          btn_resonate: scaleButton({ skin: 'res/assistant/gongming.png', right: 24, y: 700 }),
          img_title: title('助  阵'),
          btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', right: -2, top: -30 }),
        },
      ),
    },
  ),
});
