import { GameData } from '../../app/GameData.ts';
import { box, html, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { closeButton } from '../../ui/common/frames.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { showSources, sources } from '../../ui/common/ItemSourceView.ts';
import { board, field, forPaper, onPaper, shade, title, withBreaks } from '../../ui/common/styles.ts';
import { descriptionOf } from '../../ui/common/TipView.ts';
import { numberFormat } from '../../ui/numbers.ts';
import { lookOf } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';

const GetItemTipUI = layout('ui.GetItem.GetItemTipUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 640, height: 560, centerX: 0, centerY: 0 },
        {
          img_title: title('道具详情'),
          box_item: view(() => GetItemRenderView, { x: 46, y: 70 }),
          lab_name: label({ ...onPaper(30), x: 200, y: 74 }),
          lab_number: label({ ...onPaper(25), x: 200, y: 116 }),
          lab_desc: html({ ...onPaper(23), x: 200, y: 152, width: 396, leading: 6 }),
          img_field: image({ ...field, left: 28, right: 28, top: 268, bottom: 34 }),
          img_pawLeft: image({ skin: 'res/getitemtip/zhuazi.png', centerX: -104, top: 286 }),
          lab_heading: label({ text: '获得途径', ...onPaper(28), centerX: 0, top: 290 }),
          img_pawRight: image({ skin: 'res/getitemtip/zhuazi.png', centerX: 104, top: 286 }),
          list_source: sources(342),
          btn_close: closeButton(),
        },
      ),
    },
  ),
});

/** The popup with an item's description, the player's count of it, and its sources. */
export class GetItemTipView extends screen(() => GetItemTipUI)<{ itemID: number }> {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
  }

  protected override onOpen(): void {
    const { itemID } = this.params;
    const look = lookOf(itemID);
    this.box_item.setItem(itemID);
    this.lab_name.text = look?.name ?? '';
    this.lab_name.color = forPaper(look?.color ?? '');
    this.lab_number.text = `数量：${numberFormat(GameData.ItemProxy.getItemCount(itemID))}`;
    this.lab_desc.text = `描述：  ${withBreaks(descriptionOf(itemID))}`;
    showSources(this.list_source, itemID, isOpening => {
      if (isOpening) UIManager.shutdown(this);
    });
  }
}
