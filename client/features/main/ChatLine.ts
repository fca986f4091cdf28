import { ChatChannelID } from '../../../common/enums/chat.ts';
import { GameData } from '../../app/GameData.ts';
import { Rectangle } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, html, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { escapeText } from '../../engine/text/markup.ts';
import { mark } from '../../ui/badges.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onTap } from '../../ui/widgets/press.ts';

/** The x at which a message starts. */
const START_X = 10;
/** The speed at which a long message scrolls. It then waits `REST_MS` and jumps back. */
const SCROLL_PX_PER_MS = 0.04;
const REST_MS = 1000;

const tags: Readonly<Record<number, string>> = { [ChatChannelID.WORLD]: '[世界]', [ChatChannelID.FALIMY]: '[家族]' };

const ChatLineUI = layout('ui.Main.ChatLineUI', {
  box_chatContent: image(
    { skin: 'res/common/bg/liaotiantiao.png', sizeGrid: '0,21,0,21', fill: true, mouseEnabled: true },
    {
      sprite_mask: box(
        { left: 48, right: 16, top: 0, bottom: 0 },
        { lab_chatContent: html({ fontSize: 22, color: '#ffffff', wordWrap: false, x: START_X, centerY: 0 }) },
      ),
    },
  ),
  img_chat: scaleButton({ skin: 'res/common/icon/liaotian.png', left: -6, centerY: -6 }),
});

/** The main screen's line with the latest chat message. */
export class ChatLine extends viewOf(() => ChatLineUI) {
  protected override createChildren(): void {
    this.img_chat.clickHandler = () => UIManager.startup('ChatView');
    onTap(this.box_chatContent, () => UIManager.startup('ChatView', { channel: GameData.ChatProxy.lastChat?.channel }));
    GameData.ChatProxy.bindLinks(this.lab_chatContent);
    GameData.ReminderProxy.registerReminder(this, 'Chat', () => this.refresh());
  }

  protected override onDestroy(): void {
    super.onDestroy();
    GameData.ReminderProxy.removeReminder(this);
  }

  protected override onResized(width: number, height: number): void {
    super.onResized(width, height);
    this.sprite_mask.clip = new Rectangle(0, 0, this.sprite_mask.width, height);
  }

  refresh(): void {
    const { lastChat, unreadNum } = GameData.ChatProxy;
    mark(this.img_chat, unreadNum);
    this.box_chatContent.visible = !!lastChat?.id;
    if (!lastChat?.id) return;
    const { channel, name } = lastChat;
    const speaker = `<font style="color:#ffe9b8">${tags[channel] ?? ''}</font> <font style="color:#22FF69">${escapeText(name || '系统')}:</font>`;
    this.show(`${speaker} ${GameData.ChatProxy.analysisString(lastChat)}`);
  }

  private show(text: string): void {
    const { lab_chatContent: line, sprite_mask } = this;
    tweens.stop(line);
    line.x = START_X;
    line.text = text;
    const way = START_X + line.width - sprite_mask.width;
    if (way <= 0) return;
    const goBack = () => {
      line.x = START_X;
    };
    tweens.to(line, { x: START_X - way }, way / SCROLL_PX_PER_MS, 'linear', () =>
      tweens.to(line, {}, REST_MS, 'linear', goBack),
    );
  }
}
