// The frame that the victory and defeat popups share. The parts of `box_content` that are shown stand one below the other.
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { stars } from '../../ui/common/stars.ts';
import { onPaper, shade, tapToCloseHint } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

export const PANEL_WIDTH_PX = 620;

const words = (first: string, second: string) =>
  box(
    { left: 0, right: 0, height: 104 },
    {
      lab_first: label({ text: first, ...onPaper(40), centerX: 0, top: 4 }),
      lab_second: label({ text: second, ...onPaper(28), centerX: 0, top: 66 }),
    },
  );

export const BattleResultUI = layout(
  'ui.Battle.BattleResultUI',
  {
    box_bg: box({}, { img_maskbg: shade(0.6) }),
    box_view: box(
      {},
      {
        box_panel: box(
          { width: PANEL_WIDTH_PX, centerX: 0, centerY: 70 },
          {
            img_rays: image({ x: PANEL_WIDTH_PX / 2, y: -60, anchorX: 0.5, anchorY: 0.5 }),
            img_bg: image({ fill: true, sizeGrid: '110,110,110,110', mouseEnabled: true }),
            box_ani: box({ x: PANEL_WIDTH_PX / 2, y: -4, mouseEnabled: false }),
            box_content: box(
              { fill: true },
              {
                list_copystar: stars(1.7, { centerX: 0 }),
                lab_dungeon: label({ text: '满星条件：无英雄阵亡', ...onPaper(26), centerX: 0 }),
                lab_sealtip: words('恭喜你，打败了守卫，', '可以去解救喵星人哦'),
                box_pk: words('恭喜你，战斗胜利', '请继续努力，挑战更强对手吧'),
                box_defeat: words('很遗憾，战斗失败', '提升实力，再来挑战'),
                box_rewardtip: image({ skin: 'res/battleresult/rewards.png', centerX: 0 }),
                list_reward: list(() => GetItemRenderView, { gap: 22, centerX: 0 }),
                btn_strong: scaleButton({ skin: 'res/battleresult/stronger.png', centerX: 0 }),
              },
            ),
          },
        ),
        box_hint: tapToCloseHint(470),
      },
    ),
  },
  { timelines: { raysAni: { loop: true, keys: { img_rays: { rotation: { 0: 0, 36: 30 } } } } } },
);
