import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { AvatarUI } from '../../ui/common/AvatarUI.ts';
import { CommonTopMenuView } from '../../ui/common/CommonTopMenuView.ts';
import { onColor, onPaper, textButton } from '../../ui/common/styles.ts';
import { maskProgress, scaleButton } from '../../ui/widgets/controls.ts';
import { ChatLine } from './ChatLine.ts';
import { TaskLine } from './TaskLine.ts';

const LINE_WIDTH_PX = 404;

export const MainUI = layout(
  'ui.Main.MainUI',
  {
    /** The player's avatar, name, level, power and currencies. */
    box_topleft: box(
      { left: 0, right: 0, top: 0, height: 136, mouseThrough: true },
      {
        img_plate: image({
          skin: 'res/common/bg/wanjia.png',
          sizeGrid: '24,24,28,24',
          left: 40,
          top: 14,
          width: 298,
          height: 90,
        }),
        progress_exp: maskProgress(
          { skin: 'res/common/bg/jingyan.png', sizeGrid: '0,14,0,14', left: 112, top: 98, width: 204 },
          { lab_experience: label({ ...onColor(19), centerX: 8, centerY: -1 }) },
        ),
        box_avatar: view(() => AvatarUI, { left: 8, top: 6, scaleX: 0.55, scaleY: 0.55, mouseEnabled: true }),
        img_level: image(
          { skin: 'res/common/bg/dengji.png', sizeGrid: '0,16,0,16', left: 24, top: 100, width: 78 },
          { lab_level: label({ ...onColor(22), centerX: 0, centerY: -1 }) },
        ),
        lab_name: label({ ...onPaper(24), left: 124, top: 29 }),
        img_fighting: image({ skin: 'res/common/icon/zhanlibipin.png', left: 120, top: 58, width: 34, height: 34 }),
        lab_fighting: label({ font: 'zhandouli-1-export', fontSize: 29, left: 154, top: 60 }),
        lab_vip: label({ font: 'vip-export', fontSize: 23, left: 266, top: 28, mouseEnabled: true }),
        box_topmenu: view(() => CommonTopMenuView, { left: 0, right: 0, top: 8 }),
      },
    ),
    btn_superuser: scaleButton({
      ...textButton('命令窗口', 'blue'),
      labelStyle: onColor(24),
      width: 150,
      height: 62,
      right: 10,
      top: 78,
      visible: false,
    }),
    box_chat: view(() => ChatLine, { left: 10, bottom: 183, width: LINE_WIDTH_PX, height: 42 }),
    box_task: view(() => TaskLine, { left: 10, bottom: 118, width: LINE_WIDTH_PX, height: 58 }),
  },
  {
    timelines: {
      /** The positions of the chat and quest lines: frame 0 above the adventure's controls, frame 2 above the menu. */
      switchUIAni: { keys: { box_task: { bottom: { 0: 247, 2: 118 } }, box_chat: { bottom: { 0: 314, 2: 183 } } } },
    },
  },
);
