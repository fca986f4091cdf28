// The popup that sells vitality for diamonds, and lists where else it is to be had.
import { ShopItemListType } from '../../../common/enums/shop.ts';
import { SystemID } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { alertHint } from '../../ui/common/alertHint.ts';
import { closeButton, currencyBar } from '../../ui/common/frames.ts';
import { showSources, sources } from '../../ui/common/ItemSourceView.ts';
import { board, field, onPaper, shade, TEXT_BAD, textButton, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { AlertMode, UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const VitalityLessUI = layout('ui.Bag.VitalityLessUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 640, height: 556, centerX: 0, centerY: 60 },
        {
          img_cat: image({ skin: 'res/vitality/tired-cat.png', centerX: 0, top: -216 }),
          img_board: image({ ...board, fill: true }),
          img_title: title('补充体力'),
          lab_content: label({ ...onPaper(32), centerX: 0, top: 74 }),
          lab_tip: label({ ...onPaper(24, TEXT_BAD), centerX: 0, top: 130 }),
          btn_cancel: scaleButton({ ...textButton('取 消', 'orange'), width: 200, centerX: -130, top: 186 }),
          btn_confirm: scaleButton({ ...textButton('确 定', 'green'), width: 200, centerX: 130, top: 186 }),
          box_places: image(
            { ...field, left: 28, right: 28, bottom: 34, height: 222 },
            { lab_heading: label({ text: '获得途径', ...onPaper(28), centerX: 0, top: 14 }), list_source: sources(62) },
          ),
          btn_close: closeButton(),
        },
      ),
      box_topmenu: currencyBar(),
    },
  ),
});

interface Purpose {
  /** The player came to buy, and was not sent here by a shortage. */
  type?: boolean;
}

export class VitalityLessView extends screen(() => VitalityLessUI)<Purpose> {
  protected override createChildren(): void {
    const leave = () => this.leave();
    this.btn_close.clickHandler = this.btn_cancel.clickHandler = leave;
    this.box_bg.on('click', this, leave);
    this.btn_confirm.clickHandler = () => this.onConfirm();
    this.box_topmenu.setItem(SystemID.VITALITY, SystemID.MONEY);
    showSources(this.list_source, SystemID.VITALITY, leave);
    if (this.params.type) this.lab_title.text = '购买体力';
    this.refreshView();
  }

  refreshView(): void {
    this.lab_content.text = GameData.VitalityProxy.purchaseQuestion();
    this.lab_tip.text = alertHint(AlertMode.Vitality);
  }

  private onConfirm(): void {
    const isSent = GameData.VitalityProxy.requestBuy(() => {
      // `goTo` closes this popup only if the shop does open, and reopens it when the shop closes.
      this.goTo('ShopView', { shopType: ShopItemListType.RECHARGE });
      UIManager.showToast('钻石不足！');
    });
    if (isSent) this.leave();
  }
}

export class VitalityLessViewMediator extends ScreenMediator<VitalityLessView> {
  /** Each purchase raises the price, and the popup may have been reopened before the last one was answered. */
  override interests = [on(['NEW_DAY_COME', 's2c_buy_vitality_response'], () => this.view.refreshView())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    VitalityLessView: Purpose;
  }
}
