// The welfare hub's page with the gift for adding a desktop shortcut.
import { GuideActionCustom } from '../../../common/enums/guide.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { board, field, onPaper, textButton } from '../../ui/common/styles.ts';
import { hubPageMargins } from '../../ui/hubs.ts';
import { screen } from '../../ui/Screen.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/**
 * The outer box follows the hub's margins, while the inner one has a fixed size and stays centered
 * in it. The positions of the contents therefore do not depend on the height of the screen.
 */
const CollectUI = layout('ui.Activity.CollectUI', {
  box_room: box(hubPageMargins, {
    box_page: box(
      { width: 660, height: 880, centerX: 0, centerY: 0 },
      {
        img_board: image({ ...board, fill: true }),
        img_field: image({ ...field, left: 32, right: 32, top: 34, height: 432 }),
        img_phone: image({ skin: 'res/activity/zhuomian.png', centerX: 0, top: 46 }),
        list_content: list(
          row(
            { gap: 14, align: 'middle' },
            {
              img_star: image({ skin: 'res/common/icon/xingxing.png' }),
              lab_content: label(onPaper(29)),
            },
          ),
          { left: 110, top: 498, gap: 12 },
        ),
        btn_send: scaleButton({ ...textButton('发送到桌面', 'green'), width: 300, centerX: 0, bottom: 44 }),
      },
    ),
  }),
});

interface Purpose {
  /** Set when a quest leads here, to make the tutorial point at the button. */
  guideAction?: GuideActionCustom;
}

/**
 * Offers the shortcut and lists the text about it. The view neither claims the gift nor knows
 * whether it has been taken; that state is in CollectProxy.
 */
export class CollectView extends screen(() => CollectUI)<Purpose> {
  /**
   * Everything set here is the same however the page is opened, so it is not repeated in onOpened.
   */
  protected override createChildren(): void {
    this.btn_send.clickHandler = () => GameData.SDKProxy.shortcut();
    // Each line of the table's text becomes a row with its own star: two lines parted by one line
    // break give two rows.
    this.list_content.show(GameData.tables.collection.content.split('\n'), ({ in: cell }, line) => {
      cell.lab_content.text = line;
    });
  }

  /**
   * The guide points at the button itself, so it starts once the page is open. Without a guide
   * action, or with another one, nothing happens.
   */
  protected override onOpened(): void {
    if (this.params.guideAction === GuideActionCustom.Favorite) GameData.GuideProxy.startupSpecialGuide(this.btn_send);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    CollectView: Purpose;
  }
}
