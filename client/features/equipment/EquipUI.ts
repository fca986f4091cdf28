/*
 * Declares the control tree of the screen for a single piece, without behaviour. Three boards hold
 * its facts, its next level and its next step; they are built as separate constants and placed
 * together in `EquipUI` with the forge and the row of slots. `EquipView` fills the blank labels by
 * name, and shows or hides the parts that depend on whether a further level or step exists.
 */
import { SystemID } from '../../../common/ids.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { type Controls, layout, list, view } from '../../engine/layout/layout.ts';
import { CostItemView } from '../../ui/common/CostItemView.ts';
import { backButton, currencyBar } from '../../ui/common/frames.ts';
import { HeroDetailIconView } from '../../ui/common/HeroDetailIconView.ts';
import { SCENE } from '../../ui/common/scene-controls.ts';
import { board, onPaper, shade, TEXT_GOOD, title } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { ForgeView } from './ForgeView.ts';
import { qualityStars } from './quality-stars.ts';

/**
 * Called without words, it makes a blank label for the view to fill.
 */
const text = (words = '') => label({ text: words, ...onPaper(27) });
const gain = (words = '') => label({ text: words, ...onPaper(27, TEXT_GOOD) });
/**
 * The type parameter carries the names of the parts through, so that the view can reach them as
 * typed fields.
 */
const line = <C extends Controls>(x: number, y: number, parts: C) => row({ x, y, gap: 6, align: 'middle' }, parts);
/**
 * A width of 400 scaled by 0.8 shows as 320. The title rises 24 above its board, which the space
 * between boards must allow for.
 */
const heading = (words: string) => title(words, { width: 400, scaleX: 0.8, scaleY: 0.8, top: -24 });

/**
 * Stands right of the forge, which is 390 wide, hence the x of 392. The property row keeps the
 * template's share and the levels' share in separate labels, such as "120" and a green "+30".
 */
const facts = image(
  { ...board, x: 392, y: 176, width: 320, height: 352 },
  {
    row_type: line(32, 30, { img_career: image({ width: 46, height: 46 }), lab_type: label(onPaper(32)) }),
    row_quality: line(34, 94, { lab_qualityCaption: text('品阶:'), lab_step: text() }),
    row_lv: line(34, 142, { lab_lvCaption: text('强化:'), lab_lv: text() }),
    row_property: line(34, 190, { lab_property: text(), lab_propertyNum: text(), lab_addProperty: gain() }),
    btn_takeoff: scaleButton({ skin: 'res/equip/xiexia.png', left: 22, bottom: 30 }),
    btn_change: scaleButton({ skin: 'res/equip/genghuan.png', right: 22, bottom: 30 }),
  },
);

/**
 * `lab_lvMax` occupies the place of `lab_newLv`, and the view shows one or the other. The board
 * ends at 806 and the next starts at 840, leaving 34 for a title that rises 24.
 */
const levelUp = image(
  { ...board, x: 8, y: 566, width: 704, height: 240 },
  {
    img_title: heading('下一阶强化'),
    row_newLv: line(44, 56, { lab_newLvCaption: text('强化等级：'), lab_newLv: gain() }),
    lab_lvMax: label({ text: '( 已满级 )', ...onPaper(27), x: 186, y: 56 }),
    row_newProperty: line(44, 106, { lab_newProperty: text(), lab_newPropertyNum: text(), lab_newAddProperty: gain() }),
    row_money: line(44, 150, {
      lab_moneyCaption: text('消耗：'),
      icon_money: image({ skin: getItemIcon(SystemID.GOLD), width: 44, height: 44 }),
      lab_money: text(),
    }),
    btn_lv: scaleButton({ skin: 'res/equip/qianghua.png', right: 34, y: 40 }),
    btn_lv5: scaleButton({ skin: 'res/equip/qianghua5ci.png', right: 34, y: 126 }),
  },
);

/**
 * `lab_stepMax` takes the place of the new step and its stars, and `lab_nocost` that of the cost
 * list, so each pair must never show together. The negative gap lets neighbouring cost cells
 * overlap by 8.
 */
const stepUp = image(
  { ...board, x: 8, y: 840, width: 704, height: 290 },
  {
    img_title: heading('装备进阶'),
    row_newStep: line(44, 56, { lab_newStepCaption: text('进阶等级：'), lab_newStep: text() }),
    list_star: qualityStars(32, { x: 252, y: 54 }),
    lab_stepMax: label({ text: '( 已满阶 )', ...onPaper(27), x: 186, y: 56 }),
    row_stepProperty: line(44, 104, {
      lab_stepProperty: text(),
      lab_oldStepProperty: text(),
      img_addStep: image({ skin: 'res/common/icon/jinjiejiangtou.png', width: 50, height: 32 }),
      lab_newStepProperty: gain(),
    }),
    row_cost: line(44, 182, { lab_costCaption: text('消耗：'), lab_nocost: text('无') }),
    list_cost: list(() => CostItemView, { repeatY: 1, gap: -8, x: 112, y: 152 }),
    btn_step: scaleButton({ skin: 'res/equip/jinjie.png', right: 34, y: 156 }),
  },
);

/**
 * The view hides `box_main` when there is no piece to show. The currency bar and the back button
 * lie outside it, so the player can still leave.
 */
export const EquipUI = layout('ui.Equip.EquipUI', {
  img_scene: image({ skin: 'res/scenebg/miaoshe.jpg', centerX: 0, centerY: 0 }),
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_main: box(SCENE, {
        box_forge: view(() => ForgeView, { y: 160, mouseEnabled: true }),
        img_name: image(
          { skin: 'res/equip/mingzi.png', centerX: 0, y: 88, mouseEnabled: true },
          { lab_name: label({ ...onPaper(36), centerX: 0, centerY: -3 }) },
        ),
        box_detail: facts,
        box_lv: levelUp,
        box_step: stepUp,
        list_equip: list(() => HeroDetailIconView, { repeatY: 1, gap: 24, centerX: 0, y: 1136 }),
      }),
      box_topmenu: currencyBar(),
      btn_close: backButton(),
    },
  ),
});
