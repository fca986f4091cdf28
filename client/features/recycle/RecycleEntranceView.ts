import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { backButton } from '../../ui/common/frames.ts';
import { board, onColor, shade, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/** Each picture carries its entry's name. */
const ENTRIES = [
  { target: 'RecycleHeroView', picture: '01-01', desc: '回收英雄可返还喵魂玉以及养成消耗的所有资源' },
  { target: 'RecycleEquipView', picture: '04-04', desc: '回收闲置装备可返还所有养成材料和喵星陨石' },
  { target: 'RecycleMagicEquipView', picture: '02-02', desc: '回收闲置宝物可返还所有养成材料和宝物精华或宝物碎片' },
  { target: 'RecyclePetView', picture: '03-03', desc: '回收闲置宠物可返还所有养成材料和宠物精华或宠物碎片' },
] as const;

const EntryUI = layout(
  'ui.Recycle.RecycleEntranceListItemUI',
  {
    btn_entrance: scaleButton(
      { skin: 'res/recycleentrance/01-01.png' },
      { lab_desc: label({ ...onColor(24), x: 28, y: 96, width: 246, wordWrap: true, leading: 6 }) },
    ),
  },
  { width: 630, height: 212 },
);

const RecycleEntranceUI = layout('ui.Recycle.RecycleEntranceUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 692, height: 990, centerX: 0, centerY: 0 },
        {
          img_title: title('回   收'),
          list_recycle: list(() => EntryUI, { columns: 1, gap: 12, centerX: 0, top: 64, bottom: 36 }),
        },
      ),
      btn_close: backButton(),
    },
  ),
});

/** The hub that leads to the four recycle screens. */
export class RecycleEntranceView extends screen(() => RecycleEntranceUI) {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
  }

  protected override onOpen(): void {
    this.list_recycle.show(ENTRIES, (cell, { target, picture, desc }) => {
      cell.btn_entrance.skin = `res/recycleentrance/${picture}.png`;
      cell.btn_entrance.clickHandler = () => this.goTo(target);
      cell.lab_desc.text = desc;
      cell.gray = !GameData.SystemProxy.getSystemModuleByViewCls(target).isOpen();
    });
    UIManager.listItemSlide(this.list_recycle);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    RecycleEntranceView: object;
  }
}
