import { GameData } from '../../app/GameData.ts';
import { box, html, image, panel } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { loader } from '../../engine/load/loader.ts';
import { onPaper, shade, withBreaks } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { screen } from '../../ui/Screen.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { partsOf } from './parts.ts';

/** Whether the agreement asks for acceptance or is only shown. The values are frames of `ani_SwitchUI`. */
export const UserAgreementViewType = { Interactive: 0, Preview: 1 } as const;
export type UserAgreementViewType = (typeof UserAgreementViewType)[keyof typeof UserAgreementViewType];

const { board, sheet, ribbon, textButton } = partsOf('useragreement');

const UserAgreementUI = layout(
  'ui.Login.UserAgreementUI',
  {
    box_bg: box({}, { img_dark: shade() }),
    box_view: box(
      {},
      {
        box_panel: box(
          { width: 670, height: 980, centerX: 0, centerY: 0 },
          {
            img_board: image({ ...board, fill: true }),
            img_title: ribbon('用户协议'),
            img_sheet: image({ ...sheet, left: 34, right: 34, top: 66, bottom: 136 }),
            panel_agreement: panel(
              { left: 58, right: 58, top: 84, bottom: 152 },
              { lab_agreement: html({ ...onPaper(24), left: 0, right: 0, leading: 10 }) },
            ),
            btn_disagree: scaleButton({ ...textButton('不同意', 'blue'), centerX: -130, bottom: 46 }),
            btn_agree: scaleButton({ ...textButton('同意', 'orange'), centerX: 130, bottom: 46 }),
            btn_exit: scaleButton({ ...textButton('返回', 'blue'), centerX: 0, bottom: 46 }),
          },
        ),
      },
    ),
  },
  {
    timelines: {
      ani_SwitchUI: {
        keys: {
          btn_agree: { visible: { 0: true, 1: false } },
          btn_disagree: { visible: { 0: true, 1: false } },
          btn_exit: { visible: { 0: false, 1: true } },
        },
      },
    },
  },
);

export class UserAgreementView extends screen(() => UserAgreementUI)<{ viewType?: UserAgreementViewType }> {
  protected override createChildren(): void {
    this.btn_agree.clickHandler = () => this.answer(true);
    this.btn_disagree.clickHandler = () => this.answer(false);
    this.btn_exit.clickHandler = () => this.leave();
  }

  protected override onOpen(): void {
    this.ani_SwitchUI.index = this.params.viewType ?? UserAgreementViewType.Interactive;
    const table = loader.get<{ root?: { $?: { agreement?: string } } }>(ResManifest.userAgreementData);
    this.lab_agreement.text = withBreaks(table?.root?.$?.agreement ?? '').replaceAll(' ', '\u00a0');
  }

  private answer(hasAgreed: boolean): void {
    GameData.UserAgreementProxy.hasAgreed = hasAgreed;
    this.leave();
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    UserAgreementView: { viewType?: UserAgreementViewType };
  }
}
