import { siteCentre } from '../../../common/mine-map.ts';
import { box, image, input, label, tabs } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { backButton } from '../../ui/common/frames.ts';
import { background, SCENE } from '../../ui/common/scene-controls.ts';
import { board, onColor, onPaper, shade, textButton } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { DIM_ALPHA } from './controls.ts';
import { MineIconView, MineKindView, MinePageView, PLATE_CENTRE } from './map-cells.ts';

const BAR_HEIGHT_PX = 184;

function site(number: number) {
  const { x, y } = siteCentre(number);
  return view(() => MineIconView, { x: x - PLATE_CENTRE.x, y: y - PLATE_CENTRE.y });
}

const areaTab = (x: number, text: string) =>
  scaleButton({
    skin: 'res/grabbingmine/tab.png',
    stateNum: 2,
    x,
    label: text,
    labelStyle: { ...onColor(32), centerY: -4 },
  });

const pageButton = (text: string, color: 'blue' | 'orange', centerX: number) =>
  scaleButton({
    ...textButton(text, color),
    labelStyle: { ...onColor(26), centerY: -3 },
    width: 116,
    height: 66,
    centerX,
    y: 98,
  });

const timePlate = (right: number) => ({ skin: 'res/grabbingmine/time.png', right, top: 204 });
const timeLabel = () => label({ ...onColor(21), centerX: 0, centerY: 0 });

export const GrabbingMineUI = layout('ui.GrabbingMine.GrabbingMineUI', {
  img_valley: background('res/scenebg/kuangqu.jpg'),
  box_view: box(
    {},
    {
      box_sites: box(SCENE, {
        box_mine0: site(1),
        box_mine1: site(2),
        box_mine2: site(3),
        box_mine3: site(4),
        box_mine4: site(5),
        box_mine5: site(6),
        box_mine6: site(7),
        box_mine7: site(8),
        box_mine8: site(9),
      }),
      box_cloud: box({ fill: true, mouseEnabled: false }),
      btn_left: scaleButton({ skin: 'res/grabbingmine/previous.png', left: 2, centerY: -10 }),
      btn_right: scaleButton({ skin: 'res/grabbingmine/next.png', right: 2, centerY: -74 }),

      box_bar: image(
        { ...board, width: 716, height: BAR_HEIGHT_PX, centerX: 0, bottom: 2 },
        {
          btn_grabbingInfo: scaleButton({ skin: 'res/grabbingmine/notices.png', left: 12, centerY: -2 }),
          list_page: list(() => MinePageView, { repeatY: 1, spaceX: 6, width: 442, centerX: 0, y: 26 }),
          btn_pageOne: pageButton('首  页', 'blue', -165),
          img_pageNum: image(
            { skin: 'res/common/bg/shurudi.png', sizeGrid: '16,16,16,16', width: 88, height: 56, centerX: -59, y: 101 },
            {
              input_pageNum: input({
                ...onPaper(26),
                prompt: '页码',
                promptColor: '#b98a5a',
                align: 'center',
                fill: true,
              }),
            },
          ),
          btn_turnPage: pageButton('跳转', 'orange', 46),
          btn_pageLast: pageButton('尾页', 'blue', 165),
          btn_prospecting: scaleButton({ skin: 'res/grabbingmine/search.png', right: 12, centerY: -2 }),
        },
      ),

      tab_type: tabs({ centerX: 0, top: 14 }, { item0: areaTab(0, '普通矿区'), item1: areaTab(206, '钻石矿区') }),
      btn_close: backButton(),
      btn_science: scaleButton({ skin: 'res/grabbingmine/science.png', left: 8, top: 98 }),
      btn_enemy: scaleButton({ skin: 'res/grabbingmine/enemies.png', left: 130, top: 98 }),
      btn_nomal: scaleButton({ skin: 'res/grabbingmine/own_normal.png', right: 130, top: 98 }),
      btn_diamond: scaleButton({ skin: 'res/grabbingmine/own_diamond.png', right: 8, top: 98 }),
      img_nomalTime: image(timePlate(134), { lab_nomal: timeLabel() }),
      img_diamondTime: image(timePlate(12), { lab_diamond: timeLabel() }),
    },
  ),
  box_black: box({ fill: true, visible: false }, { img_black: shade(DIM_ALPHA) }),
  /** The picker of a mine kind. It grows from its lower right corner, above the search button. */
  box_picker: box(
    { width: 708, height: 190, centerX: 0, bottom: BAR_HEIGHT_PX, mouseThrough: true },
    {
      box_mine: image(
        { ...board, width: 708, height: 190, x: 708, y: 190, anchorX: 1, anchorY: 1, visible: false },
        { list_mine: list(() => MineKindView, { repeatY: 1, centerX: 0, centerY: -4 }) },
      ),
    },
  ),
});
