/*
 * Shows a dialog that takes an item id and lets the player choose how many to use. Opening draws
 * the item and the amount owned, and the four step buttons all go through changeCount, which keeps
 * the number in range and draws it. Confirming hands the id and the number to requestUse and
 * closes the dialog; cancelling or tapping the background closes it without a request.
 */
import { GameData } from '../../app/GameData.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { board, onColor, onPaper, shade, textButton, title } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { getItemNameFont } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { requestUse } from './use-item.ts';

/**
 * The four step buttons differ only in their text; the step each one makes is set in
 * createChildren.
 */
const stepButton = (text: string) =>
  scaleButton({ skin: 'res/batchuse/pianliang.png', label: text, labelStyle: { ...onColor(30), centerY: -4 } });

/**
 * lab_name gets only a size here, because its font depends on the item's star and is chosen on
 * opening.
 */
const BatchUseUI = layout('ui.Bag.BatchUseUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 620, height: 460, centerX: 0, centerY: 0 },
        {
          img_title: title('批量使用'),
          box_item: view(() => GetItemRenderView, { x: 96, y: 72 }),
          lab_name: label({ fontSize: 36, x: 252, y: 92 }),
          row_owned: row(
            { x: 252, y: 148, gap: 8, align: 'middle' },
            { lab_caption: label({ text: '当前拥有:', ...onPaper(26) }), lab_all: label(onPaper(28)) },
          ),
          row_count: row(
            { centerX: 0, y: 230, gap: 6, align: 'middle' },
            {
              btn_del10: stepButton('-10'),
              btn_del1: stepButton('-'),
              img_number: image(
                { skin: 'res/batchuse/piliang.png' },
                { lab_number: label({ ...onColor(34), centerX: 0, centerY: 0 }) },
              ),
              btn_add1: stepButton('+'),
              btn_add10: stepButton('+10'),
            },
          ),
          btn_cancel: scaleButton({ ...textButton('取 消', 'blue'), width: 200, centerX: -124, bottom: 42 }),
          btn_comfirm: scaleButton({ ...textButton('确 定', 'orange'), width: 200, centerX: 124, bottom: 42 }),
        },
      ),
    },
  ),
});

/** Asks how many of a pack or box to open. */
export class BatchUseView extends screen(() => BatchUseUI)<{ id: number }> {
  /**
   * After this first value only changeCount writes it, so the field and the label stay in step.
   */
  private number = 1;

  protected override createChildren(): void {
    this.btn_del10.clickHandler = () => this.changeCount(-10);
    this.btn_del1.clickHandler = () => this.changeCount(-1);
    this.btn_add1.clickHandler = () => this.changeCount(1);
    this.btn_add10.clickHandler = () => this.changeCount(10);
    this.btn_comfirm.clickHandler = () => this.confirm();
    this.btn_cancel.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
  }

  protected override onOpen(): void {
    const { id } = this.params;
    // An id that the table lacks gives an empty name and no star, and the dialog still opens.
    const { name = '', star } = GameData.tables.items.items.get(id) ?? {};
    this.box_item.setItem(id);
    this.lab_name.text = name;
    this.lab_name.font = getItemNameFont(star);
    this.lab_all.text = `${GameData.ItemProxy.getItemCount(id)}`;
    // A step of 0 fits the number to the amount owned now and fills the label for the first time.
    this.changeCount(0);
  }

  /** The count stays at least 1, also when the last item has gone while the dialog is open. */
  private changeCount(by: number): void {
    // With 7 owned, +10 from 1 gives min(11, 7) = 7, and -10 from 7 gives max(1, -3) = 1. The
    // lower bound is applied last, so owning 0 still gives 1. The amount is read again at each
    // step, because it can change while the dialog is open.
    this.number = Math.max(1, Math.min(this.number + by, GameData.ItemProxy.getItemCount(this.params.id)));
    this.lab_number.text = formatNum2Str(this.number);
  }

  /**
   * Uses the number as last shown, and closes right after the request without looking at its
   * outcome.
   */
  private confirm(): void {
    requestUse(this.params.id, this.number);
    UIManager.shutdown(this);
  }
}

/**
 * The id is required, since onOpen and changeCount read it from params without a fallback.
 */
declare module '../../ui/UIManager.ts' {
  interface Screens {
    BatchUseView: { id: number };
  }
}
