/*
 * Shows the dialog in which a player names and founds a family. Opening it fills in the price and
 * the VIP requirement from the tables. The create button runs the checks in order, first the name
 * and VIP level, then the price, and sends the request only if all of them pass. Sending does not
 * close the dialog; the mediator shuts it once FamilyChanged arrives, so after a failed request
 * the typed name is still there.
 */
import { cutToWidth } from '../../../common/rules/rename.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, input, label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { closeButton } from '../../ui/common/frames.ts';
import { board, onPaper, shade, TEXT_BAD, textButton, title } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { inputFrame, inputText, restrictInput } from './controls.ts';

const FamilyCreateUI = layout('ui.Family.FamilyCreateUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 600, height: 610, centerX: 0, centerY: -40 },
        {
          img_title: title('创建家族'),
          btn_close: closeButton({ right: -8, top: -24 }),
          img_founder: image({ skin: 'res/familyregister/founder.png', centerX: 10, y: 58 }),
          lab_invitation: label({ text: '为您的家族起一个名字吧！', ...onPaper(30), centerX: 0, y: 262 }),
          lab_desc: label({ ...onPaper(24, TEXT_BAD), centerX: 0, y: 304 }),
          img_name: image(
            { ...inputFrame, centerX: 0, y: 348, width: 420, height: 68 },
            { input_name: input({ ...inputText('输入家族名称'), align: 'center' }) },
          ),
          btn_create: scaleButton({ ...textButton('创 建', 'orange'), width: 240, centerX: 0, y: 440 }),
          box_price: row(
            { centerX: 0, y: 524, gap: 6, align: 'middle' },
            { img_price: image({ width: 44, height: 44 }), lab_price: label(onPaper(28)) },
          ),
        },
      ),
    },
  ),
});

/** The VIP level that founding a family takes. Where none can be bought, everybody may found one. */
const neededVip = (): number => (GameData.RechargeProxy.isClosed ? 0 : GameData.tables.family.needVip);

/** The toast that says why the player cannot found a family of this name, if there is a reason. */
function refusalOf(name: string): string | undefined {
  // The first reason found wins, so an empty name is reported before a missing VIP level. With a
  // needed level of 3, level 2 is refused and level 3 passes.
  const needVip = neededVip();
  if (!name) return '请输入家族名称';
  if (GameData.sensitiveWords.containsBadWords(name)) return '名称存在敏感字';
  return GameData.UserProxy.userInfo.getVip() < needVip ? `VIP${needVip}才能创建家族` : undefined;
}

export class FamilyCreateView extends screen(() => FamilyCreateUI) {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.btn_create.clickHandler = () => this.create();
    // Cuts the text in the field itself, which is why create() checks no length.
    restrictInput(this.input_name, text => cutToWidth(text, GameData.tables.family.familyNameLimit));
  }

  protected override onOpen(): void {
    const { costItem } = GameData.tables.family;
    // Worked out at each opening, because it depends on whether recharging is closed at that time.
    const needVip = neededVip();
    this.img_price.skin = getItemIcon(costItem.id);
    this.lab_price.text = `${costItem.amount}`;
    this.lab_desc.text = needVip ? `（VIP${needVip}才能创建家族）` : '';
  }

  private create(): void {
    // While a request is still awaited, another tap does nothing, not even show a toast. Otherwise
    // a double tap could send two foundings.
    if (SocketManager.isAwaited('c2s_create_family_req')) return;
    const name = this.input_name.text;
    const refusal = refusalOf(name);
    if (refusal) UIManager.showToast(refusal);
    else if (GameData.ItemProxy.hasEnoughItems([GameData.tables.family.costItem], true)) {
      SocketManager.sendMsg('c2s_create_family_req', { name });
    }
  }
}

export class FamilyCreateViewMediator extends ScreenMediator<FamilyCreateView> {
  /**
   * Any change of family ends the dialog, also one that did not come from this request, such as an
   * accepted application.
   */
  override interests = [on('FamilyChanged', () => UIManager.shutdown(this.view))];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyCreateView: object;
  }
}
