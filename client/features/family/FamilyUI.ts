import { box, image, label, row, skeleton } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { backButton } from '../../ui/common/frames.ts';
import { board, onPaper, shade, TEXT_BAD, title } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

export const MENU_CELL_PX = 136;
export const MENU_PADDING_PX = 24;

export const FamilyUI = layout('ui.Family.FamilyUI', {
  box_bg: box({}, { img_sea: image({ skin: 'res/scenebg/jiazu.jpg', centerX: 0, centerY: 0 }) }),
  box_static: box(
    {},
    {
      box_island: box(
        { width: 720, height: 780, centerX: 0, centerY: 50 },
        {
          ske_turtle: skeleton({ x: 360, y: 350 }),
          btn_dungeon: scaleButton({ skin: 'res/family/activity.png', centerX: 0, y: 16 }),
          btn_donate: scaleButton({ skin: 'res/family/donate.png', centerX: -186, y: 186 }),
          btn_shop: scaleButton({ skin: 'res/family/shop.png', centerX: 186, y: 210 }),
        },
      ),
      box_notice: image(
        { ...board, width: 580, height: 226, centerX: 50, top: 50 },
        {
          img_title: title('家族公告'),
          lab_notice: label({
            ...onPaper(26),
            x: 40,
            y: 56,
            width: 500,
            height: 100,
            wordWrap: true,
            leading: 6,
          }),
          lab_dismissTime: label({ ...onPaper(24, TEXT_BAD), centerX: 0, y: 166 }),
        },
      ),
      btn_close: backButton(),
      box_buttons: row(
        { centerX: 0, bottom: 20, gap: 36 },
        {
          btn_member: scaleButton({ skin: 'res/family/members.png' }),
          btn_dynamic: scaleButton({ skin: 'res/family/events.png' }),
          brn_other: scaleButton({ skin: 'res/family/others.png' }),
          btn_manage: scaleButton({ skin: 'res/family/manage.png' }),
        },
      ),
    },
  ),
  box_mask: box({ visible: false }, { img_dark: shade() }),
  box_view: box(
    {},
    {
      img_menu: image(
        { ...board, right: 30, bottom: 170, height: 196, anchorX: 0.8, anchorY: 1, visible: false },
        {
          list_manage: list(scaleButton({ width: MENU_CELL_PX, height: 140 }), {
            columns: 3,
            x: MENU_PADDING_PX,
            y: 26,
          }),
        },
      ),
    },
  ),
});
