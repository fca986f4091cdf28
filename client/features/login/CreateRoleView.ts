/*
 * Asks a new player for a name and sends it to the server. The popup opens with a name already
 * filled in, which the player can edit or replace with another random one. Pressing the create
 * button checks the name and sends it, but does not close the popup. The mediator does that when
 * the rename succeeds, and closing in turn starts the guide.
 */
import { GuideType } from '../../../common/enums/guide.ts';
import { cutToWidth, fitsName, NAME_WIDTH } from '../../../common/rules/rename.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool, SDKType } from '../../app/GameTool.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { box, image, input, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { isQuickShell } from '../../platform/shells.ts';
import { HeroAniItemView } from '../../ui/common/HeroAniItemView.ts';
import { onPaper, shade } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { fieldText, partsOf } from './parts.ts';

/** The id of the starting hero, who asks for the player's name. */
const FIRST_HERO_ID = 901001;

const { skin, board, frame, ribbon } = partsOf('createrole');

const CreateRoleUI = layout('ui.Login.CreateRoleUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 600, height: 400, centerX: 0, centerY: 60 },
        {
          box_hero: view(() => HeroAniItemView, { scaleX: 0.6, scaleY: 0.6, centerX: 0, y: -342 }),
          img_board: image({ ...board, fill: true }),
          img_title: ribbon('创建角色'),
          lab_ask: label({ text: '主人，请告诉我你的名字', ...onPaper(30), centerX: 0, y: 76 }),
          img_nickname: image(
            { ...frame, x: 66, y: 140, width: 370, height: 64 },
            {
              input_nickname: input({
                ...fieldText(370, { prompt: '点击文本框输入名字', align: 'center', fontSize: 32 }),
                height: 64,
              }),
            },
          ),
          btn_random: scaleButton({ skin: skin('touzi'), x: 452, y: 132 }),
          btn_create: scaleButton({ skin: skin('chuangjianjuese'), centerX: 0, y: 244 }),
        },
      ),
    },
  ),
});

/** The popup in which a new player chooses a name. It cannot be closed without one. */
export class CreateRoleView extends screen(() => CreateRoleUI) {
  protected override createChildren(): void {
    // The guide layer takes mouse input only while this popup is open; `onClosed` switches it off
    // again.
    UIManager.guideLayer.mouseEnabled = true;
    this.box_hero.reset(FIRST_HERO_ID);
    this.btn_random.clickHandler = () => this.propose();
    this.btn_create.clickHandler = () => this.create();
  }

  protected override onOpened(): void {
    const { name } = GameData.UserProxy.userInfo;
    // On one platform the account's existing name is offered if it fits the rules. Otherwise the
    // player gets a random proposal.
    if (GameTool.SDK_TYPE === SDKType.Wanyiwan && fitsName(name)) this.input_nickname.text = name;
    else this.propose();
  }

  protected override onClosed(): void {
    UIManager.guideLayer.mouseEnabled = false;
    GameData.facade.sendNotification(EnumCoreNotify.StartGuide);
  }

  private propose(): void {
    // A random name can be wider than the limit, so it is cut to the greatest width that is
    // allowed.
    this.input_nickname.text = cutToWidth(GameData.NameProxy.getRandomName(), NAME_WIDTH.most);
    this.input_nickname.isProposal = true;
  }

  /**
   * Checks the name and submits it. The result comes back as a rename reply, which the mediator
   * handles.
   */
  private create(): void {
    // While a reply is pending, further presses are ignored, so one name is not sent twice.
    if (SocketManager.isAwaited('c2s_player_rename_req')) return;
    const name = this.input_nickname.text;
    const { least, most } = NAME_WIDTH;
    // Width is counted in characters, with a Chinese one counting as two, so a name of three
    // Chinese characters has width 6.
    if (!fitsName(name)) UIManager.showToast(`名字位数为：${least}~${most}字符，中文占两个字符`);
    else if (GameTool.SIMULATE_LOGIN) GameData.facade.sendNotification('s2c_player_rename_ret', { result: 0, name });
    else SocketManager.sendMsg('c2s_player_rename_req', { name });
  }
}

export class CreateRoleViewMediator extends ScreenMediator<CreateRoleView> {
  override interests = [
    on('s2c_player_rename_ret', ({ result }) => {
      // After a refusal the popup stays open with the name still in the field, and the player can
      // try again.
      if (result !== 0) return;
      const { GuideProxy } = GameData;
      // The naming step is completed before the popup closes, because closing sends the
      // notification that starts the guide. If another step is current, it is left alone.
      if (GuideProxy.currGuideModule?.moduleType === GuideType.Name) GuideProxy.completeCurrGuide(true);
      if (isQuickShell()) GameData.QuickProxy.setGameRoleInfo(true);
      UIManager.shutdown(this.view);
    }),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    CreateRoleView: object;
  }
}
