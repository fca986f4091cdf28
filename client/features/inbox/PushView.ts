import { MessageEventID, PushMessageType } from '../../../common/enums/inbox.ts';
import { ShareEventID } from '../../../common/enums/invite.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { call } from '../../engine/core/handler.ts';
import { box, check, html, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { board, field, onPaper, shade, textButton } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import type { MessageInfo } from './MessageInfo.ts';

/** The outcomes of the player's own raid, which are shared with words of their own. */
const RAID_EVENTS: readonly number[] = [
  MessageEventID.ATTACK_FAIL,
  MessageEventID.RAID_FREED_SELF,
  MessageEventID.RAID_CAUGHT_TARGET,
  MessageEventID.RAID_CAUGHT_WORKER,
  MessageEventID.RAID_CAUGHT_NOBODY,
];

const text = () =>
  html({
    fontSize: 33,
    color: '#8d3500',
    left: 60,
    right: 60,
    top: 40,
    height: 204,
    wordWrap: true,
    leading: 8,
    align: 'center',
    verticalAlign: 'middle',
  });
const answer = (label: string, color: 'green' | 'orange', centerX: number) =>
  scaleButton({ ...textButton(label, color), width: 210, centerX, bottom: 40 });

const PushUI = layout('ui.Push.PushUI', {
  /** Keeps taps from the screen behind, also when that is not dimmed. */
  box_bg: box({ mouseEnabled: true }, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 700, height: 384, centerX: 0, bottom: -8 },
        {
          img_crier: image({ skin: 'res/push/crier.png', left: 24, top: -196 }),
          img_board: image({ ...board, fill: true }),
          img_field: image({ ...field, left: 32, right: 32, top: 34, height: 216 }),
          box_share: box(
            { fill: true },
            {
              lab_hint: text(),
              btn_check: answer('确 认', 'green', 0),
              check_share: check({
                skin: 'res/push/check.png',
                stateNum: 2,
                label: '分享',
                labelStyle: onPaper(30),
                left: 510,
                bottom: 60,
              }),
            },
          ),
          box_check: box(
            { fill: true },
            {
              lab_message: text(),
              btn_cancel: answer('取 消', 'orange', -146),
              btn_run: answer('确 认', 'green', 146),
            },
          ),
        },
      ),
    },
  ),
});

/** Shows the newest push and waits for an answer. Each push gets a dialog of its own. */
export class PushView extends screen(() => PushUI) {
  private message!: MessageInfo;
  private isConfirmed = false;

  protected override createChildren(): void {
    this.btn_check.clickHandler = this.btn_run.clickHandler = () => this.answer(true);
    this.btn_cancel.clickHandler = () => this.answer(false);
  }

  protected override onOpen(): void {
    this.message = GameData.MessageProxy.pushArr.pop()!;
    const isQuestion = this.message.pushType === PushMessageType.CALLBACK;
    this.img_maskbg.visible = !this.message.noBlackBg;
    this.box_check.visible = isQuestion;
    this.box_share.visible = !isQuestion;
    this.check_share.visible = GameTool.EnableShare;
    (isQuestion ? this.lab_message : this.lab_hint).text = this.message.textFormat({ isOnPaper: true });
  }

  protected override onClosed(): void {
    GameData.MessageProxy.showNextPush();
    // A notice that another screen has closed counts as read, because a raid or a guess waits for it to end.
    const isRead = this.message.pushType !== PushMessageType.CALLBACK && UIManager.isGameReady;
    if (this.isConfirmed || isRead) call(this.message.callbackHandle);
  }

  private answer(isConfirmed: boolean): void {
    // This dialog does not lock input while it sinks, so a second tap has to be kept from its buttons.
    this.box_panel.mouseEnabled = false;
    this.isConfirmed = isConfirmed;
    if (this.check_share.selected) this.share();
    UIManager.shutdown(this);
  }

  private share(): void {
    if (RAID_EVENTS.includes(this.message.eventID)) GameData.SDKProxy.showShareWithId(ShareEventID.AttackFriend);
    else GameData.SDKProxy.showShareMenu();
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    PushView: object;
  }
}
