import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { backButton } from '../../ui/common/frames.ts';
import { RankedHeroView } from '../../ui/common/RankedHeroView.ts';
import { background } from '../../ui/common/scene-controls.ts';
import { board, onColor, onPaper, TEXT_GOOD, title } from '../../ui/common/styles.ts';
import { TreasureBoxView } from '../../ui/common/TreasureBoxView.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { buyControls, pointsBar } from './controls.ts';

const caption = (text: string, y: number) => label({ text, ...onPaper(26), x: 44, y });
const value = (y: number) => label({ ...onPaper(26, TEXT_GOOD), x: 236, y });
const arrow = (skin: string, centerX: number) => scaleButton({ skin, centerX, y: 450 });
const chest = box(
  { width: 130, height: 170 },
  { box_chest: view(() => TreasureBoxView), lab_pointProgress: label({ ...onColor(24), centerX: 0, y: 146 }) },
);

export const LimitDrawUI = layout('ui.Draw.LimitDrawUI', {
  img_maskbg: background('res/scenebg/limit_recruit.jpg'),
  box_view: box(
    {},
    {
      box_content: box(
        { width: 720, height: 1280, centerX: 0, centerY: 0 },
        {
          box_hero: view(() => RankedHeroView, { x: 240, y: 286, scaleX: 0.6, scaleY: 0.6 }),
          lab_heroName: label({ ...onColor(38), color: '#ffe27a', centerX: 0, y: 97 }),
          img_occupation: image({ y: 118, anchorX: 1, anchorY: 0.5 }),
          img_quality: image({ y: 118, anchorY: 0.5, scaleX: 0.8, scaleY: 0.8 }),
          btn_left: arrow('res/limitdraw/previous.png', -290),
          btn_right: arrow('res/limitdraw/gengduobtn.png', 290),
          img_info: image(
            { ...board, width: 620, height: 196, centerX: 0, y: 736 },
            {
              img_heading: title('活动资讯:', { width: 320, top: -38 }),
              lab_timeCaption: caption('活动剩余时间:', 46),
              lab_time: value(46),
              lab_afterCaption: caption('明日限制橙将:', 86),
              lab_afterHero: value(86),
              lab_timesCaption: caption('今日剩余次数:', 126),
              lab_times: value(126),
            },
          ),
          progress_points: pointsBar(110, 1042, 524),
          list_box: list(chest, { columns: 4, gap: 0, x: 174, y: 930 }),
          lab_pointCaption: label({ text: '积分:', ...onColor(28), x: 32, y: 1040 }),
          lab_point: label({ ...onColor(34), color: '#ffe27a', centerX: -296, y: 1074 }),
          ...buyControls(0, 1128),
          lab_freeTime: label({ ...onColor(24), x: 496, y: 1152 }),
        },
      ),
      btn_close: backButton(),
    },
  ),
});
