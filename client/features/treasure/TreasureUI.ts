// The layouts of the detail screen and the preview, which share their frame, scene and facts.

import { box, image, label, tabs } from '../../engine/layout/controls.ts';
import { type Controls, layout, view } from '../../engine/layout/layout.ts';
import { backButton, currencyBar } from '../../ui/common/frames.ts';
import { background } from '../../ui/common/scene-controls.ts';
import { board, onColor, textButton, title } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { GrowthView } from './GrowthView.ts';
import { TreasureFactsView } from './TreasureFactsView.ts';
import { TreasureSceneView } from './TreasureSceneView.ts';

const backdrop = () => background('res/scenebg/miaoshe.jpg');
const area = (top: number) => ({ left: 26, right: 26, top, bottom: 120 });
const tab = (index: number) =>
  scaleButton({
    skin: 'res/talisman/biaoqian.png',
    stateNum: 2,
    x: index * 206,
    labelStyle: { ...onColor(30), centerY: -3 },
  });

const page = <C extends Controls>(controls: C) =>
  image(
    { ...board, width: 692, height: 1156, centerX: 0, centerY: 50 },
    { box_scene: view(() => TreasureSceneView, { centerX: 0, y: 38 }), img_title: title(''), ...controls },
  );

export const TreasureUI = layout('ui.Treasure.TreasureUI', {
  img_maskbg: backdrop(),
  box_view: box(
    {},
    {
      box_main: page({
        lab_lv_step: label({ ...onColor(24), right: 42, y: 60, align: 'right', leading: 6 }),
        lab_growth: label({ ...onColor(32), centerX: 0, y: 72 }),
        tab_type: tabs({ centerX: 0, y: 524 }, { item0: tab(0), item1: tab(1), item2: tab(2) }),
        box_nomral: view(() => TreasureFactsView, area(590)),
        box_lv: view(() => GrowthView, area(590)),
        box_step: view(() => GrowthView, area(590)),
        btn_takeoff: scaleButton({ ...textButton('卸 下', 'blue'), width: 210, left: 70, bottom: 32 }),
        btn_change: scaleButton({ ...textButton('更 换', 'green'), width: 210, right: 70, bottom: 32 }),
      }),
      box_topmenu: currencyBar(),
      btn_close: backButton(),
    },
  ),
});

export const TreasurePreviewUI = layout('ui.Treasure.TreasurePreviewUI', {
  img_maskbg: backdrop(),
  box_view: box(
    {},
    {
      box_main: page({
        box_nomral: view(() => TreasureFactsView, area(526)),
        btn_back: scaleButton({ ...textButton('返 回', 'blue'), width: 240, centerX: 0, bottom: 32 }),
      }),
      btn_close: backButton(),
    },
  ),
});
