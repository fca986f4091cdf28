import { SystemID } from '../../../common/ids.ts';
import { pricesOfDay } from '../../../common/rules/recharge-vip.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label, skeleton } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { closeButton } from '../../ui/common/frames.ts';
import { showSources, sources } from '../../ui/common/ItemSourceView.ts';
import { board, field, onPaper, shade, textButton, title } from '../../ui/common/styles.ts';
import { getUIEffectSkeleton } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const GoldLessUI = layout('ui.Bag.GoldLessUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 640, height: 480, centerX: 0, centerY: 60 },
        {
          /** The cat that peeks over the board's top edge. */
          ske_cat: skeleton({ x: 320, y: 46, scaleX: 0.5, scaleY: 0.5 }),
          img_board: image({ ...board, fill: true }),
          img_title: title('金币不足'),
          btn_gold: scaleButton({ ...textButton('招财进宝', 'orange'), width: 240, centerX: 0, top: 64 }),
          lab_lefttimes: label({ ...onPaper(25), centerX: 0, top: 148 }),
          img_field: image({ ...field, left: 28, right: 28, top: 194, bottom: 34 }),
          lab_heading: label({ text: '获得途径', ...onPaper(28), centerX: 0, top: 212 }),
          list_source: sources(262),
          btn_close: closeButton(),
        },
      ),
    },
  ),
});

/** The "not enough gold" popup, which offers the fortune cat and the other sources of gold. */
export class GoldLessView extends screen(() => GoldLessUI) {
  protected override createChildren(): void {
    const close = () => UIManager.shutdown(this);
    this.btn_close.clickHandler = close;
    this.box_bg.on('click', this, close);
    this.btn_gold.clickHandler = () => {
      close();
      UIManager.startup('FortuneView');
    };
    this.ske_cat.load(getUIEffectSkeleton('1023'));
    this.ske_cat.play('stand', true);

    const { tables, UserProxy, FortuneProxy } = GameData;
    const { openLv, numbers } = tables.fortune;
    const draws = pricesOfDay(numbers, UserProxy.userInfo.getVip()).length;
    const isOpen = UserProxy.hasLv(openLv);
    this.btn_gold.disabled = !isOpen;
    this.lab_lefttimes.text = isOpen ? `剩余次数：${draws - FortuneProxy.drawCount}/${draws}` : `${openLv}级开启`;
    showSources(this.list_source, SystemID.GOLD, isOpening => isOpening && close(), true);
  }
}
